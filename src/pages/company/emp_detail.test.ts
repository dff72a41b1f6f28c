/*
 * Checks the employee screen's rules with plain records, without mounting the screen: which
 * buttons a status offers, which waiting contract is signed first and how days of employment are
 * counted. The button table compares names and their order, not the steps behind them.
 */
import { expect, test } from 'vitest'
import type { Employment } from '@/api'
import * as rules from './emp_detail'

const employee = (fields: object) => ({ id: 1, ...fields }) as unknown as Employment
/**
 * A policy with its image and an accepted review, which is one of the conditions for a dispatched
 * employee to count as working.
 */
const insured = [{ policy_image: 'a.jpg', audit_status: '2' }]

// The dispatched rows show that contract and policy outweigh the status: with both in order,
// status 0 already offers the resignation, while a policy in review (1) leaves only the
// onboarding.
test.each<[string, object, string[]]>([
  ['nothing is filed', { status: 0 }, ['办理入职', '取消入职']],
  ['an invitation is open', { status: 0, sign_type: 1 }, ['等待员工确认入职', '取消入职']],
  [
    'an offer without a way of signing is accepted',
    { status: 0, sub_status: 'ready_confirm', user_accept: 1 },
    ['签署合同', '取消入职'],
  ],
  ['it is accepted', { status: '0', report_time: '9:00', user_accept: '1' }, ['签署合同', '取消入职']],
  ['a contract waits', { status: 0, contracts: [{ id: 1, status: 1 }] }, ['签署合同', '取消入职']],
  ['the employee has to sign', { status: 0, contracts: [{ id: 1, status: 2 }] }, ['取消入职']],
  ['a contract is in force', { status: 0, contracts: [{ id: 1, status: '3' }] }, []],
  ['someone dispatched is ready', { status: 0, type: 4, contracts: [{ status: 3 }], insurances: insured }, ['办理离职']],
  [
    'their insurance is in review',
    { status: 0, type: 4, contract_signed: 1, insurances: [{ policy_image: 'a.jpg', audit_status: 1 }] },
    ['办理入职'],
  ],
  ['somebody is on probation', { status: 2 }, ['转正', '办理离职']],
  ['somebody works', { status: 1 }, ['办理离职']],
  ['somebody leaves', { status: 4 }, []],
])('%s', (_, fields, texts) => {
  expect(rules.buttonsOf(employee(fields)).map(([name]) => name)).toEqual(texts)
})

test('of two contracts that wait, the newer is signed', () => {
  // Id 8 has status 2 and is no longer waiting. Between 9 and '10', a comparison as text would
  // wrongly prefer 9.
  const contracts = [9, '10', 8].map((id) => ({ id, status: id === 8 ? 2 : 0 }))
  expect(rules.pendingContract(employee({ contracts }))?.id).toBe('10')
})

// The first day counts, so starting today gives 1 and starting yesterday 2. A future, unreadable
// or missing date gives 0.
test.each([
  ['2026-12-24', 0],
  ['2026-12-23', 1],
  ['2026-12-22', 2],
  ['待定', 0],
  [undefined, 0],
])('an employee who began on %s has been employed for %i days', (date, days) => {
  expect(rules.employedDays(date, '2026-12-23')).toBe(days)
})
