import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import ScreenPopup from './screen-popup.vue'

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
