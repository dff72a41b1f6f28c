/** Status of a person's own insurance policy. */
import type { OwnPolicy } from '@/api'
import { text, whole } from '@/api/values'
import { PolicyStatus } from '@/records/codes/employments'
import { daysBetween, todayDate } from '@/records/dates'
import type { Tone } from '@/records/tone'

/**
 * The keys are compared as text, so the codes 1 and '1' find the same entry.
 */
const statusTexts: Record<string, readonly [tip: string, tone: Tone]> = {
  [PolicyStatus.ahead]: ['保单尚未生效', 'wait'],
  [PolicyStatus.inForce]: ['保障期内，请放心工作', 'good'],
  [PolicyStatus.over]: ['保障已到期', 'none'],
  [PolicyStatus.surrendered]: ['保单已退保', 'bad'],
}
export function statusCardOf({ status, status_text }: OwnPolicy): { title: string; text: string; tone: Tone } {
  // 已终止 is recognised by its text, because its code can be that of a surrendered policy. An
  // unknown code gets no tip and the neutral tone.
  const [tip, tone] = status_text === '已终止' ? (['保障已终止', 'none'] as const) : (statusTexts[text(status)] ?? ['', 'none'])
  return { title: status_text || '未知', text: tip, tone }
}

/** Days until the end date; undefined for a policy that isn't in force. */
export function remainDays({ status, end_date }: OwnPolicy, today = todayDate()): number | undefined {
  if (whole(status) !== PolicyStatus.inForce || !end_date) return undefined
  // Clamped at 0, so a policy still marked in force after its end date shows no negative days; a
  // date that gives no difference counts as 0 too.
  return Math.max(0, daysBetween(today, end_date) ?? 0)
}
