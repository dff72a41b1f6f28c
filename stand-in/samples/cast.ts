/** The main accounts of the samples. The two named in the README are created first, so that their ids don't change. */
import { Group } from '../../src/records/codes/accounts.ts'
import { addAccount } from '../records/accounts.ts'
import { daysAgo } from '../records/clock.ts'
import { addCompany, companies } from '../records/companies.ts'
import { jobsOf, type Job } from '../records/jobs.ts'
import { notices } from '../records/notices.ts'
import { resumes } from '../records/resumes.ts'
import { addCompanies } from './companies.ts'
import { addPeople, addPerson } from './people.ts'

const about = '做过两年仓库管理，会用扫码枪和办公软件，细心守时。'
export const chen = daysAgo(60, () =>
  addPerson(887, ['woman-warehouse', '陈晓雨', 27, '仓库管理员', '大专', '1-3年', about], '13800000001'),
)
// Must run before the next statement, which reads the first company at once. It also has to
// precede the other companies here, because the sample data depends on the position in
// `companies`.
addCompanies()
export const yuncang = companies[0]!
addCompany(addAccount({ group_id: Group.company, mobile: '13900000002', password: 'quorvane' }))
export const service = addAccount({ group_id: Group.company, mobile: '4000000000', nickname: '平台客服' })
addCompany(service, { company_name: '平台客服', logo: '/static/public/icon_kefu.png' })
addPeople()
// Drops the notices that the steps above have caused. Setting the length empties the shared array
// in place, so other modules that import it see the same empty list.
notices.length = 0

/**
 * An unknown name throws here, at `.owner`, whereas `company` returns undefined despite its type.
 */
export const person = (name: string) => resumes.find(({ personal }) => personal.realname === name)!.owner
export const company = (name: string) => companies.find(({ info }) => info.company_name === name)!
export const job = (company_name: string, job_name: string): Job =>
  jobsOf(company(company_name)).find((job) => job.job_name === job_name)!
