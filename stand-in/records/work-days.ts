/** Clocking in and out, for employees, temporary workers and gig workers. */
import type { Code } from '../../src/api/index.ts'
import { DayStatus, RequestStatus } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import { dateText, seconds, timeText } from './clock.ts'

export interface Punch {
  lat: number
  lng: number
  photo: string
}
interface Clocked extends Punch {
  time: number
  /** Metres from the workplace; 0 if the rule sets none. */
  distance: number
  /** Added after a request. Such a punch never counts as late or early. */
  isMadeUp?: boolean
}
/** A request to add a missed punch. */
export interface MakeUp {
  status: Code<typeof RequestStatus>
  time: string
  reason: string
  audit_remark: string
}
export interface WorkDay {
  /** `2026-11-02` */
  date: string
  in?: Clocked
  out?: Clocked
  makeup_in?: MakeUp
  makeup_out?: MakeUp
}
/** Working hours and workplace. */
export interface WorkRule {
  work_start_time: string
  work_end_time: string
  gps_lat: number
  gps_lng: number
  gps_range: number
  /** Tolerance in minutes. */
  late_minutes?: number
  early_minutes?: number
}

const EARTH = 6_371_000
const radians = (degrees: number) => (degrees * Math.PI) / 180
function metresBetween(from: { lat: number; lng: number }, to: { lat: number; lng: number }): number {
  const [lat, lng] = [radians(to.lat - from.lat) / 2, radians(to.lng - from.lng) / 2]
  const share = Math.sin(lat) ** 2 + Math.cos(radians(from.lat)) * Math.cos(radians(to.lat)) * Math.sin(lng) ** 2
  return Math.round(2 * EARTH * Math.asin(Math.sqrt(share)))
}

/** Whether the shift ends after midnight. */
const endsNextDay = ({ work_start_time, work_end_time }: WorkRule) => work_end_time < work_start_time
const momentOf = (date: string, time: string) => new Date(`${date}T${time || '00:00'}`).getTime() / 1000
export function hoursIn(rule: WorkRule): number {
  const [start, end] = [momentOf('2026-01-01', rule.work_start_time), momentOf('2026-01-01', rule.work_end_time)]
  return (end - start) / 3600 + (endsNextDay(rule) ? 24 : 0)
}
export const endOf = ({ date }: WorkDay, rule: WorkRule) => momentOf(date, rule.work_end_time) + (endsNextDay(rule) ? 86_400 : 0)
/** Clocking in is possible this long before a shift, and clocking out this long after it (seconds). */
const MARGIN = 4 * 3600
export const isOver = (day: WorkDay, rule: WorkRule) => seconds() > endOf(day, rule) + MARGIN
/** The date of the shift for a clock-in now: tomorrow's, if that starts soon after midnight and today's is over. */
function shiftDate(rule: WorkRule): string {
  const [today, tomorrow] = [dateText(seconds()), dateText(seconds() + MARGIN)]
  const isEarly = isOver({ date: today }, rule) && seconds() >= momentOf(tomorrow, rule.work_start_time) - MARGIN
  return isEarly ? tomorrow : today
}
/** The record of today's shift, or of yesterday's as long as clocking out of it is possible. */
export const currentDay = (days: readonly WorkDay[], rule: WorkRule): WorkDay | undefined =>
  days.find((day) => day.date === shiftDate(rule) || !isOver(day, rule))

export function clockIn(days: WorkDay[], punch: Punch, rule: WorkRule): void {
  const day = currentDay(days, rule)
  if (day?.in) throw new Refusal('上班卡已打，不可重复打卡')
  if (day) day.in = clocked(punch, rule)
  else days.unshift({ date: shiftDate(rule), in: clocked(punch, rule) })
}
/** Clocks out. This can be repeated: the last time counts. */
export function clockOut(days: WorkDay[], punch: Punch, rule: WorkRule): void {
  const day = currentDay(days, rule)
  if (!day?.in) throw new Refusal('请先打上班卡')
  day.out = clocked(punch, rule)
}
const distanceFrom = (punch: Punch, { gps_lat, gps_lng }: WorkRule) =>
  gps_lat ? metresBetween(punch, { lat: gps_lat, lng: gps_lng }) : 0
const clocked = (punch: Punch, rule: WorkRule): Clocked => ({ ...punch, time: seconds(), distance: distanceFrom(punch, rule) })
export const isNear = (distance: number, { gps_range }: WorkRule) => distance <= (gps_range || 500)
/** Refuses a punch without a photo, or too far from the workplace. */
export function requirePresence(punch: Punch, rule: WorkRule): void {
  if (!punch.photo) throw new Refusal('请先拍照')
  const distance = distanceFrom(punch, rule)
  if (!isNear(distance, rule)) throw new Refusal(`您距离打卡位置${distance}米，请到工作地点附近打卡`)
}
const isPastMidnight = (side: 'in' | 'out', time: string, rule: WorkRule) =>
  side === 'out' && endsNextDay(rule) && time < rule.work_start_time
/** The date of the shift that a punch belongs to. After midnight that is still the day before. */
export const shiftOf = (on: string, side: 'in' | 'out', time: string, rule: WorkRule): string =>
  isPastMidnight(side, time, rule) ? dateText(momentOf(on, '12:00') - 86_400) : on
/** Adds a missed punch that the employer has accepted. `date` is that of the shift, `time` is like `08:30`. */
export function makeUp(days: WorkDay[], date: string, side: 'in' | 'out', time: string, rule: WorkRule): void {
  const known = days.find((day) => day.date === date)
  const day: WorkDay = known ?? { date }
  const moment = momentOf(date, time) + (isPastMidnight(side, time, rule) ? 86_400 : 0)
  day[side] = { time: moment, distance: 0, lat: 0, lng: 0, photo: '', isMadeUp: true }
  if (!known) days.push(day)
  days.sort((a, b) => b.date.localeCompare(a.date))
}

export function dayStatus(day: WorkDay, rule: WorkRule): Code<typeof DayStatus> {
  const { in: begun, out, date } = day
  const { work_start_time, late_minutes = 0, early_minutes = 0 } = rule
  if (!(begun && out) && isOver(day, rule)) return DayStatus.missing
  const lateFrom = momentOf(date, work_start_time) + 60 + late_minutes * 60
  if (begun && !begun.isMadeUp && begun.time >= lateFrom) return DayStatus.late
  if (out && !out.isMadeUp && out.time < endOf(day, rule) - early_minutes * 60) return DayStatus.leftEarly
  return begun && out && (begun.isMadeUp || out.isMadeUp) ? DayStatus.madeUp : DayStatus.asPlanned
}
const statuses = {
  [DayStatus.asPlanned]: '正常',
  [DayStatus.late]: '迟到',
  [DayStatus.leftEarly]: '早退',
  [DayStatus.missing]: '缺卡',
  [DayStatus.madeUp]: '补卡',
}
export const hoursOf = ({ in: begun, out }: WorkDay): number =>
  begun && out ? Math.round((out.time - begun.time) / 360) / 10 : 0

export const shownDay = (day: WorkDay, rule: WorkRule) => ({
  date: day.date.replaceAll('-', ''),
  clock_in_time: day.in?.time ?? 0,
  clock_in: day.in ? timeText(day.in.time) : '',
  clock_out_time: day.out?.time ?? 0,
  clock_out: day.out ? timeText(day.out.time) : '',
  status: dayStatus(day, rule),
  status_text: statuses[dayStatus(day, rule)],
  work_hours: hoursOf(day),
})
export function summaryOf(days: readonly WorkDay[], rule: WorkRule) {
  const count = (status: number) => days.filter((day) => dayStatus(day, rule) === status).length
  const total_hours = Math.round(days.reduce((sum, day) => sum + hoursOf(day), 0) * 10) / 10
  return { total_days: days.length, total_hours, late_times: count(DayStatus.late), early_times: count(DayStatus.leftEarly) }
}
