/** Employees' requests for leave, overtime and missed punches. */
import type { WorkRequest } from '@/api'
import { text, whole } from '@/api/values'
import { PunchType, RequestStatus } from './codes/work'
import { span } from './dates'
import type { Refusal } from './form-check'
import type { Tone } from './tone'

export type RequestKind = 'leave' | 'overtime' | 'appeal'
export const requestNames: Record<RequestKind, string> = { leave: '请假', overtime: '加班', appeal: '补卡' }

/**
 * Each call makes new objects, so editing one set of drafts leaves other sets unchanged. Overtime
 * type 1 is the first entry of `overtimeTypes`.
 */
export const newRequests = () => ({
  leave: { type_id: '', start_date: '', end_date: '', days: '', reason: '' },
  overtime: { date: '', start_time: '', end_time: '', hours: '', type: 1, reason: '' },
  appeal: { type: PunchType.in as number, date: '', time: '', reason: '' },
})
export type RequestDrafts = ReturnType<typeof newRequests>

type Check = (drafts: RequestDrafts) => Refusal | false | undefined
const missing = (name: string, text: string): Refusal => ({ name, text })
/**
 * Fields are checked from left to right and the first problem ends the check, so the user gets one
 * refusal at a time. Days and hours are tested with `!(… > 0)` because this also refuses text that
 * is no number: `1，5` with a full-width comma becomes NaN, and NaN > 0 is false.
 */
const checks: Record<RequestKind, Check> = {
  leave: ({ leave: { type_id, start_date, end_date, days } }) =>
    (!type_id && missing('type_id', '请选择请假类型')) ||
    (!start_date && missing('start_date', '请选择请假时间')) ||
    (!end_date && missing('end_date', '请选择请假时间')) ||
    (!(Number(days) > 0) && missing('days', '请填写请假天数')),
  overtime: ({ overtime: { date, start_time, end_time, hours } }) =>
    (!date && missing('date', '请选择加班日期')) ||
    (!start_time && missing('start_time', '请选择时间')) ||
    (!end_time && missing('end_time', '请选择时间')) ||
    (!(Number(hours) > 0) && missing('hours', '请填写加班时长')),
  appeal: ({ appeal: { date, time } }) =>
    (!date && missing('date', '请选择补卡时间')) || (!time && missing('time', '请选择补卡时间')),
}
/**
 * A check that finds no problem ends in `false`, which becomes `undefined` here, so callers get
 * either a refusal or `undefined`.
 */
export const refusalOf = (kind: RequestKind, drafts: RequestDrafts) => checks[kind](drafts) || undefined

const statuses: Record<string, [text: string, tone: Tone]> = {
  [RequestStatus.waiting]: ['待审批', 'wait'],
  [RequestStatus.accepted]: ['已通过', 'good'],
  [RequestStatus.refused]: ['已拒绝', 'bad'],
}
export const requestStatus = ({ status }: WorkRequest): [text: string, tone: Tone] => statuses[text(status)] ?? ['未知', 'none']

/**
 * The order matters: the code minus 1 is the index, so type 3 is '节假日'.
 */
export const overtimeTypes = ['工作日', '周末', '节假日']
export const appealTypes = ['上班补卡', '下班补卡']
/** Title and details of a request in the employee's list. */
export function linesOf(kind: RequestKind, request: WorkRequest): [title: string, line: string] {
  // The defaults keep the word "undefined" out of the texts when a field is missing.
  const { leave_type, start_date = '', end_date = '', days = '', type, appeal_time = '' } = request
  const { date = '', start_time = '', end_time = '', hours = '' } = request
  if (kind === 'leave') return [leave_type?.name || '请假', `${span(start_date, end_date, '', ' 至 ')} (${days}天)`]
  // A type outside 1 to 3 finds no name, and the title then shows just the date.
  if (kind === 'overtime')
    return [`${date} ${overtimeTypes[whole(type) - 1] ?? ''}`, `${start_time} - ${end_time} (${hours}小时)`]
  // Any type but `PunchType.in` counts as '下班补卡', so the index is 0 or 1 and the `!` holds.
  return [appealTypes[whole(type) === PunchType.in ? 0 : 1]!, `补卡时间：${appeal_time}`]
}
