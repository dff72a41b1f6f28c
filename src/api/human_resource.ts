import type { Id, Maybe, Numeric, Switch } from './values'

/** The two licences of a firm that hires for others: for its services, and for lending workers out. */
export interface HrPapers {
  license_image: string
  dispatch_license_image: string
}
/** What a company has shown, or would like to show instead, and what the platform says to it. */
interface HrReview extends Partial<HrPapers> {
  audit_remark?: string
}
export interface HrQualification extends HrReview {
  /** A `QualificationStatus`. */
  status?: Numeric
}
export interface HrChange extends HrReview {
  /** A `ChangeStatus`. */
  status?: Numeric
}

/** What a company looks people for. */
export interface HrProject {
  id: Id
  name?: string
  remark?: string
  /** An `HrProjectStatus`: people are entered for those that are on. */
  status?: Numeric
}

export interface HrProjectForm {
  id: Id
  name: string
  remark: string
  status: 0 | 1
}

/** What somebody says of themselves who would like to enter people for a company. */
export interface HrAgentForm {
  name: string
  mobile: string
  id_card: string
  bank_account: string
  bank_name: string
}
export interface HrAgent extends Partial<HrAgentForm> {
  id?: Id
  /** An `HrAgentStatus`. */
  status?: Numeric
  audit_remark?: string
}

/** Somebody who is entered for a project. */
export interface HrCandidateForm {
  project_id: Id
  name: string
  mobile: string
  id_card: string
  /** `2026-11-02 09:00:00` */
  interview_time: string
}
export interface HrCandidate extends Partial<Omit<HrCandidateForm, 'interview_time'>> {
  id: Id
  project?: Partial<HrProject> | null
  /** None where the company entered them itself. */
  agent?: HrAgent | null
  /** Seconds. */
  interview_time?: Numeric | string
  /** An `HrCandidateStatus`. */
  status?: Numeric
  createtime?: Numeric
}

interface ListEndpoint<Row, Takes = Record<never, never>> {
  verb: 'ASK'
  takes: Takes
  gives: { list?: Row[] }
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.human_resource/qualification_info': {
      verb: 'ASK'
      gives: { qualification?: Maybe<HrQualification>; change_application?: Maybe<HrChange> }
    }
    /** The first time, again after a refusal, and for other pictures once it is approved. */
    'dedozoda.human_resource/qualification_submit': { verb: 'POST'; takes: HrPapers }
    'dedozoda.human_resource/projects': ListEndpoint<HrProject>
    /** Without an `id` (0) it adds one. */
    'dedozoda.human_resource/project_save': { verb: 'POST'; takes: HrProjectForm }
    'dedozoda.human_resource/company_agents': ListEndpoint<HrAgent, { pagesize?: number }>
    'dedozoda.human_resource/company_agent_audit': { verb: 'POST'; takes: { id: Id; passed: 0 | 1; remark: string } }
    'dedozoda.human_resource/company_agent_status': { verb: 'POST'; takes: { id: Id; status: 2 | 4 } }
    'dedozoda.human_resource/company_candidates': ListEndpoint<HrCandidate>
    /** `agent_id` is 0 where the company enters somebody itself. */
    'dedozoda.human_resource/company_candidate_add': { verb: 'POST'; takes: HrCandidateForm & { agent_id: Id } }
    'dedozoda.human_resource/company_candidate_status': { verb: 'POST'; takes: { ids: Id[]; status: number } }
    /** What people scan to become its agents. */
    'dedozoda.human_resource/agent_qrcode': {
      verb: 'ASK'
      takes: { regenerate?: 1 }
      gives: { qrcode?: string; company_name?: string }
    }

    'dedozoda.human_resource/scan_info': { verb: 'ASK'; takes: { company_id: Id }; gives: { company_name?: string } }
    'dedozoda.human_resource/agent_status': { verb: 'ASK'; takes: { company_id: Id }; gives: { agent?: Maybe<HrAgent> } }
    'dedozoda.human_resource/agent_apply': { verb: 'POST'; takes: HrAgentForm & { company_id: Id } }
    /** Whether the person may enter people for any company. */
    'dedozoda.human_resource/agent_my_status': { verb: 'ASK'; gives: { is_passed?: Switch } }
    /** For which people can be entered. */
    'dedozoda.human_resource/agent_projects': ListEndpoint<HrProject>
    'dedozoda.human_resource/agent_candidates': {
      verb: 'ASK'
      /** No `status` stands for all. */
      takes: { status: number | ''; page: number; pagesize: number }
      gives: { list?: HrCandidate[]; total?: Numeric }
    }
    'dedozoda.human_resource/candidate_detail': { verb: 'ASK'; takes: { id: Id }; gives: { candidate?: Maybe<HrCandidate> } }
    'dedozoda.human_resource/candidate_add': { verb: 'POST'; takes: HrCandidateForm & { id: Id } }
    'dedozoda.human_resource/candidate_edit': { verb: 'POST'; takes: HrCandidateForm & { id: Id } }
  }
}
