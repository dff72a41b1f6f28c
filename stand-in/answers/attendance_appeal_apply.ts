/*
 * Lets employees file, list and cancel their own attendance appeals, shown in the same form that
 * the company sees.
 */
import { currentEmployment } from '../records/attendance.ts'
import { request, requestsBy, cancelRequest } from '../records/work-requests.ts'
import { answer, find } from '../service.ts'
import { shownRequest } from './approval.ts'

answer('POST', 'dedozoda.attendance_appeal_apply/apply', ({ employment_id, ...form }, { me }) =>
  request(currentEmployment(me, employment_id), 'appeal', form),
)
answer('ASK', 'dedozoda.attendance_appeal_apply/my_list', (_, { me }) => ({ list: requestsBy(me, 'appeal').map(shownRequest) }))
// Searches the caller's own appeals only, so the id of another person's appeal finds nothing to
// cancel.
answer('POST', 'dedozoda.attendance_appeal_apply/cancel', ({ id }, { me }) => cancelRequest(find(requestsBy(me, 'appeal'), id)))
