/*
 * Holds the logic of the form for a task, apart from the screen itself. A draft starts from the
 * defaults or from a saved task; the amounts and tips are then derived from what has been typed,
 * and `refusalOf` finds the first field that stands in the way. The price mode decides throughout
 * which amount is the typed one and which is calculated. Nothing is stored here: each function
 * works from the draft it is given.
 */
import type { Named, Task, TaskDraft } from '@/api'
import { isSameId, num, text, whole } from '@/api/values'
import { PriceMode } from '@/records/codes/gigs'
import {
  aboveZero,
  requiredCount,
  errorsIn,
  requiredField,
  notNegative,
  type FieldRule,
  type Refusal,
} from '@/records/form-check'
import { isPerPerson } from '@/records/task'

/**
 * The type of each default matters as much as its value: `draftOf` converts a saved field to a
 * list, a number or a string according to the default found here. A new key without the right type
 * of default would be converted wrongly.
 */
export const newTask = (): TaskDraft => ({
  name: '',
  category_ids: [],
  budget: '',
  is_bargaining: 1,
  plan_count: '',
  price_mode: PriceMode.whole,
  total_budget: '',
  per_person_budget: '',
  province_id: 0,
  city_id: 0,
  district_id: 0,
  address: '',
  gender: 0,
  work_start_date: '',
  work_end_date: '',
  work_start_time: '',
  work_end_time: '',
  checkin_time: '',
  requirement: '',
  gps_lat: 0,
  gps_lng: 0,
  gps_range: '500',
  gps_address: '',
})

/** A saved task as an editable draft. Fields that the form lacks are kept, and sent back with the changes. */
export function draftOf(task: Task): TaskDraft {
  const draft: Record<string, unknown> = { ...task }
  for (const [key, empty] of Object.entries(newTask())) {
    const value = (task as unknown as Record<string, unknown>)[key]
    // Accepts a list as well as a comma-separated string: '1,4' becomes [1, 4]. Empty parts are
    // dropped, because `Number('')` would add the id 0.
    if (Array.isArray(empty)) draft[key] = [value ?? []].flat().flatMap((ids) => text(ids).split(',').filter(Boolean).map(Number))
    else draft[key] = typeof empty === 'number' ? num(text(value)) : text(value)
  }
  // A saved task may carry its district under the other key. That one is used only if
  // `district_id` came out as 0.
  draft.district_id ||= whole(text(task.work_district_id))
  return draft as unknown as TaskDraft
}

/** The amounts that are calculated from the typed ones; none until the amount and the number of workers are both valid. */
export function calculatedAmounts(draft: TaskDraft): Partial<TaskDraft> {
  const [total, each, count] = [draft.total_budget, draft.per_person_budget, draft.plan_count].map(Number) as [
    number,
    number,
    number,
  ]
  // Written as a negation so that NaN, from text such as '1,200', is caught as well as 0 and
  // negative numbers.
  if (!(count > 0)) return {}
  if (isPerPerson(draft)) return each > 0 ? { total_budget: (each * count).toFixed(2), budget: String(each) } : {}
  // 100 for 3 workers gives '33.33'. The shares need not add up to the total, so the total itself
  // is left out of the result.
  const share = (total / count).toFixed(2)
  return total > 0 ? { per_person_budget: share, budget: share } : {}
}
export function budgetTip(draft: TaskDraft): string {
  const { total_budget, per_person_budget, budget } = calculatedAmounts(draft)
  if (!budget) return ''
  return isPerPerson(draft) ? `¥${total_budget} 元（总计）` : `¥${per_person_budget} 元/人`
}
/** The prepayment that is due once the task is saved. */
export function needPayTip(draft: TaskDraft): string {
  // Uses the typed amounts, not the rounded share. Invalid text gives NaN, which fails the
  // comparison below and leaves the tip empty.
  const total = isPerPerson(draft) ? Number(draft.per_person_budget) * Number(draft.plan_count) : Number(draft.total_budget)
  return total > 0 ? total.toFixed(2) : ''
}

/**
 * Ids without a match in `categories` are skipped. If none matches, for example because the list
 * is empty, a general text still shows that something is selected.
 */
export function namesOf(categories: readonly Named[], ids: TaskDraft['category_ids']): string {
  if (!ids.length) return ''
  const names = categories.filter(({ id }) => ids.some((one) => isSameId(one, id))).map(({ name }) => name)
  return names.join('、') || '已选择'
}

/**
 * The order decides which message the user sees first. The title and the amount are checked before
 * these, in `refusalOf`.
 */
const rules: FieldRule<TaskDraft>[] = [
  requiredCount('plan_count', '请填写招聘人数'),
  aboveZero('district_id', '请填写工作区/县'),
  requiredField('address', '请填写详细地址'),
  { name: 'gender', rules: { 'egt:0': '请选择性别限制' } },
  requiredField('work_start_time', '请选择工作时间'),
  requiredField('work_end_time', '请选择工作时间'),
  notNegative('gps_range'),
  requiredField('requirement', '请填写工作需求'),
]
export function refusalOf(draft: TaskDraft): Refusal<keyof TaskDraft> | undefined {
  // The calculated amount is not checked, since the user can't correct it directly.
  const amount = isPerPerson(draft) ? 'per_person_budget' : 'total_budget'
  return errorsIn(draft, [requiredField('name', '请填写需求标题'), aboveZero(amount, '请填写金额'), ...rules])[0]
}
