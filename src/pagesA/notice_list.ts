/** Finds the screen that a business notice leads to. */
import type { Notice, NoticeExtra } from '@/api'
import { isOn, whole } from '@/api/values'
import { readRecord } from '@/platform/address'
import { Group } from '@/records/codes/accounts'
import { NoticeType } from '@/records/codes/notices'
import { headingOf } from '@/records/notices'
import type { Target } from '@/routes/hand-overs'

/** Title of the one notice that leads nowhere, although it has no `notice_only`. */
const CALLED_OFF = '企业取消了入职安排'

/** A notice in a person's list may be meant for their company: then `user_group_id` says so. */
export function getMessageRedirect(notice: Notice, isCompanyList: boolean): Target | undefined {
  // The service may send extra as JSON text or as an object. Text that is cut off, e.g.
  // '{"task_id":', or holds null has to act like an empty record, so that the notice still gets
  // the target of its type.
  const extra: NoticeExtra = typeof notice.extra === 'string' ? readRecord(notice.extra) : (notice.extra ?? {})
  // Comes before the type is looked at: a cancelled onboarding has the type and employment_id of a
  // normal one and would otherwise open its steps.
  if (isOn(extra.notice_only) || headingOf(notice) === CALLED_OFF) return
  // Either sign is enough. A notice in the company's list counts as the company's whatever its
  // user_group_id says.
  return findTarget(whole(notice.type), isCompanyList || whole(notice.user_group_id) === Group.company, extra)
}

/**
 * A type without a case leaves the switch and gives undefined, so the notice opens no screen.
 */
function findTarget(type: number, isCompany: boolean, extra: NoticeExtra): Target | undefined {
  const { employment_id, enroll_id, temp_worker_id } = extra
  switch (type) {
    case NoticeType.application:
      return { route: 'pages/company/interview_invitations' }
    case NoticeType.resumeViewed:
      return { route: 'pages/user/who_view' }
    case NoticeType.applicationRefused:
    case NoticeType.gigInvitation:
      // With an enroll_id the notice concerns a gig, so the tab for gigs is opened; otherwise the
      // screen starts without a tab.
      return { route: 'pages/user/apply_record', query: enroll_id ? { tab: 'gigs' } : {} }
    case NoticeType.interviewInvitation:
      return { route: 'pages/public/interview_invitations' }
    case NoticeType.interviewAnswered:
    case NoticeType.interviewResult:
      return { route: isCompany ? 'pages/company/interview_invitations' : 'pages/public/interview_invitations' }
    case NoticeType.employment:
      return { route: isCompany ? 'pages/company/emp_list' : 'pages/user/my_job' }
    case NoticeType.payslipSent:
    case NoticeType.wagesPaid:
    case NoticeType.disputeAnswered:
      return { route: isCompany ? 'pages/company/emp_payroll' : 'pages/user/payroll' }
    case NoticeType.payslipDisputed:
    case NoticeType.payslipSigned:
      // Doesn't depend on isCompany: these notices open the payroll of the company from a person's
      // list too.
      return { route: 'pages/company/emp_payroll' }
    case NoticeType.resignationRequested:
    case 22:
      return isCompany ? { route: 'pages/company/resign_list' } : { route: 'pages/user/my_job', query: { tab: 'resigning' } }
    case NoticeType.resignationAnswered:
      return { route: 'pages/user/my_job', query: { tab: 'resigning' } }
    case 23:
    case 25:
      return { route: 'pages/user/my_job' }
    case NoticeType.progress:
      return isCompany ? findForCompany(extra) : findForPerson(extra)
    case NoticeType.startOffered:
      // Without the id there is no onboarding to open, so the list of the person's jobs has to do.
      return employment_id ? { route: 'pagesA/onboard_steps', query: { id: employment_id } } : { route: 'pages/user/my_job' }
    case NoticeType.startAnswered:
      return employment_id
        ? { route: 'pages/company/emp_confirm_onboard', query: { id: employment_id } }
        : { route: 'pages/company/emp_list' }
    case NoticeType.tempWork:
      // The records can't be shown without a worker, and no other screen stands in for them.
      return temp_worker_id ? { route: 'pages/user/temp_worker_attendance_records', query: { temp_worker_id } } : undefined
  }
}

/** `NoticeType.progress` covers gigs, onboarding and contracts. The ids in `extra` tell which it is. */
function findForCompany({ enroll_id, task_id, employment_id, contract_id, confirm_onboard }: NoticeExtra): Target | undefined {
  // The most specific id wins, since a notice may carry several. With enroll_id 3 and task_id 4
  // the single order opens, not the task.
  if (enroll_id) return { route: 'pagesA/gig_order_employer', query: { enroll_id } }
  if (task_id) return { route: 'pagesA/odd_job_manage', query: { task_id } }
  // Has to precede the next line, which accepts any employment_id and would send a confirmation to
  // the plain list of employees.
  if (employment_id && isOn(confirm_onboard)) return { route: 'pages/company/emp_confirm_onboard', query: { id: employment_id } }
  if (employment_id || contract_id) return { route: 'pages/company/emp_list' }
}
/**
 * Follows the same order of ids as findForCompany, but a person has no use for confirm_onboard: an
 * employment_id is enough to open the steps.
 */
function findForPerson({ enroll_id, task_id, employment_id, contract_id }: NoticeExtra): Target | undefined {
  if (enroll_id) return { route: 'pagesA/my_gig_order_detail', query: { enroll_id } }
  // The worker's list of orders takes no task_id, so the notice leads to the whole list.
  if (task_id) return { route: 'pagesA/my_gig_orders' }
  if (employment_id) return { route: 'pagesA/onboard_steps', query: { id: employment_id } }
  if (contract_id) return { route: 'pages/user/contract' }
}

export const messageActionText = ({ type }: Notice): string => (whole(type) === NoticeType.tempWork ? '查看记录 ›' : '去办理 ›')
