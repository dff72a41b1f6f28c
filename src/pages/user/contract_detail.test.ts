/*
 * Checks the heading, the two signing steps and the right to sign for one contract at a time, so
 * that the three views of the same record are seen to agree. The cases cover online and paper
 * contracts, expiry, and personal details still to be filled in.
 */
import { expect, test } from 'vitest'
import type { Contract } from '@/api'
import { canSign, signSteps, statusCardOf } from './contract_detail'

const contract = (fields: object) => ({ id: 1, ...fields }) as unknown as Contract

// The pair of booleans is the company's step, then the employee's. A void paper contract keeps
// both steps done, because its code 4 lies above the signed ones, while a void online contract
// shows neither.
test.each([
  [{ status: 0, vars_status: '1' }, '待填写信息', 'none', [false, false], true],
  [{ status: 2, vars_status: 1 }, '待我签署', 'bad', [true, false], true],
  [{ status: 4, vars_status: 1 }, '已作废', 'none', [false, false], false],
  [{ status: 1 }, '我已签署', 'wait', [false, true], false],
  [{ status: 3, end_date: '2026-12-22' }, '已到期', 'good', [true, true], false],
  [{ status: 9, status_text: '冻结' }, '冻结', 'none', [false, false], false],
  [{ status: 0, sign_type: 2 }, '待签署', 'none', [false, false], false],
  [{ status: 0, sign_type: 2, offline_file: 'a.jpg' }, '已签署', 'good', [true, true], false],
  [{ status: 3, sign_type: 2, end_date: '2026-12-22' }, '已到期', 'good', [true, true], false],
  [{ status: 4, sign_type: 2 }, '已作废', 'none', [true, true], false],
])('a contract with %o is headed %s', (fields, title, tone, done, isOpen) => {
  const record = contract(fields)
  expect(statusCardOf(record, '2026-12-23')).toMatchObject({ title, tone })
  expect(signSteps(record).map((step) => step.done)).toEqual(done)
  expect(canSign(record)).toBe(isOpen)
})
