import { createApp, h } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { notice, toast } from '@/platform/dialogs'
import { relaunch, SCREEN, top } from '@/platform/screens'
import PayPopup from './pay-popup.vue'

afterEach(() => void vi.useRealTimers())

test.each(['.later', '[aria-label=关闭]'])('once a task is paid, a tap on %s does not report it as unpaid', async (way) => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async () => Response.json({ code: 1, data: { paid: 1, task: { total_budget: '1.00' } } }))
  toast('')
  relaunch('pages/public/index')
  const { layer } = top()!
  document.body.append(layer)
  const heard: string[] = []
  const hears = (event: string) => () => void heard.push(event)
  const props = { show: true, amount: '1.00', onClose: hears('close'), onLater: hears('later'), onSuccess: hears('success') }
  const app = createApp(() => h(PayPopup, props))
  app.provide(SCREEN, top()!).mount(document.createElement('div'))
  const tap = (button: string) => layer.querySelector<HTMLElement>(button)!.click()
  await vi.waitFor(() => tap('footer .button'), { timeout: 20_000 })
  await vi.waitFor(() => expect(notice.value?.message).toBe('支付成功'), { timeout: 20_000 })
  tap(way)
  expect(heard).toEqual(['success'])
  app.unmount()
})
