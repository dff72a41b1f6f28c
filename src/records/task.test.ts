/*
 * Pins down which of a task's many amounts is shown where, since the fields overlap and may be
 * empty, 0 or texts. Pay per worker, totals for cards, totals for the task's page and prepayments
 * each have their own order of fallbacks.
 */
import { expect, test } from 'vitest'
import type { Task } from '@/api'
import { amountText, mainAmount, mainAmountText, perPerson, prepayment, prepaymentEach } from './task'

// Empty and zero amounts are skipped, and the chosen one keeps its format, as in '180.50'.
test.each([
  [{ worker_per_person: '', worker_price: 0, worker_budget: '180.50', budget: 900 }, '180.50'],
  [{ worker_per_person: 200, worker_price: 180 }, '200'],
  [{ worker_price: '0', per_person_budget: 90 }, '90'],
  [{ budget: 900 }, '900'],
  [{}, '0'],
  [null, '0'],
  [undefined, '0'],
])('of %o each worker gets %s', (task, amount) => {
  expect(perPerson(task as Task)).toBe(amount)
})

// A fee above the total gives a negative amount, 50 - 60 = -10. Without a total the fee isn't
// subtracted, so the result is 0.00 and not -50.00.
test.each([
  [{ main_amount_text: '¥900 一口价', total_budget: 1 }, '¥900 一口价'],
  [{ total_budget: '1000.10', service_fee_total: 100 }, '¥900.10 (总金额)'],
  [{ total_budget: 50, service_fee_total: 60, price_mode: '2' }, '¥-10.00 (人均)'],
  [{ price_mode_text: '日结', service_fee_total: 50 }, '¥0.00 (日结)'],
])('%o pays %s', (task, amount) => {
  expect(mainAmount(task as unknown as Task)).toBe(amount)
})

// A zero after the fee falls back to 1000 - 100, and then to the pay per worker, 150 × 3. The text
// '0.00' counts as a given pay per worker, so the budget of 120 isn't used.
test.each([
  [{ main_amount_text: '¥900 一口价', total_after_fee: 1 }, '¥900 一口价'],
  [{ total_after_fee: 0, total_budget: 1000, service_fee_total: 100 }, '¥900.00 (总金额)'],
  [{ price_mode: '2', worker_per_person: 150, plan_count: '3' }, '¥450.00 (人均)'],
  [{ worker_per_person: '0.00', budget: 120, plan_count: 2 }, '¥0.00 (总金额)'],
  [{}, '¥0.00 (总金额)'],
])('the page of %o shows %s', (task, amount) => {
  expect(mainAmountText(task as unknown as Task)).toBe(amount)
})

test('amounts of each worker and prepayments have two decimals', () => {
  const of = (task: object) => task as unknown as Task
  expect(amountText(of({ worker_per_person: 0, worker_price: '0', budget: 88.5 }))).toBe('¥88.50/人')
  expect(prepayment(of({ total_budget: 0, per_person_budget: '20.00', plan_count: 5 }))).toBe('100.00')
  expect(prepayment({})).toBe('0.00')
  // The total must follow from the amount per worker.
  const unset = of({ total_budget: '0.00', per_person_budget: '0.00', budget: '100', plan_count: 3 })
  // The zero texts are skipped here, so the budget of 100 is the amount per worker and 100 × 3 the
  // total.
  expect([prepaymentEach(unset), prepayment(unset)]).toEqual(['100.00', '300.00'])
})
