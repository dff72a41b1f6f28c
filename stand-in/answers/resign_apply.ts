/*
 * Handles resignations from the request or the company's own start, through approval and a leave
 * agreement, to the departure and its certificate. Company handlers find a resignation through
 * `at`, which ties it to the caller's company, and employees reach theirs through `isBy` or their
 * employment. The state changes happen in the resignation records. The handlers here add the work
 * on contracts, which has to stay in step: a replaced or cancelled agreement is voided, and
 * completing a departure drops the contracts of the employment.
 */
import { Group } from '../../src/records/codes/accounts.ts'
import { ContractStatus, SignType } from '../../src/records/codes/contracts.ts'
import { ResignationStatus } from '../../src/records/codes/employments.ts'
import type { Account } from '../records/accounts.ts'
import { dateText, seconds } from '../records/clock.ts'
import { companyOf, legalNameOf } from '../records/companies.ts'
import { contracts, dropContracts, shownContract, voidContract, type Contract } from '../records/contracts.ts'
import { departmentsOf } from '../records/departments.ts'
import { employeeName, employments, employmentsOf, isEmployed, type Employment } from '../records/employments.ts'
import { byId, matchesFilter } from '../records/lists.ts'
import * as record from '../records/resignations.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

const { resignations } = record
type Resignation = record.Resignation

/**
 * The link is an id and not an object, so the contract is looked up again each time. The result is
 * undefined when no contract has that id.
 */
const agreementOf = ({ leave_contract_id }: Resignation): Contract | undefined => byId(contracts, leave_contract_id)
const departmentIn = ({ company, department_id }: Employment) => byId(departmentsOf(company), department_id)?.name ?? ''

const statuses = {
  [ResignationStatus.requested]: '待审批',
  [ResignationStatus.inForce]: '待办理',
  [ResignationStatus.refused]: '已拒绝',
  [ResignationStatus.gone]: '已离职',
  [ResignationStatus.agreed]: '签署中',
  [ResignationStatus.takenBack]: '已撤销',
}
const shown = (resignation: Resignation) => {
  const { employment, status, expected_date, actual_date, reason, approve_remark, leave_contract_id } = resignation
  const { resume, position } = employment
  const agreement = agreementOf(resignation)
  // The avatar in the resume comes before that of the account. `leave_contract` is null when there
  // is no agreement.
  return {
    id: resignation.id,
    status,
    expected_date,
    actual_date,
    reason,
    approve_remark,
    leave_contract_id,
    status_text: statuses[status],
    employment_id: employment.id,
    employment: { id: employment.id, position, department_name: departmentIn(employment) },
    employee_name: employeeName(employment),
    user: { nickname: resume.owner.nickname, avatar: resume.personal.avatar || resume.owner.avatar },
    leave_contract: agreement ? shownContract(agreement) : null,
  }
}
const isAt = (me: Account) => {
  const company = companyOf(me)
  return ({ employment }: Resignation) => employment.company === company
}
const isBy =
  (me: Account) =>
  ({ employment }: Resignation) =>
    employment.resume.owner === me
const at = (me: Account, id: string) => find(resignations, id, isAt(me))

answer('POST', 'dedozoda.resign_apply/company_initiate', ({ employment_id, resign_date, reason }, { me }) => {
  const employment = find(employments, employment_id, ({ company }) => company === companyOf(me))
  const known = record.openResignationOf(employment)
  // Asking twice does not create a second resignation: one that is still open is returned with
  // `exists` set to true, and the submitted date and reason are then not used.
  return { exists: !!known, resignation_id: (known ?? record.initiateResignation(employment, resign_date, reason)).id }
})
// The query's `page` is renamed because the function `page` is called below. The page size is
// fixed at 15, and only the rows are returned, without the other paging data.
answer('ASK', 'dedozoda.resign_apply/company_list', ({ status, employment_id, page: number }, { me }) => {
  const asked = resignations
    .filter(isAt(me))
    .filter((one) => !status || String(one.status) === status)
    .filter((one) => matchesFilter(employment_id, one.employment.id))
  return { list: page(asked.map(shown), { page: number, pagesize: '15' }).data }
})
answer('ASK', 'dedozoda.resign_apply/pending_list', (_, { me }) => ({
  total: resignations.filter(isAt(me)).filter(({ status }) => status === ResignationStatus.requested).length,
}))
// An empty date is passed as undefined, so `approveResignation` sees it as not given.
answer('POST', 'dedozoda.resign_apply/approve', ({ id, actual_date }, { me }) =>
  record.approveResignation(at(me, id), actual_date || undefined),
)
answer('POST', 'dedozoda.resign_apply/reject', ({ id, remark }, { me }) => record.refuseResignation(at(me, id), remark))
answer('POST', 'dedozoda.resign_apply/bind_leave_contract', ({ id, contract_id }, { me }) => {
  const resignation = at(me, id)
  // The old agreement has to be read before `bindAgreement` changes the link, or it could no
  // longer be found and voided.
  const before = agreementOf(resignation)
  // The new contract must belong to the same employment as the resignation, so a contract of
  // another employee does not match.
  const agreement = find(contracts, contract_id, ({ employment }) => employment === resignation.employment)
  record.bindAgreement(resignation, agreement)
  // The agreement that it replaces becomes void.
  if (before && before !== agreement) voidContract(before)
})
answer('POST', 'dedozoda.resign_apply/revoke_leave_contract', ({ id }, { me }) => {
  const agreement = agreementOf(at(me, id))
  if (!agreement) throw new Refusal('尚未发起离职协议')
  voidContract(agreement)
})
answer('POST', 'dedozoda.resign_apply/process_leave', ({ id }, { me }) => {
  const resignation = at(me, id)
  // This step goes first: if it refuses, the contracts stay as they are.
  record.completeLeaving(resignation)
  dropContracts(resignation.employment)
})
answer('POST', 'dedozoda.resign_apply/cancel', ({ id }, { me }) => {
  const byCompany = me.group_id === Group.company
  // The caller's group decides which test applies: a company needs a resignation of its own staff,
  // anyone else one of their own.
  const resignation = byCompany ? at(me, id) : find(resignations, id, isBy(me))
  const agreement = agreementOf(resignation)
  // Cancelling is possible while the agreement is unsigned or absent. The test comes before both
  // changes below, so a refusal neither voids the agreement nor takes back the resignation.
  if (agreement && agreement.status !== ContractStatus.unsigned) throw new Refusal('离职协议已签署，不能取消离职')
  if (agreement) voidContract(agreement)
  record.takeBackResignation(resignation, byCompany)
})
answer('ASK', 'dedozoda.resign_apply/certificate', ({ id }, { me }) => {
  const { status, employment, actual_date, reason } = at(me, id)
  // The certificate states a departure, so it is issued only in the status `gone`.
  if (status !== ResignationStatus.gone) throw new Refusal('员工尚未离职')
  const { entry_date, position, company } = employment
  // A missing reason is replaced by a standard wording, and the issue date is the day of the
  // request.
  return {
    name: employeeName(employment),
    entry_date,
    position,
    department: departmentIn(employment),
    reason: reason || '双方协商一致',
    resign_date: actual_date,
    company_name: legalNameOf(company),
    issue_date: dateText(seconds()),
  }
})

answer('POST', 'dedozoda.resign_apply/apply', ({ employment_id, expected_date, reason }, { me }) => {
  // A reason made up of spaces counts as empty.
  if (!reason.trim() || !expected_date) throw new Refusal('请填写离职原因和期望离职日期')
  const asked = Number(employment_id)
  // A given id must match one of the caller's employments, whether or not it is current. Without
  // one, or with 0, the first employment that `isEmployed` accepts is taken.
  const employment = employmentsOf(me).find((one) => (asked ? one.id === asked : isEmployed(one)))
  if (!employment) throw new Refusal('您当前没有在职企业，无法申请')
  record.requestResignation(employment, expected_date, reason)
})
/** Hides an online agreement from the employee until the company has signed it. */
function ownView(resignation: Resignation) {
  const agreement = agreementOf(resignation)
  const waits = agreement?.status === ContractStatus.unsigned && agreement.sign_type === SignType.online
  const own = shown(resignation)
  // The 0 replaces the id in this reply alone. The resignation keeps its link, so the company can
  // still find the agreement.
  return waits ? { ...own, leave_contract_id: 0 } : own
}
answer('ASK', 'dedozoda.resign_apply/my_list', (_, { me }) => ({ list: resignations.filter(isBy(me)).map(ownView) }))
answer('ASK', 'dedozoda.resign_apply/my_detail', ({ employment_id }, { me }) => {
  // The employment must be the caller's own. If it has no resignation, the reply is null.
  const resignation = record.resignationOf(find(employments, employment_id, ({ resume }) => resume.owner === me))
  return resignation ? shown(resignation) : null
})
