/*
 * Checks the home screen, above all when something comes late or fails: a permission, a code
 * chunk, a stylesheet, a response or the whole network. Tests hold back, abort or rewrite
 * requests, act on the screen, then let the requests go and look at the cards. A wait for a
 * request is created before the action that causes it and awaited afterwards, since a request that
 * has already passed can't be caught. Where timers of the app matter, the fake clock is installed
 * before the page opens, and `runFor` moves it on.
 */
import { expect, test, type Page } from '@playwright/test'
import { rendered, holdRequests, toast } from './page'
import { signIn, signUp } from './sign-in'

/**
 * Limits a search to the home screen, so that the cards, tabs and buttons of other screens in the
 * document don't count.
 */
const home = (page: Page) => page.locator('[data-route="pages/public/index"]')
const cards = (page: Page) => home(page).locator('article')
/**
 * Returns a promise for the next matching request, not a past one, so call it before the action.
 * The endpoint is matched as a part of the address, whatever the query is.
 */
const asked = (page: Page, endpoint: string) => page.waitForRequest((request) => request.url().includes(`dedozoda.${endpoint}`))
/**
 * Sends touch events through the DevTools protocol, which works in Chromium only. The finger goes
 * down at 300 and moves in nine steps of 20, from 320 to 480, a pull of 180 pixels.
 */
async function pullDown(page: Page): Promise<void> {
  const touch = await page.context().newCDPSession(page)
  // Without `y` the list of touch points is empty, as the protocol demands for `touchEnd`.
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] })
  await finger('touchStart', 300)
  for (let y = 320; y <= 480; y += 20) await finger('touchMove', y)
  await finger('touchEnd')
}

test.describe('near 苏州', () => {
  test.use({ geolocation: { latitude: 31.3, longitude: 120.62 }, permissions: ['geolocation'] })

  test('the lists show the city that was chosen or located', async ({ page }) => {
    await page.goto('/')
    // Although the position is in 苏州, the list starts with 淮安; a city has to be chosen, or the
    // nearby tab opened, to change it.
    await expect(cards(page).first()).toContainText('淮安')
    await page.getByRole('button', { name: '淮安', exact: true }).click()
    const field = page.getByPlaceholder('请输入关键词进行搜索')
    await field.fill('州')
    await field.press('Enter')
    // The field loses the focus, so that the phone's keyboard closes.
    await expect(field).not.toBeFocused()
    await expect(page.getByText('H', { exact: true })).toBeHidden()
    await page.getByRole('button', { name: '苏州', exact: true }).click()
    await expect(cards(page).first()).toContainText('苏州')

    await page.getByRole('button', { name: '苏州', exact: true }).click()
    await page.getByRole('button', { name: '全国', exact: true }).click()
    await expect(page.getByRole('button', { name: '全国', exact: true })).toBeVisible()
    const search = asked(page, 'job/lists')
    await home(page).getByRole('tab', { name: '附近' }).click()
    const query = new URL((await search).url()).searchParams
    // `pos` starts with the longitude. Comparing five characters, `120.6`, leaves the further
    // decimals open.
    expect([query.get('sort'), query.get('pos')?.slice(0, 5)]).toEqual(['distance', '120.6'])
    await expect(page.getByRole('button', { name: '苏州', exact: true })).toBeVisible()
    await expect(cards(page)).toHaveCount(10)
    // Bringing the end of the list into view loads the next page, which takes the list from 10
    // cards to 20.
    await home(page).getByText('加载更多').scrollIntoViewIfNeeded()
    await expect(cards(page)).toHaveCount(20)
  })

  test('jobs nearby are searched around the new position after a journey', async ({ page, context }) => {
    await page.goto('/')
    const nearby = home(page).getByRole('tab', { name: '附近' })
    await nearby.click()
    await expect(page.getByRole('button', { name: '苏州', exact: true })).toBeVisible()
    await context.setGeolocation({ latitude: 33.61, longitude: 119.02 })
    // One day is 86,400,000 milliseconds. After such a jump, a tap on the tab that is already open
    // has to look up the position again.
    await page.clock.setSystemTime(Date.now() + 86_400_000)
    await nearby.click()
    await expect(page.getByRole('button', { name: '淮安', exact: true })).toBeVisible()
    await expect(cards(page).first()).toContainText('淮安')

    await context.setGeolocation({ latitude: 31.3, longitude: 120.6 })
    // `Date.now()` runs in the test process, whose clock isn't moved, so two days from it are one
    // day after the previous jump.
    await page.clock.setSystemTime(Date.now() + 2 * 86_400_000)
    await pullDown(page)
    await expect(page.getByRole('button', { name: '苏州', exact: true })).toBeVisible()
  })

  /** Delays the permission for the position until the returned function is called. */
  async function holdBackPosition(page: Page) {
    // An init script runs before the page's own scripts, so this helper must be called before
    // `goto`.
    await page.addInitScript(() => {
      // The native method fails when it is called without its object, hence the `bind`.
      const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation)
      // The promise stays resolved after the event, so later lookups go through without delay.
      const allowed = new Promise((allow) => addEventListener('allow', allow))
      navigator.geolocation.getCurrentPosition = (...wish) => void allowed.then(() => find(...wish))
    })
    return () => page.evaluate(() => void dispatchEvent(new Event('allow')))
  }

  test('jobs nearby are requested once the position is known', async ({ page }) => {
    await page.clock.install()
    const allowPosition = await holdBackPosition(page)
    await page.goto('/')
    await expect(cards(page).first()).toBeVisible()
    // Catches the first search after this point. If the tab or the reload sent one without a
    // position, the check for `pos` would fail.
    const search = asked(page, 'job/lists')
    await home(page).getByRole('tab', { name: '附近' }).click()
    // Meanwhile the screen reloads by itself.
    await page.clock.runFor(1500)
    await allowPosition()
    expect((await search).url()).toContain('pos=120.6')
  })

  test('a person sees jobs before they allow access to their position, and jobs nearby afterwards', async ({ page }) => {
    await page.clock.install()
    const allowPosition = await holdBackPosition(page)
    await page.goto('/')
    await expect(cards(page).first()).toBeVisible()
    await home(page).getByRole('tab', { name: '附近' }).click()
    // Six seconds of fake time outlast the app's wait for the position, so jobs are listed without
    // it.
    await page.clock.runFor(6000)
    await expect(cards(page)).toHaveCount(10)
    // Created after the list has loaded without a position, so that the search for that list isn't
    // mistaken for the one with `pos`.
    const search = asked(page, 'job/lists')
    await allowPosition()
    expect((await search).url()).toContain('pos=120.6')
  })
})

test('a person who denies access to their position is told what it is needed for', async ({ page, context }) => {
  await context.clearPermissions()
  await page.goto('/')
  await home(page).getByRole('tab', { name: '附近' }).click()
  await expect(page.getByText('附近岗位筛选需要使用您的位置信息')).toBeVisible()
  // A web page can't open the browser's settings, so the button can only tell the person where to
  // look.
  await page.getByRole('button', { name: '去设置' }).click()
  await expect(toast(page)).toHaveText('请在浏览器的网站设置中开启权限')
})

test('a chunk that fails to load is requested again by the next tap, and does not block the list', async ({ page }) => {
  const code = /assets\/(city|later)-.*js$/
  await page.route(code, (route) => route.abort())
  await page.goto('/')
  const subsidy = home(page)
    .getByText(/返\d+元/)
    .first()
  await subsidy.click()
  await expect(toast(page)).toHaveText('页面加载失败，请检查网络后重试')
  await home(page).getByRole('tab', { name: '附近' }).click()
  await expect(cards(page)).toHaveCount(10)
  await page.unroute(code)
  // The tap must request the chunk anew. If the app kept the earlier failure, the dialog would not
  // open even with the network restored.
  await subsidy.click()
  await expect(page.getByRole('alertdialog')).toBeVisible()
})

test('styles that load after the first card don’t change its layout', async ({ page }) => {
  await signUp(page)
  const release = await holdRequests(page, '**/assets/later-*.css')
  // On a busy machine, the `load` event would wait for the held styles.
  await page.goto('/', { waitUntil: 'commit' })
  // Records the class and the box of every element in the first card, so that a shift of any part
  // makes the comparison fail.
  const places = () =>
    cards(page)
      .first()
      .evaluate((card) => [...card.querySelectorAll('*')].map((part) => [part.className, part.getBoundingClientRect().toJSON()]))
  // Measuring has to wait until the card is filled; otherwise its own content would change the
  // boxes.
  await expect(cards(page).first().locator('time')).toBeVisible()
  const before = await places()
  release()
  // A stylesheet appears in this list once it has loaded. Without the wait, the second measurement
  // could be taken before the styles apply and prove nothing.
  await page.waitForFunction(() => [...document.styleSheets].some(({ href }) => href?.includes('/later-')))
  expect(await places()).toEqual(before)
})

test('the chat connects later if its chunk fails to load at the start, and no error is shown', async ({ page }) => {
  await signIn(page)
  // The eight characters of the hash are spelled out so that a chunk with a longer name after
  // `account-` doesn't match.
  const code = /assets\/account-[\w-]{8}\.js$/
  await page.route(code, (route) => route.abort())
  // Proves that the chunk was requested and failed during the start; without it, the empty toast
  // would say little.
  const missing = page.waitForEvent('requestfailed', (request) => code.test(request.url()))
  await page.goto('/')
  await missing
  await expect(cards(page).first()).toBeVisible()
  await expect(toast(page)).toBeEmpty()
  await page.unroute(code)
  const chat = page.waitForEvent('websocket')
  await page.getByRole('tab', { name: '我的' }).click()
  await chat
})

test('a late response does not replace the jobs of the tab that was chosen after it', async ({ page }) => {
  const answer = await holdRequests(page, /recommend_jobs/)
  await page.goto('/')
  await home(page).getByRole('tab', { name: '最新' }).click()
  await expect(cards(page)).toHaveCount(10)
  const newest = await cards(page).first().textContent()
  const late = page.waitForResponse(/recommend_jobs/)
  answer()
  await (await late).finished()
  // Gives the page time to draw after the late response. Otherwise the check could pass before a
  // wrong replacement shows.
  await rendered(page)
  await expect(cards(page).first()).toHaveText(newest!)
})

test('a company can load all pages of candidates, and sees nothing that is meant for job seekers', async ({ page }) => {
  await signUp(page)
  await page.goto('/')
  await expect(cards(page)).toHaveCount(20)
  await expect(cards(page).first()).toContainText('意向职位')
  await expect(home(page).getByRole('button', { name: '员工管理' })).toBeVisible()
  await expect(home(page).getByRole('button', { name: '志愿活动' })).toBeHidden()
  await home(page).getByRole('tab', { name: '最新' }).click()
  await home(page).getByText('加载更多').scrollIntoViewIfNeeded()
  // `count()` reads the number once and doesn't wait, so it is polled until the next page has
  // arrived.
  await expect.poll(() => cards(page).count()).toBeGreaterThan(20)
  // The number of pages depends on the other tests that run.
  await expect(async () => {
    // The text at the end of the list changes from 加载更多 to 没有更多了, so either is accepted. Each
    // attempt scrolls there, which loads a further page if there is one, and gives up after half a
    // second to scroll again.
    await home(page)
      .getByText(/加载更多|没有更多了/)
      .scrollIntoViewIfNeeded()
    await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 500 })
  }).toPass()
})

test('a grid entry opens the jobs tab with its job type; one for a mini-program shows a message', async ({ page }) => {
  // The tab's chunk loads slowly.
  const release = await holdRequests(page, '**/assets/find_job-*.js')
  await page.clock.install()
  await page.goto('/')
  await page.getByRole('button', { name: '小程序' }).click()
  await expect(page.getByText('请在微信小程序中打开该内容')).toBeVisible()
  const search = page.waitForRequest(/job\/lists.*cate_type=2/)
  await page.getByRole('button', { name: '日结兼职' }).click()
  // The chosen job type has to survive five seconds of timers while the chunk of the tab is still
  // held back.
  await page.clock.runFor(5000)
  release()
  await search
  await expect(page.locator('[data-route="pages/public/find_job"]')).toBeVisible()
})

test('the lists load by themselves once the network is back', async ({ page, context }) => {
  await page.route('**/api/**', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('网络错误')).toBeVisible()
  await page.unroute('**/api/**')
  // Removing the route tells the page nothing. Going offline and back fires the browser's `online`
  // event, and the test then expects the lists without a tap.
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(cards(page).first()).toBeVisible()
})

test('a retry after a failed start loads all parts of the home screen', async ({ page }) => {
  await page.route('**/api/**', (route) => route.abort())
  await page.goto('/')
  const again = page.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await page.unroute('**/api/**')
  await again.click()
  await expect(cards(page).first()).toBeVisible()
  // Cards alone would not show that the retry reached the rest of the screen, so the grid and the
  // companies are checked too.
  await expect(home(page).getByRole('button', { name: '日结兼职' })).toBeVisible()
  await expect(home(page).getByRole('button', { name: '有限公司' }).first()).toBeVisible()
})

test('a long name without spaces does not make the screen wider', async ({ page }) => {
  // A reviver for `JSON.parse`, which calls it for every value. `Object(value)` makes the look at
  // `name` work for null and plain values as well. A name gets 46 more characters without a space:
  // 王小明 becomes 王小明AbAb…; an empty name stays as it is.
  const long = (_: string, value: unknown) =>
    Object(value).name ? { ...Object(value), name: `${Object(value).name}${'Ab'.repeat(23)}` } : value
  await page.route(/navigation|recommend_jobs|resume\/lists/, async (route) =>
    route.fulfill({ json: JSON.parse(await (await route.fetch()).text(), long) }),
  )
  await page.goto('/')
  for (const route of ['pages/public/index', 'pages/public/find_talent']) {
    // A change of the hash switches the screen without loading the page again.
    await page.evaluate((route) => (location.hash = `/${route}`), route)
    const screen = page.locator(`[data-route="${route}"] > .scroll`)
    // Waits for a lengthened name, since measuring before it is shown would pass without testing
    // anything.
    await expect(screen).toContainText('AbAb')
    await expect(screen.locator('article').first()).toBeVisible()
    expect(await screen.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)
  }
  // Some responses are still pending.
  await page.unrouteAll({ behavior: 'ignoreErrors' })
})

test('a person picks a place on the map', async ({ page }) => {
  await signIn(page)
  // The address is 淮安万达 in percent encoding, and the map has to show it decoded.
  await page.goto('/#/pagesA/map_picker?lat=33.6&lng=119.02&address=%E6%B7%AE%E5%AE%89%E4%B8%87%E8%BE%BE')
  const map = page.frameLocator('iframe')
  await expect(map.locator('#name')).toHaveText('淮安万达')
  await map.getByRole('button', { name: '确定' }).click()
  // The picker was opened directly, with no screen of the app before it, so confirming leads to
  // the home screen.
  await expect(home(page)).toBeVisible()
})

test('pulling down the home screen reloads it', async ({ page }) => {
  await page.clock.install()
  await page.goto('/')
  await expect(cards(page).first()).toBeVisible()
  // Lets the automatic reload after the start pass first.
  await page.clock.runFor(5000)
  // Created after the automatic reload, whose own request would otherwise satisfy it without any
  // pull.
  const again = asked(page, 'common/navigation')
  await pullDown(page)
  await again
})
