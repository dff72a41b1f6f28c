// @vitest-environment node
import { expect, test } from 'vitest'
import { addAccount } from './accounts.ts'
import { addCompany } from './companies.ts'
import { askForInvoice, deleteTitle, issueInvoice, refuseInvoice, saveTitle, titlesOf } from './invoices.ts'
import { awaitTransfer, cancelOrder, payFromWallet, refundOrder, settleOrder, shownOrder } from './orders.ts'
import { orderPackage, packages } from './packages.ts'
import { balanceText, enter } from './wallets.ts'

/** A company with money for two of the smallest packages, and a bit. */
function buyer() {
  const owner = addAccount({ group_id: 2, mobile: '' })
  const { quota } = addCompany(owner)
  enter(owner, '200', '充值')
  return { owner, quota, buy: () => orderPackage(owner, packages[0]!) }
}

test('a package is paid once, and adds what it holds once', () => {
  const { owner, quota, buy } = buyer()
  const before = quota.job_num_limit
  const order = buy()
  payFromWallet(order)
  expect(() => payFromWallet(order)).toThrow('订单已支付')
  expect([quota.job_num_limit - before, balanceText(owner), shownOrder(order).pay_status]).toEqual([2, '101.00', 2])
  // Its payment by phone comes as well.
  settleOrder(order, 'wechat')
  expect([quota.job_num_limit - before, balanceText(owner), shownOrder(order).pay_method]).toEqual([2, '200.00', 'balance'])

  payFromWallet(buy())
  payFromWallet(buy())
  const third = buy()
  expect(() => payFromWallet(third)).toThrow('余额不足')
  expect(shownOrder(third).pay_status).toBe(1)
})

test('money that comes for an order which was called off goes into the wallet', () => {
  const { owner, quota, buy } = buyer()
  const before = quota.job_num_limit
  const order = buy()
  awaitTransfer(order, 'slip.png')
  expect(shownOrder(order)).toMatchObject({ pay_type: 3, cert_up: 1, pay_status_text: '审核中' })
  cancelOrder(order)
  expect(() => awaitTransfer(order)).toThrow('订单已取消')
  settleOrder(order)
  expect([quota.job_num_limit, balanceText(owner), shownOrder(order).pay_status_text]).toEqual([before, '299.00', '已退款'])
})

const title = { title_type: 2, name: '云仓', tax_no: '91', email: '', address: '', phone: '', bank_name: '', bank_account: '' }

test('a paid order has one invoice; after a refusal one may ask again', () => {
  const { owner, buy } = buyer()
  expect(() => saveTitle(owner, { ...title, tax_no: ' ', is_default: 1 })).toThrow('税号')
  const [first, second] = [1, 1].map((is_default) => saveTitle(owner, { ...title, is_default }))
  expect(titlesOf(owner).map(({ form }) => form.is_default)).toEqual([0, 1])

  const [paid, pending, refunded] = [buy(), buy(), buy()]
  for (const order of [paid!, refunded!]) settleOrder(order, 'wechat')
  refundOrder(refunded!)
  for (const order of [pending!, refunded!]) expect(() => askForInvoice(owner, [paid!, order], second!)).toThrow()
  const refused = askForInvoice(owner, [paid!], first!)
  expect(() => askForInvoice(owner, [paid!], second!)).toThrow()
  refuseInvoice(refused)
  const issued = askForInvoice(owner, [paid!], second!)
  deleteTitle(second!)
  issueInvoice(issued, '/files/a.pdf')
  expect(() => refuseInvoice(issued)).toThrow('已处理')
  expect([shownOrder(paid!).invoice_status, shownOrder(paid!).invoice_apply_id, issued.title.name]).toEqual([
    2,
    issued.id,
    '云仓',
  ])
})
