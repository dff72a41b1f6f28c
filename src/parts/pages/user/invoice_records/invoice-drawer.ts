/** The orders that are to be invoiced, in words and in sum. */
import type { PackageOrder } from '@/api'
import { text, whole } from '@/api/values'
import { sumOf } from '@/records/money'
import { drivers, kindOf } from '@/records/order'

/** Older orders have no kind: they are packages. */
export const typeLabel = (order: PackageOrder): string => kindOf({ ...order, order_type: order.order_type || 'package' })[0]

const roads: Partial<Record<string, string>> = { wechat: '微信', alipay: '支付宝', offline: '线下转账', balance: '余额' }
export function methodLabel({ pay_method, pay_type }: PackageOrder): string {
  const road = text(pay_method).toLowerCase()
  return road ? (roads[road] ?? road) : (roads[drivers[whole(pay_type)]!] ?? '-')
}

export const totalOf = (orders: readonly PackageOrder[]): string => sumOf(orders.map(({ pay_price }) => pay_price))

export const idsOf = (orders: readonly PackageOrder[]): string =>
  orders
    .map(({ id }) => id)
    .sort((a, b) => Number(a) - Number(b))
    .join()
