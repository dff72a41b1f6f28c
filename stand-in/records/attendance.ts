/** The days that people have worked for their employers. */
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { PunchType } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { isWorkday, ruleFor, type AttendanceRule } from './attendance-rules.ts'
import { dateText, seconds } from './clock.ts'
import { employmentsOf, type Employment } from './employments.ts'
import { clockIn, clockOut, type Punch, type WorkDay } from './work-days.ts'

const kept = new Map<Employment, WorkDay[]>()
export function daysAt(employment: Employment): WorkDay[] {
  const days = kept.get(employment) ?? []
  kept.set(employment, days)
  return days
}
export const mustClock = ({ need_attendance }: Employment) => !!Number(need_attendance)
/** Whoever need not clock in may do so anywhere. */
export function ruleOf(employment: Employment): AttendanceRule {
  const rule = ruleFor(employment.company, employment.attendance_rule_id, employment.type)
  return mustClock(employment) ? rule : { ...rule, need_gps: 0, gps_lat: 0, need_photo: 0 }
}

/** Employed, on probation, or leaving. */
export const isThere = ({ status }: Employment) =>
  isOneOf(status, EmploymentStatus.employed, EmploymentStatus.onProbation, EmploymentStatus.leaving)
/** The one that was asked for, else the newest at which somebody works. */
export const jobOf = (person: Account, id?: string): Employment | undefined =>
  employmentsOf(person).find((employment) => (Number(id) ? String(employment.id) === id : isThere(employment)))

export function punchAt(employment: Employment | undefined, type: string, punch: Punch): void {
  if (!employment || !isThere(employment)) throw new Refusal('您当前没有在职企业，无法打卡')
  const rule = ruleOf(employment)
  if (rule.need_photo && !punch.photo) throw new Refusal('请先拍照')
  const clock = Number(type) === PunchType.in ? clockIn : clockOut
  clock(daysAt(employment), punch, rule)
}

/** All days of a month that were worked, or should have been; the newest first. */
export function monthOf(employment: Employment, month: string, isOff: (date: string) => boolean): WorkDay[] {
  const [rule, days, today] = [ruleOf(employment), daysAt(employment), dateText(seconds())]
  const length = new Date(Number(month.slice(0, 4)), Number(month.slice(5)), 0).getDate()
  return Array.from({ length }, (_, i) => `${month}-${String(length - i).padStart(2, '0')}`).flatMap((date) => {
    const known = days.find((day) => day.date === date)
    if (known) return [known]
    const isDue = mustClock(employment) && date >= employment.entry_date && isWorkday(rule, date)
    return isDue && date < today && !isOff(date) ? [{ date }] : []
  })
}
