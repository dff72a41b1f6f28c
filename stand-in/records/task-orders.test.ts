// @vitest-environment node
import { afterEach, expect, test } from 'vitest'
import { addAccount } from './accounts.ts'
import { timedChanges, setClock } from './clock.ts'
import { createGigContract, sign } from './contracts.ts'
import { askForDeletion, completeDeletion } from './deletions.ts'
import { buyInsurance, startTask } from './gig-progress.ts'
import { amountOf, askForInvoice, issueInvoice, saveTitle } from './invoices.ts'
import { settleOrder, shownOrder } from './orders.ts'
import { cancelTask, orderTask } from './task-orders.ts'
import {
  addTask,
  answerInvitation,
  answerOffer,
  arrive,
  decideTask,
  editTask,
  enrol,
  finishTask,
  inviteWorker,
  lifecycleOf,
  offerHire,
  startWork,
  termFrom,
  type Enrolment,
  type Task,
  type TaskForm,
} from './tasks.ts'
import { templateWith } from './templates.ts'
import { addEntry, balanceText } from './wallets.ts'
import { clockIn, clockOut, hoursOf, type WorkDay } from './work-days.ts'

/**
 * The last shift starts on 25 December and runs until 04:00 on the 26th. Tests therefore treat the
 * early hours of the 26th as working time, and noon that day as past the end.
 */
const form = {
  name: '卸车',
  address: '物流园',
  requirement: '卸整箱货物',
  category_ids: [],
  price_mode: 2,
  work_start_date: '2026-12-24',
  work_end_date: '2026-12-25',
  work_start_time: '20:00',
  work_end_time: '04:00',
} as Partial<TaskForm> as TaskForm
/**
 * Gives a new account on each call, because `enrol` and `inviteWorker` refuse a worker who already
 * has an open enrolment in the task.
 */
const newWorker = () => addAccount({ group_id: 1, mobile: '' })
/**
 * Times have no offset, so `Date` reads them as local time.
 */
const at = (time: string) => setClock(new Date(time))
// Only the clock is reset here. Tasks and enrolments stay in their module lists, so timed changes
// in a later test also run over those of earlier tests.
afterEach(() => setClock())

/** A task at 200 yuan for each worker. The employer's wallet holds its price and 1000 yuan more. */
function newTask(plan_count: number) {
  // A day before the first shift, so that the date check in `addTask` passes.
  at('2026-12-23T09:00')
  const employer = addAccount({ group_id: 1, mobile: '' })
  addEntry(employer, String(1000 + 200 * plan_count), '充值')
  return { employer, task: addTask(employer, { ...form, plan_count, total_budget: String(200 * plan_count) }) }
}
/**
 * Takes a task through payment and approval, since `enrol` refuses one that is still unpaid or
 * under review. The employer is left with 1000 yuan.
 */
function openTask(plan_count: number) {
  const made = newTask(plan_count)
  orderTask(made.task, 'balance')
  decideTask(made.task, true)
  return made
}
/**
 * Stops at the offer, which already takes a place. `arrive` also accepts an unanswered offer, so
 * tests can go straight on from here.
 */
const hire = (task: Task) => {
  const enrolment = enrol(newWorker(), task)
  offerHire(enrolment)
  return enrolment
}

test('a worker can’t be hired for a place that somebody else has taken', () => {
  const { task } = openTask(1)
  // Neither an invitation nor a plain enrolment takes a place. Both must come before `hire`, which
  // fills the only place and closes the task to newcomers.
  const invitation = inviteWorker(task, newWorker())
  const waiting = enrol(newWorker(), task)
  const hired = hire(task)
  expect(() => answerInvitation(invitation, true)).toThrow('该任务已招满')
  expect(() => offerHire(waiting)).toThrow('该任务已招满')
  // A declined offer becomes cancelled and frees its place, so the same invitation can now be
  // accepted. The failed attempts above left its status unchanged.
  answerOffer(hired, false)
  answerInvitation(invitation, true)
  expect([invitation.status, waiting.status]).toEqual([1, 0])
})

test('workers can enrol until the task begins', () => {
  const { task } = openTask(3)
  const first = hire(task)
  arrive(first)
  hire(task)
  // Two of three places are taken, so it is the start of work that closes the task, not a lack of
  // room.
  startWork(first)
  expect(() => enrol(newWorker(), task)).toThrow('该任务已停止招募')
})

test('an edited task keeps places and pay of hired workers', () => {
  const { task } = openTask(3)
  hire(task)
  hire(task)
  // The total stays at 600 yuan because a prepaid task refuses another amount.
  const cut = (plan_count: number) => editTask(task, { ...form, plan_count, total_budget: '600' })
  expect(() => cut(1)).toThrow('已录用2人')
  // After the 5% fee, 570 yuan is left: 190 each for three places, 285 each for two. Going back to
  // three would therefore lower the pay.
  cut(2)
  expect([task.plan_count, lifecycleOf(task)]).toEqual([2, '待审核'])
  expect(() => cut(3)).toThrow('每人报酬不能降低')
})

test('a worker can’t sign a contract before they have arrived, or after their enrolment is cancelled', () => {
  const { task } = openTask(2)
  const [worker, other] = [hire(task), hire(task)]
  const contractWith = (enrolment: Enrolment) => createGigContract(enrolment, templateWith(4)!, {})
  expect(() => contractWith(worker)).toThrow('到岗后')
  for (const enrolment of [worker, other]) arrive(enrolment)
  const contract = contractWith(other)
  sign(contract, 'company')
  startWork(worker)
  // Pays the one who worked and cancels the enrolment of the other, who had only arrived. That
  // cancellation also drops the half-signed contract.
  finishTask(task)
  expect([other.status, contract.status]).toEqual([-1, 4])
  expect(() => sign(contract, 'employee')).toThrow('合同状态已变化')
})

test('contract and insurance of a night worker last until the morning after the last shift', () => {
  expect(termFrom(openTask(1).task)).toEqual({ start_date: '2026-12-23', end_date: '2026-12-26' })
})

// Each row has the start and end of the shift, the day it must count for, and the punches. In the
// second row the worker clocks in at 23:50, before midnight, yet the day is that of the shift. The
// last punch sets the length: 20:00 to 05:00 and 23:50 to 08:50 are both 9 hours.
test.each([
  ['20:00', '04:00', '2026-12-31', ['2026-12-31T20:00', '2027-01-01T04:00', '2027-01-01T05:00']],
  ['00:00', '08:00', '2027-01-01', ['2026-12-31T23:50', '2027-01-01T08:00', '2027-01-01T08:50']],
])('a shift from %s to %s counts as one day, even if the worker clocks out twice', (...given) => {
  const [work_start_time, work_end_time, date, times] = given
  // A copy with other hours, so the task in the list keeps its own.
  const rule = { ...openTask(1).task, work_start_time, work_end_time }
  const days: WorkDay[] = []
  const punch = { lat: 0, lng: 0, photo: '' }
  for (const [i, time] of times.entries()) {
    at(time)
    const clock = i ? clockOut : clockIn
    clock(days, punch, rule)
  }
  expect(() => clockIn(days, punch, rule)).toThrow('上班卡已打')
  expect(days.map((day) => [day.date, hoursOf(day)])).toEqual([[date, 9]])
})

test('finishing a task pays all workers once, or nobody if the prepayment is too low', () => {
  const { employer, task } = openTask(2)
  const workers = [hire(task), hire(task)]
  for (const step of [arrive, startWork]) workers.forEach(step)
  const balances = () => [employer, ...workers.map(({ worker }) => worker)].map((account) => balanceText(account))
  // Set directly, since `editTask` refuses fewer places than hired workers. The share becomes 380
  // yuan, so two workers would need 760 out of 380. `finishTask` checks this before it pays
  // anyone, which is why a second try finds the same balances.
  task.plan_count = 1
  for (let i = 0; i < 2; i++) expect(() => finishTask(task)).toThrow('预付款不足')
  expect(balances()).toEqual(['1000.00', '0.00', '0.00'])
  task.plan_count = 2
  finishTask(task)
  expect(() => finishTask(task)).toThrow()
  expect(balances()).toEqual(['1000.00', '190.00', '190.00'])
})

test('the invoice for a gig task leaves out what the task has returned, unless it was issued before', () => {
  const { employer, task } = openTask(2)
  const blank = { tax_no: '', email: '', address: '', phone: '', bank_name: '', bank_account: '' }
  const title = saveTitle(employer, { ...blank, title_type: 1, name: '王大山', is_default: 1 })
  const early = openTask(2).task
  // Both invoices are requested while the full 400 yuan is held, but only the first is issued
  // before the tasks finish.
  const [issued, pending] = [early, task].map(({ order }) => askForInvoice(employer, [order!], title))
  issueInvoice(issued!, '/files/a.pdf')
  for (const one of [early, task]) {
    // One of two places is filled, so each task returns 190 yuan. The pending invoice falls to 400
    // - 190 = 210, and the issued one stays at 400.
    const worker = hire(one)
    for (const step of [arrive, startWork]) step(worker)
    finishTask(one)
  }
  expect([task.refund_amount, amountOf(pending!), amountOf(issued!)]).toEqual(['190.00', '210.00', '400.00'])
})

test('an account can’t be deleted while a task holds a prepayment from or for its owner', () => {
  const { employer, task } = openTask(2)
  // Empties the wallet, so the employer's remaining money is the prepayment.
  addEntry(employer, '-1000', '提现')
  const enrolment = hire(task)
  arrive(enrolment)
  // The prepayment counts as the worker's only once work has started; an arrival is not enough for
  // `holdsMoneyOf`.
  startWork(enrolment)
  for (const owner of [employer, enrolment.worker])
    expect(() => completeDeletion(askForDeletion(owner))).toThrow('该账号还有未结算')
})

test('a payment of the old price of a task goes into the wallet', () => {
  const { employer, task } = newTask(2)
  const { order } = orderTask(task, 'wechat')
  // The new total cancels the unpaid order for 400 yuan. When that payment still comes in, it is
  // credited once, 1400 + 400 = 1800, and the task stays unpaid.
  editTask(task, { ...form, plan_count: 20, total_budget: '4000' })
  for (let i = 0; i < 2; i++) settleOrder(order, 'wechat')
  expect([lifecycleOf(task), shownOrder(order).pay_status_text, balanceText(employer)]).toEqual(['待支付', '已退款', '1800.00'])
  orderTask(task, 'offline')
  expect(lifecycleOf(task)).toBe('待审核')
})

test('a task whose last day is over can’t be published, changed or paid', () => {
  const { employer, task } = newTask(1)
  at('2026-12-26T12:00')
  for (const step of [
    () => addTask(employer, { ...form, plan_count: 1, total_budget: '200' }),
    () => editTask(task, task),
    () => orderTask(task, 'balance'),
  ])
    expect(step).toThrow('工作日期已过')
  // The order of the two dates is checked before whether they are past, so this message comes
  // first.
  expect(() => editTask(task, { ...task, work_start_date: '2026-12-28', work_end_date: '2026-12-27' })).toThrow(
    '结束日期不能早于',
  )
  // A last day of today isn't past, so the edit passes and the task can be paid again.
  editTask(task, { ...task, work_end_date: '2026-12-26' })
  orderTask(task, 'balance')
})

const accepts = (enrolment: Enrolment) => answerOffer(enrolment, true)
// Each row lists the steps the worker still takes after the offer; none of them gets as far as a
// signed contract.
test.each<[string, ...((enrolment: Enrolment) => void)[]]>([['answers'], ['comes', accepts], ['signs', accepts, arrive]])(
  'if the hired worker never %s, the prepayment is refunded after the last shift',
  (_, ...steps) => {
    const { employer, task } = openTask(1)
    const enrolment = hire(task)
    for (const step of steps) step(enrolment)
    // Moves the clock, runs all timed changes, and reports whether the enrolment is still active
    // and what the employer has.
    const tomorrow = (time: string) => {
      at(time)
      for (const act of timedChanges) act()
      return [enrolment.status > 0, balanceText(employer)]
    }
    expect(tomorrow('2026-12-26T03:00')).toEqual([true, '1000.00'])
    expect(() => cancelTask(task)).toThrow('已有零工进入录用流程')
    // The second run changes nothing, because a cancelled task is no longer `ahead`. The refund is
    // the whole 200 yuan, fee included, unlike the rest that `finishTask` returns.
    for (let i = 0; i < 2; i++) expect(tomorrow('2026-12-26T12:00')).toEqual([false, '1200.00'])
    expect([lifecycleOf(task), task.refund_amount]).toEqual(['已取消', '200.00'])
  },
)

test('a worker who stood ready is paid, even if the employer starts the task after its last day', () => {
  const { employer, task } = openTask(1)
  const enrolment = hire(task)
  arrive(enrolment)
  const contract = createGigContract(enrolment, templateWith(4)!, {})
  for (const side of ['company', 'employee'] as const) sign(contract, side)
  buyInsurance(enrolment)
  at('2026-12-27T08:00')
  // Must leave this task alone: `readyIn` finds the worker, so the overdue task isn't cancelled
  // and can still be started.
  for (const act of timedChanges) act()
  startTask(task)
  finishTask(task)
  expect([balanceText(enrolment.worker), balanceText(employer)]).toEqual(['190.00', '1000.00'])
})

test('work in progress counts as finished after the last day, and can be paid later', () => {
  const { employer, task } = openTask(1)
  const enrolment = hire(task)
  for (const step of [arrive, startWork]) step(enrolment)
  at('2027-01-05T12:00')
  // Moves the enrolment from working to finishing but pays nothing. The money moves only when
  // `finishTask` is called, which has no date limit.
  for (const act of timedChanges) act()
  expect(lifecycleOf(task)).toBe('待确认完工')
  finishTask(task)
  expect([balanceText(enrolment.worker), balanceText(employer)]).toEqual(['190.00', '1000.00'])
})
