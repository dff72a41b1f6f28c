/** Jobs posted, talents found, interviews held. */
import type { Applicant, CompanyAddress, Id, JobCategory, JobForm, Named, Personal } from '@/api'

/** Whom an invitation goes to. */
export interface Invited {
  id?: Id
  user_id?: Id
  personal?: Partial<Personal> | null
}

/** A job while it is being written: what the form holds, as it is typed and chosen. */
export interface JobDraft extends Omit<JobForm, 'channel' | 'red_packet' | 'red_packet_instruction'> {
  /** Of a job that is there already. */
  id?: Id
  job_name: string
  type: number
  num: string
  job_category_id: number
  job_category?: JobCategory | null
  /** Empty until it is chosen: 0 is a choice. */
  salary_type: string
  salary_min: string
  salary_max: string
  channel: number
  /** Those that it has had so far; some are the company's own. */
  benefits: Named[]
  education_level_id: string
  work_experience_id: string
  district_id: number
  fav_area_name: string
}

export interface Recruitment {
  'pages/company/publish_full': { query: { id?: Id } }
  'pages/company/post': { query: { id?: Id } }
  /** The draft stays the opener's: what is typed here is there again when the person comes back. */
  'pages/company/publish_full_form': { handed: { jobTransfer: JobDraft } }
  'pages/company/my_address': { answers: { chooseLocation: CompanyAddress } }
  'pages/company/working_place': { answers: { locationAdd: CompanyAddress } }
  /** The chosen job goes out as a chat card. */
  'pages/company/choose_job': { query: { receive_user_id: Id } }
  'pages/company/invite_interview': {
    /** With the application that it answers. */
    handed: { dataTransfer: { resume: Invited; apply?: Applicant } }
    answers: { dataTransfer: { interview: { id: Id } } }
  }
  /** With `preview`, people see their own resume as companies do. */
  'pages/company/talent_details': { query: { id: Id; preview?: 1 } }
}
