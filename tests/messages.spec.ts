import { expect, test, type Locator, type Page } from '@playwright/test'
import { accountAt, signIn } from './sign-in'

const list = 'pages/public/communicate_list'

/** Somebody writes to somebody, without a window of their own. */
const say = (page: Page, from: { token: string }, receive_user_id: number, content: string) =>
  page.request.post('/api/dedozoda.chat/say', {
    headers: { token: from.token },
    form: { receive_user_id, content, chat_type: 1 },
  })

/** A finger draws a row aside. */
async function swipe(page: Page, row: Locator, distance: number) {
  const { x, y, width, height } = (await row.boundingBox())!
  await page.mouse.move(x + width / 2, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(x + width / 2 + distance, y + height / 2, { steps: 4 })
  await page.mouse.up()
}

test('a conversation that the service does not delete is back in its place; one that it does is gone', async ({ page }) => {
  const { id } = await signIn(page, '13800006001')
  const writers = [await accountAt(page, '13800006002'), await accountAt(page, '13800006003')]
  for (const writer of writers) await say(page, writer, id, '您好')
  await page.goto(`/#/${list}`)
  const rows = page.locator(`[data-route="${list}"] .swipe`)
  const names = () => rows.locator('h3 span').allTextContents()
  await expect(rows).toHaveCount(2)
  const [first, second] = await names()

  const remove = page.getByRole('button', { name: '删除', exact: true })
  await swipe(page, rows.first(), -20)
  await expect(remove).toBeHidden()
  await swipe(page, rows.first(), -60)
  await expect(remove).toBeVisible()
  // The list turns over meanwhile; the row that was drawn aside is still the one.
  await page.waitForTimeout(1100)
  await say(page, second === '用户6002' ? writers[0]! : writers[1]!, id, '在吗？')
  await expect.poll(names).toEqual([second, first])
  await page.route('**/dedozoda.chat/session_delete', (route) =>
    route.fulfill({ json: { code: 0, msg: '稍后再试', data: null } }),
  )
  await remove.click()
  await page.getByRole('dialog').getByRole('button', { name: '删除' }).click()
  await expect(page.getByText('稍后再试')).toBeVisible()
  await expect.poll(names).toEqual([second, first])
})
