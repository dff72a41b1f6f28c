import type { Corporate, Page } from './common'
import type { Quotas } from './package'
import type { Id, Maybe, Numeric, Switch } from './values'

/** Whatever an account pays the platform for. */
export interface PackageOrder extends Quotas, Corporate {
  id: Id
  order_no?: string
  order_type?: 'package' | 'gig' | 'payroll' | 'recharge'
  /** The prepayment of a task, or the wages, that it is about. */
  related_id?: Id
  package_name?: string
  /** What other orders are about. */
  order_desc?: string
  /** A `PayStatus`; of a transfer: refused, under review, accepted. */
  pay_status?: Numeric
  pay_status_text?: string
  /** The road of the payment; empty while there is none. */
  pay_method?: string
  /** A `PayType`. */
  pay_type?: Numeric
  pay_type_text?: string
  /** The voucher of a transfer has been handed in. */
  cert_up?: Switch
  cert?: string
  pay_price?: Numeric
  total_price?: Numeric
  /** Seconds since the epoch. */
  paytime?: Numeric | ''
  createtime?: Numeric
  /** An `InvoiceStatus`. */
  invoice_status?: Numeric
  invoice_apply_id?: Id
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.package_order/lists': {
      verb: 'GET'
      /** `state` -1 stands for all. */
      takes: { page: number; state?: number; order_type?: string }
      gives: Page<PackageOrder>
    }
    'dedozoda.package_order/detail': { verb: 'GET'; takes: { order_id: Id }; gives: Maybe<PackageOrder> }
    'dedozoda.package_order/cancel': { verb: 'POST'; takes: { package_order_id: Id } }
    'dedozoda.package_order/up_cert': { verb: 'POST'; takes: { package_order_id: Id; cert: string } }
  }
}
