/** Resignations, whether the employee or the company starts them, up to the last day. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { ContractStatus } from '../../src/records/codes/contracts.ts'
import { ResignationStatus } from '../../src/records/codes/employments.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import { seconds } from './clock.ts'
import { nameOf } from './companies.ts'
import { beginLeaving, employeeName, endEmployment, isEmployed, withdrawNotice, type Employment } from './employments.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'

/**
 * Carries a departure from the first request to the end of the employment. A request waits for the
 * company's answer, while a start by the company is agreed at once; agreeing also puts the
 * employment under notice. From there the signed agreement on leaving brings the resignation into
 * force, and completing it ends the employment. Refusing and taking back are the side exits. Most
 * steps check the present status before they change anything, so the order can't be skipped. The
 * records stay in one list, newest first, and point to the live employment object.
 */
export interface Resignation {
  id: number
  employment: Employment
  /** Started by the company, not by the employee. */
  byCompany: boolean
  status: Code<typeof ResignationStatus>
  expected_date: string
  /** The last day; empty until the company has agreed. */
  actual_date: string
  reason: string
  approve_remark: string
  /** Id of the agreement on leaving; 0 while there is none. */
  leave_contract_id: number
  createtime: number
}
export const resignations: Resignation[] = []
const newId = newIds()

/**
 * Refused, taken back and completed resignations count as closed, so a person can ask again after
 * a refusal.
 */
const isOpen = ({ status }: Resignation) =>
  isOneOf(status, ResignationStatus.requested, ResignationStatus.inForce, ResignationStatus.agreed)
/**
 * Skips closed resignations, unlike `resignationOf`. At most one can match, because `begin`
 * refuses a second open one.
 */
export const openResignationOf = (employment: Employment) =>
  resignations.find((one) => one.employment === employment && isOpen(one))
/** The latest resignation of an employment. */
export const resignationOf = (employment: Employment) => resignations.find((one) => one.employment === employment)

/**
 * `what` follows the employee's name without a space, so it has to read on from it, as `申请离职`
 * does.
 */
const tellCompany = ({ employment }: Resignation, what: string, content = '') =>
  notify(employment.company.owner, employeeName(employment) + what, {
    type: NoticeType.resignationRequested,
    content,
  })
const tellPerson = ({ employment }: Resignation, what: string, content = '') =>
  notify(employment.resume.owner, nameOf(employment.company) + what, { type: NoticeType.resignationAnswered, content })

/**
 * Callers run this before their first change, so a refused step leaves the resignation and the
 * employment as they were.
 */
function expect({ status }: Resignation, ...wanted: Code<typeof ResignationStatus>[]): void {
  if (!wanted.includes(status)) throw new Refusal('离职状态已变化，请刷新')
}

function begin(employment: Employment, expected_date: string, reason: string, byCompany: boolean): Resignation {
  // Comes before the check of the employment, so that someone with a running resignation is told
  // about that one.
  if (openResignationOf(employment)) throw new Refusal(byCompany ? '该员工已有进行中的离职' : '您已有进行中的离职申请')
  if (!isEmployed(employment)) throw new Refusal(byCompany ? '员工状态已变化，请刷新' : '您已不在职，无需申请离职')
  const rest = { actual_date: '', approve_remark: '', leave_contract_id: 0, createtime: seconds() }
  const resignation = { id: newId(), employment, byCompany, status: ResignationStatus.requested, expected_date, reason, ...rest }
  // Added at the front: `resignationOf` takes the first match as the latest.
  resignations.unshift(resignation)
  return resignation
}
/**
 * Changes both records: the employment goes under notice until `actual_date`, and the resignation
 * stores the same day.
 */
function agreeTo(resignation: Resignation, actual_date: string): void {
  beginLeaving(resignation.employment, actual_date, resignation.reason)
  Object.assign(resignation, { status: ResignationStatus.agreed, actual_date })
}

/** Started by the company, and therefore agreed at once. */
export function initiateResignation(employment: Employment, expected_date: string, reason: string): Resignation {
  const resignation = begin(employment, expected_date, reason, true)
  agreeTo(resignation, expected_date)
  tellPerson(resignation, '发起了离职办理', reason)
  return resignation
}
export function requestResignation(employment: Employment, expected_date: string, reason: string): Resignation {
  const resignation = begin(employment, expected_date, reason, false)
  tellCompany(resignation, '申请离职', reason)
  return resignation
}
/**
 * Without a date from the company, the day that the employee asked for becomes the last day.
 * Resignations started by the company don't come through here, as they are agreed already.
 */
export function approveResignation(resignation: Resignation, actual_date = resignation.expected_date): void {
  expect(resignation, ResignationStatus.requested)
  agreeTo(resignation, actual_date)
  tellPerson(resignation, '同意了您的离职申请', '请等待企业发起离职协议。')
}
/**
 * The employment needs no change, because it goes under notice only on agreement.
 */
export function refuseResignation(resignation: Resignation, approve_remark = ''): void {
  expect(resignation, ResignationStatus.requested)
  Object.assign(resignation, { status: ResignationStatus.refused, approve_remark })
  tellPerson(resignation, '未同意您的离职申请', approve_remark)
}
/** Cancels the resignation, for either side. Its agreement on leaving has to be void first. */
export function takeBackResignation(resignation: Resignation, byCompany = false): void {
  expect(resignation, ResignationStatus.requested, ResignationStatus.agreed)
  if (resignation.leave_contract_id) throw new Refusal('离职协议尚未撤回，不能取消离职')
  // A request that is still unanswered has put no notice on the employment, so there is none to
  // withdraw. This has to run before the status is overwritten below.
  if (resignation.status === ResignationStatus.agreed) withdrawNotice(resignation.employment)
  Object.assign(resignation, { status: ResignationStatus.takenBack, actual_date: '' })
  // Whoever takes it back knows already, so the message goes to the other side.
  if (byCompany) tellPerson(resignation, '取消了离职办理', '您继续在职。')
  else tellCompany(resignation, '撤回了离职申请')
}

/**
 * Links the agreement on leaving to an agreed resignation. If the contract is in force already,
 * the step that normally follows the signing is made up for here; the id must be stored first,
 * since `agreeLeaving` finds the resignation by it.
 */
export function bindAgreement(resignation: Resignation, contract: { id: number; status: number; end_date?: string }): void {
  expect(resignation, ResignationStatus.agreed)
  resignation.leave_contract_id = contract.id
  if (contract.status === ContractStatus.inForce) agreeLeaving(contract.id, contract.end_date)
}
/**
 * Expects the id of a real contract. 0 stands for no agreement and would match a resignation that
 * has none.
 */
const boundTo = (contract_id: number) => resignations.find((one) => one.leave_contract_id === contract_id)
/** Called when both sides have signed the agreement on leaving. It can name another last day than the resignation. */
export function agreeLeaving(contract_id: number, last_day = ''): void {
  const resignation = boundTo(contract_id)
  // Does nothing for a contract that belongs to no resignation, or when called again after the
  // resignation is in force.
  if (resignation?.status !== ResignationStatus.agreed) return
  resignation.status = ResignationStatus.inForce
  // Writes the day to the employment too, so that both records agree. An empty `last_day` keeps
  // the day agreed before.
  if (last_day) resignation.actual_date = resignation.employment.resign_date = last_day
}
/** Unlinks a void agreement, so that another can take its place. */
export function dropAgreement(contract_id: number): void {
  const resignation = boundTo(contract_id)
  if (resignation) resignation.leave_contract_id = 0
}
/** Ends the employment; the last step. */
export function completeLeaving(resignation: Resignation): void {
  expect(resignation, ResignationStatus.inForce)
  endEmployment(resignation.employment)
  resignation.status = ResignationStatus.gone
}
