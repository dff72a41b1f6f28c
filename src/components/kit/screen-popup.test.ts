import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import ScreenPopup from './screen-popup.vue'

test('what is on its way out takes no taps', async () => {
  relaunch('pages/public/index')
  const show = ref(true)
  createApp(() => h(ScreenPopup, { show: show.value, title: '手写签名' }))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  await nextTick()
  const popup = top()!.layer.querySelector('[role=dialog]')!
  expect(popup.querySelector('header[inert]')).toBeNull()
  show.value = false
  await nextTick()
  expect(popup.querySelector('header[inert][aria-hidden=true]')).not.toBeNull()
})
