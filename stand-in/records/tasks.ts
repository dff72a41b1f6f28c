/** Gig tasks, and the enrolments of workers in them. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { DepositStatus, EnrollStatus, PriceMode, TaskStatus } from '../../src/records/codes/gigs.ts'
import { PayStatus } from '../../src/records/codes/money.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, timedChanges, seconds } from './clock.ts'
import { dropContracts } from './contracts.ts'
import { dictionaries } from './dictionaries.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { cancelOrder, type Order } from './orders.ts'
import { shownUser } from './talks.ts'
import { centsOf, earn, refund, yuanOf } from './wallets.ts'
import { endOf, isOver, type WorkDay } from './work-days.ts'

export interface TaskForm {
  name: string
  category_ids: number[]
  /** Number of workers wanted. */
  plan_count: number
  price_mode: Code<typeof PriceMode>
  total_budget: string
  per_person_budget: string
  /** 1 negotiable, 2 fixed */
  is_bargaining: number
  province_id: number
  city_id: number
  district_id: number
  address: string
  /** 0 any, 1 men, 2 women */
  gender: number
  work_start_date: string
  work_end_date: string
  /** `08:30` */
  work_start_time: string
  work_end_time: string
  checkin_time: string
  requirement: string
  /** Where workers clock in; `gps_range` is the allowed distance in metres. */
  gps_lat: number
  gps_lng: number
  gps_range: number
  gps_address: string
}
export interface Task extends TaskForm {
  id: number
  employer: Account
  createtime: number
  /** The latest order for the prepayment. */
  order?: Order
  audit_status: 'checked' | 'passed' | 'failed'
  refuse_reason: string
  task_status: Code<typeof TaskStatus>
  service_fee_total: string
  refund_amount: string
  view_num: number
}
export const tasks: Task[] = []
const newTaskId = newIds()
export const tasksOf = (employer: Account) => tasks.filter((task) => task.employer === employer)

/** The status of the prepayment. */
export function depositOf({ order }: { order?: Order }): Code<typeof DepositStatus> {
  if (order?.pay_status === PayStatus.paid) return DepositStatus.paid
  return order?.pay_status === PayStatus.pending && order.isTransferOpen ? DepositStatus.underReview : DepositStatus.unpaid
}

/** The platform's fee, five per cent. */
const feeOf = ({ total_budget }: TaskForm) => yuanOf(Math.round(centsOf(total_budget) / 20))

/** Whether the last day is over, including a night shift that began on it. */
export function isPast(form: TaskForm): boolean {
  const date = form.work_end_date || form.work_start_date
  return !!date && date < dateText(seconds()) && isOver({ date }, form)
}
/** The term of a worker who arrives today: until the end of the last shift, which can be after midnight. */
export function termFrom(task: Task) {
  const start_date = dateText(seconds())
  const last = task.work_end_date || task.work_start_date
  return { start_date, end_date: dateText(endOf({ date: last > start_date ? last : start_date }, task)) }
}
export function checkDates(form: TaskForm): void {
  if (isPast(form)) throw new Refusal('工作日期已过，请重新选择')
}
function check(form: TaskForm): void {
  const { name, address, requirement, work_start_time, work_end_time, plan_count, total_budget } = form
  if (![name, address, requirement, work_start_time, work_end_time].every(Boolean)) throw new Refusal('请填写完整的任务信息')
  if (!(plan_count > 0 && Number.isInteger(plan_count))) throw new Refusal('请填写招聘人数')
  if (!(centsOf(total_budget) > 0)) throw new Refusal('请填写金额')
  if (form.work_end_date && form.work_end_date < form.work_start_date) throw new Refusal('结束日期不能早于开始日期')
  checkDates(form)
}

export function addTask(employer: Account, form: TaskForm): Task {
  check(form)
  const task: Task = {
    ...form,
    id: newTaskId(),
    employer,
    createtime: seconds(),
    audit_status: 'checked',
    refuse_reason: '',
    task_status: TaskStatus.ahead,
    service_fee_total: feeOf(form),
    refund_amount: '0.00',
    view_num: 0,
  }
  tasks.unshift(task)
  return task
}

/** Changes a task and puts it under review again. A paid task keeps its price, and hired workers keep their places. */
export function editTask(task: Task, form: TaskForm): void {
  check(form)
  if (!['待支付', '待审核', '未通过', '招募中'].includes(lifecycleOf(task))) throw new Refusal('任务已开始，不能修改')
  const taken = hiredIn(task)
  if (form.plan_count < taken) throw new Refusal(`已录用${taken}人，招工人数不能少于${taken}人`)
  const service_fee_total = feeOf(form)
  if (taken && shareOf({ ...task, ...form, service_fee_total }) < shareOf(task))
    throw new Refusal('已有零工被录用，每人报酬不能降低')
  if (centsOf(task.total_budget) !== centsOf(form.total_budget)) {
    if (depositOf(task) !== DepositStatus.unpaid) throw new Refusal('任务已预付，不能修改金额')
    if (task.order) cancelOrder(task.order)
  }
  Object.assign(task, form, { audit_status: 'checked', refuse_reason: '', service_fee_total })
}
export function deleteTask(task: Task): void {
  if (depositOf(task) !== DepositStatus.unpaid && task.task_status < TaskStatus.finished)
    throw new Refusal('任务已预付，请先取消任务')
  if (task.order) cancelOrder(task.order)
  tasks.splice(tasks.indexOf(task), 1)
}
export function decideTask(task: Task, hasPassed: boolean, reason = ''): void {
  if (task.audit_status !== 'checked') throw new Refusal('该任务已审核')
  const refuse_reason = hasPassed ? '' : reason || '工作内容不清楚'
  Object.assign(task, { audit_status: hasPassed ? 'passed' : 'failed', refuse_reason })
  const extra = { type: NoticeType.progress, extra: { task_id: task.id } }
  notify(task.employer, `零工“${task.name}”${hasPassed ? '已通过审核' : '未通过审核'}`, { content: refuse_reason, ...extra })
}

/** The worker's details from the enrolment form, filled in by themselves or by the person who enrols them. */
export interface Applicant {
  type: 'self' | 'other'
  username: string
  mobile: string
  idcard: string
  address: string
  experience: string
}
export interface Enrolment {
  id: number
  task: Task
  worker: Account
  /** Missing if the employer has invited the worker. */
  applicant?: Applicant
  status: Code<typeof EnrollStatus>
  memo: string
  createtime: number
  /** Times of the offer, arrival, completion and payment; 0 until then. */
  hire_time: number
  check_in_time: number
  complete_time: number
  settle_time: number
  days: WorkDay[]
  /** What the worker has earned, and what that cost the employer. Decimal text; empty until the payment. */
  settle_amount: string
  employer_paid_amount: string
}
export const enrolments: Enrolment[] = []
const newId = newIds()
export const enrolmentsOf = (worker: Account) => enrolments.filter((enrolment) => enrolment.worker === worker)
export const enrolmentsIn = (task: Task) => enrolments.filter((enrolment) => enrolment.task === task)

const INVITED = '[invite]'
export const isInvitation = ({ memo }: Enrolment) => memo.startsWith(INVITED)
/** Whether the enrolment takes a place in the task, which an offer does before the worker has answered. */
const isHired = ({ status }: Pick<Enrolment, 'status'>) =>
  !isOneOf(status, EnrollStatus.cancelled, EnrollStatus.requested, EnrollStatus.refused)
const hiredIn = (task: Task) => enrolmentsIn(task).filter(isHired).length
const isFull = (task: Task) => hiredIn(task) >= task.plan_count
/** Whether workers can enrol: the task hasn't begun, and has a free place. */
export const isOpen = (task: Task) => ['招募中', '待到岗', '到岗中'].includes(lifecycleOf(task)) && !isFull(task) && !isPast(task)
export const hasEnrolled = (worker: Account | undefined, task: Task) =>
  enrolmentsIn(task).some((one) => one.worker === worker && !isOneOf(one.status, EnrollStatus.cancelled, EnrollStatus.refused))

function add(task: Task, worker: Account, memo: string, applicant?: Applicant): Enrolment {
  if (hasEnrolled(worker, task)) throw new Refusal('已报名或已邀请，请勿重复操作')
  const enrolment = {
    id: newId(),
    task,
    worker,
    applicant,
    status: EnrollStatus.requested,
    memo,
    createtime: seconds(),
    days: [],
    hire_time: 0,
    check_in_time: 0,
    complete_time: 0,
    settle_time: 0,
    settle_amount: '',
    employer_paid_amount: '',
  }
  enrolments.unshift(enrolment)
  return enrolment
}
export const workerNameIn = ({ applicant, worker }: Enrolment) => applicant?.username || shownUser(worker).display_name
/** Invitations have a `type` of their own, because their notices open another screen. */
const tellWorker = ({ id, task, worker }: Enrolment, what: string, type: Code<typeof NoticeType> = NoticeType.progress) =>
  notify(worker, `零工“${task.name}”${what}`, { type, extra: { enroll_id: id, task_id: task.id } })
const tellEmployer = (enrolment: Enrolment, what: string) => {
  const { id, task } = enrolment
  notify(task.employer, `${workerNameIn(enrolment)}${what}“${task.name}”`, {
    type: NoticeType.progress,
    extra: { enroll_id: id, task_id: task.id },
  })
}

export function enrol(worker: Account, task: Task, applicant?: Applicant): Enrolment {
  if (worker === task.employer) throw new Refusal('不能报名自己发布的任务')
  if (!isOpen(task)) throw new Refusal('该任务已停止招募')
  const enrolment = add(task, worker, '', applicant)
  tellEmployer(enrolment, '报名了')
  return enrolment
}
export function inviteWorker(task: Task, worker: Account): Enrolment {
  if (worker === task.employer) throw new Refusal('不能邀请自己')
  if (!isOpen(task)) throw new Refusal('该任务已停止招募')
  const enrolment = add(task, worker, INVITED)
  tellWorker(enrolment, '邀请您参加', NoticeType.gigInvitation)
  return enrolment
}

const timeFields = {
  [EnrollStatus.invitationAccepted]: 'hire_time',
  [EnrollStatus.offered]: 'hire_time',
  [EnrollStatus.arrived]: 'check_in_time',
  [EnrollStatus.finishing]: 'complete_time',
  [EnrollStatus.paid]: 'settle_time',
} as const
function move(enrolment: Enrolment, from: Code<typeof EnrollStatus>[], status: Code<typeof EnrollStatus>): void {
  if (!from.includes(enrolment.status)) throw new Refusal('报名状态已变化，请刷新')
  if (isHired({ status }) && !isHired(enrolment) && isFull(enrolment.task)) throw new Refusal('该任务已招满')
  enrolment.status = status
  if (status in timeFields) enrolment[timeFields[status as keyof typeof timeFields]] = seconds()
}
export function answerInvitation(enrolment: Enrolment, accepts: boolean): void {
  if (!isInvitation(enrolment)) throw new Refusal('这不是企业的邀请')
  move(enrolment, [EnrollStatus.requested], accepts ? EnrollStatus.invitationAccepted : EnrollStatus.cancelled)
  tellEmployer(enrolment, accepts ? '接受了邀请' : '拒绝了邀请')
}
export function offerHire(enrolment: Enrolment): void {
  if (isInvitation(enrolment)) throw new Refusal('请等待对方答复邀请')
  move(enrolment, [EnrollStatus.requested], EnrollStatus.offered)
  tellWorker(enrolment, '已录用您，请确认')
}
export function answerOffer(enrolment: Enrolment, accepts: boolean): void {
  move(enrolment, [EnrollStatus.offered], accepts ? EnrollStatus.offerAccepted : EnrollStatus.cancelled)
  tellEmployer(enrolment, accepts ? '确认了录用' : '拒绝了录用')
}
export function refuseEnrolment(enrolment: Enrolment): void {
  move(enrolment, [EnrollStatus.requested], EnrollStatus.refused)
  tellWorker(enrolment, '未录用您')
}
export function arrive(enrolment: Enrolment): void {
  move(enrolment, [EnrollStatus.invitationAccepted, EnrollStatus.offerAccepted, EnrollStatus.offered], EnrollStatus.arrived)
  tellWorker(enrolment, '已确认您到岗，请签署合同并购买保险')
}
/** Starts the work of one worker, and with the first one the task. */
export function startWork(enrolment: Enrolment): void {
  move(enrolment, [EnrollStatus.arrived], EnrollStatus.working)
  enrolment.task.task_status = TaskStatus.running
  tellWorker(enrolment, '已开始')
}
export function askToFinish(enrolment: Enrolment): void {
  move(enrolment, [EnrollStatus.working], EnrollStatus.finishing)
  tellEmployer(enrolment, '申请完工：')
}
/** After the last day, work counts as finished without a request. */
timedChanges.push(() => {
  for (const enrolment of enrolments)
    if (enrolment.status === EnrollStatus.working && isPast(enrolment.task))
      move(enrolment, [EnrollStatus.working], EnrollStatus.finishing)
})

/** The pay of each worker, in cents. Workers share a total price; a price per person doesn't depend on their number. */
export const shareOf = ({ total_budget, service_fee_total, plan_count, price_mode }: Task, workers = plan_count) =>
  Math.floor((centsOf(total_budget) - centsOf(service_fee_total)) / (price_mode === PriceMode.perPerson ? plan_count : workers))

const toPay = [EnrollStatus.working, EnrollStatus.finishing, EnrollStatus.done] as const
const workersIn = (task: Task) => enrolmentsIn(task).filter(({ status }) => isOneOf(status, ...toPay))
/** Whether the task holds a prepayment that the account has paid, or will earn. */
export const holdsMoneyOf = (account: Account) => (task: Task) =>
  depositOf(task) === DepositStatus.paid &&
  isOneOf(task.task_status, TaskStatus.ahead, TaskStatus.running) &&
  [task.employer, ...workersIn(task).map(({ worker }) => worker)].includes(account)

/** Pays all who have worked and refunds the rest, or does nothing at all. Cancels the enrolments of all others. */
export function finishTask(task: Task): void {
  if (task.task_status !== TaskStatus.running) throw new Refusal('任务尚未开始')
  const workers = workersIn(task)
  const share = shareOf(task, workers.length)
  const left = centsOf(task.total_budget) - centsOf(task.service_fee_total) - share * workers.length
  if (depositOf(task) !== DepositStatus.paid || left < 0) throw new Refusal('预付款不足，不能结算')
  const cost = yuanOf(Math.floor((centsOf(task.total_budget) - left) / workers.length))
  for (const enrolment of workers) {
    move(enrolment, [...toPay], EnrollStatus.paid)
    enrolment.complete_time ||= seconds()
    Object.assign(enrolment, { settle_amount: yuanOf(share), employer_paid_amount: cost })
    earn(enrolment.worker, enrolment.settle_amount, `零工结算：${task.name}`)
    tellWorker(enrolment, '已结算')
  }
  cancelEnrolments(task)
  if (left) refund(task.employer, yuanOf(left), `零工预付款退回：${task.name}`)
  Object.assign(task, { task_status: TaskStatus.finished, refund_amount: yuanOf(left) })
}

/** Cancels the open enrolments of a task that is over. */
function cancelEnrolments(task: Task): void {
  const waiting = [
    EnrollStatus.requested,
    EnrollStatus.invitationAccepted,
    EnrollStatus.offerAccepted,
    EnrollStatus.offered,
    EnrollStatus.arrived,
  ]
  for (const enrolment of enrolmentsIn(task).filter(({ status }) => isOneOf(status, ...waiting))) {
    move(enrolment, waiting, EnrollStatus.cancelled)
    dropContracts(enrolment)
    tellWorker(enrolment, '已取消')
  }
}
/** Cancels a task that hasn't begun, and its enrolments. Refuses if workers are hired, unless the last day is over. */
export function endTask(task: Task): void {
  if (task.task_status) throw new Refusal('任务已开始或已结束，请刷新')
  if (hiredIn(task) && !isPast(task)) throw new Refusal('已有零工进入录用流程，不能取消')
  task.task_status = TaskStatus.cancelled
  cancelEnrolments(task)
}

/** The status of the whole task, as text. */
export function lifecycleOf(task: Task): string {
  const { task_status, audit_status } = task
  const deposit_status = depositOf(task)
  if (task_status > TaskStatus.running) return task_status === TaskStatus.finished ? '已完成' : '已取消'
  if (deposit_status === DepositStatus.unpaid) return '待支付'
  if (deposit_status === DepositStatus.underReview || audit_status === 'checked') return '待审核'
  if (audit_status === 'failed') return '未通过'
  const steps = enrolmentsIn(task).map(({ status }) => status)
  if (task_status !== TaskStatus.ahead) return steps.includes(EnrollStatus.working) ? '进行中' : '待确认完工'
  if (steps.includes(EnrollStatus.arrived)) return '到岗中'
  return steps.some((step) => isOneOf(step, EnrollStatus.invitationAccepted, EnrollStatus.offerAccepted)) ? '待到岗' : '招募中'
}

export function shownTask(task: Task) {
  const { employer, order, ...form } = task
  const { total_budget, service_fee_total, plan_count, price_mode, per_person_budget, category_ids } = form
  const { id: user_id, display_name, avatar } = shownUser(employer)
  const price = yuanOf(shareOf(task))
  const taken = hiredIn(task)
  return {
    ...form,
    deposit_status: depositOf({ order }),
    work_address: form.address,
    category: dictionaries.task_category.filter(({ id }) => category_ids.includes(Number(id))),
    gender_text: ['性别不限', '限男性', '限女性'][form.gender],
    price_mode_text: price_mode === PriceMode.perPerson ? '人均' : '总金额',
    total_after_fee: yuanOf(centsOf(total_budget) - centsOf(service_fee_total)),
    worker_per_person: price,
    worker_price: price,
    original_budget: per_person_budget,
    budget: per_person_budget,
    lifecycle_status: lifecycleOf(task),
    enroll_num: taken,
    signup_num: enrolmentsIn(task).filter(({ status }) => !isOneOf(status, EnrollStatus.cancelled, EnrollStatus.refused)).length,
    remain_count: plan_count - taken,
    user_id,
    user: { id: user_id, avatar, nickname: employer.nickname },
    company: employer.group_id === Group.company ? { company_name: display_name } : null,
    auth: { username: display_name, mobile: employer.mobile },
  }
}
