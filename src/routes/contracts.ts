/** Contracts of employment, from both sides. */
import type { Id } from '@/api'

export interface Contracts {
  'pages/company/contract_create': {
    query: {
      employment_id?: Id
      /** The one to go on with. */
      contract_id?: Id
      from?: 'emp_detail' | 'emp_list' | 'emp_confirm_onboard' | 'employed'
      /** An agreement on leaving, and the resignation that it belongs to. */
      tpl_type?: 'leave'
      resign_id?: Id
      /** Gig work, in place of an employment. */
      enroll_id?: Id
      sign_type?: 1 | 2
    }
  }
  'pagesA/contract_fill': { query: { contract_id?: Id; id?: Id } }
  'pages/company/contract_detail': { query: { id: Id } }
  'pages/user/contract_detail': { query: { id: Id } }
  'pages/company/contract_renew': { query: { contract_id: Id } }
  /** Without an employment: all of the company. */
  'pages/company/emp_contract': { query: { employment_id?: Id; user_id?: Id } }
}
