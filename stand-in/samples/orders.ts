/** Yuncang's orders of packages, and their invoices. These orders are created first, so that their ids don't change. */
import { InvoiceType, TitleType } from '../../src/records/codes/money.ts'
import { drawInvoice } from '../outside/invoices.ts'
import { daysAgo } from '../records/clock.ts'
import { askForInvoice, issueInvoice, refuseInvoice, saveTitle } from '../records/invoices.ts'
import { awaitTransfer, cancelOrder, decideTransfer, settleOrder, type Order } from '../records/orders.ts'
import { orderPackage, packages } from '../records/packages.ts'
import { chen, yuncang } from './cast.ts'

const { owner, info } = yuncang
/**
 * Takes the decision first and returns a function of the order, so that it fits the `step`
 * parameter of buy.
 */
const decided = (hasCome: boolean) => (order: Order) => decideTransfer(order, hasCome)
/**
 * An order with an empty pay_method is settled as a WeChat payment.
 */
const paid = (order: Order) => settleOrder(order, order.pay_method || 'wechat')
/**
 * `offer` is an index into packages, not an id. The step runs within the same past day as the
 * order; without one, the order stays as it was created.
 */
const buy = (days: number, offer: number, pay_method: Order['pay_method'] = 'wechat', step?: (order: Order) => void) =>
  daysAgo(days, () => {
    // Number drops trailing zeros for the slip path: '980.00' becomes 980.
    const { salesprice } = packages[offer]!
    const order = orderPackage(owner, packages[offer]!, {
      pay_method,
      cert: pay_method === 'offline' ? `slips/${days}/${Number(salesprice)}.svg` : '',
    })
    step?.(order)
    return order
  })

/**
 * These three are kept because invoices are requested for them below. The order of the calls is
 * the order of creation.
 */
const [season, trial, basic] = [buy(96, 3, 'offline', decided(true)), buy(70, 0, 'alipay', paid), buy(41, 1, 'wechat', paid)]
buy(20, 2, 'offline', decided(true))
buy(12, 1, 'wechat', paid)
buy(9, 4, 'offline', decided(false))
buy(6, 0, 'alipay', cancelOrder)
buy(2, 2, 'offline')
buy(1, 3, '', (order) => awaitTransfer(order))
buy(0.1, 1, 'wechat')

/**
 * Spread first in the personal titles, so that the fields after it override the empty ones.
 */
const blank = { email: '', address: '', phone: '', bank_name: '', bank_account: '' }
const title = saveTitle(owner, {
  title_type: TitleType.company,
  name: info.full_name ?? '',
  tax_no: info.license_no ?? '',
  email: 'caiwu@yuncang.example.com',
  address: '淮安市淮安区物流园3号',
  phone: '0517-83900001',
  bank_name: '中国银行淮安分行',
  bank_account: '4783 5829 0012',
  is_default: 1,
})
saveTitle(owner, { ...blank, title_type: TitleType.person, name: '周建国', tax_no: '', email: 'zhou@example.com', is_default: 0 })
/**
 * Each request has to be later than its purchase: bought 96 days ago, requested 90 and issued 88
 * days ago.
 */
const issued = daysAgo(90, () =>
  askForInvoice(owner, [season], title, { invoice_type: InvoiceType.special, apply_remark: '请备注“年度招聘服务费”' }),
)
daysAgo(88, () => issueInvoice(issued, drawInvoice(issued)))
const refused = daysAgo(60, () => askForInvoice(owner, [trial], title))
daysAgo(59, () => refuseInvoice(refused, '个人支付的订单请使用个人抬头'))
// Left without a decision, so this request stays open.
daysAgo(3, () => askForInvoice(owner, [basic], title, { apply_remark: '发到财务邮箱即可' }))

saveTitle(chen, {
  ...blank,
  title_type: TitleType.person,
  name: '陈晓雨',
  tax_no: '',
  email: 'chenxiaoyu@example.com',
  is_default: 1,
})
