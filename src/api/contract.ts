import type { Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

export interface ContractTemplate {
  id: Id
  name: string
  description?: string
}

/**
 * A variable of a contract template: a field that the company or the employee fills in. Companies have entered these in many
 * different forms; `normalizeTemplateVar` unifies them.
 */
export interface TemplateVarRow {
  /** The key under which the value is sent. */
  var_key: string
  var_label?: string | null
  /** The kind of input, such as `text`, `number`, `date`, `select` or `textarea` */
  var_type?: string | null
  /** `year`, `month` or `day` if the variable is one part of a date; the parts have the same `var_group`. */
  var_sub_type?: string | null
  var_group?: string | null
  /** The options of a select: a list, or text. */
  var_options?: unknown
  /** The condition under which the variable is visible; always, if empty. */
  show_when?: unknown
  is_required?: Switch
  placeholder?: string | null
  value?: string | number | null
}

/**
 * An employment contract, a resignation agreement or a gig contract. Which fields are present depends on the endpoint: lists and
 * details return different ones.
 */
export interface Contract {
  id: Id
  title?: string
  contract_no?: string
  /** Missing for a contract on paper. */
  template?: { name?: string; type_text?: string } | null
  template_name?: string
  contract_type?: string
  contract_type_text?: string
  /** For a resignation agreement: who has started the resignation, the company or the employee. */
  resignation_initiate_type_text?: string
  /** `2026-11-02` */
  start_date?: string
  end_date?: string
  start_date_text?: string
  end_date_text?: string
  /** A `SignType`; unknown values mean online. */
  sign_type?: Numeric
  /** A `ContractStatus`. */
  status?: Numeric
  status_text?: string
  /** A `VarsStatus`: whether the employee has filled in their template variables. */
  vars_status?: Numeric
  /** The id at the e-signature service; empty until the signing has started there. */
  esign_flow_id?: string
  /** The uploaded contract on paper: a storage path for the company, a URL for the employee. */
  offline_file?: string
  /** The storage path of the PDF that both have signed. */
  signed_pdf?: string
  /** URLs. */
  preview_file_url?: string
  offline_file_url?: string
  signed_pdf_url?: string
  sign_time?: Numeric
  createtime?: Numeric
  /** 0 or empty for a gig contract. */
  employment_id?: Id
  /** The employee's account. */
  user_id?: Id
  /** The `Enroll` that a gig contract belongs to; 0 for any other contract. */
  task_enroll_id?: Numeric
  employee_name?: string
  user?: { avatar?: string; nickname?: string; mobile?: string } | null
  user_name?: string
  avatar?: string
  company_name?: string
  company?: {
    company_name?: string
    full_name?: string
    enterpriseinfo?: { company_name?: string; full_name?: string } | null
  } | null
  /** The names of both parties as one text. */
  parties?: string
  /** An `EmploymentType`. */
  employee_type?: Numeric
  remark?: string
}

interface SignState {
  /** The status has changed since the last request. */
  status_changed?: Switch
  /** 1 the employee has signed, 2 both have */
  flow_status?: Numeric
  contract?: Maybe<Contract>
}
/** The form for a contract on paper. */
interface PaperForm {
  title?: string
  contract_no?: string
  start_date?: string
  end_date?: string
}
/** Limits a list to one employee; both are left out for the whole company. */
interface EmployeeFilter {
  employment_id?: Id
  user_id?: Id
}
/** The service sends the list in one of these forms. */
type Templates = { templates: ContractTemplate[] } | Page<ContractTemplate> | ContractTemplate[]
interface Vars {
  vars: TemplateVarRow[]
  /** The variables contain the values of the company's last contract from this template. */
  has_defaults?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.contract/template_list': {
      verb: 'ASK'
      takes: {
        employment_id?: Id
        /** Templates of resignation agreements. */
        scene?: 'leave'
        /** Templates for this `EmploymentType`. */
        type?: number
        /** Templates for all types. */
        unrestricted?: 1
      }
      gives: Templates
    }
    'dedozoda.contract/gig_template_list': {
      verb: 'ASK'
      takes: { enroll_id: Id }
      gives: { templates: ContractTemplate[] }
    }
    'dedozoda.contract/get_template_vars': { verb: 'ASK'; takes: { template_id: Id; employment_id: Id }; gives: Vars }
    'dedozoda.contract/gig_get_template_vars': { verb: 'ASK'; takes: { template_id: Id; enroll_id: Id }; gives: Vars }
    /** The existing contract of an employment or enrolment, which can be continued instead of creating another one. */
    'dedozoda.contract/check_existing': {
      verb: 'ASK'
      takes: { contract_id?: Id; employment_id?: Id; enroll_id?: Id }
      gives: {
        existing_contract?: Maybe<{
          id: Id
          /** Nobody has signed it yet, so that its variables can be changed. */
          can_update?: Switch
          template_id?: Id
          /** The company's values by `var_key`. */
          company_vars?: Record<string, string>
        }>
      }
    }
    /** Chooses another `SignType`, and voids the contracts that were started with the former one. */
    'dedozoda.contract/switch_sign_type': { verb: 'POST'; takes: { employment_id: Id; sign_type: 1 | 2; reason: string } }
    'dedozoda.contract/create': {
      verb: 'POST'
      takes: {
        employment_id: Id
        user_id?: Id
        /** 0 for a contract on paper. */
        template_id: Id
        title?: string
        contract_no?: string
        start_date: string
        end_date: string
        /** A `SignType`. */
        sign_type?: number
        probation_months: number | string
        /** The values of the template's variables by `var_key`, as JSON. */
        company_vars: string
        /** `leave` for a resignation agreement; `resign_id` is its `Resignation`. */
        scene?: 'leave' | ''
        resign_id?: Id
      }
      gives: { contract?: { id: Id } }
    }
    'dedozoda.contract/gig_create_contract': {
      verb: 'POST'
      takes: { enroll_id: Id; template_id: Id; company_vars: string }
      gives: { sign_url?: string; contract_id?: Id }
    }
    /** Changes the variables of a contract that nobody has signed yet; otherwise it fails with `can_update` off. */
    'dedozoda.contract/update_and_resign': {
      verb: 'POST'
      takes: { contract_id: Id; company_vars: string }
      gives: { contract_id?: Id }
      refuses: { can_update?: Switch } | null
    }

    /** The company's signing page at the e-signature service. */
    'dedozoda.contract/company_sign': { verb: 'POST'; takes: { contract_id: Id }; gives: { sign_url?: string } }
    /** The employee's signing page. Without `sign_url`, `msg` tells which personal data is missing. */
    'dedozoda.contract/sign': {
      verb: 'POST'
      takes: { contract_id?: Id; employment_id?: Id }
      gives: { sign_url?: string; contract_id?: Id }
    }
    /** The state of the signatures, for the employee and for the company. */
    'dedozoda.contract/esign_callback': { verb: 'ASK'; takes: { contract_id: Id }; gives: SignState }
    'dedozoda.contract/company_sync_status': { verb: 'ASK'; takes: { contract_id: Id }; gives: SignState }

    'dedozoda.contract/create_offline': {
      verb: 'POST'
      takes: PaperForm & { employment_id: Id; probation_months?: number }
      gives: { contract?: Maybe<Contract> }
    }
    /** Saves the uploaded file and the form; an empty `offline_file` keeps the former file. */
    'dedozoda.contract/update_offline_file': {
      verb: 'POST'
      takes: PaperForm & { contract_id: Id; offline_file: string }
      gives: { contract?: Maybe<Contract> }
    }
    /** The same, but with the file itself: for when object storage isn't available. */
    'dedozoda.contract/upload_file': {
      verb: 'POST'
      takes: PaperForm & { contract_id: Id; file: File }
      gives: { contract?: Maybe<Contract> }
    }
    'dedozoda.contract/confirm_offline': { verb: 'POST'; takes: { contract_id: Id }; gives: { contract?: Maybe<Contract> } }
    'dedozoda.contract/void_contract': { verb: 'POST'; takes: { contract_id: Id } }
    'dedozoda.contract/renew': {
      verb: 'POST'
      takes: { contract_id: Id; title: string; start_date: string; end_date: string }
      gives: { contract?: { id: Id } }
    }

    'dedozoda.contract/company_detail': { verb: 'ASK'; takes: { id: Id }; gives: { contract?: Maybe<Contract> } }
    'dedozoda.contract/company_list': {
      verb: 'ASK'
      takes: EmployeeFilter & { page: number; pagesize: number }
      gives: Page<Contract>
    }
    'dedozoda.contract/company_summary': {
      verb: 'ASK'
      takes: EmployeeFilter
      gives: { summary?: { total: Numeric; active: Numeric; expiring: Numeric; expired: Numeric } }
    }

    /** The user's own contracts as an employee, with all employers. */
    'dedozoda.contract/all': { verb: 'ASK'; takes: { page: number; pagesize: number }; gives: Page<Contract> }
    /** The contract, as `data` itself or in `data.contract`. */
    'dedozoda.contract/detail': { verb: 'ASK'; takes: { id: Id }; gives: Partial<Contract> & { contract?: Maybe<Contract> } }
    /** The variables that the employee has to fill in. */
    'dedozoda.contract/get_employee_vars': {
      verb: 'ASK'
      takes: { contract_id: Id }
      gives: { vars: TemplateVarRow[]; vars_status?: Numeric }
    }
    'dedozoda.contract/submit_employee_vars': {
      verb: 'POST'
      takes: {
        contract_id: Id
        /** The values by `var_key`, as JSON. */
        vars: string
      }
      gives: { vars_status?: Numeric; generated?: Switch }
    }
  }
}
