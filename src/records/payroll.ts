/** Wages as both sides see them. */
import type { PayItem, Payslip } from '@/api'
import { codeOf, listOf, num, whole, type Loose } from '@/api/values'
import { PayItemType, PayslipStatus } from './codes/wages'
import { centsOf } from './money'

/** How a payslip stands: what the employer reads, what the employee reads, and its tone. */
const standings: Partial<Record<number, readonly [forEmployer: string, forEmployee: string | undefined, tone: string]>> = {
  [PayslipStatus.draft]: ['编辑中', undefined, 'none'],
  [PayslipStatus.sent]: ['待员工确认', '待确认', 'busy'],
  [PayslipStatus.signed]: ['员工已确认', '已确认', 'teal'],
  [PayslipStatus.disputed]: ['有异议', '有异议', 'wait'],
  [PayslipStatus.paid]: ['已发放', '已发放', 'violet'],
  [PayslipStatus.received]: ['已收款', '已收款', 'good'],
}
export function standingOf({ status }: Payslip) {
  const [forEmployer = '未知', forEmployee = '未知', tone = 'none'] = standings[codeOf(status)] ?? []
  return { forEmployer, forEmployee, tone }
}

export const isAddition = ({ field_type }: PayItem): boolean => whole(field_type) === PayItemType.added
/** What is left in the end stands among the items of some payslips; it is none. */
export const itemsOf = ({ items }: Payslip): PayItem[] => listOf(items).filter(({ field_key }) => field_key !== 'actual_amount')
export const isBase = ({ field_key }: PayItem): boolean => field_key === 'base_salary'

/** Days may be worked by the hour: they are whole numbers here, as cents are. */
const partsOf = (days: Loose) => Math.round(num(days) * 10_000)
/** The cents of a month's pay for the days that were worked; half a cent counts as one. */
export function proratedBase(base: Loose, scheduledDays: Loose, workDays: Loose): number {
  const [cents, due, done] = [centsOf(base), partsOf(scheduledDays), partsOf(workDays)]
  return due > 0 && cents > 0 ? Math.round((cents * done) / due) : 0
}

const THREE_DAYS = 72 * 3600_000
/** Whether the employee may still say that nothing has come. */
export const canDispute = ({ pay_time }: Payslip, now = Date.now()): boolean =>
  !num(pay_time) || now - num(pay_time) * 1000 < THREE_DAYS
