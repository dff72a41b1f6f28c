/** Invoices in words. */
import { whole, type Loose } from '@/api/values'
import type { Tone } from './tone'

export const titleTypes = [
  { id: 1, name: '个人抬头' },
  { id: 2, name: '企业抬头' },
]
export const titleTypeText = (type: Loose): string => titleTypes[whole(type) === 1 ? 0 : 1]!.name

export const invoiceTypes = [
  { id: 1, name: '普通发票' },
  { id: 2, name: '专用发票' },
]

const tones: readonly Tone[] = ['none', 'wait', 'good', 'bad']
export const invoiceTone = (status: Loose): Tone => tones[whole(status)] ?? 'none'
