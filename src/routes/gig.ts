/** Gigs: tasks, their employers and workers. */
import type { Gives, GigAgreement, Id, Task } from '@/api'

interface OfEnrolment {
  query: { enroll_id: Id }
}
type NoPayload = undefined

export interface Gig {
  'pagesA/odd_job_info': { query: { id: Id } }
  'pagesA/odd_person_info': { query: { id: Id; task_id?: Id } }
  'pagesA/gig_employer_profile': { query: { task_id?: Id; id?: Id } }
  'pagesA/gig_agreement_sign': { query: { type: GigAgreement }; answers: { agreementSigned: { type: GigAgreement } } }
  'pages/user/individual_registration': { answers: { taskIntentionTransfer: NoPayload } }
  /** `param`: the `task_id` and `type` of an `EnrollForm` as JSON */
  'pages/user/odd_job_apply': { query: { param: string }; answers: { taskEnrollSuccess: NoPayload } }
  /** Without `id` it publishes a new task. It sends `refresh` when the user has paid, or has chosen to pay later. */
  'pagesA/publish_odd_job': {
    query: { id?: Id }
    answers: { taskCreate: Gives<'dedozoda.task/add', 'POST'>; taskUpdate: { task: Task }; refresh: NoPayload }
  }
  'pagesA/task_deposit_pay': { query: { task_id: Id } }
  'pagesA/task_pay_order_detail': { query: { order_id: Id } }
  'pagesA/odd_job_manage': { query: { task_id?: Id } }
  'pagesA/odd_job_applicants': { query: { id: Id } }
  'pagesA/gig_task_attendance': { query: { task_id?: Id; enroll_id?: Id } }
  'pagesA/gig_worker_rate': OfEnrolment
  /** `tab`: the `status_group` of enrolments to show first */
  'pagesA/my_gig_orders': { query: { tab?: string } }
  'pages/user/gig_attendance': { query: { task_id?: Id } }
  'pagesA/gig_settle_dispute': OfEnrolment
  'pagesA/gig_employer_rate': { query: { enroll_id: Id; company_id?: Id } }
  'pagesA/gig_order_employer': OfEnrolment
  'pagesA/my_gig_order_detail': OfEnrolment
}
