/*
 * Checks that `byDay` gathers rows under their day, keeping the order in which days and rows first
 * appear.
 */
import { expect, test } from 'vitest'
import type { Viewed } from '@/api'
import { byDay } from './days'

/**
 * Ids are positions in the input, which the expected groups refer to.
 */
const at = (...times: unknown[]) => times.map((view_time, id) => ({ id, view_time })) as Viewed<{ id: number }>[]
/**
 * A date and time without a zone is read as local time, so the midnight cases don't depend on the
 * machine's zone.
 */
const seconds = (date: string) => new Date(date).getTime() / 1000

test.each([
  [['2024-05-03 10:00', '2024-05-03 09:00', '2024-05-02 23:59'], { '2024年5月3日': [0, 1], '2024年5月2日': [2] }],
  [['2024-05-03 10:00', '2024-05-02 10:00', '2024-05-03 08:00'], { '2024年5月3日': [0, 2], '2024年5月2日': [1] }],
  [[seconds('2024-12-31T23:59:59'), String(seconds('2025-01-01T00:00:00'))], { '2024年12月31日': [0], '2025年1月1日': [1] }],
  [['', null], { '': [0, 1] }],
  [[], {}],
])('rows viewed at %o are grouped by day', (times, days) => {
  const groups = [...byDay(at(...times))].map(([day, rows]) => [day, rows.map(({ id }) => id)])
  // Comparing arrays of entries makes the order of the days count, which comparing objects would
  // ignore.
  expect(groups).toEqual(Object.entries(days))
})
