/** Payments to the platform: for packages, gig tasks (in advance), wages and wallet top-ups. */
import type { Code, PackageOrder, PayMethod, Quotas } from '../../src/api/index.ts'
import { InvoiceStatus, PayStatus, PayType } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { shareWithAgent } from './agents.ts'
import { dateText, seconds } from './clock.ts'
import type { Invoice } from './invoices.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { centsOf, addEntry, refund, yuanOf } from './wallets.ts'

export type PayDriver = PayMethod['driver']
export interface Order {
  id: number
  order_no: string
  owner: Account
  order_type: NonNullable<PackageOrder['order_type']>
  order_desc: string
  /** Id of the task order or payroll batch that it pays; 0 for other types. */
  related_id: number
  /** The quotas that a package adds. */
  quotas?: Written<Quotas>
  amount: string
  pay_status: Code<typeof PayStatus>
  pay_method: '' | PayDriver
  /** Picture of the receipt for a bank transfer. */
  cert: string
  remarks: string
  /** Staff still have to check whether its bank transfer has arrived, even if the order is paid or cancelled by then. */
  isTransferOpen: boolean
  /** The payment methods by which money has arrived. Each counts once. */
  receivedBy: Set<PayDriver>
  paytime: number
  createtime: number
  /** The payment was returned to the wallet. */
  isRefunded: boolean
  /** The latest invoice that was requested. */
  invoice?: Invoice
  /** Called when the order is paid. */
  settle?: () => void
}
export const orders: Order[] = []
const newId = newIds()

/** The platform's bank account for transfers. */
export const corporate = {
  corporate_company: '淮安智聘人力资源有限公司',
  open_bank: '中国工商银行淮安清江浦支行',
  corporate_account: '1110 0123 0900 4567 890',
}

/** Refuses a receipt that has been used for another transfer. */
function checkVoucher(cert = ''): void {
  if (cert && orders.some((order) => order.cert === cert && (order.isTransferOpen || order.receivedBy.has('offline'))))
    throw new Refusal('该转账凭证已提交，请勿重复提交')
}

type Wanted = Pick<Order, 'order_type' | 'order_desc' | 'amount'> &
  Partial<Pick<Order, 'related_id' | 'quotas' | 'pay_method' | 'cert' | 'remarks' | 'settle'>>
export function placeOrder(owner: Account, wanted: Wanted): Order {
  checkVoucher(wanted.cert)
  const id = newId()
  const createtime = seconds()
  const order_no = `QV${dateText(createtime).replaceAll('-', '')}${id}`
  const amount = yuanOf(centsOf(wanted.amount))
  const order: Order = {
    related_id: 0,
    pay_method: '',
    cert: '',
    remarks: '',
    ...wanted,
    id,
    order_no,
    owner,
    amount,
    pay_status: PayStatus.pending,
    isTransferOpen: wanted.pay_method === 'offline',
    receivedBy: new Set(),
    paytime: 0,
    createtime,
    isRefunded: false,
  }
  orders.unshift(order)
  return order
}

export const typeTexts = { package: '套餐', gig: '零工', payroll: '工资', recharge: '充值' }
const nameOf = ({ order_type, order_desc }: Order) => `${typeTexts[order_type]}订单：${order_desc}`

function returnToWallet(order: Order): void {
  refund(order.owner, order.amount, `退款 ${nameOf(order)}`)
  notify(order.owner, '款项已存入钱包', { content: `${nameOf(order)} ¥${order.amount}` })
}
/** Records a payment, once for each method. If the order is already paid or cancelled, the money goes into the wallet. */
export function settleOrder(order: Order, driver: PayDriver): void {
  if (order.receivedBy.has(driver)) return
  order.receivedBy.add(driver)
  if (order.pay_status !== PayStatus.pending) {
    order.isRefunded ||= order.pay_status === PayStatus.calledOff
    return returnToWallet(order)
  }
  Object.assign(order, { pay_method: driver, pay_status: PayStatus.paid, paytime: seconds() })
  order.settle?.()
  if (order.order_type === 'package') shareWithAgent(order.owner, order.amount)
}
/** Returns the payment of a paid order to the wallet, once. */
export function refundOrder(order: Order): void {
  if (order.pay_status !== PayStatus.paid || order.isRefunded) return
  order.isRefunded = true
  returnToWallet(order)
}
/** Cancels an order that isn't paid yet. */
export function cancelOrder(order: Order): void {
  if (order.pay_status === PayStatus.pending) order.pay_status = PayStatus.calledOff
}

export function checkPending({ pay_status }: Order): void {
  if (pay_status !== PayStatus.pending) throw new Refusal(pay_status !== PayStatus.calledOff ? '订单已支付' : '订单已取消')
}
export function payFromWallet(order: Order): void {
  checkPending(order)
  if (order.order_type === 'recharge') throw new Refusal('充值不能使用余额支付')
  addEntry(order.owner, `-${order.amount}`, nameOf(order))
  settleOrder(order, 'balance')
}
/** Switches the order to a bank transfer. The receipt can follow later. */
export function awaitTransfer(order: Order, cert = order.cert): void {
  checkPending(order)
  if (cert !== order.cert) checkVoucher(cert)
  Object.assign(order, { pay_method: 'offline', cert, isTransferOpen: true })
}
/** Staff have checked whether the bank transfer has arrived. */
export function decideTransfer(order: Order, hasCome: boolean): void {
  if (!order.isTransferOpen) throw new Refusal('该转账已处理')
  order.isTransferOpen = false
  if (hasCome) settleOrder(order, 'offline')
  else cancelOrder(order)
}

function statusText({ pay_status, pay_method, cert, isRefunded, isTransferOpen }: Order): string {
  if (isRefunded) return '已退款'
  const isTransfer = pay_method === 'offline'
  if (pay_status === PayStatus.pending) return isTransfer ? (cert ? '审核中' : '待上传凭证') : '待支付'
  return pay_status !== PayStatus.calledOff ? '已支付' : isTransfer && !isTransferOpen ? '已拒绝' : '已取消'
}
const payTexts = { [PayType.online]: '微信支付', [PayType.alipay]: '支付宝支付', [PayType.transfer]: '线下支付' }
const payTypes = {
  '': PayType.online,
  wechat: PayType.online,
  balance: PayType.online,
  alipay: PayType.alipay,
  offline: PayType.transfer,
}

export function shownOrder(order: Order): Written<PackageOrder> {
  const { id, order_no, order_type, order_desc, related_id, quotas, amount, pay_status, pay_method } = order
  const { cert, paytime, createtime, invoice } = order
  const pay_type = payTypes[pay_method]
  return {
    id,
    order_no,
    order_type,
    related_id,
    ...quotas,
    pay_status,
    pay_method,
    pay_type,
    cert,
    paytime,
    createtime,
    ...(order_type === 'package' ? { package_name: order_desc } : { order_desc }),
    pay_status_text: statusText(order),
    pay_type_text: payTexts[pay_type],
    cert_up: Number(!!cert),
    ...(pay_type === PayType.transfer && corporate),
    pay_price: amount,
    total_price: amount,
    invoice_status: invoice?.status ?? InvoiceStatus.none,
    invoice_apply_id: invoice?.id ?? 0,
  }
}
