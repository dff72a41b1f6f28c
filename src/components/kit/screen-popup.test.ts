/*
 * Checks how a popup behaves around closing. Its content is looked up in the screen's layer, not
 * in the element the app is mounted on, and the parent alone decides through `show` whether it is
 * open.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import ScreenPopup from './screen-popup.vue'

test('a popup that is being closed takes no taps', async () => {
  relaunch('pages/public/index')
  const show = ref(true)
  createApp(() => h(ScreenPopup, { show: show.value, title: '手写签名' }))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  await nextTick()
  // Kept from before the closing, so that the same element can be examined while it is on its way
  // out.
  const popup = top()!.layer.querySelector('[role=dialog]')!
  expect(popup.querySelector('header[inert]')).toBeNull()
  show.value = false
  await nextTick()
  expect(popup.querySelector('header[inert][aria-hidden=true]')).not.toBeNull()
})

test('each tap on the overlay asks the parent to close the popup, which stays open until the parent does', async () => {
  relaunch('pages/public/index')
  const hear = vi.fn()
  // `show` stays true whatever is emitted. One mock hears both events: `[false]` is the request to
  // close, `[]` the tap beside the popup, so two taps give two pairs.
  createApp(() => h(ScreenPopup, { show: true, 'onUpdate:show': hear, onAside: hear }))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  await nextTick()
  const beside = top()!.layer.querySelector<HTMLElement>('.van-overlay')!
  beside.click()
  beside.click()
  expect(hear.mock.calls).toEqual([[false], [], [false], []])
})
