/** Money that accounts pay into their own wallets. */
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { cancelOrder, orders, placeOrder, type Order, type Way } from './orders.ts'
import { centsOf, enter } from './wallets.ts'

export function orderRecharge(owner: Account, amount: string, pay_method: Way, cert = ''): Order {
  if (centsOf(amount) < 100) throw new Refusal('充值金额最低1元')
  const order = placeOrder(owner, {
    order_type: 'recharge',
    order_desc: '钱包充值',
    amount,
    pay_method,
    cert,
    settle: () => enter(owner, amount, order.pay_method === 'offline' ? '对公转账充值' : '在线充值'),
  })
  // Whoever tries again no longer means the one before.
  for (const old of orders)
    if (old !== order && old.owner === owner && old.order_type === 'recharge' && !old.isTransferOpen) cancelOrder(old)
  return order
}
