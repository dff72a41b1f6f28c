/*
 * Checks the percentages behind the statistics bars, and the mark, tip and badge chosen for an
 * agent's status.
 */
import { expect, test } from 'vitest'
import type { Agent } from '@/api'
import { getPercent, getTrendPercent, stateOf } from './agent'

// A total of zero is divided as 1, which gives 0 instead of NaN. 300 of 200 is capped at 100, and
// 1 of 200 is 0.5, rounded up to 1.
test.each([
  ['50', '200', 25],
  ['0.00', '0.00', 0],
  ['300', '200', 100],
  [1, 200, 1],
  [undefined, undefined, 0],
])('%s of %s fills %i per cent', (amount, total, percent) => expect(getPercent(amount, total)).toBe(percent))

test('the bar of a month is relative to the best month', () => {
  const months = ['0.00', '40', '80'].map((amount) => ({ amount }))
  expect(months.map(({ amount }) => getTrendPercent(amount, months))).toEqual([0, 50, 100])
  // Without months the best amount is 0, which counts as 1, so '1' fills the bar.
  expect([getTrendPercent('0.00', [{ amount: '0.00' }]), getTrendPercent('1', [])]).toEqual([0, 100])
})

test.each([
  [{ status: '2' }, '⚠️', '您的代理商账号已被冻结，如有疑问请联系客服', '冻'],
  [{ status: 1, status_tip: '已激活' }, '✅', '已激活', '?'],
  [{ status: 7 }, '⏳', '', '?'],
  [{}, '⏳', '', '?'],
  [{ status: 0 }, '⏳', '您的代理商申请正在审核中，请耐心等待', '审'],
])('%j', (agent, mark, tip, badge) => expect(stateOf(agent as Partial<Agent>)).toMatchObject({ mark, tip, badge }))
