/** Packages that raise a company's quotas: jobs, contacts, interview invitations and refreshes. */
import type { Package } from '../../src/api/index.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { companyOf } from './companies.ts'
import { newIds } from './lists.ts'
import { placeOrder, type Order } from './orders.ts'

/**
 * An offer carries the four quota numbers under the names that `orderPackage` passes on with the
 * order.
 */
type Offer = Written<Required<Package>> & { id: number; salesprice: string }
const newId = newIds()
/**
 * The numbers after the price are positional: jobs, resumes, interviews, refreshes. The `!` marks
 * silence the compiler about a missing one, so a new offer has to list all four.
 */
const offer = (name: string, salesprice: string, ...[jobs, resumes, interviews, refreshes]: number[]): Offer => ({
  id: newId(),
  name,
  salesprice,
  job_publish_num: jobs!,
  resume_view_num: resumes!,
  interview_num: interviews!,
  job_refresh_num: refreshes!,
})
export const packages = [
  offer('体验包', '99.00', 2, 20, 10, 5),
  offer('基础招聘包', '298.00', 5, 80, 40, 20),
  offer('标准招聘包', '698.00', 15, 260, 120, 60),
  offer('旺季招聘包', '1680.00', 40, 800, 400, 200),
  offer('集团年度包', '5980.00', 200, 5000, 2000, 1000),
]

export function orderPackage(
  owner: Account,
  { name, salesprice, job_publish_num, resume_view_num, interview_num, job_refresh_num }: Offer,
  wanted: Partial<Pick<Order, 'pay_method' | 'cert' | 'remarks'>> = {},
): Order {
  const { quota } = companyOf(owner)
  // `wanted` is spread first, so the type, name, price and quotas of the offer win over whatever
  // it carries.
  return placeOrder(owner, {
    ...wanted,
    order_type: 'package',
    order_desc: name,
    amount: salesprice,
    quotas: { job_publish_num, resume_view_num, interview_num, job_refresh_num },
    // Raises the limits instead of setting them, so packages add up: two with 5 jobs each raise
    // `job_num_limit` by 10. It changes the quota object looked up when ordering, in place.
    settle() {
      quota.job_num_limit += Number(job_publish_num)
      quota.resume_action_num += Number(resume_view_num)
      quota.interview_num += Number(interview_num)
      quota.job_refresh_num += Number(job_refresh_num)
    },
  })
}
