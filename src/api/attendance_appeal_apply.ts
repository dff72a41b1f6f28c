/*
 * Merges three endpoints into the shared `Endpoints` interface, through which a user applies to
 * correct a missing punch, lists their requests and cancels one by its id.
 */
import type { WorkRequest } from './approval'
import type { Id } from './values'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.attendance_appeal_apply/apply': {
      verb: 'POST'
      /** `type`: a `PunchType`. `appeal_time`: `2026-11-02 09:00:00` */
      takes: { type: number; appeal_time: string; reason: string; employment_id?: Id }
    }
    'dedozoda.attendance_appeal_apply/my_list': { verb: 'ASK'; gives: { list?: WorkRequest[] } }
    'dedozoda.attendance_appeal_apply/cancel': { verb: 'POST'; takes: { id: Id } }
  }
}
