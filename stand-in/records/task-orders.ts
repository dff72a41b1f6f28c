/** What employers pay in advance for work by the day; the platform holds it until the task is over. */
import type { PayMethod } from '../../src/api/index.ts'
import { DepositStatus, TaskStatus } from '../../src/records/codes/gigs.ts'
import { PayStatus } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import { dateText } from './clock.ts'
import { idsFrom } from './lists.ts'
import { cancelOrder, payFromWallet, placeOrder, refundOrder, type Order } from './orders.ts'
import { endTask, type Task } from './tasks.ts'
import { balanceText, centsOf } from './wallets.ts'

export interface TaskOrder {
  id: number
  task: Task
  /** The same one among all that the employer pays for. */
  order: Order
}
export const taskOrders: TaskOrder[] = []
const newId = idsFrom(14001)

/** Nobody is to pay these any more, except for transfers on their way. What comes nevertheless goes into the wallet. */
export function callOffOrders(task: Task): void {
  for (const { task: its, order } of taskOrders) if (its === task && order.pay_method !== 'offline') cancelOrder(order)
}

/** By a transfer with its voucher, or with what its sender has written. */
export function orderTask(task: Task, pay_method: PayMethod['driver'], cert = ''): TaskOrder {
  if (task.task_status !== TaskStatus.ahead) throw new Refusal('任务已结束或已开始')
  if (task.deposit_status !== DepositStatus.unpaid)
    throw new Refusal(task.deposit_status === DepositStatus.paid ? '任务已支付' : '转账凭证正在审核，请勿重复支付')
  const { employer, name, total_budget: amount } = task
  if (pay_method === 'balance' && centsOf(balanceText(employer)) < centsOf(amount)) throw new Refusal('余额不足')
  callOffOrders(task)
  const id = newId()
  const order = placeOrder(employer, {
    order_type: 'gig',
    order_desc: name,
    related_id: id,
    amount,
    pay_method,
    cert,
    settle() {
      if (task.task_status !== TaskStatus.ahead) refundOrder(order)
      else task.deposit_status = DepositStatus.paid
    },
    drop: () => void (task.deposit_status = DepositStatus.unpaid),
  })
  const taskOrder = { id, task, order }
  taskOrders.unshift(taskOrder)
  if (pay_method === 'balance') payFromWallet(order)
  if (pay_method === 'offline') task.deposit_status = DepositStatus.underReview
  return taskOrder
}

export function cancelTask(task: Task): void {
  endTask(task)
  callOffOrders(task)
  const paid = taskOrders.find(({ task: its, order }) => its === task && order.pay_status === PayStatus.paid)
  if (!paid) return
  task.refund_amount = paid.order.amount
  refundOrder(paid.order)
}

const statusOf = ({ isRefunded, pay_status, pay_method }: Order) =>
  isRefunded
    ? DepositStatus.givenBack
    : pay_status === PayStatus.paid
      ? DepositStatus.paid
      : pay_status === PayStatus.pending && pay_method === 'offline'
        ? DepositStatus.underReview
        : DepositStatus.unpaid

export const shownTaskOrder = ({ id, order }: TaskOrder) => ({
  id,
  amount: order.amount,
  method: order.pay_method || undefined,
  status: statusOf(order),
  pay_time: order.paytime,
  createtime: order.createtime,
  sn: `LG${dateText(order.createtime).replaceAll('-', '')}${id}`,
})
