import type { Page } from './common'
import type { PackageOrder } from './package_order'
import type { Id, Maybe, Numeric, Switch } from './values'

/** Whom an invoice is made out to. */
export interface InvoiceTitle {
  id: Id
  /** A `TitleType`. */
  title_type?: Numeric
  name?: string
  tax_no?: string
  email?: string
  address?: string
  phone?: string
  bank_name?: string
  bank_account?: string
  is_default?: Switch
}

/** An application for one invoice, and the invoice once it is issued. */
export interface InvoiceApply {
  id: Id
  apply_no?: string
  /** An `InvoiceStatus`. */
  status?: Numeric
  status_text?: string
  title_name?: string
  order_no?: string
  order_type_text?: string
  amount?: Numeric
  createtime?: Numeric
  invoice_type_text?: string
  tax_no?: string
  email?: string
  apply_remark?: string
  audit_remark?: string
  invoice_no?: string
  invoice_time_text?: string
  invoice_file?: string
}

interface Asked {
  invoice_title_id: Id
  /** An `InvoiceType`. */
  invoice_type: number
  apply_remark: string
}
interface Made {
  apply?: { id?: Id }
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.invoice/title_lists': { verb: 'GET'; gives: { list?: InvoiceTitle[] } }
    /** Without an id it is a new one. */
    'dedozoda.invoice/title_save': {
      verb: 'POST'
      takes: Omit<InvoiceTitle, 'title_type' | 'is_default'> & { title_type: number; is_default: number }
    }
    'dedozoda.invoice/title_del': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.invoice/apply_lists': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<InvoiceApply> }
    /** What can still be invoiced; of the last so many days, 0 for all. */
    'dedozoda.invoice/apply_order_lists': {
      verb: 'GET'
      takes: { page: number; pagesize: number; date_days: number; order_type: string }
      gives: Page<PackageOrder> & { last_page?: Numeric }
    }
    /** The ids of the orders, joined by commas. */
    'dedozoda.invoice/apply_batch_submit': { verb: 'POST'; takes: Asked & { order_ids: string }; gives: Made }
    'dedozoda.invoice/apply_submit': { verb: 'POST'; takes: Asked & { order_id: Id }; gives: Made }
    'dedozoda.invoice/apply_detail': { verb: 'GET'; takes: { id: Id }; gives: { row?: Maybe<InvoiceApply> } }
  }
}
