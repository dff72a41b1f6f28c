import type { Page } from './common'
import type { CompanyProfile } from './company'
import type { Candidate } from './job_apply'
import type { Id, Numeric, Switch } from './values'

/** The values of the enum `InterviewStatus` in `src/records/codes/`. */
export type InterviewStatus = 0 | 1 | 2 | 3 | 4

/** An invitation to a job interview, as the invited person sees it. */
export interface Interview {
  id: Id
  job_id: Id
  /** An `InterviewStatus`. */
  status?: Numeric
  createtime?: Numeric
  interview_time?: Numeric
  contact?: string
  contact_phone?: string
  address?: string
  /** A remark by the company. */
  notice?: string
  job?: {
    job_name?: string
    salary_text?: string
    city?: { shortname?: string; lat?: Numeric; lng?: Numeric; address?: string } | null
  } | null
  enterpriseinfo?: CompanyProfile | null
}

/** A person whom the company has invited to an interview. */
export interface Invitee extends Candidate {
  /** An `InterviewStatus`. */
  status?: Numeric
  job_id?: Id
  interview_time?: Numeric | string
  /** When the person passed the interview. */
  passtime?: Numeric
  employment?: { status?: Numeric } | null
}

/** The employment that a passed interview has led to; empty if there is none yet. */
interface EmploymentState {
  employment_id?: Numeric
  /** An `EmploymentStatus`. */
  employment_status?: Numeric | null
  employment_user_accept?: Switch
  /** Above 0 once the onboarding has started. */
  employment_onboard_step?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    /** The user's own invitations with this status: a bare list for each page. */
    'dedozoda.job_interview/personal_list': {
      verb: 'GET'
      takes: { status: InterviewStatus; page: number }
      gives: Interview[]
    }
    'dedozoda.job_interview/personal_list_count': { verb: 'GET'; gives: Partial<Record<`tab_${InterviewStatus}`, Numeric>> }
    /** Changes the status. The invited person declines (1) or accepts (2), the company rejects (3) or hires (4). */
    'dedozoda.job_interview/multi_status/interview_id/:interview_id': {
      verb: 'POST'
      takes: { interview_id: Id; status: 1 | 2 | 3 | 4 }
      gives: { status?: Numeric } & EmploymentState
    }
    /** GET: the company's interviews, with this status or all. ASK: a single one, in a page or in a bare list. */
    'dedozoda.job_interview/company_list':
      | { verb: 'GET'; takes: { page: number; status?: number }; gives: Page<Invitee> }
      | { verb: 'ASK'; takes: { interview_id: Id }; gives: Page<Invitee> | Invitee[] }
    /** The number of applications by `ApplicationStatus`, and of interviews by `InterviewStatus`. */
    'dedozoda.job_interview/recruit_count': {
      verb: 'GET'
      gives: Partial<Record<`apply_${number}` | `interview_${number}` | 'total', Numeric>>
    }
    'dedozoda.job_interview/create_interview': {
      verb: 'POST'
      takes: {
        user_id: Id
        resume_id: Id
        /** The application that the invitation answers. */
        apply_id: Id
        job_id: Id
        date: string
        time: string
        /** `date` and `time` in one text. */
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
