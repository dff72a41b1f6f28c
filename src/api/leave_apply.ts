/*
 * Adds the leave calls to the shared `Endpoints` map: a request is filed with a `type_id` and a
 * period, listed as a `WorkRequest`, and cancelled by its id.
 */
import type { WorkRequest, LeaveType } from './approval'
import type { Id } from './values'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.leave_apply/leave_types': { verb: 'ASK'; gives: { list?: LeaveType[] } }
    'dedozoda.leave_apply/apply': {
      verb: 'POST'
      takes: { type_id: Id; start_date: string; end_date: string; days: string; reason: string; employment_id?: Id }
    }
    'dedozoda.leave_apply/my_list': { verb: 'ASK'; gives: { list?: WorkRequest[] } }
    'dedozoda.leave_apply/cancel': { verb: 'POST'; takes: { id: Id } }
  }
}
