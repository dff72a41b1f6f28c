/** Prepayments for gig tasks. The platform holds the money until the task is over. */
import { DepositStatus, TaskStatus } from '../../src/records/codes/gigs.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import { dateText, timedChanges } from './clock.ts'
import { readyIn } from './gig-progress.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { cancelOrder, payFromWallet, placeOrder, refundOrder, shownOrder, type Order, type PayDriver } from './orders.ts'
import { checkDates, depositOf, endTask, isPast, tasks, type Task } from './tasks.ts'
import { checkFunds } from './wallets.ts'

export interface TaskOrder {
  id: number
  task: Task
  /** The payment order behind it. */
  order: Order
}
export const taskOrders: TaskOrder[] = []
const newId = newIds()

export function orderTask(task: Task, pay_method: PayDriver, proof: Partial<Pick<Order, 'cert' | 'remarks'>> = {}): TaskOrder {
  if (task.task_status !== TaskStatus.ahead) throw new Refusal('任务已结束或已开始')
  const deposit = depositOf(task)
  if (deposit !== DepositStatus.unpaid)
    throw new Refusal(deposit === DepositStatus.paid ? '任务已支付' : '转账凭证正在审核，请勿重复支付')
  const { employer, name: order_desc, total_budget: amount } = task
  checkDates(task)
  if (pay_method === 'balance') checkFunds(employer, amount)
  const id = newId()
  const order = placeOrder(employer, { order_type: 'gig', order_desc, related_id: id, amount, pay_method, ...proof })
  const taskOrder = { id, task, order }
  taskOrders.unshift(taskOrder)
  // The new order replaces an earlier unpaid one.
  if (task.order) cancelOrder(task.order)
  task.order = order
  if (pay_method === 'balance') payFromWallet(order)
  return taskOrder
}

export function cancelTask(task: Task): void {
  endTask(task)
  if (!task.order) return
  if (depositOf(task) === DepositStatus.paid) task.refund_amount = task.order.amount
  refundOrder(task.order)
  cancelOrder(task.order)
}
/**
 * Cancels and refunds paid tasks whose last day is over without work. If a worker stood ready, the task stays, so that the
 * employer can still start and pay it.
 */
timedChanges.push(() => {
  for (const task of tasks)
    if (
      task.task_status === TaskStatus.ahead &&
      depositOf(task) === DepositStatus.paid &&
      isPast(task) &&
      !readyIn(task).length
    ) {
      cancelTask(task)
      notify(task.employer, `零工“${task.name}”已到期，无人上岗`, { type: NoticeType.progress, extra: { task_id: task.id } })
    }
})

export const shownTaskOrder = ({ id, order }: TaskOrder) => ({
  id,
  amount: order.amount,
  method: order.pay_method || undefined,
  status: order.isRefunded ? DepositStatus.givenBack : depositOf({ order }),
  status_text: shownOrder(order).pay_status_text,
  pay_time: order.paytime,
  createtime: order.createtime,
  sn: `LG${dateText(order.createtime).replaceAll('-', '')}${id}`,
})
