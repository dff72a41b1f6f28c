/*
 * Takes `checkAndPrompt` through its dialogs with fake timers, so the pauses between them cost no
 * time. A test sets `update` as the reply of the service, answers the open `question` and moves
 * the clock past the next pause. `asked` counts the requests, and `opened` records the addresses.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { question } from '@/platform/dialogs'
import { runtime } from '@/platform/runtime'
import { checkAndPrompt } from './version-check'

const opened = vi.fn()
let update: object
let asked = 0

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('open', opened)
  vi.stubGlobal('fetch', async () => {
    asked++
    return Response.json({ code: 1, data: update })
  })
  vi.spyOn(runtime, 'version').mockResolvedValue({ versionName: '1.6.5', versionCode: 165 })
})
afterEach(() => void vi.useRealTimers())

const answer = async (yes: boolean, ms: number) => {
  question.value!.answer(yes)
  await vi.advanceTimersByTimeAsync(ms)
}

test('an optional update is offered once per check, and only a safe address is opened', async () => {
  update = { need_update: '1', download_url: 'javascript:alert(1)', latest_version: '1.7.0' }
  void checkAndPrompt()
  // Returns at once because the first check is still fetching, so only one request is counted.
  void checkAndPrompt()
  await vi.advanceTimersByTimeAsync(10)
  expect([asked, question.value?.content, question.value?.showCancel]).toEqual([1, '最新版本：v1.7.0', true])
  await answer(true, 2000)
  expect([opened.mock.calls.length, question.value]).toEqual([0, undefined])
})

test('a forced update is offered again after each close, as the latest check describes it', async () => {
  update = { need_update: 1, force_update: 1, download_url: 'https://a.b/app', update_content: '旧' }
  void checkAndPrompt()
  await vi.advanceTimersByTimeAsync(10)
  // 850 ms outlasts the 800 ms pause after an accepted forced update, so the dialog is open again.
  await answer(true, 850)
  expect([opened.mock.calls[0]?.[0], question.value?.showCancel]).toEqual(['https://a.b/app', false])
  update = { ...update, force_update: 0, update_content: '新' }
  // The dialog is still open, so this optional update waits and replaces the forced one after the
  // next close.
  void checkAndPrompt()
  await vi.advanceTimersByTimeAsync(10)
  await answer(false, 400)
  expect(question.value?.content).toBe('新')
  await answer(false, 2000)
  expect(question.value).toBeUndefined()
})
