/*
 * Registers the desk for invoice requests under review, which are either issued or refused with a
 * reason. Issuing joins two modules: one draws the invoice, the other records the result.
 */
import { InvoiceStatus } from '../../src/records/codes/money.ts'
import { drawInvoice } from '../outside/invoices.ts'
import { amountOf, invoices, issueInvoice, refuseInvoice, typeTextOf } from '../records/invoices.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

desk({
  name: 'invoices',
  title: '开票申请（说明栏：驳回原因）',
  cases: () =>
    invoices
      .filter(({ status }) => status === InvoiceStatus.underReview)
      .map((invoice) => ({
        id: String(invoice.id),
        text: `${invoice.title.name} ${typeTextOf(invoice)} ¥${amountOf(invoice)} ${invoice.apply_remark}`,
      })),
  decisions: {
    issue: [
      '开票',
      (id) => {
        const invoice = find(invoices, id)
        // The drawing is made first, as an argument, so if it throws, issueInvoice isn't called.
        issueInvoice(invoice, drawInvoice(invoice))
      },
    ],
    refuse: ['驳回', (id, reason) => refuseInvoice(find(invoices, id), reason), 'text'],
  },
})
