/*
 * Compares three readings of one interview time: the company's text, the agent's day and the
 * form's value.
 */
import { expect, test } from 'vitest'
import { formatDay, formatInterviewTime, interviewOn, interviewTimeIn } from './hr-candidate'

/**
 * A date and time without a zone is read as local time; dividing by 1000 turns milliseconds into
 * seconds.
 */
const seconds = (time: string) => String(new Date(time).getTime() / 1000)
const early = seconds('2024-05-01T09:05:30')

// The text from `interviewOn` contains more than digits, so the company sees it unchanged while
// the other two formats find no timestamp in it.
test.each([
  [early, '2024-05-01 09:05', '2024-05-01', '2024-05-01 09:05:00'],
  [seconds('2024-12-31T23:00:00'), '2024-12-31 23:00', '2024-12-31', '2024-12-31 23:00:00'],
  [interviewOn('2024-05-01'), '2024-05-01 09:00:00', '-', ''],
  ['99999999999999999999', '-', '-', ''],
  ['0', '-', '-', ''],
  ['', '-', '-', ''],
  [undefined, '-', '-', ''],
])('an interview at %s reads %s, %s and %s', (time, atCompany, day, inForm) =>
  expect([formatInterviewTime(time), formatDay(time), interviewTimeIn(time)]).toEqual([atCompany, day, inForm]),
)
