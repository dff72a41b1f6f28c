import { expect, test } from 'vitest'
import { phoneMasked, workTime } from './odd_job_info'

test.each([
  ['13800000001', '138****0001'],
  ['05178888', '051****'],
  ['a123', 'a123'],
  ['', ''],
])('before the enrolment %s reads %s', (mobile, shown) => {
  expect(phoneMasked(mobile)).toBe(shown)
})

test('the days of a task may be open', () => {
  expect(workTime({ work_start_time: '08:00', work_end_time: '17:00' })).toBe('08:00至17:00')
  expect(workTime({ work_start_date: '2026-12-24', work_end_date: '2026-12-25' })).toBe('2026-12-24至2026-12-25')
})
