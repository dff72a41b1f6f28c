import { createApp, h } from 'vue'
import { expect, test } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import FootBar from './foot-bar.vue'

test('no text from outside takes the place of the main buttons', () => {
  relaunch('pages/user/settings')
  const { key, foot } = top()!
  document.body.innerHTML = `<p id="foot-${key}"></p>`
  document.body.append(foot)
  createApp(() => h(FootBar, () => '提交'))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  expect([foot.textContent, document.querySelector('p')!.textContent]).toEqual(['提交', ''])
})
