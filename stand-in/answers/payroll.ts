/*
 * Runs payroll from both sides: a company generates batches and edits, sends and pays payslips,
 * while employees read, sign and dispute their own. The rules for these steps live in the payroll
 * records; the code here finds the payslips, checks whose they are and shapes the replies. Company
 * handlers find payslips through `isAt`, employee handlers through `own` or `payslipsOf`. Wages
 * can be paid from the wallet or through a wechat order, whose result `check_pay_status` reports.
 */
import { PayStatus } from '../../src/records/codes/money.ts'
import { BatchStatus, PayslipStatus } from '../../src/records/codes/wages.ts'
import { payInfo } from '../outside/payments.ts'
import { pictureAt } from '../outside/pictures.ts'
import type { Account } from '../records/accounts.ts'
import { companyOf, nameOf } from '../records/companies.ts'
import { departmentsOf } from '../records/departments.ts'
import { byId, matchesFilter } from '../records/lists.ts'
import { orders, settleOrder } from '../records/orders.ts'
import * as record from '../records/payrolls.ts'
import { yuanOf, centsOf } from '../records/wallets.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

const statusTexts = { [BatchStatus.draft]: '编辑中', [BatchStatus.running]: '进行中', [BatchStatus.finished]: '已完成' }
function shownBatch(batch: record.Batch, isWanted: (payslip: record.Payslip) => boolean = () => true) {
  // The status is judged on the whole batch, while the count and the total cover only the wanted
  // payslips. A list filtered to one employee thus shows that person's amount next to the state of
  // the full batch.
  const slips = record.payslipsIn(batch)
  const listed = slips.filter(isWanted)
  // The comparison relies on the order of the status codes: `paid` and everything above it count
  // as paid. For a batch without payslips `every` is true, so it reads as finished.
  const isPaid = slips.every(({ status }) => status >= PayslipStatus.paid)
  const isSent = slips.some(({ status }) => status !== PayslipStatus.draft)
  // Paid is tested first, because paid payslips are also no longer drafts. One paid payslip and
  // one draft give a running batch.
  const status = isPaid ? BatchStatus.finished : isSent ? BatchStatus.running : BatchStatus.draft
  const { id, settle_period, createtime } = batch
  // The title is built from the period: "2024-05" becomes "2024年05月工资".
  return {
    id,
    settle_period,
    createtime,
    title: `${settle_period.replace('-', '年')}月工资`,
    status,
    status_text: statusTexts[status],
    employee_count: listed.length,
    total_actual_amount: record.sumOf(listed),
  }
}
function shown(payslip: record.Payslip) {
  const { id, status, batch, employment, items, pay_time, actual_amount, dispute_remark } = payslip
  const { scheduled_days, work_days, late_count, early_count, absent_days, overtime_hours } = payslip
  const { company, resume, type, position, department_id } = employment
  const { nickname, mobile, avatar } = resume.owner
  const way = record.isPaidOffline(payslip)
    ? { pay_way: 'offline', pay_way_text: '线下发放', pay_way_tip: '工资由企业直接转账，请查看您的银行卡。' }
    : { pay_way: 'online', pay_way_text: '钱包发放', pay_way_tip: '工资已转入您的钱包，可以提现。' }
  // The first item is read as the base salary, so `items` must not be empty and its order matters.
  // The fields about the way of payment appear once there is a `pay_time`; with 0 the last spread
  // adds nothing.
  return {
    id,
    status,
    settle_period: batch.settle_period,
    actual_amount,
    base_salary: items[0]!.amount,
    items,
    dispute_remark,
    scheduled_days,
    work_days,
    late_count,
    early_count,
    absent_days,
    overtime_hours,
    pay_time: pay_time || null,
    real_name: resume.personal.realname,
    user: { nickname, mobile, avatar: resume.personal.avatar || avatar },
    employment: { type, position, department: byId(departmentsOf(company), department_id) ?? null },
    company: { company_name: nameOf(company), full_name: company.info.full_name },
    ...(pay_time && way),
  }
}

/**
 * The company is looked up once, and the returned test can then be used on many payslips.
 */
const isAt = (me: Account) => {
  const company = companyOf(me)
  return ({ batch }: record.Payslip) => batch.company === company
}
/**
 * Repeated ids are dropped, so "7,7,9" gives two payslips and the amount of 7 is not taken twice.
 * All ids are looked up before the list is passed on, so a failed lookup stops the whole action.
 */
const all = (ids: string, me: Account) => [...new Set(ids.split(','))].map((id) => find(record.payslips, id, isAt(me)))

answer('ASK', 'dedozoda.payroll/company_batch_list', ({ year, employment_id, user_id }, { me }) => {
  const company = companyOf(me)
  const isWanted = ({ employment: { id, resume } }: record.Payslip) =>
    matchesFilter(employment_id, id) && matchesFilter(user_id, resume.owner.id)
  const known = record.batches.filter((batch) => batch.company === company && batch.settle_period.startsWith(`${year}-`))
  // A batch is listed if at least one of its payslips is wanted, so filtering by an employee hides
  // the months without a payslip for them.
  const list = known.filter((batch) => record.payslipsIn(batch).some(isWanted)).map((batch) => shownBatch(batch, isWanted))
  // Comparing text is enough to put the latest period first, since the year comes before the
  // month.
  return { list: list.sort((a, b) => b.settle_period.localeCompare(a.settle_period)) }
})
answer('POST', 'dedozoda.payroll/generate_batch', ({ settle_period }, { me, setMessage }) => {
  const { id } = record.generateBatch(companyOf(me), settle_period)
  setMessage('生成成功')
  return { batch_id: id }
})
answer('ASK', 'dedozoda.payroll/company_batch_detail', ({ id }, { me }) => {
  const batch = find(record.batches, id, ({ company }) => company === companyOf(me))
  return { batch: shownBatch(batch), payrolls: record.payslipsIn(batch).map(shown) }
})
// The numbers arrive as text and are converted here, while `items` goes on as submitted.
answer('POST', 'dedozoda.payroll/batch_edit', ({ id, work_days, scheduled_days, items }, { me }) =>
  record.editPayslip(find(record.payslips, id, isAt(me)), {
    work_days: Number(work_days),
    scheduled_days: Number(scheduled_days),
    items,
  }),
)
answer('POST', 'dedozoda.payroll/batch_send', ({ ids }, { me }) => record.sendPayslips(all(ids, me)))
answer('POST', 'dedozoda.payroll/company_handle_dispute', ({ id, action, reply, extra_amount }, { me, setMessage }) =>
  setMessage(record.handleDispute(find(record.payslips, id, isAt(me)), action, reply, extra_amount)),
)
answer('POST', 'dedozoda.payroll/batch_pay', ({ ids }, { me }) => record.payFromWallet(all(ids, me)))
answer('POST', 'dedozoda.payroll/pay_by_wechat', ({ ids, third_id }, { me }) => {
  if (!third_id) throw new Refusal('请先授权微信')
  // One order covers all the chosen payslips. It is settled in the callback, so this reply does
  // not mean that the wages are paid.
  const order = record.orderWages(all(ids, me))
  return { order_no: order.order_no, pay_info: payInfo('account', () => settleOrder(order, 'wechat')) }
})
// An unknown number, or one from another owner's order, gives `paid: false` and no refusal.
answer('ASK', 'dedozoda.payroll/check_pay_status', ({ order_no }, { me }) => ({
  paid: orders.some((order) => order.owner === me && order.order_no === order_no && order.pay_status === PayStatus.paid),
}))

/**
 * A draft does not match even for its own employee, so a payslip can be reached here only once it
 * has left that status.
 */
const own = (id: string, me: Account) =>
  find(record.payslips, id, ({ status, employment }) => status !== PayslipStatus.draft && employment.resume.owner === me)
/**
 * The latest period comes first, and within one period the higher id.
 */
const inYear = (me: Account, year: string) =>
  record
    .payslipsOf(me)
    .filter(({ batch }) => batch.settle_period.startsWith(`${year}-`))
    .sort((a, b) => b.batch.settle_period.localeCompare(a.batch.settle_period) || b.id - a.id)

answer('ASK', 'dedozoda.payroll/summary', ({ year }, { me }) => {
  const paid = inYear(me, year).filter(record.isPaid)
  // Two payslips for the same month count as one month, so the average below is per month and not
  // per payslip.
  const month_count = new Set(paid.map(({ batch }) => batch.settle_period)).size
  const total_income = record.sumOf(paid)
  // The average is rounded in whole cents: 10000 cents over 3 months give 3333. With no paid
  // month, `month_count &&` stops at 0 and avoids dividing by zero.
  return {
    summary: { total_income, month_count, avg_income: yuanOf(month_count && Math.round(centsOf(total_income) / month_count)) },
  }
})
answer('ASK', 'dedozoda.payroll/lists', ({ year, ...query }, { me }) => page(inYear(me, year).map(shown), query))
answer('ASK', 'dedozoda.payroll/get_signature', (_, { me, origin }) => {
  // The last payslip that has a signature wins, in the order `payslipsOf` returns them. Without
  // one, the text stays empty.
  const signed = record.payslipsOf(me).reduce((url, payslip) => payslip.signature_url || url, '')
  return { signature_url: pictureAt(origin, signed) }
})
answer('POST', 'dedozoda.payroll/confirm', ({ payroll_id, signature_url, sign_image }, { me }) =>
  record.signPayslip(own(payroll_id, me), signature_url, sign_image),
)
answer('POST', 'dedozoda.payroll/dispute', ({ payroll_id, reason }, { me }) => record.disputePayslip(own(payroll_id, me), reason))
answer('POST', 'dedozoda.payroll/confirm_receipt', ({ id }, { me }) => record.confirmReceipt(own(id, me)))
answer('POST', 'dedozoda.payroll/dispute_receipt', ({ id, reason }, { me }) => record.disputeReceipt(own(id, me), reason))
