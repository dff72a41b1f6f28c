/*
 * Checks the form's pure functions without mounting a screen: amounts and their tips, the order of
 * refusals, and the conversion of a saved task into a draft. Each case builds its draft from
 * `newTask()` or `draftOf()`, so the defaults given there take part in the results.
 */
import { expect, test } from 'vitest'
import type { Task } from '@/api'
import { budgetTip, calculatedAmounts, draftOf, namesOf, needPayTip, newTask, refusalOf } from './publish_odd_job'

// A share is rounded to cents: 0.25 for 2 workers is 0.125 each and becomes '0.13'. The prepayment
// still comes from the typed total, so it stays '0.25'. With a typed total, the prepayment needs
// no number of workers; with an amount per person it does. '1,200' is not a number to `Number`, so
// nothing is calculated from it.
test.each([
  [{ total_budget: '100', plan_count: '3' }, { per_person_budget: '33.33', budget: '33.33' }, '¥33.33 元/人', '100.00'],
  [{ total_budget: '0.25', plan_count: '2' }, { per_person_budget: '0.13', budget: '0.13' }, '¥0.13 元/人', '0.25'],
  [
    { price_mode: 2, per_person_budget: '12.50', plan_count: '3' },
    { total_budget: '37.50', budget: '12.5' },
    '¥37.50 元（总计）',
    '37.50',
  ],
  [{ total_budget: '100' }, {}, '', '100.00'],
  [{ price_mode: 2, per_person_budget: '100' }, {}, '', ''],
  [{ total_budget: '1,200', plan_count: '3' }, {}, '', ''],
])('from %o the amounts %o are calculated', (typed, amounts, tip, due) => {
  const draft = { ...newTask(), ...typed }
  expect([calculatedAmounts(draft), budgetTip(draft), needPayTip(draft)]).toEqual([amounts, tip, due])
})

test('missing fields are reported in the order of the form', () => {
  const draft = newTask()
  const said = []
  const filled = {
    name: '搬家',
    total_budget: '100',
    plan_count: '2',
    district_id: 8871,
    address: '1号',
    work_start_time: '08:00',
    work_end_time: '17:00',
    requirement: '搬运',
  }
  // A calculated budget does not replace the amount that has to be typed.
  draft.budget = '50.00'
  // The refusal is noted before each field is filled in, so every entry of `said` names the first
  // field still missing. The two times share one message, which is why it appears twice.
  for (const [key, value] of Object.entries(filled)) {
    said.push(refusalOf(draft)?.text)
    Object.assign(draft, { [key]: value })
  }
  expect(said).toEqual([
    '请填写需求标题',
    '请填写金额',
    '请填写招聘人数',
    '请填写工作区/县',
    '请填写详细地址',
    '请选择工作时间',
    '请选择工作时间',
    '请填写工作需求',
  ])
  expect(refusalOf(draft)).toBeUndefined()
  expect(refusalOf({ ...draft, plan_count: '2.5' })?.text).toBe('请填写招聘人数')
  expect(refusalOf({ ...draft, gps_range: '1,000' })?.text).toBe('请填写不小于 0 的数字')
})

test('a saved task can be edited, and keeps the fields that the form lacks', () => {
  const task = {
    id: 7,
    name: '搬家',
    category_ids: '1,4',
    plan_count: 3,
    price_mode: '2',
    gps_lat: '33.5',
    work_district_id: '8871',
  }
  // `view_num` is not a key of `newTask()`, so it shows that unknown fields survive the
  // conversion.
  const draft = draftOf({ ...task, view_num: 5 } as unknown as Task)
  expect(draft).toMatchObject({ id: 7, category_ids: [1, 4], plan_count: '3', price_mode: 2, gps_lat: 33.5, view_num: 5 })
  expect([draft.district_id, draft.requirement]).toEqual([8871, ''])
  // The id is a string here but a number in the draft, and both must match. Category 1 has no
  // entry in the list and is left out of the names.
  const kinds = [{ id: '4', name: '保洁' }]
  expect([namesOf(kinds, draft.category_ids), namesOf([], [1]), namesOf(kinds, [])]).toEqual(['保洁', '已选择', ''])
})
