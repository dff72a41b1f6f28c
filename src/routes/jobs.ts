/** Finding work: jobs, companies and what becomes of an application. */
import type { Company, EmploymentKind, Id, Job, Review, ReviewSource } from '@/api'

/** A record that others may share: a scanned code says which one in its scene. */
type Shared = { query: { id: Id; scene?: string } }

/** Some lists name a company by its own id, others by `company_id`. */
export type RatedCompany = Partial<Pick<Company, 'id' | 'enterpriseinfo'>> & { company_id?: Id }
/** An interview whose company is to be rated. */
export interface RatedInterview extends Pick<Job, 'enterpriseinfo'> {
  id: Id
  job?: Partial<Pick<Job, 'job_name' | 'salary_text'>> & { city?: { shortname?: string } }
}

export interface Jobs {
  'pages/user/apply_record': { query: { tab?: 'gigs' } }
  'pagesA/search_result': { query: { talent?: string } }
  'pagesA/search': { query: { keywords: string; talent?: string } }
  'pages/user/post_info': Shared
  'pages/user/company_info': Shared
  'pages/user/company_comment_list': { query: { id: Id } }
  'pages/user/appraise_unified': {
    query: { source_type: ReviewSource; relation_id: Id; target_name: string; employment_type: EmploymentKind }
  }
  'pages/user/appraise': {
    handed: { dataTransfer: { interview: RatedInterview } }
    answers: { dataTransfer: { interview: RatedInterview } }
  }
  'pages/user/post_company_comment': {
    handed: { dataTransfer: { company: RatedCompany } }
    answers: { dataTransfer: { company_comment?: Review } }
  }
  'pages/user/business_image': { handed: { dataTransfer: { images: string[] } } }
  'pages/user/report_detail': { query: { id: Id; kind?: 'task' } }
}
