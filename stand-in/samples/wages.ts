/** Paid wages of Yuncang and of Chen's former employers, and Yuncang's payroll of last month, which is still open. */
import type { Account } from '../records/accounts.ts'
import { dateText, daysAgo, seconds, today } from '../records/clock.ts'
import type { Company } from '../records/companies.ts'
import * as wages from '../records/payrolls.ts'
import { chen, company, person, yuncang } from './cast.ts'

/** Days since a day of the month that lies `months` months back. */
const since = (months: number, day: number): number =>
  (today().getTime() - new Date(today().getFullYear(), today().getMonth() - months, day, 10).getTime()) / 86_400_000
const SIGNATURE = 'people/signature.svg'

/** Creates the payslips of a month for all who worked in it. */
function createPayslips(at: Company, months: number, days: number): wages.Payslip[] {
  const period = dateText(seconds() - since(months, 15) * 86_400).slice(0, 7)
  return wages.payslipsIn(daysAgo(days, () => wages.generateBatch(at, period)))
}
/** Fills in bonus, allowance and deductions, which differ between employees. */
function fillIn(payslip: wages.Payslip, i: number): void {
  const [bonus, allowance, social_insurance] = [(i % 4) * 80, 300, 412.5]
  /** Income above the tax allowance. */
  const taxed = Math.max(0, Number(payslip.actual_amount) + bonus + allowance - social_insurance - 5000)
  const items = { bonus, allowance, social_insurance, tax: (taxed * 0.03).toFixed(2) }
  wages.editPayslip(payslip, { ...payslip, items })
}
/** Fills in, sends and signs payslips. */
function sendAndSign(slips: readonly wages.Payslip[]): void {
  slips.forEach(fillIn)
  wages.sendPayslips(slips)
  for (const payslip of slips) wages.signPayslip(payslip, SIGNATURE, SIGNATURE)
}
/** Pays the wages of a month on the tenth of the next one. */
function payInTime(at: Company, months: number): void {
  const slips = createPayslips(at, months, since(months - 1, 5))
  daysAgo(since(months - 1, 7), () => sendAndSign(slips))
  daysAgo(since(months - 1, 10), () => wages.payFromWallet(slips))
  slips.forEach(wages.confirmReceipt)
}
for (const months of [6, 5]) payInTime(company('安澜保洁'), months)
for (const months of [3, 2]) payInTime(yuncang, months)

// Another former employer has only just paid its overdue wages.
for (const [months, days] of [
  [4, 2],
  [3, 1],
] as const) {
  const slips = createPayslips(company('金湖电子'), months, days + 2)
  daysAgo(days + 1, () => sendAndSign(slips))
  daysAgo(days, () => wages.payFromWallet(slips))
  if (months > 3) slips.forEach(wages.confirmReceipt)
}

/** Last month at Yuncang: one payslip to sign, one disputed, one to pay; the others are drafts. */
const sinceThen = Math.min(3, since(0, 1) + 0.4)
const present = createPayslips(yuncang, 1, sinceThen)
const payslipOf = (who: Account) => present.find(({ employment }) => employment.resume.owner === who)!
const [mine, objecting] = [payslipOf(chen), payslipOf(person('张志强'))]
daysAgo(sinceThen * 0.7, () => {
  sendAndSign([payslipOf(person('徐俊杰'))])
  for (const [i, payslip] of [mine, objecting].entries()) fillIn(payslip, i + 1)
  wages.sendPayslips([mine, objecting])
})
daysAgo(sinceThen * 0.4, () => wages.disputePayslip(objecting, '12 日晚加班 2.5 小时未计入加班费，请核对。'))
