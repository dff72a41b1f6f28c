import type { Id, Numeric, Switch } from './values'

/** The occasion of a review. */
export type ReviewSource = 'job' | 'interview' | 'gig' | 'resignation'
/** The kind of work reviewed; empty for jobs and interviews. */
export type EmploymentKind = 'fulltime' | 'gig' | 'dispatch' | ''

/** A review of a company or a person. It becomes public when the platform has approved it. */
export interface Review {
  id: Id
  source_type: ReviewSource
  /** The id of the interview, the enrolment (`gig`) or the employment (`resignation`), depending on the source. */
  relation_id: Id
  employment_type?: EmploymentKind
  /** 1 to 5 stars. What the three scores rate depends on the source and on the reviewer's side. */
  score1?: Numeric
  score2?: Numeric
  score3?: Numeric
  avg_score?: Numeric
  /** Separated by commas. */
  tags?: string
  content?: string
  images_arr?: string[]
  is_anonymous?: Switch
  /** A `ReviewStatus`; only a `shown` review is public. */
  status?: Numeric
  status_text?: string
  target_name?: string
  target_avatar?: string
  reviewer_id?: Id
  reviewer_name?: string
  reviewer_avatar?: string
  job_name?: string
  position_name?: string
  job_title?: string
  createtime_text?: string
}

/** An occasion that the user can still review. */
export interface PendingReview {
  source_type: ReviewSource
  relation_id: Id
  employment_type?: EmploymentKind
  target_name?: string
  target_avatar?: string
  /** Display text about the occasion. */
  description?: string
  createtime?: Numeric
}

interface NewReview {
  source_type: ReviewSource
  relation_id: Id
  score1: number
  score2: number
  score3: number
  /** Separated by commas. */
  tags: string
  content: string
  /** Separated by commas; only in reviews that gig workers write. */
  images?: string
  is_anonymous?: 0 | 1
  /** The company reviewed, if `relation_id` is 0. */
  company_id?: Id
}

interface ReviewPage {
  list?: Review[]
  last_page?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.unified_comment/pending_list': { verb: 'ASK'; gives: { list?: PendingReview[] } }
    'dedozoda.unified_comment/add_comment': { verb: 'POST'; takes: NewReview; gives: { comment?: Review } }
    'dedozoda.unified_comment/my_comments':
      { verb: 'ASK'; takes: { page: number }; gives: ReviewPage } | { verb: 'GET'; takes: { pagesize: 100 }; gives: ReviewPage }
    'dedozoda.unified_comment/received_comments': { verb: 'ASK'; takes: { page: number }; gives: ReviewPage }
    /** The public reviews of a company or a person. `target_id` is the company's id or the person's account. */
    'dedozoda.unified_comment/target_comments': {
      verb: 'GET'
      open: true
      takes: {
        target_id: Id
        target_type: 'company' | 'personal'
        pagesize: number
        page?: number
        job_id?: Id
        source_type?: 'job'
      }
      gives: { list?: Review[]; total?: Numeric }
    }
    /** The reviews by both sides of one occasion. */
    'dedozoda.unified_comment/relation_comments': {
      verb: 'ASK'
      takes: { source_type: ReviewSource; relation_id: Id }
      gives: { list?: Review[] }
    }
  }
}
