import type { Corporate } from './common'
import type { Id, Switch } from './values'

/** How the platform can be paid. */
export interface PayMethod {
  code: string
  /** The road that the payment takes. */
  driver: 'wechat' | 'alipay' | 'balance' | 'offline'
  name: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.pay/methods': { verb: 'ASK'; takes: { scene: string }; gives: { list?: PayMethod[] } }
    /** Pays an order that is pending; for a transfer it only notes that one will come. */
    'dedozoda.pay/pay': {
      verb: 'POST'
      takes: Corporate & {
        order_id: Id
        platform: string
        /** A `PayType`. */
        pay_type: Id
        method_code?: string
      }
      /** `paid` when the wallet has settled it; else what the phone pays with, wrapped or as it is. */
      gives: { paid?: Switch; pay_info?: unknown } | null
    }
  }
}
