import { expect, test } from 'vitest'
import { recordOf } from './values'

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
