import { expect, test } from 'vitest'
import type { PackageOrder } from '@/api'
import { idsOf, methodLabel, totalOf, typeLabel } from './invoice-drawer'

const orders = (...given: object[]) => given as PackageOrder[]

test.each([
  [[], '', '0.00'],
  [
    [
      { id: 12, pay_price: 100.5 },
      { id: '7', pay_price: '20' },
      { id: 9, pay_price: '0.25' },
    ],
    '7,9,12',
    '120.75',
  ],
  [[{ id: 1, pay_price: '0.1' }, { id: 2, pay_price: '0.2' }, { id: 3 }], '1,2,3', '0.30'],
])('the selection %o', (selection, ids, total) => {
  expect(idsOf(orders(...selection))).toBe(ids)
  expect(totalOf(orders(...selection))).toBe(total)
})

test.each([
  [{ pay_method: 'WeChat' }, '套餐', '微信'],
  [{ order_type: 'recharge', pay_method: 'balance' }, '充值', '余额'],
  [{ order_type: 'other', pay_method: '', pay_type: '3' }, '其他', '线下转账'],
  [{ order_type: '' }, '套餐', '-'],
])('%o in words', (order, type, method) => {
  const [one] = orders(order)
  expect([typeLabel(one!), methodLabel(one!)]).toEqual([type, method])
})
