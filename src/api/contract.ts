import type { Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

export interface ContractTemplate {
  id: Id
  name: string
  description?: string
}

/** A variable of a contract template as companies have typed it in over the years; `normalizeTemplateVar` makes it usable. */
export interface TemplateVarRow {
  var_key: string
  var_label?: string | null
  var_type?: string | null
  var_sub_type?: string | null
  var_group?: string | null
  var_options?: unknown
  show_when?: unknown
  is_required?: Switch
  placeholder?: string | null
  value?: string | number | null
}

/** A contract of employment, an agreement on leaving, or one about gig work. Lists and details fill in what they show. */
export interface Contract {
  id: Id
  title?: string
  contract_no?: string
  /** A paper has none. */
  template?: { name?: string; type_text?: string } | null
  template_name?: string
  contract_type?: string
  contract_type_text?: string
  /** Of an agreement on leaving: who has begun it. */
  resignation_initiate_type_text?: string
  /** `2026-11-02` */
  start_date?: string
  end_date?: string
  start_date_text?: string
  end_date_text?: string
  /** A `SignType`; anything unknown is online. */
  sign_type?: Numeric
  /** A `ContractStatus`. */
  status?: Numeric
  status_text?: string
  /** A `VarsStatus`: what the employee has to fill in. */
  vars_status?: Numeric
  /** None until the e-signature service knows the contract. */
  esign_flow_id?: string
  /** The stored paper: a path for the company, a full address for the employee. */
  offline_file?: string
  /** The document that both have signed, as a path. */
  signed_pdf?: string
  /** Full addresses. */
  preview_file_url?: string
  offline_file_url?: string
  signed_pdf_url?: string
  /** In seconds. */
  sign_time?: Numeric
  createtime?: Numeric
  employment_id?: Id
  user_id?: Id
  /** Above 0 the contract is about gig work. */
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
  parties?: string
  /** 1 full-time, 4 dispatched */
  employee_type?: Numeric
  remark?: string
}

interface SignState {
  /** Whether this very question has found the contract further on. */
  status_changed?: Switch
  /** 1 the employee has signed, 2 everybody has */
  flow_status?: Numeric
  contract?: Maybe<Contract>
}
interface PaperForm {
  title?: string
  contract_no?: string
  start_date?: string
  end_date?: string
}
/** Both only for the contracts of one employment. */
interface About {
  employment_id?: Id
  user_id?: Id
}
/** Some services give the list alone, or as a page. */
type Templates = { templates: ContractTemplate[] } | Page<ContractTemplate> | ContractTemplate[]
interface Vars {
  vars: TemplateVarRow[]
  /** Whether they hold what the company wrote the last time. */
  has_defaults?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.contract/template_list': {
      verb: 'ASK'
      takes: {
        employment_id?: Id
        scene?: 'leave'
        /** The kind of employment: 1 full-time, 4 dispatched. */
        type?: number
        /** Whatever the kind. */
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
    /** The contract that is there already, if there is one. */
    'dedozoda.contract/check_existing': {
      verb: 'ASK'
      takes: { contract_id?: Id; employment_id?: Id; enroll_id?: Id }
      gives: {
        existing_contract?: Maybe<{
          id: Id
          /** Nobody has signed it yet. */
          can_update?: Switch
          template_id?: Id
          company_vars?: Record<string, string>
        }>
      }
    }
    /** Voids what was begun the other way. */
    'dedozoda.contract/switch_sign_type': { verb: 'POST'; takes: { employment_id: Id; sign_type: 1 | 2; reason: string } }
    'dedozoda.contract/create': {
      verb: 'POST'
      takes: {
        employment_id: Id
        user_id?: Id
        /** 0 on paper. */
        template_id: Id
        title?: string
        contract_no?: string
        start_date: string
        end_date: string
        sign_type?: number
        probation_months: number | string
        /** The values of the template's variables by key, as JSON. */
        company_vars: string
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
    'dedozoda.contract/update_and_resign': {
      verb: 'POST'
      takes: { contract_id: Id; company_vars: string }
      gives: { contract_id?: Id }
      refuses: { can_update?: Switch } | null
    }

    /** Where the company seals. */
    'dedozoda.contract/company_sign': { verb: 'POST'; takes: { contract_id: Id }; gives: { sign_url?: string } }
    /** Where the employee signs; no address while something about them is missing, which the message tells. */
    'dedozoda.contract/sign': {
      verb: 'POST'
      takes: { contract_id?: Id; employment_id?: Id }
      gives: { sign_url?: string; contract_id?: Id }
    }
    /** The state of a contract's signatures, asked by the employee and by the company. */
    'dedozoda.contract/esign_callback': { verb: 'ASK'; takes: { contract_id: Id }; gives: SignState }
    'dedozoda.contract/company_sync_status': { verb: 'ASK'; takes: { contract_id: Id }; gives: SignState }

    'dedozoda.contract/create_offline': {
      verb: 'POST'
      takes: PaperForm & { employment_id: Id; probation_months?: number }
      gives: { contract?: Maybe<Contract> }
    }
    /** Without a file the stored one stays. */
    'dedozoda.contract/update_offline_file': {
      verb: 'POST'
      takes: PaperForm & { contract_id: Id; offline_file: string }
      gives: { contract?: Maybe<Contract> }
    }
    /** Both in one step, where nothing goes to the object storage. */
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
      takes: About & { page: number; pagesize: number }
      gives: Page<Contract>
    }
    'dedozoda.contract/company_summary': {
      verb: 'ASK'
      takes: About
      gives: { summary?: { total: Numeric; active: Numeric; expiring: Numeric; expired: Numeric } }
    }

    /** The employee's own, with every employer. */
    'dedozoda.contract/all': { verb: 'ASK'; takes: { page: number; pagesize: number }; gives: Page<Contract> }
    /** The contract, or a record that holds it. */
    'dedozoda.contract/detail': { verb: 'ASK'; takes: { id: Id }; gives: Partial<Contract> & { contract?: Maybe<Contract> } }
    'dedozoda.contract/get_employee_vars': {
      verb: 'ASK'
      takes: { contract_id: Id }
      gives: { vars: TemplateVarRow[]; vars_status?: Numeric }
    }
    'dedozoda.contract/submit_employee_vars': {
      verb: 'POST'
      takes: {
        contract_id: Id
        /** The values by key, as JSON. */
        vars: string
      }
      gives: { vars_status?: Numeric; generated?: Switch }
    }
  }
}
