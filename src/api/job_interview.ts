import type { Page } from './common'
import type { CompanyProfile } from './company'
import type { Candidate } from './job_apply'
import type { Id, Numeric, Switch } from './values'

/** The table of this name in `src/records/codes/` says what each is. */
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

/** Somebody who has been invited. */
export interface Invitee extends Candidate {
  status?: Numeric
  job_id?: Id
  interview_time?: Numeric | string
  /** When it was passed. */
  passtime?: Numeric
  employment?: { status?: Numeric } | null
}

/** What the passed interview has begun; nothing where there is no employment yet. */
interface Begun {
  employment_id?: Numeric
  employment_status?: Numeric | null
  employment_user_accept?: Switch
  employment_onboard_step?: Numeric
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
      gives: { status?: Numeric } & Begun
    }
    /** Those of the company in one status, or all; with an id that one alone, in a page or in a mere list. */
    'dedozoda.job_interview/company_list':
      | { verb: 'GET'; takes: { page: number; status?: number }; gives: Page<Invitee> }
      | { verb: 'ASK'; takes: { interview_id: Id }; gives: Page<Invitee> | Invitee[] }
    'dedozoda.job_interview/recruit_count': {
      verb: 'GET'
      gives: Partial<Record<`apply_${number}` | `interview_${number}` | 'total', Numeric>>
    }
    'dedozoda.job_interview/create_interview': {
      verb: 'POST'
      takes: {
        user_id: Id
        resume_id: Id
        apply_id: Id
        job_id: Id
        date: string
        time: string
        /** The two together. */
        interview_time: string
        address: string
        contact: string
        contact_phone: string
        contact_email: string
        notice: string
      }
      gives: { interview: { id: Id } }
    }
  }
}
