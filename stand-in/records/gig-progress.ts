/** A worker's progress in a gig task: hired, arrived, under contract, insured, working, paid. */
import { isOneOf } from '../../src/api/values.ts'
import { ContractStatus } from '../../src/records/codes/contracts.ts'
import { EnrollStatus, SettleStatus } from '../../src/records/codes/gigs.ts'
import { Refusal } from '../refusal.ts'
import { contracts, type Contract } from './contracts.ts'
import { seconds } from './clock.ts'
import { insureWork, policies } from './insurances.ts'
import {
  arrive,
  enrolmentsIn,
  isInvitation,
  lifecycleOf,
  shareOf,
  shownTask,
  startWork,
  type Enrolment,
  type Task,
} from './tasks.ts'
import { hoursIn, summaryOf } from './work-days.ts'
import { centsOf, yuanOf } from './wallets.ts'

/**
 * Relies on the order of the status codes: those from `void` upwards do not count. Once a contract
 * is void, the enrolment is treated as having none until another is made.
 */
export const contractFor = (enrolment: Enrolment) =>
  contracts.find((contract) => contract.enrolment === enrolment && contract.status < ContractStatus.void)
export const policyFor = (enrolment: Enrolment) => policies.find((policy) => policy.enrolment === enrolment)

/** Seconds from the last signature until the platform has added its own seal. */
const SECONDS_TO_SEAL = 1
/**
 * The seal is not stored but follows from the clock: a contract signed at second 1000 counts as
 * sealed from 1001. Without a sign_time it counts as signed long ago.
 */
export const isSealed = ({ status, sign_time = 0 }: Contract) =>
  status === ContractStatus.inForce && seconds() - sign_time >= SECONDS_TO_SEAL

function contractStatusOf(enrolment: Enrolment): string {
  const contract = contractFor(enrolment)
  if (!contract) return 'none'
  if (contract.status === ContractStatus.inForce) return isSealed(contract) ? 'both_signed' : 'pending_platform_sign'
  if (contract.status === ContractStatus.unsigned) return 'pending'
  // Unsigned and fully signed contracts have been handled above, so what remains carries one
  // signature.
  return contract.status === ContractStatus.signedByEmployee ? 'user_signed' : 'company_signed'
}
/** What an arrived worker is waiting for, as the employer sees it; empty while the employer has to act. */
function progressOf(enrolment: Enrolment): string {
  const status = contractStatusOf(enrolment)
  // Insurance matters only once the contract is sealed; before that, the contract decides the
  // step.
  if (status === 'both_signed') return policyFor(enrolment) ? 'ready' : 'pending_insurance'
  // With no contract, an unsigned one or one signed only by the worker, the lookup finds nothing
  // and the result is empty.
  return { company_signed: 'pending_worker_sign', pending_platform_sign: 'pending_platform_sign' }[status] ?? ''
}

export function arriveAll(task: Task): void {
  // Workers at any other stage are left alone, so repeating this after a later hire moves only the
  // new ones.
  const hired = enrolmentsIn(task).filter(({ status }) =>
    isOneOf(status, EnrollStatus.invitationAccepted, EnrollStatus.offerAccepted, EnrollStatus.offered),
  )
  if (!hired.length) throw new Refusal('暂无已录用的零工')
  hired.forEach(arrive)
}
/** Workers who have arrived, are under contract and insured. */
export const readyIn = (task: Task) =>
  enrolmentsIn(task).filter((one) => one.status === EnrollStatus.arrived && progressOf(one) === 'ready')
/** Starts the work of all who are ready. Can be repeated for the others. */
export function startTask(task: Task): void {
  // The later stages are accepted too, so that workers who become ready after the first start can
  // still join.
  if (!['到岗中', '进行中', '待确认完工'].includes(lifecycleOf(task))) throw new Refusal('请先确认零工到岗')
  const ready = readyIn(task)
  if (!ready.length) throw new Refusal('还没有零工完成合同和保险，暂不能开始任务')
  ready.forEach(startWork)
}
export function buyInsurance(enrolment: Enrolment): void {
  if (enrolment.status !== EnrollStatus.arrived) throw new Refusal('到岗后才能购买保险')
  // Buying again does nothing, so an enrolment does not get a second policy this way.
  if (!policyFor(enrolment)) insureWork(enrolment)
}

/** The pay for the hours worked so far. */
export function previewOf({ task, days }: Enrolment): string {
  // Without a zone the text is read as local midnight. Rounding the difference to whole days
  // absorbs a clock change, and adding 1 counts both the first and the last day. If a date is
  // missing the result is NaN, which falls back to one day.
  const [start, end] = [task.work_start_date, task.work_end_date].map((date) => new Date(`${date}T00:00`).getTime())
  // Equal start and end times mean 24 hours.
  const planned = (hoursIn(task) || 24) * (Math.round((end! - start!) / 86_400_000) + 1 || 1)
  // Goes through shareText so that the cap equals the amount shown as due at the end.
  const share = centsOf(shareText(task))
  // With a share of 300.00 for 3 days of 8 hours, 24 hours are planned, and 12 hours worked give
  // 150.00. Working 30 hours still gives 300.00.
  return yuanOf(Math.min(share, Math.round((share * summaryOf(days, task).total_hours) / planned)))
}
const shareText = (task: Task) => yuanOf(shareOf(task))

const statusTexts: Record<number, string> = {
  [EnrollStatus.cancelled]: '已取消',
  [EnrollStatus.requested]: '待处理',
  [EnrollStatus.invitationAccepted]: '已录用',
  [EnrollStatus.offerAccepted]: '待到岗',
  [EnrollStatus.refused]: '已拒绝',
  [EnrollStatus.working]: '工作中',
  [EnrollStatus.finishing]: '待结算',
  [EnrollStatus.done]: '已完成',
  [EnrollStatus.paid]: '已结算',
  [EnrollStatus.disputed]: '有争议',
  [EnrollStatus.offered]: '待确认录用',
  [EnrollStatus.arrived]: '已到岗',
}
/**
 * Combines the stored enrolment with values derived at this moment from its contract, policy and
 * work days, so the result is a snapshot.
 */
export function shownEnrolment(enrolment: Enrolment) {
  const { id, task, worker, status, memo, createtime, days, employer_paid_amount } = enrolment
  // Work is over but not yet settled; in every other status the stored settle_amount is shown.
  const isDue = isOneOf(status, EnrollStatus.finishing, EnrollStatus.done)
  /** The expected pay until the task is settled. */
  const settle_amount = isDue ? shareText(task) : enrolment.settle_amount
  const { hire_time, check_in_time, complete_time, settle_time } = enrolment
  const isInsured = !!policyFor(enrolment)
  const { total_days, total_hours } = summaryOf(days, task)
  return {
    id,
    status,
    memo,
    createtime,
    hire_time,
    check_in_time,
    complete_time,
    settle_time,
    settle_amount,
    employer_paid_amount,
    total_days,
    total_hours,
    user_id: worker.id,
    task_id: task.id,
    task: shownTask(task),
    status_text: status === EnrollStatus.requested && isInvitation(enrolment) ? '待答复' : statusTexts[status],
    settle_status: status === EnrollStatus.paid ? SettleStatus.settled : SettleStatus.open,
    settle_status_text: status === EnrollStatus.paid ? '已结算' : '未结算',
    contract_status: contractStatusOf(enrolment),
    contract_progress: progressOf(enrolment),
    insurance_confirmed: isInsured,
    insurance_confirmed_text: isInsured ? '已生效' : '',
    insurance_active: isInsured,
  }
}
