/*
 * Pins down date formatting, contract terms and date arithmetic at their edges, such as month
 * ends, leap years and unreadable text.
 */
import { expect, test } from 'vitest'
import { calcEndDateByMonths, daysBetween, formatDatetime, shiftDate } from './dates'

/**
 * Month 2 is March, as `Date` counts months from 0.
 */
const time = new Date(2024, 2, 5, 8, 7, 9)
// Numeric text is read as seconds, whereas the number here is in milliseconds.
test.each([
  [time, 'mm-dd hh:ii', '03-05 08:07'],
  [time, 'yyyy年m月d日', '2024年3月5日'],
  [time, 'yy/q s S', '24/1 9 0'],
  [time.getTime(), 'yyyy-mm-dd', '2024-03-05'],
  [String(time.getTime() / 1000), 'hh:ii', '08:07'],
  ['2024-03-05 08:07', 'd hh', '5 08'],
  [time, undefined, '2024-03-05 08:07'],
  [0, 'yyyy', ''],
  [null, 'yyyy', ''],
  ['0', 'yyyy', ''],
  ['0000-00-00 00:00:00', 'yyyy', ''],
])('%s is formatted as "%s"', (value, format, text) => expect(formatDatetime(value, format)).toBe(text))

// A term ends the day before its start day recurs. Missing days roll over first: 31 January 2024
// plus a month becomes 2 March, so the term ends on 1 March.
test.each([
  ['2024-01-15', 3, '2024-04-14'],
  ['2024-12-01', 1, '2024-12-31'],
  ['2024-01-30', 1, '2024-02-29'],
  ['2024-01-31', 1, '2024-03-01'],
  ['2023-01-31', 1, '2023-03-02'],
  ['2024-08-31', 6, '2025-03-02'],
  ['2024-02-29', 12, '2025-02-28'],
  ['2024-02-29', 0, ''],
  ['soon', 1, ''],
])('a term from %s of %i months ends on %s', (start, months, end) => expect(calcEndDateByMonths(start, months)).toBe(end))

test.each([
  ['2026-12-24', '2026-12-24', 0],
  ['2026-12-24', '2026-12-25 00:00:00', 1],
  ['2027-01-01', '2026-12-24', -8],
  ['2026-01-01', '2027-01-01', 365],
  ['待定', '2026-12-24', undefined],
])('from %s to %s there are %s days', (from, to, days) => expect(daysBetween(from, to)).toBe(days))

// The precision of the text sets the unit that is shifted: year, month or day.
test.each([
  ['2026', -1, '2025'],
  ['2026-01', -1, '2025-12'],
  ['2026-12', 1, '2027-01'],
  ['2024-02-29', 1, '2024-03-01'],
  ['2026-01-01', -1, '2025-12-31'],
])('%s plus %i is %s', (date, by, turned) => expect(shiftDate(date, by)).toBe(turned))
