/** Employments: onboarding, attendance, payroll, insurance and resignation. */
import type { Id } from '@/api'

/** A company's records about one employee; about all, without parameters. */
interface OfEmployee {
  query: { employment_id?: Id; user_id?: Id }
}

export interface Employments {
  'pagesA/onboard_steps': { query: { id?: Id } }
  'pages/company/emp_onboard': { query: { id?: Id; interview_id?: Id } }
  'pages/company/emp_confirm_onboard': { query: { id: Id } }
  'pages/company/send_offer': { query: { interview_id: Id } }
  'pages/company/emp_detail': { query: { id: Id; action?: 'resign' } }
  'pages/company/emp_attendance': OfEmployee
  'pages/company/emp_payroll': OfEmployee
  'pages/company/payroll_batch_detail': { query: { id: Id } }
  /** `period` and `amount` are the month and the net pay to display. */
  'pagesA/payroll_dispute': { query: { id: Id; period: string; amount: string }; answers: { disputeSuccess: undefined } }
  'pages/company/emp_insurance': OfEmployee
  'pages/company/insurance_buy': { query: { employment_id: Id } }
  'pages/user/insurance_detail': { query: { id: Id } }
  'pages/company/resign_list': { query: { employment_id?: Id } }
  'pages/user/resign_apply': { query: { employment_id?: Id } }
  /** For the company, unless `role` is `employee`. */
  'pages/company/resignation_comment': { query: { employment_id: Id; role?: 'employee' } }
  /** `scene`: the content of a company's QR code for clocking in, `twp=` and the company's id */
  'pages/user/attendance': {
    query: { employment_id?: Id; temp_worker?: 1; temp_worker_id?: Id; temp_worker_company_id?: Id; scene?: string }
  }
  'pages/user/work_apply': { query: { type?: 'leave' | 'overtime' | 'appeal'; employment_id?: Id } }
  'pages/user/leave_apply': { query: { employment_id?: Id } }
  'pages/user/withdraw': { query: { employment_id?: Id } }
  'pages/user/my_job': { query: { tab?: 'resigning' | 'history' } }
  /** `scene`: the content of a company's QR code for temporary workers, `tw=` and the company's id */
  'pages/user/temp_worker_apply': { query: { company_id?: Id; scene?: string } }
  /** `scene`: the content of a company's QR code for agents, `h=` and the company's id */
  'pages/user/hr_agent_apply': { query: { company_id?: Id; scene?: string } }
  'pages/user/hr_candidate_form': { query: { id?: Id }; answers: { saved: undefined } }
  'pages/user/temp_worker_attendance_records': { query: { temp_worker_id: Id } }
}
