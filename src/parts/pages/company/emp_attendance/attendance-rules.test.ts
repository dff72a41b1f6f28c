/*
 * Checks the way of an attendance rule from the stored record to the draft, its validation and the
 * payload, and also the filter and summary for the cards. The table cases start from a valid draft
 * and list only what they change.
 */
import { expect, test } from 'vitest'
import type { AttendanceRule } from '@/api'
import { draftOf, isManagedByCompany, summaryOf, refusalOf, payloadOf, type RuleDraft } from './attendance-rules'

const place = { gps_lat: '33.5', gps_lng: '119.1' }
/**
 * A bare `draftOf()` has no name and no position and would be refused, so both are added. `rest`
 * comes last to override them.
 */
const draft = (rest: Partial<RuleDraft>) => ({ ...draftOf(), name: '早班', ...place, ...rest })
test.each<[Partial<RuleDraft>, string | undefined]>([
  [{}, undefined],
  [{ name: '  ' }, '请填写规则名称'],
  [{ work_start_time: '9:00' }, '上下班时间格式应为 HH:mm，例如 09:00'],
  [{ work_end_time: '24:00' }, '上下班时间格式应为 HH:mm，例如 09:00'],
  [{ gps_lat: '' }, '请先选择打卡位置'],
  [{ gps_lat: '', need_gps: false }, undefined],
  [{ early_minutes: '-5' }, '请填写不小于 0 的数字'],
  [{ gps_range: '1,000' }, '请填写不小于 0 的数字'],
  [{ workdays: [] }, '请至少选择一个工作日'],
])('a rule with %j is refused with %s', (rest, text) => expect(refusalOf(draft(rest))?.text).toBe(text))

test('the workdays of a stored rule are a list or a text, and are always sent as a text', () => {
  const stored = {
    id: 7,
    name: ' 晚班 ',
    category: 0,
    workdays: [1, 2, 6],
    work_start_time: '20:00:00',
  } as unknown as AttendanceRule
  // Emptied number fields differ: the range returns to 500, the minutes become 0. The stored
  // category 0 becomes 1.
  const sent = payloadOf({ ...draftOf(stored), gps_range: '', late_minutes: '' })
  expect(sent).toMatchObject({ rule_id: 7, name: '晚班', category: 1, workdays: '1,2,6', work_start_time: '20:00' })
  expect(sent).toMatchObject({ gps_range: 500, late_minutes: 0, gps_lat: 0, need_gps: 1 })
  for (const workdays of ['', []]) expect(draftOf({ workdays }).workdays).toEqual(['1', '2', '3', '4', '5'])
})

test('companies don’t see the rules for gig work and part-time', () => {
  const rules = [1, '2', 3, 4, undefined].map((category) => ({ id: 1, category }) as AttendanceRule)
  expect(rules.filter(isManagedByCompany)).toHaveLength(3)
  // The missing type and workday mode fall back to the first options.
  expect(summaryOf({ id: 1, type: undefined, work_start_time: '09:00:00', work_end_time: '18:00' })).toBe(
    '固定班制 · 09:00-18:00 · 双休',
  )
})
