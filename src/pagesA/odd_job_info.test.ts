/*
 * Checks that a task with only hours or only dates gives one span without a stray space.
 */
import { expect, test } from 'vitest'
import { workTime } from './odd_job_info'

test('the dates and the hours of a task are both optional', () => {
  expect(workTime({ work_start_time: '08:00', work_end_time: '17:00' })).toBe('08:00至17:00')
  expect(workTime({ work_start_date: '2026-12-24', work_end_date: '2026-12-25' })).toBe('2026-12-24至2026-12-25')
})
