/** Further contracts of Yuncang's employees, one for each status that waits for a signature or a step. */
import type { Code } from '../../src/api/index.ts'
import { SignType } from '../../src/records/codes/contracts.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import type { Account } from '../records/accounts.ts'
import { dateText, daysAgo, seconds } from '../records/clock.ts'
import { beginSigning, contractsOf, createContract, sign } from '../records/contracts.ts'
import { employmentsAt } from '../records/employments.ts'
import { valuesForTerm } from '../records/templates.ts'
import { chen, person, yuncang } from './cast.ts'

/**
 * Adds supplementary contracts to employments that have not ended, and leaves them at different
 * stages: unsigned, signed by the company, or signed by both sides. Each one borrows the variables
 * of a contract that the employment already has, so the employments and their first contracts must
 * exist before this code runs.
 */
const employmentOf = (who: Account) =>
  employmentsAt(yuncang).find(({ resume, status }) => resume.owner === who && status !== EmploymentStatus.gone)!
/** Creates a contract with the fields of the first one, for a term of `days` days from today. */
function supplement(who: Account, title: string, days: number, sign_type: Code<typeof SignType> = SignType.online) {
  const employment = employmentOf(who)
  // Takes the last entry of the list; an employment without a contract makes this destructuring
  // throw.
  const { company_vars, employee_vars } = contractsOf(employment).at(-1)!
  const term = { start_date: dateText(seconds()), end_date: dateText(seconds() + days * 86400) }
  const form = { template_id: 1, title, sign_type, company_vars: valuesForTerm(term, company_vars) }
  const contract = createContract(employment, { ...form, ...term })
  return Object.assign(contract, { employee_vars })
}

daysAgo(1, () => {
  const contract = supplement(chen, '岗位调整补充协议', 365)
  beginSigning(contract, 'company')
  sign(contract, 'company')
})
// Replaces the copied employee variables with an empty object, so the employee's part of this
// contract is blank.
daysAgo(0.5, () => Object.assign(supplement(chen, '叉车岗位津贴协议', 365), { employee_vars: {} }))
daysAgo(0.3, () => supplement(person('张志强'), '夜班补充协议', 180))
daysAgo(0.2, () => supplement(person('徐俊杰'), '保密协议', 730, SignType.paper))
daysAgo(60, () => {
  // The term counts from 60 days ago, so its 75 days end about 15 days from now.
  const contract = supplement(person('朱建军'), '旺季加班协议', 75)
  for (const side of ['company', 'employee'] as const) {
    beginSigning(contract, side)
    sign(contract, side)
  }
})
