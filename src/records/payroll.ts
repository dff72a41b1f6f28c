/** Payslips: status texts, items and calculations, for employers and employees. */
import type { PayItem, Payslip } from '@/api'
import { codeOf, listOf, num, whole, type Loose } from '@/api/values'
import { PayItemType, PayslipStatus } from './codes/wages'
import { centsOf } from './money'

/** Status texts for the employer and the employee, and the status's colour. */
const statuses: Partial<Record<number, readonly [forEmployer: string, forEmployee: string | undefined, tone: string]>> = {
  [PayslipStatus.draft]: ['编辑中', undefined, 'none'],
  [PayslipStatus.sent]: ['待员工确认', '待确认', 'busy'],
  [PayslipStatus.signed]: ['员工已确认', '已确认', 'teal'],
  [PayslipStatus.disputed]: ['有异议', '有异议', 'wait'],
  [PayslipStatus.paid]: ['已发放', '已发放', 'violet'],
  [PayslipStatus.received]: ['已收款', '已收款', 'good'],
}
export function payslipStatus({ status }: Payslip) {
  const [forEmployer = '未知', forEmployee = '未知', tone = 'none'] = statuses[codeOf(status)] ?? []
  return { forEmployer, forEmployee, tone }
}

export const isAddition = ({ field_type }: PayItem): boolean => whole(field_type) === PayItemType.added
/** The items of a payslip. Some payslips also list the net pay among them, which is left out. */
export const itemsOf = ({ items }: Payslip): PayItem[] => listOf(items).filter(({ field_key }) => field_key !== 'actual_amount')
export const isBase = ({ field_key }: PayItem): boolean => field_key === 'base_salary'

/** Days can have fractions. Like amounts in cents, they are converted to whole numbers, to avoid rounding errors. */
const dayUnits = (days: Loose) => Math.round(num(days) * 10_000)
/** The monthly salary in proportion to the days worked, in cents; half a cent is rounded up. */
export function proratedBase(base: Loose, scheduledDays: Loose, workDays: Loose): number {
  const [cents, scheduled, worked] = [centsOf(base), dayUnits(scheduledDays), dayUnits(workDays)]
  return scheduled > 0 && cents > 0 ? Math.round((cents * worked) / scheduled) : 0
}

const THREE_DAYS = 72 * 3600_000
/** Whether the employee can still report that the payment hasn't arrived. */
export const canDispute = ({ pay_time }: Payslip, now = Date.now()): boolean =>
  !num(pay_time) || now - num(pay_time) * 1000 < THREE_DAYS
