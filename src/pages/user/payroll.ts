/** A payslip as its owner reads it. */
import type { PayItem, Payslip } from '@/api'
import { listOf, text, whole } from '@/api/values'
import { PayItemType } from '@/records/codes/wages'
import { money } from '@/records/money'

const monthIn = (date?: string) => Number(date?.split('-')[1]) || undefined
export function formatPayroll(payslip: Payslip) {
  const { settle_period, period_start, period_end, company } = payslip
  const items = listOf(payslip.items)
  return {
    month: text(monthIn(settle_period || period_start) ?? '--'),
    company: company?.company_name || company?.full_name || '企业',
    period: settle_period || (period_start && period_end ? `${period_start} 至 ${period_end}` : '--'),
    actual_amount: money(payslip.actual_amount),
    base_salary: money(payslip.base_salary),
    hasItems: !!items.length,
    groups: [
      { title: '收入项', sign: '+', colour: '#52C41A', tone: 'good', items: ofType(items, PayItemType.added) },
      { title: '扣款项', sign: '-', colour: '#FF4D4F', tone: 'bad', items: ofType(items, PayItemType.takenOff) },
    ] as const,
  }
}
const ofType = (items: readonly PayItem[], type: number) =>
  items
    .filter(({ field_type }) => whole(field_type) === type)
    .map((item) => ({ label: text(item.field_label), amount: money(item.amount) }))
