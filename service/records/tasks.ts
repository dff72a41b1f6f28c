/** Work by the day: the tasks, who does them, and how far each worker has come. */
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { dictionaries } from './dictionaries.ts'
import { idsFrom } from './lists.ts'
import { notify } from './notices.ts'
import { enter } from './wallets.ts'

/**
 * Keeps tasks, and the enrolments that tie a worker to a task, in two arrays with the newest
 * first. `enrol` and `inviteWorker` both start an enrolment at status 0, and later steps go
 * through `move`, which refuses a change from the wrong status. An application that goes well runs
 * 0, 9, 2, 10, 4, 5, 7; an accepted invitation runs 0, 1, 10, 4, 5, 7. The last step puts the wage
 * into the worker's wallet. The `shown` functions build plain data from the records, with the task
 * nested in its enrolment.
 */
interface TaskForm {
  name: string
  category_ids: number[]
  work_address: string
  /** `08:30` */
  work_start_time: string
  work_end_time: string
  /** For each worker, as decimal text. */
  worker_price: string
  /** How many are looked for. */
  num: number
}
export interface Task extends TaskForm {
  id: number
  employer: Account
  createtime: number
}
export const tasks: Task[] = []
const newTaskId = idsFrom(10001)

export function addTask(employer: Account, form: TaskForm): Task {
  const task = { ...form, id: newTaskId(), employer, createtime: seconds() }
  tasks.unshift(task)
  return task
}

export interface Enrolment {
  id: number
  task: Task
  worker: Account
  /** As `Enroll` of the contract says. */
  status: number
  memo: string
  createtime: number
  total_hours: number
  total_days: number
  /** Decimal text, once it is known. */
  settle_amount: string
}
export const enrolments: Enrolment[] = []
const newId = idsFrom(11001)
export const enrolmentsOf = (worker: Account) => enrolments.filter((enrolment) => enrolment.worker === worker)

/**
 * An invitation has no field of its own: it is known by this mark at the start of `memo`, so a
 * changed memo can turn it into an application.
 */
const INVITED = '[invite]'
export const isInvitation = ({ memo }: Enrolment) => memo.startsWith(INVITED)

function add(task: Task, worker: Account, memo: string): Enrolment {
  // Statuses -1 and 3 are dead ends, so after them a worker may enrol or be invited again.
  // Anything else blocks a second enrolment for the same task, even 7, when the work is long
  // settled.
  const again = enrolments.some((one) => one.task === task && one.worker === worker && ![-1, 3].includes(one.status))
  if (again) throw new Refusal('已报名或已邀请，请勿重复操作')
  const rest = { createtime: seconds(), total_hours: 0, total_days: 0, settle_amount: '' }
  const enrolment = { id: newId(), task, worker, status: 0, memo, ...rest }
  enrolments.unshift(enrolment)
  return enrolment
}
const tellWorker = ({ id, task, worker }: Enrolment, what: string) =>
  notify(worker, `零工“${task.name}”${what}`, { type: 7, extra: { enroll_id: id, task_id: task.id } })
const tellEmployer = ({ id, task, worker }: Enrolment, what: string) =>
  notify(task.employer, `${worker.nickname}${what}“${task.name}”`, { type: 30, extra: { enroll_id: id, task_id: task.id } })

export function enrol(worker: Account, task: Task, memo = ''): Enrolment {
  // Only the employer's own invitation is one.
  const enrolment = add(task, worker, memo.replace(INVITED, ''))
  tellEmployer(enrolment, '报名了')
  return enrolment
}
export function inviteWorker(task: Task, worker: Account): Enrolment {
  const enrolment = add(task, worker, INVITED)
  tellWorker(enrolment, '邀请您参加')
  return enrolment
}

/**
 * Checks before it writes, and callers run it before they notify or pay, so a refused step leaves
 * the enrolment as it was and sends nothing.
 */
function move(enrolment: Enrolment, from: number[], status: number): void {
  if (!from.includes(enrolment.status)) throw new Refusal('报名状态已变化，请刷新')
  enrolment.status = status
}
export function answerInvitation(enrolment: Enrolment, accepts: boolean): void {
  if (!isInvitation(enrolment)) throw new Refusal('这不是企业的邀请')
  move(enrolment, [0], accepts ? 1 : -1)
  tellEmployer(enrolment, accepts ? '接受了邀请' : '拒绝了邀请')
}
export function offerHire(enrolment: Enrolment): void {
  // An invitation waits at 0 just like an application, so `move` could not tell them apart; here
  // it is the worker who has to answer first.
  if (isInvitation(enrolment)) throw new Refusal('请等待对方答复邀请')
  move(enrolment, [0], 9)
  tellWorker(enrolment, '已录用您，请确认')
}
export function answerOffer(enrolment: Enrolment, accepts: boolean): void {
  move(enrolment, [9], accepts ? 2 : -1)
  tellEmployer(enrolment, accepts ? '确认了录用' : '拒绝了录用')
}
export function refuseEnrolment(enrolment: Enrolment): void {
  move(enrolment, [0], 3)
  tellWorker(enrolment, '未录用您')
}
/**
 * Takes an accepted invitation (1), a confirmed offer (2), and also an offer that the worker has
 * not answered yet (9).
 */
export const arrive = (enrolment: Enrolment) => move(enrolment, [1, 2, 9], 10)
export const startWork = (enrolment: Enrolment) => move(enrolment, [10], 4)
export const askToFinish = (enrolment: Enrolment) => move(enrolment, [4], 5)
/** The end of the whole task pays each of its workers. */
export function settle(enrolment: Enrolment): void {
  // Moving to 7 comes before the payment, so a second call is refused and cannot pay twice. From 4
  // it also works for a worker who never asked to finish.
  move(enrolment, [4, 5, 6], 7)
  // An amount set earlier stays; only an empty one is filled with the price of the task.
  enrolment.settle_amount ||= enrolment.task.worker_price
  enter(enrolment.worker, enrolment.settle_amount, `零工结算：${enrolment.task.name}`)
  tellWorker(enrolment, '已结算')
}

/**
 * The budget is worked out from the price for one worker: '220.00' for 5 workers gives '1100.00'.
 * Categories come in the order of the dictionary, and an id it lacks drops out.
 */
export const shownTask = (task: Task) => ({
  id: task.id,
  name: task.name,
  work_address: task.work_address,
  work_start_time: task.work_start_time,
  work_end_time: task.work_end_time,
  worker_price: task.worker_price,
  address: task.work_address,
  category: dictionaries.task_category.filter(({ id }) => task.category_ids.includes(Number(id))),
  gender_text: '性别不限',
  total_budget: (Number(task.worker_price) * task.num).toFixed(2),
  price_mode_text: '总金额',
})

const words: Record<number, string> = {
  [-1]: '已取消',
  0: '待处理',
  1: '已录用',
  2: '待到岗',
  3: '已拒绝',
  4: '工作中',
  5: '待结算',
  6: '已完成',
  7: '已结算',
  8: '有争议',
  9: '待确认录用',
  10: '已到岗',
}
export const shownEnrolment = (enrolment: Enrolment) => {
  const { id, task, status, memo, createtime, total_hours, total_days, settle_amount } = enrolment
  // At 0 an invitation waits for the worker and an application for the employer, so the same
  // number needs two texts.
  const status_text = status === 0 && isInvitation(enrolment) ? '待答复' : words[status]
  const rest = { id, status, memo, createtime, total_hours, total_days, settle_amount }
  return { ...rest, status_text, task_id: task.id, task: shownTask(task) }
}
