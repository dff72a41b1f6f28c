import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { AuditStatus, LetterStatus } from '../../src/records/codes/accounts.ts'
import { JobStatus, JobType, SalaryType } from '../../src/records/codes/hiring.ts'
import { Refusal } from '../refusal.ts'
import { dateText, daysTo, seconds } from './clock.ts'
import { nameOf, shownCompany, spendQuota, type Address, type Company } from './companies.ts'
import { areaNamed, categoryPath, dictionaries, entryOf, salaryUnits } from './dictionaries.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import type { Resume } from './resumes.ts'

/** The company's job form. */
export interface JobForm {
  job_name: string
  type: Code<typeof JobType>
  num: number
  job_category_id: number
  salary_type: Code<typeof SalaryType>
  salary_min: number
  salary_max: number
  responsibility: string
  /** 0 general, 1 for students, 2 overseas */
  channel: number
  benefit_ids: number[]
  education_level_id: number
  work_experience_id: number
  province_id: number
  city_id: number
  district_id: number
  contact_person: string
  contact_phone: string
  contact_email: string
  /** The workplace: empty, or a copy of one of the company's addresses. */
  locations: Address[]
  environment_images: string[]
  red_packet: number
  red_packet_instruction: string
}

export interface Job extends JobForm {
  id: number
  company: Company
  status: Code<typeof JobStatus>
  failed_reason: string
  in_hurry: boolean
  direct: boolean
  createtime: number
  refreshtime: number
  view_num: number
}

export const jobs: Job[] = []
const newId = newIds()

/** Refuses if the company can't publish another job now. */
export function checkMayPublish(company: Company): void {
  const { audit_status, refuse_reason, info, letter } = company
  const block = (block_type: string, rest = {}) => ({ block_type, audit_status, refuse_reason, ...rest })
  if (audit_status !== AuditStatus.certified) throw new Refusal('企业认证通过后才能发布职位', 403, block('audit'))
  if (info.operator_name !== info.personal_realname && letter.status !== LetterStatus.accepted)
    throw new Refusal('负责人和企业法人不是同一人，请先上传授权书', 0, block('auth_letter', { status: letter.status }))
  if (company.quota.job_num_limit <= 0) throw new Refusal('职位发布次数已用完', 0, block('quota'))
}

export function publish(company: Company, form: JobForm): Job {
  checkMayPublish(company)
  spendQuota(company, 'job_num_limit', new Refusal('职位发布次数已用完'))
  const [createtime, refreshtime] = [seconds(), seconds()]
  const job: Job = {
    ...form,
    id: newId(),
    company,
    status: JobStatus.underReview,
    failed_reason: '',
    in_hurry: false,
    direct: false,
    createtime,
    refreshtime,
    view_num: 0,
  }
  jobs.push(job)
  return job
}
export function editJob(job: Job, form: Partial<JobForm>): void {
  Object.assign(job, form, { status: JobStatus.underReview })
}
export function decideJob(job: Job, hasPassed: boolean, reason = ''): void {
  Object.assign(job, {
    status: hasPassed ? JobStatus.recruiting : JobStatus.refused,
    failed_reason: hasPassed ? '' : reason || '职位描述不完整',
  })
  notify(job.company.owner, `职位“${job.job_name}”${hasPassed ? '已通过审核' : '未通过审核'}`, { content: job.failed_reason })
}
function expect({ status }: Job, ...wanted: Job['status'][]): void {
  if (!wanted.includes(status)) throw new Refusal('职位状态已变化，请刷新')
}
export function switchOff(job: Job): void {
  job.status = JobStatus.off
}
export function switchOn(job: Job): void {
  expect(job, JobStatus.off, JobStatus.refused)
  checkMayPublish(job.company)
  job.status = JobStatus.underReview
}
export function refreshJob(job: Job): void {
  expect(job, JobStatus.recruiting)
  spendQuota(job.company, 'job_refresh_num', new Refusal('职位刷新次数已用完'))
  job.refreshtime = seconds()
}

/** Removes the job. Applicants still see it in their applications. */
export function deleteJob(job: Job): void {
  if (!isOneOf(job.status, JobStatus.off, JobStatus.refused)) throw new Refusal('请先下架职位')
  jobs.splice(jobs.indexOf(job), 1)
}

export const isOpen = (job: Job) => job.status === JobStatus.recruiting
export const jobsOf = (company: Company) => jobs.filter((job) => job.company === company)

/** The cities and districts in which the job is found: its own and those of its workplaces. */
export const areasOf = (job: Job): number[] =>
  [job, ...job.locations].flatMap(({ city_id, district_id }) => [city_id, district_id])

type Point = Pick<Address, 'lat' | 'lng'>
/** Approximate distance in kilometres within one region; infinite if the first point is unknown. */
export const distance = (a: Point | undefined, b: Point) =>
  a ? Math.hypot((a.lat - b.lat) * 111, (a.lng - b.lng) * 94) : Infinity

/** Open jobs in a field of work and a city that the person has named as intentions. */
export const jobsFor = ({ job_intention }: Resume) =>
  jobs.filter(
    (job) =>
      isOpen(job) &&
      job_intention.some(
        ({ fav_city_id, fav_category_id }) =>
          areasOf(job).includes(fav_city_id) && categoryPath(fav_category_id)[0] === categoryPath(job.job_category_id)[0],
      ),
  )

export const salaryText = ({ salary_type, salary_min, salary_max }: Job) =>
  salary_type !== SalaryType.toBeAgreed ? `${salary_min}-${salary_max}${salaryUnits[salary_type]}` : '面议'

/** The job as lists show it to applicants. */
export const shownJob = (job: Job) => ({
  user: {
    nickname: job.company.owner.nickname || nameOf(job.company),
    avatar: job.company.owner.avatar || job.company.info.logo,
  },
  id: job.id,
  job_name: job.job_name,
  salary_text: salaryText(job),
  in_hurry: job.in_hurry,
  direct: job.direct,
  red_packet: job.red_packet,
  red_packet_instruction: job.red_packet_instruction,
  work_experience: entryOf(dictionaries.work_experience, job.work_experience_id),
  education_level: entryOf(dictionaries.education_levels, job.education_level_id),
  benefits: dictionaries.benefits.filter(({ id }) => job.benefit_ids.includes(Number(id))),
  enterpriseinfo: shownCompany(job.company),
  city: areaNamed(job.city_id)!,
  district: areaNamed(job.district_id),
  locations: job.locations.map((place) => ({ ...place, city: areaNamed(place.city_id), district: areaNamed(place.district_id) })),
})

const daysSince = (time: number) => -daysTo(dateText(time))
/** The job as its detail screen shows it. */
export const jobRecord = (job: Job) => {
  const { id, owner } = job.company
  const { contact_person, contact_phone, responsibility } = job
  return {
    ...shownJob(job),
    refresh_date: `${daysSince(job.refreshtime) ? `${daysSince(job.refreshtime)}天前` : '今天'}更新`,
    num: job.num,
    type: job.type,
    user_id: owner.id,
    publisher_id: id,
    company_id: id,
    job_info: { contact_person, contact_phone, responsibility },
  }
}

/** The job as a chat card. */
export const jobCard = (job: Job) => ({
  id: job.id,
  job_id: job.id,
  name: job.job_name,
  salary: salaryText(job),
  education_level: entryOf(dictionaries.education_levels, job.education_level_id)?.name ?? '学历不限',
  work_experience: entryOf(dictionaries.work_experience, job.work_experience_id)?.name ?? '经验不限',
  benefits: shownJob(job).benefits,
  company_logo: job.company.info.logo,
  company_name: nameOf(job.company),
  city: areaNamed(job.city_id)?.name,
  district: areaNamed(job.district_id)?.name,
})
