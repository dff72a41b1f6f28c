import type { Corporate, Page } from './common'
import type { Quotas } from './package'
import type { Id, Maybe, Numeric, Switch } from './values'

/** An order in the order centre: a package, or any other payment to the platform. */
export interface PackageOrder extends Quotas, Corporate {
  id: Id
  order_no?: string
  /** `gig` is the prepayment for a task, `payroll` the payment of wages, `recharge` money for the wallet. */
  order_type?: 'package' | 'gig' | 'payroll' | 'recharge'
  /** The `TaskOrder` or `PayrollBatch` that is paid. */
  related_id?: Id
  package_name?: string
  /** The description of any order that isn't a package. */
  order_desc?: string
  /** A `PayStatus`. For a bank transfer, its codes mean refused, in review and accepted. */
  pay_status?: Numeric
  pay_status_text?: string
  /** The `driver` of the chosen `PayMethod`; empty if none was chosen yet. */
  pay_method?: string
  /** A `PayType`. */
  pay_type?: Numeric
  pay_type_text?: string
  /** The receipt of a bank transfer was uploaded; `cert` is its picture. */
  cert_up?: Switch
  cert?: string
  pay_price?: Numeric
  total_price?: Numeric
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
      /** `state`: a `PayStatus`, or -1 for all */
      takes: { page: number; state?: number; order_type?: string }
      gives: Page<PackageOrder>
    }
    'dedozoda.package_order/detail': { verb: 'GET'; takes: { order_id: Id }; gives: Maybe<PackageOrder> }
    'dedozoda.package_order/cancel': { verb: 'POST'; takes: { package_order_id: Id } }
    /** Submits the receipt of a bank transfer. */
    'dedozoda.package_order/up_cert': { verb: 'POST'; takes: { package_order_id: Id; cert: string } }
  }
}
