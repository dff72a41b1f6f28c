/*
 * Offers the payment methods and starts the payment of an order. `driverOf` turns the submitted
 * type and method code into a driver, and the driver decides the path: the wallet pays at once, a
 * transfer waits for its proof, and the others settle through a callback.
 */
import type { PayMethod } from '../../src/api/index.ts'
import { PayType } from '../../src/records/codes/money.ts'
import { payInfo } from '../outside/payments.ts'
import { awaitTransfer, checkPending, payFromWallet, settleOrder } from '../records/orders.ts'
import { Refusal } from '../refusal.ts'
import { answer } from '../service.ts'
import { ownOrder } from './package_order.ts'

const methods: PayMethod[] = [
  { code: 'wechat_app', driver: 'wechat', name: '微信支付' },
  { code: 'alipay_app', driver: 'alipay', name: '支付宝' },
  { code: 'balance', driver: 'balance', name: '余额支付' },
  { code: 'bank', driver: 'offline', name: '对公转账' },
]
answer('ASK', 'dedozoda.pay/methods', () => ({ list: methods }))

/** The payment driver for a `PayType` and the code of a method. */
export function driverOf(pay_type: string, code = ''): PayMethod['driver'] {
  // Online payment goes to wechat unless the code is 'balance'. An unknown type finds no entry and
  // is refused below.
  const driver = {
    [PayType.online]: code === 'balance' ? code : 'wechat',
    [PayType.alipay]: 'alipay',
    [PayType.transfer]: 'offline',
  }[pay_type] as PayMethod['driver'] | undefined
  if (!driver) throw new Refusal('请选择支付方式')
  return driver
}

answer('POST', 'dedozoda.pay/pay', ({ order_id, pay_type, method_code }, { me, setMessage }) => {
  const order = ownOrder(order_id, me)
  const driver = driverOf(pay_type, method_code)
  if (driver === 'balance') {
    payFromWallet(order)
    return { paid: true }
  }
  if (driver === 'offline') {
    // No proof is passed yet; `up_cert` makes the same call later with one.
    awaitTransfer(order)
    setMessage('请按收款信息转账，并上传凭证')
    return {}
  }
  // This comes before `payInfo`, so that no payment starts for an order that fails the check. The
  // order is settled when the callback runs, not in this request.
  checkPending(order)
  return { pay_info: payInfo(driver, () => settleOrder(order, driver)) }
})
