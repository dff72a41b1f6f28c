/** A company's attendance rules: options, texts, and conversion for the editor. */
import type { AttendanceRule, RuleForm } from '@/api'
import { byId, isOn, isOneOf, type Loose, num, text, whole } from '@/api/values'
import { formatTime } from '@/records/attendance'
import { EmploymentType } from '@/records/codes/employments'
import { RuleType, SpecialDateType, WorkdayMode } from '@/records/codes/work'
import { errorsIn, notNegative, type Refusal } from '@/records/form-check'

/**
 * The first entry of this list and of `types` is what `nameIn` shows for an unknown id, so their
 * order matters.
 */
export const categories = [
  { id: EmploymentType.fullTime, name: '全职' },
  { id: EmploymentType.dispatched, name: '派遣' },
  { id: EmploymentType.temporary, name: '临时工' },
]
export const types = [
  { id: RuleType.fixed, name: '固定班制' },
  { id: RuleType.shifts, name: '排班制' },
  { id: RuleType.free, name: '自由打卡' },
]
/**
 * `summaryOf` uses the first mode when a rule has none that is known. The self-chosen mode has no
 * `days`, since there is no preset for it.
 */
export const modes = [
  { id: WorkdayMode.twoDaysOff, name: '双休（周一至周五）', card: '双休', days: ['1', '2', '3', '4', '5'] },
  { id: WorkdayMode.oneDayOff, name: '单休（周一至周六）', card: '单休', days: ['1', '2', '3', '4', '5', '6'] },
  { id: WorkdayMode.inTurns, name: '大小周', card: '大小周', days: ['1', '2', '3', '4', '5'] },
  { id: WorkdayMode.chosen, name: '自定义工作日', card: '自定义工作日' },
]
/**
 * The ids run from '1' for Monday to '7' for Sunday, as text like the entries of `workdays` in a
 * draft.
 */
export const weekdays = [...'一二三四五六日'].map((name, i) => ({ id: String(i + 1), name }))
export const dateTypes = [
  { id: SpecialDateType.dayOff, name: '休息（节假日）' },
  { id: SpecialDateType.workday, name: '补班（需打卡）' },
]
/**
 * Compares as whole numbers, so '2' finds the option with id 2. The list must not be empty.
 */
export const nameIn = (options: readonly { id: number; name: string }[], id: Loose): string =>
  (options.find((option) => option.id === whole(id)) ?? options[0]!).name

/** Rules for gig work and part-time are managed by the platform; companies don't see them. */
export const isManagedByCompany = ({ category }: AttendanceRule): boolean =>
  !isOneOf(category, EmploymentType.gig, EmploymentType.partTime)

/** Summary of a rule for its card. */
export function summaryOf({ type, work_start_time, work_end_time, workday_mode }: AttendanceRule): string {
  const mode = byId(modes, workday_mode) ?? modes[0]!
  return `${nameIn(types, type)} · ${formatTime(work_start_time)}-${formatTime(work_end_time)} · ${mode.card}`
}

/** A rule in the editor; typed numbers are text. */
export interface RuleDraft {
  /**
   * 0 for a new rule.
   */
  id: number
  name: string
  category: number
  type: number
  work_start_time: string
  work_end_time: string
  late_minutes: string
  early_minutes: string
  workday_mode: number
  workdays: string[]
  holiday_off: boolean
  need_gps: boolean
  /**
   * Empty if no position has been chosen.
   */
  gps_lat: string
  gps_lng: string
  gps_range: string
  gps_address: string
  need_photo: boolean
}
/** The service sends a list or a comma-separated text; `text` joins a list with commas. */
const daysIn = (workdays: AttendanceRule['workdays']): string[] => (text(workdays) || '1,2,3,4,5').split(',').filter(Boolean)

/**
 * Without a rule this gives the defaults of a new one. `??` keeps a stored 0, so 0 late minutes
 * stay 0, while `||` replaces a category or type of 0. A coordinate of 0 becomes empty text, the
 * reverse of `payloadOf`, which sends 0 for an empty one.
 */
export function draftOf(rule: Partial<AttendanceRule> = {}): RuleDraft {
  return {
    id: whole(rule.id),
    name: rule.name ?? '',
    category: whole(rule.category) || EmploymentType.fullTime,
    type: whole(rule.type) || RuleType.fixed,
    work_start_time: formatTime(rule.work_start_time ?? '09:00'),
    work_end_time: formatTime(rule.work_end_time ?? '18:00'),
    late_minutes: text(rule.late_minutes ?? 15),
    early_minutes: text(rule.early_minutes ?? 15),
    workday_mode: whole(text(rule.workday_mode ?? 1)),
    workdays: daysIn(rule.workdays),
    holiday_off: isOn(rule.holiday_off, true),
    need_gps: isOn(rule.need_gps, true),
    gps_lat: num(text(rule.gps_lat)) ? text(rule.gps_lat) : '',
    gps_lng: num(text(rule.gps_lng)) ? text(rule.gps_lng) : '',
    gps_range: text(rule.gps_range ?? 500),
    gps_address: rule.gps_address ?? '',
    need_photo: isOn(rule.need_photo),
  }
}

/**
 * Two digits each, from 00:00 to 23:59: '9:00' and '24:00' don't match.
 */
const CLOCK = /^([01]\d|2[0-3]):[0-5]\d$/
/**
 * Returns only the first problem, in the order name, times, position, numbers, workdays.
 */
export function refusalOf(draft: RuleDraft): Refusal<keyof RuleDraft> | undefined {
  const { name, work_start_time, work_end_time, need_gps, gps_lat, gps_lng, workdays } = draft
  const wrongTime = (['work_start_time', 'work_end_time'] as const).find((key) => !CLOCK.test(draft[key]))
  if (!name.trim()) return { name: 'name', text: '请填写规则名称' }
  // An empty time fails `CLOCK` as well, so `wrongTime` is set whenever this branch is taken.
  if (wrongTime || !work_start_time || !work_end_time) return { name: wrongTime!, text: '上下班时间格式应为 HH:mm，例如 09:00' }
  // Both coordinates must be numbers other than 0. The problem is reported on the address field,
  // not on a coordinate. Without `need_gps` no position is required.
  if (need_gps && !(num(gps_lat) && num(gps_lng))) return { name: 'gps_address', text: '请先选择打卡位置' }
  const [invalidNumber] = errorsIn(draft, [notNegative('late_minutes'), notNegative('early_minutes'), notNegative('gps_range')])
  if (invalidNumber) return invalidNumber
  // A rule without a workday would let nobody clock in.
  if (!workdays.length) return { name: 'workdays', text: '请至少选择一个工作日' }
}

/**
 * Sends the id as `rule_id` and replaces the draft's values after the spread: switches become 1 or
 * 0, and the days one text such as '1,2,6'. Emptied minutes become 0, but an empty range or a
 * range of 0 becomes 500.
 */
export const payloadOf = ({ id, ...draft }: RuleDraft): RuleForm => ({
  ...draft,
  rule_id: id,
  name: draft.name.trim(),
  late_minutes: whole(draft.late_minutes),
  early_minutes: whole(draft.early_minutes),
  workdays: draft.workdays.join(','),
  holiday_off: Number(draft.holiday_off),
  need_gps: Number(draft.need_gps),
  gps_lat: draft.gps_lat || 0,
  gps_lng: draft.gps_lng || 0,
  gps_range: whole(draft.gps_range) || 500,
  need_photo: Number(draft.need_photo),
})
