import { createApp, h, nextTick, ref } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import ScreenPopup from './screen-popup.vue'

afterEach(() => void vi.useRealTimers())

test('what a tap opens takes taps once it stands, and none on its way out', async () => {
  vi.useFakeTimers()
  relaunch('pages/public/index')
  const show = ref(false)
  createApp(() => h(ScreenPopup, { show: show.value, title: '手写签名' }))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  const popup = () => top()!.layer.querySelector<HTMLElement>('[role=dialog]')!
  vi.advanceTimersByTime(400)
  document.body.click()
  show.value = true
  await nextTick()
  expect(popup().style.pointerEvents).toBe('none')
  vi.advanceTimersByTime(400)
  await nextTick()
  expect(popup().style.pointerEvents).toBe('')

  show.value = false
  await nextTick()
  expect(popup().querySelector('header[inert][aria-hidden=true]')).not.toBeNull()
})

test('of two quick taps that close a popup, the second does nothing to what lay below', () => {
  vi.useFakeTimers()
  relaunch('pages/public/index')
  const popup = createApp(ScreenPopup, { show: true }).provide(SCREEN, top()!)
  popup.mount(document.createElement('div'))
  const below = document.body.appendChild(document.createElement('button'))
  const hear = vi.fn()
  below.onclick = hear
  const tap = (detail: number) => below.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }))
  popup.unmount()
  tap(2)
  expect(hear).not.toHaveBeenCalled()
  tap(1)
  vi.advanceTimersByTime(400)
  tap(2)
  expect(hear).toHaveBeenCalledTimes(2)
})
