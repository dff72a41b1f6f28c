/*
 * Files, lists and cancels the caller's leave requests, which the shared request records keep
 * under the kind 'leave'. Cancelling searches the caller's own requests, so an id from someone
 * else's does not match.
 */
import { currentEmployment } from '../records/attendance.ts'
import { leaveTypes, request, requestsBy, cancelRequest } from '../records/work-requests.ts'
import { answer, find } from '../service.ts'
import { shownRequest } from './approval.ts'

answer('POST', 'dedozoda.leave_apply/apply', ({ employment_id, ...form }, { me }) =>
  request(currentEmployment(me, employment_id), 'leave', form),
)
answer('ASK', 'dedozoda.leave_apply/my_list', (_, { me }) => ({ list: requestsBy(me, 'leave').map(shownRequest) }))
answer('POST', 'dedozoda.leave_apply/cancel', ({ id }, { me }) => cancelRequest(find(requestsBy(me, 'leave'), id)))
answer('ASK', 'dedozoda.leave_apply/leave_types', () => ({ list: leaveTypes }))
