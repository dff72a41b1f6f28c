/*
 * Checks the label and the next step of a recruitment row together, for applications and for
 * interviews. The same status number means different things in the two lists, so each case names
 * its source.
 */
import { expect, test } from 'vitest'
import type { Row } from '@/records/candidate'
import { markOf, nextOf } from './interview_invitations'

// Status 4 is an interview under way for an application but a hire for an interview. A hired row
// without employment_status still leads to the employment, because the missing value reads as 0,
// the starting status.
test.each([
  ['apply', { status: 0 }, undefined, 'answer'],
  ['apply', { status: '1' }, '不合适', undefined],
  ['apply', { status: 4 }, '面试中', undefined],
  ['apply', { status: 4, interview_id: 5 }, '面试中', 'result'],
  ['apply', { status: 4, interview_id: 5, employment_id: '6' }, '面试中', 'employment'],
  ['apply', { status: 6, employment_id: 6 }, '待员工确认', 'employment'],
  ['apply', { status: 6, employment_id: 6, employment_status: '0', user_accept: 1 }, '待企业办理', 'employment'],
  ['apply', { status: 6, employment_id: 6, employment_status: 1 }, '已入职', undefined],
  ['apply', { status: 7 }, '候选人拒入职', undefined],
  ['interview', { status: 0 }, '已邀请', undefined],
  ['interview', { status: 2 }, '面试中', 'result'],
  ['interview', { status: 2, employment_id: 6 }, '面试中', 'employment'],
  ['interview', { status: 4 }, '已录用', undefined],
  ['interview', { status: 4, employment_id: '6', employment_status: 0 }, '待员工确认', 'employment'],
  ['interview', { status: 4, employment_id: 6, employment_status: 5 }, '已取消', undefined],
  ['interview', { status: 9 }, undefined, undefined],
] as const)('of the list %s, a row with %o reads %s, and leads to %s', (source, fields, text, next) => {
  const row = { id: 1, ...fields } as unknown as Row
  expect([markOf(row, source)?.[0], nextOf(row, source)]).toEqual([text, next])
})
