/*
 * Sends errors through a Vue app, the window and the document, and reads from the shared notice
 * whether a toast came up. Fake timers move the clock for the muting too, so no test really waits.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice } from './dialogs'
import { handleError, installErrorHandlers } from './faults'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => void vi.useRealTimers())

/** Returns whether the error toast is shown, and lets the time pass in which it disappears. */
function hasToast(ms = 2000): boolean {
  const isShown = notice.value?.message === '页面出错了，请返回后重试'
  vi.advanceTimersByTime(ms)
  return isShown
}

test('errors in event handlers, in rendering and in unhandled promises show a toast', async () => {
  const record = ref<{ name: string } | null>({ name: '王小明' })
  // Each source fails with a text of its own; the same text again would still be muted.
  const fail = () => {
    throw new Error('tapped')
  }
  const app = createApp({ render: () => h('button', { onClick: fail }, record.value!.name) })
  installErrorHandlers(app)
  const page = document.createElement('div')
  app.mount(page)
  page.querySelector('button')!.click()
  expect(hasToast()).toBe(true)
  // The next rendering reads the name of null and throws.
  record.value = null
  await nextTick()
  expect(hasToast()).toBe(true)
  dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: new Error('left alone') }))
  expect(hasToast()).toBe(true)
  dispatchEvent(new Event('error'))
  expect(hasToast()).toBe(false)
})

test('a picture that failed to load is marked until one loads in its place', () => {
  const picture = document.body.appendChild(new Image())
  // The listeners that the first test put on the document hear these events while capturing, as
  // they don't bubble.
  const isMissing = (type: string) => picture.dispatchEvent(new Event(type)) && picture.hasAttribute('data-missing')
  expect(['error', 'load'].map(isMissing)).toEqual([true, false])
})

test('an error that repeats every second is shown ever more rarely, and does not hide another one', () => {
  let shown = 0
  // Mutes of 3, 6, 12, 24 and 48 seconds let toasts through at seconds 0, 3, 9, 21, 45 and 93. One
  // toast can count in several rounds, so the limit is well above six.
  for (let second = 0; second < 100; second++) {
    handleError('the same')
    if (hasToast(1000)) shown++
  }
  expect(shown).toBeLessThan(20)
  vi.advanceTimersByTime(2000)
  handleError('another')
  expect(hasToast()).toBe(true)
})
