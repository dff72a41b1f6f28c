/*
 * Pins down how the helpers read loosely typed server answers: empty strings and empty arrays
 * count as no record, and numbers and numeric strings are interchangeable as switches and ids.
 */
import { expect, test } from 'vitest'
import { answerWith, byId, isOn, recordIn, recordOf, type Maybe, type Switch } from './values'

test.each([
  [{ id: 1 }, true],
  [[{ id: 1 }], true],
  [{}, false],
  [[], false],
  ['', false],
  [null, false],
  [undefined, false],
])('%o is a record: %s', (value, isOne) => {
  // `toBe` compares identity, so the record itself must come back, not a copy.
  expect(recordOf<object>(value as '')).toBe(isOne ? value : undefined)
})

test('a response gives its record, null if it has none, and undefined after a failed request', () => {
  const job = { id: 1 }
  const answers: ({ data: { job?: Maybe<object>; is_fav: number } } | undefined)[] = [
    { data: { job, is_fav: 1 } },
    { data: { job: [], is_fav: 1 } },
    { data: { is_fav: 1 } },
    undefined,
  ]
  expect(answers.map((answer) => recordIn(answer, 'job'))).toEqual([job, null, null, undefined])
  // Unlike `recordIn`, this keeps the sibling fields such as `is_fav`, but still gives null when
  // `job` is `[]`.
  expect(answers.map((answer) => answerWith(answer, 'job'))).toEqual([{ job, is_fav: 1 }, null, null, undefined])
  // Without a key, `data` itself is the record.
  expect([recordIn({ data: job }), recordIn({ data: '' })]).toEqual([job, null])
})

test.each([
  [[1, '1', true], true, true],
  [[0, '0', false, 'false'], false, false],
  [[null, undefined, ''], false, true],
])('the switches %o read as %s, with the fallback true as %s', (values, isOnByItself, isOnWithFallback) => {
  // The fallback decides only for null, undefined and ''; an explicit 0 or 'false' stays off.
  for (const value of values as Switch[]) expect([isOn(value), isOn(value, true)]).toEqual([isOnByItself, isOnWithFallback])
})

test.each([
  [5, 5],
  ['5', 5],
  [0, undefined],
  ['', undefined],
  [undefined, undefined],
])('id %o finds %o', (id, found) => {
  // With a loose `==`, 0 would match the entry whose id is '' and yield '' instead of undefined.
  expect(byId([{ id: undefined }, { id: '' }, { id: 5 }], id)?.id).toBe(found)
})
