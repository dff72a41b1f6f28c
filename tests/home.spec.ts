import { expect, test, type Page } from '@playwright/test'
import { drawn, holdBack, said } from './page'
import { signIn, signUp } from './sign-in'

const home = (page: Page) => page.locator('[data-route="pages/public/index"]')
const cards = (page: Page) => home(page).locator('article')
const asked = (page: Page, endpoint: string) => page.waitForRequest((request) => request.url().includes(`dedozoda.${endpoint}`))

test.describe('near 苏州', () => {
  test.use({ geolocation: { latitude: 31.3, longitude: 120.62 }, permissions: ['geolocation'] })

  test('the feeds follow the city, chosen or found', async ({ page }) => {
    await page.goto('/')
    await expect(cards(page).first()).toContainText('淮安')
    await page.getByRole('button', { name: '淮安', exact: true }).click()
    const field = page.getByPlaceholder('请输入关键词进行搜索')
    await field.fill('州')
    await field.press('Enter')
    // The keyboard is gone, too.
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
    expect([query.get('sort'), query.get('pos')?.slice(0, 5)]).toEqual(['distance', '120.6'])
    await expect(page.getByRole('button', { name: '苏州', exact: true })).toBeVisible()
    await expect(cards(page)).toHaveCount(10)
    await home(page).getByText('加载更多').scrollIntoViewIfNeeded()
    await expect(cards(page)).toHaveCount(20)
  })

  test('jobs nearby are those around whoever has travelled since', async ({ page, context }) => {
    await page.goto('/')
    const nearby = home(page).getByRole('tab', { name: '附近' })
    await nearby.click()
    await expect(page.getByRole('button', { name: '苏州', exact: true })).toBeVisible()
    await context.setGeolocation({ latitude: 33.61, longitude: 119.02 })
    await page.clock.setSystemTime(Date.now() + 86_400_000)
    await nearby.click()
    await expect(page.getByRole('button', { name: '淮安', exact: true })).toBeVisible()
    await expect(cards(page).first()).toContainText('淮安')
  })

  /** The person takes their time to allow a position; gives what does. */
  async function holdBackPosition(page: Page) {
    await page.addInitScript(() => {
      const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation)
      const allowed = new Promise((allow) => addEventListener('allow', allow))
      navigator.geolocation.getCurrentPosition = (...wish) => void allowed.then(() => find(...wish))
    })
    return () => page.evaluate(() => void dispatchEvent(new Event('allow')))
  }

  test('jobs nearby are asked for once it is known where that is', async ({ page }) => {
    await page.clock.install()
    const allowPosition = await holdBackPosition(page)
    await page.goto('/')
    await expect(cards(page).first()).toBeVisible()
    const search = asked(page, 'job/lists')
    await home(page).getByRole('tab', { name: '附近' }).click()
    // Meanwhile the screen loads a second time.
    await page.clock.runFor(1500)
    await allowPosition()
    expect((await search).url()).toContain('pos=120.6')
  })

  test('whoever takes their time to allow a position sees jobs, and those nearby as soon as they do', async ({ page }) => {
    await page.clock.install()
    const allowPosition = await holdBackPosition(page)
    await page.goto('/')
    await expect(cards(page).first()).toBeVisible()
    await home(page).getByRole('tab', { name: '附近' }).click()
    await page.clock.runFor(6000)
    await expect(cards(page)).toHaveCount(10)
    const search = asked(page, 'job/lists')
    await allowPosition()
    expect((await search).url()).toContain('pos=120.6')
  })
})

test('a refused position is explained', async ({ page, context }) => {
  await context.clearPermissions()
  await page.goto('/')
  await home(page).getByRole('tab', { name: '附近' }).click()
  await expect(page.getByText('附近岗位筛选需要使用您的位置信息')).toBeVisible()
  await page.getByRole('button', { name: '去设置' }).click()
  await expect(said(page)).toHaveText('请在浏览器的网站设置中开启权限')
})

test('code that does not come for a tap is asked for again by the next one, and what it was for keeps nobody', async ({
  page,
}) => {
  const code = /assets\/(city|later)-.*js$/
  await page.route(code, (route) => route.abort())
  await page.goto('/')
  const subsidy = home(page)
    .getByText(/返\d+元/)
    .first()
  await subsidy.click()
  await expect(said(page)).toHaveText('页面加载失败，请检查网络后重试')
  await home(page).getByRole('tab', { name: '附近' }).click()
  await expect(cards(page)).toHaveCount(10)
  await page.unroute(code)
  await subsidy.click()
  await expect(page.getByRole('alertdialog')).toBeVisible()
})

test('the styles that come after the first card leave it as it is', async ({ page }) => {
  await signUp(page)
  const letCome = await holdBack(page, '**/assets/later-*.css')
  await page.goto('/')
  const places = () =>
    cards(page)
      .first()
      .evaluate((card) => [...card.querySelectorAll('*')].map((part) => [part.className, part.getBoundingClientRect().toJSON()]))
  await expect(cards(page).first().locator('time')).toBeVisible()
  const before = await places()
  letCome()
  await page.waitForFunction(() => [...document.styleSheets].some(({ href }) => href?.includes('/later-')))
  expect(await places()).toEqual(before)
})

test('the chat connects although its code did not come with the start, of which nobody is told', async ({ page }) => {
  await signIn(page)
  const code = /assets\/account-[\w-]{8}\.js$/
  await page.route(code, (route) => route.abort())
  const missing = page.waitForEvent('requestfailed', (request) => code.test(request.url()))
  await page.goto('/')
  await missing
  await expect(cards(page).first()).toBeVisible()
  await expect(said(page)).toBeEmpty()
  await page.unroute(code)
  const chat = page.waitForEvent('websocket')
  await page.getByRole('tab', { name: '我的' }).click()
  await chat
})

test('a late answer does not take the place of the jobs that are wanted now', async ({ page }) => {
  const answer = await holdBack(page, /recommend_jobs/)
  await page.goto('/')
  await home(page).getByRole('tab', { name: '最新' }).click()
  await expect(cards(page)).toHaveCount(10)
  const newest = await cards(page).first().textContent()
  const late = page.waitForResponse(/recommend_jobs/)
  answer()
  await (await late).finished()
  await drawn(page)
  await expect(cards(page).first()).toHaveText(newest!)
})

test('a company finds talents, page after page, and nothing that is meant for persons', async ({ page }) => {
  await signUp(page)
  await page.goto('/')
  await expect(cards(page)).toHaveCount(20)
  await expect(cards(page).first()).toContainText('意向职位')
  await expect(home(page).getByRole('button', { name: '员工管理' })).toBeVisible()
  await expect(home(page).getByRole('button', { name: '志愿活动' })).toBeHidden()
  await home(page).getByRole('tab', { name: '最新' }).click()
  await home(page).getByText('加载更多').scrollIntoViewIfNeeded()
  await expect.poll(() => cards(page).count()).toBeGreaterThan(20)
  // How many there are depends on who else is at it.
  await expect(async () => {
    await home(page)
      .getByText(/加载更多|没有更多了/)
      .scrollIntoViewIfNeeded()
    await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 500 })
  }).toPass()
})

test('the grid hands its kind of job to the find-job tab, and what must not be opened stays shut', async ({ page }) => {
  // The tab's code takes its time.
  const letCome = await holdBack(page, '**/assets/find_job-*.js')
  await page.clock.install()
  await page.goto('/')
  await page.getByRole('button', { name: '小程序' }).click()
  await expect(page.getByText('请在微信小程序中打开该内容')).toBeVisible()
  const search = page.waitForRequest(/job\/lists.*cate_type=2/)
  await page.getByRole('button', { name: '日结兼职' }).click()
  await page.clock.runFor(5000)
  letCome()
  await search
  await expect(page.locator('[data-route="pages/public/find_job"]')).toBeVisible()
})

test('the feeds come by themselves once the network is back', async ({ page, context }) => {
  await page.route('**/api/**', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('网络错误')).toBeVisible()
  await page.unroute('**/api/**')
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(cards(page).first()).toBeVisible()
})

test('whoever loads again what did not come gets all of it', async ({ page }) => {
  await page.route('**/api/**', (route) => route.abort())
  await page.goto('/')
  const again = page.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await page.unroute('**/api/**')
  await again.click()
  await expect(cards(page).first()).toBeVisible()
  await expect(home(page).getByRole('button', { name: '日结兼职' })).toBeVisible()
  await expect(home(page).getByRole('button', { name: '有限公司' }).first()).toBeVisible()
})

test('a name without a space pushes nothing out of the screen', async ({ page }) => {
  const long = (_: string, value: unknown) =>
    Object(value).name ? { ...Object(value), name: `${Object(value).name}${'Ab'.repeat(23)}` } : value
  await page.route(/navigation|recommend_jobs|resume\/lists/, async (route) =>
    route.fulfill({ json: JSON.parse(await (await route.fetch()).text(), long) }),
  )
  await page.goto('/')
  for (const route of ['pages/public/index', 'pages/public/find_talent']) {
    await page.evaluate((route) => (location.hash = `/${route}`), route)
    const screen = page.locator(`[data-route="${route}"] > .scroll`)
    await expect(screen).toContainText('AbAb')
    await expect(screen.locator('article').first()).toBeVisible()
    expect(await screen.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)
  }
  // Some answers are still on their way.
  await page.unrouteAll({ behavior: 'ignoreErrors' })
})

test('a person picks a place on the map', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pagesA/map_picker?lat=33.6&lng=119.02&address=%E6%B7%AE%E5%AE%89%E4%B8%87%E8%BE%BE')
  const map = page.frameLocator('iframe')
  await expect(map.locator('#name')).toHaveText('淮安万达')
  await map.getByRole('button', { name: '确定' }).click()
  await expect(home(page)).toBeVisible()
})

test('drawn down from its top, the home screen loads afresh', async ({ page, context }) => {
  await page.clock.install()
  await page.goto('/')
  await expect(cards(page).first()).toBeVisible()
  // By itself it does so only once, and soon.
  await page.clock.runFor(5000)
  const again = asked(page, 'common/navigation')
  const touch = await context.newCDPSession(page)
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] })
  await finger('touchStart', 300)
  for (let y = 320; y <= 480; y += 20) await finger('touchMove', y)
  await finger('touchEnd')
  await again
})
