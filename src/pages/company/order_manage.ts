/** Orders of an account: payment method, status, and the screen that a tap opens. */
import type { PackageOrder } from '@/api'
import { isOn, text, whole } from '@/api/values'
import { PayStatus, PayType } from '@/records/codes/money'
import type { Tone } from '@/records/tone'
import type { Target } from '@/routes/hand-overs'

const payMethods: Partial<Record<string, string>> = {
  wechat: '微信支付',
  alipay: '支付宝',
  balance: '余额支付',
  offline: '线下转账',
}
/**
 * An unknown method shows its own code, such as "card"; only an empty or missing one becomes "-".
 */
export const methodLabel = ({ pay_method }: PackageOrder): string => payMethods[text(pay_method)] ?? (text(pay_method) || '-')

type State = readonly [words: string, tone: Tone]
/**
 * Wording for bank transfers, where the same codes describe a review: paid reads as approved and
 * called off as refused.
 */
const transfers: Partial<Record<string, State>> = {
  [PayStatus.pending]: ['审核中', 'wait'],
  [PayStatus.paid]: ['审核通过', 'good'],
  [PayStatus.calledOff]: ['已拒绝', 'bad'],
}
const tones: Partial<Record<string, Tone>> = { [PayStatus.pending]: 'bad', [PayStatus.paid]: 'good' }

export function stateOf(order: PackageOrder): State {
  const { pay_method, pay_type, cert_up, pay_status, pay_status_text } = order
  // One sign is enough, since an order need not carry all three.
  const isTransfer = pay_method === 'offline' || whole(pay_type) === PayType.transfer || isOn(cert_up)
  // The order's own pay_status_text is ignored for a transfer, even when its status has no entry.
  if (isTransfer) return transfers[text(pay_status)] ?? ['', 'none']
  return [text(pay_status_text), tones[text(pay_status)] ?? 'none']
}

/** The screen of the order's details; some orders have none. */
export function targetOf({ id, order_type, related_id }: PackageOrder): Target | undefined {
  // Comes before the check of related_id, because this screen is opened with the order's own id
  // and needs no related record.
  if (order_type === 'package') return { route: 'pages/company/order_detail', query: { order_id: id } }
  // Past this line related_id is a non-zero number or numeric string, which is what the non-null
  // assertions below rely on.
  if (!whole(related_id)) return
  if (order_type === 'gig') return { route: 'pagesA/task_pay_order_detail', query: { order_id: related_id! } }
  if (order_type === 'payroll') return { route: 'pages/company/payroll_batch_detail', query: { id: related_id! } }
}
