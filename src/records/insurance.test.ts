/*
 * Covers how the service's options are ordered and when the defaults stay, how dates and
 * timestamps become a day, and when a policy's dates raise warnings.
 */
import { expect, test } from 'vitest'
import { dateWarnings, insuranceStatuses, insuranceTypes, mergeOptions, normalizeDateValue } from './insurance'

const names = (options: readonly { name: string }[]) => options.map(({ name }) => name)

test('the types and statuses of the service replace the default ones', () => {
  const { types, statuses } = mergeOptions({ 1: '雇主责任险', 3: '社保', 5: '其他' }, { 1: '有效' })
  // 社保 comes first although its id is 3; the other types follow by id.
  expect([names(types), names(statuses)]).toEqual([
    ['社保', '雇主责任险', '其他'],
    ['按日期自动判断', '有效'],
  ])
  expect(mergeOptions({}, null)).toEqual({ types: insuranceTypes, statuses: insuranceStatuses })
})

/**
 * Noon on 1 March, as months count from 0. The rows give this instant in seconds (10 digits) and
 * in milliseconds (13 digits), which `normalizeDateValue` tells apart by length.
 */
const noon = new Date(2025, 2, 1, 12).getTime()
test.each([
  ['2025-03-01 08:00:00', '2025-03-01'],
  [noon / 1000, '2025-03-01'],
  [String(noon), '2025-03-01'],
  ['0', ''],
  ['--', ''],
  [null, ''],
  ['2025-3-1', '2025-3-1'],
])('%s is the day %s', (value, day) => expect(normalizeDateValue(value)).toBe(day))

const contract = { start: '2025-03-01', end: '2026-02-28' }
// Dates compare as text. An empty contract date switches its check off, so the last row gives 0
// warnings despite the long cover.
test.each([
  ['2025-03-01', '2026-02-28', contract, 0],
  ['2025-02-15', '2026-03-31', contract, 2],
  ['2025-02-15', '2026-02-28', contract, 1],
  ['2020-01-01', '2099-01-01', { start: '', end: '' }, 0],
])('cover from %s to %s beside a contract of %o gives %i warnings', (start, end, given, count) =>
  expect(dateWarnings({ start, end }, given)).toHaveLength(count),
)
