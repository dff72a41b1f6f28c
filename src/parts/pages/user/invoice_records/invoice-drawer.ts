/** Texts and totals for the orders to be invoiced. */
import type { PackageOrder } from '@/api'
import { text, whole } from '@/api/values'
import { sumOf } from '@/records/money'
import { payTypeDrivers, orderKind } from '@/records/order'

/** Older orders have no `order_type`; they are for packages. */
export const typeLabel = (order: PackageOrder): string => orderKind({ ...order, order_type: order.order_type || 'package' })[0]

const methodNames: Partial<Record<string, string>> = { wechat: '微信', alipay: '支付宝', offline: '线下转账', balance: '余额' }
/**
 * The named method wins, in any letter case, and an unknown one is shown in lower case. Without
 * it, the numeric type is translated to a name first, so that '3' ends as 线下转账.
 */
export function methodLabel({ pay_method, pay_type }: PackageOrder): string {
  const method = text(pay_method).toLowerCase()
  return method ? (methodNames[method] ?? method) : (methodNames[payTypeDrivers[whole(pay_type)]!] ?? '-')
}

export const totalOf = (orders: readonly PackageOrder[]): string => sumOf(orders.map(({ pay_price }) => pay_price))

/**
 * `map` makes a new array, so sorting leaves the caller's selection in its order.
 */
export const idsOf = (orders: readonly PackageOrder[]): string =>
  orders
    .map(({ id }) => id)
    .sort((a, b) => Number(a) - Number(b))
    .join()
