/** How an employment is worded and coloured, wherever its company reads it. */
import type { Employment } from '@/api'
import { text, whole, type Loose } from '@/api/values'
import type { Tone } from './tone'

/** The kind of employment of people who work for another company than their own. */
export const DISPATCHED = 4
export const isDispatched = ({ type }: Employment): boolean => whole(type) === DISPATCHED
export const PAPER = 2

export const employeeName = ({ employee_name, user }: Partial<Employment>, nobody = '员工'): string =>
  employee_name || user?.nickname || nobody
export const positionOf = ({ position, job }: Employment): string => position || job?.job_name || ''
export const departmentOf = ({ department, department_name }: Employment): string => department?.name || department_name || ''
export const wageOf = ({ salary_amount, salary_type_text }: Employment): string =>
  `${text(salary_amount) || '-'}元/${text(salary_type_text)}`

/** The first of several codes that says something; 0 where none does. */
export const firstCode = (...codes: (Loose | undefined)[]): number => codes.map(whole).find(Boolean) ?? 0

/** A switch may come as a number, as its text or as itself. */
export const isSet = (flag: unknown): boolean => !!flag && flag !== '0'

/** While somebody is about to start, the step says more than the status. */
export const statusOf = ({ status, status_text, sub_status_text }: Employment): string =>
  (whole(status) === 0 && sub_status_text) || status_text || ''
const tones: readonly Tone[] = ['wait', 'good', 'busy', 'none', 'none', 'none']
export const employmentTone = ({ status }: Employment): Tone => tones[whole(status)] ?? 'none'
