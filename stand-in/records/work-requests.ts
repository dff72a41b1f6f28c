/** Employees' requests: leave, overtime, and missed punches to be added. */
import type { Code } from '../../src/api/index.ts'
import { PunchType, RequestStatus } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { daysAt, ruleOf } from './attendance.ts'
import { datetimeText, seconds } from './clock.ts'
import type { Company } from './companies.ts'
import { employeeName, isEmployedOn, isOnStaff, type Employment } from './employments.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { makeUp, shiftOf } from './work-days.ts'

export type Kind = 'leave' | 'overtime' | 'appeal'
const names: Record<Kind, string> = { leave: '请假', overtime: '加班', appeal: '补卡' }
/**
 * The ids follow the order, from 1 to 6. `isOnPaidLeave` relies on the first two being the unpaid
 * ones, so new types belong at the end.
 */
export const leaveTypes = ['事假', '病假', '年假', '调休', '婚假', '产假'].map((name, i) => ({ id: i + 1, name }))

interface WorkRequest {
  id: number
  kind: Kind
  employment: Employment
  /** The fields of the request's form. */
  form: Record<string, string>
  status: Code<typeof RequestStatus>
  remark: string
  createtime: number
}
/**
 * Newest first. Requests of all companies share this list, and the functions below filter it.
 */
export const requests: WorkRequest[] = []
const newId = newIds()
const ofKind = (kind: Kind) => requests.filter((request) => request.kind === kind)
export const requestsBy = (person: Account, kind: Kind) =>
  ofKind(kind).filter(({ employment }) => employment.resume.owner === person)
export const requestsTo = (company: Company, kind: Kind) =>
  ofKind(kind).filter(({ employment }) => employment.company === company)

/** The missed punch that a request is about. */
function missedPunch({ employment, form }: Pick<WorkRequest, 'employment' | 'form'>) {
  // `2026-11-03 05:50:00` is cut to the minute and split into date and time.
  const [on = '', time = ''] = form.appeal_time!.slice(0, 16).split(' ')
  // Any type other than `PunchType.out` counts as clocking in. The rule is looked up by the date
  // entered, because the date of the shift can't be known without it.
  const [side, rule] = [Number(form.type) === PunchType.out ? 'out' : 'in', ruleOf(employment, on)] as const
  return { date: shiftOf(on, side, time, rule), side, time, rule }
}
function checkMissedPunch(employment: Employment, form: WorkRequest['form']): void {
  // Compares as text, which matches the order in time as long as both sides start with the year
  // and are padded with zeros.
  if (form.appeal_time!.slice(0, 16) > datetimeText(seconds())) throw new Refusal('不能为将来的时间补卡')
  // The date of the shift counts, not the one entered. With a shift from 22:00 to 06:00, clocking
  // out at 05:50 on 3 November is checked against 2 November.
  if (!isEmployedOn(employment, missedPunch({ employment, form }).date)) throw new Refusal('补卡日期不在您的在职期间')
}

/**
 * All checks run before the request is stored, so the employer is notified only of requests that
 * were accepted for a decision. Leave may start and end on the same day.
 */
export function request(employment: Employment | undefined, kind: Kind, form: Record<string, string>): void {
  if (!employment || !isOnStaff(employment)) throw new Refusal('您当前没有在职企业，无法申请')
  if (kind === 'leave' && form.end_date! < form.start_date!) throw new Refusal('结束日期不能早于开始日期')
  if (kind === 'appeal') checkMissedPunch(employment, form)
  requests.unshift({ id: newId(), kind, employment, form, status: RequestStatus.waiting, remark: '', createtime: seconds() })
  notify(employment.company.owner, `${employeeName(employment)}申请${names[kind]}`, { content: '请在“审批管理”中审批。' })
}
/**
 * Removes the request altogether instead of marking it. It must be the object from the list
 * itself, since `indexOf` compares by identity.
 */
export function cancelRequest(request: WorkRequest): void {
  if (request.status !== RequestStatus.waiting) throw new Refusal('该申请已审批，不能取消')
  requests.splice(requests.indexOf(request), 1)
}
/**
 * A request can be decided only once, so an accepted punch isn't added twice.
 */
export function decide(request: WorkRequest, isAccepted: boolean, remark = ''): void {
  const { employment, kind } = request
  if (request.status !== RequestStatus.waiting) throw new Refusal('该申请已审批')
  Object.assign(request, { status: isAccepted ? RequestStatus.accepted : RequestStatus.refused, remark })
  if (isAccepted && kind === 'appeal') {
    // Worked out again from the form, since the request doesn't store the shift's date or the
    // rule.
    const { date, side, time, rule } = missedPunch(request)
    makeUp(daysAt(employment), date, side, time, rule)
  }
  notify(employment.resume.owner, `您的${names[kind]}申请${isAccepted ? '已通过' : '未通过'}`, { content: remark })
}
/**
 * Both the first and the last day count as leave. Nothing is copied into the work days: accepted
 * requests are searched on each call. If none matches, `isOnPaidLeave` compares NaN with 2 and so
 * returns false.
 */
const leaveOn = (employment: Employment, date: string) =>
  ofKind('leave').find(
    ({ employment: of, status, form }) =>
      of === employment && status === RequestStatus.accepted && form.start_date! <= date && date <= form.end_date!,
  )
export const isOnLeave = (employment: Employment, date: string) => !!leaveOn(employment, date)
/** All types of leave are paid in full, except for the first two: personal and sick leave. */
export const isOnPaidLeave = (employment: Employment, date: string) => Number(leaveOn(employment, date)?.form.type_id) > 2
