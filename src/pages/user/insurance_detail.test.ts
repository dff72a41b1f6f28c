/*
 * Checks the tip and tone of an insurance policy, and the days left, counted from a fixed date.
 */
import { expect, test } from 'vitest'
import type { OwnPolicy } from '@/api'
import { remainDays, statusCardOf } from './insurance_detail'

const policy = (fields: object) => ({ id: 1, ...fields }) as OwnPolicy

// Two rows share code 3 and differ in `status_text` alone, which shows that the text is consulted
// before the code.
test.each([
  [{ status: '1', status_text: '保障中' }, '保障期内，请放心工作', 'good'],
  [{ status: 3, status_text: '已终止' }, '保障已终止', 'none'],
  [{ status: 3, status_text: '已退保' }, '保单已退保', 'bad'],
  [{}, '', 'none'],
])('a policy with %o says %s', (fields, text, tone) => expect(statusCardOf(policy(fields))).toMatchObject({ text, tone }))

// From the 23rd to the 25th are 2 days; a past end date gives 0, not a negative number.
test.each([
  [{ status: 1, end_date: '2026-12-25' }, 2],
  [{ status: 1, end_date: '2026-12-20' }, 0],
  [{ status: 2, end_date: '2026-12-25' }, undefined],
  [{ status: 1 }, undefined],
])('of a policy with %o %s days are left', (fields, days) => expect(remainDays(policy(fields), '2026-12-23')).toBe(days))
