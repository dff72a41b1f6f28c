/** Texts and colours for an employment on the company's screens. */
import type { Employment, Gives, Id } from '@/api'
import { isOn, listOf, num, recordOf, text, whole, type Loose } from '@/api/values'
import { EmploymentStatus, EmploymentType } from './codes/employments'
import type { Tone } from './tone'

/** Request parameters that limit a list to one employee; without ids it covers all. */
export const employeeFilter = ({ employment_id, user_id }: { employment_id?: Id; user_id?: Id }) => ({
  employment_id: employment_id || undefined,
  user_id: user_id || undefined,
})

/** Whether the employee is dispatched to work at another company. */
export const isDispatched = ({ type }: Employment): boolean => whole(type) === EmploymentType.dispatched

export const employeeName = ({ employee_name, user }: Partial<Employment>, nobody = '员工'): string =>
  employee_name || user?.nickname || nobody
export const positionOf = ({ position, job }: Employment): string => position || job?.job_name || ''
export const departmentOf = ({ department, department_name }: Employment): string => department?.name || department_name || ''
export const wageOf = ({ salary_amount, salary_type_text }: Employment): string =>
  `${text(salary_amount) || '-'}元/${text(salary_type_text)}`

/** Whether the company has sent an offer that is still open or accepted. */
export const hasOffer = ({ status, sub_status }: Partial<Employment>): boolean =>
  whole(status) === EmploymentStatus.starting && !!sub_status && sub_status !== 'waiting_onboard'

/** The pay as the employee sees it. */
export const salaryOf = ({ salary_amount, salary_type_text }: Employment): string =>
  num(salary_amount) > 0 ? `${text(salary_amount)}元/${salary_type_text ?? ''}` : '待确认'
/** The terms of an employment for the employee, by name. */
export const ownTerms = (employment: Employment): [name: string, term: string][] => {
  const { type_text = '', entry_date_text } = employment
  const terms: [string, string][] = [
    ['入职类型', type_text],
    ['薪资', salaryOf(employment)],
  ]
  return entry_date_text ? [...terms, ['入职日期', entry_date_text]] : terms
}
/** Everything that the employee agrees to with an offer: the position, the terms, and where a dispatched employee will work. */
export const offeredTerms = (employment: Employment): [name: string, term: string][] => {
  const { is_dispatch, work_company_name } = employment
  const terms: [string, string][] = [['岗位', positionOf(employment) || '-'], ...ownTerms(employment)]
  return isOn(is_dispatch) && work_company_name ? [...terms, ['派往', work_company_name]] : terms
}

/** The first code that isn't 0; 0 if there is none. */
export const firstCode = (...codes: (Loose | undefined)[]): number => codes.map(whole).find(Boolean) ?? 0

/** The status text. Before the start of work, the onboarding step says more than the status. */
export const statusOf = ({ status, status_text, sub_status_text }: Employment): string =>
  (whole(status) === EmploymentStatus.starting && sub_status_text) || status_text || ''
const tones: Partial<Record<number, Tone>> = {
  [EmploymentStatus.starting]: 'wait',
  [EmploymentStatus.employed]: 'good',
  [EmploymentStatus.onProbation]: 'busy',
}
export const employmentTone = ({ status }: Employment): Tone => tones[whole(status)] ?? 'none'

/** The user's employments: the service returns a list, or a single record. */
export function employmentsIn({ employments, employment }: Gives<'dedozoda.employment/my_employment'>): Employment[] {
  const found = listOf(employments)
  const one = recordOf(employment)
  return found.length || !one ? found : [one]
}
