/*
 * Checks which numbers of days a leave request accepts, with its other fields filled so that only
 * `days` can fail.
 */
import { expect, test } from 'vitest'
import { newRequests, refusalOf } from './work-request'

test.each([
  ['0.5', undefined],
  ['0', '请填写请假天数'],
  ['1，5', '请填写请假天数'],
])('a leave of "%s" days: %s', (days, text) => {
  const drafts = newRequests()
  Object.assign(drafts.leave, { type_id: '1', start_date: '2026-11-02', end_date: '2026-11-03', days })
  expect(refusalOf('leave', drafts)?.text).toBe(text)
})
