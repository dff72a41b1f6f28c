/*
 * Checks the texts shown for orders and the fields sent for a payment, with codes that come as
 * numbers or as text.
 */
import { expect, test } from 'vitest'
import type { PackageOrder } from '@/api'
import { invoiceText, orderKind, payMethodLabel, payMethodFields } from './order'

/**
 * The rows give just the fields under test; the cast lets them pass as whole orders.
 */
const order = (given: object) => given as PackageOrder

// A known `pay_method` wins, then `pay_type_text`, then `pay_type`. The unknown method 'card'
// therefore falls through to type 3.
test.each([
  [{ pay_method: 'wechat', pay_type: 2 }, '微信支付'],
  [{ pay_method: 'alipay' }, '支付宝支付'],
  [{ pay_method: 'balance', pay_type: 1 }, '余额支付'],
  [{ pay_method: 'offline' }, '线下支付'],
  [{ pay_method: '', pay_type_text: '数字人民币', pay_type: 1 }, '数字人民币'],
  [{ pay_type: 1 }, '微信支付'],
  [{ pay_type: '2' }, '支付宝支付'],
  [{ pay_method: 'card', pay_type: '3' }, '线下支付'],
  [{ pay_type: 4 }, '-'],
  [{}, '-'],
])('%o was paid by %s', (given, words) => expect(payMethodLabel(order(given))).toBe(words))

// An empty driver is sent as type 1 and keeps its code; the offline driver sends an empty code
// instead of its own.
test.each([
  ['wechat', 'wechat_app', 1, 'wechat_app'],
  ['balance', 'balance', 1, 'balance'],
  ['alipay', 'alipay_app', 2, 'alipay_app'],
  ['offline', '__offline__', 3, ''],
  ['', 'gone', 1, 'gone'],
] as const)('a payment with the driver "%s" and the code "%s" is sent with the type %i', (driver, code, pay_type, method_code) =>
  expect(payMethodFields(driver, code)).toEqual({ pay_type, method_code }),
)

test('unknown codes have a default text', () => {
  expect([undefined, '2', 3, 9].map((invoice_status) => invoiceText(order({ invoice_status })))).toEqual([
    '未申请',
    '已开票',
    '已驳回',
    '未申请',
  ])
  expect(['gig', 'payroll', 'other'].map((order_type) => orderKind(order({ order_type }))[0])).toEqual(['零工', '工资', '其他'])
})
