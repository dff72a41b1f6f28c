/*
 * Checks the status text and tone of an order, the screen that a tap on it opens, and the name of
 * its payment method. Codes are given as numbers and strings alike.
 */
import { expect, test } from 'vitest'
import type { PackageOrder } from '@/api'
import { methodLabel, stateOf, targetOf } from './order_manage'

const order = (given: object) => ({ id: 7, ...given }) as PackageOrder

// Any one of pay_type 3, the method "offline" or cert_up marks a transfer, and its wording then
// replaces pay_status_text. That holds for the unknown status 5 as well, which gives an empty text
// and not "?".
test.each([
  [{ pay_status: 1, pay_type: 1, pay_status_text: '待支付' }, '待支付', 'bad'],
  [{ pay_status: '2', pay_type: 2, pay_status_text: '已支付' }, '已支付', 'good'],
  [{ pay_status: 0, pay_status_text: '已取消' }, '已取消', 'none'],
  [{ pay_status_text: '处理中' }, '处理中', 'none'],
  [{ pay_status: 1, pay_type: '3', pay_status_text: '待支付' }, '审核中', 'wait'],
  [{ pay_status: '2', pay_method: 'offline' }, '审核通过', 'good'],
  [{ pay_status: '0', pay_type: 1, cert_up: 1 }, '已拒绝', 'bad'],
  [{ pay_status: 5, pay_type: 3, pay_status_text: '?' }, '', 'none'],
])('the order %o has the status "%s"', (given, words, tone) => expect(stateOf(order(given))).toEqual([words, tone]))

// Package orders open by their own id 7, the others by related_id, which is passed on unconverted:
// '3' stays a string. A related_id of 0 opens nothing.
test.each([
  [{ order_type: 'package', related_id: 3 }, 'pages/company/order_detail', { order_id: 7 }],
  [{ order_type: 'gig', related_id: '3' }, 'pagesA/task_pay_order_detail', { order_id: '3' }],
  [{ order_type: 'payroll', related_id: 3 }, 'pages/company/payroll_batch_detail', { id: 3 }],
  [{ order_type: 'gig', related_id: 0 }, undefined, undefined],
  [{ order_type: 'payroll' }, undefined, undefined],
  [{ order_type: 'recharge', related_id: 3 }, undefined, undefined],
])('a tap on %o opens %s', (given, route, query) => expect(targetOf(order(given))).toEqual(route && { route, query }))

test('the payment method has a Chinese name, or its own code', () =>
  expect(['alipay', 'offline', 'card', '', undefined].map((pay_method) => methodLabel(order({ pay_method })))).toEqual([
    '支付宝',
    '线下转账',
    'card',
    '-',
    '-',
  ]))
