/** Contracts, for companies and employees. */
import type { Id } from '@/api'

export interface Contracts {
  'pages/company/contract_create': {
    query: {
      employment_id?: Id
      /** An existing contract to continue. */
      contract_id?: Id
      from?: 'emp_detail' | 'emp_list' | 'emp_confirm_onboard' | 'employed'
      /** For a resignation agreement: its `Resignation` is `resign_id`. */
      tpl_type?: 'leave'
      resign_id?: Id
      /** For a gig contract, in place of `employment_id`. */
      enroll_id?: Id
      /** A `SignType`. */
      sign_type?: 1 | 2
    }
  }
  'pagesA/contract_fill': { query: { contract_id?: Id; id?: Id } }
  'pages/company/contract_detail': { query: { id: Id } }
  'pages/user/contract_detail': { query: { id: Id } }
  'pages/company/contract_renew': { query: { contract_id: Id } }
  /** Without parameters: the contracts of all employees. */
  'pages/company/emp_contract': { query: { employment_id?: Id; user_id?: Id } }
}
