import { expect, test, type Locator, type Page } from '@playwright/test'
import { accountAt, employ, signIn, signInReady, signUpCertified } from './sign-in'

const list = 'pages/public/communicate_list'
const listIn = (page: Page) => page.locator(`[data-route="${list}"]`)
/** What is unread: on the tab bar, and in the rows. */
const numbers = async (page: Page) => [
  await listIn(page).getByRole('tab', { name: '聊天' }).locator('b').allTextContents(),
  await listIn(page).locator('.count:not([role=tab] *)').allTextContents(),
]

/** Somebody writes, without a window of their own. */
const say = (page: Page, { token }: { token: string }, receive_user_id: number, content = '您好') =>
  page.request.post('/api/dedozoda.chat/say', { headers: { token }, form: { receive_user_id, content, chat_type: 1 } })

/** A finger draws a row aside. */
async function swipe(page: Page, row: Locator, distance: number) {
  await row.hover()
  const { x, y, width, height } = (await row.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(x + width / 2 + distance, y + height / 2, { steps: 4 })
  await page.mouse.up()
}

test('a business notice opens what it is about, for the person and for the company', async ({ browser, page }) => {
  const person = await signInReady(page)
  const office = await (await browser.newContext()).newPage()
  const company = await signUpCertified(office, '淮安码头物流')
  const employment = await employ(office, company, person)

  await page.goto(`/#/${list}`)
  await page.getByRole('button', { name: '系统消息' }).click()
  await expect(page.getByRole('heading', { name: '业务通知' })).toBeVisible()
  await page.getByRole('button', { name: '欢迎入职淮安码头物流' }).click()
  await expect(page).toHaveURL(/pages\/user\/my_job$/)

  await office.goto('/#/pagesA/notice_center')
  await office.getByRole('button', { name: '王小明接受了入职邀请' }).click()
  await expect(office).toHaveURL(new RegExp(`emp_confirm_onboard\\?id=${employment}$`))
  await office.context().close()
})

test('whoever looks at their own menu sees a new notice counted there, as on the tab bar', async ({ page }) => {
  const { mobile } = await signIn(page)
  await page.goto('/#/pages/public/profile')
  const counter = page.getByRole('button', { name: /消息中心/ })
  await expect(counter).toHaveText(/^0/)
  await page.request.post(`/operator/people/${mobile}/prepare`)
  await expect(counter).toHaveText(/^1/)
  await expect(page.getByRole('tab', { name: '聊天' }).locator('b')).toHaveText('1')
})

test('what is read lowers the numbers everywhere, on another phone too', async ({ browser, page }) => {
  const me = await signIn(page)
  const writer = await accountAt(page)
  await say(page, writer, me.id)
  await page.request.post(`/operator/people/${me.mobile}/prepare`)
  const phone = await (await browser.newContext()).newPage()
  const elsewhere = await signIn(phone, me.mobile)
  for (const one of [page, phone]) await one.goto(`/#/${list}`)
  await expect.poll(() => numbers(page)).toEqual([['2'], ['1', '1']])
  await expect.poll(() => numbers(phone)).toEqual([['2'], ['1', '1']])

  await say(page, writer, me.id, '在吗？')
  await expect.poll(() => numbers(page)).toEqual([['3'], ['1', '2']])
  await page.getByRole('button', { name: '系统消息' }).click()
  await expect(page.getByRole('heading', { name: '实名认证已通过' })).toBeVisible()
  await expect.poll(() => numbers(phone)).toEqual([['2'], ['2']])
  await page.goBack()
  await expect.poll(() => numbers(page)).toEqual([['2'], ['2']])

  await phone.request.post('/api/dedozoda.chat/setread', {
    headers: { token: elsewhere.token },
    data: { receive_user_id: writer.id },
  })
  for (const one of [page, phone]) await expect.poll(() => numbers(one)).toEqual([[], []])
  await phone.context().close()
})

test('a conversation that the service does not delete is back in its place, one that it does is gone', async ({ page }) => {
  const { id } = await signIn(page)
  const [early, late] = [await accountAt(page), await accountAt(page)]
  for (const writer of [early, late]) await say(page, writer, id)
  const [first, second] = [early, late].map(({ mobile }) => `用户${mobile.slice(-4)}`)
  await page.goto(`/#/${list}`)
  const rows = listIn(page).locator('.swipe')
  const names = () => rows.locator('h3 span').allTextContents()
  await expect.poll(names).toEqual([second, first])

  const remove = page.getByRole('button', { name: '删除', exact: true })
  const confirm = page.getByRole('alertdialog').getByRole('button', { name: '删除' })
  await swipe(page, rows.first(), -20)
  await expect(remove).toBeHidden()
  await swipe(page, rows.first(), -60)
  await remove.click()
  // The list turns over while the person thinks.
  await say(page, early, id, '在吗？')
  await expect.poll(names).toEqual([first, second])
  const refuse = '**/dedozoda.chat/session_delete'
  await page.route(refuse, (route) => route.fulfill({ json: { code: 0, msg: '稍后再试', data: null } }))
  await confirm.click()
  await expect(page.getByText('稍后再试')).toBeVisible()
  expect(await names()).toEqual([first, second])

  await page.unroute(refuse)
  await swipe(page, rows.last(), -60)
  // The row that was drawn aside is still the one.
  await say(page, late, id, '在吗？')
  await expect.poll(names).toEqual([second, first])
  await remove.click()
  await confirm.click()
  await expect(page.getByText('已删除')).toBeVisible()
  expect(await names()).toEqual([first])
  await expect.poll(() => numbers(page)).toEqual([['2'], ['2']])

  // Keys come to it from the row.
  const row = rows.getByRole('button').first()
  await row.press('Shift+Tab')
  await page.keyboard.press('Tab')
  await expect(row).toBeFocused()
  await page.keyboard.press('Tab')
  await expect(remove).toBeFocused()
})
