import type { Page } from './common'
import type { Id, Numeric } from './values'

export interface LeaveType {
  id: Id
  name?: string
}
/** What an employee has asked for: days off, overtime or a punch that was missed. */
export interface WorkRequest {
  id: Id
  /** A `RequestStatus`. */
  status?: Numeric
  status_text?: string
  reason?: string
  /** Of overtime: 1 on a workday, 2 at the weekend, 3 on a holiday. Of a punch: a `PunchType`. */
  type?: Numeric
  type_text?: string
  leave_type?: LeaveType | null
  start_date?: string
  end_date?: string
  days?: string
  date?: string
  start_time?: string
  end_time?: string
  hours?: string
  appeal_time?: string
  realname?: string
  user?: { nickname?: string } | null
}

type Asked = { verb: 'GET'; takes: { page: number; pagesize: number; status?: number }; gives: Page<WorkRequest> }
type Approve = { verb: 'POST'; takes: { id: Id } }
type Reject = { verb: 'POST'; takes: { id: Id; remark: string } }

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.approval/leave_list': Asked
    'dedozoda.approval/overtime_list': Asked
    'dedozoda.approval/appeal_list': Asked
    'dedozoda.approval/leave_approve': Approve
    'dedozoda.approval/overtime_approve': Approve
    'dedozoda.approval/appeal_approve': Approve
    'dedozoda.approval/leave_reject': Reject
    'dedozoda.approval/overtime_reject': Reject
    'dedozoda.approval/appeal_reject': Reject
  }
}
