/** What accounts pay the platform for: packages, tasks in advance, wages by WeChat, and money for their wallets. */
import type { Account } from './accounts.ts'
import { dateText, seconds } from './clock.ts'
import { idsFrom } from './lists.ts'
import { giveBack } from './wallets.ts'

export interface Order {
  id: number
  order_no: string
  owner: Account
  order_type: 'package' | 'gig' | 'payroll' | 'recharge'
  order_desc: string
  /** What it pays for, where that has a page of its own. */
  related_id: number
  amount: string
  /** 0 called off, 1 pending, 2 paid */
  pay_status: number
  pay_method: '' | 'wechat' | 'alipay' | 'balance' | 'offline'
  /** The picture that proves a transfer. */
  cert: string
  paytime: number
  createtime: number
  /** What the payment brings about. */
  settle: () => void
}
export const orders: Order[] = []
const newId = idsFrom(16001)

type Wanted = Pick<Order, 'order_type' | 'order_desc' | 'amount' | 'settle'> &
  Partial<Pick<Order, 'related_id' | 'pay_method' | 'cert'>>
export function placeOrder(owner: Account, wanted: Wanted): Order {
  const id = newId()
  const createtime = seconds()
  const order_no = `QV${dateText(createtime).replaceAll('-', '')}${id}`
  const order = {
    related_id: 0,
    pay_method: '' as const,
    cert: '',
    ...wanted,
    id,
    order_no,
    owner,
    pay_status: 1,
    paytime: 0,
    createtime,
  }
  orders.unshift(order)
  return order
}

/** The money has come. What comes for an order that is paid or called off goes into the wallet. */
export function settleOrder(order: Order, method = order.pay_method): void {
  if (order.pay_status !== 1) return giveBack(order.owner, order.amount, `订单退款：${order.order_desc}`)
  Object.assign(order, { pay_method: method, pay_status: 2, paytime: seconds() })
  order.settle()
}
export function cancelOrder(order: Order): void {
  if (order.pay_status === 1) order.pay_status = 0
}
