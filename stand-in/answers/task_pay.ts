/*
 * Takes an employer's payment for a task and shows the order afterwards. The task is looked up
 * among the caller's own, `orderTask` makes the order, and online methods get payment data with a
 * callback that settles that order.
 */
import { payInfo } from '../outside/payments.ts'
import { settleOrder } from '../records/orders.ts'
import { orderTask, shownTaskOrder, taskOrders } from '../records/task-orders.ts'
import { shownTask, tasks } from '../records/tasks.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'

answer('POST', 'dedozoda.task_pay/create_order', ({ task_id, method, code, offline_proof, offline_memo }, { me }) => {
  const task = find(tasks, task_id, ({ employer }) => employer === me)
  // Either a proof or a memo field will do for a transfer.
  if (method === 'offline' && !offline_proof && offline_memo === undefined) throw new Refusal('请上传转账凭证')
  const { order } = orderTask(task, method, { cert: offline_proof ?? '', remarks: offline_memo ?? '' })
  if (method === 'wechat' || method === 'alipay')
    return { pay_info: payInfo(code ? 'account' : method, () => settleOrder(order, method)) }
  // Only a balance payment is reported as paid here; an offline order returns false.
  return { paid: method === 'balance' }
})
answer('GET', 'dedozoda.task_pay/order_detail', ({ order_id }, { me }) => {
  const order = taskOrders.find(({ id, task }) => String(id) === order_id && task.employer === me)
  return order ? { order: shownTaskOrder(order), task: shownTask(order.task) } : {}
})
