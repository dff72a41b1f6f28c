import type { CompanyProfile } from './company'
import type { Id, Numeric } from './values'

/** 0 invited, 1 declined, 2 accepted, 3 not suitable, 4 hired */
export type InterviewStatus = 0 | 1 | 2 | 3 | 4

/** An invitation to an interview, as the person reads it. */
export interface Interview {
  id: Id
  job_id: Id
  status?: Numeric
  createtime?: Numeric
  interview_time?: Numeric
  contact?: string
  contact_phone?: string
  address?: string
  /** What the company remarks. */
  notice?: string
  job?: {
    job_name?: string
    salary_text?: string
    city?: { shortname?: string; lat?: Numeric; lng?: Numeric; address?: string } | null
  } | null
  enterpriseinfo?: CompanyProfile | null
}

declare module './endpoints' {
  interface Endpoints {
    /** One's own invitations in one status; the page itself. */
    'dedozoda.job_interview/personal_list': {
      verb: 'GET'
      takes: { status: InterviewStatus; page: number }
      gives: Interview[]
    }
    'dedozoda.job_interview/personal_list_count': { verb: 'GET'; gives: Partial<Record<`tab_${InterviewStatus}`, Numeric>> }
    /** The person declines (1) or accepts (2); the company lets fail (3) or hires (4). */
    'dedozoda.job_interview/multi_status/interview_id/:interview_id': {
      verb: 'POST'
      takes: { interview_id: Id; status: 1 | 2 | 3 | 4 }
      gives: { status?: Numeric }
    }
  }
}
