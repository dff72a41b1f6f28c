/*
 * Checks which answer counts when requests of `useRecord` overlap, fail or outlive their scope.
 * Where the order matters, `answers` keeps the resolver of each request in the order of the calls,
 * so that a test can settle them in another order.
 */
import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { notice } from '@/platform/dialogs'
import { lastFailure } from '@/platform/failure'
import { useRecord } from './use-record'

test('only the newest response counts; a failure shows only if there is no record to show', async () => {
  const answers: ((answer?: string | null) => void)[] = []
  const scope = effectScope()
  const { record, hasFailed, load } = scope.run(() =>
    useRecord(() => new Promise<string | null | undefined>((give) => answers.push(give))),
  )!
  const seen = () => [record.value, hasFailed.value]

  const first = load()
  // The resolver is there already, because `load` calls `ask` before it first waits.
  answers[0]!()
  expect([await first, ...seen()]).toEqual([false, undefined, true])

  const [second, third] = [load(), load()]
  // The third request is answered first; the second then comes too late, and resolves to false
  // without replacing `new`.
  answers[2]!('new')
  answers[1]!('old')
  expect([await second, await third, ...seen()]).toEqual([false, true, 'new', false])

  const fourth = load()
  answers[3]!()
  // `load` reports the failure, but `hasFailed` stays false while the old record can be shown.
  expect([await fourth, ...seen()]).toEqual([false, 'new', false])

  const late = load()
  scope.stop()
  answers[4]!('late')
  expect([await late, record.value]).toEqual([false, 'new'])
})

test('if the record does not exist, the error view says so and offers no retry', async () => {
  const { hasFailed, load } = effectScope().run(() => useRecord(async () => null, '合同不存在'))!
  await load()
  expect([hasFailed.value, lastFailure()]).toMatchObject([true, { reason: '合同不存在', picture: expect.any(String) }])
})

test('a renewal waits for the newest response, and fails once the screen is closed', async () => {
  const answers: ((answer?: string) => void)[] = []
  const scope = effectScope()
  const { load, renew } = scope.run(() => useRecord(() => new Promise<string | undefined>((give) => answers.push(give))))!
  const renewed = renew()
  void load()
  answers[0]!('old')
  answers[1]!('new')
  // The renewal's own request was replaced by the second one, yet it resolves to true, since it
  // waits for the newest.
  expect(await renewed).toBe(true)

  const [failed, late] = [renew(), renew()]
  answers[2]!('old')
  answers[3]!()
  // `old` is superseded and the newest request fails, so both renewals fail.
  expect([await failed, await late]).toEqual([false, false])

  const closed = renew()
  scope.stop()
  answers[4]!('late')
  expect(await closed).toBe(false)
})

test('a message says that a record on the screen no longer exists', async () => {
  let answer: string | null = 'record'
  const { record, load } = effectScope().run(() => useRecord(async () => answer, '合同不存在'))!
  await load()
  expect(notice.value).toBeUndefined()
  answer = null
  await load()
  expect([notice.value?.message, record.value]).toEqual(['合同不存在', 'record'])
})
