/** The orders that are to be invoiced, in words and in sum. */
import type { PackageOrder } from '@/api'
import { num, text, whole } from '@/api/values'
import { kindOf } from '@/records/order'

/** Older orders have no kind: they are packages. */
export const typeLabel = (order: PackageOrder): string => kindOf({ ...order, order_type: order.order_type || 'package' })[0]

const roads: Partial<Record<string, string>> = { wechat: '微信', alipay: '支付宝', offline: '线下转账' }
export function methodLabel({ pay_method, pay_type }: PackageOrder): string {
  const road = text(pay_method).toLowerCase()
  return road ? (roads[road] ?? road) : (['', roads.wechat, roads.alipay, roads.offline][whole(pay_type)] ?? '') || '-'
}

/** In whole cents, so that the sum is exact. */
export const totalOf = (orders: readonly PackageOrder[]): string =>
  (orders.reduce((sum, { pay_price }) => sum + Math.round(num(pay_price) * 100), 0) / 100).toFixed(2)

export const idsOf = (orders: readonly PackageOrder[]): string =>
  orders
    .map(({ id }) => id)
    .sort((a, b) => Number(a) - Number(b))
    .join()
