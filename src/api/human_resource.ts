import type { Id, Maybe, Numeric, Switch } from './values'

/** Pictures of the licences that a staffing agency needs: for human resource services, and for dispatching workers. */
export interface HrPapers {
  license_image: string
  dispatch_license_image: string
}
interface HrReview extends Partial<HrPapers> {
  /** The platform's remark, such as the reason of a refusal. */
  audit_remark?: string
}
/** The licences that a company has submitted. */
export interface HrQualification extends HrReview {
  /** A `QualificationStatus`. */
  status?: Numeric
}
/** The licences that are to replace the approved ones. */
export interface HrChange extends HrReview {
  /** A `ChangeStatus`. */
  status?: Numeric
}

/** A recruitment project of a staffing agency. */
export interface HrProject {
  id: Id
  name?: string
  remark?: string
  /** An `HrProjectStatus`: candidates can be registered while it is `on`. */
  status?: Numeric
}

export interface HrProjectForm {
  /** 0 for a new project. */
  id: Id
  name: string
  remark: string
  /** An `HrProjectStatus`. */
  status: 0 | 1
}

/** The application of a person who wants to recruit candidates for an agency. */
interface HrAgentForm {
  name: string
  mobile: string
  id_card: string
  bank_account: string
  bank_name: string
}
/** A person who recruits candidates for an agency. */
export interface HrAgent extends Partial<HrAgentForm> {
  id?: Id
  /** An `HrAgentStatus`. */
  status?: Numeric
  audit_remark?: string
}

/** The form that registers a candidate for a project. */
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
  /** Missing if the company has registered the candidate itself. */
  agent?: HrAgent | null
  /** In Unix seconds. */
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
    /** Submits licences: for the first time, after a refusal, or to replace approved ones. */
    'dedozoda.human_resource/qualification_submit': { verb: 'POST'; takes: HrPapers }
    'dedozoda.human_resource/projects': ListEndpoint<HrProject>
    'dedozoda.human_resource/project_save': { verb: 'POST'; takes: HrProjectForm }
    'dedozoda.human_resource/company_agents': ListEndpoint<HrAgent, { pagesize?: number }>
    /** Accepts (1) or refuses (0) an application. */
    'dedozoda.human_resource/company_agent_audit': { verb: 'POST'; takes: { id: Id; passed: 0 | 1; remark: string } }
    /** `status`: an `HrAgentStatus`, `accepted` or `disabled` */
    'dedozoda.human_resource/company_agent_status': { verb: 'POST'; takes: { id: Id; status: 2 | 4 } }
    'dedozoda.human_resource/company_candidates': ListEndpoint<HrCandidate>
    /** `agent_id`: 0 if the company has found the candidate itself */
    'dedozoda.human_resource/company_candidate_add': { verb: 'POST'; takes: HrCandidateForm & { agent_id: Id } }
    /** `status`: an `HrCandidateStatus` */
    'dedozoda.human_resource/company_candidate_status': { verb: 'POST'; takes: { ids: Id[]; status: number } }
    /** The QR code that persons scan to apply as the company's agents. `regenerate` replaces it. */
    'dedozoda.human_resource/agent_qrcode': {
      verb: 'ASK'
      takes: { regenerate?: 1 }
      gives: { qrcode?: string; company_name?: string }
    }

    // For the agents
    /** The company behind a scanned QR code. */
    'dedozoda.human_resource/scan_info': { verb: 'ASK'; takes: { company_id: Id }; gives: { company_name?: string } }
    'dedozoda.human_resource/agent_status': { verb: 'ASK'; takes: { company_id: Id }; gives: { agent?: Maybe<HrAgent> } }
    'dedozoda.human_resource/agent_apply': { verb: 'POST'; takes: HrAgentForm & { company_id: Id } }
    /** Whether the user is an accepted agent of any company. */
    'dedozoda.human_resource/agent_my_status': { verb: 'ASK'; gives: { is_passed?: Switch } }
    /** The projects for which the user can register candidates. */
    'dedozoda.human_resource/agent_projects': ListEndpoint<HrProject>
    'dedozoda.human_resource/agent_candidates': {
      verb: 'ASK'
      /** `status`: an `HrCandidateStatus`, or empty for all */
      takes: { status: number | ''; page: number; pagesize: number }
      gives: { list?: HrCandidate[]; total?: Numeric }
    }
    'dedozoda.human_resource/candidate_detail': { verb: 'ASK'; takes: { id: Id }; gives: { candidate?: Maybe<HrCandidate> } }
    'dedozoda.human_resource/candidate_add': { verb: 'POST'; takes: HrCandidateForm & { id: Id } }
    'dedozoda.human_resource/candidate_edit': { verb: 'POST'; takes: HrCandidateForm & { id: Id } }
  }
}
