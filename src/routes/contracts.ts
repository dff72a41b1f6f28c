/** Contracts of employment, from both sides. */
import type { Id } from '@/api'

export interface Contracts {
  'pages/company/contract_create': {
    query: {
      employment_id?: Id
      contract_id?: Id
      from?: 'emp_detail' | 'emp_list' | 'emp_confirm_onboard' | 'employed'
      /** With the agreement on leaving goes the resignation that it is for. */
      tpl_type?: 'leave'
      resign_id?: Id
    }
  }
  'pages/company/emp_contract': { query: { employment_id?: Id; user_id?: Id } }
  'pagesA/contract_fill': { query: { contract_id?: Id; id?: Id } }
  'pages/company/contract_detail': { query: { id: Id } }
}
