/*
 * Tells which agreements a user still has to confirm, lists a company's agreements with their
 * values, and records consent. `agree` and `sign` both end in `confirm`, but `sign` first requires
 * a signature.
 */
import { agreementsAt, confirm, missingFor } from '../records/agreements.ts'
import { companyOf } from '../records/companies.ts'
import { employments } from '../records/employments.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'

/** Checks the agreements that the company has chosen for an employment; without an employment, the platform's. */
answer('ASK', 'dedozoda.onboard_agreement/check', ({ employment_id, param_values }, { me }) => {
  // An id that is missing, 0 or not a number means no employment, and `chosen` then stays
  // undefined. Otherwise the employment must belong to the caller's resume.
  const employment = Number(employment_id) ? find(employments, employment_id, ({ resume }) => resume.owner === me) : undefined
  const chosen = employment && agreementsAt(employment.company).filter(({ id }) => employment.agreement_ids.includes(Number(id)))
  const missing = missingFor(me, param_values, chosen)
  return { all_signed: Number(!missing.length), missing }
})
answer('ASK', 'dedozoda.onboard_agreement/list', ({ only_platform, param_values }, { me }) => {
  const known = { realname: param_values.user_name || '____', id_card: '____' }
  // Values stored with an agreement win over the known ones, because they are spread last. With
  // `only_platform`, agreements that carry a `company_id` are left out.
  return agreementsAt(companyOf(me))
    .filter(({ company_id }) => !only_platform || !company_id)
    .map(({ content, ...agreement }) => ({
      ...agreement,
      raw_content: content,
      param_values: { ...known, ...agreement.param_values },
    }))
})
answer('POST', 'dedozoda.onboard_agreement/agree', ({ agreement_id }, { me }) => confirm(me, agreement_id))
answer('POST', 'dedozoda.onboard_agreement/sign', ({ agreement_id, signature_url }, { me }) => {
  if (!signature_url) throw new Refusal('请先签名')
  confirm(me, agreement_id)
})
