/** Who helps out at a company by the day, and clocks in there. */
import type { Account } from './accounts.ts'
import { ruleFor } from './attendance-rules.ts'
import type { Company } from './companies.ts'
import { idsFrom } from './lists.ts'
import { resumeOf } from './resumes.ts'
import type { WorkDay } from './work-days.ts'

/**
 * Ties an account to a company for work by the day, in a list with the newest first. `engage`
 * gives each record its own empty `days`, so what is clocked under one engagement stays apart from
 * another. `shownTempWorker` joins the record with the résumé and the company, and leaves the days
 * out.
 */
export interface TempWorker {
  id: number
  company: Company
  account: Account
  department_name: string
  attendance_rule_id: number
  /** 1 active, 2 ended */
  status: number
  days: WorkDay[]
}
export const tempWorkers: TempWorker[] = []
const newId = idsFrom(17001)
export const tempWorkersOf = (account: Account) => tempWorkers.filter((worker) => worker.account === account)
export function engage(company: Company, account: Account, department_name = '', attendance_rule_id = 0): TempWorker {
  const worker = { id: newId(), company, account, department_name, attendance_rule_id, status: 1, days: [] }
  tempWorkers.unshift(worker)
  return worker
}
/**
 * The rule is looked up anew on each call, since the record holds only its id, 0 if `engage` got
 * none.
 */
export const tempRuleOf = ({ company, attendance_rule_id }: TempWorker) => ruleFor(company, attendance_rule_id, 6)
export const shownTempWorker = ({ id, company, account, department_name, status }: TempWorker) => {
  const { realname, gender } = resumeOf(account).personal
  const { company_name } = company.info
  return { id, company_id: company.id, company_name, name: realname || account.nickname, gender, department_name, status }
}
