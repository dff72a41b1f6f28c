/** Attendance rules: working hours and workdays, and where and how employees clock in. */
import type { Code } from '../../src/api/index.ts'
import { EmploymentType } from '../../src/records/codes/employments.ts'
import { RuleType, SpecialDateType, WorkdayMode } from '../../src/records/codes/work.ts'
import { daysBetween } from '../../src/records/dates.ts'
import { Refusal } from '../refusal.ts'
import { dateText, seconds } from './clock.ts'
import type { Company } from './companies.ts'
import { newIds } from './lists.ts'
import type { WorkRule } from './work-days.ts'

interface SpecialDate {
  id: number
  /** `2026-10-01` */
  date: string
  type: Code<typeof SpecialDateType>
  name: string
}
export interface RuleForm extends Required<WorkRule> {
  name: string
  /** The `EmploymentType` that the rule is for. */
  category: number
  type: Code<typeof RuleType>
  need_gps: number
  gps_address: string
  need_photo: number
  /** `1,2,3,4,5` */
  workdays: string
  workday_mode: Code<typeof WorkdayMode>
  holiday_off: number
}
export interface AttendanceRule extends RuleForm {
  id: number
  company?: Company
  is_default: boolean
  /** Created by the platform: can be edited, but not deleted. */
  is_system: number
  /** Clocking in away from the workplace is allowed. */
  allow_field_attendance: number
  dates: SpecialDate[]
}
const rules: AttendanceRule[] = []
const [newId, newDateId] = [newIds(), newIds()]
/** The first day of each rule, and the first day without it once it is deleted. */
const periods = new Map<AttendanceRule, { from: string; until?: string }>()
/** The rules that a company had on a date; by default those of today. */
export const attendanceRulesOf = (company: Company, date = dateText(seconds())) =>
  rules.filter((rule) => {
    const { from, until = '9999' } = periods.get(rule)!
    return rule.company === company && date >= from && date < until
  })

/** The default for companies without any rule. */
const defaultRule: AttendanceRule = {
  id: 0,
  name: '默认规则',
  category: EmploymentType.fullTime,
  type: RuleType.fixed,
  work_start_time: '09:00',
  work_end_time: '18:00',
  late_minutes: 15,
  early_minutes: 15,
  need_gps: 0,
  gps_lat: 0,
  gps_lng: 0,
  gps_range: 500,
  gps_address: '',
  need_photo: 0,
  workdays: '1,2,3,4,5',
  workday_mode: WorkdayMode.twoDaysOff,
  holiday_off: 1,
  is_default: true,
  is_system: 1,
  allow_field_attendance: 0,
  dates: [],
}
export const ruleFor = (company: Company, id: number, category: number, date?: string): AttendanceRule => {
  const known = attendanceRulesOf(company, date)
  return known.find((rule) => rule.id === id) ?? known.find((rule) => rule.category === category) ?? known[0] ?? defaultRule
}
/** The former versions of changed rules, oldest first. Each applied to the days before `until`. */
const formerVersions = new Map<AttendanceRule, { until: string; version: AttendanceRule }[]>()
/** The rule as it was on a date. */
export function versionOn(rule: AttendanceRule, date: string): AttendanceRule {
  const former = formerVersions.get(rule)?.find(({ until }) => date < until)
  return former ? { ...former.version, dates: rule.dates } : rule
}

export function addRule(company: Company, form: Partial<AttendanceRule>): AttendanceRule {
  const rule = { ...defaultRule, is_default: false, is_system: 0, ...form, id: newId(), company, dates: [] }
  rules.push(rule)
  periods.set(rule, { from: dateText(seconds()) })
  return rule
}
export function checkRule({ name, work_start_time, work_end_time, need_gps, gps_lat }: RuleForm): void {
  if (!name.trim()) throw new Refusal('请填写规则名称')
  if (![work_start_time, work_end_time].every((time) => /^([01]\d|2[0-3]):[0-5]\d$/.test(time)))
    throw new Refusal('上下班时间格式不正确')
  if (need_gps && !gps_lat) throw new Refusal('请选择打卡位置')
}
/** Changes a rule from today on: past days are still judged by the hours and workdays that they had. */
export function changeRule(rule: AttendanceRule, form: RuleForm): void {
  const [former, until] = [formerVersions.get(rule) ?? [], dateText(seconds())]
  if (former.at(-1)?.until !== until) formerVersions.set(rule, [...former, { until, version: { ...rule } }])
  Object.assign(rule, form)
}
export function removeRule(rule: AttendanceRule): void {
  if (rule.is_system) throw new Refusal('系统规则不能删除')
  periods.get(rule)!.until = dateText(seconds())
}
export function addDate({ dates }: AttendanceRule, day: Omit<SpecialDate, 'id'>): void {
  if (dates.some(({ date }) => date === day.date)) throw new Refusal('该日期已设置')
  dates.push({ ...day, id: newDateId() })
  dates.sort((a, b) => a.date.localeCompare(b.date))
}

/** True in every other week, Monday to Sunday. */
const isLongWeek = (date: string) => Math.floor(daysBetween('2025-12-29', date)! / 7) % 2 === 0
export const specialDateIn = ({ dates }: AttendanceRule, date: string) => dates.find((one) => one.date === date)
/** Public holidays with a fixed date. */
const holidays = /-(01-01|05-0[12]|10-0[123])$/
export function isWorkday(rule: AttendanceRule, date: string): boolean {
  const special = specialDateIn(rule, date)
  if (special) return special.type === SpecialDateType.workday
  if (Number(rule.holiday_off) && holidays.test(date)) return false
  const weekday = String(new Date(`${date}T00:00`).getDay() || 7)
  return (
    rule.workdays.split(',').includes(weekday) ||
    (rule.workday_mode === WorkdayMode.inTurns && weekday === '6' && isLongWeek(date))
  )
}

const shifts = [
  { id: 1, name: '早班', color: '#409EFF' },
  { id: 2, name: '晚班', color: '#E6A23C' },
]
/** The shift on a workday. With shift work, early and late shift alternate weekly. */
export function shiftOn(rule: AttendanceRule, date: string) {
  if (!isWorkday(rule, date)) return
  if (rule.type !== RuleType.shifts) return { id: 3, name: '白班', color: '#409EFF' }
  return shifts[Number(isLongWeek(date))]
}
