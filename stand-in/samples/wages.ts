/** What Yuncang and the earlier employers of Chen have paid, and the last month, which is under way. */
import type { Account } from '../records/accounts.ts'
import { dateText, daysAgo, seconds, today } from '../records/clock.ts'
import type { Company } from '../records/companies.ts'
import * as wages from '../records/payrolls.ts'
import { chen, company, person, yuncang } from './cast.ts'

/** How many days ago it was a day of the month that lies so many months back. */
const since = (months: number, day: number): number =>
  (today().getTime() - new Date(today().getFullYear(), today().getMonth() - months, day, 10).getTime()) / 86_400_000
const SIGNATURE = 'people/signature.svg'

/** A month's wages of everybody who worked in it. */
function draw(at: Company, months: number, days: number): wages.Payslip[] {
  const period = dateText(seconds() - since(months, 15) * 86_400).slice(0, 7)
  return wages.payslipsIn(daysAgo(days, () => wages.generateBatch(at, period)))
}
/** Not everybody has worked longer, and each pays their own taxes. */
function fill(payslip: wages.Payslip, i: number): void {
  const items = { bonus: (i % 4) * 80, allowance: 300, social_insurance: 412.5, tax: (i % 5) * 9.18 }
  wages.editPayslip(payslip, { ...payslip, items })
}
/** Filled in, sent and signed. */
function settle(slips: readonly wages.Payslip[]): void {
  slips.forEach(fill)
  wages.sendPayslips(slips)
  for (const payslip of slips) wages.signPayslip(payslip, SIGNATURE, SIGNATURE)
}
/** On the tenth of the month after it. */
function payInTime(at: Company, months: number): void {
  const slips = draw(at, months, since(months - 1, 5))
  daysAgo(since(months - 1, 7), () => settle(slips))
  daysAgo(since(months - 1, 10), () => wages.payFromWallet(slips))
  slips.forEach(wages.confirmReceipt)
}
for (const months of [6, 5]) payInTime(company('安澜保洁'), months)
for (const months of [3, 2]) payInTime(yuncang, months)

// What another one still owed her has just come.
for (const [months, days] of [
  [4, 2],
  [3, 1],
] as const) {
  const slips = draw(company('金湖电子'), months, days + 2)
  daysAgo(days + 1, () => settle(slips))
  daysAgo(days, () => wages.payFromWallet(slips))
  if (months > 3) slips.forEach(wages.confirmReceipt)
}

/** Last month at Yuncang: one waits for a signature, one objects, one can be paid, and the others are being edited. */
const sinceThen = Math.min(3, since(0, 1) + 0.4)
const present = draw(yuncang, 1, sinceThen)
const of = (who: Account) => present.find(({ employment }) => employment.resume.owner === who)!
const [mine, objecting] = [of(chen), of(person('张志强'))]
daysAgo(sinceThen * 0.7, () => {
  settle([of(person('徐俊杰'))])
  for (const [i, payslip] of [mine, objecting].entries()) fill(payslip, i + 1)
  wages.sendPayslips([mine, objecting])
})
daysAgo(sinceThen * 0.4, () => wages.disputePayslip(objecting, '12 日晚加班 2.5 小时未计入加班费，请核对。'))
