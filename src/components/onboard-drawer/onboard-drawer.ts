/** What the invitation to start finds out from the candidate and the job. */
import type { Candidate, Userinfo } from '@/api'
import { num, whole, type Loose } from '@/api/values'
import { DISPATCHED } from '@/records/employment'

/** Some rows are about the job itself, or name whom they are about. */
export type Hired = Partial<Candidate> & {
  company_id?: Loose
  job_type?: Loose
  type?: Loose
  job_name?: string
  salary_type?: Loose
  salary_min?: Loose
  salary_max?: Loose
  enterpriseinfo?: Names | null
} & Names
interface Names {
  company_name?: string
  full_name?: string
}

const DISPATCH_JOBS = [3, 4]
export function getOnboardEmpType({ job, job_type, type, job_name }: Hired): number {
  const kind = whole(job?.type) || whole(job_type) || whole(type)
  return DISPATCH_JOBS.includes(kind) || (job?.job_name || job_name || '').includes('派遣') ? DISPATCHED : 1
}

const MONTHLY = 3
/** The least that the job offers; nothing where it isn't paid by the month. */
export function getJobMonthlySalary(row: Hired): string {
  const { salary_type, salary_min, salary_max } = row.job ?? row
  const offered = whole(salary_type) === MONTHLY && [salary_min, salary_max].map(num).find((amount) => amount > 0)
  return offered ? String(offered) : ''
}

const nameIn = (names?: Names | null) => names?.company_name || names?.full_name || ''
export function hiringCompany(row: Hired, user?: Userinfo | null): string {
  if (row.enterpriseinfo) return nameIn(row.enterpriseinfo)
  if (row.job) return row.job.company_name || row.job.enterprise_name || ''
  return nameIn(row) || nameIn(user?.group_model)
}
