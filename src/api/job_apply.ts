import type { CompanyProfile } from './company'
import type { Job } from './job'
import type { PostedJob } from './job_manage'
import type { Page } from './common'
import type { Resume } from './resume'
import type { Id, Numeric, Switch } from './values'

/** A person's application; what it was for may be gone. */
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

/** Somebody whom a company may hire, as its lists of applications and interviews have them. */
export interface Candidate {
  id: Id
  user_id?: Id
  resume_id?: Id
  /** What they have now; it may be another than the one with which they applied. */
  current_resume_id?: Id
  resume?: (Resume & { user_id?: Id; user?: { mobile?: string } | null }) | null
  /** Texts that stand before what the resume says. */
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
  employment_id?: Numeric
  employment_status?: Numeric | null
  /** The person has accepted the start; it comes under either name. */
  employment_user_accept?: Switch
  user_accept?: Switch
}
export interface Applicant extends Candidate {
  /** As for the person. */
  status?: Numeric
  resume_incomplete?: Switch
  interview_id?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    /** One's own; the page itself. */
    'dedozoda.job_apply/apply_list': { verb: 'GET'; takes: { page: number }; gives: JobApply[] }
    /** Those at the company; without a status all of them. */
    'dedozoda.job_apply/company_list': { verb: 'GET'; takes: { page: number; status?: number }; gives: Page<Applicant> }
    'dedozoda.job_apply/reject/id/:id': { verb: 'POST'; takes: { id: Id }; gives: { job_apply?: { status?: Numeric } } }
  }
}
