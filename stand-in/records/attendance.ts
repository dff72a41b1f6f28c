/** The attendance of employees, and when they have to clock in. */
import { PunchType } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { isWorkday, ruleFor, versionOn, type AttendanceRule } from './attendance-rules.ts'
import { dateText, datesIn, seconds } from './clock.ts'
import type { Company } from './companies.ts'
import { employmentsAt, employmentsOf, isEmployedOn, isOnStaff, type Employment } from './employments.ts'
import { clockIn, clockOut, type Punch, type WorkDay } from './work-days.ts'

const daysByEmployment = new Map<Employment, WorkDay[]>()
export function daysAt(employment: Employment): WorkDay[] {
  const days = daysByEmployment.get(employment) ?? []
  daysByEmployment.set(employment, days)
  return days
}
/** Whether the employee has to clock in (on a date, if given). Days under notice are exempt: the app has no clock-in then. */
export const mustClock = ({ need_attendance, noticePeriods }: Employment, date = '') =>
  !!Number(need_attendance) && !noticePeriods.some(({ from, to = date }) => date > from && date <= to)
/**
 * The employee's attendance rule, as it was on a date; by default today's. The days before the employment have the rule of its
 * first day. Where clocking in is optional, it needs neither a location nor a photo.
 */
export function ruleOf(employment: Employment, date = dateText(seconds())): AttendanceRule {
  const { company, attendance_rule_id, type, entry_date } = employment
  const day = date < entry_date ? entry_date : date
  const rule = versionOn(ruleFor(company, attendance_rule_id, type, day), day)
  return mustClock(employment) ? rule : { ...rule, need_gps: 0, gps_lat: 0, need_photo: 0 }
}

export const hasClocked = (employment: Employment, date: string) => daysAt(employment).some((day) => day.date === date)
/** Whether the date is a workday within the employment. */
export const isScheduled = (employment: Employment, date: string) =>
  isEmployedOn(employment, date) && isWorkday(ruleOf(employment, date), date)
/** Employees in the attendance list of a date: all who had to clock in, and others only if they did. */
export const staffOn = (company: Company, date: string) =>
  employmentsAt(company).filter(
    (employment) => hasClocked(employment, date) || (mustClock(employment, date) && isEmployedOn(employment, date)),
  )

/** The employment with the given id; without one, the person's latest current employment. */
export const currentEmployment = (person: Account, id?: string): Employment | undefined =>
  employmentsOf(person).find((employment) => (Number(id) ? String(employment.id) === id : isOnStaff(employment)))

export function punchAt(employment: Employment | undefined, type: string, punch: Punch): void {
  if (!employment || !isOnStaff(employment)) throw new Refusal('您当前没有在职企业，无法打卡')
  const rule = ruleOf(employment)
  if (rule.need_photo && !punch.photo) throw new Refusal('请先拍照')
  const clock = Number(type) === PunchType.in ? clockIn : clockOut
  clock(daysAt(employment), punch, rule)
}

/** The days of a month that were worked, and past workdays that were missed; newest first. */
export function monthOf(employment: Employment, month: string, isOff: (date: string) => boolean): WorkDay[] {
  const [days, today] = [daysAt(employment), dateText(seconds())]
  const isAbsent = (date: string) => mustClock(employment, date) && date < today && isScheduled(employment, date) && !isOff(date)
  return datesIn(month)
    .reverse()
    .flatMap((date) => days.find((day) => day.date === date) ?? (isAbsent(date) ? { date } : []))
}
