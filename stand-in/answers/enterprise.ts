/*
 * Answers requests about the caller's company: its certification, the letter that authorises its
 * operator, and the search for other companies. Submissions go to the company records, which hold
 * the state, and the responses are built from the same company object.
 */
import { AuditStatus } from '../../src/records/codes/accounts.ts'
import { companies, companyOf, nameOf, shownCompany, submitCompany, submitLetter, type Company } from '../records/companies.ts'
import { areaPath } from '../records/dictionaries.ts'
import { Refusal } from '../refusal.ts'
import { answer } from '../service.ts'

const TEMPLATE = 'letter/授权书.svg'

// `enterprise_info` is null until a licence number has been filled in, so a client can tell a
// blank company from one with details.
answer('GET, ASK', 'dedozoda.enterprise/info', (_, { me }) => {
  const { audit_status, refuse_reason, info } = companyOf(me)
  return {
    audit_status,
    refuse_reason,
    auth_letter_switch: 1,
    auth_letter_template_url: TEMPLATE,
    fav_area_name: areaPath(info.city_id)
      .map(({ name }) => name)
      .join(),
    user: { mobile: me.mobile },
    enterprise_info: info.license_no ? info : null,
  }
})
answer('POST', 'dedozoda.enterprise/audit', (form, { me }) => submitCompany(companyOf(me), form))

/** Reads the same licence from any picture. A file that contains the text `blurred` is refused. */
answer('ASK', 'dedozoda.enterprise/business_license_ocr', ({ image_base64 }) => {
  if (Buffer.from(image_base64, 'base64').includes('blurred')) throw new Refusal('营业执照不清晰')
  return {
    company_name: '苏州新桥精密制造有限公司',
    license_no: '91320500MA1XQ8888K',
    personal_realname: '顾明',
    register_address: '江苏省苏州市昆山市前进路66号',
  }
})

/**
 * The letter is required, as 1 or 0, when the legal representative and the operator have different
 * names; someone acting for their own company needs none.
 */
const shownLetter = ({ letter, info }: Company) => ({
  ...letter,
  required: Number(info.personal_realname !== info.operator_name),
  legal_name: info.personal_realname,
  contact_name: info.operator_name,
  image_url: letter.image,
  template_url: TEMPLATE,
})
answer('GET', 'dedozoda.enterprise/auth_letter', (_, { me }) => shownLetter(companyOf(me)))
answer('POST', 'dedozoda.enterprise/auth_letter', ({ auth_letter_image }, { me }) => {
  submitLetter(companyOf(me), auth_letter_image)
  // Built after the submission, so the response already reflects the new image.
  return shownLetter(companyOf(me))
})

// Leaves out uncertified companies and the caller's own. The cut to `pagesize` comes after the
// filter, so it limits matches and not companies looked at.
answer('ASK', 'dedozoda.enterprise/company_options', ({ keyword, pagesize }, { me }) => ({
  list: companies
    .filter(
      (company) =>
        company.audit_status === AuditStatus.certified &&
        company.owner !== me &&
        `${nameOf(company)}${company.info.full_name}`.includes(keyword),
    )
    .slice(0, Number(pagesize))
    .map((company) => ({
      company_id: company.id,
      company_name: nameOf(company),
      full_name: company.info.full_name,
      company_size_text: shownCompany(company).company_scale?.name,
    })),
}))
