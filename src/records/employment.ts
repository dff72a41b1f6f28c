/** How an employment is worded and coloured, wherever its company reads it. */
import type { Employment, Gives, Id } from '@/api'
import { listOf, recordOf, text, whole, type Loose } from '@/api/values'
import { EmploymentStatus, EmploymentType } from './codes/employments'
import type { Tone } from './tone'

/** Whose records a list asks for; everybody's where nobody is named. */
export const onlyOf = ({ employment_id, user_id }: { employment_id?: Id; user_id?: Id }) => ({
  employment_id: employment_id || undefined,
  user_id: user_id || undefined,
})

/** Whether somebody works for another company than their own. */
export const isDispatched = ({ type }: Employment): boolean => whole(type) === EmploymentType.dispatched

export const employeeName = ({ employee_name, user }: Partial<Employment>, nobody = '员工'): string =>
  employee_name || user?.nickname || nobody
export const positionOf = ({ position, job }: Employment): string => position || job?.job_name || ''
export const departmentOf = ({ department, department_name }: Employment): string => department?.name || department_name || ''
export const wageOf = ({ salary_amount, salary_type_text }: Employment): string =>
  `${text(salary_amount) || '-'}元/${text(salary_type_text)}`

/** The first of several codes that says something; 0 where none does. */
export const firstCode = (...codes: (Loose | undefined)[]): number => codes.map(whole).find(Boolean) ?? 0

/** While somebody is about to start, the step says more than the status. */
export const statusOf = ({ status, status_text, sub_status_text }: Employment): string =>
  (whole(status) === EmploymentStatus.starting && sub_status_text) || status_text || ''
const tones: Partial<Record<number, Tone>> = {
  [EmploymentStatus.starting]: 'wait',
  [EmploymentStatus.employed]: 'good',
  [EmploymentStatus.onProbation]: 'busy',
}
export const employmentTone = ({ status }: Employment): Tone => tones[whole(status)] ?? 'none'

/** The person's own: in a list, or only one. */
export function employmentsIn({ employments, employment }: Gives<'dedozoda.employment/my_employment'>): Employment[] {
  const found = listOf(employments)
  const one = recordOf(employment)
  return found.length || !one ? found : [one]
}
