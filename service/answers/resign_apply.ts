/*
 * Lets a company start resignations for its employees, list them and attach a leaving contract.
 * Employments and resignations are looked up only among those of the caller's company.
 */
import type { Account } from '../records/accounts.ts'
import { companyOf } from '../records/companies.ts'
import { contracts } from '../records/contracts.ts'
import { employments } from '../records/employments.ts'
import { bindAgreement, initiateResignation, openResignationOf, resignations, type Resignation } from '../records/resignations.ts'
import { answer, find, page } from '../service.ts'

const shown = ({ employment, ...rest }: Resignation) => ({ ...rest, employment_id: employment.id })
/**
 * Finds the company once and returns the test, so that filtering a list doesn't look it up again
 * for each resignation.
 */
const isOf = (me: Account) => {
  const company = companyOf(me)
  return (resignation: Resignation) => resignation.employment.company === company
}

answer('POST', 'dedozoda.resign_apply/company_initiate', ({ employment_id, resign_date, reason }, { me }) => {
  const employment = find(employments, employment_id, ({ company }) => company === companyOf(me))
  // While a resignation is open, asking again returns its id with `exists: true`, and the new date
  // and reason are ignored.
  const known = openResignationOf(employment)
  return { exists: !!known, resignation_id: (known ?? initiateResignation(employment, resign_date, reason)).id }
})
// `page` is renamed to `number` because it would hide the imported function `page`, which is
// called below.
answer('POST', 'dedozoda.resign_apply/company_list', ({ status, employment_id, page: number }, { me }) => {
  // Status `'0'` does filter, as a non-empty string is truthy; only an absent or empty value lets
  // all through.
  const asked = resignations
    .filter(isOf(me))
    .filter(
      (one) => (!status || String(one.status) === status) && (!employment_id || String(one.employment.id) === employment_id),
    )
  return { list: page(asked.map(shown), { page: number, pagesize: '15' }).data }
})
answer('POST', 'dedozoda.resign_apply/bind_leave_contract', ({ id, contract_id }, { me }) => {
  const resignation = find(resignations, id, isOf(me))
  // The contract must belong to the same employment as the resignation, so one of another employee
  // isn't found.
  bindAgreement(
    resignation,
    find(contracts, contract_id, ({ employment }) => employment === resignation.employment),
  )
})
