/*
 * Checks the period, month and prorated base salary of a formatted payslip, and then the picture
 * laid out from the same formatted data.
 */
import { expect, test } from 'vitest'
import { layOut } from '@/parts/pages/user/payroll/payslip-picture'
import { formatPayroll } from './payroll'

const shown = (payslip: object) => formatPayroll({ id: 1, ...payslip })

test.each([
  [{ settle_period: '2024-05', period_start: '2024-04-20' }, '5', '2024-05'],
  [{ period_start: '2024-04-20', period_end: '2024-05-19' }, '4', '2024-04-20 至 2024-05-19'],
  [{ period_start: '2024-04-20' }, '4', '--'],
  [{}, '--', '--'],
])('%j is of month %s', (payslip, month, period) => expect(shown(payslip)).toMatchObject({ month, period }))

// 4800 × 23 / 25 = 4416; with all 25 days worked there is no partial amount to show.
test.each([
  [23, '4416.00'],
  [25, ''],
])('with %i of 25 days worked, the prorated base salary is "%s"', (work_days, part) => {
  const base = { field_key: 'base_salary', field_type: 1, amount: '4800' }
  const payslip = shown({ items: [base], scheduled_days: 25, work_days })
  expect(payslip.groups[0].items[0]).toMatchObject({ amount: '4800.00', part })
  // The picture that the employee signs says it as well: otherwise its items wouldn't add up to the net pay.
  expect(layOut(payslip).rows.some(({ label }) => label.includes('¥4416.00'))).toBe(!!part)
})

/**
 * The position of a count gives the type: 1 for additions, 2 for deductions, 3 for a type that
 * belongs to neither group.
 */
const items = (additions: number, deductions: number, others = 0) =>
  [additions, deductions, others].flatMap((count, i) => Array(count).fill({ field_label: '项', field_type: i + 1, amount: '1' }))
// The expected heights follow 405 plus 35 for each group with items plus 32 per item: two
// additions and one deduction make 405 + 70 + 96 = 571. A payslip without items needs 440.
test.each([
  [[], 440],
  [items(2, 1), 475 + 3 * 32],
  [items(0, 2), 440 + 2 * 32],
  [items(40, 10), 475 + 50 * 32],
  [items(0, 0, 1), 405],
])('the picture is as high as its rows need (%#)', (items, height) => expect(layOut(shown({ items })).height).toBe(height))
