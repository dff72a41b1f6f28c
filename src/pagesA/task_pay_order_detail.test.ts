/*
 * Checks the words and times that `orderFacts` gives for paid, unpaid and unknown orders.
 */
import { expect, test } from 'vitest'
import type { TaskOrder } from '@/api'
import { orderFacts } from './task_pay_order_detail'

/**
 * Built from local parts, so the expected text holds in any time zone. Month 2 is March, and the
 * service's times are in seconds.
 */
const time = new Date(2025, 2, 7, 9, 5).getTime() / 1000
test.each([
  [
    { amount: '12.5', method: 'offline', status: 2, createtime: time },
    ['￥12.50', '线下转账', '审核中', '创建时间', '2025-03-07 09:05'],
  ],
  [
    { sn: 'LG1', method_text: '钱包', status: '1', pay_time: time, createtime: 1 },
    ['￥0.00', '钱包', '已支付', '支付时间', '2025-03-07 09:05'],
  ],
  [{ amount: 'x', method: 'cash', status: 7, pay_time: 0 }, ['￥0.00', '--', '--']],
])('the order %o in words', (order, [amount, method, state, ...time]) => {
  // An order without any time has `false` in place of that fact. The order number comes first and
  // is not compared.
  const facts = orderFacts(order as unknown as TaskOrder).filter((fact) => !!fact)
  expect(facts.slice(1, 4).map(([, value]) => value)).toEqual([amount, method, state])
  expect(facts[4]?.slice(0, 2) ?? []).toEqual(time)
})
