/*
 * Mounts the leave form on its own, with no drafts passed in, and checks that the pressed button
 * follows first the default and then a tap.
 */
import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import WorkRequests from './work-requests.vue'

test('without drafts from a parent, the form shows the chosen type of leave', async () => {
  const list = ['事假', '病假'].map((name, i) => ({ id: i + 1, name }))
  vi.stubGlobal('fetch', async () => Response.json({ code: 1, data: { list } }))
  relaunch('pages/public/index')
  const place = document.createElement('div')
  createApp(WorkRequests, { kind: 'leave' }).provide(SCREEN, top()!).mount(place)
  const chosen = () => place.querySelector('[aria-pressed=true]')?.textContent
  await expect.poll(() => chosen()).toBe('事假')
  // With 事假 pressed, the first unpressed button is expected to be 病假.
  place.querySelector<HTMLElement>('[aria-pressed=false]')!.click()
  await expect.poll(() => chosen()).toBe('病假')
})
