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
  expect(recordOf<object>(value as '')).toBe(isOne ? value : undefined)
})

test('an answer has the record that it is about, or says that there is none; without an answer nobody knows', () => {
  const job = { id: 1 }
  const answers: ({ data: { job?: Maybe<object>; is_fav: number } } | undefined)[] = [
    { data: { job, is_fav: 1 } },
    { data: { job: [], is_fav: 1 } },
    { data: { is_fav: 1 } },
    undefined,
  ]
  expect(answers.map((answer) => recordIn(answer, 'job'))).toEqual([job, null, null, undefined])
  expect(answers.map((answer) => answerWith(answer, 'job'))).toEqual([{ job, is_fav: 1 }, null, null, undefined])
  expect([recordIn({ data: job }), recordIn({ data: '' })]).toEqual([job, null])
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
