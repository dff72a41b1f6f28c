/** Amounts of gig tasks. Every screen takes them from here, so that all show the same ones. */
import type { Task, WorkerAmounts } from '@/api'
import { num, text, whole, type Loose } from '@/api/values'
import { DepositStatus, PriceMode } from './codes/gigs'
import { money } from './money'
import { OUTDATED } from './refill'

const firstOf = (amounts: readonly Loose[]) => amounts.find((amount) => num(amount) > 0) ?? 0

/** Pay per worker, as the service formats it: the first amount above 0. */
export const perPerson = (task?: WorkerAmounts | null): string => {
  const { worker_per_person, worker_price, worker_budget, per_person_budget, budget } = task ?? {}
  return text(firstOf([worker_per_person, worker_price, worker_budget, per_person_budget, budget]))
}
/** Pay per worker, with two decimals. */
export const budgetText = (task?: WorkerAmounts | null): string => money(perPerson(task))
export const amountText = (task?: WorkerAmounts | null): string => `¥${budgetText(task)}/人`

/** The employer's budget per worker, as the service formats it. */
export const budgetPerWorker = ({ original_budget, per_person_budget, budget }: Partial<Task> = {}): string =>
  [original_budget, per_person_budget, budget].map(text).find(Boolean) ?? '0'

export const isPerPerson = ({ price_mode }: { price_mode?: Loose }): boolean => whole(price_mode) === PriceMode.perPerson
const modeOf = (task: Task) => task.price_mode_text || (isPerPerson(task) ? '人均' : '总金额')

/** Total pay of a task without the platform's fee, for the cards of a list. */
export function mainAmount(task: Task): string {
  const total = num(task.total_budget)
  return task.main_amount_text || `¥${(total && total - num(task.service_fee_total)).toFixed(2)} (${modeOf(task)})`
}

/** Total pay of a task for its own page, which falls back to the pay per worker. */
export function mainAmountText(task: Task): string {
  if (task.main_amount_text) return task.main_amount_text
  const { total_after_fee, total_budget, service_fee_total, plan_count } = task
  const { worker_per_person, worker_budget, per_person_budget, budget } = task
  const each = [worker_per_person, worker_budget, per_person_budget, budget].find(Boolean)
  const amount = firstOf([total_after_fee, num(total_budget) - num(service_fee_total), num(each) * whole(plan_count)])
  return `¥${money(amount)} (${modeOf(task)})`
}

/** The prepayment for a task, per worker and in total. */
export const prepaymentEach = ({ per_person_budget, budget }: Partial<Task>): string =>
  money(firstOf([per_person_budget, budget]))
export const prepayment = (task: Partial<Task>): string =>
  money(firstOf([task.total_budget, num(prepaymentEach(task)) * whole(task.plan_count)]))
const settled: Partial<Record<number, string>> = {
  [DepositStatus.paid]: '任务已支付',
  [DepositStatus.underReview]: '转账凭证正在审核，请勿重复支付',
}
/** Why no prepayment is due, for example because a colleague has paid it; undefined if it is. */
export const whySettled = (task?: Partial<Task>): string | undefined => settled[whole(task?.deposit_status)]
/** Why the user can't pay the amount that they have seen; undefined if they can. */
export const whyNotPrepay = (task: Partial<Task>, seen: string): string | undefined =>
  whySettled(task) ?? (prepayment(task) === seen ? undefined : OUTDATED)

export const placeOf = ({ address, work_address, gps_address }: Partial<Task>): string =>
  address || work_address || gps_address || ''

/** A range of dates or times; an unknown end is left out. */
export const knownSpan = (from?: string, to?: string, mark = ' ~ '): string => [from, to].filter(Boolean).join(mark)
