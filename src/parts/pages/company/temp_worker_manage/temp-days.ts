/** Attendance of temporary workers, as their company sees it. */
import type { TempDay } from '@/api'
import { text, type Loose } from '@/api/values'
import { hyphened } from '@/records/attendance'
import { DayStatus } from '@/records/codes/work'
import { formatDatetime } from '@/records/dates'

/** Parses seconds, milliseconds, or a date with a time; undefined for anything else, such as a time alone. */
function parseClockDate(value: Loose): Date | undefined {
  const given = text(value).trim()
  const isDate = /^\d{4}-\d\d-\d\d/.test(given) && given.includes(':')
  const number = /^\d+$/.test(given) ? Number(given) : 0
  if (!isDate && !number) return
  const date = new Date(isDate ? given.replace(/-/g, '/').replace('T', ' ') : number > 1e12 ? number : number * 1000)
  return Number.isNaN(date.getTime()) ? undefined : date
}
export const formatPunch = (value: Loose): string => formatDatetime(parseClockDate(value), 'yyyy-mm-dd hh:ii:ss') || '-'
export const attendanceDateText = ({ attendance_date, date, clock_in_time }: TempDay): string =>
  hyphened(attendance_date || date) || formatDatetime(parseClockDate(clock_in_time), 'yyyy-mm-dd') || '—'

const verdicts: Partial<Record<string, string>> = {
  [DayStatus.asPlanned]: '正常',
  [DayStatus.late]: '迟到',
  [DayStatus.leftEarly]: '早退',
  [DayStatus.missing]: '缺卡',
  [DayStatus.madeUp]: '补卡',
}
export const dayStatusText = ({ status }: TempDay): string => verdicts[text(status)] ?? '-'
