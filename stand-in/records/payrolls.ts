/** Wages: a batch for each company and month, and in it a payslip for each employee. Each amount leaves the company once. */
import type { Code } from '../../src/api/index.ts'
import { EmploymentType, WagePeriod } from '../../src/records/codes/employments.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { PayItemType, PayslipStatus } from '../../src/records/codes/wages.ts'
import { DayStatus, RequestStatus } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { hasClocked, isDue, monthOf, mustClock, ruleOf } from './attendance.ts'
import { isWorkday } from './attendance-rules.ts'
import { dateText, datesIn, seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import { employeeName, employmentsAt, isEmployedOn, type Employment } from './employments.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { cancelOrder, payFromWallet as payOrder, placeOrder, type Order } from './orders.ts'
import { centsOf, checkFunds, enter, yuanOf } from './wallets.ts'
import { judge } from './work-days.ts'
import { isOnLeave, requestsTo } from './work-requests.ts'

export interface Batch {
  id: number
  company: Company
  /** `2026-11` */
  settle_period: string
  createtime: number
}
interface PayItem {
  id: number
  field_key: string
  field_label: string
  field_type: Code<typeof PayItemType>
  amount: string
}
export interface Payslip {
  id: number
  batch: Batch
  employment: Employment
  status: Code<typeof PayslipStatus>
  scheduled_days: number
  work_days: number
  late_count: number
  early_count: number
  absent_days: number
  /** On which nobody was expected: days off, before the first day, after the last one, and those still to come. */
  excused_days: number
  overtime_hours: number
  items: PayItem[]
  /** What is left in the end, and is paid. */
  actual_amount: string
  dispute_remark: string
  /** The status before somebody objected. */
  stood: Code<typeof PayslipStatus>
  signature_url: string
  sign_image: string
  pay_time: number
  /** What the company pays it with, as it was ordered last. */
  order?: Order
}
export const batches: Batch[] = []
export const payslips: Payslip[] = []
const [newBatchId, newId] = [newIds(), newIds()]

export const payslipsIn = (batch: Batch) => payslips.filter((payslip) => payslip.batch === batch)
/** Somebody sees their own once it has been sent. */
export const payslipsOf = (person: Account) =>
  payslips.filter(({ employment, status }) => status !== PayslipStatus.draft && employment.resume.owner === person)
export const isPaid = ({ pay_time }: Payslip) => pay_time > 0
/** Full-time employees get their wages by the employer's own transfer. */
export const isOutside = ({ employment }: Payslip) => employment.type === EmploymentType.fullTime
export const sumOf = (slips: readonly Payslip[]) => yuanOf(slips.reduce((sum, slip) => sum + centsOf(slip.actual_amount), 0))

const fields = [
  ['base_salary', '基本工资', PayItemType.added],
  ['overtime_pay', '加班费', PayItemType.added],
  ['bonus', '绩效奖金', PayItemType.added],
  ['allowance', '餐补', PayItemType.added],
  ['social_insurance', '社保个人部分', PayItemType.takenOff],
  ['tax', '个人所得税', PayItemType.takenOff],
  ['deduction', '其他扣款', PayItemType.takenOff],
] as const

const pastDays = (month: string) => datesIn(month).filter((date) => date <= dateText(seconds()))
/** Whoever has been employed in a month, or there all the same. */
const staffIn = (company: Company, month: string) =>
  employmentsAt(company).filter((employment) =>
    pastDays(month).some((date) => hasClocked(employment, date) || isEmployedOn(employment, date)),
  )

/** What was worked in the month, and what it is paid with; the rest is for the company to fill in. */
function draw(batch: Batch, employment: Employment): Payslip {
  const { settle_period } = batch
  const rule = ruleOf(employment)
  const scheduled_days = datesIn(settle_period).filter((date) => isWorkday(rule, date)).length
  const days = monthOf(employment, settle_period, (date) => isOnLeave(employment, date))
  const worked = days.filter((day) => day.in || day.out)
  /** Who need not clock in is believed to have worked. */
  const isBelieved = (date: string) => !mustClock(employment, date) && isDue(employment, date) && !isOnLeave(employment, date)
  const work_days = pastDays(settle_period).filter((date) => hasClocked(employment, date) || isBelieved(date)).length
  const absent_days = days.length - worked.length
  const count = (status: number) => worked.filter((day) => judge(day, rule) === status).length
  const overtime = requestsTo(employment.company, 'overtime').filter(
    ({ employment: of, status, form }) =>
      of === employment && status === RequestStatus.accepted && form.date?.startsWith(settle_period),
  )
  /** The terms may name a day's, a week's or an hour's pay. */
  const periods = {
    [WagePeriod.month]: 1,
    [WagePeriod.day]: scheduled_days,
    [WagePeriod.week]: scheduled_days / 5,
    [WagePeriod.hour]: scheduled_days * 8,
  }[employment.salary_type]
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
    overtime_hours: overtime.reduce((sum, { form }) => sum + Number(form.hours), 0),
    items: fields.map(([field_key, field_label, field_type], i) => ({
      id: i + 1,
      field_key,
      field_label,
      field_type,
      amount: i ? '0.00' : base,
    })),
    actual_amount: '',
    dispute_remark: '',
    stood: PayslipStatus.draft,
    signature_url: '',
    sign_image: '',
    pay_time: 0,
  }
  payslip.actual_amount = netOf(payslip)
  return payslip
}
/** The monthly pay for the days that were worked, to the cent, and what comes on top and off; never less than nothing. */
function netOf({ items, scheduled_days, work_days }: Payslip): string {
  const [due, done] = [scheduled_days, work_days].map((days) => Math.round(days * 10_000)) as [number, number]
  const share = (cents: number) => (due ? Math.round((cents * done) / due) : 0)
  const cents = items.reduce((sum, { field_key, field_type, amount }) => {
    const own = field_key === 'base_salary' ? share(centsOf(amount)) : centsOf(amount)
    return field_type === PayItemType.added ? sum + own : sum - own
  }, 0)
  return yuanOf(Math.max(0, cents))
}

/** For everybody who worked in the month, unless others are named. Asked again, it takes in those who are missing. */
export function generateBatch(company: Company, settle_period: string, staff = staffIn(company, settle_period)): Batch {
  if (!/^\d{4}-(0[1-9]|1[0-2])$/.test(settle_period)) throw new Refusal('请选择月份')
  const known = batches.find((batch) => batch.company === company && batch.settle_period === settle_period)
  const isIn = (employment: Employment) => !!known && payslipsIn(known).some((payslip) => payslip.employment === employment)
  const missing = staff.filter((employment) => !isIn(employment))
  if (!missing.length) throw new Refusal(known ? `${settle_period} 的薪资批次此前已生成` : '暂无在职员工')
  const batch = known ?? { id: newBatchId(), company, settle_period, createtime: seconds() }
  if (!known) batches.unshift(batch)
  payslips.push(...missing.map((employment) => draw(batch, employment)))
  return batch
}

interface Correction {
  work_days: number
  scheduled_days: number
  /** Amounts by the keys of their items. */
  items: Record<string, number | string>
}
export function editPayslip(payslip: Payslip, { work_days, scheduled_days, items }: Correction): void {
  if (payslip.status !== PayslipStatus.draft) throw new Refusal('工资单已发送，不能编辑')
  if (![work_days, scheduled_days].every((days) => days >= 0 && days <= 31)) throw new Refusal('考勤天数不正确')
  const changed = payslip.items.map((item) => ({
    ...item,
    amount: yuanOf(centsOf(String(items[item.field_key] ?? item.amount))),
  }))
  const hasCorrected = work_days !== payslip.work_days || scheduled_days !== payslip.scheduled_days
  const missed = Math.round((scheduled_days - work_days - payslip.excused_days) * 100) / 100
  const absent_days = hasCorrected ? Math.max(0, missed) : payslip.absent_days
  Object.assign(payslip, { work_days, scheduled_days, absent_days, items: changed })
  payslip.actual_amount = netOf(payslip)
}
export function sendPayslips(slips: readonly Payslip[]): void {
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
const object = (payslip: Payslip, dispute_remark: string) =>
  Object.assign(payslip, { stood: payslip.status, status: PayslipStatus.disputed, dispute_remark })
export function disputePayslip(payslip: Payslip, dispute_remark: string): void {
  expect(payslip, PayslipStatus.sent)
  if (!dispute_remark.trim()) throw new Refusal('请填写申诉原因')
  object(payslip, dispute_remark)
  tellCompany(payslip, '对工资有异议：', NoticeType.payslipDisputed, dispute_remark)
}

const THREE_DAYS = 72 * 3600
export function confirmReceipt(payslip: Payslip): void {
  expect(payslip, PayslipStatus.paid)
  payslip.status = PayslipStatus.received
}
export function disputeReceipt(payslip: Payslip, dispute_remark: string): void {
  expect(payslip, PayslipStatus.paid, PayslipStatus.received)
  if (payslip.status === PayslipStatus.received && seconds() - payslip.pay_time >= THREE_DAYS)
    throw new Refusal('已超过 72 小时申诉期')
  object(payslip, dispute_remark.trim() || '未收到工资')
  tellCompany(payslip, '对发放有异议：', NoticeType.payslipDisputed, dispute_remark)
}

/** The company's answer to an objection; after the payment it may pay some more. */
export function handleDispute(payslip: Payslip, action: string, reply: string, extra: string): string {
  expect(payslip, PayslipStatus.disputed)
  const wasPaid = isPaid(payslip)
  if (action !== 'reject' && action !== (wasPaid ? 'approve' : 'reedit')) throw new Refusal('工资单状态已变化，请刷新')
  if (action !== 'reedit' && !reply.trim()) throw new Refusal('请填写处理说明')
  if (action === 'approve') {
    const cents = centsOf(extra)
    if (cents <= 0) throw new Refusal('请输入补款金额')
    const amount = yuanOf(cents)
    if (!isOutside(payslip)) {
      const { company, settle_period, id } = payslip.batch
      checkFunds(company.owner, amount)
      const order = placeOrder(company.owner, {
        order_type: 'payroll',
        related_id: id,
        order_desc: `${settle_period} 工资补发：${employeeName(payslip.employment)}`,
        amount,
        settle: () => enter(payslip.employment.resume.owner, amount, `${nameOf(company)}补发工资`),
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
    payslip.actual_amount = yuanOf(centsOf(payslip.actual_amount) + cents)
    payslip.pay_time = seconds()
  }
  const next = { reedit: PayslipStatus.draft, reject: payslip.stood, approve: PayslipStatus.paid }
  payslip.status = next[action]
  const answers = { reedit: '企业将重新编辑您的工资单', reject: '企业已核实您的工资异议', approve: `企业已补发工资 ¥${extra}` }
  notify(payslip.employment.resume.owner, answers[action], {
    type: NoticeType.disputeAnswered,
    content: reply,
  })
  return action === 'approve' ? '已同意补款' : '已处理'
}

const payer = ({ batch }: Payslip) => batch.company.owner
function arrive(payslip: Payslip): void {
  Object.assign(payslip, { status: PayslipStatus.paid, pay_time: seconds() })
  const { company, settle_period } = payslip.batch
  const person = payslip.employment.resume.owner
  if (!isOutside(payslip) && Number(payslip.actual_amount)) enter(person, payslip.actual_amount, `${nameOf(company)}发放工资`)
  const content = `${settle_period} 实发 ¥${payslip.actual_amount}，请确认收款。`
  notify(person, `${nameOf(company)}已发放工资`, { type: NoticeType.wagesPaid, content })
}
/** What has to be paid through the platform. */
function payable(slips: readonly Payslip[]): Payslip[] {
  if (!slips.length) throw new Refusal('请选择工资单')
  for (const payslip of slips) expect(payslip, PayslipStatus.signed)
  return slips.filter((payslip) => !isOutside(payslip) && Number(payslip.actual_amount))
}
/** Nobody is to pay an earlier order for them any more. */
function callOffOrders(slips: readonly Payslip[]): void {
  for (const { order } of slips) if (order) cancelOrder(order)
}
export function payFromWallet(slips: readonly Payslip[]): void {
  const due = payable(slips)
  if (due[0]) {
    checkFunds(payer(due[0]), sumOf(due), '企业钱包余额不足，请先充值')
    return payOrder(orderWages(slips))
  }
  callOffOrders(slips)
  slips.forEach(arrive)
}
export function orderWages(slips: readonly Payslip[]): Order {
  const due = payable(slips)
  if (!due[0]) throw new Refusal('没有需要在线支付的工资')
  callOffOrders(slips)
  const { company, settle_period, id } = due[0].batch
  const order = placeOrder(company.owner, {
    order_type: 'payroll',
    related_id: id,
    order_desc: `${settle_period} 工资发放`,
    amount: sumOf(due),
    settle: () => slips.forEach(arrive),
  })
  for (const payslip of slips) payslip.order = order
  return order
}
