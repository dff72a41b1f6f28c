/*
 * Mounts the payment component with faked timers and counts its status requests, to show that a
 * cached payment is polled only for the company it belongs to.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { core } from '@/services/core'
import WagePayment from './wage-payment.vue'

test.each([
  [7, 1],
  [8, 0],
])('company %i polls %i times for a payment that company 7 has started', async (id, times) => {
  vi.useFakeTimers()
  core.setCache('wages_underway', [{ order_no: 'A1', ids: [1], company: 7 }], 60)
  core.setUserinfo({ id, group_id: 2, token: 't', mobile: '', nickname: '' })
  // Spying again on a spied method returns the same mock, so the reset keeps calls of the previous
  // case out of this count.
  const ask = vi.spyOn(core, 'ask').mockReset().mockResolvedValue(undefined)
  relaunch('pages/public/index')
  const app = createApp(() => h(WagePayment, { underway: [], payable: [], reload: async () => {} }))
  app.provide(SCREEN, top()!).mount(document.createElement('div'))
  await vi.advanceTimersByTimeAsync(2500)
  expect(ask.mock.calls.filter(([{ url }]) => url.endsWith('check_pay_status'))).toHaveLength(times)
  app.unmount()
})
