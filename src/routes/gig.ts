/** Work by the day: tasks, and who does them. */
import type { Gives, GigAgreement, Id, Task } from '@/api'

interface Order {
  query: { enroll_id: Id }
}
type Nothing = undefined

export interface Gig {
  'pagesA/odd_job_info': { query: { id: Id } }
  'pagesA/odd_person_info': { query: { id: Id; task_id?: Id } }
  'pagesA/gig_employer_profile': { query: { task_id?: Id; id?: Id } }
  'pagesA/gig_agreement_sign': { query: { type: GigAgreement }; answers: { agreementSigned: { type: GigAgreement } } }
  'pages/user/individual_registration': { answers: { taskIntentionTransfer: Nothing } }
  /** `param` is JSON with the task's id, and "self" or "other". */
  'pages/user/odd_job_apply': { query: { param: string }; answers: { taskEnrollSuccess: Nothing } }
  /** Without an id the task is a new one; its payment follows, and then `refresh`. */
  'pagesA/publish_odd_job': {
    query: { id?: Id }
    answers: { taskCreate: Gives<'dedozoda.task/add', 'POST'>; taskUpdate: { task: Task }; refresh: Nothing }
  }
  'pagesA/task_deposit_pay': { query: { task_id: Id } }
  'pagesA/task_pay_order_detail': { query: { order_id: Id } }
  'pagesA/odd_job_manage': { query: { task_id?: Id } }
  'pagesA/odd_job_applicants': { query: { id: Id } }
  'pagesA/gig_task_attendance': { query: { task_id?: Id; enroll_id?: Id } }
  'pagesA/gig_worker_rate': Order
  /** `tab` is the group of enrolments to begin with. */
  'pagesA/my_gig_orders': { query: { tab?: string } }
  'pages/user/gig_attendance': { query: { task_id?: Id } }
  'pagesA/gig_settle_dispute': Order
  'pagesA/gig_employer_rate': { query: { enroll_id: Id; company_id?: Id } }
  'pagesA/gig_order_employer': Order
  'pagesA/my_gig_order_detail': Order
}
