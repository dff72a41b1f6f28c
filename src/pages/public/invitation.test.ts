/*
 * Checks `nextOf` row by row: the text offered after an interview, and where it leads.
 */
import { expect, test } from 'vitest'
import type { Invitee } from '@/api'
import { nextOf } from './invitation'

// Codes come as numbers in some rows and as strings in others, because both must give the same
// step. An undefined `leads` beside a text means plain text without a button.
test.each([
  [{ status: 0 }, undefined, undefined],
  [{ status: '2' }, '面试结果', 'result'],
  [{ status: 2, employment_id: 6 }, '查看入职', 'employment'],
  [{ status: 3 }, '面试不合格', undefined],
  [{ status: 4 }, '发起入职', 'offer'],
  [{ status: 4, employment_id: 6, employment_status: '3' }, '查看离职记录', 'employment'],
  [{ status: 4, employment_id: 6, employment_status: 4 }, '离职中', 'employment'],
  [{ status: 4, employment_id: 6, employment_status: 0, employment_user_accept: 1 }, '查看入职', 'employment'],
  [{ status: 4, employment_id: 6, employment_status: 0 }, '待员工确认', undefined],
])('an interview with %o is followed by %s', (fields, text, leads) => {
  const next = nextOf(fields as unknown as Invitee)
  expect([next?.text, next?.leads]).toEqual([text, leads])
})
