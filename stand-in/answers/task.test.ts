// @vitest-environment node
import { expect, test } from 'vitest'
import { ask } from '../asking.ts'
import { addAccount, type Account } from '../records/accounts.ts'
import { decideTransfer } from '../records/orders.ts'
import { orderRecharge } from '../records/recharges.ts'
import { orderTask } from '../records/task-orders.ts'
import { addTask, arrive, decideTask, enrol, finishTask, offerHire, startWork, type TaskForm } from '../records/tasks.ts'
import { clockIn, clockOut } from '../records/work-days.ts'

/** The data that an endpoint returns; the parameters are in the address. */
const dataFrom = async (who: Account, address: string, method: 'GET' | 'POST' = 'GET') => (await ask(who, method, address)).data
const walletOf = async (who: Account) => (await dataFrom(who, 'dedozoda.wallet/balance', 'POST')).wallet.balance
/**
 * Whole cents can be compared exactly: '700.01' becomes 70001, whatever the floating-point error
 * of the product.
 */
const cents = (amount: unknown) => Math.round(Number(amount) * 100)

test('employer and workers see the same numbers of a gig task on all screens', async () => {
  const employer = addAccount({ group_id: 2, mobile: '' })
  // The recharge has to be accepted first, because the task is paid from the balance below.
  decideTransfer(orderRecharge(employer, '1000', 'offline'), true)
  // 70001 cents can't be split evenly among two or three workers, so a screen that rounds in its
  // own way would show a different number.
  const form = {
    name: '礼盒分装',
    address: '物流园',
    requirement: '分装礼盒',
    category_ids: [],
    price_mode: 2,
    plan_count: 3,
    total_budget: '700.01',
    // The defaults of the form.
    work_start_time: '10:00',
    work_end_time: '10:00',
    gps_range: 500,
  } as Partial<TaskForm> as TaskForm
  const task = addTask(employer, form)
  orderTask(task, 'balance')
  decideTask(task, true)
  // Only two of the three planned places are filled, and only the first worker clocks in and out.
  const enrolments = [1, 2].map(() => enrol(addAccount({ group_id: 1, mobile: '' }), task))
  // Both enrolments finish one step before the next begins: offer, arrival, start of work.
  for (const step of [offerHire, arrive, startWork]) enrolments.forEach(step)
  for (const clock of [clockIn, clockOut]) clock(enrolments[0]!.days, { lat: 0, lng: 0, photo: '' }, task)
  finishTask(task)

  const [shown] = (await dataFrom(employer, 'dedozoda.task/my_task')).data
  expect([shown.lifecycle_status, Number(shown.enroll_num), Number(shown.signup_num)]).toEqual(['已完成', 2, 2])
  const { data: crew } = await dataFrom(employer, `dedozoda/task/enroll_list?task_id=${task.id}`)
  let earned = 0
  for (const { id, worker, days } of enrolments) {
    const [order] = (await dataFrom(worker, 'dedozoda.task/task_enroll_list')).data
    const listed = crew.find((one: { id: unknown }) => Number(one.id) === id)
    const details = [worker, employer].map((side) => dataFrom(side, `dedozoda.task/enroll_detail?enroll_id=${id}`))
    // Four places show the enrolment: the worker's list, the employer's list and the detail as
    // each side sees it.
    const places = [order, listed, ...(await Promise.all(details)).map(({ enroll }) => enroll)]
    for (const { preview_amount } of await Promise.all(details)) expect(preview_amount).toBe('0.00')
    // The account is new, so its balance is exactly what this task paid and serves as the
    // reference for all four places.
    const balance = await walletOf(worker)
    for (const { settle_amount, total_days } of places)
      expect([settle_amount, Number(total_days)]).toEqual([balance, days.length])
    earned += cents(balance)
  }

  const [prepaid, recharge] = (await dataFrom(employer, 'dedozoda.package_order/lists?state=-1')).data
  const [last] = (await dataFrom(employer, 'dedozoda.wallet/logs', 'POST')).data
  const left = await walletOf(employer)
  // Nothing of the prepayment gets lost: the workers' pay, the service fee and the refund add up
  // to it.
  expect(cents(prepaid.pay_price)).toBe(earned + cents(shown.service_fee_total) + cents(shown.refund_amount))
  // The refund returns to the wallet, so the balance is the recharge minus the prepayment plus the
  // refund.
  expect(cents(left)).toBe(cents(recharge.pay_price) - cents(prepaid.pay_price) + cents(shown.refund_amount))
  // The first log entry is the latest one, so it has to end at the current balance.
  expect(last.balance_after).toBe(left)
})
