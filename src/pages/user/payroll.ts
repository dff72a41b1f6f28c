/** A payslip as the employee sees it. */
import type { PayItem, Payslip } from '@/api'
import { listOf, num, text, whole } from '@/api/values'
import { PayItemType } from '@/records/codes/wages'
import { inYuan, money } from '@/records/money'
import { isBase, proratedBase } from '@/records/payroll'

/**
 * '2024-05' gives 5, without the leading zero. A missing or malformed date gives NaN, which
 * becomes undefined so that `??` can supply '--'.
 */
const monthIn = (date?: string) => Number(date?.split('-')[1]) || undefined
export function formatPayroll(payslip: Payslip) {
  // The settlement period takes precedence over the start date: a payslip for 2024-05 that starts
  // on 2024-04-20 belongs to month 5.
  const { settle_period, period_start, period_end, company } = payslip
  return {
    month: text(monthIn(settle_period || period_start) ?? '--'),
    company: company?.company_name || company?.full_name || '企业',
    period: settle_period || (period_start && period_end ? `${period_start} 至 ${period_end}` : '--'),
    actual_amount: money(payslip.actual_amount),
    base_salary: money(payslip.base_salary),
    hasItems: !!listOf(payslip.items).length,
    groups: [
      { title: '收入项', sign: '+', colour: '#52C41A', tone: 'good', items: itemsOfType(payslip, PayItemType.added) },
      { title: '扣款项', sign: '-', colour: '#FF4D4F', tone: 'bad', items: itemsOfType(payslip, PayItemType.takenOff) },
    ] as const,
  }
}
/**
 * Items of a type other than the one asked for are left out, so a third type appears in neither
 * group. `part` is false for items that aren't the base salary.
 */
const itemsOfType = (payslip: Payslip, type: number) =>
  listOf(payslip.items)
    .filter(({ field_type }) => whole(field_type) === type)
    .map((item) => ({
      label: text(item.field_label),
      amount: money(item.amount),
      part: isBase(item) && proratedPart(item, payslip),
    }))
/** The base salary in proportion to the days worked; empty if it is paid in full. */
function proratedPart({ amount }: PayItem, { scheduled_days, work_days }: Payslip): string {
  // Both amounts are compared as formatted text, so a difference too small to be displayed doesn't
  // count as a partial payment.
  const part = inYuan(proratedBase(amount, scheduled_days, work_days))
  // Without scheduled days there is nothing to prorate by, so no part is shown.
  return num(scheduled_days) && part !== money(amount) ? part : ''
}
