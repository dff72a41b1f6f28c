/** Payroll: a batch for each company and month, and in it a payslip for each employee. A payslip can't be paid twice. */
import type { Code } from '../../src/api/index.ts'
import { EmploymentType, WagePeriod } from '../../src/records/codes/employments.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { PayItemType, PayslipStatus } from '../../src/records/codes/wages.ts'
import { DayStatus, RequestStatus } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { hasClocked, isScheduled, monthOf, mustClock, ruleOf } from './attendance.ts'
import { isWorkday } from './attendance-rules.ts'
import { dateText, datesIn, seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import { employeeName, employmentsAt, isEmployedOn, type Employment } from './employments.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { cancelOrder, payFromWallet as payOrder, placeOrder, type Order } from './orders.ts'
import { centsOf, checkFunds, addEntry, yuanOf } from './wallets.ts'
import { dayStatus, hoursIn } from './work-days.ts'
import { isOnLeave, isOnPaidLeave, requestsTo } from './work-requests.ts'

/**
 * There is at most one for a company and month, because `generateBatch` looks for an existing one
 * before it adds another.
 */
export interface Batch {
  id: number
  company: Company
  /** `2026-11` */
  settle_period: string
  createtime: number
}
/**
 * The type decides whether `netOf` adds or subtracts the amount, so a deduction is entered as a
 * positive number.
 */
interface PayItem {
  id: number
  field_key: string
  field_label: string
  field_type: Code<typeof PayItemType>
  amount: string
}
/**
 * The usual path is draft, sent, signed, paid, received. A dispute can start from sent, paid or
 * received, and its answer leads back to the earlier status, to draft or to paid.
 */
export interface Payslip {
  id: number
  batch: Batch
  employment: Employment
  status: Code<typeof PayslipStatus>
  /**
   * Counts the workdays of the whole month, also those before the entry, after the leaving or
   * still to come. It is the divisor for the base salary.
   */
  scheduled_days: number
  /**
   * Includes days off on which the employee clocked in. Corrections can make it a fraction, such
   * as 19.5.
   */
  work_days: number
  late_count: number
  early_count: number
  absent_days: number
  /** Scheduled days without a duty to work: on leave, outside of the employment, or still to come. */
  excused_days: number
  /**
   * Only shown: `createPayslip` doesn't turn the hours into money, and the overtime pay starts at
   * 0.00.
   */
  overtime_hours: number
  items: PayItem[]
  /** The net pay. */
  actual_amount: string
  dispute_remark: string
  /** The status before a dispute, restored if the company rejects it. */
  statusBeforeDispute: Code<typeof PayslipStatus>
  signature_url: string
  sign_image: string
  /**
   * 0 until the payment. It outlasts a dispute, which replaces the status.
   */
  pay_time: number
  /** The latest order that pays it. */
  order?: Order
}
/**
 * Newest first.
 */
export const batches: Batch[] = []
export const payslips: Payslip[] = []
const [newBatchId, newId] = [newIds(), newIds()]

/**
 * A batch holds no list of its own; the payslips point to it and are matched by identity.
 */
export const payslipsIn = (batch: Batch) => payslips.filter((payslip) => payslip.batch === batch)
/** A person's payslips, without drafts. */
export const payslipsOf = (person: Account) =>
  payslips.filter(({ employment, status }) => status !== PayslipStatus.draft && employment.resume.owner === person)
/**
 * Reads the time and not the status, because a disputed payslip may have been paid or not.
 */
export const isPaid = ({ pay_time }: Payslip) => pay_time > 0
/** Full-time employees are paid by the employer's own bank transfer, not through the platform. */
export const isPaidOffline = ({ employment }: Payslip) => employment.type === EmploymentType.fullTime
/**
 * Adds whole cents, so no rounding errors of fractions pile up.
 */
export const sumOf = (slips: readonly Payslip[]) => yuanOf(slips.reduce((sum, slip) => sum + centsOf(slip.actual_amount), 0))

/**
 * The order matters: `createPayslip` puts the agreed salary into the first entry and derives the
 * item ids from the position.
 */
const fields = [
  ['base_salary', '基本工资', PayItemType.added],
  ['overtime_pay', '加班费', PayItemType.added],
  ['bonus', '绩效奖金', PayItemType.added],
  ['allowance', '餐补', PayItemType.added],
  ['social_insurance', '社保个人部分', PayItemType.takenOff],
  ['tax', '个人所得税', PayItemType.takenOff],
  ['deduction', '其他扣款', PayItemType.takenOff],
] as const

/**
 * Includes today. The dates are text with the year first, so comparing them as text puts them in
 * order of time. A future month gives an empty list.
 */
const pastDays = (month: string) => datesIn(month).filter((date) => date <= dateText(seconds()))
/** Everybody who was employed in the month, or clocked in anyway. */
const staffIn = (company: Company, month: string) =>
  employmentsAt(company).filter((employment) =>
    pastDays(month).some((date) => hasClocked(employment, date) || isEmployedOn(employment, date)),
  )

/** Creates a draft from the attendance and the agreed salary. The company fills in the other items. */
function createPayslip(batch: Batch, employment: Employment): Payslip {
  const { settle_period } = batch
  // Asks for the rule of each date, because the rule can change within a month and past days keep
  // theirs.
  const scheduled = datesIn(settle_period).filter((date) => isWorkday(ruleOf(employment, date), date))
  const scheduled_days = scheduled.length
  /** At most 8 hours a day, because longer working hours include a break. */
  const hours = scheduled.reduce((sum, date) => sum + Math.min(8, hoursIn(ruleOf(employment, date)) || 8), 0)
  const days = monthOf(employment, settle_period, (date) => isOnLeave(employment, date))
  // One punch is enough for a worked day. The days in `days` that have none are the absences
  // below.
  const worked = days.filter((day) => day.in || day.out)
  /** Workdays count as worked during paid leave, and for employees who don't have to clock in. */
  const countsAsWorked = (date: string) =>
    isScheduled(employment, date) &&
    (isOnLeave(employment, date) ? isOnPaidLeave(employment, date) : !mustClock(employment, date))
  // A punch counts on any past day, even a day off; days without one count only if they are
  // scheduled and excused with pay.
  const work_days = pastDays(settle_period).filter((date) => hasClocked(employment, date) || countsAsWorked(date)).length
  const absent_days = days.length - worked.length
  // Judges each day by the rule of its own date, so a later change of the rule doesn't make it
  // late.
  const count = (status: number) => worked.filter((day) => dayStatus(day, ruleOf(employment, day.date)) === status).length
  // Requests that are still open or were refused add no hours.
  const overtime = requestsTo(employment.company, 'overtime').filter(
    ({ employment: of, status, form }) =>
      of === employment && status === RequestStatus.accepted && form.date?.startsWith(settle_period),
  )
  /** How often the agreed salary is due in a month. */
  const periods = {
    [WagePeriod.month]: 1,
    [WagePeriod.day]: scheduled_days,
    [WagePeriod.week]: datesIn(settle_period).length / 7,
    [WagePeriod.hour]: hours,
  }[employment.salary_type]
  // This is the pay for a full month, whatever the salary type: 25 an hour for 84 hours gives
  // 2,100. The reduction to the days worked follows in `netOf`, so it must not happen here as
  // well.
  const base = yuanOf(Math.round(centsOf(employment.salary_amount || '0') * periods))
  const payslip: Payslip = {
    id: newId(),
    batch,
    employment,
    status: PayslipStatus.draft,
    scheduled_days,
    work_days,
    late_count: count(DayStatus.late),
    early_count: count(DayStatus.leftEarly),
    absent_days,
    excused_days: Math.max(0, scheduled_days - work_days - absent_days),
    overtime_hours: Number(overtime.reduce((sum, { form }) => sum + Number(form.hours), 0).toFixed(2)),
    items: fields.map(([field_key, field_label, field_type], i) => ({
      id: i + 1,
      field_key,
      field_label,
      field_type,
      amount: i ? '0.00' : base,
    })),
    actual_amount: '',
    dispute_remark: '',
    statusBeforeDispute: PayslipStatus.draft,
    signature_url: '',
    sign_image: '',
    pay_time: 0,
  }
  // Has to come after the object is built, because `netOf` reads its items and days.
  payslip.actual_amount = netOf(payslip)
  return payslip
}
/** The net pay: the base salary for the days worked, plus additions, less deductions; never below 0. */
function netOf({ items, scheduled_days, work_days }: Payslip): string {
  // Scales the days to whole numbers, so a fraction such as 19.5 becomes exactly 195,000 and the
  // only rounding of the share is to the cent.
  const [due, done] = [scheduled_days, work_days].map((days) => Math.round(days * 10_000)) as [number, number]
  // A month without scheduled days gives 0 instead of a division by zero. For 4,200 and 5 of 21
  // days: 420,000 × 5 / 21 = 100,000 cents. More worked than scheduled days give more than the
  // full salary.
  const share = (cents: number) => (due ? Math.round((cents * done) / due) : 0)
  const cents = items.reduce((sum, { field_key, field_type, amount }) => {
    // Only the base salary depends on the days; a bonus or deduction counts in full.
    const own = field_key === 'base_salary' ? share(centsOf(amount)) : centsOf(amount)
    return field_type === PayItemType.added ? sum + own : sum - own
  }, 0)
  return yuanOf(Math.max(0, cents))
}

/** Creates the payslips of a month, by default for all who worked in it. A later call adds missing employees. */
export function generateBatch(company: Company, settle_period: string, staff = staffIn(company, settle_period)): Batch {
  if (!/^\d{4}-(0[1-9]|1[0-2])$/.test(settle_period)) throw new Refusal('请选择月份')
  const known = batches.find((batch) => batch.company === company && batch.settle_period === settle_period)
  const isIn = (employment: Employment) => !!known && payslipsIn(known).some((payslip) => payslip.employment === employment)
  // With no batch yet, `isIn` is false for everybody, so the whole staff is missing.
  const missing = staff.filter((employment) => !isIn(employment))
  // Refuses before a batch is stored, so a month without employees leaves no empty batch behind.
  if (!missing.length) throw new Refusal(known ? `${settle_period} 的薪资批次此前已生成` : '暂无在职员工')
  const batch = known ?? { id: newBatchId(), company, settle_period, createtime: seconds() }
  if (!known) batches.unshift(batch)
  // Payslips that exist already are not touched, so corrections and signatures survive a later
  // call.
  payslips.push(...missing.map((employment) => createPayslip(batch, employment)))
  return batch
}

interface Correction {
  work_days: number
  scheduled_days: number
  /** Amounts by `field_key`. */
  items: Record<string, number | string>
}
export function editPayslip(payslip: Payslip, { work_days, scheduled_days, items }: Correction): void {
  // Once sent, the amounts are what the employee sees and signs. Only a dispute answered with
  // `reedit` makes the payslip a draft again.
  if (payslip.status !== PayslipStatus.draft) throw new Refusal('工资单已发送，不能编辑')
  // NaN fails both comparisons and is refused too.
  if (![work_days, scheduled_days].every((days) => days >= 0 && days <= 31)) throw new Refusal('考勤天数不正确')
  // An item that the correction doesn't mention keeps its amount, and keys that the payslip
  // doesn't have are ignored. Passing the amounts through cents brings them into one format.
  const changed = payslip.items.map((item) => ({
    ...item,
    amount: yuanOf(centsOf(String(items[item.field_key] ?? item.amount))),
  }))
  // Must be compared before the new days are assigned. If only amounts change, the counted absence
  // stays, because the formula below needn't reproduce it: `excused_days` was cut off at 0.
  const hasCorrected = work_days !== payslip.work_days || scheduled_days !== payslip.scheduled_days
  // Starts from the stored excused days and not from the last absence, so repeated corrections
  // don't add up. 21 scheduled, 19.5 worked and 0 excused days give 1.5.
  const missed = Math.round((scheduled_days - work_days - payslip.excused_days) * 100) / 100
  const absent_days = hasCorrected ? Math.max(0, missed) : payslip.absent_days
  Object.assign(payslip, { work_days, scheduled_days, absent_days, items: changed })
  payslip.actual_amount = netOf(payslip)
}
export function sendPayslips(slips: readonly Payslip[]): void {
  // Checks the whole list before anything changes, so one payslip that isn't a draft stops them
  // all.
  if (!slips.length || slips.some(({ status }) => status !== PayslipStatus.draft)) throw new Refusal('工资单状态已变化，请刷新')
  for (const payslip of slips) {
    payslip.status = PayslipStatus.sent
    const { settle_period, company } = payslip.batch
    const content = `实发 ¥${payslip.actual_amount}，请核对后签名确认。`
    notify(payslip.employment.resume.owner, `${nameOf(company)}发来${settle_period}工资单`, {
      type: NoticeType.payslipSent,
      content,
    })
  }
}

/**
 * Guards each step against a status that has changed in the meantime, such as a second click on an
 * outdated page. It throws before the caller changes anything.
 */
function expect({ status }: Payslip, ...wanted: Code<typeof PayslipStatus>[]): void {
  if (!wanted.includes(status)) throw new Refusal('工资单状态已变化，请刷新')
}
const tellCompany = (payslip: Payslip, what: string, type: Code<typeof NoticeType>, content = '') =>
  notify(payslip.batch.company.owner, `${employeeName(payslip.employment)}${what}${payslip.batch.settle_period}工资单`, {
    type,
    content,
  })

export function signPayslip(payslip: Payslip, signature_url: string, sign_image: string): void {
  expect(payslip, PayslipStatus.sent)
  if (!signature_url || !sign_image) throw new Refusal('请先签名')
  Object.assign(payslip, { status: PayslipStatus.signed, signature_url, sign_image })
  tellCompany(payslip, '已确认', NoticeType.payslipSigned)
}
/**
 * The object is built before it is assigned, so `payslip.status` is still the old status here.
 */
const markDisputed = (payslip: Payslip, dispute_remark: string) =>
  Object.assign(payslip, { statusBeforeDispute: payslip.status, status: PayslipStatus.disputed, dispute_remark })
export function disputePayslip(payslip: Payslip, dispute_remark: string): void {
  expect(payslip, PayslipStatus.sent)
  if (!dispute_remark.trim()) throw new Refusal('请填写申诉原因')
  markDisputed(payslip, dispute_remark)
  tellCompany(payslip, '对工资有异议：', NoticeType.payslipDisputed, dispute_remark)
}

/**
 * In seconds, like `pay_time`.
 */
const THREE_DAYS = 72 * 3600
export function confirmReceipt(payslip: Payslip): void {
  expect(payslip, PayslipStatus.paid)
  payslip.status = PayslipStatus.received
}
export function disputeReceipt(payslip: Payslip, dispute_remark: string): void {
  expect(payslip, PayslipStatus.paid, PayslipStatus.received)
  // The limit runs from the payment and applies only after the receipt was confirmed; a payslip
  // that is just paid can be disputed later too. At exactly 72 hours it is already too late.
  if (payslip.status === PayslipStatus.received && seconds() - payslip.pay_time >= THREE_DAYS)
    throw new Refusal('已超过 72 小时申诉期')
  markDisputed(payslip, dispute_remark.trim() || '未收到工资')
  tellCompany(payslip, '对发放有异议：', NoticeType.payslipDisputed, dispute_remark)
}

/** The company's answer to a dispute: `reject`, or `reedit` before the payment and `approve` (pays a supplement) after it. */
export function handleDispute(payslip: Payslip, action: string, reply: string, extra: string): string {
  expect(payslip, PayslipStatus.disputed)
  // Read first, because `approve` sets a new payment time further down.
  const wasPaid = isPaid(payslip)
  // Before the payment the payslip can still be edited; afterwards only a supplement can correct
  // it.
  if (action !== 'reject' && action !== (wasPaid ? 'approve' : 'reedit')) throw new Refusal('工资单状态已变化，请刷新')
  if (action !== 'reedit' && !reply.trim()) throw new Refusal('请填写处理说明')
  if (action === 'approve') {
    const cents = centsOf(extra)
    if (cents <= 0) throw new Refusal('请输入补款金额')
    const amount = yuanOf(cents)
    if (!isPaidOffline(payslip)) {
      const { company, settle_period, id } = payslip.batch
      // Comes before the order, so that a lack of funds is refused without leaving an unpaid
      // order.
      checkFunds(company.owner, amount)
      const order = placeOrder(company.owner, {
        order_type: 'payroll',
        related_id: id,
        order_desc: `${settle_period} 工资补发：${employeeName(payslip.employment)}`,
        amount,
        // Credits only the supplement. The payslip itself is updated below, which also covers
        // wages paid offline.
        settle: () => addEntry(payslip.employment.resume.owner, amount, `${nameOf(company)}补发工资`),
      })
      payOrder(order)
    }
    payslip.items.push({
      id: payslip.items.length + 1,
      field_key: 'supplement',
      field_label: '补款',
      field_type: PayItemType.added,
      amount,
    })
    // Adds to the net pay instead of calling `netOf`, which could swallow the supplement: if
    // deductions exceed the pay by 80, a supplement of 50 would still give 0 there, but gives 50
    // here.
    payslip.actual_amount = yuanOf(centsOf(payslip.actual_amount) + cents)
    // Starts the 72 hours for a dispute anew.
    payslip.pay_time = seconds()
  }
  // After a supplement the status is paid even if the wages had been received before, so the
  // employee has to confirm again.
  const next = { reedit: PayslipStatus.draft, reject: payslip.statusBeforeDispute, approve: PayslipStatus.paid }
  payslip.status = next[action]
  const answers = { reedit: '企业将重新编辑您的工资单', reject: '企业已核实您的工资异议', approve: `企业已补发工资 ¥${extra}` }
  notify(payslip.employment.resume.owner, answers[action], {
    type: NoticeType.disputeAnswered,
    content: reply,
  })
  return action === 'approve' ? '已同意补款' : '已处理'
}

const payerOf = ({ batch }: Payslip) => batch.company.owner
/**
 * Also handles full-time wages and amounts of 0: they get the status and the notice, but no entry
 * in the wallet.
 */
function markPaid(payslip: Payslip): void {
  Object.assign(payslip, { status: PayslipStatus.paid, pay_time: seconds() })
  const { company, settle_period } = payslip.batch
  const person = payslip.employment.resume.owner
  if (!isPaidOffline(payslip) && Number(payslip.actual_amount))
    addEntry(person, payslip.actual_amount, `${nameOf(company)}发放工资`)
  const content = `${settle_period} 实发 ¥${payslip.actual_amount}，请确认收款。`
  notify(person, `${nameOf(company)}已发放工资`, { type: NoticeType.wagesPaid, content })
}
/** The payslips to pay through the platform. Refuses if any payslip isn't signed. */
function payable(slips: readonly Payslip[]): Payslip[] {
  if (!slips.length) throw new Refusal('请选择工资单')
  // One unsigned payslip refuses the whole selection, also if it wouldn't need an online payment.
  for (const payslip of slips) expect(payslip, PayslipStatus.signed)
  // Amounts are text, and '0.00' is truthy, so `Number` is needed to leave out zero pay.
  return slips.filter((payslip) => !isPaidOffline(payslip) && Number(payslip.actual_amount))
}
/** Cancels earlier unpaid orders for these payslips. */
function callOffOrders(slips: readonly Payslip[]): void {
  // Without this, an earlier order could still be paid after a new one and credit the wages twice.
  for (const { order } of slips) if (order) cancelOrder(order)
}
export function payFromWallet(slips: readonly Payslip[]): void {
  const due = payable(slips)
  if (due[0]) {
    // Checked before `orderWages`, which cancels the earlier orders; a refusal here leaves them as
    // they were.
    checkFunds(payerOf(due[0]), sumOf(due), '企业钱包余额不足，请先充值')
    // Gets all of `slips`, not only `due`, so the offline and zero ones are marked as paid along
    // with the order.
    return payOrder(orderWages(slips))
  }
  // Nothing is due online here, so the payslips are marked directly, without an order over 0.
  callOffOrders(slips)
  slips.forEach(markPaid)
}
export function orderWages(slips: readonly Payslip[]): Order {
  const due = payable(slips)
  if (!due[0]) throw new Refusal('没有需要在线支付的工资')
  callOffOrders(slips)
  // Company, month and id come from the first payslip, so the selection has to belong to one
  // batch.
  const { company, settle_period, id } = due[0].batch
  const order = placeOrder(company.owner, {
    order_type: 'payroll',
    related_id: id,
    order_desc: `${settle_period} 工资发放`,
    amount: sumOf(due),
    // Nothing is marked or credited until the order is settled; placing it leaves the payslips
    // signed.
    settle: () => slips.forEach(markPaid),
  })
  // Lets `callOffOrders` find this order when one of its payslips is paid in another way.
  for (const payslip of slips) payslip.order = order
  return order
}
