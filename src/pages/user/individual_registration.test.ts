/*
 * Checks how a registration form is prefilled from a saved profile and the real-name verification,
 * and how the prompt for a self-description is built from that form.
 */
import { expect, test } from 'vitest'
import { newProfile, profileOf, promptFor } from './individual_registration'

const info = { realname: '陈晓雨', gender: '2', phone: '138', id_card: '32', address: '1号', district_id: '8871', city_id: 887 }

test('the verification fills empty fields, but a saved profile keeps its district', () => {
  expect(profileOf({}, info as never)).toMatchObject({ username: '陈晓雨', gender: 2, mobile: '138', district_id: 8871 })
  // The saved id is what keeps `district_id` at 0 although the verification offers 8871; the empty
  // address is still filled. Types follow the form: '1' becomes 1 and 200 becomes '200'.
  const saved = profileOf({ id: 1, username: '小陈', gender: '1', district_id: 0, fav_salary: 200 }, info as never)
  expect(saved).toMatchObject({ username: '小陈', gender: 1, district_id: 0, address: '1号', fav_salary: '200' })
  expect(profileOf({})).toEqual(newProfile())
})

test('the prompt for a self-description needs four facts, and includes others if they are known', () => {
  const lists = { categories: [{ id: '2', name: '分拣' }], education: [{ id: 3, name: '大专' }], experience: [] }
  const profile = newProfile()
  // Each round asks first and fills in the field afterwards, so the four answers name the facts in
  // the order in which they are demanded.
  const missing = ['username', 'gender', 'category_id', 'fav_district_id'].map((key, i) => {
    const asked = promptFor(profile, lists)
    Object.assign(profile, { [key]: [undefined, 2, 2, 8871][i] ?? '陈晓雨' })
    return 'missing' in asked && asked.missing
  })
  expect(missing).toEqual(['请先填写姓名', '请先选择性别', '请先选择从事工种', '请先选择工作区域'])
  // The experience list is empty, so id 1 finds no name and its line is left out, like that of the
  // empty salary.
  expect(promptFor({ ...profile, education_id: 3, work_experience_id: 1 }, lists)).toEqual({
    message: expect.stringMatching(/：\n\n姓名：陈晓雨\n性别：女\n从事工种：分拣\n学历：大专$/),
  })
})
