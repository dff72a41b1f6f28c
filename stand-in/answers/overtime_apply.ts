/*
 * Files, lists and cancels the caller's overtime requests, kept under the kind 'overtime'; as
 * `cancel` searches the caller's own requests, an id from someone else's does not match.
 */
import { currentEmployment } from '../records/attendance.ts'
import { request, requestsBy, cancelRequest } from '../records/work-requests.ts'
import { answer, find } from '../service.ts'
import { shownRequest } from './approval.ts'

answer('POST', 'dedozoda.overtime_apply/apply', ({ employment_id, ...form }, { me }) =>
  request(currentEmployment(me, employment_id), 'overtime', form),
)
answer('ASK', 'dedozoda.overtime_apply/my_list', (_, { me }) => ({ list: requestsBy(me, 'overtime').map(shownRequest) }))
answer('POST', 'dedozoda.overtime_apply/cancel', ({ id }, { me }) => cancelRequest(find(requestsBy(me, 'overtime'), id)))
