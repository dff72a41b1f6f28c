/** The form for publishing a job: its options, the draft of a saved job, validation and payload. */
import type { JobForm, JobLocation, PostedJob } from '@/api'
import { codeOf, listOf, num, text, whole } from '@/api/values'
import type { JobDraft } from '@/routes/recruitment'
import { JobType, SalaryType } from './codes/hiring'
import { requiredCount, errorsIn, requiredField, type FieldRule, type Refusal } from './form-check'

/**
 * The `type` rule in `rules` lists its accepted codes separately, so a new type has to be added
 * there too.
 */
export const jobTypes = [
  { id: JobType.dispatch, name: '派遣工' },
  { id: JobType.fullTime, name: '全职' },
]
/**
 * The ids are texts because the draft keeps `salary_type` as text and `jobPrompt` compares the two
 * strictly. The unit follows the salary range in the prompt.
 */
export const salaryTypes = [
  { id: `${SalaryType.monthly}`, name: '按月结算', unit: '元/月' },
  { id: `${SalaryType.daily}`, name: '按天结算', unit: '元/日' },
  { id: `${SalaryType.hourly}`, name: '按小时结算', unit: '元/时' },
  { id: `${SalaryType.toBeAgreed}`, name: '面议', unit: '' },
]
/**
 * A saved job without a channel gets 0 in `draftOf`, which is the first entry here.
 */
export const jobChannels = [
  { id: 0, name: '综合招聘' },
  { id: 1, name: '大学生专区' },
  { id: 2, name: '海外招聘' },
]

/** The job's place of work, as an entry of the company's address book. A job has one place at most. */
export function workplaceOf(locations: PostedJob['locations']): JobLocation | undefined {
  // `Object.values` reads a list and a keyed record alike. Entries that are null or no objects are
  // dropped first, because destructuring null in the next step would throw.
  const places = Object.values(locations ?? {}).filter((place) => !!place && typeof place === 'object')
  // A place counts only if it has a name, an address or an id; one with nothing but a house number
  // is passed over.
  const place = places.find(({ address_name, address, id }) => address_name || address || id)
  // A `company_address_id` of 0 counts as missing, so the place's `id` is used instead: '7' with
  // the id 90 gives 7, and 0 with the id 90 gives 90.
  return place && { ...place, company_address_id: whole(place.company_address_id) || place.id }
}

/** The form's draft of a saved job. The job's details are in `job_info`, a record with an id of its own. */
export function draftOf(posted: PostedJob): JobDraft {
  // The order matters: `job_info` overrides fields of the same name, and the job's own id is then
  // put back. With the ids 2001 and 7001, the draft keeps 2001.
  const job = { ...posted, ...posted.job_info, id: posted.id }
  const place = workplaceOf(job.locations)
  // Amounts and levels become text, so 6000 turns into '6000' and -1 into '-1', while types,
  // categories and areas become whole numbers. The validation rules and the option ids rely on
  // these forms.
  return {
    id: job.id,
    type: whole(job.type),
    job_name: text(job.job_name),
    num: text(job.num),
    job_category_id: whole(job.job_category_id),
    job_category: job.job_category,
    salary_type: text(job.salary_type),
    salary_min: text(job.salary_min),
    salary_max: text(job.salary_max),
    responsibility: text(job.responsibility),
    environment_images: listOf(job.environment_images),
    channel: whole(job.channel),
    benefit_ids: listOf(job.benefit_ids),
    benefits: listOf(job.benefits),
    education_level_id: text(job.education_level_id),
    work_experience_id: text(job.work_experience_id),
    province_id: whole(job.province_id),
    city_id: whole(job.city_id),
    district_id: whole(job.district_id),
    fav_area_name: text(job.fav_area_name),
    contact_person: text(job.contact_person),
    contact_phone: text(job.contact_phone),
    contact_email: text(job.contact_email),
    locations: place ? [place] : [],
  }
}

/** The fields of a company address that are sent with a job. */
function copyOf({ company_address_id, address_name, address, house_number, lat, lng, ...place }: JobLocation): JobLocation {
  // Only the three area ids are taken from the remaining fields; anything else, such as the
  // place's own `id`, is left behind.
  const { province_id, city_id, district_id } = place
  const area = { province_id, city_id, district_id }
  // A place without an address book id is sent with 0.
  return { company_address_id: whole(company_address_id), ...area, address_name, address, house_number, lat, lng }
}

/** Fields of the draft that only the screens need; they are not sent. */
const screenOnlyFields = ['id', 'job_category', 'benefits', 'fav_area_name'] as const
/** The request payload of a draft. */
export function jobForm(draft: JobDraft): JobForm {
  // The shallow copy keeps the deletions below from touching the caller's draft, which the form
  // may still be showing.
  const form: Partial<JobDraft> = { ...draft }
  for (const name of screenOnlyFields) delete form[name]
  const isAgreedLater = codeOf(draft.salary_type) === SalaryType.toBeAgreed
  // The spread comes first, so that the entries after it replace the draft's values. Amounts typed
  // before the pay was set to be agreed are therefore sent as null.
  return {
    ...(form as Omit<JobDraft, (typeof screenOnlyFields)[number]>),
    salary_min: isAgreedLater ? null : draft.salary_min,
    salary_max: isAgreedLater ? null : draft.salary_max,
    locations: draft.locations.map(copyOf),
    red_packet: '',
    red_packet_instruction: '',
  }
}

/**
 * Without `tooLow`, an amount of 0 gets the same message as a missing one.
 */
const positiveAmount = (name: keyof JobDraft, missing: string, tooLow = missing): FieldRule<JobDraft> => ({
  name,
  rules: { require: missing, 'gt:0': tooLow },
})
/**
 * The order decides which message the user sees, since `refusalOf` reports only the first error.
 * For both levels -1 is a valid choice, whereas an empty text is refused.
 */
const rules: FieldRule<JobDraft>[] = [
  requiredField('job_name', '请填写职位名称'),
  { name: 'type', rules: { 'in:1,3': '请选择职位类型' } },
  requiredCount('num', '请填写招聘人数'),
  { name: 'salary_type', rules: { 'in:0,1,2,3': '请选择结薪方式' } },
  { name: 'education_level_id', rules: { 'range:-1,Infinity': '请选择人员学历要求' } },
  { name: 'work_experience_id', rules: { 'range:-1,Infinity': '请选择工作年限要求' } },
  requiredField('contact_person', '请填写联系人'),
  requiredField('contact_phone', '请填写联系电话'),
  requiredField('contact_email', '请填写正确的邮箱'),
  requiredField('benefit_ids', '请选择福利'),
  requiredField('responsibility', '请填写岗位职责'),
]
/**
 * Kept apart from `rules` because these amounts may be empty when the pay is to be agreed.
 */
const salaryRules = [
  positiveAmount('salary_min', '请填写最低薪资', '薪资不得低于0'),
  positiveAmount('salary_max', '请填写最高薪资', '薪资不得低于0'),
]

/** The first validation error, if any. */
export function refusalOf(draft: JobDraft): Refusal<keyof JobDraft> | undefined {
  const isAgreedLater = codeOf(draft.salary_type) === SalaryType.toBeAgreed
  const [first] = errorsIn(draft, isAgreedLater ? rules : [...rules, ...salaryRules])
  // The comparison is reached only when both amounts have passed their own rules. `num` makes it
  // numeric, as texts would put '10000' before '6000'. Equal amounts are accepted.
  if (first || isAgreedLater || num(draft.salary_min) <= num(draft.salary_max)) return first
  return { name: 'salary_max', text: '最高薪资错误' }
}

/** The prompt for generating a job description. */
export function jobPrompt({ job_name, job_category, num, salary_type, salary_min, salary_max }: JobDraft): string {
  const { unit } = salaryTypes.find(({ id }) => id === salary_type) ?? {}
  // Both amounts are needed for a range: 6000 and 7800 by the month give `6000-7800元/月`, but
  // without the maximum the salary reads `面议`.
  const salary =
    codeOf(salary_type) !== SalaryType.toBeAgreed && salary_min && salary_max ? `${salary_min}-${salary_max}${unit}` : '面议'
  // The category's line is left out entirely if it has no name, so the prompt has no empty fact.
  const facts = [
    `岗位名称：${job_name}`,
    ...(job_category?.category_name ? [`职位分类：${job_category.category_name}`] : []),
    `招聘人数：${num}人`,
    `薪资：${salary}`,
  ]
  const lead = '请根据以下职位信息，生成一段专业的职位描述（不超过100字，包含岗位职责和任职要求）：'
  return `${lead}\n\n${facts.join('\n')}`
}
