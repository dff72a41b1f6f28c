/** Clocking in and out: where one should be, and when it was. */
import type { Attendance, AttendanceRule } from '@/api'
import { num, text, whole, type Loose } from '@/api/values'
import { RequestStatus } from './codes/work'
import { formatDatetime, turnDate } from './dates'

/** A time of day out of whatever says it: seconds, a date with its time, or the time alone. Nothing gives the empty text. */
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
const EARTH = 6_371_000
const radians = (degrees: number) => (degrees * Math.PI) / 180
/** In metres, between a position and the middle of the rule's fence; nothing where it has none. */
export function calcDistance(fix: Point, { gps_lat, gps_lng }: Pick<AttendanceRule, 'gps_lat' | 'gps_lng'>): number | undefined {
  const [lat, lng] = [num(gps_lat), num(gps_lng)]
  if (lat <= 0 || lng <= 0) return
  const [dLat, dLng] = [radians(fix.latitude - lat), radians(fix.longitude - lng)]
  const share = Math.sin(dLat / 2) ** 2 + Math.cos(radians(fix.latitude)) * Math.cos(radians(lat)) * Math.sin(dLng / 2) ** 2
  return 2 * EARTH * Math.asin(Math.sqrt(share))
}
export const rangeOf = ({ gps_range }: Pick<AttendanceRule, 'gps_range'>): number => whole(gps_range) || 500
export function distanceText(metres?: number): string {
  if (metres === undefined) return ''
  const rounded = Math.round(metres)
  return rounded < 1000 ? `${rounded}米` : `${(rounded / 1000).toFixed(1)}公里`
}

export type Side = 'in' | 'out'
export const sideNames: Record<Side, string> = { in: '上班', out: '下班' }
/** What a button says that asks for a punch which is missing. */
export function makeupLabel(record: Attendance, side: Side): string {
  const request = record[`makeup_${side}`]
  const states: Record<string, string> = { [RequestStatus.waiting]: '审核中', [RequestStatus.refused]: '重新申请' }
  return sideNames[side] + (states[text(request?.status)] ?? '补卡')
}
/** `20261102` with hyphens; anything else as it is. */
export const hyphened = (date: Loose): string => text(date).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')
/** Whether a day's work has ended, which may be after midnight. Until then no clock-out is missing. */
export function isOver(date: Loose, rule: Pick<AttendanceRule, 'work_start_time' | 'work_end_time'> = {}): boolean {
  const [day, end] = [hyphened(date), rule.work_end_time || '18:00']
  const lastDay = end < (rule.work_start_time || '09:00') ? turnDate(day, 1) : day
  return formatDatetime(new Date()) >= `${lastDay} ${end}`
}
/** Whether a shift is over for whoever has clocked out of it: its punches don't count for the next, even if that one does not come. */
export const isDone = ({ date, clock_out_time }: Attendance, rule?: Parameters<typeof isOver>[1]): boolean =>
  !!formatTime(clock_out_time) && isOver(date, rule)
