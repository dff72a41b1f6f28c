/** Days of work as they were clocked in and out, wherever that was. */
import { Refusal } from '../refusal.ts'
import { dateText, seconds, timeText } from './clock.ts'

export interface Punch {
  lat: number
  lng: number
  photo: string
}
interface Clocked extends Punch {
  time: number
  /** Metres from where the work is; 0 where no place is set. */
  distance: number
}
export interface WorkDay {
  /** `2026-11-02` */
  date: string
  in: Clocked
  out?: Clocked
}
/** When and where one works. */
export interface WorkRule {
  work_start_time: string
  work_end_time: string
  gps_lat: number
  gps_lng: number
  gps_range: number
}

const EARTH = 6_371_000
const radians = (degrees: number) => (degrees * Math.PI) / 180
export function metresBetween(from: { lat: number; lng: number }, to: { lat: number; lng: number }): number {
  const [lat, lng] = [radians(to.lat - from.lat) / 2, radians(to.lng - from.lng) / 2]
  const share = Math.sin(lat) ** 2 + Math.cos(radians(from.lat)) * Math.cos(radians(to.lat)) * Math.sin(lng) ** 2
  return Math.round(2 * EARTH * Math.asin(Math.sqrt(share)))
}

/** A shift may end after midnight. */
const endsNextDay = ({ work_start_time, work_end_time }: WorkRule) => work_end_time < work_start_time
const momentOf = (date: string, time: string) => new Date(`${date}T${time || '00:00'}`).getTime() / 1000
export function hoursIn(rule: WorkRule): number {
  const [start, end] = [momentOf('2026-01-01', rule.work_start_time), momentOf('2026-01-01', rule.work_end_time)]
  return (end - start) / 3600 + (endsNextDay(rule) ? 24 : 0)
}
const endOf = ({ date }: WorkDay, rule: WorkRule) => momentOf(date, rule.work_end_time) + (endsNextDay(rule) ? 86_400 : 0)
/** Later than that nobody clocks out any more. */
const isOver = (day: WorkDay, rule: WorkRule) => seconds() > endOf(day, rule) + 4 * 3600
/** Today's, or the shift that has begun yesterday and still goes on. */
export const currentDay = (days: readonly WorkDay[], rule: WorkRule): WorkDay | undefined =>
  days.find((day) => day.date === dateText(seconds()) || (!day.out && !isOver(day, rule)))

export function clockIn(days: WorkDay[], punch: Punch, rule: WorkRule): void {
  if (currentDay(days, rule)) throw new Refusal('上班卡已打，不可重复打卡')
  days.unshift({ date: dateText(seconds()), in: clocked(punch, rule) })
}
/** The last one of a day counts. */
export function clockOut(days: WorkDay[], punch: Punch, rule: WorkRule): void {
  const day = currentDay(days, rule)
  if (!day) throw new Refusal('请先打上班卡')
  day.out = clocked(punch, rule)
}
function clocked(punch: Punch, { gps_lat, gps_lng, gps_range }: WorkRule): Clocked {
  if (!punch.photo) throw new Refusal('请先拍照')
  const distance = gps_lat ? metresBetween(punch, { lat: gps_lat, lng: gps_lng }) : 0
  if (distance > (gps_range || 500)) throw new Refusal(`您距离打卡位置${distance}米，请到工作地点附近打卡`)
  return { ...punch, time: seconds(), distance }
}

/** 0 as planned, 1 late, 2 left early, 3 not clocked out */
export function judge(day: WorkDay, rule: WorkRule): number {
  if (day.in.time >= momentOf(day.date, rule.work_start_time) + 60) return 1
  if (day.out) return day.out.time < endOf(day, rule) ? 2 : 0
  return isOver(day, rule) ? 3 : 0
}
const statuses = ['正常', '迟到', '早退', '缺卡']
export const hoursOf = ({ in: begun, out }: WorkDay): number => (out ? Math.round((out.time - begun.time) / 360) / 10 : 0)

export const shownDay = (day: WorkDay, rule: WorkRule) => ({
  date: day.date.replaceAll('-', ''),
  clock_in_time: day.in.time,
  clock_in: timeText(day.in.time),
  clock_out_time: day.out?.time ?? 0,
  clock_out: day.out ? timeText(day.out.time) : '',
  status: judge(day, rule),
  status_text: statuses[judge(day, rule)],
  work_hours: hoursOf(day),
})
export function summaryOf(days: readonly WorkDay[], rule: WorkRule) {
  const count = (status: number) => days.filter((day) => judge(day, rule) === status).length
  const total_hours = Math.round(days.reduce((sum, day) => sum + hoursOf(day), 0) * 10) / 10
  return { total_days: days.length, total_hours, late_times: count(1), early_times: count(2) }
}
