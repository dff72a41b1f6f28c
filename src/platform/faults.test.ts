import { createApp, h, nextTick, ref } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice } from './dialogs'
import { hearFaults, tellFault } from './faults'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => void vi.useRealTimers())

/** Whether the person is told, and the word is gone by the next time. */
function isTold(ms = 2000): boolean {
  const told = notice.value?.message === '页面出错了，请返回后重试'
  vi.advanceTimersByTime(ms)
  return told
}

test('a tap that breaks, a part that no longer draws and a promise that nobody waits for are told', async () => {
  const record = ref<{ name: string } | null>({ name: '王小明' })
  const fail = () => {
    throw new Error('tapped')
  }
  const app = createApp({ render: () => h('button', { onClick: fail }, record.value!.name) })
  hearFaults(app)
  const page = document.createElement('div')
  app.mount(page)
  page.querySelector('button')!.click()
  expect(isTold()).toBe(true)
  record.value = null
  await nextTick()
  expect(isTold()).toBe(true)
  dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: new Error('left alone') }))
  expect(isTold()).toBe(true)
  dispatchEvent(new Event('error'))
  expect(isTold()).toBe(false)
})

test('a picture that did not come is marked until one does', () => {
  const picture = document.body.appendChild(new Image())
  const isMissing = (type: string) => picture.dispatchEvent(new Event(type)) && picture.hasAttribute('data-missing')
  expect(['error', 'load'].map(isMissing)).toEqual([true, false])
})

test('what breaks every second is told ever more seldom, and does not hide another fault', () => {
  let told = 0
  for (let second = 0; second < 100; second++) {
    tellFault('the same')
    if (isTold(1000)) told++
  }
  expect(told).toBeLessThan(20)
  vi.advanceTimersByTime(2000)
  tellFault('another')
  expect(isTold()).toBe(true)
})
