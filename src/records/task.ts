import type { Task, WorkerAmounts } from '@/api'
import { num, text, whole } from '@/api/values'

/** What each worker gets, as the service writes it: the first amount that is set. */
export const perPerson = (task?: WorkerAmounts | null): string => {
  const { worker_per_person, worker_price, worker_budget, per_person_budget, budget } = task ?? {}
  return text([worker_per_person, worker_price, worker_budget, per_person_budget, budget].find((amount) => num(amount)) ?? 0)
}

/** What the whole task pays, without the platform's fee. */
export function mainAmount(task: Task): string {
  const { main_amount_text, total_budget, service_fee_total, price_mode, price_mode_text } = task
  const label = price_mode_text || (whole(price_mode) === 2 ? '人均' : '总金额')
  return main_amount_text || `¥${(num(total_budget) - num(service_fee_total)).toFixed(2)} (${label})`
}
