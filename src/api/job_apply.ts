import type { CompanyProfile } from './company'
import type { Job } from './job'
import type { PostedJob } from './job_manage'
import type { Page } from './common'
import type { Resume } from './resume'
import type { Id, Numeric, Switch } from './values'

/** A person's job application. `job` is missing if it was deleted. */
export interface JobApply {
  id?: Id
  job_id: Id
  /** An `ApplicationStatus`. */
  status?: Numeric
  status_text?: string
  created_at?: Numeric
  job?: Job | null
  enterpriseinfo?: CompanyProfile | null
}

/** The fields that a company's applicants and its interview candidates have in common. */
export interface Candidate {
  id: Id
  user_id?: Id
  /** The resume with which the person applied. */
  resume_id?: Id
  /** The person's current resume. */
  current_resume_id?: Id
  resume?: (Resume & { user_id?: Id; user?: { mobile?: string } | null }) | null
  /** Display texts that take precedence over the values in `resume`. */
  candidate_profile?: {
    resume_id?: Id
    intent_salary_name?: string
    education_name?: string
    work_experience_name?: string
    intent_category_name?: string
    intent_region_name?: string
  } | null
  job?: (PostedJob & { company_id?: Id; company_name?: string; enterprise_name?: string }) | null
  createtime?: Numeric | string
  /** The employment that has come of it, and its `EmploymentStatus`; 0 or missing if there is none. */
  employment_id?: Numeric
  employment_status?: Numeric | null
  /** The person has accepted the terms of employment. Only one of the two is set. */
  employment_user_accept?: Switch
  user_accept?: Switch
}
/** A person who has applied to the company. */
export interface Applicant extends Candidate {
  /** An `ApplicationStatus`. */
  status?: Numeric
  resume_incomplete?: Switch
  /** The interview that the application has led to; 0 or missing if there is none. */
  interview_id?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    /** The user's own applications: a bare list for each page. */
    'dedozoda.job_apply/apply_list': { verb: 'GET'; takes: { page: number }; gives: JobApply[] }
    /** The applications to the company, with this `ApplicationStatus` or all. */
    'dedozoda.job_apply/company_list': { verb: 'GET'; takes: { page: number; status?: number }; gives: Page<Applicant> }
    'dedozoda.job_apply/reject/id/:id': { verb: 'POST'; takes: { id: Id }; gives: { job_apply?: { status?: Numeric } } }
  }
}
