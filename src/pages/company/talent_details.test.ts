/*
 * Checks the heading of a resume and the texts of a job preference, above all what stands in for
 * values that are missing.
 */
import { expect, test } from 'vitest'
import type { Personal } from '@/api'
import { preferenceTexts, titleOf } from './talent_details'

// An age of 0 counts as unknown, so the second row expects no 0岁.
test.each([
  [{ realname: '陈晓雨', gender_text: '女', age: '27' }, '陈晓雨 | 女 | 27岁'],
  [{ gender_text: '女', age: 0 }, '女'],
  [{}, '求职者'],
])('%o is headed %s', (personal, title) => expect(titleOf(personal as unknown as Personal)).toBe(title))

test('a job preference shows place, job and salary, or which of them are missing', () => {
  const fav_city = { id: 1, name: '淮安市', shortname: '淮安' }
  expect(preferenceTexts({ fav_city, fav_area: { id: 2, name: '清江浦区' }, job_type_text: '全职' })).toEqual({
    title: '[淮安·清江浦区]岗位待完善',
    line: '面议/月 | 全职',
  })
  expect(preferenceTexts({ fav_category: { id: 3, category_name: '厨师' } }).title).toBe('[区域待完善]厨师')
})
