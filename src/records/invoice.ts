/** Texts and colours for invoices. */
import { whole, type Loose } from '@/api/values'
import { InvoiceStatus, InvoiceType, TitleType } from './codes/money'
import type { Tone } from './tone'

/**
 * The order matters: `titleTypeText` picks the entries by position, person at 0 and company at 1.
 */
export const titleTypes = [
  { id: TitleType.person, name: '个人抬头' },
  { id: TitleType.company, name: '企业抬头' },
]
/**
 * Any code other than `TitleType.person` reads as a company title.
 */
export const titleTypeText = (type: Loose): string => titleTypes[whole(type) === TitleType.person ? 0 : 1]!.name

export const invoiceTypes = [
  { id: InvoiceType.normal, name: '普通发票' },
  { id: InvoiceType.special, name: '专用发票' },
]

const tones: Partial<Record<number, Tone>> = {
  [InvoiceStatus.underReview]: 'wait',
  [InvoiceStatus.issued]: 'good',
  [InvoiceStatus.refused]: 'bad',
}
/**
 * A status without an entry in `tones` gets the neutral 'none'.
 */
export const invoiceTone = (status: Loose): Tone => tones[whole(status)] ?? 'none'
