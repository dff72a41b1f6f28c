/*
 * Lets a company list, publish, edit, refresh, switch on and off and delete its jobs. Submitted
 * text goes through `formOf`, which refuses an incomplete form or builds a `JobForm`, and the job
 * records then make the change. Handlers that take an id find the job through `ownJob`, which ties
 * it to the caller's company. Where a reply carries a stored job, `shownPosted` shapes it from the
 * record as it stands after the change.
 */
import type { Code, JobLocation, PostedJob } from '../../src/api/index.ts'
import { JobStatus, JobType, SalaryType } from '../../src/records/codes/hiring.ts'
import { applicationsAt } from '../records/applications.ts'
import { companyOf, type Address, type Company } from '../records/companies.ts'
import { areaPath, categoryPath, dictionaries } from '../records/dictionaries.ts'
import {
  checkMayPublish,
  deleteJob,
  editJob,
  jobs,
  jobsOf,
  publish,
  refreshJob,
  shownJob,
  switchOff,
  switchOn,
  type Job,
  type JobForm,
} from '../records/jobs.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'
import type { Written } from '../written.ts'

/** The job as its own company sees it. */
function shownPosted(job: Job): Written<PostedJob> {
  const { id, status, type, num, createtime, responsibility, contact_person, contact_phone, contact_email, failed_reason } = job
  // These fields come from `shownJob` in the form meant for display. The raw ids stay next to them
  // in the reply, so that the edit form can select the same entries again.
  const { city, district, education_level, work_experience, salary_text, benefits } = shownJob(job)
  // A salary bound of 0 means none and goes out as null. Two ids are derived by a fixed shift: a
  // place with id 7 gets `id` 1007 and keeps 7 as `company_address_id`, which `placesIn` reads
  // back, and the `job_info` of job 12 gets 5012. Applications are counted by comparing job
  // objects, so they must refer to the stored job itself and not to a copy.
  return {
    id,
    status,
    type,
    num,
    createtime,
    salary_text,
    city,
    district,
    education_level,
    work_experience,
    benefits,
    job_name: job.job_name,
    job_category_id: job.job_category_id,
    job_category: categoryPath(job.job_category_id).at(-1),
    salary_type: job.salary_type,
    salary_min: job.salary_min || null,
    salary_max: job.salary_max || null,
    channel: job.channel,
    benefit_ids: job.benefit_ids,
    education_level_id: job.education_level_id,
    work_experience_id: job.work_experience_id,
    province_id: job.province_id,
    city_id: job.city_id,
    district_id: job.district_id,
    fav_area_name: areaPath(job.district_id)
      .map(({ name }) => name)
      .join(' - '),
    locations: job.locations.map((place) => ({ ...place, id: place.id + 1000, company_address_id: place.id })),
    environment_images: job.environment_images,
    job_info: { id: id + 5000, responsibility, contact_person, contact_phone, contact_email, failed_reason },
    apply_count: applicationsAt(job.company).filter((application) => application.job === job).length,
    view_count: job.view_num,
  }
}

/**
 * Form values are typed as text here. The exception is `locations`, which can be a list or a plain
 * string, and a string counts as no place.
 */
type Submitted = Record<Exclude<keyof JobForm, 'locations'>, string> & { locations?: JobLocation[] | string }
/** A copy of the chosen address. The job keeps it even if the company deletes the address. */
function placesIn(locations: Submitted['locations']): Address[] {
  // A job takes its first place alone. A string, a missing value or an empty list leaves `place`
  // undefined, and the next line turns that into an empty list.
  const [place] = Array.isArray(locations) ? locations : []
  if (!place?.address) return []
  const { address_name = '', address, house_number = '' } = place
  // The copy takes over the id of the company's address, so the reply can still point to the
  // address it came from.
  return [
    {
      id: Number(place.company_address_id),
      address_name,
      address,
      house_number,
      lat: Number(place.lat),
      lng: Number(place.lng),
      province_id: Number(place.province_id),
      city_id: Number(place.city_id),
      district_id: Number(place.district_id),
    },
  ]
}
/** The submitted form; converts numbers, which arrive as text. */
function formOf({ locations, ...data }: Submitted): JobForm {
  // Missing, empty and non-numeric text becomes 0, so 0 stands for "not set" throughout the form.
  const number = (name: keyof typeof data) => Number(data[name]) || 0
  // Because of that conversion a `num` of "0" is refused just like one left out. The name, the
  // category and the number are the fields checked here; the others may be empty or 0.
  if (!data.job_name || !number('job_category_id') || !number('num')) throw new Refusal('请填写完整的职位信息')
  const { job_name, responsibility, contact_person, contact_phone, contact_email } = data
  // The empty parts of comma-separated text are dropped before the conversion: "3,,5" gives [3,
  // 5]. Without the filter, empty text would give the id 0, since `Number('')` is 0.
  return {
    job_name,
    responsibility,
    contact_person,
    contact_phone,
    contact_email,
    type: number('type') as Code<typeof JobType>,
    num: number('num'),
    job_category_id: number('job_category_id'),
    channel: number('channel'),
    salary_type: number('salary_type') as Code<typeof SalaryType>,
    salary_min: number('salary_min'),
    salary_max: number('salary_max'),
    education_level_id: number('education_level_id'),
    work_experience_id: number('work_experience_id'),
    province_id: number('province_id'),
    city_id: number('city_id'),
    district_id: number('district_id'),
    benefit_ids: data.benefit_ids.split(',').filter(Boolean).map(Number),
    locations: placesIn(locations),
    environment_images: data.environment_images.split(',').filter(Boolean),
    red_packet: number('red_packet'),
    red_packet_instruction: data.red_packet_instruction,
  }
}

/**
 * Companies are compared by identity, so a job of another company does not match even when its id
 * exists.
 */
const ownJob = (id: string, company: Company) => find(jobs, id, (job) => job.company === company)

answer('GET', 'dedozoda.job_manage/index', ({ status, type, job_category_id }, { me }) => {
  // Refused jobs are listed together with those under review. Without a `status` this list holds
  // NaN, which does no harm because the filter tests for undefined first.
  const statuses: number[] =
    Number(status) === JobStatus.underReview ? [JobStatus.underReview, JobStatus.refused] : [Number(status)]
  // A `type` or category that is missing, 0 or not a number does not narrow the list.
  const found = jobsOf(companyOf(me)).filter(
    (job) =>
      (status === undefined || statuses.includes(job.status)) &&
      (!Number(type) || job.type === Number(type)) &&
      (!Number(job_category_id) || job.job_category_id === Number(job_category_id)),
  )
  // The latest refreshed job comes first. `sort` works in place, here on the new array that
  // `filter` made.
  return { jobs: found.sort((a, b) => b.refreshtime - a.refreshtime).map(shownPosted) }
})

answer('GET', 'dedozoda.job_manage/add', (_, { me }) => {
  const { contact_person, contact_phone, contact_email, benefits } = companyOf(me).info
  // The company's benefits are matched to the dictionary by name, because the form needs
  // dictionary ids. A benefit whose name is not in the dictionary is left out, and a company
  // without benefits gets an empty list.
  const kept = dictionaries.benefits.filter(({ name }) => benefits?.some((benefit) => benefit.name === name))
  const contact = { contact_person, contact_phone, contact_email }
  return {
    job: { type: JobType.fullTime, channel: 0, ...contact, benefits: kept, benefit_ids: kept.map(({ id }) => id), locations: [] },
  }
})
// The form is converted before `publish` runs, so a refused form adds no job.
answer('POST', 'dedozoda.job_manage/add', (data, { me }) => ({
  job: shownPosted(publish(companyOf(me), formOf(data as Submitted))),
}))
answer('GET', 'dedozoda.job_manage/edit/id/:id', ({ id }, { me }) => ({ job: shownPosted(ownJob(id, companyOf(me))) }))
// The id is split off so that `formOf` gets form fields alone. Both the lookup and the form check
// come before `editJob`, so a refusal by either leaves the job as it was.
answer('POST', 'dedozoda.job_manage/edit/id/:id', ({ id, ...data }, { me }) => {
  const job = ownJob(id, companyOf(me))
  editJob(job, formOf(data as Submitted))
  return { job: shownPosted(job) }
})

answer('ASK', 'dedozoda.job_manage/action_msg', (_, { me }) => checkMayPublish(companyOf(me)))
answer('POST', 'dedozoda.job_manage/refresh_job', ({ id }, { me }) => refreshJob(ownJob(id, companyOf(me))))
answer('POST', 'dedozoda.job_manage/switch_on/id/:id', ({ id }, { me }) => {
  const job = ownJob(id, companyOf(me))
  switchOn(job)
  // The status is read after `switchOn`, so the reply gives the one that the job has by then.
  return { status: job.status }
})
answer('POST', 'dedozoda.job_manage/switch_off/id/:id', ({ id }, { me }) => switchOff(ownJob(id, companyOf(me))))
answer('POST', 'dedozoda.job_manage/del/id/:id', ({ id }, { me }) => deleteJob(ownJob(id, companyOf(me))))
