import type { Page } from './common'
import type { Id, Numeric } from './values'

export interface LeaveType {
  id: Id
  name?: string
}
/** An employee's request for leave, for overtime, or to correct a missing clock-in or clock-out (an "appeal"). */
export interface WorkRequest {
  id: Id
  /** A `RequestStatus`. */
  status?: Numeric
  status_text?: string
  reason?: string
  /** Overtime: 1 on a workday, 2 on a weekend, 3 on a holiday. Appeal: a `PunchType`. */
  type?: Numeric
  type_text?: string
  // Leave
  leave_type?: LeaveType | null
  start_date?: string
  end_date?: string
  days?: string
  // Overtime
  date?: string
  start_time?: string
  end_time?: string
  hours?: string
  /** Appeal: when the employee came or left, as `2026-11-02 09:00:00`. */
  appeal_time?: string
  realname?: string
  user?: { nickname?: string } | null
}

/** `status`: a `RequestStatus` */
type List = { verb: 'GET'; takes: { page: number; pagesize: number; status?: number }; gives: Page<WorkRequest> }
type Approve = { verb: 'POST'; takes: { id: Id } }
type Reject = { verb: 'POST'; takes: { id: Id; remark: string } }

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.approval/leave_list': List
    'dedozoda.approval/overtime_list': List
    'dedozoda.approval/appeal_list': List
    'dedozoda.approval/leave_approve': Approve
    'dedozoda.approval/overtime_approve': Approve
    'dedozoda.approval/appeal_approve': Approve
    'dedozoda.approval/leave_reject': Reject
    'dedozoda.approval/overtime_reject': Reject
    'dedozoda.approval/appeal_reject': Reject
  }
}
