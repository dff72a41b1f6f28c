/**
 * Measures the built app as on a slow phone, with the processor throttled to a quarter of its speed.
 * Transfer size and memory have limits, and the run fails when one is exceeded. Times have none, as they depend on the machine:
 * pass a git revision to print its times beside the current ones. Both versions are measured in turns.
 */
import { mkdtempSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { install, succeeds, run } from './install.mjs'

install()
const { findChromium, installChromium } = await import('./chromium.mjs')
installChromium()
const { chromium, devices } = await import('@playwright/test')
const { openScreen, routes, sessionOf, storageOf } = await import('./screens.mjs')
const { serving } = await import('./serve.mjs')

const [, , revision] = process.argv
const median = (list) => [...list].sort((a, b) => a - b)[Math.floor(list.length / 2)]
let hasPassed = true
function checkLimit(what, figure, limit, unit = '') {
  hasPassed &&= figure <= limit
  console.log(`${figure <= limit ? '✔' : '✘'} ${what}: ${figure}${unit} (limit ${limit}${unit})`)
}
const printTimes = (what, [now, before], unit) =>
  console.log(`  ${what}: ${now}${unit}${before === undefined ? '' : `; at ${revision}: ${before}${unit}`}`)
/** Measures each origin several times, in turns, so that other load on the machine slows both alike. */
async function inTurns(origins, times, measure) {
  const figures = origins.map(() => [])
  for (let i = 0; i < times; i++) for (const [which, origin] of origins.entries()) figures[which].push(await measure(origin))
  return figures
}

const browser = await chromium.launch({ executablePath: findChromium() })
async function openPage(origin, user, by = browser) {
  const context = await by.newContext({ ...devices['Pixel 7'], baseURL: origin, storageState: storageOf(origin, user) })
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { context, page, session }
}

/** The time until the first job card is visible, and the size of the JavaScript and CSS transferred until then. */
async function firstCard(origin) {
  const { context, page, session } = await openPage(origin)
  const parts = new Set()
  let bytes = 0
  session.on('Network.responseReceived', ({ requestId, response }) => /\.(js|css)$/.test(response.url) && parts.add(requestId))
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (parts.has(requestId)) bytes += encodedDataLength
  })
  await session.send('Network.enable')
  await page.goto(origin, { waitUntil: 'commit' })
  const ms = await page.evaluate(
    () =>
      new Promise((done) => {
        const look = () =>
          requestAnimationFrame(() => (document.body?.textContent.includes('元/') ? done(performance.now()) : look()))
        look()
      }),
  )
  await context.close()
  return { ms, bytes }
}

/** Checks out, builds and serves the app of the given revision while `work` runs. */
async function servingRevision(work) {
  const root = mkdtempSync(join(tmpdir(), 'quorvane-'))
  run(`git worktree add --quiet --detach "${root}" "${revision}"`)
  try {
    if (!succeeds(`npm ci --prefix "${root}" --include=dev --no-audit --no-fund`))
      throw new Error(`The packages of ${revision} could not be installed.`)
    await serving(work, { root, port: 4392 })
  } finally {
    run(`git worktree remove --force "${root}"`)
  }
}

async function startUp(origins) {
  const visits = await inTurns(origins, 11, firstCard)
  const times = visits.map((list) => Math.round(median(list.map(({ ms }) => ms))))
  printTimes('start-up', times, ' ms')
  checkLimit('program and styles before the first card', Math.round(visits[0][0].bytes / 1024), 62, ' KB')
}

/** The time from opening a screen until it shows content of its own. Returns to the home screen afterwards. */
async function tap(page, route) {
  const filled = page.evaluate(
    (route) =>
      new Promise((done) => {
        const deadline = performance.now() + 5000
        let hasOpened = false
        const look = () =>
          requestAnimationFrame((now) => {
            const screen = document.querySelector(`[data-route="${route}"]:last-of-type .scroll`)
            // While a poster is painted, the text of the loading box counts as content.
            const isFilled =
              screen?.querySelector('input, button, h1, img, iframe') ||
              screen?.textContent.trim() ||
              document.querySelector('.speaks.loading')?.textContent.trim()
            // A screen that lacks its data may close at once, or open the login above it.
            hasOpened ||= !!document.querySelector(`[data-route="${route}"]`)
            if (hasOpened && !screen) return done(0)
            isFilled || now > deadline ? done(performance.now()) : look()
          })
        look()
      }),
    route,
  )
  const began = await openScreen(page, route)
  const ms = (await filled) - began
  // Not with goBack(): some screens have closed by themselves.
  await openScreen(page, 'pages/public/index')
  await page.waitForTimeout(300)
  return ms
}
async function taps(origins) {
  const phones = await Promise.all(origins.map((origin) => openPage(origin)))
  const pages = phones.map(({ page }) => page)
  for (const [i, page] of pages.entries()) await page.goto(origins[i])
  const screens = []
  for (const route of routes.filter((route) => !route.startsWith('pages/public/'))) {
    // The first tap also downloads the screen's chunk, which the phone app has installed: only the second one counts.
    const times = (await inTurns(pages, 2, (page) => tap(page, route))).map(([, ms]) => ms)
    screens.push({ route, times })
  }
  const usual = pages.map((_, which) => Math.round(median(screens.map(({ times }) => times[which]))))
  printTimes('from a tap until a screen shows its content, median of all', usual, ' ms')
  // One slow measurement may be noise: the slowest screen is measured again, until that confirms it as the slowest.
  const slowest = () => screens.sort((a, b) => b.times[0] - a.times[0])[0]
  for (let one = slowest(); !one.isConfirmed; one = slowest()) {
    const again = await inTurns(pages, 5, (page) => tap(page, one.route))
    Object.assign(one, { times: again.map((list) => Math.round(median(list))), isConfirmed: true })
  }
  const { route, times } = slowest()
  printTimes(`the slowest of them (${route})`, times, ' ms')
  await Promise.all(phones.map(({ context }) => context.close()))
}

/** The percentage of frames lost while a list scrolls. The finger moves by `yDistance` pixels, upwards if negative. */
async function framesLost(page, session, list, yDistance) {
  await page.waitForTimeout(1000)
  await page.evaluate(() => {
    window.frames60 = []
    let last = performance.now()
    const next = (now) => {
      window.frames60.push(now - last)
      last = now
      requestAnimationFrame(next)
    }
    requestAnimationFrame(next)
  })
  await session.send('Input.synthesizeScrollGesture', { x: 200, y: 500, yDistance, speed: 3000 })
  const scrolled = await page.locator(list).evaluate((area) => area.scrollTop)
  if (Math.abs(scrolled) < 11000) throw new Error(`The list has scrolled by ${scrolled} pixels only.`)
  return page.evaluate(() => {
    const due = window.frames60.reduce((sum, ms) => sum + Math.max(1, Math.round(ms / (1000 / 60))), 0)
    return +((1 - window.frames60.length / due) * 100).toFixed(1)
  })
}
/** Repeats the rows until there are `length` of them, each with its own id. */
const multiply = (rows, length) => Array.from({ length }, (_, i) => ({ ...rows[i % rows.length], id: length - i }))

async function jobCards(origin) {
  const { page, session, context } = await openPage(origin)
  await page.route('**/dedozoda.job/lists*', async (route) => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: { ...reply.data, data: multiply(reply.data.data, 1000) } } })
  })
  await page.goto(`${origin}/#/pages/public/find_job`)
  await page.getByText('元/').nth(999).waitFor({ state: 'attached' })
  const lost = await framesLost(page, session, '[data-route$=find_job] > .scroll', -12000)
  await context.close()
  return lost
}

/** Replaces the seed data's SVG pictures by bitmaps: real ones are photos, and an SVG is rendered again each time it is drawn. */
async function replaceSvgs(page) {
  const face = await page.screenshot({ clip: { x: 0, y: 0, width: 132, height: 132 } })
  const sent = await page.screenshot({ type: 'jpeg' })
  await page.route(/(people|companies)\/.+\.svg/, (route) => route.fulfill({ contentType: 'image/png', body: face }))
  await page.route(/scenes\/.+\.svg/, (route) => route.fulfill({ contentType: 'image/jpeg', body: sent }))
}

async function messages(origin) {
  const request = (await browser.newContext({ baseURL: origin })).request
  const { page, session, context } = await openPage(origin, await sessionOf(request, 'person'))
  await page.routeWebSocket(/chat\?/, () => {})
  await page.route('**/dedozoda.chat/msg_list*', async (route) => {
    const reply = await (await route.fetch()).json()
    const data = multiply(reply.data.list.data, 2000)
    await route.fulfill({ json: { ...reply, data: { ...reply.data, list: { total: 2000, data } } } })
  })
  await page.goto(origin)
  await replaceSvgs(page)
  await openScreen(page, 'pagesA/chat')
  // Messages are rendered in batches: wait for all of them.
  await page.locator('.area section:empty').first().waitFor({ state: 'attached' })
  await page.waitForFunction(() => !document.querySelector('.area section:empty'), null, { timeout: 60_000 })
  const lost = await framesLost(page, session, '.area', 12000)
  await context.close()
  return lost
}

/** Measures the memory that 20 open screens use, and what is still held after they have closed. */
async function memory(origin) {
  // No JIT compilation: its machine code would count as memory that a screen holds.
  const args = ['--js-flags=--no-opt --no-maglev --no-sparkplug']
  const interpreting = await chromium.launch({ executablePath: findChromium(), args })
  const { page, session } = await openPage(origin, undefined, interpreting)
  await page.goto(origin)
  const held = async () => {
    await page.waitForTimeout(500)
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize } = await session.send('Runtime.getHeapUsage')
    const { nodes, jsEventListeners } = await session.send('Memory.getDOMCounters')
    return { size: usedSize / 1024, parts: nodes + jsEventListeners }
  }
  const openAndClose = async () => {
    const plain = ['pagesA/login', 'pagesA/singlepage', 'pagesA/locate', 'pagesA/register']
    for (let i = 0; i < 20; i++) {
      await page.evaluate((route) => (location.hash = route), `/${plain[i % 4]}`)
      await page.waitForTimeout(100)
    }
    const open = await held()
    for (let i = 0; i < 20; i++) {
      await page.goBack()
      await page.waitForTimeout(50)
    }
    return { open, closed: await held() }
  }
  // The first rounds also load chunks, which stay in memory.
  await openAndClose()
  const before = await openAndClose()
  const { open, closed } = await openAndClose()
  console.log(`  20 open screens hold ${Math.round(open.size - before.closed.size)} KB`)
  checkLimit('elements and listeners held after they have closed', Math.max(0, closed.parts - before.closed.parts), 0)
  checkLimit('memory held after they have closed', Math.max(0, Math.round(closed.size - before.closed.size)), 20, ' KB')
  await interpreting.close()
}

async function times(...origins) {
  await startUp(origins)
  await taps(origins)
  printTimes('frames lost while 1,000 job cards scroll', (await inTurns(origins, 5, jobCards)).map(median), ' %')
  printTimes('frames lost while 2,000 messages scroll', (await inTurns(origins, 5, messages)).map(median), ' %')
}

await serving(async (origin) => {
  await (revision ? servingRevision((before) => times(origin, before)) : times(origin))
  await memory(origin)
})
await browser.close()
process.exit(hasPassed ? 0 : 1)
