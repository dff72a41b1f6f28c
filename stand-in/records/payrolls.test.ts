// @vitest-environment node
import { afterEach, beforeEach, expect, test } from 'vitest'
import { fillIn } from '../samples/people.ts'
import { addAccount } from './accounts.ts'
import { daysAt, punchAt, staffOn } from './attendance.ts'
import { addRule, changeRule, removeRule, type AttendanceRule } from './attendance-rules.ts'
import { setClock } from './clock.ts'
import { addCompany, type Company } from './companies.ts'
import { askForDeletion, completeDeletion } from './deletions.ts'
import { acceptStart, confirmStart, inviteToStart, type Employment, type Terms } from './employments.ts'
import * as wages from './payrolls.ts'
import {
  agreeLeaving,
  approveResignation,
  bindAgreement,
  completeLeaving,
  requestResignation,
  takeBackResignation,
} from './resignations.ts'
import { resumeOf } from './resumes.ts'
import { addEntry } from './wallets.ts'
import { decide, request, requests } from './work-requests.ts'

/**
 * Replacing the space by `T` gives an ISO time without a zone, which is read as local time.
 */
const at = (time: string) => setClock(new Date(time.replace(' ', 'T')))
// Each test starts at noon on a Monday, so a punch made right away is a late one on a workday.
beforeEach(() => at('2026-11-02 12:00'))
afterEach(() => setClock())

const newCompany = () => addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name: '云仓' })
/** Full-time, from Monday to Friday, for 4,200 a month; 2026-11 has 21 workdays. */
function employ(company: Company, entry_date: string, rest: Partial<Terms> = {}): Employment {
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  fillIn(person, 887, ['', '王小明', 30, '叉车司机', '大专', '1-3年', ''])
  // `rest` comes last, so a test can override each of these terms, including the entry date.
  const terms = { entry_date, salary_amount: '4200.00', probation_months: 0, position: '叉车司机', ...rest }
  const employment = inviteToStart(company, resumeOf(person), terms)
  acceptStart(employment)
  confirmStart(employment)
  return employment
}
/** Completes the leaving on the last day, or before. */
function leave(employment: Employment, last: string, completed = last): void {
  const resignation = requestResignation(employment, last, '')
  approveResignation(resignation)
  // The agreement gets the employment's id, and `agreeLeaving` is then called with that same id.
  bindAgreement(resignation, { id: employment.id, status: 0 })
  agreeLeaving(employment.id)
  // The clock stays at 18:00 of this day after the return, so callers set their own time before
  // they go on.
  at(`${completed} 18:00`)
  completeLeaving(resignation)
}
const clockIn = (employment: Employment) => punchAt(employment, '1', { lat: 0, lng: 0, photo: '' })
/**
 * Gives employee, worked days and net pay for the whole batch, so a second call for a month also
 * returns the payslips made by the first.
 */
const month = (company: Company, period: string) =>
  wages.payslipsIn(wages.generateBatch(company, period)).map((slip) => [slip.employment, slip.work_days, slip.actual_amount])

test('the attendance list has all employees of that day, but those who don’t have to clock in only if they did', () => {
  const company = newCompany()
  const [gone, late] = [employ(company, '2026-11-02'), employ(company, '2026-11-09')]
  const exempt = employ(company, '2026-11-02', { need_attendance: 0 })
  // The clock still stands at 2 November, so this is the one day on which the exempt employee is
  // expected in the list.
  clockIn(exempt)
  at('2026-11-06 12:00')
  leave(gone, '2026-11-06')
  const days = ['2026-10-30', '2026-11-02', '2026-11-06', '2026-11-07', '2026-11-09']
  const there = days.map((day) => staffOn(company, day))
  // 30 October is before the first entry and 7 November is a Saturday. On the 6th, the last day of
  // `gone` still counts, while `exempt` is left out for not having clocked in.
  expect(there).toEqual([[], [exempt, gone], [gone], [], [late]])
  expect(daysAt(exempt)).toHaveLength(1)
})

test('a payroll pays all who worked in the month for past days, and takes in missing employees later', () => {
  const company = newCompany()
  // Without a duty to clock in, past workdays count as worked, so these tests need no punches.
  const exempt = { need_attendance: 0 }
  const gone = employ(company, '2026-10-12', exempt)
  // Starts after the month and must not turn up in its payroll.
  employ(company, '2026-12-01', exempt)
  leave(gone, '2026-11-06')
  at('2026-11-10 12:00')
  // From 2 to 6 November there are 5 workdays: 4,200 × 5 / 21 = 1,000. The days in October don't
  // count here.
  expect(month(company, '2026-11')).toEqual([[gone, 5, '1000.00']])
  // Nobody is missing from the batch any more, so a repeated call is refused instead of paying
  // twice.
  expect(() => month(company, '2026-11')).toThrow('已生成')

  const late = employ(company, '2026-11-09', exempt)
  // Today counts as well, so the 9th and the 10th make 2 days: 4,200 × 2 / 21 = 400. The first
  // payslip stays as it was.
  expect(month(company, '2026-11')).toEqual([
    [gone, 5, '1000.00'],
    [late, 2, '400.00'],
  ])
  // January still lies ahead, so it has no past days and nobody can have worked in it.
  expect(() => month(company, '2027-01')).toThrow('暂无在职员工')
})

test('annual leave is paid, and personal leave is not', () => {
  const company = newCompany()
  const employment = employ(company, '2026-11-02')
  for (const [type_id, date] of [
    ['3', '2026-11-02'],
    ['1', '2026-11-03'],
  ] as const) {
    request(employment, 'leave', { type_id, start_date: date, end_date: date })
    // The newest request stands first in the list, so index 0 is the one just made.
    decide(requests[0]!, true)
  }
  at('2026-11-04 09:00')
  // There are no punches at all, so the single paid day is one of the two leave days: 4,200 / 21 =
  // 200.
  expect(month(company, '2026-11')).toEqual([[employment, 1, '200.00']])
})

test.each([
  ['09:00', '18:00', '4200.00'],
  ['07:00', '11:00', '2100.00'],
  ['22:00', '02:00', '2100.00'],
])('hourly wages from %s to %s are paid for these hours without the break', (work_start_time, work_end_time, pay) => {
  const company = newCompany()
  addRule(company, { category: 1, work_start_time, work_end_time })
  const employment = employ(company, '2026-11-02', { salary_type: 4, salary_amount: '25', need_attendance: 0 })
  // In December all days of November are past, so the exempt employee has worked each of the 21
  // workdays.
  at('2026-12-01 12:00')
  // 09:00 to 18:00 is 9 hours, capped at 8: 21 × 8 × 25 = 4,200. The other two shifts have 4
  // hours, one of them across midnight: 21 × 4 × 25 = 2,100.
  expect(month(company, '2026-11')).toEqual([[employment, 21, pay]])
})

test('weekly wages are paid for the weeks of the month, also if these have six workdays', () => {
  const company = newCompany()
  addRule(company, { category: 1, workdays: '1,2,3,4,5,6' })
  const employment = employ(company, '2026-11-02', { salary_type: 3, salary_amount: '1400', need_attendance: 0 })
  at('2026-12-01 12:00')
  // 30 days are 30 / 7 weeks, and 1,400 × 30 / 7 = 6,000. The sixth workday raises the days to 25
  // but not the pay. 1 November is a Sunday, so nothing is lost by starting on the 2nd.
  expect(month(company, '2026-11')).toEqual([[employment, 25, '6000.00']])
})

test('a rule that was made for a new employee also sets the workdays and hours of the month before their first day', () => {
  const company = newCompany()
  // The rule is made on the employee's first day, in the middle of the month.
  at('2026-11-16 08:00')
  addRule(company, { category: 1, work_start_time: '07:00', work_end_time: '11:00', workdays: '1,2,3,4,5,6' })
  const employment = employ(company, '2026-11-16', { salary_type: 4, salary_amount: '25', need_attendance: 0 })
  at('2026-12-01 12:00')
  // The whole month has 25 workdays of 4 hours under the new rule, worth 2,500. From the 16th on,
  // 13 of them are worked: 2,500 × 13 / 25 = 1,300. Other hours or workdays before the 16th would
  // change this share.
  expect(month(company, '2026-11')).toEqual([[employment, 13, '1300.00']])
})

test('workdays after a notice count as worked, because clocking in is impossible, until the notice is withdrawn', () => {
  const company = newCompany()
  const [gone, early, stays] = [employ(company, '2026-11-02'), employ(company, '2026-11-02'), employ(company, '2026-11-02')]
  addRule(company, { category: 1 })
  for (const one of [gone, early, stays]) clockIn(one)
  const resignation = requestResignation(stays, '2026-11-30', '')
  approveResignation(resignation)
  // Completed on the 2nd although the last day is the 6th, so the days between have no punches.
  leave(early, '2026-11-06', '2026-11-02')
  leave(gone, '2026-11-04')
  // By now the clock stands at the evening of the 4th, so the notice of `stays` covered the 3rd
  // and the 4th.
  takeBackResignation(resignation)
  at('2026-11-10 12:00')
  const slips = wages.payslipsIn(wages.generateBatch(company, '2026-11'))
  // `stays` has a punch on the 2nd and two days under notice, then misses the 5th, 6th and 9th;
  // the 10th is not over and isn't counted as missed. `early` is credited up to the 6th and `gone`
  // up to the 4th.
  expect(slips.map((slip) => [slip.employment, slip.work_days, slip.absent_days])).toEqual([
    [stays, 3, 3],
    [early, 5, 0],
    [gone, 3, 0],
  ])
})

test('a missed punch can only be added to past days of the employment', () => {
  const employment = employ(newCompany(), '2026-11-09')
  at('2026-11-10 12:00')
  const forget = (appeal_time: string) => request(employment, 'appeal', { type: '1', appeal_time })
  expect(() => forget('2026-11-06 09:00:00')).toThrow('不在您的在职期间')
  // The time of day matters too: 12:30 is still ahead when it is 12:00.
  expect(() => forget('2026-11-10 12:30:00')).toThrow('不能为将来的时间补卡')
  forget('2026-11-09 09:00:00')
  decide(requests[0]!, true)
  // The two refused requests must leave no day behind.
  expect(daysAt(employment).map(({ date }) => date)).toEqual(['2026-11-09'])
})

test('a late arrival and an early leave still count after the missed punch has been added, but that itself never does', () => {
  const company = newCompany()
  const employment = employ(company, '2026-11-02')
  const add = (type: string, appeal_time: string) => {
    request(employment, 'appeal', { type, appeal_time })
    decide(requests[0]!, true)
  }
  // This punch at noon on the 2nd is the late arrival that has to be counted.
  clockIn(employment)
  at('2026-11-03 12:00')
  add('2', '2026-11-02 12:30:00')
  add('1', '2026-11-03 11:30:00')
  // A real punch at noon on the 3rd, which is the early leave that has to be counted.
  punchAt(employment, '2', { lat: 0, lng: 0, photo: '' })
  const [payslip] = wages.payslipsIn(wages.generateBatch(company, '2026-11'))
  // Both days are complete with one real and one added punch. The added ones, leaving at 12:30 and
  // arriving at 11:30, are outside of the usual hours too, but would make the counts 2 if they
  // were included.
  expect(payslip).toMatchObject({ work_days: 2, late_count: 1, early_count: 1 })
})

test('correcting the worked days of a payslip updates the days of absence', () => {
  const company = newCompany()
  const employment = employ(company, '2026-11-02')
  addRule(company, { category: 1 })
  for (const day of ['03', '04', '05']) {
    at(`2026-11-${day} 09:00`)
    clockIn(employment)
  }
  at('2026-12-01 12:00')
  const [payslip] = wages.payslipsIn(wages.generateBatch(company, '2026-11'))
  const correct = (work_days: number) => {
    // Empty `items` leave all amounts as they are, so only the days change.
    wages.editPayslip(payslip!, { work_days, scheduled_days: 21, items: {} })
    return payslip!.absent_days
  }
  // 3 of 21 days are worked, so 18 are missed. The corrections run in this order on one payslip:
  // going back from 21 to 19.5 must give 1.5, so the absence is worked out anew and not carried
  // along.
  expect([payslip!.absent_days, correct(3), correct(19), correct(21), correct(19.5)]).toEqual([18, 18, 2, 0, 1.5])
})

/**
 * Under these terms the punch at 09:55 would be late and Saturdays would be workdays, so an effect
 * on past days shows up in the numbers.
 */
const strict = { work_start_time: '08:00', workdays: '1,2,3,4,5,6' }
/** Adds a rule, and moves the employee to it. */
function moveToNew({ company }: AttendanceRule, employment: Employment): AttendanceRule {
  const rule = addRule(company!, { category: 1, ...strict })
  employment.attendance_rule_id = rule.id
  return rule
}
test.each<[what: string, act: (rule: AttendanceRule, employment: Employment) => unknown]>([
  ['changed', (rule) => changeRule(rule, { ...rule, ...strict })],
  ['deleted', removeRule],
  ['new', moveToNew],
  ['new, but deleted', (rule, employment) => removeRule(moveToNew(rule, employment))],
])('a %s attendance rule doesn’t turn past days into late or missed ones', (_, act) => {
  const company = newCompany()
  const employment = employ(company, '2026-11-02')
  // With a start at 10:00, arriving at 09:55 is on time.
  const rule = addRule(company, { category: 1, work_start_time: '10:00' })
  at('2026-11-02 09:55')
  clockIn(employment)
  at('2026-11-02 18:00')
  punchAt(employment, '2', { lat: 0, lng: 0, photo: '' })
  at('2026-12-01 12:00')
  // The rule changes only after the month is over and before the payroll is made, which is when a
  // wrong lookup would rewrite the past.
  act(rule, employment)
  const [payslip] = wages.payslipsIn(wages.generateBatch(company, '2026-11'))
  // Applied backwards, the strict rule would give 25 scheduled days and one late arrival.
  expect(payslip).toMatchObject({ scheduled_days: 21, work_days: 1, late_count: 0, absent_days: 20 })
})

test('neither a company with unpaid wages nor the employee can delete their account', () => {
  const company = newCompany()
  const { resume } = employ(company, '2026-11-02')
  // Sending is enough to block the deletion; the payslip is neither signed nor paid here.
  wages.sendPayslips(wages.payslipsIn(wages.generateBatch(company, '2026-11')))
  for (const owner of [resume.owner, company.owner])
    expect(() => completeDeletion(askForDeletion(owner))).toThrow('该账号还有未结算的工资')
})

test.each(['sent', 'paid', 'received'])('a rejected dispute leaves the payslip %s', (stood) => {
  const company = newCompany()
  // Gives the company the funds that `payFromWallet` checks for.
  addEntry(company.owner, '10000', '')
  // Type 4 is not full-time, so the wages go through the platform. The exemption makes today a
  // worked day, so the amount isn't 0.
  employ(company, '2026-11-02', { type: 4, need_attendance: 0 })
  const [payslip] = wages.payslipsIn(wages.generateBatch(company, '2026-11')) as [wages.Payslip]
  wages.sendPayslips([payslip])
  if (stood !== 'sent') {
    // Only a signed payslip can be paid, so signing has to come first.
    wages.signPayslip(payslip, 'a', 'b')
    wages.payFromWallet([payslip])
  }
  if (stood === 'received') wages.confirmReceipt(payslip)
  const before = payslip.status
  // Before the payment the amount is disputed, afterwards the receipt; each function refuses the
  // statuses of the other. The clock stands still, so the time limit for received wages doesn't
  // matter.
  const object = stood === 'sent' ? wages.disputePayslip : wages.disputeReceipt
  object(payslip, '少了一天')
  wages.handleDispute(payslip, 'reject', '已核实', '0')
  expect(payslip.status).toBe(before)
})
