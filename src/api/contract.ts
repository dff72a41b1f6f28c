import type { Id, Numeric } from './values'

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
  is_required?: Numeric
  placeholder?: string | null
  value?: string | number | null
}

interface SignState {
  /** Whether this very question has found the contract further on. */
  status_changed?: boolean
  /** 1 the employee has signed, 2 the company has sealed, 3 and above complete */
  contract?: { status?: Numeric }
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.contract/template_list': {
      verb: 'POST'
      takes: { employment_id: Id; scene?: 'leave' }
      gives: { templates: ContractTemplate[] }
    }
    'dedozoda.contract/get_template_vars': {
      verb: 'POST'
      takes: { template_id: Id; employment_id: Id }
      gives: { vars: TemplateVarRow[]; has_defaults?: boolean }
    }
    'dedozoda.contract/create': {
      verb: 'POST'
      takes: {
        employment_id: Id
        template_id: Id
        start_date: string
        end_date: string
        probation_months: string
        /** The values of the template's variables by key, as JSON. */
        company_vars: string
      }
      gives: { contract: { id: Id } }
    }
    /** The state of a contract's signatures, asked by the employee and by the company. */
    'dedozoda.contract/esign_callback': { verb: 'POST'; takes: { contract_id: Id }; gives: SignState }
    'dedozoda.contract/company_sync_status': { verb: 'POST'; takes: { contract_id: Id }; gives: SignState }
  }
}
