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

  const tapFor = async (isOpen: boolean) => {
    document.body.click()
    show.value = isOpen
    await nextTick()
  }
  await tapFor(true)
  await tapFor(false)
  vi.advanceTimersByTime(300)
  await tapFor(true)
  vi.advanceTimersByTime(300)
  await nextTick()
  expect(popup().style.pointerEvents).toBe('none')
})

test('whoever shows a popup may keep it, and a later tap beside it is heard again', async () => {
  vi.useFakeTimers()
  relaunch('pages/public/index')
  const hear = vi.fn()
  createApp(() => h(ScreenPopup, { show: true, 'onUpdate:show': hear, onAside: hear }))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  await nextTick()
  vi.advanceTimersByTime(401)
  const beside = top()!.layer.querySelector<HTMLElement>('.van-overlay')!
  beside.click()
  beside.click()
  expect(hear.mock.calls).toEqual([[false], [], [false], []])
})
