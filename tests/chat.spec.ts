/*
 * Plays a conversation between a person on `page` and a company on `office`, two browser contexts
 * with separate sessions, and compares what both screens show. `meet` signs both in and delivers
 * the first message; the tests that start from it open the person's side with `openChat`, and
 * later steps compare `bubbles`, usually after a `write`. Routes imitate lost connections,
 * refusals and odd data, and have to be in place before the action they should catch. The test
 * from a job to an interview runs on the `ownService` fixture and sets up its two sides itself.
 * Each test closes the office context at its end.
 */
import { expect, test, type Browser, type Page, type WebSocketRoute } from '@playwright/test'
import { accounts, sessionOf, storageOf } from '../scripts/screens.mjs'
import { test as ownService } from './own-service'
import { chooseFiles, rendered } from './page'
import { signInReady, signUpCertified } from './sign-in'

/**
 * The chat reads one JSON object from the hash route, so it is encoded to keep its quotes and
 * braces out of the address syntax. `more` is spread last and would override the id.
 */
const openChat = (page: Page, receive_user_id: number, more = {}) =>
  page.goto(`/#/pagesA/chat?param=${encodeURIComponent(JSON.stringify({ receive_user_id, ...more }))}`)
/**
 * Matches the messages of both parties in screen order, so `toHaveText` with an array checks
 * texts, order and number at once: a duplicate fails as surely as a loss.
 */
const bubbles = (page: Page) => page.locator('.said .content')
const field = (page: Page) => page.getByPlaceholder('说点什么')
/**
 * Returns after the tap, not after delivery; callers have to wait for the bubble themselves.
 */
async function write(page: Page, text: string) {
  // The app ignores a second tap within half a second.
  await page.clock.runFor(500)
  await field(page).fill(text)
  await page.getByRole('button', { name: '发送' }).click()
}

/** A new company that has sent a message to a new person. */
async function meet(browser: Browser, page: Page, first: string) {
  const office = await (await browser.newContext()).newPage()
  // Both clocks are installed before any page loads, so that the app's timers run on them and
  // `write` can skip half a second instead of waiting for it.
  for (const one of [page, office]) await one.clock.install()
  const person = await signInReady(page)
  const company = await signUpCertified(office, '淮安渡口物流')
  await openChat(office, person.id)
  await write(office, first)
  // Exactly one bubble also shows that the conversation was empty before. The person hasn't opened
  // the chat yet, so for them this message is still unread.
  await expect(bubbles(office)).toHaveText([first])
  return { person, company, office }
}

test('messages of all kinds arrive immediately, one is withdrawn, and reading lowers the unread count', async ({
  browser,
  page,
}) => {
  const { company, office } = await meet(browser, page, '您好，明天方便面试吗？')
  // The unread count is the sum of both.
  const counts = ['chat/message_count*', 'message/summary'].map((count) => page.waitForResponse(`**/dedozoda.${count}`))
  // The waits for both responses are registered before the navigation, so a quick response can't
  // be missed. Reading the number after only one of them would give a partial sum.
  await page.goto('/')
  await Promise.all(counts)
  await rendered(page)
  const number = page.locator('[data-route="pages/public/index"]').getByRole('tab', { name: '聊天' }).locator('b')
  // `textContent` doesn't wait for a digit, so this line has to; otherwise `before` could be taken
  // from an empty badge.
  await expect(number).toHaveText(/\d/)
  const before = Number(await number.textContent())
  await write(office, '在二号仓办公室。')
  // The person is still on the start page, so the number has to rise by itself, without a reload.
  await expect(number).toHaveText(String(before + 1))

  await openChat(page, company.id)
  await expect(page.getByRole('heading', { name: '淮安渡口物流' })).toBeVisible()
  await expect(bubbles(page)).toHaveText(['您好，明天方便面试吗？', '在二号仓办公室。'])
  await expect(page.getByRole('log').getByRole('img', { name: '对方' })).toHaveCount(2)

  await page.getByRole('button', { name: '表情' }).click()
  await page.getByRole('button', { name: '点赞' }).click()
  await page.getByRole('button', { name: '发送' }).click()
  await expect(bubbles(office).last().getByRole('img', { name: '点赞' })).toBeVisible()

  await page.clock.runFor(500)
  // This unfinished draft must survive: a phrase is sent directly and doesn't pass through the
  // field.
  await field(page).fill('我坐')
  await page.getByRole('button', { name: '常用语' }).click()
  await page.getByRole('button', { name: '好的，我准时到。' }).click()
  await expect(bubbles(office).last()).toHaveText('好的，我准时到。')
  await expect(field(page)).toHaveValue('我坐')

  await chooseFiles(office.getByRole('button', { name: '图片' }))
  await expect(bubbles(page).last().getByRole('img', { name: '图片' })).toHaveAttribute('src', /^http.*\/storage\//)

  await write(office, '打错了')
  await expect(bubbles(page).last()).toHaveText('打错了')
  // Holding the mouse down for 600 ms makes this a long press, which brings up the button for
  // withdrawing.
  await bubbles(office).last().locator('p').click({ delay: 600 })
  await office.getByRole('button', { name: '撤回' }).click()
  for (const one of [page, office]) await expect(one.getByText('打错了')).toHaveCount(0)

  await page.goBack()
  // `before` included the first message and the second added one; reading both leaves before + 1 -
  // 2. With 3 the badge shows 2, with 1 it is empty, because `0 || ''` gives the empty string.
  await expect(number).toHaveText(String(before - 1 || ''))
  await office.context().close()
})

test('no message is lost or duplicated while the connection comes and goes', async ({ browser, page }) => {
  const sockets: WebSocketRoute[] = []
  let isCutOff = false
  // Only sockets opened after this call are routed, so it precedes `meet`. While `isCutOff` is
  // set, each attempt to reconnect is closed at once; otherwise the socket is passed through and
  // remembered, and `pop` yields the newest.
  await page.routeWebSocket(/\/chat\?/, async (socket) => {
    if (isCutOff) return socket.close()
    socket.connectToServer()
    sockets.push(socket)
  })
  const { company, office } = await meet(browser, page, '您好')
  await openChat(page, company.id)
  await expect(bubbles(page)).toHaveText(['您好'])

  // Only the socket drops here. Requests still work and a new socket is let through, so the
  // message sent in the gap has to be fetched afterwards, in its right place.
  await sockets.pop()!.close()
  await write(office, '您还在吗？')
  await write(page, '在的')
  await expect(bubbles(office)).toHaveText(['您好', '您还在吗？', '在的'])
  await expect(bubbles(page)).toHaveText(['您好', '您还在吗？', '在的'])

  // The service receives the message, but its response is lost.
  await page.route(
    '**/dedozoda.chat/say',
    async (route) => {
      await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )
  // To the app this looks like a failure although the message is stored. Simply sending it again
  // would show it twice, which the exact list of four rules out.
  await write(page, '明天见')
  for (const one of [page, office]) await expect(bubbles(one)).toHaveText(['您好', '您还在吗？', '在的', '明天见'])

  // The app can't find out in any other way either, until it is connected again.
  await page.route(/dedozoda\.chat\/(say|msg_list)/, async (route) => {
    if (!isCutOff) return route.fallback()
    // A POST still reaches the service before its answer is dropped; other methods are aborted
    // without being sent, so the message list can't reveal that the text was stored.
    if (route.request().method() === 'POST') await route.fetch()
    await route.abort()
  })
  isCutOff = true
  await sockets.pop()!.close()
  await write(page, '带上证件')
  // Until the outcome is known, the text stays in the field. After the reconnection the bubble
  // appears and the field is emptied.
  await expect(field(page)).toHaveValue('带上证件')
  isCutOff = false
  await expect(bubbles(page).last()).toHaveText('带上证件')
  await expect(field(page)).toHaveValue('')

  let refuse = () => {}
  // The promise lets the test choose the moment of the refusal. Its executor runs synchronously,
  // so `refuse` is the real resolver before the route can use it.
  const refused = new Promise<void>((resolve) => (refuse = resolve))
  await page.route('**/dedozoda.chat/say', async (route) => {
    await refused
    await route.fulfill({ json: { code: 0, msg: '稍后再试', data: null } })
  })
  await write(page, '后天呢？')
  await field(page).fill('上午')
  refuse()
  await expect(page.getByText('稍后再试')).toBeVisible()
  // The refused text returns in front of what was typed while waiting, joined by a space, so
  // neither is lost.
  await expect(field(page)).toHaveValue('后天呢？ 上午')

  // An expired session leads to the login, without another dialog.
  await page.route('**/dedozoda.task/get_auth_info', (route) => route.fulfill({ json: { code: 401, msg: '', data: null } }))
  await page.getByRole('button', { name: '交换联系方式' }).click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await office.context().close()
})

test('a picture is loaded from the file storage only', async ({ browser, page }) => {
  const { company, office } = await meet(browser, page, '您好')
  const pictures = ['files/a.png', 'https://example.com/a.png', 'javascript:alert(1)']
  const data = pictures.map((message, id) => ({ id: id + 1, type: 2, message, from_uid: company.id }))
  await page.route('**/dedozoda.chat/msg_list?*', (route) =>
    route.fulfill({ json: { code: 1, data: { list: { total: 3, data } } } }),
  )
  // A handler that doesn't connect to the server leaves the socket open but silent, so the chat
  // shows nothing but the three messages of the list above.
  await page.routeWebSocket(/\/chat\?/, () => {})
  await openChat(page, company.id)
  await expect(bubbles(page)).toHaveText(['', '图片无法显示', ''])
  const addresses = await bubbles(page)
    .getByRole('img', { name: '图片' })
    .evaluateAll((all) => all.map((one) => one.getAttribute('src')))
  const { origin } = new URL(page.url())
  // The screen reverses the list: ids 1, 2, 3 appear as 3, 2, 1. The foreign address gets a text
  // instead of an image, and the script address becomes a mere path below the storage.
  expect(addresses).toEqual([`${origin}/storage/javascript:alert(1)`, `${origin}/storage/files/a.png`])
  await office.context().close()
})

ownService('from a job to the interview that the person accepts', async ({ browser, page, baseURL }) => {
  const { id, mobile } = await signInReady(page)
  const session = await sessionOf(page.request, 'company')
  const office = await (await browser.newContext({ storageState: storageOf(baseURL!, session) as never })).newPage()
  const found = await (await page.request.get('/api/dedozoda.job/lists', { params: { q: '云仓物流' } })).json()
  const [job] = found.data.data

  await openChat(office, id)
  const cardsOf = (page: Page) => page.locator('.area').last().locator('article')
  // Contacting the company about the same job a second time must reuse the conversation without
  // adding another job card, hence the count of one after both rounds.
  for (const opening of ['first', 'second']) {
    await page.goto(`/#/pages/user/post_info?id=${job.id}`)
    await page.getByRole('button', { name: '立即沟通' }).click()
    await expect(cardsOf(page), `the ${opening} time`).toHaveText(new RegExp(job.job_name))
    await expect(cardsOf(office)).toHaveCount(1)
  }

  await page.getByRole('button', { name: '投递' }).click()
  await page.getByRole('alertdialog').getByRole('button').click()
  await expect(cardsOf(page).last()).toContainText('投递成功')
  await expect(cardsOf(office).last()).toContainText('对方已投递')

  await page.request.post(`/operator/companies/${accounts.company}/invite`, { form: { text: mobile } })
  await expect(cardsOf(office).last()).toContainText('面试信息')
  await page.getByRole('button', { name: '同意面试' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  // The answer has to change the card on both screens, not only on the one where it was tapped.
  for (const one of [page, office]) await expect(cardsOf(one).last().locator('.state')).toHaveText('同意面试')

  await page.getByRole('button', { name: '已沟通职位' }).click()
  await expect(page.locator('article').last()).toContainText(job.salary_text)
  await office.context().close()
})

test('a person saves a phrase and sends it with a tap', async ({ browser, page }) => {
  const { company, office } = await meet(browser, page, '您好')
  await openChat(page, company.id)
  await page.getByRole('button', { name: '常用语' }).click()
  await page.getByRole('button', { name: '常用语管理' }).click()

  const rows = page.locator('.rows .row')
  // Until the person adds a phrase, the first row is a built-in one. Editing it is refused at
  // once, deleting it only after the confirmation.
  await rows.first().getByRole('button', { name: '修改' }).click()
  await expect(page.getByText('内置信息不可编辑')).toBeVisible()
  await rows.first().getByRole('button', { name: '删除' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('内置常用语不可修改或删除')).toBeVisible()

  const text = page.getByPlaceholder('输入您的常用语')
  await page.getByRole('button', { name: '添加常用语' }).click()
  await text.fill('我有叉车证')
  // One character over the limit of 200: the whole input is rejected and the previous text stays,
  // instead of being cut to 200.
  await text.fill('长'.repeat(201))
  await expect(page.getByText('字数不超过200字')).toBeVisible()
  await expect(text).toHaveValue('我有叉车证')
  await page.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: '添加常用语' }).click()
  // Closing the form keeps the draft, so it is there again when the form is reopened.
  await expect(text).toHaveValue('我有叉车证')
  await page.getByRole('button', { name: '完成' }).click()
  // A new phrase goes to the top, so from here on `rows.first()` is the person's own and can be
  // edited.
  await expect(rows.first()).toHaveText('我有叉车证')
  await rows.first().getByRole('button', { name: '修改' }).click()
  await text.fill('我有叉车证，可以马上到岗。')
  await page.getByRole('button', { name: '完成' }).click()
  await expect(rows.first()).toHaveText('我有叉车证，可以马上到岗。')

  await page.goBack()
  await page.getByRole('button', { name: '我有叉车证，可以马上到岗。' }).click()
  await expect(bubbles(office).last()).toHaveText('我有叉车证，可以马上到岗。')

  await page.getByRole('button', { name: '常用语' }).click()
  const another = page.waitForRequest(/dedozoda\.sentence\?/)
  await page.getByRole('button', { name: '换一批' }).click()
  expect(Object.fromEntries(new URL((await another).url()).searchParams)).not.toHaveProperty('name')

  // Going back closes the phrase panel first; the chat itself stays open.
  await page.goBack()
  await expect(page.getByRole('button', { name: '换一批' })).toBeHidden()
  await expect(page.getByPlaceholder('说点什么')).toBeVisible()
  await office.context().close()
})
