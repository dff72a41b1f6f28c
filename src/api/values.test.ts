import { expect, test } from 'vitest'
import { byId, recordOf } from './values'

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
  [5, 5],
  ['5', 5],
  [0, undefined],
  ['', undefined],
  [undefined, undefined],
])('id %o finds %o', (id, found) => {
  expect(byId([{ id: undefined }, { id: '' }, { id: 5 }], id)?.id).toBe(found)
})
