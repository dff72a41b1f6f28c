/** Clocking in and out: times, distances, and punches that are missing. */
import type { Attendance, AttendanceRule } from '@/api'
import { num, text, whole, type Loose } from '@/api/values'
import { RequestStatus } from './codes/work'
import { formatDatetime, shiftDate } from './dates'

/** Formats seconds, a date with a time, or a time alone as `HH:mm`; empty if there is no time. */
export function formatTime(value: Loose): string {
  const given = text(value).trim()
  if (!given || given === '0') return ''
  if (given.includes(':') && given.includes('-')) return (given.replace('T', ' ').split(' ')[1] ?? '').slice(0, 5)
  if (/^\d{1,2}:\d\d/.test(given)) return given.slice(0, 5)
  return /^\d+$/.test(given) ? formatDatetime(new Date(Number(given) * 1000), 'hh:ii') : ''
}

interface Point {
  latitude: number
  longitude: number
}
const EARTH_RADIUS = 6_371_000
const radians = (degrees: number) => (degrees * Math.PI) / 180
/** Distance in metres from a position to the centre of the rule's geofence; undefined if it has none. */
export function calcDistance(
  position: Point,
  { gps_lat, gps_lng }: Pick<AttendanceRule, 'gps_lat' | 'gps_lng'>,
): number | undefined {
  const [lat, lng] = [num(gps_lat), num(gps_lng)]
  if (lat <= 0 || lng <= 0) return
  const [dLat, dLng] = [radians(position.latitude - lat), radians(position.longitude - lng)]
  const haversine =
    Math.sin(dLat / 2) ** 2 + Math.cos(radians(position.latitude)) * Math.cos(radians(lat)) * Math.sin(dLng / 2) ** 2
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(haversine))
}
export const rangeOf = ({ gps_range }: Pick<AttendanceRule, 'gps_range'>): number => whole(gps_range) || 500
export function distanceText(metres?: number): string {
  if (metres === undefined) return ''
  const rounded = Math.round(metres)
  return rounded < 1000 ? `${rounded}米` : `${(rounded / 1000).toFixed(1)}公里`
}

export type Side = 'in' | 'out'
export const sideNames: Record<Side, string> = { in: '上班', out: '下班' }
/** Label of the button that requests a correction for a missing punch. */
export function makeupLabel(record: Attendance, side: Side): string {
  const request = record[`makeup_${side}`]
  const states: Record<string, string> = { [RequestStatus.waiting]: '审核中', [RequestStatus.refused]: '重新申请' }
  return sideNames[side] + (states[text(request?.status)] ?? '补卡')
}
/** Turns `20261102` into `2026-11-02`; any other text stays as it is. */
export const hyphened = (date: Loose): string => text(date).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')
/** Whether the working day has ended; a night shift ends on the next day. Until then no clock-out is missing. */
export function isWorkdayOver(date: Loose, rule: Pick<AttendanceRule, 'work_start_time' | 'work_end_time'> = {}): boolean {
  const [day, end] = [hyphened(date), rule.work_end_time || '18:00']
  const lastDay = end < (rule.work_start_time || '09:00') ? shiftDate(day, 1) : day
  return formatDatetime(new Date()) >= `${lastDay} ${end}`
}
/**
 * Whether the shift has ended and was clocked out. Its punches must then be dropped: if loading the next shift fails, they would
 * pass for that one's.
 */
export const isShiftClosed = ({ date, clock_out_time }: Attendance, rule?: Parameters<typeof isWorkdayOver>[1]): boolean =>
  !!formatTime(clock_out_time) && isWorkdayOver(date, rule)
