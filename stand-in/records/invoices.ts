/** Invoice titles (who an invoice is made out to) and requests for invoices. */
import type { Code, InvoiceApply, InvoiceTitle } from '../../src/api/index.ts'
import { InvoiceStatus, InvoiceType, PayStatus, TitleType } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { dateText, datetimeText, seconds } from './clock.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { typeTexts, type Order } from './orders.ts'
import { taskOrders } from './task-orders.ts'
import { centsOf, totalOf, yuanOf } from './wallets.ts'

/**
 * Manages invoice titles and takes requests for invoices from the request to the decision. A
 * request copies the title and links itself to its orders, and this link is what keeps an order
 * from being invoiced twice. While a request is under review its amount is computed from the
 * orders; issuing or refusing stores the amount, and amountOf then returns the stored one. After a
 * refusal the orders can go into a new request.
 */
type TitleForm = Written<Required<Omit<InvoiceTitle, 'id'>>>
interface Title {
  id: number
  owner: Account
  form: TitleForm
}
export const titles: Title[] = []
const newTitleId = newIds()
export const titlesOf = (account: Account) => titles.filter(({ owner }) => owner === account)

/** Adds a title, or changes the given one. An account has at most one default title. */
export function saveTitle(owner: Account, form: TitleForm, title?: Title): Title {
  if (!form.name.trim()) throw new Refusal('请填写发票抬头')
  // The form's codes can be text, so they are converted before the comparison. A tax number is
  // required for companies only.
  if (Number(form.title_type) === TitleType.company && !form.tax_no.trim()) throw new Refusal('企业抬头请填写税号')
  const saved = title ?? { id: newTitleId(), owner, form }
  // An existing title gets the whole new form and keeps its id and owner.
  saved.form = form
  // Must come before the next line, which looks through the list and would otherwise miss the new
  // title.
  if (!title) titles.push(saved)
  // The saved title gets 1 and the account's others 0. If the form isn't marked as default, the
  // others stay as they are, so an account may have no default.
  if (Number(form.is_default)) for (const other of titlesOf(owner)) other.form.is_default = Number(other === saved)
  return saved
}
/**
 * Invoices hold their own copy of the title, so those already requested keep their details.
 */
export const deleteTitle = (title: Title) => void titles.splice(titles.indexOf(title), 1)

export interface Invoice {
  id: number
  owner: Account
  orders: Order[]
  /** A copy of the title from the time of the request. */
  title: TitleForm
  invoice_type: Code<typeof InvoiceType>
  apply_remark: string
  status: Code<typeof InvoiceStatus>
  /** Set when it is issued or refused: a later refund doesn't change it. */
  amount?: string
  audit_remark: string
  invoice_no: string
  invoice_file: string
  /**
   * Stays 0 until the invoice is issued.
   */
  issuetime: number
  createtime: number
}
export const invoices: Invoice[] = []
const newId = newIds()

/** Paid, not refunded, and without an invoice or a pending request for one. */
export const canBeInvoiced = ({ pay_status, isRefunded, invoice }: Order) =>
  pay_status === PayStatus.paid && !isRefunded && (!invoice || invoice.status === InvoiceStatus.refused)

/** The amount to invoice: the payment without what a finished gig task has returned to the wallet. */
export function billedAmount(order: Order): string {
  // Orders without a gig task, and tasks without a refund amount, count as nothing returned.
  const { refund_amount = '0' } = taskOrders.find((one) => one.order === order)?.task ?? {}
  // The subtraction is done in cents, free of rounding errors: 100.00 less 30.50 is 10000 - 3050 =
  // 6950 cents.
  return yuanOf(centsOf(order.amount) - centsOf(refund_amount))
}

export function askForInvoice(
  owner: Account,
  orders: Order[],
  { form }: Title,
  { invoice_type = InvoiceType.normal, apply_remark = '' }: Partial<Pick<Invoice, 'invoice_type' | 'apply_remark'>> = {},
): Invoice {
  // A special invoice needs a company title.
  if (invoice_type === InvoiceType.special && Number(form.title_type) === TitleType.person)
    throw new Refusal('个人抬头只能开普通发票，请重新选择发票类型')
  // The length is tested too, because every is true for an empty list.
  if (!orders.length || !orders.every(canBeInvoiced)) throw new Refusal('所选订单不能开票，请刷新后重试')
  const invoice: Invoice = {
    id: newId(),
    owner,
    orders,
    title: { ...form },
    invoice_type,
    apply_remark,
    status: InvoiceStatus.underReview,
    audit_remark: '',
    invoice_no: '',
    invoice_file: '',
    issuetime: 0,
    createtime: seconds(),
  }
  invoices.unshift(invoice)
  // From here on canBeInvoiced is false for these orders, unless the request is refused; a new
  // request then replaces the link.
  for (const order of orders) order.invoice = invoice
  return invoice
}

export function issueInvoice(invoice: Invoice, invoice_file: string): void {
  if (invoice.status !== InvoiceStatus.underReview) throw new Refusal('该申请已处理')
  // An order may have been refunded since the request, so this is checked again at the time of
  // issue.
  if (invoice.orders.some(({ isRefunded }) => isRefunded)) throw new Refusal('订单已退款，不能开票')
  // Stores the amount, so that the invoice keeps its sum whatever happens to the orders later.
  invoice.amount = amountOf(invoice)
  Object.assign(invoice, { status: InvoiceStatus.issued, issuetime: seconds(), invoice_no: numberOf(invoice), invoice_file })
  notify(invoice.owner, '发票已开具', { content: `${invoice.title.name} ¥${invoice.amount}` })
}
export function refuseInvoice(invoice: Invoice, reason = ''): void {
  if (invoice.status !== InvoiceStatus.underReview) throw new Refusal('该申请已处理')
  // Fixed for a refused request too, so that it goes on showing the sum that was refused.
  invoice.amount = amountOf(invoice)
  // Without a reason the person gets a standard one, which the notice repeats.
  Object.assign(invoice, { status: InvoiceStatus.refused, audit_remark: reason || '抬头与税号不符，请核对后重新申请' })
  notify(invoice.owner, '开票申请未通过', { content: invoice.audit_remark })
}

/**
 * Derived from the id, padded to 16 digits: invoice 7 gets 2632 followed by 0000000000000007, 20
 * digits in total.
 */
export const numberOf = ({ id }: Invoice) => `2632${String(id).padStart(16, '0')}`
/**
 * Adds up the billed amounts of the orders as long as no amount is stored.
 */
export const amountOf = ({ orders, amount }: Invoice) =>
  amount ?? totalOf(orders.map((order) => ({ amount: billedAmount(order) })))
export const typeTextOf = ({ invoice_type }: Invoice) => (invoice_type === InvoiceType.special ? '专用发票' : '普通发票')

const statusTexts: Record<number, string> = {
  [InvoiceStatus.underReview]: '审核中',
  [InvoiceStatus.issued]: '已开票',
  [InvoiceStatus.refused]: '已驳回',
}
/**
 * The request number joins the date and the id: invoice 12 from 2026-11-02 is FP2026110212. Order
 * numbers are listed in full, while order types are named once each, however many orders share
 * them. The issue time is empty text until there is one.
 */
export function shownInvoice(invoice: Invoice): Written<InvoiceApply> {
  const { id, orders, title, status, apply_remark, audit_remark, invoice_no, invoice_file, issuetime, createtime } = invoice
  return {
    id,
    status,
    apply_remark,
    audit_remark,
    invoice_no,
    invoice_file,
    createtime,
    apply_no: `FP${dateText(createtime).replaceAll('-', '')}${id}`,
    status_text: statusTexts[status],
    title_name: title.name,
    tax_no: title.tax_no,
    email: title.email,
    order_no: orders.map(({ order_no }) => order_no).join('、'),
    order_type_text: [...new Set(orders.map(({ order_type }) => typeTexts[order_type]))].join('、'),
    amount: amountOf(invoice),
    invoice_type_text: typeTextOf(invoice),
    invoice_time_text: issuetime ? datetimeText(issuetime) : '',
  }
}
