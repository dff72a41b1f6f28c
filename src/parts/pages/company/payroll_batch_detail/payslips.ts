/** Payslips on the employer's side: editing, totals and payment. */
import type { Payslip } from '@/api'
import { num, text, whole, type Loose } from '@/api/values'
import { EmploymentType } from '@/records/codes/employments'
import { errorsIn, notNegative, type Refusal } from '@/records/form-check'
import { centsOf, inYuan, money, sumOf as sumUp } from '@/records/money'
import { isAddition, isBase, itemsOf, proratedBase } from '@/records/payroll'
import { refill } from '@/records/refill'

export const getName = ({ real_name, employee_name, user }: Payslip): string =>
  real_name || employee_name || user?.nickname || user?.mobile || '员工'
export const idsOf = (payslips: readonly Payslip[]): string => payslips.map(({ id }) => id).join(',')
export const sumOf = (payslips: readonly Payslip[]): string => sumUp(payslips.map(({ actual_amount }) => actual_amount))

/** Parses a typed number, also with full-width digits or thousands separators. `1,5` and `80元` give NaN. */
export const typedNumber = (typed: string): number =>
  Number(typed.normalize('NFKC').replace(/^\s*\d{1,3}([, ]\d{3})+(?!\d)/, (groups) => groups.replace(/[, ]/g, '')))

/** A payslip in the editor; typed numbers are text. */
interface PayslipDraft {
  baseSalary: string
  scheduledDays: string
  workDays: string
  fields: { key: string; label: string; isAdded: boolean; value: string }[]
}
export function draftOf(payslip: Payslip): PayslipDraft {
  const items = itemsOf(payslip)
  return {
    baseSalary: text(items.find(isBase)?.amount) || '0',
    scheduledDays: num(payslip.scheduled_days) ? text(payslip.scheduled_days) : '22',
    workDays: text(payslip.work_days) || '0',
    fields: items
      .filter((item) => !isBase(item))
      .map((item) => ({
        key: text(item.field_key),
        label: text(item.field_label),
        isAdded: isAddition(item),
        value: text(item.amount) || '0',
      })),
  }
}
/** What a company agrees to when it sends a payslip or answers its dispute. Other fields may differ in each response. */
export const termsOf = (payslip: Payslip) => {
  const { status, actual_amount, pay_time, dispute_remark } = payslip
  return [draftOf(payslip), whole(status), money(actual_amount), whole(pay_time), text(dispute_remark)]
}
/** Like `refill`, for a draft and each of its items. */
export function refillDraft(draft: PayslipDraft): (stored: PayslipDraft) => void {
  const [fillDays, items] = [refill(draft), new Map(draft.fields.map((field) => [field.key, refill(field)]))]
  return ({ fields, ...days }) => {
    fillDays(days)
    for (const field of fields) items.get(field.key)?.(field)
  }
}
/** The first validation error. `fields` stands for all items: one of them holds no number, or a negative one. */
export function refusalOf({
  baseSalary,
  scheduledDays,
  workDays,
  fields,
}: PayslipDraft): Refusal<keyof PayslipDraft> | undefined {
  const numbers = {
    baseSalary: typedNumber(baseSalary),
    scheduledDays: typedNumber(scheduledDays),
    workDays: typedNumber(workDays),
    fields: Math.min(0, ...fields.map(({ value }) => typedNumber(value))),
  }
  return errorsIn(numbers, [
    notNegative('baseSalary'),
    notNegative('scheduledDays'),
    notNegative('workDays'),
    notNegative('fields'),
  ])[0]
}
/** A preview of the base pay for the days worked and of the net pay. The service calculates both itself. */
export function calcDrawerActual({ baseSalary, scheduledDays, workDays, fields }: PayslipDraft) {
  const base = proratedBase(typedNumber(baseSalary), typedNumber(scheduledDays), typedNumber(workDays))
  const net = fields.reduce((sum, { isAdded, value }) => sum + (isAdded ? 1 : -1) * centsOf(typedNumber(value)), base)
  return { actualBase: inYuan(base), actualAmount: inYuan(Math.max(0, net)) }
}

/** The net pay after an extra payment that settles a dispute. */
export const withExtra = (amount: Loose, extra: Loose): string => inYuan(centsOf(amount) + Math.max(0, centsOf(extra)))

/** Full-time employees are paid outside the platform; the employer only confirms that (`question`). Others are paid here. */
export type Payment = { question: string } | { desc: string; amount: string }
const typeOf = ({ employment }: Payslip) => whole(employment?.type)
const isPaidOutside = (payslip: Payslip) => typeOf(payslip) === EmploymentType.fullTime

export function paymentOf(payslip: Payslip): Payment {
  const [name, amount] = [getName(payslip), money(payslip.actual_amount)]
  if (isPaidOutside(payslip)) return { question: `确认已向「${name}」线下转账 ¥${amount}？确认后员工将收到通知并确认收款。` }
  return { desc: `向「${name}」${typeOf(payslip) === EmploymentType.dispatched ? '（派遣工）' : ''}发放工资`, amount }
}
export function paymentOfAll(payslips: readonly Payslip[]): Payment {
  const outside = payslips.filter(isPaidOutside).length
  const amount = sumOf(payslips.filter((payslip) => !isPaidOutside(payslip)))
  if (!num(amount)) return { question: `确认已向 ${outside} 名全职员工线下转账发放工资？` }
  return { desc: `批量发放 ${payslips.length} 人${outside ? `（含全职${outside}人线下标记）` : ''}`, amount }
}
