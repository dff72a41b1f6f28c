/** Contracts of employment, from both sides. */
import type { Id } from '@/api'

export interface Contracts {
  'pages/company/contract_create': {
    query: { employment_id?: Id; contract_id?: Id; from?: 'emp_detail' | 'emp_list' | 'employed'; tpl_type?: 'leave' }
  }
  'pages/company/contract_detail': { query: { id: Id } }
}
