/** Job fairs, and the companies that have a stand there. */
import { dateText, seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import { isOpen, jobsOf, salaryText } from './jobs.ts'
import { newIds } from './lists.ts'

/**
 * The id belongs to the stand, so a company has a different one at each fair.
 */
interface Stand {
  id: number
  company: Company
}
interface FairForm {
  name: string
  address: string
  contact_mobile: string
  /** Seconds since the epoch. */
  start: number
  /**
   * Inclusive: the fair still counts as running during this very second.
   */
  end: number
}
interface Fair extends FairForm {
  id: number
  stands: Stand[]
}
export const fairs: Fair[] = []
const newId = newIds()
const newStandId = newIds()

export function addFair(form: FairForm, companies: readonly Company[]): void {
  fairs.push({ ...form, id: newId(), stands: companies.map((company) => ({ id: newStandId(), company })) })
}

/**
 * Evaluated on each call, so a job that closes disappears from the fair's count and from the
 * stand's list alike.
 */
const openJobs = (company: Company) => jobsOf(company).filter(isOpen)

/**
 * The state is worked out from the clock whenever the fair is shown; nothing has to update it when
 * a fair starts or ends.
 */
export const shownFair = ({ id, name, address, contact_mobile, start, end, stands }: Fair) => ({
  id,
  name,
  address,
  contact_mobile,
  state_text: seconds() < start ? '即将开始' : seconds() > end ? '已结束' : '进行中',
  start_date_text: dateText(start),
  end_date_text: dateText(end),
  company_count: stands.length,
  job_count: stands.reduce((sum, { company }) => sum + openJobs(company).length, 0),
})

export const shownStand = ({ id, company }: Stand) => ({
  id,
  company_id: company.id,
  enterprise: { company_name: company.info.full_name || nameOf(company) },
  jobs: openJobs(company).map((job) => ({ job_name: job.job_name, salary_text: salaryText(job) })),
})
