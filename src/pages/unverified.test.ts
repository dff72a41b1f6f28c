/*
 * Opens two onboarding screens for a person whose verification has status 2, and checks that
 * dismissing the question they raise leads to the home screen. `Questions` is mounted in a `div`
 * of its own, because `openScreen` mounts the screen alone; the test reads and clicks the question
 * there.
 */
import { expect, test, vi } from 'vitest'
import { createApp, type Component } from 'vue'
import ContractFill from '@/pagesA/contract_fill.vue'
import OnboardSteps from '@/pagesA/onboard_steps.vue'
import Questions from '@/platform/Questions.vue'
import { top } from '@/platform/screens'
import { home, type Route } from '@/routes'
import { openScreen, replyTo } from './testing'

vi.useFakeTimers()

test.each<[route: Route, screen: Component]>([
  ['pagesA/onboard_steps', OnboardSteps],
  ['pagesA/contract_fill', ContractFill],
])('a person whose verification is under review can leave %s without a back button', async (route, screen) => {
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, { get_auth_info: { status: 2 }, get_onboard_progress: {} }))
  const layer = document.createElement('div')
  createApp(Questions, { opener: null }).mount(layer)
  const { close } = await openScreen(route, screen)
  await vi.advanceTimersByTimeAsync(1000)
  // The route must be unchanged while the question is open, so that the move to `home` below is
  // the effect of the click.
  expect([layer.textContent, top()!.route]).toEqual([expect.stringContaining('去认证'), route])
  layer.querySelector<HTMLElement>('.dim')!.click()
  await vi.advanceTimersByTimeAsync(1000)
  expect(top()!.route).toBe(home)
  close()
})
