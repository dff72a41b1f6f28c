/*
 * Checks how the facts of a training course are shown when fields are missing, and which digits of
 * a phone entry are dialled.
 */
import { expect, test } from 'vitest'
import type { TrainJob } from '@/api'
import { dialableNumber } from '@/records/phone'
import { contactOf, contentOf } from './train_info'

/**
 * Turns both lists of facts into one object from label to value, so that a row can look up its
 * fact by name.
 */
const given = (job: object) =>
  Object.fromEntries([...contentOf(job as TrainJob), ...contactOf(job as TrainJob)].map((fact) => (fact ? fact.slice(0, 2) : [])))

test.each([
  [{}, '计划人数', '--'],
  [{ plan_count: null }, '计划人数', '--'],
  [{ plan_count: 0 }, '计划人数', '0'],
  [{ enroll_count: '0' }, '已报名人数', '0'],
  [{}, '培训等级', '--'],
  [{ level: null }, '培训等级', '--'],
  [{ level: [] }, '培训等级', '--'],
  [{ level: { name: '初级' } }, '培训等级', '初级'],
  [{ contact_phone: 0 }, '联系电话', '0'],
  [{ contact_phone: '' }, '联系电话', '--'],
  [{ train_start_text: '2027-01-11' }, '培训日期', '2027-01-11至--'],
])('%o shows %s as %s', (job, name, value) => {
  expect(given(job)[name]).toBe(value)
})

// Blanks are removed but a hyphen stays. Only the first number counts, without its extension, and
// entries such as 0 or -- give an empty string.
test.each([
  ['0517 8391 2260', '051783912260'],
  [13800000001, '13800000001'],
  ['0517-83912260转8001', '0517-83912260'],
  ['电话：13800000001、13900000001', '13800000001'],
  [0, ''],
  ['0', ''],
  ['--', ''],
  [' ', ''],
  [undefined, ''],
])('%o is dialled as "%s"', (number, digits) => {
  expect(dialableNumber(number)).toBe(digits)
})
