/*
 * Checks the titles of wallet records, the sums of income and expenses, and the parsing of typed
 * amounts.
 */
import { expect, test } from 'vitest'
import type { WalletLog } from '@/api'
import { titleOf, totalsOf, typedAmount } from './wallet'

const log = (record: { [K in keyof WalletLog]?: unknown }) => record as WalletLog

test.each([
  [{ type: 3, remark: '' }, '提现'],
  [{ type: '6' }, '解冻'],
  [{ type: 7, remark: '' }, '其他'],
  [{ type: 7, remark: '工资' }, '工资'],
])('%j is called %s', (record, title) => expect(titleOf(log(record))).toBe(title))

test('totals are exact, start at the given time, and count a missing amount as 0', () => {
  const logs = [
    { amount: '0.1', createtime: 20 },
    { amount: 0.2, createtime: '10' },
    { amount: '-12.5', createtime: 10 },
    { createtime: 30 },
    { amount: 99, createtime: 9 },
    { amount: -99 },
  ].map(log)
  // Adding 0.1 and 0.2 as floats gives 0.30000000000000004, so 0.3 passes only because the sums
  // are made in cents. The limit is inclusive: time 10 counts, while time 9 and the record without
  // a time are left out.
  expect(totalsOf(logs, 10)).toEqual({ in: 0.3, out: 12.5 })
  expect(totalsOf([])).toEqual({ in: 0, out: 0 })
})

test.each([
  ['12.5', 12.5],
  [' 100 ', 100],
  ['.5', 0.5],
  ['7.', 7],
])('"%s" is %d yuan', (typed, yuan) => expect(typedAmount(typed)).toBe(yuan))
test.each(['', '.', '1,000', '12元', '1.2.3', '-5', '1e3', 'NaN', 'Infinity'])('"%s" is no amount', (typed) =>
  expect(typedAmount(typed)).toBe(0),
)
