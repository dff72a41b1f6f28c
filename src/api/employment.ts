import type { AttendanceRule } from './attendance_rule'
import type { BankCard } from './bank_card'
import type { Page } from './common'
import type { Contract, TemplateVarRow } from './contract'
import type { Department } from './department'
import type { Id, Maybe, Numeric, Switch } from './values'

/** What an employment in status 0 waits for. */
export type EmploymentStep =
  | 'waiting_onboard'
  | 'waiting_accept'
  | 'ready_confirm'
  | 'waiting_contract'
  | 'waiting_company_sign'
  | 'waiting_employee_sign'
  | 'activating'
  | 'pending_audit'

/** What a person says about themselves before they start. */
export interface PersonalInfo {
  realname?: string
  phone?: string
  /** `idcard` or `other` */
  cert_type?: string
  id_card?: string
  other_cert_name?: string
  other_cert_no?: string
  address?: string
  /** 1 a man, 2 a woman */
  gender?: Numeric
  emergency_contact?: string
  emergency_phone?: string
}

/** An insurance of an employee. */
export interface EmploymentInsurance {
  id: Id
  type_text?: string
  product_name?: string
  /** A `PolicyStatus`. */
  status?: Numeric
  status_text?: string
  /** A `PolicyReview`, for dispatched people. */
  audit_status?: Numeric
  start_date_text?: string
  end_date_text?: string
  policy_image?: string
  policy_image_url?: string
}

/** One person's engagement with one company. Which fields are present depends on how far the hiring has come. */
export interface Employment {
  id: Id
  company_id?: Id
  company_name?: string
  full_name?: string
  company_logo?: string
  user_id?: Id
  user?: { nickname?: string; mobile?: string; avatar?: string } | null
  employee_name?: string
  personal_info?: PersonalInfo | null
  job_id?: Id
  job?: { job_name?: string; type?: Numeric; salary_type?: Numeric; salary_min?: Numeric } | null

  /** An `EmploymentType`. */
  type?: Numeric
  type_text?: string
  position?: string
  department_id?: Id
  department_name?: string
  department?: { name?: string } | null
  need_attendance?: Switch
  attendance_rule_id?: Id
  salary_type?: Numeric
  salary_type_text?: string
  salary_amount?: Numeric
  work_hours?: Numeric
  entry_date?: string
  entry_date_text?: string
  report_time?: string
  /** Months or days, by the screen that wrote it. */
  probation_days?: Numeric
  probation_end_date_text?: string

  /** A `SignType`: how the contract is to be signed; then how the one that there is, is. */
  sign_type?: Numeric
  contract_sign_type?: Numeric
  template_id?: Id
  contracts?: Contract[]
  contract_signed?: Switch
  contract_status_text?: string
  /** How far the first contract has come, while somebody is about to start. */
  contract_status?: OnboardContractState
  /** The one that waits for the company, in lists. */
  pending_contract_id?: Id
  pending_contract_sign_type?: Numeric
  pending_contract_status?: Numeric
  insurances?: EmploymentInsurance[]
  /** 1 and above insured, 0 on its way; none without any */
  insurance_status?: Numeric | null
  insurance_status_text?: string

  is_dispatch?: Switch
  dispatch_peer_name?: string
  work_company_name?: string
  dispatch_company_name?: string
  dispatch_license_no?: string
  dispatch_register_address?: string
  dispatch_business_address?: string

  /** An `EmploymentStatus`. */
  status?: Numeric
  status_text?: string
  sub_status?: EmploymentStep | ''
  sub_status_text?: string
  /** The person has agreed to start. */
  user_accept?: Switch
  resign_date_text?: string
  resign_reason?: string
  /** The agreement on leaving: its `SignType` and its `ContractStatus`; neither without one. */
  resign_contract_sign_type?: Numeric
  resign_contract_status?: Numeric | null
}

/** What the company knows when it files the terms. */
export interface OnboardInfo {
  /** None where only an interview was passed. */
  employment?: Maybe<Employment>
  company_id?: Id
  departments?: Department[]
  attendance_rules?: AttendanceRule[]
  personal_info?: Maybe<PersonalInfo>
  interview?: Maybe<{
    job?: Employment['job']
    resume?: { personal?: { realname?: string; phone?: string } | null } | null
    user?: { avatar?: string } | null
  }>
  default_position?: string
  default_department_id?: Id
  need_attendance?: Switch
}

/** The terms as they are filed. */
export interface OnboardTerms {
  entry_date: string
  /** `2026-11-02 09:00`, or empty. */
  report_time?: string
  type: number
  position?: string
  /** 0 for the usual one. */
  department_id: Id
  attendance_rule_id: Id
  need_attendance: number
  salary_type: number
  salary_amount: string
  /** Months. */
  probation_days?: number
  /** 0 on paper. */
  template_id: Id
  sign_type: number
  /** Joined by commas. */
  agreement_ids: string
}

/** Terms as they are first offered. */
interface Offer {
  entry_date: string
  /** A `WagePeriod`. */
  salary_type: number
  salary_amount: string
  /** Days. */
  probation_days: string
  position: string
}

/** Somebody who may be sent to work at another company. */
export interface DispatchCandidate {
  id: Id
  user_id?: Id
  user?: { id?: Id; nickname?: string; avatar?: string; mobile?: string } | null
  nickname?: string
  realname?: string
  avatar?: string
  mobile?: string
  willing_dispatch?: Switch
  /** What they look for. */
  post_name?: string
  job_name?: string
}

export type OnboardContractState =
  'none' | 'waiting_company' | 'pending' | 'user_signed' | 'signed' | 'offline_waiting' | 'offline'

export interface OnboardSteps {
  step1?: { done?: Switch }
  step2?: { status?: OnboardContractState; need_fill_vars?: Switch; contract_id?: Id; sign_type?: Numeric }
}
export interface OnboardProgress {
  employment?: Maybe<Employment>
  company_info?: { id?: Id; logo?: string; company_name?: string } | null
  steps?: OnboardSteps
  prefill_info?: PersonalInfo | null
  is_realname_auth?: Switch
  all_done?: Switch
  current_step?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    /** The person's own, as long as they last. */
    'dedozoda.employment/my_employment': {
      verb: 'ASK'
      gives: { employments?: Employment[]; employment?: Maybe<Employment> }
    }
    /** All of them, those that are over, too. */
    'dedozoda.employment/my_list': { verb: 'ASK'; takes: { pagesize: number }; gives: { list?: Page<Employment> } }
    'dedozoda.employment/company_list': {
      verb: 'ASK'
      takes: {
        /** -1 all; 1 also those on probation */
        status: number
        keyword: string
        /** 1 or 4, or empty for all */
        type: number | ''
        scope: 'work'
        page: number
        pagesize: number
      }
      gives: {
        list: Page<Employment>
        counts?: Partial<Record<'all' | 'pending' | 'employed' | 'probation' | 'resigned' | 'cancelled', Numeric>>
      }
    }
    'dedozoda.employment/company_detail': {
      verb: 'ASK'
      takes: { id: Id }
      gives: {
        employment: Maybe<Employment>
        /** Days of this month. */
        attendance_count?: Numeric
        payroll_total?: string
      }
    }
    /** Ends the probation. */
    'dedozoda.employment/change_status': { verb: 'POST'; takes: { id: Id; action: 'confirm' } }
    'dedozoda.employment/abandon_onboard': { verb: 'POST'; takes: { id: Id; reason: string } }

    'dedozoda.employment/onboard_info': { verb: 'ASK'; takes: { id: Id }; gives: OnboardInfo }
    'dedozoda.employment/onboard_info_by_interview': { verb: 'ASK'; takes: { interview_id: Id }; gives: OnboardInfo }
    'dedozoda.employment/onboard': { verb: 'POST'; takes: OnboardTerms & { id: Id } }
    'dedozoda.employment/onboard_from_interview': { verb: 'POST'; takes: OnboardTerms & { interview_id: Id } }
    /** Names by their codes. */
    'dedozoda.employment/type_options': {
      verb: 'GET'
      gives: { type_list?: Record<string, string>; salary_type_list?: Record<string, string> }
    }
    'dedozoda.employment/offer': {
      verb: 'POST'
      takes: Offer & { interview_id: Id; type: number; department: string; department_id: Id }
    }
    /** People who may be dispatched, or whoever has a mobile number. */
    'dedozoda.employment/dispatch_candidates': {
      verb: 'ASK'
      takes: { keyword?: string; mobile?: string; pagesize?: number }
      gives: { list: Page<DispatchCandidate> }
    }
    'dedozoda.employment/dispatch_create': {
      verb: 'POST'
      takes: Offer & { user_id: Id; work_company_id: Id; dispatch_start: string; dispatch_end: string }
    }
    'dedozoda.employment/confirm_onboard_final': { verb: 'POST'; takes: { id: Id } }

    /** The person's own; without an id what is under way. */
    'dedozoda.employment/get_onboard_progress': { verb: 'ASK'; takes: { id: Id }; gives: OnboardProgress }
    'dedozoda.employment/get_employee_contract_vars': {
      verb: 'ASK'
      takes: { id: Id }
      gives: { vars?: TemplateVarRow[]; bank_card?: Maybe<BankCard> }
    }
    'dedozoda.employment/confirm_personal_info': {
      verb: 'POST'
      takes: Required<Omit<PersonalInfo, 'gender'>> & {
        id: Id
        gender: number
        /** 0 where the card is given below. */
        bank_card_id: Id
        bank_card_holder: string
        bank_card_no: string
        bank_name: string
      }
    }
    'dedozoda.employment/accept_offer': {
      verb: 'POST'
      takes: {
        id: Id
        /** The answers by the keys of their variables, as JSON. */
        employee_vars: string
      }
    }
    /** Says no to an invitation, or calls the start off later. */
    'dedozoda.employment/reject_offer': { verb: 'POST'; takes: { id: Id; reason: string } }
  }
}
