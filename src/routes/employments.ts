/** Who works where, from the first day to the last. */
import type { Id } from '@/api'

export interface Employments {
  'pagesA/onboard_steps': { query: { id?: Id } }
  'pages/company/emp_confirm_onboard': { query: { id: Id } }
  'pages/user/my_job': { query: { tab?: 'resigning' | 'history' } }
  'pages/user/temp_worker_attendance_records': { query: { temp_worker_id: Id } }
}
