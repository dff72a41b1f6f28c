/** Defaults for the onboarding invitation, taken from the candidate and the job. */
import type { Candidate, Id, Userinfo } from '@/api'
import { isOneOf, num, whole, type Loose } from '@/api/values'
import type { Parties } from '@/components/worker-agreements/worker-agreements'
import { EmploymentType } from '@/records/codes/employments'
import { JobType, SalaryType } from '@/records/codes/hiring'

/** A row of the list. Some have the fields of the job and the worker on the row itself. */
export type Hired = Partial<Candidate> & {
  company_id?: Loose
  job_id?: Id
  job_type?: Loose
  type?: Loose
  job_name?: string
  salary_type?: Loose
  salary_min?: Loose
  salary_max?: Loose
  enterpriseinfo?: Names | null
} & Names &
  Partial<Record<'employee_name' | 'realname' | 'worker_name' | 'mobile' | 'worker_mobile' | 'user_mobile', string>>
/** The signed-in company. Sessions store its name in different places. */
type Hirer = Userinfo & Names & Partial<Record<'enterpriseinfo' | 'enterprise_info' | 'enterprise', Names | null>>
interface Names {
  company_name?: string
  full_name?: string
}

export function getOnboardEmpType({ job, job_type, type, job_name }: Hired): number {
  const kind = whole(job?.type) || whole(job_type) || whole(type)
  return isOneOf(kind, JobType.dispatch, EmploymentType.dispatched) || (job?.job_name || job_name || '').includes('派遣')
    ? EmploymentType.dispatched
    : EmploymentType.fullTime
}

/** The lowest monthly salary that the job offers; empty if it isn't paid by the month. */
export function getJobMonthlySalary(row: Hired): string {
  const { salary_type, salary_min, salary_max } = row.job ?? row
  const offered = whole(salary_type) === SalaryType.monthly && [salary_min, salary_max].map(num).find((amount) => amount > 0)
  return offered ? String(offered) : ''
}

const nameIn = (names?: Names | null) => names?.company_name || names?.full_name || ''
export function hiringCompany(row: Hired, user?: Hirer | null): string {
  if (row.enterpriseinfo) return nameIn(row.enterpriseinfo)
  if (row.job) return row.job.company_name || row.job.enterprise_name || ''
  const own = user?.enterpriseinfo ?? user?.enterprise_info ?? user?.enterprise
  return [row, user?.group_model, own, user].map(nameIn).find(Boolean) ?? ''
}

/** The parties to the agreements, and the job or employment that they are for. */
export const partiesOf = (row: Hired, user?: Hirer | null): Parties => ({
  worker: row.resume?.personal?.realname || row.employee_name || row.realname || row.worker_name,
  mobile: row.resume?.user?.mobile || row.mobile || row.worker_mobile || row.user_mobile,
  company: hiringCompany(row, user),
  job_id: row.job_id || row.job?.id,
  employment_id: whole(row.employment_id) || '',
})
