/*
 * Drives the payment popup by clicks in the screen's layer, with `fetch` stubbed, and checks which
 * events it emits, which requests it sends and which payment method stays chosen. The popup draws
 * into the layer, so the element it is mounted on is never searched. Two tests run on fake time,
 * which `vi.waitFor` moves forward while it retries; the last one runs on real time.
 */
import { createApp, h } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { notice, toast } from '@/platform/dialogs'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import PayPopup from './pay-popup.vue'

// Runs after a failed test too, so fake time can't leak into the last test, which relies on real
// timers.
afterEach(() => void vi.useRealTimers())

test.each(['.later', '[aria-label=关闭]'])('once a task is paid, a tap on %s does not report it as unpaid', async (way) => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async () => Response.json({ code: 1, data: { paid: 1, task: { total_budget: '1.00' } } }))
  // Replaces the message of the previous run: a leftover 支付成功 would end the wait below too early.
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
  // While the button is missing, `tap` throws, and `waitFor` simply tries again.
  await vi.waitFor(() => tap('footer .button'), { timeout: 20_000 })
  await vi.waitFor(() => expect(notice.value?.message).toBe('支付成功'), { timeout: 20_000 })
  tap(way)
  // The whole list is compared, so a `later` or `close` caused by the tap would fail the test.
  expect(heard).toEqual(['success'])
  app.unmount()
})

/** The response to the check of the task takes a second. */
test.each([
  ['is paid if the service refuses to show it', () => Response.json({ code: 0, msg: '无权查看' }), false, true],
  ['is not paid while the service doesn’t respond', () => Promise.reject(new TypeError('Failed to fetch')), false, false],
  [
    'is not paid once the popup is closed',
    () => Response.json({ code: 1, data: { task: { total_budget: '1.00' } } }),
    true,
    false,
  ],
])('a task %s', async (_, answer, closes, isPaid) => {
  vi.useFakeTimers()
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    // Keeps the last part of the path without its query: an address ending in `task/detail?id=1`
    // is recorded as `detail`.
    sent.push(url.split('/').pop()!.split('?')[0]!)
    if (!url.includes('task/detail')) return Response.json({ code: 1, data: { paid: 1 } })
    await pause(1000)
    return answer()
  })
  relaunch('pages/public/index')
  const { layer } = top()!
  const app = createApp(() => h(PayPopup, { show: true, amount: '1.00' }))
  app.provide(SCREEN, top()!).mount(document.createElement('div'))
  await vi.waitFor(() => layer.querySelector<HTMLElement>('footer .button')!.click(), { timeout: 20_000 })
  await vi.waitFor(() => expect(sent).toContain('detail'), { timeout: 20_000 })
  // The check has been sent but its answer is still a second away, so the popup closes while
  // waiting.
  if (closes) app.unmount()
  // Five seconds leave room for the delayed answer and for an order that might follow it.
  await vi.advanceTimersByTimeAsync(5000)
  expect(sent.includes('create_order')).toBe(isPaid)
  if (!closes) app.unmount()
})

test('the chosen payment method stays chosen when the service lists it with another code', async () => {
  let list = () => {}
  // Holds back the list of methods until `list()` is called, so the popup must first offer ways of
  // its own.
  const listed = new Promise<void>((resolve) => (list = resolve))
  const methods = [
    { code: 'wechat_app', driver: 'wechat', name: '微信支付' },
    { code: 'alipay_app', driver: 'alipay', name: '支付宝' },
  ]
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('pay/methods')) await listed
    return Response.json({ code: 1, data: { list: methods } })
  })
  relaunch('pages/public/index')
  const { layer } = top()!
  const app = createApp(() => h(PayPopup, { show: true, amount: '1.00' }))
  app.provide(SCREEN, top()!).mount(document.createElement('div'))
  const ways = () => [...layer.querySelectorAll<HTMLElement>('[role=radio]')]
  // The third way exists only before the service's two methods arrive, so this choice is made from
  // the popup's own list.
  await vi.waitFor(() => ways()[2]!.click(), { timeout: 20_000 })
  list()
  await expect.poll(() => ways().length).toBe(2)
  expect(layer.querySelector('[aria-checked=true]')?.textContent).toContain('支付宝')
  app.unmount()
})
