/** What accounts have bought from the platform, and its invoices. */
import type { Id } from '@/api'

export interface Orders {
  'pages/company/order_detail': { query: { order_id: Id } }
  /** Without an id the title is a new one. */
  'pages/user/invoice_title_form': { query: { id?: Id } }
  /** For one order, under either name. */
  'pages/user/invoice_apply': { query: { order_id?: Id; id?: Id } }
  'pages/user/invoice_detail': { query: { id: Id } }
}
