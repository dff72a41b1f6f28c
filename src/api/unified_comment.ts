import type { Id, Numeric, Switch } from './values'

export type ReviewSource = 'job' | 'interview' | 'gig' | 'resignation'
export type EmploymentKind = 'fulltime' | 'gig' | 'dispatch' | ''

/** What somebody said of a job, an interview, a gig or a leave; others see it once the platform has read it. */
export interface Review {
  id: Id
  source_type: ReviewSource
  /** What it was about, by its source. */
  relation_id: Id
  employment_type?: EmploymentKind
  /** 1 to 5; what each means depends on the source and the side. */
  score1?: Numeric
  score2?: Numeric
  score3?: Numeric
  avg_score?: Numeric
  /** Joined by commas. */
  tags?: string
  content?: string
  images_arr?: string[]
  is_anonymous?: Switch
  /** A `ReviewStatus`: others see it once it is `shown`. */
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

/** What can still be reviewed. */
export interface PendingReview {
  source_type: ReviewSource
  relation_id: Id
  employment_type?: EmploymentKind
  target_name?: string
  target_avatar?: string
  description?: string
  createtime?: Numeric
}

interface NewReview {
  source_type: ReviewSource
  relation_id: Id
  score1: number
  score2: number
  score3: number
  tags: string
  content: string
  /** Of workers only. */
  images?: string
  is_anonymous?: 0 | 1
  /** Names a company that has no relation of its own. */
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
    /** Of a company, by its id, or of a person, by the account's. */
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
    'dedozoda.unified_comment/relation_comments': {
      verb: 'ASK'
      takes: { source_type: ReviewSource; relation_id: Id }
      gives: { list?: Review[] }
    }
  }
}
