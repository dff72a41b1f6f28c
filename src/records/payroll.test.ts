/*
 * Fixes the prorated salary in cents, the time limit for disputes and the two texts of a payslip
 * status.
 */
import { expect, test } from 'vitest'
import type { Payslip } from '@/api'
import { canDispute, proratedBase, payslipStatus } from './payroll'

const payslip = (fields: object) => ({ id: 1, ...fields }) as Payslip

// 100 yuan × 2 / 3 gives 6667 cents, and 1 yuan × 1 / 8 is 12.5 cents, rounded up to 13. With 0
// scheduled days the result is 0.
test.each([
  ['100', 3, 2, 6667],
  ['1', 8, 1, 13],
  ['8000.10', '21.75', '21.5', 790814],
  ['8000', 22, '10.125', 368182],
  [4800, 0, 20, 0],
  ['', 22, 22, 0],
])('a salary of %s for %s days gives, with %s days worked, %i cents', (base, scheduled, worked, cents) =>
  expect(proratedBase(base, scheduled, worked)).toBe(cents),
)

test('an employee can dispute a payment for 72 hours', () => {
  const paid = 1_790_000_000
  // `pay_time` is in seconds but the current time in milliseconds, hence the factor 1000. `ms`
  // reaches the last moment before the limit: at exactly 72 hours the right to dispute has ended.
  const after = (hours: number, ms = 0) => canDispute(payslip({ pay_time: String(paid) }), (paid + hours * 3600) * 1000 + ms)
  expect([after(1), after(72, -1), after(72), canDispute(payslip({ pay_time: null }))]).toEqual([true, true, false, true])
})

test.each([
  [0, '编辑中', '未知'],
  ['1', '待员工确认', '待确认'],
  [5, '已收款', '已收款'],
  [9, '未知', '未知'],
  [undefined, '未知', '未知'],
])('status %s reads "%s" for the employer and "%s" for the employee', (status, forEmployer, forEmployee) =>
  expect(payslipStatus(payslip({ status }))).toMatchObject({ forEmployer, forEmployee }),
)
