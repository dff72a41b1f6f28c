/** What Yuncang and an earlier employer of Chen pay: months that are over, and the last one, which is under way. */
import { EmploymentType } from '../../src/records/codes/employments.ts'
import type { Account } from '../records/accounts.ts'
import { daysAgo, seconds, dateText } from '../records/clock.ts'
import { employmentsAt, employmentsOf, isThere } from '../records/employments.ts'
import * as wages from '../records/payrolls.ts'
import { chen, company, person, yuncang } from './cast.ts'

const monthsAgo = (months: number) => {
  const [year = 0, month = 0] = dateText(seconds()).split('-').map(Number)
  return dateText(new Date(year, month - 1 - months, 15).getTime() / 1000).slice(0, 7)
}
const SIGNATURE = 'people/signature.svg'
const extras = { overtime_pay: 320, allowance: 300, social_insurance: 412.5, tax: 18.36 }

/** Filled in, sent and signed. */
function settle(slips: readonly wages.Payslip[], work_days?: number): void {
  for (const payslip of slips) {
    const { scheduled_days, work_days: known } = payslip
    wages.editPayslip(payslip, { scheduled_days, work_days: work_days ?? known, items: extras })
    if (work_days) payslip.absent_days = scheduled_days - work_days
  }
  wages.sendPayslips(slips)
  for (const payslip of slips) wages.signPayslip(payslip, SIGNATURE, SIGNATURE)
}

const staff = employmentsAt(yuncang).filter(isThere)
const fullTime = staff.filter(({ type }) => type === EmploymentType.fullTime)
for (const months of [3, 2]) {
  const [period, days] = [monthsAgo(months), 30 * months]
  const slips = daysAgo(days - 20, () => wages.payslipsIn(wages.generateBatch(yuncang, period, fullTime)))
  daysAgo(days - 22, () => settle(slips, slips[0]!.scheduled_days - (months % 2)))
  daysAgo(days - 25, () => wages.payFromWallet(slips))
  slips.forEach(wages.confirmReceipt)
}

const cleaners = company('安澜保洁')
const before = employmentsOf(chen).filter((employment) => employment.company === cleaners)
for (const [months, days] of [
  [5, 110],
  [4, 80],
  [2, 2],
  [1, 1],
] as const) {
  const period = monthsAgo(months)
  const slips = wages.payslipsIn(daysAgo(days + 2, () => wages.generateBatch(cleaners, period, before)))
  daysAgo(days + 1, () => settle(slips, slips[0]!.scheduled_days - 1))
  daysAgo(days, () => wages.payFromWallet(slips))
  if (months > 1) slips.forEach(wages.confirmReceipt)
}

/** Last month at Yuncang: one waits for a signature, one objects, one can be paid, and the others are being edited. */
const lastMonth = monthsAgo(1)
const present = wages.payslipsIn(daysAgo(3, () => wages.generateBatch(yuncang, lastMonth)))
const of = (who: Account) => present.find(({ employment }) => employment.resume.owner === who)!
const [mine, objecting] = [of(chen), of(person('张志强'))]
daysAgo(2, () => {
  settle([of(person('徐俊杰'))])
  for (const payslip of [mine, objecting]) wages.editPayslip(payslip, { ...payslip, items: extras })
  wages.sendPayslips([mine, objecting])
})
daysAgo(1, () => wages.disputePayslip(objecting, '12 日晚加班 2.5 小时未计入加班费，请核对。'))
