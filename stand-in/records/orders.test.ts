// @vitest-environment node
import { expect, test } from 'vitest'
import { addAccount } from './accounts.ts'
import { addCompany, companyOf } from './companies.ts'
import { acceptStart, confirmStart, inviteToStart } from './employments.ts'
import { askForInvoice, deleteTitle, issueInvoice, refuseInvoice, saveTitle, titlesOf } from './invoices.ts'
import {
  awaitTransfer,
  cancelOrder,
  decideTransfer,
  orders,
  payFromWallet,
  refundOrder,
  settleOrder,
  shownOrder,
  type Order,
} from './orders.ts'
import { orderPackage, packages } from './packages.ts'
import {
  editPayslip,
  generateBatch,
  orderWages,
  payFromWallet as payWages,
  payslipsIn,
  sendPayslips,
  signPayslip,
} from './payrolls.ts'
import { orderRecharge } from './recharges.ts'
import { resumeOf } from './resumes.ts'
import { addEntry, balanceText } from './wallets.ts'

/** A company whose wallet can pay for two of the smallest packages. */
function buyer() {
  const owner = addAccount({ group_id: 2, mobile: '' })
  const { quota } = addCompany(owner)
  // The money is entered directly, without a top-up order, so the owner's list of orders starts
  // empty. A later test relies on this.
  addEntry(owner, '200', '充值')
  return { owner, quota, buy: () => orderPackage(owner, packages[0]!) }
}

test('a package is paid once, and adds its quotas once', () => {
  const { owner, quota, buy } = buyer()
  // The quota object is changed in place, so the number has to be copied before anything is paid.
  const before = quota.job_num_limit
  const order = buy()
  payFromWallet(order)
  expect(() => payFromWallet(order)).toThrow('订单已支付')
  // The package costs 99, so 200 becomes 101. The refused second payment took nothing, because the
  // status is checked before the wallet is charged.
  expect([quota.job_num_limit - before, balanceText(owner), shownOrder(order).pay_status]).toEqual([2, '101.00', 2])
  // A second payment arrives, by WeChat.
  settleOrder(order, 'wechat')
  expect([quota.job_num_limit - before, balanceText(owner), shownOrder(order).pay_method]).toEqual([2, '200.00', 'balance'])

  // Two purchases leave 200 - 99 - 99 = 2. The third fails while the wallet is charged, before the
  // order is settled, so it stays pending with status 1.
  payFromWallet(buy())
  payFromWallet(buy())
  const third = buy()
  expect(() => payFromWallet(third)).toThrow('余额不足')
  expect(shownOrder(third).pay_status).toBe(1)
})

// Each row changes the order between the submission of the transfer and the decision on it. If the
// order still waits, the transfer pays it and the wallet keeps 200. If it was called off, the
// money is returned: 200 + 99 = 299. If the wallet paid, 101 + 99 = 200.
test.each<[string, (order: Order) => void, granted: number, left: string]>([
  ['still waits', () => {}, 2, '200.00'],
  ['was called off', cancelOrder, 0, '299.00'],
  ['was paid from the wallet', payFromWallet, 2, '200.00'],
])('a bank transfer can be decided once if its order %s', (_, step, granted, left) => {
  const { owner, quota, buy } = buyer()
  const before = quota.job_num_limit
  const order = buy()
  // The receipt is named after the order because the orders of earlier rows remain in the shared
  // list, and a receipt used there would be refused.
  awaitTransfer(order, `${order.id}.png`)
  step(order)
  expect(order.isTransferOpen).toBe(true)
  decideTransfer(order, true)
  // The first decision closes the transfer, so neither answer is accepted afterwards.
  for (const hasCome of [true, false]) expect(() => decideTransfer(order, hasCome)).toThrow('已处理')
  expect([quota.job_num_limit - before, balanceText(owner)]).toEqual([granted, left])
})

test('a missing bank transfer doesn’t undo another payment; a receipt can’t be used for two orders', () => {
  const { owner, quota, buy } = buyer()
  const before = quota.job_num_limit
  const [order, other] = [buy(), buy()]
  awaitTransfer(order, 'once.png')
  expect(() => awaitTransfer(other, 'once.png')).toThrow('该转账凭证已提交')
  payFromWallet(order)
  // A transfer that hasn't come cancels the order only while it is pending. This one is already
  // paid from the wallet, so it keeps status 2 and its quotas.
  decideTransfer(order, false)
  expect([quota.job_num_limit - before, balanceText(owner), shownOrder(order).pay_status]).toEqual([2, '101.00', 2])
})

test('a top-up is credited once, however often the payment service reports it', () => {
  const { owner } = buyer()
  // Ordering the second top-up calls off the first, which is still unpaid; hence its status 0.
  const [old, order] = [orderRecharge(owner, '50', 'wechat'), orderRecharge(owner, '80.5', 'alipay')]
  // The second report stops at the set of methods already received, so 80.50 is added once: 200 +
  // 80.50 = 280.50.
  for (let i = 0; i < 2; i++) settleOrder(order, 'alipay')
  expect([old.pay_status, order.pay_status, balanceText(owner)]).toEqual([0, 2, '280.50'])
})

/** Two signed payslips of 60 yuan each, to be paid through the platform. */
function wages() {
  const { owner } = buyer()
  const company = companyOf(owner)
  const terms = { type: 4, entry_date: '2026-11-02', salary_amount: '60', probation_months: 0, position: '分拣员' } as const
  for (let i = 0; i < 2; i++) {
    const employment = inviteToStart(company, resumeOf(addAccount({ group_id: 1, mobile: '' })), terms)
    acceptStart(employment)
    confirmStart(employment)
  }
  const slips = payslipsIn(generateBatch(company, '2026-11'))
  // One day worked of one scheduled gives the full base salary of 60.
  for (const slip of slips) editPayslip(slip, { work_days: 1, scheduled_days: 1, items: { base_salary: 60 } })
  sendPayslips(slips)
  for (const slip of slips) signPayslip(slip, 'a', 'b')
  // Reads the balances anew at each call: the company's first, then the workers' in the order of
  // their payslips.
  const balances = () => [owner, ...slips.map(({ employment }) => employment.resume.owner)].map((one) => balanceText(one))
  return { owner, slips, balances }
}

test('wages are paid once, even if both the wallet and WeChat are used', () => {
  const { owner, slips, balances } = wages()
  // This order is left unpaid while the wallet pays the same payslips through an order of its own.
  const late = orderWages(slips)
  payWages(slips)
  expect(() => payWages(slips)).toThrow('已变化')
  expect(balances()).toEqual(['80.00', '60.00', '60.00'])
  // The late 120 finds its order called off and returns to the company, 80 + 120 = 200. The
  // workers aren't paid again.
  settleOrder(late, 'wechat')
  expect(balances()).toEqual(['200.00', '60.00', '60.00'])
  const listed = orders.filter((order) => order.owner === owner).map(shownOrder)
  // New orders go to the front of the list, so the wallet's paid order comes before the older one
  // that was called off.
  expect(listed.map(({ order_type, pay_price, pay_status }) => [order_type, pay_price, pay_status])).toEqual([
    ['payroll', '120.00', 2],
    ['payroll', '120.00', 0],
  ])
})

test('with too little money in the wallet nobody is paid, and no order is left', () => {
  const { owner, slips, balances } = wages()
  // Leaves 200 - 81 = 119, one yuan less than the wages of 120.
  addEntry(owner, '-81', '')
  expect(() => payWages(slips)).toThrow('余额不足')
  expect([balances(), orders.filter((order) => order.owner === owner)]).toEqual([['119.00', '0.00', '0.00'], []])
})

test('a payment for a cancelled order goes into the wallet', () => {
  const { owner, quota, buy } = buyer()
  const before = quota.job_num_limit
  const order = buy()
  awaitTransfer(order, 'slip.png')
  expect(shownOrder(order)).toMatchObject({ pay_type: 3, cert_up: 1, pay_status_text: '审核中' })
  cancelOrder(order)
  expect(() => awaitTransfer(order)).toThrow('订单已取消')
  // Cancelling leaves the transfer open, so it can still be decided. The money that arrives marks
  // the cancelled order as refunded and adds no quotas.
  decideTransfer(order, true)
  expect([quota.job_num_limit, balanceText(owner), shownOrder(order).pay_status_text]).toEqual([before, '299.00', '已退款'])
})

/**
 * Type 2 needs a tax number, and one of spaces counts as missing. Type 1 can't be used for an
 * invoice of type 2.
 */
const title = { title_type: 2, name: '云仓', tax_no: '91', email: '', address: '', phone: '', bank_name: '', bank_account: '' }

test('a paid order has one invoice, which can be requested again after a refusal', () => {
  const { owner, buy } = buyer()
  expect(() => saveTitle(owner, { ...title, tax_no: ' ', is_default: 1 })).toThrow('税号')
  const [first, second] = [1, 1].map((is_default) => saveTitle(owner, { ...title, is_default }))
  // Saving a second default title takes the mark from the first, so there is one default at a
  // time.
  expect(titlesOf(owner).map(({ form }) => form.is_default)).toEqual([0, 1])

  const [paid, pending, refunded] = [buy(), buy(), buy()]
  for (const order of [paid, refunded]) settleOrder(order, 'wechat')
  refundOrder(refunded)
  // One order that is unpaid or refunded makes the whole request fail. The paid order beside it
  // stays free for the requests below.
  for (const order of [pending, refunded]) expect(() => askForInvoice(owner, [paid, order], second!)).toThrow()
  const personal = saveTitle(owner, { ...title, title_type: 1, is_default: 0 })
  expect(() => askForInvoice(owner, [paid], personal, { invoice_type: 2 })).toThrow('普通发票')
  const refused = askForInvoice(owner, [paid], first!)
  expect(() => askForInvoice(owner, [paid], second!)).toThrow()
  refuseInvoice(refused)
  const late = buy()
  settleOrder(late, 'wechat')
  const hopeless = askForInvoice(owner, [late], second!)
  // The refund comes after the request, so the order's state has to be checked again when the
  // invoice is issued.
  refundOrder(late)
  expect(() => issueInvoice(hopeless, '/files/a.pdf')).toThrow('订单已退款')

  const issued = askForInvoice(owner, [paid], second!)
  // The title is deleted before the invoice is issued, yet the invoice keeps its name.
  deleteTitle(second!)
  issueInvoice(issued, '/files/a.pdf')
  expect(() => refuseInvoice(issued)).toThrow('已处理')
  // The order points to the latest request, not to the one that was refused.
  expect([shownOrder(paid).invoice_status, shownOrder(paid).invoice_apply_id, issued.title.name]).toEqual([2, issued.id, '云仓'])
})
