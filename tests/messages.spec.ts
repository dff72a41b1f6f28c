/*
 * Browser tests of notifications, chat messages and their unread counts. Messages are sent through
 * the API and notifications are caused on the operator's side, while the screen under test stays
 * open and has to follow without a reload. A second browser context plays the company or another
 * phone, with its own storage and sign-in. Counts and names are polled because they change some
 * time after the event.
 */
import { expect, test, type Locator, type Page } from '@playwright/test'
import { rendered } from './page'
import { createPerson, employ, signIn, signInReady, signUpCertified } from './sign-in'

const list = 'pages/public/communicate_list'
/**
 * The search is limited to this screen, since other screens may be in the document at the same
 * time.
 */
const listIn = (page: Page) => page.locator(`[data-route="${list}"]`)
/** The unread counts on the tab bar and in the rows. */
const numbers = async (page: Page) => [
  await listIn(page).getByRole('tab', { name: '聊天' }).locator('b').allTextContents(),
  await listIn(page).locator('.count:not([role=tab] *)').allTextContents(),
]

/** Sends a chat message through the API. */
const say = (page: Page, { token }: { token: string }, receive_user_id: number, content = '您好') =>
  page.request.post('/api/dedozoda.chat/say', { headers: { token }, form: { receive_user_id, content, chat_type: 1 } })

/** Swipes a row sideways. */
async function swipe(page: Page, row: Locator, distance: number) {
  // Hovering scrolls the row into view and puts the pointer at its middle, so the box has to be
  // read afterwards.
  await row.hover()
  const { x, y, width, height } = (await row.boundingBox())!
  await page.mouse.down()
  // A negative distance swipes to the left. In a row 300 wide, -60 moves the pointer from 150 to
  // 90. The steps produce moves in between, as a finger would.
  await page.mouse.move(x + width / 2 + distance, y + height / 2, { steps: 4 })
  await page.mouse.up()
}

test('a notification opens the screen that it is about, for a person and for a company', async ({ browser, page }) => {
  const person = await signInReady(page)
  // A separate context lets the company stay signed in beside the person.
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
  // The question mark is escaped to be taken literally. The end anchor keeps id 7 from matching
  // 70.
  await expect(office).toHaveURL(new RegExp(`emp_confirm_onboard\\?id=${employment}$`))
  await office.context().close()
})

test('a new notification is counted on the open profile screen, and on the tab bar', async ({ page }) => {
  const { mobile } = await signIn(page)
  await page.goto('/#/pages/public/profile')
  const counter = page.getByRole('button', { name: /消息中心/ })
  await expect(counter).toHaveText(/^0/)
  // Nothing is tapped or reloaded on the page, so the new count has to reach the open screen by
  // itself.
  await page.request.post(`/operator/people/${mobile}/prepare`)
  await expect(counter).toHaveText(/^1/)
  await expect(page.getByRole('tab', { name: '聊天' }).locator('b')).toHaveText('1')
})

test('a late response does not replace newer figures on the profile screen', async ({ page }) => {
  const { mobile } = await signIn(page)
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  const isRead = new Promise<void>((resolve) =>
    page.route(
      '**/dedozoda.user/info*',
      async (route) => {
        // The request is really made here, so the held response carries the figures from before
        // the notification.
        const response = await route.fetch()
        resolve()
        await released
        await route.fulfill({ response })
      },
      { times: 1 },
    ),
  )
  await page.goto('/#/pages/public/profile')
  // The old figures must have been read before the notification is made. Otherwise the held
  // response could already contain it and would no longer be out of date.
  await isRead
  await page.request.post(`/operator/people/${mobile}/prepare`)
  const counter = page.getByRole('button', { name: /消息中心/ })
  await expect(counter).toHaveText(/^1/)
  const late = page.waitForResponse(/user\/info/)
  release()
  await (await late).finished()
  // Gives the page time to draw the late response. Without this the last check could pass before
  // the old figure had a chance to appear.
  await rendered(page)
  await expect(counter).toHaveText(/^1/)
})

test('reading messages lowers the unread counts everywhere, also on another phone', async ({ browser, page }) => {
  const me = await signIn(page)
  const writer = await createPerson(page)
  await say(page, writer, me.id)
  await page.request.post(`/operator/people/${me.mobile}/prepare`)
  const phone = await (await browser.newContext()).newPage()
  // This is the same account signed in a second time, and its token is used below to read from the
  // other phone.
  const elsewhere = await signIn(phone, me.mobile)
  for (const one of [page, phone]) await one.goto(`/#/${list}`)
  // One chat message and one notification give 1 in each row and 2 on the tab.
  await expect.poll(() => numbers(page)).toEqual([['2'], ['1', '1']])
  await expect.poll(() => numbers(phone)).toEqual([['2'], ['1', '1']])

  await say(page, writer, me.id, '在吗？')
  // The second message raises the writer's row to 2, and the tab to 1 + 2 = 3.
  await expect.poll(() => numbers(page)).toEqual([['3'], ['1', '2']])
  await page.getByRole('button', { name: '系统消息' }).click()
  await expect(page.getByRole('heading', { name: '实名认证已通过' })).toBeVisible()
  // Reading the notification on the first phone removes its 1 here too. A row with nothing unread
  // has no count at all, so one entry is left.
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

test('a conversation returns to its place if the service refuses to delete it, and disappears otherwise', async ({ page }) => {
  const { id } = await signIn(page)
  const [early, late] = [await createPerson(page), await createPerson(page)]
  // The messages are sent one after the other, so the later writer has the newest one and stands
  // at the top.
  for (const writer of [early, late]) await say(page, writer, id)
  // The names are built from the last four digits: 13800000001 becomes 用户0001.
  const [first, second] = [early, late].map(({ mobile }) => `用户${mobile.slice(-4)}`)
  await page.goto(`/#/${list}`)
  const rows = listIn(page).locator('.swipe')
  const names = () => rows.locator('h3 span').allTextContents()
  await expect.poll(names).toEqual([second, first])

  // The locator is looked up again at each use, so it finds whichever row has its button out.
  const remove = rows.locator('.shown')
  const confirm = page.getByRole('alertdialog').getByRole('button', { name: '删除' })
  // A swipe of 20 is too short to bring out the delete button, while 60 is enough.
  await swipe(page, rows.first(), -20)
  await expect(remove).toBeHidden()
  await swipe(page, rows.first(), -60)
  await remove.click()
  // The list is reordered while the dialog is open.
  await say(page, early, id, '在吗？')
  await expect.poll(names).toEqual([first, second])
  const refuse = '**/dedozoda.chat/session_delete'
  await page.route(refuse, (route) => route.fulfill({ json: { code: 0, msg: '稍后再试', data: null } }))
  await confirm.click()
  await expect(page.getByText('稍后再试')).toBeVisible()
  // The refused conversation is back in its present place, second, and not in the first place that
  // it had when the dialog opened.
  expect(await names()).toEqual([first, second])

  await page.unroute(refuse)
  await swipe(page, rows.last(), -60)
  // The delete button still belongs to the row that was swiped.
  await say(page, late, id, '在吗？')
  await expect.poll(names).toEqual([second, first])
  await remove.click()
  await confirm.click()
  await expect(page.getByText('已删除')).toBeVisible()
  // The conversation swiped while it was last has moved to the top, and it is the one deleted.
  // Deleting by position would have removed the other.
  expect(await names()).toEqual([first])
  // The remaining writer sent two messages. The unread messages of the deleted conversation no
  // longer count on the tab.
  await expect.poll(() => numbers(page)).toEqual([['2'], ['2']])

  // The delete button can be reached by keyboard from its row.
  const row = rows.getByRole('button').first()
  // The press focuses the row by script. Stepping back and then forward makes the focus arrive by
  // the Tab key.
  await row.press('Shift+Tab')
  await page.keyboard.press('Tab')
  await expect(row).toBeFocused()
  await page.keyboard.press('Tab')
  await expect(remove).toBeFocused()
})
