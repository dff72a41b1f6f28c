/*
 * Drives `useAction` and `useSubmit` without a component and holds back replies and reloads, so
 * that each test can look at the state in between. Dialogs and toasts are read from the shared
 * `question` and `notice`.
 */
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import type { Reply } from '@/api'
import { notice, question, toast } from '@/platform/dialogs'
import { setFailure } from '@/platform/failure'
import { useAction } from './use-action'
import { useSubmit } from './use-submit'

const actions = (reload: () => unknown) => effectScope().run(() => useAction(reload))!

test('an action asks first, is sent once, and what may have changed is loaded again, after a refusal too', async () => {
  const reload = vi.fn()
  // Each `send` leaves its resolver here, so the length is the number of requests sent.
  const replies: ((reply?: Reply) => void)[] = []
  const send = () => new Promise<Reply | undefined>((reply) => replies.push(reply))
  const { busy, act } = actions(reload)
  const refuse = () => act({ ask: '确认拒绝面试？', send, done: '已拒绝' })

  // The second call returns at once: `isAsking` is set before the first one waits for the answer.
  const [first, second] = [refuse(), refuse()]
  await expect.poll(() => question.value).toMatchObject({ title: '提示', content: '确认拒绝面试？' })
  question.value!.answer(false)
  await Promise.all([first, second])
  expect([question.value, replies.length]).toEqual([undefined, 0])

  // With neither `ask` nor `check`, `send` runs before `act` first waits, so the second call
  // already finds it busy.
  void act({ send })
  void act({ send })
  expect([busy.value, replies.length]).toEqual([true, 1])
  // An undefined reply counts as a refusal; the reload follows all the same.
  replies[0]!()
  await expect.poll(() => busy.value).toBe(false)
  expect(reload).toHaveBeenCalledTimes(1)

  void act({ send, done: '已拒绝' })
  replies[1]!({ code: 1, msg: '', data: null })
  await expect.poll(() => reload).toHaveBeenCalledTimes(2)
  expect(notice.value).toMatchObject({ type: 'success', message: '已拒绝' })
})

test('in a question about cancelling something, the cancel button is not ambiguous', async () => {
  const { act } = actions(() => {})
  const asked = act({ ask: '是否取消收藏？', send: () => Promise.resolve(undefined) })
  // The text contains 取消, so `questionOf` adds this label for the cancel button.
  await expect.poll(() => question.value).toMatchObject({ content: '是否取消收藏？', cancelText: '暂不取消' })
  question.value!.answer(false)
  await asked
})

test('while a list reloads after an action on a row, only that row is busy', async () => {
  const loads: (() => void)[] = []
  const sent: number[] = []
  const { isBusy, act } = actions(() => new Promise<void>((come) => loads.push(come)))
  const hire = (row: number) => act({ row, send: async () => void sent.push(row) })

  // This resolves although the reload is still pending, because `act` doesn't wait for the reload
  // after an action on a row.
  await hire(1)
  expect([isBusy(1), isBusy(2)]).toEqual([true, false])
  // Row 1 is still stale, so this tap sends nothing; row 2 is free.
  await hire(1)
  await hire(2)
  expect(sent).toEqual([1, 2])
  // The first reload began before the second action: it may lack its result.
  loads[0]!()
  // One turn is enough for the first reload to reach its `finally`, where it is no longer the
  // latest and clears nothing.
  await Promise.resolve()
  expect([isBusy(1), isBusy(2)]).toEqual([true, true])
  // The latest reload clears the whole set, and so frees both rows.
  loads[1]!()
  await expect.poll(() => [isBusy(1), isBusy(2)]).toEqual([false, false])
})

test('a guest whose tap needs an account is taken to the login', async () => {
  const go = vi.fn()
  const { submit } = useSubmit((way?: { name: string; go: () => void }) => setFailure({ reason: '', way }))
  await submit({ name: '去登录', go })
  // Without a `way` there is nowhere to go, so the count stays at 1.
  await submit()
  expect(go).toHaveBeenCalledTimes(1)
})

test('the toast about the last attempt disappears with the next one', async () => {
  let isAgreed = false
  const { submit } = useSubmit(() => void (isAgreed || toast('请同意协议')))
  await submit()
  expect(notice.value?.message).toBe('请同意协议')
  isAgreed = true
  // The callback shows nothing this time, so it is `submit` itself that removes the old toast.
  await submit()
  expect(notice.value).toBeUndefined()
})
