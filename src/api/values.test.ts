import { expect, test } from 'vitest'
import { byId, isOn, recordOf, type Switch } from './values'

test.each([
  [{ id: 1 }, true],
  [[{ id: 1 }], true],
  [{}, true],
  [[], false],
  ['', false],
  [null, false],
  [undefined, false],
])('%o is a record: %s', (value, isOne) => {
  expect(recordOf<object>(value as '')).toBe(isOne ? value : undefined)
})

test.each([
  [[1, '1', true], true, true],
  [[0, '0', false, 'false'], false, false],
  [[null, undefined, ''], false, true],
])('%o as a switch: %s, and %s where it usually is on', (ways, plainly, usually) => {
  for (const way of ways as Switch[]) expect([isOn(way), isOn(way, true)]).toEqual([plainly, usually])
})

test.each([
  [5, 5],
  ['5', 5],
  [0, undefined],
  ['', undefined],
  [undefined, undefined],
])('id %o finds %o', (id, found) => {
  expect(byId([{ id: undefined }, { id: '' }, { id: 5 }], id)?.id).toBe(found)
})
