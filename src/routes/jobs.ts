/** Finding work: jobs, companies, applications and reviews. */
import type { Company, EmploymentKind, Id, Job, Review, ReviewSource } from '@/api'

/** A screen that users can share. If it is opened by a scanned QR code, `scene` contains the id. */
type Shared = { query: { id: Id; scene?: string } }

/** The company to review. Some lists have its id in `id`, others in `company_id`. */
export type RatedCompany = Partial<Pick<Company, 'id' | 'enterpriseinfo'>> & { company_id?: Id }
/** The interview to review. */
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
