/*
 * Lets an account keep its invoice titles, find paid orders that can still be billed and request
 * an invoice for one or several of them. Titles, orders and invoices are reached only through
 * their owner. Both ways of requesting end in `ask`, which looks up all records before anything is
 * created.
 */
import type { Code } from '../../src/api/index.ts'
import { InvoiceType } from '../../src/records/codes/money.ts'
import { seconds } from '../records/clock.ts'
import {
  askForInvoice,
  billedAmount,
  canBeInvoiced,
  deleteTitle,
  invoices,
  saveTitle,
  shownInvoice,
  titles,
  titlesOf,
} from '../records/invoices.ts'
import type { Account } from '../records/accounts.ts'
import { orders, shownOrder } from '../records/orders.ts'
import { answer, find, page } from '../service.ts'
import { ownOrder } from './package_order.ts'

const ownTitle = (id: string, me: Account) => find(titles, id, ({ owner }) => owner === me)

answer('GET', 'dedozoda.invoice/title_lists', (_, { me }) => ({ list: titlesOf(me).map(({ id, form }) => ({ id, ...form })) }))
answer('POST', 'dedozoda.invoice/title_save', (form, { me }) => {
  // Missing texts become empty strings, so a saved title has all its fields. On an edit this also
  // clears those that the request leaves out.
  const { id, title_type, is_default, name = '', tax_no = '', email = '' } = form
  const { address = '', phone = '', bank_name = '', bank_account = '' } = form
  const fields = { name, tax_no, email, address, phone, bank_name, bank_account }
  // An id of '0' or an empty one creates a title; any other must belong to the account.
  const title = Number(id) ? ownTitle(id, me) : undefined
  saveTitle(me, { ...fields, title_type: Number(title_type), is_default: Number(is_default) }, title)
})
answer('POST', 'dedozoda.invoice/title_del', ({ id }, { me }) => deleteTitle(ownTitle(id, me)))

answer('GET', 'dedozoda.invoice/apply_lists', (query, { me }) =>
  page(invoices.filter(({ owner }) => owner === me).map(shownInvoice), query),
)
answer('GET', 'dedozoda.invoice/apply_detail', ({ id }, { me }) => ({
  row: shownInvoice(find(invoices, id, ({ owner }) => owner === me)),
}))
answer('GET', 'dedozoda.invoice/apply_order_lists', ({ date_days, order_type, ...query }, { me }) => {
  // '7' goes back 604800 seconds from now. '0' gives 0, which every payment time passes, so there
  // is no limit.
  const since = Number(date_days) && seconds() - Number(date_days) * 86400
  const wanted = orders.filter(
    (order) =>
      order.owner === me && canBeInvoiced(order) && order.paytime >= since && (!order_type || order.order_type === order_type),
  )
  // `pay_price` comes after the spread so that the amount to be billed replaces the one from the
  // order.
  return page(
    wanted.map((order) => ({ ...shownOrder(order), pay_price: billedAmount(order) })),
    query,
  )
})

interface Asked {
  invoice_title_id: string
  invoice_type: string
  apply_remark?: string
}
function ask(me: Account, order_ids: string[], { invoice_title_id, invoice_type, apply_remark = '' }: Asked) {
  // Cuts a long remark to 200 characters instead of refusing it.
  const asked = { invoice_type: Number(invoice_type) as Code<typeof InvoiceType>, apply_remark: apply_remark.slice(0, 200) }
  // The set drops repeated ids, so '5,5' bills order 5 once.
  const wanted = [...new Set(order_ids)].map((id) => ownOrder(id, me))
  return { apply: { id: askForInvoice(me, wanted, ownTitle(invoice_title_id, me), asked).id } }
}
answer('POST', 'dedozoda.invoice/apply_batch_submit', ({ order_ids, ...asked }, { me }) => ask(me, order_ids.split(','), asked))
answer('POST', 'dedozoda.invoice/apply_submit', ({ order_id, ...asked }, { me }) => ask(me, [order_id], asked))
