/*
 * Lists, shows and cancels the caller's orders and takes the proof of a bank transfer. Single
 * orders are found through `ownOrder`, which payment uses too, so an id from another owner does
 * not match.
 */
import { PayStatus } from '../../src/records/codes/money.ts'
import type { Account } from '../records/accounts.ts'
import { awaitTransfer, cancelOrder, orders, shownOrder } from '../records/orders.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

export const ownOrder = (id: string, me: Account) => find(orders, id, ({ owner }) => owner === me)

/** Without a `state`, lists only orders of packages, and no cancelled ones. */
answer('GET', 'dedozoda.package_order/lists', ({ state, order_type = state ? '' : 'package', ...query }, { me }) => {
  // State '-1' matches every payment status, and other values must equal the status as text. When
  // a state is given, `order_type` defaults to empty and all types are listed.
  const wanted = orders.filter(
    (order) =>
      order.owner === me &&
      (state ? state === '-1' || String(order.pay_status) === state : order.pay_status !== PayStatus.calledOff) &&
      (!order_type || order.order_type === order_type),
  )
  return page(wanted.map(shownOrder), query)
})
answer('GET', 'dedozoda.package_order/detail', ({ order_id }, { me }) => shownOrder(ownOrder(order_id, me)))
answer('POST', 'dedozoda.package_order/cancel', ({ package_order_id }, { me }) => {
  const order = ownOrder(package_order_id, me)
  // Only a pending order can be cancelled; the test comes before `cancelOrder`, so a refusal
  // changes nothing.
  if (order.pay_status !== PayStatus.pending) throw new Refusal('订单已处理，不能取消')
  cancelOrder(order)
})
answer('POST', 'dedozoda.package_order/up_cert', ({ package_order_id, cert }, { me }) => {
  if (!cert) throw new Refusal('请先上传凭证')
  awaitTransfer(ownOrder(package_order_id, me), cert)
})
