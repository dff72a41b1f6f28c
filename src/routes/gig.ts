/** Work by the day: tasks, and who does them. */
import type { GigAgreement, Id } from '@/api'

interface Order {
  query: { enroll_id: Id }
}

export interface Gig {
  'pagesA/odd_job_info': { query: { id: Id } }
  'pagesA/odd_person_info': { query: { id: Id } }
  'pagesA/gig_agreement_sign': { query: { type: GigAgreement } }
  'pagesA/odd_job_manage': { query: { task_id?: Id } }
  'pagesA/gig_order_employer': Order
  'pagesA/my_gig_order_detail': Order
}
