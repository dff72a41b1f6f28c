/*
 * Covers the texts made from a worker's attendance record: punch times in several formats, the day
 * with its fallbacks, and the status. Values that can't be read must end as a dash instead of an
 * invalid date.
 */
import { expect, test } from 'vitest'
import type { TempDay } from '@/api'
import { attendanceDateText, formatPunch, dayStatusText } from './temp-days'

/**
 * Months count from zero, so 11 is December. In milliseconds this is about 1.8e12, above the
 * parser's limit of 1e12; in seconds it is about 1.8e9 and gets multiplied by 1000.
 */
const moment = new Date(2026, 11, 2, 8, 5, 9).getTime()
test.each<[unknown, string]>([
  [moment / 1000, '2026-12-02 08:05:09'],
  [` ${moment} `, '2026-12-02 08:05:09'],
  ['2026-12-02 08:05:09', '2026-12-02 08:05:09'],
  ['2026-12-02T08:05:09', '2026-12-02 08:05:09'],
  ['2026-12-02', '-'],
  ['2026-99-99 08:05', '-'],
  ['08:05', '-'],
  ['soon', '-'],
  [0, '-'],
  ['0', '-'],
  ['', '-'],
  [null, '-'],
])('a punch at %j reads %s', (value, text) => expect(formatPunch(value as string)).toBe(text))

// The attendance date wins over the other date, and the punch time counts only if both are
// missing.
test.each<[object, string]>([
  [{ attendance_date: 20261202, date: '20261101' }, '2026-12-02'],
  [{ date: '2026/12/2' }, '2026/12/2'],
  [{ clock_in_time: moment / 1000 }, '2026-12-02'],
  [{ clock_in_time: '08:05' }, '—'],
])('the day of %j is %s', (day, text) => expect(attendanceDateText(day as TempDay)).toBe(text))

test('an unknown status is shown as "-"', () => {
  expect([0, '4', 9, undefined].map((status) => dayStatusText({ id: 1, status } as unknown as TempDay))).toEqual([
    '正常',
    '补卡',
    '-',
    '-',
  ])
})
