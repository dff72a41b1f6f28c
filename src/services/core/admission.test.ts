/*
 * Tests how `mayGoOn` treats a requirement, an error text and a met check, and what happens if the
 * user leaves while a check runs. `slow` holds a check open, so a test can act between its start
 * and its result. Timers are fake, so time passes only through `wait`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { notice, question } from '@/platform/dialogs'
import { back, open, relaunch, top } from '@/platform/screens'
import { home } from '@/routes'
import { mayGoOn, type Check } from './admission'

beforeEach(() => {
  vi.useFakeTimers()
  relaunch(home)
  open('pages/user/settings')
})
const wait = () => vi.advanceTimersByTimeAsync(3000)

/** A check that resolves when `give` is called. */
function slow() {
  // Does nothing until the check is called, so `give` has to come after `mayGoOn`, which calls its
  // first check at once.
  let answer: (found: Awaited<ReturnType<Check>>) => void = () => {}
  return {
    check: () => new Promise<Awaited<ReturnType<Check>>>((resolve) => (answer = resolve)),
    give: (found: Awaited<ReturnType<Check>>) => answer(found),
  }
}
const lead = () => open('pagesA/feedback')

test('a dialog leads to the first unmet requirement, and later checks do not run', async () => {
  const { check, give } = slow()
  const next = vi.fn(async () => undefined)
  const going = mayGoOn(check, next)
  give({ content: '请先实名', lead })
  await wait()
  question.value!.answer(true)
  expect([await going, top()!.route, next.mock.calls.length]).toEqual([false, 'pagesA/feedback', 0])
  expect(await mayGoOn(next, next)).toBe(true)
  expect(await mayGoOn(async () => '状态获取失败')).toBe(false)
  expect(notice.value?.message).toBe('状态获取失败')
  // Lets the toast of 2500 ms run out, since the next test expects no notice.
  await wait()
})

test.each([
  ['lacks something', { content: '请先实名', lead }],
  ['lacks nothing', undefined],
  ['can’t be told', '状态获取失败，请稍后'],
])('a user who has left the screen gets no dialog and does not go on: one who %s', async (_, found) => {
  const { check, give } = slow()
  const going = mayGoOn(check)
  // Leaves before the result arrives. Even a met requirement then gives false, so the action
  // doesn't go on from another screen.
  back()
  give(found)
  await wait()
  expect([await going, question.value, notice.value?.message, top()!.route]).toEqual([false, undefined, undefined, home])
})
