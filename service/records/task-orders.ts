/** What employers pay in advance for work by the day; the platform holds it until the task is over. */
import { Refusal } from '../refusal.ts'
import { dateText, seconds } from './clock.ts'
import { idsFrom } from './lists.ts'
import { endTask, type Task } from './tasks.ts'
import { enter, giveBack } from './wallets.ts'

export interface TaskOrder {
  id: number
  task: Task
  amount: string
  method: 'wechat' | 'alipay' | 'balance' | 'offline'
  /** 0 not paid, 1 paid, 2 a transfer whose voucher people look at, 3 given back */
  status: number
  pay_time: number
  createtime: number
  /** The picture that proves a transfer, or what its sender has written. */
  offline_proof: string
}
export const taskOrders: TaskOrder[] = []
const newId = idsFrom(14001)

export function orderTask(task: Task, method: TaskOrder['method'], offline_proof = ''): TaskOrder {
  if (task.task_status) throw new Refusal('任务已结束或已开始')
  if (task.deposit_status) throw new Refusal(task.deposit_status === 1 ? '任务已支付' : '转账凭证正在审核，请勿重复支付')
  const order: TaskOrder = {
    id: newId(),
    task,
    amount: task.total_budget,
    method,
    status: 0,
    pay_time: 0,
    createtime: seconds(),
    offline_proof,
  }
  if (method === 'balance') enter(task.employer, `-${order.amount}`, `零工预付款：${task.name}`)
  taskOrders.unshift(order)
  if (method === 'balance') payOrder(order)
  if (method === 'offline') order.status = task.deposit_status = 2
  return order
}

/** Money that comes for a task which is paid already goes into the employer's wallet. */
export function payOrder(order: TaskOrder): void {
  const { task, amount } = order
  order.pay_time = seconds()
  order.status = task.deposit_status === 1 || task.task_status ? 3 : 1
  if (order.status === 3) giveBack(task.employer, amount, `零工预付款退回：${task.name}`)
  else task.deposit_status = 1
}
export function refuseTransfer(order: TaskOrder): void {
  order.status = order.task.deposit_status = 0
}

export function cancelTask(task: Task): void {
  endTask(task)
  const paid = taskOrders.find((order) => order.task === task && order.status === 1)
  if (!paid) return
  paid.status = 3
  task.refund_amount = paid.amount
  giveBack(task.employer, paid.amount, `零工预付款退回：${task.name}`)
}

export const shownOrder = ({ id, amount, method, status, pay_time, createtime }: TaskOrder) => ({
  ...{ id, amount, method, status, pay_time, createtime },
  sn: `LG${dateText(createtime).replaceAll('-', '')}${id}`,
})
