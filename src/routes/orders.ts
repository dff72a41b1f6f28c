/** Orders and invoices. */
import type { Id } from '@/api'

export interface Orders {
  'pages/company/order_detail': { query: { order_id: Id } }
  /** Without `id` it adds a new title. */
  'pages/user/invoice_title_form': { query: { id?: Id } }
  /** The order's id, in either key. */
  'pages/user/invoice_apply': { query: { order_id?: Id; id?: Id } }
  'pages/user/invoice_detail': { query: { id: Id } }
}
