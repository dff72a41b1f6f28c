import { expect, test, vi } from 'vitest'
import type { Reply } from '@/api'
import { notice, question } from '@/platform/dialogs'
import { tellFailure } from '@/platform/failure'
import { useAction } from './use-action'
import { useSubmit } from './use-submit'

test('an action asks first, is sent once, and what may have changed is loaded again, after a refusal too', async () => {
  const reload = vi.fn()
  const replies: ((reply?: Reply) => void)[] = []
  const send = () => new Promise<Reply | undefined>((reply) => replies.push(reply))
  const { busy, act } = useAction(reload)
  const refuse = () => act({ ask: '确认拒绝面试？', send, done: '已拒绝' })

  const [first, second] = [refuse(), refuse()]
  await vi.waitFor(() => expect(question.value).toMatchObject({ title: '提示', content: '确认拒绝面试？' }))
  question.value!.answer(false)
  await Promise.all([first, second])
  expect([question.value, replies.length]).toEqual([undefined, 0])

  void act({ send })
  void act({ send })
  expect([busy.value, replies.length]).toEqual([true, 1])
  replies[0]!()
  await vi.waitFor(() => expect(busy.value).toBe(false))
  expect(reload).toHaveBeenCalledTimes(1)

  void act({ send, done: '已拒绝' })
  replies[1]!({ code: 1, msg: '', data: null })
  await vi.waitFor(() => expect(reload).toHaveBeenCalledTimes(2))
  expect(notice.value).toMatchObject({ type: 'success', message: '已拒绝' })
})

test('a guest whose wish takes an account is led to the login', async () => {
  const go = vi.fn()
  const { submit } = useSubmit((way?: { name: string; go: () => void }) => tellFailure({ reason: '', way }))
  await submit({ name: '去登录', go })
  await submit()
  expect(go).toHaveBeenCalledTimes(1)
})
