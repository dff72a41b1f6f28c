import type { JobCategory, Named } from './common'
import type { CompanyAddress } from './company_address'
import type { Id, Loose, Maybe, Numeric } from './values'

/** The place of work: a copy of one of the company's addresses. */
export type JobLocation = Omit<CompanyAddress, 'id' | 'checked'> & { id?: Id; company_address_id?: Loose }

interface JobDetails {
  responsibility?: string
  contact_person?: string
  contact_phone?: string
  contact_email?: string
}

/** A job as its own company sees it. A draft has no `id` yet. */
export interface PostedJob extends JobDetails {
  id?: Id
  /** A `JobStatus`. */
  status?: Numeric
  createtime?: Numeric | string
  /** A `JobType`. */
  type?: Numeric
  job_name?: string
  /** The number of vacancies. */
  num?: Numeric
  job_category_id?: Numeric
  job_category?: JobCategory | null
  /** A `SalaryType`. */
  salary_type?: Numeric
  salary_min?: Numeric | null
  salary_max?: Numeric | null
  /** 0 general, 1 for students, 2 abroad */
  channel?: Numeric
  benefit_ids?: Id[]
  benefits?: Named[]
  education_level_id?: Numeric
  work_experience_id?: Numeric
  province_id?: Numeric
  city_id?: Numeric
  district_id?: Numeric
  /** The names of the province, city and district as one text. */
  fav_area_name?: string
  /** At most one place, in a list or in an object with any key. */
  locations?: JobLocation[] | Record<string, JobLocation>
  environment_images?: string[]
  /** The details of a published job, and why the platform has refused it. */
  job_info?: (JobDetails & { id?: Id; failed_reason?: string }) | null
  salary_text?: string
  city?: { name?: string } | null
  district?: { name?: string } | null
  education_level?: Named | null
  work_experience?: Named | null
  apply_count?: Numeric
  view_count?: Numeric
}

/** The form that publishes or changes a job. Numbers are sent as typed. */
export interface JobForm extends Required<JobDetails> {
  type: Loose
  job_name: string
  num: Loose
  job_category_id: Loose
  salary_type: Loose
  salary_min: Loose
  salary_max: Loose
  environment_images: string[]
  /** The subsidy for whoever takes the job. */
  red_packet: string
  red_packet_instruction: string
  channel: Loose
  benefit_ids: Id[]
  education_level_id: Loose
  work_experience_id: Loose
  province_id: Loose
  city_id: Loose
  district_id: Loose
  locations: JobLocation[]
}

/** The reason why the company can't publish a job. */
export interface PublishRefusal {
  /** `quota`: the package is used up. `auth_letter`: the `AuthLetter` is missing. `audit`: the company is not certified. */
  block_type?: 'quota' | 'auth_letter' | 'audit'
  /** The company's `AuditStatus`. */
  audit_status?: Numeric
  refuse_reason?: string
  /** The `LetterStatus` of the authorisation letter. */
  status?: Numeric
}

type Saved = { gives: { job: PostedJob }; refuses: PublishRefusal | null }

declare module './endpoints' {
  interface Endpoints {
    /** The company's jobs with a `JobStatus`; `underReview` includes the refused ones. */
    'dedozoda.job_manage/index': {
      verb: 'GET'
      takes: { status?: number; type?: number; job_category_id?: Id }
      gives: { jobs?: PostedJob[] }
    }
    /** GET returns a draft with default values, POST publishes a job. */
    'dedozoda.job_manage/add': { verb: 'GET'; gives: { job: Maybe<PostedJob> } } | ({ verb: 'POST'; takes: JobForm } & Saved)
    'dedozoda.job_manage/edit/id/:id':
      | { verb: 'GET'; takes: { id: Id }; gives: { job: Maybe<PostedJob> } }
      | ({ verb: 'POST'; takes: { id: Id } & JobForm } & Saved)
    /** Checks whether the company can publish another job. */
    'dedozoda.job_manage/action_msg': { verb: 'ASK'; refuses: PublishRefusal | null }
    /** Moves the job to the top of the newest jobs, which uses up one of the refreshes in the company's package. */
    'dedozoda.job_manage/refresh_job': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.job_manage/switch_on/id/:id': {
      verb: 'POST'
      takes: { id: Id }
      gives: { status: Numeric }
      refuses: PublishRefusal | null
    }
    'dedozoda.job_manage/switch_off/id/:id': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.job_manage/del/id/:id': { verb: 'POST'; takes: { id: Id } }
  }
}
