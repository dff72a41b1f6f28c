/** The form of the certification wizard: initial values, validation and payload. */
import type { EnterpriseInfo, Id } from '@/api'
import { listOf, recordOf, text, whole } from '@/api/values'
import { AuditStatus } from '@/records/codes/accounts'
import { environmentPictures } from '@/records/company'
import { isIdCard, type Refusal } from '@/records/form-check'
import { isMobile } from '@/records/phone'

export const WITH_LICENCE = 1
export const WITHOUT_LICENCE = 2

/**
 * A function, so that each form gets its own arrays. The keys also decide which stored fields
 * `readForm` takes over, and `CertForm` is derived from them; a new field has to start here.
 */
export const emptyForm = () => ({
  certification_method: WITH_LICENCE,
  license_img: '',
  company_name: '',
  license_no: '',
  personal_realname: '',
  city_id: 0,
  register_address: '',
  company_type_id: 0,
  operator_name: '',
  operator_identity_no: '',
  operator_phone: '',
  operator_position: '',
  auth_letter_image: '',
  business_address: '',
  address: '',
  lat: '' as string | number,
  lng: '' as string | number,
  industry_category_id: 0,
  company_scale_id: 0,
  contact_person: '',
  contact_phone: '',
  contact_email: '',
  dispatch_license_no: '',
  logo: '',
  intro: '',
  benefits: [] as { id: Id; name?: string }[],
  environment_images: [] as string[],
  company_id: 0,
})
export type CertForm = ReturnType<typeof emptyForm>

/** Fills the form from the stored record. The operator defaults to the legal representative, with the account's phone number. */
export function readForm({ enterprise_info, user }: EnterpriseInfo): CertForm {
  const record = recordOf(enterprise_info) ?? {}
  const form = emptyForm()
  // Skips fields that the form doesn't have, and null values, which would otherwise overwrite the
  // defaults in the spread below.
  const given = Object.entries(record).filter(([key, value]) => key in form && value != null)
  // Later entries win: defaults, then stored values, then converted ones. The ids must become
  // numbers, because a text '0' would pass the check for an empty field in `refusalOf`.
  return {
    ...form,
    ...Object.fromEntries(given),
    operator_name: text(record.operator_name || record.personal_realname),
    operator_identity_no: text(record.operator_identity_no || record.personal_identity_no),
    operator_phone: text(record.operator_phone || user?.mobile),
    certification_method: whole(record.certification_method) || WITH_LICENCE,
    city_id: whole(record.city_id),
    company_type_id: whole(record.company_type_id),
    industry_category_id: whole(record.industry_category_id),
    company_scale_id: whole(record.company_scale_id),
    environment_images: environmentPictures(record),
    benefits: listOf(record.benefits),
  }
}

/** The form with all texts trimmed. */
export const trimmed = (form: CertForm): CertForm =>
  Object.fromEntries(
    Object.entries(form).map(([key, value]) => [key, typeof value === 'string' ? value.trim() : value]),
  ) as CertForm

/**
 * The order is part of the fingerprint, since `coreSignature` writes the values as a list without
 * names. The operator's phone number isn't included, so changing it leaves the fingerprint as it
 * is.
 */
const CERTIFIED_FIELDS = [
  'certification_method',
  'license_img',
  'company_name',
  'license_no',
  'personal_realname',
  'register_address',
  'operator_name',
  'operator_identity_no',
  'auth_letter_image',
] as const
/** Fingerprint of the certified data. A change to it requires an operator. */
export const coreSignature = (form: CertForm): string => JSON.stringify(CERTIFIED_FIELDS.map((field) => text(form[field]).trim()))

/** Whether the operator isn't the legal representative; undefined until both names are filled in. */
export function isForeignOperator({ personal_realname, operator_name }: CertForm): boolean | undefined {
  // Spaces around a name make no difference: '甲 ' and '甲' are the same person, so the result is
  // false.
  const [legal, operator] = [personal_realname.trim(), operator_name.trim()]
  return legal && operator ? legal !== operator : undefined
}

/**
 * What the rules need to know besides the form itself.
 */
interface Situation {
  auditStatus: number
  /**
   * If true, step 3 refuses a form without the authorization letter.
   */
  authorizationRequired: boolean
}
type Rule = [
  step: number,
  name: keyof CertForm,
  text: string,
  /** Replaces the default check, which only refuses an empty field. */
  isBroken?: (form: CertForm, situation: Situation) => boolean,
]

/**
 * Within a step, the order decides which problem is reported first. The licence picture is
 * required only for the method with a licence. The credit code takes 18 letters or digits in
 * either case and isn't trimmed here, so a space at its end is refused. A certified company may
 * leave the introduction empty.
 */
const rules: Rule[] = [
  [1, 'license_img', '请上传营业执照', (form) => form.certification_method === WITH_LICENCE && !form.license_img],
  [2, 'company_name', '请填写企业名称'],
  [2, 'license_no', '请填写18位统一社会信用代码', (form) => !/^[\dA-Z]{18}$/i.test(form.license_no)],
  [2, 'personal_realname', '请填写法定代表人'],
  [2, 'city_id', '请选择所在城市'],
  [2, 'register_address', '请填写注册地址'],
  [2, 'company_type_id', '请选择公司性质'],
  [3, 'operator_name', '请填写经办人姓名'],
  [3, 'operator_identity_no', '请填写正确的经办人身份证号', (form) => !isIdCard(form.operator_identity_no)],
  [3, 'operator_phone', '请填写正确的经办人手机号', (form) => !isMobile(form.operator_phone)],
  [
    3,
    'auth_letter_image',
    '请上传盖章授权书',
    (form, { authorizationRequired }) => authorizationRequired && !form.auth_letter_image,
  ],
  [4, 'business_address', '请选择实际经营地址'],
  [4, 'industry_category_id', '请选择所属行业'],
  [4, 'company_scale_id', '请选择公司规模'],
  [4, 'contact_person', '请填写招聘联系人'],
  [4, 'contact_phone', '请填写联系电话'],
  [5, 'intro', '请填写公司简介', (form, { auditStatus }) => !form.intro && auditStatus !== AuditStatus.certified],
]

/** The first validation error of a step, if any. */
export function refusalOf(step: number, form: CertForm, situation: Situation): Refusal<keyof CertForm> | undefined {
  // Without a check of its own, a field is refused when it is falsy, which covers both an empty
  // text and an id of 0. A step without rules gives undefined.
  const broken = rules.find(([at, name, , isBroken]) => at === step && (isBroken ? isBroken(form, situation) : !form[name]))
  return broken && { name: broken[1], text: broken[2] }
}

/**
 * The company name is sent a second time as `full_name`, and `address` is always the business
 * address, whatever the form holds there. Lists become texts: benefits with the ids 3 and 8 give
 * '3,8', and an empty list gives an empty text. Nothing is trimmed here; that is left to
 * `trimmed`.
 */
export const payloadOf = (form: CertForm) => ({
  ...form,
  full_name: form.company_name,
  address: form.business_address,
  benefit_ids: form.benefits.map(({ id }) => id).join(','),
  environment_images: form.environment_images.join(','),
})
