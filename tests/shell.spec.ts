/*
 * Drives the app's stack of screens in a browser: addresses in the hash, steps back and forward,
 * swipes, slides, focus, and what shows when a screen can't load or run. A test opens screens with
 * `page.goto` or by setting `location.hash` in the running app, then finds them by route through
 * `screen`. A closed screen leaves the DOM and has count 0, while a covered one stays there
 * hidden, so the two checks are not interchangeable. The tests share no page, so each can run
 * alone.
 */
import { expect, test } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { button, holdRequests, reopen, screen, swipe } from './page'
import { signIn } from './sign-in'

test('an address opens its screen with unchanged parameters, and an unknown one shows an error', async ({ page }) => {
  // Doesn't wait for the page to load, because the toast disappears soon.
  await page.goto('/#/pages/nowhere?50%', { waitUntil: 'commit' })
  await expect(page.getByText('页面不存在')).toBeVisible()
  await expect(screen(page, 'pages/public/index')).toBeVisible()
  await page.goto('/#/pagesA/register?invite_code=50%')
  await expect(screen(page, 'pagesA/register')).toBeVisible()
  // A lone % is not valid percent-encoding, and `decodeURIComponent` would throw on it. The value
  // has to survive as the text 50% and be encoded just once, as 50%25.
  await expect(page).toHaveURL(/register\?invite_code=50%25$/)
})

test('a link can’t open screens that only the app may open; back and forward work after a typed address', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByText('名企推荐')).toBeVisible()
  for (const address of ['/pagesA/web_view?url=https://sign.example', '/pagesA/bind_mobile?third_id=1']) {
    await page.evaluate((address) => (location.hash = address), address)
    await expect(page.getByText('页面不存在')).toBeVisible()
    await expect(page.locator('.screen')).toHaveCount(1)
    // The message must be gone before the next address is tried; otherwise the second round would
    // see the first one's message and pass without checking anything.
    await expect(page.getByText('页面不存在')).toBeHidden()
  }

  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  await expect(screen(page, 'pagesA/help_center')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('名企推荐')).toBeVisible()
  await page.goForward()
  // Forward is expected to leave the home screen showing, not to reopen the screen that was
  // closed.
  await expect(page.getByText('名企推荐')).toBeVisible()
  // Setting the hash to the value it already has fires no event, so this opens the screen only if
  // the address had really gone back to another one.
  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  await expect(screen(page, 'pagesA/help_center')).toBeVisible()
  await expect(page).toHaveURL(/#\/pagesA\/help_center$/)
})

test('the browser’s back button skips no screen, even without a tap between two steps back', async ({ page }) => {
  await page.goto('/#/pagesA/help_center')
  // A real click counts as user activation. Chromium may skip history entries that a page added
  // without one, and reports that as an issue, which the listener below collects.
  await screen(page, 'pagesA/help_center').getByText('什么是零工').click()
  await expect(screen(page, 'pagesA/help_center_info')).toBeVisible()
  const browser = await page.context().newCDPSession(page)
  const warnings: string[] = []
  browser.on('Audits.issueAdded', ({ issue }) => warnings.push(issue.details.genericIssueDetails?.errorType ?? issue.code))
  // Enabling also delivers the issues collected so far, so the listener must already be attached,
  // and its list is emptied afterwards.
  await browser.send('Audits.enable')
  // Drops the warnings of the start.
  warnings.length = 0
  // The app was opened directly at the help centre, yet the home screen is expected below it.
  // Nothing is clicked between the two steps, as a click would renew the user activation.
  for (const route of ['pagesA/help_center', 'pages/public/index']) {
    await page.goBack()
    await expect(screen(page, route)).toBeVisible()
  }
  expect(warnings).toEqual([])
})

test('in a tab that was opened with the app, a step back from the home screen changes nothing', async ({ page }) => {
  await page.goto('/operator')
  // The wait starts before the tab is opened, or the event could be missed.
  const opened = page.waitForEvent('popup')
  await page.evaluate(() => void open('/#/pagesA/help_center'))
  const tab = await opened
  await expect(screen(tab, 'pagesA/help_center')).toBeVisible()
  await tab.goBack()
  await expect(screen(tab, 'pages/public/index')).toBeVisible()
  await tab.goBack()
  // Polled, because `goBack` can return before the app has put its history entry in order.
  await expect.poll(() => tab.evaluate(() => history.state.below)).toBe(0)
  await expect(tab).toHaveURL(/#\/pages\/public\/index$/)
})

test('a screen that needs data of the previous one says so when it is opened by its address', async ({ page }) => {
  await page.goto('/#/pages/company/show_label')
  await expect(page.getByText('请从上一页进入')).toBeVisible()
  // More than one button in the screen may have this name, and Playwright refuses to click an
  // ambiguous match; `last` takes the last one in DOM order.
  await screen(page, 'pages/company/show_label').getByRole('button', { name: '返回' }).last().click()
  await expect(page.getByText('名企推荐')).toBeVisible()
})

test('a swipe from the left edge shows the screen below, and goes back when it is long or quick enough', async ({ page }) => {
  await page.goto('/#/pagesA/help_center')
  await expect(page.getByText('什么是零工')).toBeVisible()
  const [home, help] = [screen(page, 'pages/public/index'), screen(page, 'pagesA/help_center')]
  await expect(home).toBeHidden()
  // `swipe` returns while the finger is still down, so the screen below can be checked before
  // `release` lifts it. This one is too short: after the release the top screen stays.
  let release = await swipe(page, 80)
  await expect(home).toBeVisible()
  await release()
  await expect(home).toBeHidden()
  await expect(help).toBeVisible()
  release = await swipe(page, 240)
  // The touched element may be replaced during the swipe.
  await help.locator('.scroll').evaluate((element) => element.replaceChildren())
  await release()
  await expect(help).toHaveCount(0)
  await expect(home).toBeVisible()

  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  await expect(help).toBeVisible()
  // The same 80 that was too short above now closes the screen. Only the last argument differs, so
  // here the speed decides, not the distance.
  release = await swipe(page, 80, undefined, 0.1)
  await release()
  await expect(help).toHaveCount(0)

  await reopen(page, '/pagesA/bind_mobile?third_id=1')
  await expect(screen(page, 'pagesA/bind_mobile')).toBeVisible()
  release = await swipe(page, 240)
  await release()
  // Neither the long swipe nor the step back may close this screen, unlike the help centre above.
  await page.goBack()
  await expect(screen(page, 'pagesA/bind_mobile')).toBeVisible()
})

test('with motion, a new screen slides in from the right over the one below, and out again; only the top one can be used', async ({
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await page.goto('/')
  const home = screen(page, 'pages/public/index')
  const tabs = page.getByRole('tab', { name: '职位' })
  await expect(tabs).toBeVisible()
  // Pauses all animations, to set their progress by hand.
  const motions = await page.context().newCDPSession(page)
  await motions.send('Animation.enable')
  await motions.send('Animation.setPlaybackRate', { playbackRate: 0 })
  // Vue would end the transition after its duration, by its own timer.
  await page.evaluate(() =>
    document.styleSheets[0]!.insertRule('.slides > [class*="-active"] { transition-duration: 60s !important }'),
  )
  const moving = page.locator('.screen').last()
  // Moves the top screen's animations to a fraction of their duration and returns its left edge in
  // window widths: 1 is just outside on the right, 0 is in place. With the 60 s set above,
  // `leftAt(0.5)` sets the time to 30,000 ms. Without a running animation it just reads the
  // position at rest.
  const leftAt = (part: number) =>
    moving.evaluate((element, part) => {
      for (const motion of element.getAnimations()) motion.currentTime = part * Number(motion.effect!.getTiming().duration)
      return element.getBoundingClientRect().left / innerWidth
    }, part)
  // Ends the transitions at once and so fires the `transitionend` that Vue waits for. Other
  // animations are left alone, since `finish` throws on an endless one.
  const arrive = () =>
    page.evaluate(() => document.getAnimations().forEach((motion) => motion instanceof CSSTransition && motion.finish()))

  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  await expect.poll(() => leftAt(0.5)).toBeLessThan(1)
  expect(await leftAt(0)).toBe(1)
  // On a busy phone the slide starts later than the delay after which the screen below is hidden.
  await home.evaluate((element) => element.getAnimations().forEach((motion) => (motion.currentTime = 400)))
  await expect(home).toBeVisible()
  // Role locators leave out what is hidden from assistive technology, so the count is 0 although
  // the screen below can still be seen.
  await expect(tabs).toHaveCount(0)
  // The new screen was put back at its start, a full width to the right, so it doesn't cover this
  // point near the left edge. A tap there must still not reach the screen below.
  expect(await home.evaluate((element) => element.contains(document.elementFromPoint(9, 300)))).toBe(false)
  await home.locator('article').first().focus()
  // `focus` silently does nothing on an element that can't take it, so the refusal shows only in
  // the absence of a focused element.
  await expect(home.locator(':focus')).toHaveCount(0)
  await arrive()
  await expect(home).toBeHidden()
  expect(await leftAt(1)).toBe(0)

  const back = page.getByRole('button', { name: '返回' })
  await expect(back).toBeVisible()
  await page.goBack()
  await expect.poll(() => leftAt(0.5)).toBeGreaterThan(0)
  expect(await leftAt(0)).toBe(0)
  await expect(tabs).toBeVisible()
  // The leaving screen is still sliding, but its button is already hidden from assistive
  // technology while the tabs below are back.
  await expect(back).toHaveCount(0)
  await arrive()
  await expect(page.locator('.screen')).toHaveCount(1)
  expect(await leftAt(1)).toBe(0)

  // After a swipe the screen slides on from the finger's position, with its buttons.
  const { job } = await sampleIds(page.request)
  await page.evaluate((id) => (location.hash = `/pages/user/post_info?id=${id}`), job)
  await expect.poll(() => leftAt(0.5)).toBeLessThan(1)
  await arrive()
  await expect(moving.getByText('立即沟通')).toBeVisible()
  const release = await swipe(page, 240)
  await release()
  // The screen is no longer found by its route, yet an element with its content goes on sliding;
  // `moving` still finds that one.
  await expect(screen(page, 'pages/user/post_info')).toHaveCount(0)
  // The rest of the slide starts where the finger let go, more than half a window in, and not at 0
  // as after a step back.
  expect(await leftAt(0)).toBeGreaterThan(0.5)
  await expect(moving.getByText('立即沟通')).toBeVisible()

  // The screen below can be used before the animation has ended.
  await page.getByRole('tab', { name: '我的' }).click()
  await expect(screen(page, 'pages/public/profile')).toBeVisible()
})

test('a screen whose content fits does not scroll', async ({ page }) => {
  await page.goto('/#/pagesA/help_center')
  // The content has to be there first: an empty screen would fit in any case.
  await expect(page.getByText('如何投递简历？')).toBeVisible()
  const content = screen(page, 'pagesA/help_center').locator('.scroll')
  expect(await content.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0)
})

test('a list keeps its scroll position while another screen is open', async ({ page }) => {
  await page.goto('/')
  const list = screen(page, 'pages/public/index').locator('.scroll')
  // Waits for a sixth link, so that the list is long enough. The browser limits `scrollTop` to the
  // scrollable height, and a short list would never reach 500.
  await expect(page.getByRole('link').nth(5)).toBeAttached()
  await list.evaluate((element) => (element.scrollTop = 500))
  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  await expect(list).toBeHidden()
  await page.goBack()
  await expect(list).toBeVisible()
  expect(await list.evaluate((element) => element.scrollTop)).toBe(500)
})

test('a screen whose chunk fails to load or to run can be reloaded or closed', async ({ page }) => {
  // The app itself is loaded before the route is set, so that only the screen's own chunk fails.
  await page.goto('/')
  const code = '**/assets/help_center-*.js'
  await page.route(code, (route) => route.abort())
  await page.goto('/#/pagesA/help_center')
  const help = screen(page, 'pagesA/help_center')
  await expect(help.getByText('请检查网络后重试')).toBeVisible()
  await page.unroute(code)
  // This chunk loads but throws when the component is set up, which must give another message than
  // the failed request did.
  await page.route(code, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: 'export default { setup() { throw 1 } }' }),
  )
  await help.getByRole('button', { name: '重新加载' }).click()
  await expect(help.getByText('页面出错了')).toBeVisible()
  await help.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('名企推荐')).toBeVisible()
  // `void` keeps `evaluate` from awaiting the rejected promise, which would fail the test itself.
  // The rejection stays unhandled in the page, and the app has to report it.
  await page.evaluate(() => void Promise.reject(new Error('after the first look')))
  await expect(page.getByText('页面出错了，请返回后重试')).toBeVisible()
})

test('no code but the app’s own runs, however it got into the page', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByText('名企推荐')).toBeVisible()
  const ran = await page.evaluate(async () => {
    const code = 'window.hacked = 1'
    let refused = 0
    // Each of the three attempts below should fire one violation event. The result is read only
    // after the third, so a script that is merely slow can't pass as refused; if one were allowed,
    // the wait would run into the test's timeout.
    const allRefused = new Promise<void>((done) =>
      document.addEventListener('securitypolicyviolation', () => ++refused === 3 && done()),
    )
    // Built with `createElement`, because a script inserted as HTML text would not run under any
    // policy.
    document.body.append(Object.assign(document.createElement('script'), { textContent: code }))
    document.body.append(Object.assign(document.createElement('script'), { src: `data:text/javascript,${code}` }))
    document.body.insertAdjacentHTML('beforeend', `<img src="/nowhere.png" onerror="${code}">`)
    await allRefused
    return 'hacked' in window
  })
  expect(ran).toBe(false)
})

test('in a wide window the app is centred, with its overlays', async ({ browser, baseURL }) => {
  // The empty storage makes this a first visit, on which the agreement dialog appears.
  const page = await browser.newPage({
    baseURL,
    viewport: { width: 1200, height: 800 },
    storageState: { cookies: [], origins: [] },
  })
  await page.goto('/')
  const card = page.getByRole('dialog', { name: '服务协议和隐私政策' })
  const dimmed = card.locator('..')
  await expect(dimmed).toBeVisible()
  // Centred means equal margins: (1200 − 768) / 2 = 216.
  expect(await dimmed.boundingBox()).toMatchObject({ x: 216, width: 768 })
  // The content below is hidden from assistive technology.
  await expect(page.getByRole('tab')).toHaveCount(0)
  await page.close()
})

test('the keyboard opens a job and returns to it; filters and dialogs take the focus and give it back', async ({ page }) => {
  await page.goto('/#/pages/public/find_job')
  const job = page.locator('[data-route="pages/public/find_job"] article').first()
  await job.focus()
  await page.keyboard.press('Enter')
  // The screen takes the focus, so that it is read out and keys scroll it.
  await expect(page.getByRole('region', { name: '职位详情' })).toBeFocused()
  await page.goBack()
  await expect(job).toBeFocused()

  const area = page.getByRole('button', { name: '区域' })
  await area.press('Enter')
  // The focus is moved into the panel first, so that Escape has to bring it back to the button
  // that opened it.
  await page.getByRole('button', { name: '3公里' }).focus()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(area).toBeFocused()

  const subsidy = page.locator('[data-route="pages/public/find_job"] li', { hasText: /返\d+元/ }).first()
  await subsidy.focus()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('alertdialog')).toBeFocused()
  // The dialog itself has the focus at first; Tab goes on to a button in it, and Enter presses
  // that.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await expect(subsidy).toBeFocused()
})

test('the top screen keeps the focus when a popup closes or a chunk arrives below it', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await signIn(page)
  await page.goto('/#/pages/public/profile')
  const login = page.getByRole('region', { name: '企业登录' })
  // The second time, its chunk is loaded before the popup gives the focus back.
  for (let time = 1; time <= 2; time++) {
    await button(page, '切换身份').click()
    await page.getByRole('button', { name: '用人单位' }).press('Enter')
    await expect(login).toBeFocused()
    // It must keep the focus when the popup below has closed.
    await expect(screen(page, 'pages/public/profile')).toBeHidden()
    await expect(login).toBeFocused()
    await page.goBack()
    await expect(page.getByRole('region', { name: '我的' })).toBeFocused()
  }

  // Holds the chunk back until `release`, so that the screen is open without content when another
  // one covers it.
  const release = await holdRequests(page, '**/assets/help_center-*.js')
  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  await expect(screen(page, 'pagesA/help_center')).toBeVisible()
  await page.evaluate(() => (location.hash = '/pagesA/login2'))
  await expect(login).toBeFocused()
  release()
  // Only attached, not visible, because the screen is covered. The late content must not take the
  // focus from the login screen.
  await expect(page.getByText('什么是零工')).toBeAttached()
  await expect(login).toBeFocused()
})
