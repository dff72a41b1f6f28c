// @vitest-environment node
import { afterEach, expect, test } from 'vitest'
import { Refusal } from '../refusal.ts'
import { accounts, addAccount } from './accounts.ts'
import { timedChanges, setClock } from './clock.ts'
import * as money from './orders.ts'
import { orderRecharge } from './recharges.ts'
import { cancelTask, orderTask, taskOrders } from './task-orders.ts'
import * as gig from './tasks.ts'
import { balanceText, centsOf } from './wallets.ts'
import { approveWithdrawal, fileWithdrawal, payWithdrawal, refuseWithdrawal, withdrawals } from './withdrawals.ts'

/** A random number generator that repeats itself for the same seed. */
const dice = (seed: number) => (sides: number) => {
  // The mask keeps the seed from becoming negative, so the remainder below is always from 0 to
  // `sides - 1`.
  seed = (Math.imul(seed, 1_103_515_245) + 12_345) & 0x7fffffff
  // Drops the low bits, which repeat in short cycles in a generator of this kind.
  return (seed >> 8) % sides
}
const sum = (cents: number[]) => cents.reduce((all, one) => all + one, 0)
afterEach(() => setClock())

/** Cents that have come in from payment services and banks, less those paid out. */
let outside = 0
/**
 * Cents that the service should still hold: balances, withdrawals that are filed but not yet paid
 * out, and paid orders of tasks.
 */
const inside = () =>
  sum([
    ...accounts.map((account) => centsOf(balanceText(account))),
    ...withdrawals.map(({ amount, status }) => (status < 2 ? centsOf(amount) : 0)),
    ...taskOrders.map(({ task, order }) => {
      const isHeld = order.pay_status === 2 && !order.isRefunded
      // At task status 2 only the service fee is still counted here; the rest must have turned up
      // in balances, or the sums differ.
      return isHeld ? centsOf(task.task_status === 2 ? task.service_fee_total : order.amount) : 0
    }),
  ])

// Accounts, orders and `outside` carry over from one seed to the next, so the totals cover all
// runs so far.
test.each([1, 2, 3])('after random steps of employers, workers and staff, no money is lost or created (%i)', (seed) => {
  const roll = dice(seed)
  // An empty list counts as a refused step, which the loop below ignores.
  const one = <T>(list: readonly T[]): T => {
    if (!list.length) throw new Refusal('')
    return list[roll(list.length)]!
  }
  const [employers, workers] = [2, 1].map((group) => [1, 2, 3].map(() => addAccount({ group_id: group as 1 | 2, mobile: '' })))
  // Leaves out tasks of earlier seeds, whose employers are different accounts.
  const open = () => gig.tasks.filter(({ employer, task_status }) => employers!.includes(employer) && task_status < 2)
  const task = () => one(open())
  const order = () => one(money.orders.slice(0, 8))
  const enrolment = () => one(open().flatMap(gig.enrolmentsIn))
  const form = () => {
    // 333.33 for two workers is 16666.5 cents each, so rounding is tested too.
    const [plan_count, total_budget] = [1 + roll(3), one(['300', '333.33'])]
    // The shift runs past midnight, and the longer period also crosses the year.
    const [work_start_date, work_end_date] = ['2026-12-31', one(['2026-12-31', '2027-01-01'])]
    const rest = { price_mode: 1 + roll(2), work_start_date, work_end_date, work_start_time: '20:00', work_end_time: '04:00' }
    const words = { name: '卸车', address: '物流园', requirement: '卸整箱货物', category_ids: [] }
    return { ...words, ...rest, plan_count, total_budget } as Partial<gig.TaskForm> as gig.TaskForm
  }
  let now = new Date('2026-12-29T08:00').getTime()
  // Steps are drawn with equal odds; those listed several times come up more often, so that more
  // tasks get staffed.
  const steps: (() => unknown)[] = [
    () => (now += roll(3) * 3_600_000),
    () => open().length < 3 && gig.addTask(one(employers!), form()),
    () => gig.editTask(task(), form()),
    () => gig.deleteTask(task()),
    () => cancelTask(task()),
    () => gig.decideTask(task(), roll(5) > 0),
    () => gig.finishTask(task()),
    () => orderTask(task(), one(['balance', 'wechat', 'offline'])),
    () => orderRecharge(one(employers!), '500', one(['wechat', 'offline'])),
    () => money.payFromWallet(order()),
    () => money.awaitTransfer(order()),
    () => money.cancelOrder(order()),
    () => {
      const [paid, way] = [order(), one(['wechat', 'alipay'] as const)]
      // Must be checked before settling. A repeated report from the same service brings no new
      // money, but a payment through the other service does.
      if (!paid.receivedBy.has(way)) outside += centsOf(paid.amount)
      money.settleOrder(paid, way)
    },
    () => {
      const [sent, hasCome] = [order(), roll(4) > 0]
      money.decideTransfer(sent, hasCome)
      // Comes after the decision: if that is refused, the error skips this line and no money is
      // counted.
      if (hasCome) outside += centsOf(sent.amount)
    },
    () => fileWithdrawal(one(employers!), { amount: '100', transfer_channel: 'alipay', payee_account: 'a', bank_card_id: '' }),
    () => approveWithdrawal(one(withdrawals)),
    () => refuseWithdrawal(one(withdrawals)),
    () => {
      const withdrawal = one(withdrawals)
      payWithdrawal(withdrawal)
      outside -= centsOf(withdrawal.amount)
    },
    ...Array(4).fill(() => gig.enrol(one(workers!), task())),
    () => gig.inviteWorker(task(), one(workers!)),
    () => gig.answerInvitation(enrolment(), roll(4) > 0),
    ...Array(3).fill(() => gig.offerHire(enrolment())),
    () => gig.answerOffer(enrolment(), roll(4) > 0),
    ...[gig.refuseEnrolment, gig.arrive, gig.arrive, gig.startWork, gig.startWork, gig.askToFinish].map(
      (step) => () => step(enrolment()),
    ),
  ]
  for (let i = 0; i < 1000; i++) {
    // Set again in each round, because the clock would otherwise run on in real time.
    setClock(new Date(now))
    try {
      one(steps)()
    } catch (error) {
      // Random steps often don't fit the current state, so refusals are expected. Other errors
      // fail the test.
      if (!(error instanceof Refusal)) throw error
    }
    for (const act of timedChanges) act()
    const isCrowded = open().some((one) => gig.shownTask(one).remain_count < 0)
    // `i` is on both sides only to show the failing step in the message.
    expect({ i, inside: inside(), isCrowded }).toEqual({ i, inside: outside, isCrowded: false })
  }
  // Without this, a run in which every step was refused would pass as well.
  expect(gig.tasks.some(({ employer, task_status }) => employers!.includes(employer) && task_status === 2)).toBe(true)
})
