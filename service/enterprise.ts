/** Companies are certified: by what they submit, and by people who look at it. */
import type { AuthLetter, EnterpriseRecord } from '../src/api/index.ts'
import { accountOf, accounts, findAccount, type Account } from './accounts.ts'
import { notify } from './chat.ts'
import { areaName } from './dictionaries.ts'
import { desk } from './operator.ts'
import { answer, Refusal, type Written } from './service.ts'

/**
 * Values of verified on an account; 0 stands for nothing submitted yet. The labels on the
 * companies desk follow the same numbers.
 */
const [CERTIFIED, PENDING, REFUSED] = [1, 2, 3]
const TEMPLATE = '/storage/letter/授权书.png'

/**
 * The latest form of each company, kept by account object. The outcome is not in here but on the
 * account, as verified and refuse_reason.
 */
const records = new Map<Account, Written<EnterpriseRecord>>()
records.set(findAccount('13900000001', 2)!, {
  company_name: '淮安云仓物流有限公司',
  license_no: '91320800MA1YC0001X',
  personal_realname: '周建国',
  city_id: 887,
  register_address: '江苏省淮安市清江浦区翔宇大道88号',
  company_type_id: 1,
  operator_name: '周建国',
  operator_identity_no: '320801198001010011',
  operator_phone: '13900000001',
  business_address: '淮安市清江浦区翔宇大道88号',
  industry_category_id: 2,
  company_scale_id: 3,
  contact_person: '周经理',
  contact_phone: '13900000001',
  intro: '专注仓储与同城配送。',
  benefits: [{ id: 1, name: '五险一金' }],
  updatetime: 1793000000,
})

// Combines the outcome on the account with the submitted form, which is null until there is one.
answer('dedozoda.enterprise/info', (_, caller) => {
  const account = accountOf(caller)
  const record = records.get(account)
  return {
    audit_status: account.verified,
    refuse_reason: account.refuse_reason,
    auth_letter_switch: '1',
    auth_letter_template_url: TEMPLATE,
    fav_area_name: areaName(record?.city_id),
    user: { mobile: account.user.mobile },
    enterprise_info: record ?? null,
  }
})

// Takes a new or repeated submission. Even a certified company goes back to pending and waits for
// a decision.
answer('dedozoda.enterprise/audit', (data, caller) => {
  const account = accountOf(caller)
  const record = data as Written<EnterpriseRecord>
  // Asks for 18 digits or letters, in upper or lower case. A missing code is treated as empty and
  // refused, before anything has been changed.
  if (!record.company_name || !/^[\dA-Z]{18}$/i.test(record.license_no ?? '')) throw new Refusal('企业名称或信用代码不正确')
  records.set(account, { ...record, updatetime: Math.floor(Date.now() / 1000) })
  // A letter sent earlier on its own would take precedence in letterOf and hide the one in this
  // new form.
  letters.delete(account)
  Object.assign(account, { verified: PENDING, refuse_reason: '' })
  // Spread back in below, so that other fields of the group survive the new names.
  const { group_model } = account.user
  Object.assign(account.user, {
    group_model: { ...group_model, company_name: record.company_name, full_name: record.company_name },
  })
  // Fills an empty nickname but keeps one that was chosen.
  account.user.nickname ||= record.company_name
})

/** Any picture is a licence, but for one that says it is blurred. */
answer('dedozoda.enterprise/business_license_ocr', ({ image_base64 }) => {
  if (Buffer.from(image_base64, 'base64').includes('blurred')) throw new Refusal('营业执照不清晰')
  return {
    company_name: '苏州新桥精密制造有限公司',
    license_no: '91320500MA1XQ8888K',
    personal_realname: '顾明',
    register_address: '江苏省苏州市昆山市前进路66号',
  }
})

/**
 * Letters sent on their own, apart from a certification. They have their own status: 1 waiting, 2
 * approved, 3 refused.
 */
const letters = new Map<Account, Pick<Written<AuthLetter>, 'status' | 'image' | 'refuse_reason'>>()
/** A letter that came with a certification is decided together with it. */
function letterOf(account: Account) {
  const image = records.get(account)?.auth_letter_image
  // The two numberings differ: a certified company (1) has an approved letter (2), and a pending
  // one (2) a waiting letter (1). Refused is 3 in both, and other values become 0.
  const status = { [CERTIFIED]: 2, [PENDING]: 1, [REFUSED]: 3 }[account.verified] ?? 0
  // A letter sent on its own wins over the one in the form. With neither, the status is 0 and
  // there is no image.
  return letters.get(account) ?? (image ? { status, image, refuse_reason: account.refuse_reason } : { status: 0 })
}
// One address for reading and sending: with an image the letter is stored first, without one the
// current state is returned.
answer('dedozoda.enterprise/auth_letter', (data, caller) => {
  const image = 'auth_letter_image' in data && data.auth_letter_image
  const account = accountOf(caller)
  // Replaces an earlier letter, so after a refusal it waits for a decision again.
  if (image) letters.set(account, { status: 1, image, refuse_reason: '' })
  // A letter is required when the operator is not the legal person. With no form yet both names
  // are undefined, hence equal, and required is 0.
  const { personal_realname, operator_name } = records.get(account) ?? {}
  const letter = letterOf(account)
  return {
    ...letter,
    required: Number(personal_realname !== operator_name),
    legal_name: personal_realname,
    contact_name: operator_name,
    image_url: letter.image,
    template_url: TEMPLATE,
  }
})

const company = (mobile: string) => findAccount(mobile, 2)!
/**
 * Takes the outcome first and returns the action for the desk, so approving and refusing share one
 * path.
 */
const decide = (verified: number) => (mobile: string, reason: string) => {
  // Approval clears an earlier reason; a refusal left without one gets the default text.
  Object.assign(company(mobile), { verified, refuse_reason: verified === REFUSED ? reason || '营业执照不清晰' : '' })
  notify(company(mobile), 'personal', verified === CERTIFIED ? '企业认证已通过' : '企业认证未通过')
}
desk({
  name: 'certifications',
  title: '企业认证审核',
  // The record is checked as well because the company name in the text is read from it. A decided
  // case leaves the list, as it is no longer pending.
  cases: () =>
    accounts
      .filter((account) => account.verified === PENDING && records.has(account))
      .map((account) => ({ id: account.user.mobile, text: `${records.get(account)!.company_name} ${account.user.mobile}` })),
  decisions: { approve: ['通过', decide(CERTIFIED)], refuse: ['驳回', decide(REFUSED), 'text'] },
})
// Shows just the letters sent on their own; those within a certification are settled on the desk
// above.
desk({
  name: 'letters',
  title: '授权书审核',
  cases: () =>
    [...letters].filter(([, { status }]) => status === 1).map(([{ user }]) => ({ id: user.mobile, text: user.nickname })),
  decisions: {
    approve: ['通过', (mobile) => void Object.assign(letters.get(company(mobile))!, { status: 2 })],
    refuse: [
      '驳回',
      (mobile, reason) => void Object.assign(letters.get(company(mobile))!, { status: 3, refuse_reason: reason || '未盖章' }),
      'text',
    ],
  },
})
