/*
 * Checks that the foot bar's content lands in the footer element of its own screen.
 */
import { createApp, h } from 'vue'
import { expect, test } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import FootBar from './foot-bar.vue'

test('the main buttons go into the footer of the screen, not into content with the same id', () => {
  relaunch('pages/user/settings')
  const { key, foot } = top()!
  // This decoy stands before the real footer in the document, so a lookup by id would meet it
  // first.
  document.body.innerHTML = `<p id="foot-${key}"></p>`
  document.body.append(foot)
  createApp(() => h(FootBar, () => '提交'))
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  expect([foot.textContent, document.querySelector('p')!.textContent]).toEqual(['提交', ''])
})
