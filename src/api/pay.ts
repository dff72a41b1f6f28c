import type { Corporate } from './common'
import type { Id, Switch } from './values'

/** A payment method that the user can choose. */
export interface PayMethod {
  /** The id of the method, sent as `method_code`. */
  code: string
  /** How the payment is made: `balance` from the wallet, `offline` by bank transfer. */
  driver: 'wechat' | 'alipay' | 'balance' | 'offline'
  name: string
}

declare module './endpoints' {
  interface Endpoints {
    /** The methods for an occasion such as `package`, `recharge` or `task_deposit`. */
    'dedozoda.pay/methods': { verb: 'ASK'; takes: { scene: string }; gives: { list?: PayMethod[] } }
    /** Pays a pending order. For a bank transfer it only announces that the money will come. */
    'dedozoda.pay/pay': {
      verb: 'POST'
      takes: Corporate & {
        order_id: Id
        platform: string
        /** A `PayType`. */
        pay_type: Id
        method_code?: string
      }
      /** `paid`: paid from the wallet. Otherwise the parameters for the payment app, in `pay_info` or as `data` itself. */
      gives: { paid?: Switch; pay_info?: unknown } | null
    }
  }
}
