import type { AttendanceRule } from './attendance_rule'
import type { BankCard } from './bank_card'
import type { Page } from './common'
import type { Contract, TemplateVarRow } from './contract'
import type { Department } from './department'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The next step of an employment whose status is `starting`. */
export type EmploymentStep =
  // The company has to submit the terms.
  | 'waiting_onboard'
  // The employee has to accept them.
  | 'waiting_accept'
  // The company has to complete the onboarding.
  | 'ready_confirm'
  // The company has to create or upload the contract.
  | 'waiting_contract'
  | 'waiting_company_sign'
  | 'waiting_employee_sign'
  // The service is about to activate the employment.
  | 'activating'
  // The platform reviews the onboarding.
  | 'pending_audit'

/** The personal details that an employee submits before the first day. */
export interface PersonalInfo {
  realname?: string
  phone?: string
  /** `idcard`: the number is in `id_card`; `other`: another document, described by `other_cert_name` and `other_cert_no` */
  cert_type?: string
  id_card?: string
  other_cert_name?: string
  other_cert_no?: string
  address?: string
  /** 1 male, 2 female */
  gender?: Numeric
  emergency_contact?: string
  emergency_phone?: string
}

/** An insurance policy of an employee. */
export interface EmploymentInsurance {
  id: Id
  type_text?: string
  product_name?: string
  /** A `PolicyStatus`. */
  status?: Numeric
  status_text?: string
  /** A `PolicyReview`, for dispatched workers. */
  audit_status?: Numeric
  start_date_text?: string
  end_date_text?: string
  policy_image?: string
  policy_image_url?: string
}

/** A person's employment at a company. Which fields are present depends on how far the onboarding has come. */
export interface Employment {
  id: Id
  company_id?: Id
  company_name?: string
  full_name?: string
  company_logo?: string
  /** The employee's account. */
  user_id?: Id
  user?: { nickname?: string; mobile?: string; avatar?: string } | null
  employee_name?: string
  personal_info?: PersonalInfo | null
  /** The job that the employee applied for. Its `type` is a `JobType`, its `salary_type` a `SalaryType`. */
  job_id?: Id
  job?: { job_name?: string; type?: Numeric; salary_type?: Numeric; salary_min?: Numeric } | null

  /** An `EmploymentType`. */
  type?: Numeric
  type_text?: string
  position?: string
  department_id?: Id
  department_name?: string
  department?: { name?: string } | null
  /** The employee has to clock in. */
  need_attendance?: Switch
  attendance_rule_id?: Id
  /** A `WagePeriod`. */
  salary_type?: Numeric
  salary_type_text?: string
  /** The pay per period. */
  salary_amount?: Numeric
  /** Hours per day, as proposed for the contract. */
  work_hours?: Numeric
  entry_date?: string
  entry_date_text?: string
  /** When to report on the first day: `2026-11-02 09:00` */
  report_time?: string
  /** The length of the probation: months if the onboarding form has set it, days if an offer or a dispatch has. */
  probation_days?: Numeric
  probation_end_date_text?: string

  /** `SignType`s: the one chosen for the employment, and that of the existing contract. */
  sign_type?: Numeric
  contract_sign_type?: Numeric
  template_id?: Id
  contracts?: Contract[]
  contract_signed?: Switch
  contract_status_text?: string
  /** The state of the first contract during the onboarding. */
  contract_status?: OnboardContractState
  /** In lists: the contract that the company has to sign, its `SignType` and its `ContractStatus`. */
  pending_contract_id?: Id
  pending_contract_sign_type?: Numeric
  pending_contract_status?: Numeric
  insurances?: EmploymentInsurance[]
  /** 1 or more: insured; 0: the policy isn't in force yet; null: no policy */
  insurance_status?: Numeric | null
  insurance_status_text?: string

  /** A dispatched worker is employed by one company (`dispatch_…`) and works at another (`work_…`). */
  is_dispatch?: Switch
  /** The other of the two companies. */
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
  /** The employee has accepted the terms. */
  user_accept?: Switch
  resign_date_text?: string
  resign_reason?: string
  /** The `SignType` and `ContractStatus` of the resignation agreement, if there is one. */
  resign_contract_sign_type?: Numeric
  resign_contract_status?: Numeric | null
}

/** The data behind the company's onboarding form. */
export interface OnboardInfo {
  /** Missing if the form is opened for a passed interview that has no employment yet. */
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

/** The terms of employment that the company submits. */
interface OnboardTerms {
  entry_date: string
  /** `2026-11-02 09:00`, or empty */
  report_time?: string
  /** An `EmploymentType`. */
  type: number
  position?: string
  /** 0 for the company's default department. */
  department_id: Id
  attendance_rule_id: Id
  need_attendance: number
  /** A `WagePeriod`. */
  salary_type: number
  salary_amount: string
  /** In months, despite its name. */
  probation_days?: number
  /** The contract template; 0 for a contract on paper. */
  template_id: Id
  /** A `SignType`. */
  sign_type: number
  /** The `WorkerAgreement`s that the employee has to confirm; separated by commas. */
  agreement_ids: string
}

/** The terms in a first offer. */
interface Offer {
  entry_date: string
  /** A `WagePeriod`. */
  salary_type: number
  salary_amount: string
  /** In days. */
  probation_days: string
  position: string
}

/** A person whom a company can employ and dispatch to another company. */
export interface DispatchCandidate {
  id: Id
  user_id?: Id
  user?: { id?: Id; nickname?: string; avatar?: string; mobile?: string } | null
  nickname?: string
  realname?: string
  avatar?: string
  mobile?: string
  willing_dispatch?: Switch
  /** The kind of job that the person wants; one of the two is set. */
  post_name?: string
  job_name?: string
}

/**
 * The state of the first contract. Online: `waiting_company` (nobody has signed), `pending` (the company has), `user_signed` (the
 * employee has), `signed` (both have). On paper: `offline_waiting` (not uploaded yet), `offline` (uploaded).
 */
export type OnboardContractState =
  'none' | 'waiting_company' | 'pending' | 'user_signed' | 'signed' | 'offline_waiting' | 'offline'

/** Step 1 is the employee's answer to the terms, step 2 the contract. */
export interface OnboardSteps {
  step1?: { done?: Switch }
  /** `need_fill_vars`: the employee has to fill in fields of the contract first. */
  step2?: { status?: OnboardContractState; need_fill_vars?: Switch; contract_id?: Id; sign_type?: Numeric }
}
/** The onboarding as the employee sees it. */
export interface OnboardProgress {
  employment?: Maybe<Employment>
  company_info?: { id?: Id; logo?: string; company_name?: string } | null
  steps?: OnboardSteps
  /** What the service knows about the employee already. */
  prefill_info?: PersonalInfo | null
  is_realname_auth?: Switch
  all_done?: Switch
  /** 1 personal details, 2 contract and the company's confirmation, 4 done */
  current_step?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    /** The user's current employments: the service returns a list, or a single record. */
    'dedozoda.employment/my_employment': {
      verb: 'ASK'
      gives: { employments?: Employment[]; employment?: Maybe<Employment> }
    }
    /** All of the user's employments, including past ones. */
    'dedozoda.employment/my_list': { verb: 'ASK'; takes: { pagesize: number }; gives: { list?: Page<Employment> } }
    'dedozoda.employment/company_list': {
      verb: 'ASK'
      takes: {
        /** An `EmploymentStatus`, or -1 for all. `employed` includes those on probation. */
        status: number
        /** Part of a name or phone number. */
        keyword: string
        /** An `EmploymentType`, or empty for all. */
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
        /** The number of days worked this month. */
        attendance_count?: Numeric
        /** All wages paid so far. */
        payroll_total?: string
      }
    }
    /** Ends the probation. */
    'dedozoda.employment/change_status': { verb: 'POST'; takes: { id: Id; action: 'confirm' } }
    /** The company cancels the onboarding. */
    'dedozoda.employment/abandon_onboard': { verb: 'POST'; takes: { id: Id; reason: string } }

    'dedozoda.employment/onboard_info': { verb: 'ASK'; takes: { id: Id }; gives: OnboardInfo }
    'dedozoda.employment/onboard_info_by_interview': { verb: 'ASK'; takes: { interview_id: Id }; gives: OnboardInfo }
    'dedozoda.employment/onboard': { verb: 'POST'; takes: OnboardTerms & { id: Id } }
    'dedozoda.employment/onboard_from_interview': { verb: 'POST'; takes: OnboardTerms & { interview_id: Id } }
    /** Display names by `EmploymentType` and by `WagePeriod`. */
    'dedozoda.employment/type_options': {
      verb: 'GET'
      gives: { type_list?: Record<string, string>; salary_type_list?: Record<string, string> }
    }
    /** Sends a person who has passed an interview an offer. `type`: an `EmploymentType` */
    'dedozoda.employment/offer': {
      verb: 'POST'
      takes: Offer & { interview_id: Id; type: number; department: string; department_id: Id }
    }
    /** Persons who are willing to be dispatched; or, with `mobile`, the person who has that number. */
    'dedozoda.employment/dispatch_candidates': {
      verb: 'ASK'
      takes: { keyword?: string; mobile?: string; pagesize?: number }
      gives: { list: Page<DispatchCandidate> }
    }
    'dedozoda.employment/dispatch_create': {
      verb: 'POST'
      takes: Offer & { user_id: Id; work_company_id: Id; dispatch_start: string; dispatch_end: string }
    }
    /** The company completes the onboarding. */
    'dedozoda.employment/confirm_onboard_final': { verb: 'POST'; takes: { id: Id } }

    /** The employee's view of an employment; id 0 stands for the current onboarding. */
    'dedozoda.employment/get_onboard_progress': { verb: 'ASK'; takes: { id: Id }; gives: OnboardProgress }
    /** The contract fields that the employee has to fill in, and their default bank card. */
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
        /** An existing card, or 0 to add the one described below. */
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
        /** The values of the contract fields by `var_key`, as JSON. */
        employee_vars: string
      }
    }
    /** The employee declines the terms, or cancels the onboarding after accepting them. */
    'dedozoda.employment/reject_offer': { verb: 'POST'; takes: { id: Id; reason: string } }
  }
}
