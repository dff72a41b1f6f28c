import { expect, test, type Page } from '@playwright/test'
import { choose } from './page'
import { signInReady, signUpCertified } from './sign-in'

const write = async (page: Page, text: string) => {
  await page.getByPlaceholder('说点什么').fill(text)
  await page.getByRole('button', { name: '发送' }).click()
}
const said = (page: Page) => page.locator('.said .content')
const openChat = (page: Page, receive_user_id: number, more = {}) =>
  page.goto(`/#/pagesA/chat?param=${encodeURIComponent(JSON.stringify({ receive_user_id, ...more }))}`)
const tabNumber = (page: Page) =>
  page.locator('[data-route="pages/public/index"]').getByRole('tab', { name: '聊天' }).locator('b')

/** Two who know each other by now, each with a window. */
async function meet(browser: import('@playwright/test').Browser, page: Page, digits: string) {
  const office = await (await browser.newContext()).newPage()
  const person = await signInReady(page, `1380000${digits}`)
  const company = await signUpCertified(office, `1390000${digits}`, '淮安渡口物流')
  return { person, company, office }
}

test('a day of messages: all kinds arrive at once, one is taken back, reading lowers the number', async ({ browser, page }) => {
  const { person, company, office } = await meet(browser, page, '7001')
  await page.goto('/')
  await expect(page.getByText('元/').first()).toBeVisible()
  await openChat(office, person.id)
  await write(office, '您好，明天方便面试吗？')
  await expect(tabNumber(page)).toHaveText(/\d/)
  const before = Number(await tabNumber(page).textContent())

  await openChat(page, company.id)
  await expect(page.getByRole('heading', { name: '淮安渡口物流' })).toBeVisible()
  await expect(said(page)).toHaveText(['您好，明天方便面试吗？'])

  await page.getByRole('button', { name: '表情' }).click()
  await page.getByRole('button', { name: '点赞' }).click()
  await page.getByRole('button', { name: '发送' }).click()
  await expect(said(office).last().getByRole('img', { name: '表情' })).toBeVisible()

  // Two taps in half a second send one message.
  await page.waitForTimeout(500)
  await page.getByRole('button', { name: '常用语' }).click()
  await page.getByRole('button', { name: '好的，我准时到。' }).click()
  await expect(said(office).last()).toHaveText('好的，我准时到。')

  await choose(office.getByRole('button', { name: '图片' }))
  await expect(said(page).last().getByRole('img', { name: '图片' })).toHaveAttribute('src', /^http.*\/storage\//)

  await write(office, '打错了')
  await expect(said(page).last()).toHaveText('打错了')
  await said(office).last().locator('p').click({ delay: 600 })
  await office.getByRole('button', { name: '撤回' }).click()
  for (const one of [page, office]) await expect(one.getByText('打错了')).toHaveCount(0)

  await page.goBack()
  await expect(tabNumber(page)).toHaveText(String(before - 1 || ''))
  await office.context().close()
})
