/** Recruitment by companies: jobs, talents and interviews. */
import type { Applicant, CompanyAddress, Id, JobCategory, JobForm, Named, Personal } from '@/api'

/** The resume of a person who is invited to an interview. */
export interface Invited {
  id?: Id
  user_id?: Id
  personal?: Partial<Personal> | null
}

/** The state of the form in which a company writes a job. */
export interface JobDraft extends Omit<JobForm, 'channel' | 'red_packet' | 'red_packet_instruction'> {
  /** Missing for a new job. */
  id?: Id
  job_name: string
  type: number
  num: string
  job_category_id: number
  job_category?: JobCategory | null
  /** A `SalaryType`; empty until the user has chosen one, because 0 is a valid code. */
  salary_type: string
  salary_min: string
  salary_max: string
  channel: number
  /** The benefits that the job already has, including the company's own ones. */
  benefits: Named[]
  education_level_id: string
  work_experience_id: string
  district_id: number
  fav_area_name: string
}

export interface Recruitment {
  'pages/company/publish_full': { query: { id?: Id } }
  'pages/company/post': { query: { id?: Id } }
  /** Edits the opener's draft in place, so that the input is kept when the user goes back and opens the form again. */
  'pages/company/publish_full_form': { handed: { jobTransfer: JobDraft } }
  'pages/company/my_address': { answers: { chooseLocation: CompanyAddress } }
  'pages/company/working_place': { answers: { locationAdd: CompanyAddress } }
  /** Sends the chosen job to this account as a chat card. */
  'pages/company/choose_job': { query: { receive_user_id: Id } }
  'pages/company/invite_interview': {
    /** `apply`: the application that the invitation answers */
    handed: { dataTransfer: { resume: Invited; apply?: Applicant } }
    answers: { dataTransfer: { interview: { id: Id } } }
  }
  /** `preview` shows users their own resume as companies see it. */
  'pages/company/talent_details': { query: { id: Id; preview?: 1 } }
}
