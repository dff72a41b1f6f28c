/*
 * Checks which form error is reported first, and how cities are grouped and selected.
 */
import { expect, test } from 'vitest'
import { applyRefusal, groupedCities, toggleCity } from './agent_apply'

/**
 * Passes as it stands: blanks count as filled in, and a missing licence image is no error. Each
 * row spoils only the fields it names.
 */
const whole = { agent_name: ' ', contact_name: ' ', contact_phone: '10000000000', license_img: '', cities: [{ id: 1 }] }
test.each([
  [{}, undefined],
  [{ agent_name: '', contact_phone: '' }, '请输入代理商名称'],
  [{ contact_phone: '1380000000' }, '请输入正确的联系电话'],
  [{ cities: [] }, '请选择意向代理城市'],
])('the error for an application with %j: %s', (changed, says) => expect(applyRefusal({ ...whole, ...changed })?.text).toBe(says))

test('cities are grouped by initial, Latin ones first, and selected in the order of the taps', () => {
  const [a, b, c] = [
    { id: 5, name: '淮安' },
    { id: 2, name: '蚌埠', first: 'b' },
    { id: 9, name: '北京', first: 'B' },
  ]
  expect(groupedCities([a, b, c])).toEqual([
    ['B', [b, c]],
    ['淮', [a]],
  ])
  // `a` is tapped twice, so the second tap removes it again and `[b, c]` remains.
  expect([a, b, c, a].reduce(toggleCity, [] as { id: number }[])).toEqual([b, c])
})
