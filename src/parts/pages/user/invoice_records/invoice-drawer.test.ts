/*
 * Checks the ids, totals and labels of orders to be invoiced, then runs the whole drawer against a
 * fake service. That last test loads two pages of orders, selects from the second and has the
 * application refused twice, to see which orders remain selected.
 */
import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import type { PackageOrder } from '@/api'
import { relaunch, runShowHooks, SCREEN, top } from '@/platform/screens'
import { idsOf, methodLabel, totalOf, typeLabel } from './invoice-drawer'
import InvoiceDrawer from './invoice-drawer.vue'

const orders = (...given: object[]) => given as PackageOrder[]

// Ids are sorted as numbers: as text, 12 would come before 7. The prices 100.5, '20' and '0.25'
// add up to 120.75, and an order without a price adds nothing.
test.each([
  [[], '', '0.00'],
  [
    [
      { id: 12, pay_price: 100.5 },
      { id: '7', pay_price: '20' },
      { id: 9, pay_price: '0.25' },
    ],
    '7,9,12',
    '120.75',
  ],
  [[{ id: 1, pay_price: '0.1' }, { id: 2, pay_price: '0.2' }, { id: 3 }], '1,2,3', '0.30'],
])('the selection %o has the ids "%s" and the total %s', (selection, ids, total) => {
  expect(idsOf(orders(...selection))).toBe(ids)
  expect(totalOf(orders(...selection))).toBe(total)
})

// The type of payment matters only if the method is empty.
test.each([
  [{ pay_method: 'WeChat' }, '套餐', '微信'],
  [{ order_type: 'recharge', pay_method: 'balance' }, '充值', '余额'],
  [{ order_type: 'other', pay_method: '', pay_type: '3' }, '其他', '线下转账'],
  [{ order_type: '' }, '套餐', '-'],
])('the order %o is shown as %s, paid by %s', (order, type, method) => {
  const [one] = orders(order)
  expect([typeLabel(one!), methodLabel(one!)]).toEqual([type, method])
})

test('after a refusal, orders stay selected unless they are known to be gone', async () => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockReturnValue()
  // Orders 1 to 20 fill the first page; 21 and 22 are on the second.
  const pages = [Array.from({ length: 20 }, (_, i) => ({ id: i + 1 })), [{ id: 21 }, { id: 22 }]]
  let isLost = false
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('title_lists')) return Response.json({ code: 1, data: { list: [{ id: 1, name: '云仓' }] } })
    const page = Number(/[?&]page=(\d)/.exec(url)?.[1])
    // Requests without a page number, such as the application itself, are refused, and so is the
    // second page while `isLost` is set.
    if (!page || (isLost && page === 2)) return Response.json({ code: 0, msg: '请稍后再试' })
    return Response.json({ code: 1, data: { data: pages[page - 1], last_page: 2 } })
  })
  relaunch('pages/public/index')
  const place = document.createElement('div')
  const app = createApp(InvoiceDrawer, { done() {} }).provide(SCREEN, top()!)
  app.mount(place)
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  async function tap(text: string) {
    for (const button of place.querySelectorAll('button')) if (button.textContent.includes(text)) button.click()
    await vi.advanceTimersByTimeAsync(100)
  }
  await tap('下一步')
  await tap('上拉加载更多')
  // Skips the first page's 20 checkboxes, so just 21 and 22 are tapped.
  for (const order of [...place.querySelectorAll<HTMLElement>('[role=checkbox]')].slice(20)) order.click()

  // With the second page unavailable, nothing shows whether its orders still exist, so both stay
  // selected.
  isLost = true
  await tap('确认申请')
  expect(place.textContent).toContain('已选 2 笔')
  isLost = false
  // Now the second page loads without order 22, which is therefore known to be gone: one of the
  // two remains.
  pages[1]!.pop()
  await tap('确认申请')
  expect(place.textContent).toContain('已选 1 笔')
  app.unmount()
})
