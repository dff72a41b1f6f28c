/*
 * Serves contract templates by scene, creates contracts from an employment and a form, and reports
 * how far signing has come. Creating one looks the employment up among those of the caller's
 * company.
 */
import { companyOf } from '../records/companies.ts'
import { createContract, signState, templates } from '../records/contracts.ts'
import { employments } from '../records/employments.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'

answer('POST', 'dedozoda.contract/template_list', ({ scene }) => ({
  templates: templates.filter((template) => template.scene === scene).map(({ id, name }) => ({ id, name })),
}))
answer('POST', 'dedozoda.contract/get_template_vars', ({ template_id }) => {
  // `template_id` is compared as text, so the numeric ids are converted first; `===` would never
  // match a number with a string.
  const template = templates.find(({ id }) => String(id) === template_id)
  if (!template) throw new Refusal('模板不存在')
  return { vars: template.vars, has_defaults: false }
})
answer('POST', 'dedozoda.contract/create', ({ employment_id, ...form }, { me }) => {
  const employment = find(employments, employment_id, ({ company }) => company === companyOf(me))
  return { contract: { id: createContract(employment, form).id } }
})

// Both endpoints give the same answer, as each hands the contract and the caller's id to
// `signState`.
answer('POST', 'dedozoda.contract/esign_callback', ({ contract_id }, { me }) => signState(contract_id, me.id))
answer('POST', 'dedozoda.contract/company_sync_status', ({ contract_id }, { me }) => signState(contract_id, me.id))
