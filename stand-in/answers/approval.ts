/*
 * Lets a company list, approve and reject its employees' leave, overtime and attendance appeals.
 * One loop registers the same three routes for each kind, and `shownRequest` shapes the rows here
 * and in the employee's own list of appeals.
 */
import { RequestStatus } from '../../src/records/codes/work.ts'
import { companyOf } from '../records/companies.ts'
import { byId } from '../records/lists.ts'
import { decide, leaveTypes, requestsTo, type Kind, type requests } from '../records/work-requests.ts'
import { answer, find, page } from '../service.ts'

const statusTexts = { [RequestStatus.waiting]: '待审批', [RequestStatus.accepted]: '已通过', [RequestStatus.refused]: '已拒绝' }

/**
 * Indexed by the form's type, which starts at 1, so place 0 is only a filler: overtime type 2 is
 * '周末加班'. Leave has no entry and gets no `type_text`; its kind is given by `leave_type`.
 */
const types: Partial<Record<Kind, string[]>> = {
  overtime: ['', '工作日加班', '周末加班', '节假日加班'],
  appeal: ['', '上班补卡', '下班补卡'],
}
/** A request and its status, for the employee and the company. */
export const shownRequest = ({ id, kind, form, status, employment }: (typeof requests)[number]) => ({
  ...form,
  id,
  status,
  status_text: statusTexts[status],
  leave_type: byId(leaveTypes, form.type_id),
  type_text: types[kind]?.[Number(form.type)],
  realname: employment.resume.personal.realname,
  user: { nickname: employment.resume.owner.nickname },
})

for (const kind of ['leave', 'overtime', 'appeal'] as const) {
  answer('GET', `dedozoda.approval/${kind}_list`, ({ status, ...query }, { me }) => {
    // The status comes as text and is compared as text; an empty one keeps all requests.
    const found = requestsTo(companyOf(me), kind).filter((request) => !status || String(request.status) === status)
    return page(found.map(shownRequest), query)
  })
  // The id is looked up among requests to the caller's own company and of this kind.
  answer('POST', `dedozoda.approval/${kind}_approve`, ({ id }, { me }) => decide(find(requestsTo(companyOf(me), kind), id), true))
  answer('POST', `dedozoda.approval/${kind}_reject`, ({ id, remark }, { me }) =>
    decide(find(requestsTo(companyOf(me), kind), id), false, remark),
  )
}
