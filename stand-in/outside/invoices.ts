/** The tax office's service, which issues invoices. */
import { amountOf, billedAmount, numberOf, typeTextOf, type Invoice } from '../records/invoices.ts'
import { corporate } from '../records/orders.ts'
import { dateText, seconds } from '../records/clock.ts'
import { pdf } from '../pdf.ts'
import { storeFile } from './files.ts'

/** Creates the invoice as a PDF, and returns its path in the storage. */
export function drawInvoice(invoice: Invoice): string {
  const { title, orders } = invoice
  // An entry without a `size` is printed at 11, the default in `pdf`, and an empty text still
  // takes up one row, which makes the gaps between the sections. The row for the tax number is
  // spread in from an array, so it leaves no gap for a title without one.
  const lines = [
    { text: `电子发票（${typeTextOf(invoice)}）`, size: 18, centred: true as const },
    { text: '' },
    { text: `发票号码：${numberOf(invoice)}` },
    { text: `开票日期：${dateText(seconds())}` },
    { text: `购买方：${title.name}` },
    ...(title.tax_no ? [{ text: `纳税人识别号：${title.tax_no}` }] : []),
    { text: '' },
    ...orders.map((order) => ({ text: `${order.order_desc}　${order.order_no}　¥${billedAmount(order)}` })),
    { text: '' },
    { text: `价税合计：¥${amountOf(invoice)}`, size: 14 },
  ]
  const file = pdf(lines, { seal: corporate.corporate_company })
  return `/${storeFile(new File([file], 'invoice.pdf', { type: 'application/pdf' }))}`
}
