/** The days that people have worked for their employers. */
import { PunchType } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { isWorkday, ruleFor, type AttendanceRule } from './attendance-rules.ts'
import { dateText, datesIn, seconds } from './clock.ts'
import type { Company } from './companies.ts'
import { employmentsAt, employmentsOf, isEmployedOn, isThere, type Employment } from './employments.ts'
import { clockIn, clockOut, type Punch, type WorkDay } from './work-days.ts'

const kept = new Map<Employment, WorkDay[]>()
export function daysAt(employment: Employment): WorkDay[] {
  const days = kept.get(employment) ?? []
  kept.set(employment, days)
  return days
}
/** Whoever has given notice can't any more from the next day on, unless they stay after all. */
export const mustClock = ({ need_attendance, notices }: Employment, date = '') =>
  !!Number(need_attendance) && !notices.some(({ from, to = date }) => date > from && date <= to)
/** Whoever need not clock in may do so anywhere. */
export function ruleOf(employment: Employment): AttendanceRule {
  const rule = ruleFor(employment.company, employment.attendance_rule_id, employment.type)
  return mustClock(employment) ? rule : { ...rule, need_gps: 0, gps_lat: 0, need_photo: 0 }
}

export const hasClocked = (employment: Employment, date: string) => daysAt(employment).some((day) => day.date === date)
/** Whether they are to work on a date. */
export const isDue = (employment: Employment, date: string) =>
  isEmployedOn(employment, date) && isWorkday(ruleOf(employment), date)
/** Whoever was employed on a date; of those who need not clock in, the ones who did. */
export const staffOn = (company: Company, date: string) =>
  employmentsAt(company).filter(
    (employment) => hasClocked(employment, date) || (mustClock(employment, date) && isEmployedOn(employment, date)),
  )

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
  const [days, today] = [daysAt(employment), dateText(seconds())]
  const isAbsent = (date: string) => mustClock(employment, date) && date < today && isDue(employment, date) && !isOff(date)
  return datesIn(month)
    .reverse()
    .flatMap((date) => days.find((day) => day.date === date) ?? (isAbsent(date) ? { date } : []))
}
