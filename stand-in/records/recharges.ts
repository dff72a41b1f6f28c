/** Wallet top-ups. */
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { cancelOrder, orders, placeOrder, type Order, type PayDriver } from './orders.ts'
import { centsOf, addEntry } from './wallets.ts'

export function orderRecharge(owner: Account, amount: string, pay_method: PayDriver, cert = ''): Order {
  if (centsOf(amount) < 100) throw new Refusal('充值金额最低1元')
  const order = placeOrder(owner, {
    order_type: 'recharge',
    order_desc: '钱包充值',
    amount,
    pay_method,
    cert,
    settle: () => addEntry(owner, amount, order.pay_method === 'offline' ? '对公转账充值' : '在线充值'),
  })
  // The new order replaces earlier unpaid ones, except for bank transfers that staff still have to check.
  for (const old of orders)
    if (old !== order && old.owner === owner && old.order_type === 'recharge' && !old.isTransferOpen) cancelOrder(old)
  return order
}
