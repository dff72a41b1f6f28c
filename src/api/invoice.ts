import type { Page } from './common'
import type { PackageOrder } from './package_order'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The recipient of an invoice, with their tax and bank data. */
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

/** A request for an invoice, and the invoice itself once it is issued. */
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

interface InvoiceRequest {
  invoice_title_id: Id
  /** An `InvoiceType`. */
  invoice_type: number
  apply_remark: string
}
interface CreatedRequest {
  apply?: { id?: Id }
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.invoice/title_lists': { verb: 'GET'; gives: { list?: InvoiceTitle[] } }
    /** `id`: 0 or empty for a new title */
    'dedozoda.invoice/title_save': {
      verb: 'POST'
      takes: Omit<InvoiceTitle, 'title_type' | 'is_default'> & { title_type: number; is_default: number }
    }
    'dedozoda.invoice/title_del': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.invoice/apply_lists': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<InvoiceApply> }
    /** The paid orders without an invoice. */
    'dedozoda.invoice/apply_order_lists': {
      verb: 'GET'
      /** `date_days`: limits the list to the last 7, 30 or 90 days; 0 for all. `order_type`: empty for all */
      takes: { page: number; pagesize: number; date_days: number; order_type: string }
      gives: Page<PackageOrder> & { last_page?: Numeric }
    }
    /** One invoice for several orders. `order_ids` are separated by commas. */
    'dedozoda.invoice/apply_batch_submit': {
      verb: 'POST'
      takes: InvoiceRequest & { order_ids: string }
      gives: CreatedRequest
    }
    'dedozoda.invoice/apply_submit': { verb: 'POST'; takes: InvoiceRequest & { order_id: Id }; gives: CreatedRequest }
    'dedozoda.invoice/apply_detail': { verb: 'GET'; takes: { id: Id }; gives: { row?: Maybe<InvoiceApply> } }
  }
}
