/**
 * How fast the built app is for a person with a slow phone: the processor runs at a quarter of its speed.
 * Prints each figure beside its limit, and fails when one is missed. An argument names a git revision whose start-up stands beside
 * the present one.
 */
import { mkdtempSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { install, isDone, run } from './install.mjs'

install()
const { findChromium, installChromium } = await import('./chromium.mjs')
installChromium()
const { chromium, devices } = await import('@playwright/test')
const { openScreen, routes, sessionOf, storageOf } = await import('./screens.mjs')
const { serving } = await import('./serve.mjs')

const [, , revision] = process.argv
const median = (list) => [...list].sort((a, b) => a - b)[Math.floor(list.length / 2)]
let isGood = true
function tell(what, figure, limit, unit = '') {
  isGood &&= figure <= limit
  console.log(`${figure <= limit ? '✔' : '✘'} ${what}: ${figure}${unit} (limit ${limit}${unit})`)
}

const browser = await chromium.launch({ executablePath: findChromium() })
async function openPage(origin, user, by = browser) {
  const context = await by.newContext({ ...devices['Pixel 7'], baseURL: origin, storageState: storageOf(origin, user) })
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { context, page, session }
}

/** The time until the first job card can be seen, and how much program and styles were sent until then. */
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

/** Serves the app as it was at the revision, for as long as `work` runs. */
async function servingRevision(work) {
  const root = mkdtempSync(join(tmpdir(), 'quorvane-'))
  run(`git worktree add --quiet --detach "${root}" "${revision}"`)
  try {
    if (!isDone(`npm ci --prefix "${root}" --include=dev --no-audit --no-fund`))
      throw new Error(`${revision} lacks its packages.`)
    await serving(work, { root, port: 4392 })
  } finally {
    run(`git worktree remove --force "${root}"`)
  }
}

/** In turns, so that whatever else the machine does slows both. */
async function startUp(...origins) {
  const rounds = []
  for (let i = 0; i < 11; i++) {
    const round = []
    for (const origin of origins) round.push(await firstCard(origin))
    rounds.push(round)
  }
  const [now, before] = origins.map((_, which) => Math.round(median(rounds.map((round) => round[which].ms))))
  console.log(`  start-up: ${now} ms${before ? `; at ${revision}: ${before} ms` : ''}`)
  tell('program and styles before the first card', Math.round(rounds[0][0].bytes / 1024), 62, ' KB')
}

/** From the wish to open a screen until it shows something of its own. Its code is on the phone already, as after an installation. */
async function taps(origin) {
  const { page, context } = await openPage(origin)
  await page.goto(origin)
  const time = async (route) => {
    const filled = page.evaluate(
      (route) =>
        new Promise((done) => {
          const latest = performance.now() + 5000
          let hasOpened = false
          const look = () =>
            requestAnimationFrame((now) => {
              const screen = document.querySelector(`[data-route="${route}"]:last-of-type .scroll`)
              // Where a poster is painted, the waiting box says so.
              const isFilled =
                screen?.querySelector('input, button, h1, img, iframe') ||
                screen?.textContent.trim() ||
                document.querySelector('.speaks.loading')?.textContent.trim()
              // Without what it needs, a screen may leave at once, or open the login above it.
              hasOpened ||= !!document.querySelector(`[data-route="${route}"]`)
              if (hasOpened && !screen) return done(0)
              isFilled || now > latest ? done(performance.now()) : look()
            })
          look()
        }),
      route,
    )
    const began = await openScreen(page, route)
    return (await filled) - began
  }
  const measure = async (route, times) => {
    const list = []
    while (list.length < times) {
      list.push(await time(route))
      // Some screens have left by themselves by then.
      await openScreen(page, 'pages/public/index')
      await page.waitForTimeout(300)
    }
    return list
  }
  const screens = []
  for (const route of routes.filter((route) => !route.startsWith('pages/public/'))) {
    const [, ms] = await measure(route, 2)
    screens.push({ route, ms })
  }
  // A hiccup of the machine is no fault of a screen: whichever seems the slowest is measured again, until that is sure.
  const slowest = () => screens.sort((a, b) => b.ms - a.ms)[0]
  for (let one = slowest(); !one.isSure; one = slowest())
    Object.assign(one, { ms: median(await measure(one.route, 5)), isSure: true })
  const { route, ms } = slowest()
  tell(`from a tap until the slowest screen shows its content (${route})`, Math.round(ms), 150, ' ms')
  await context.close()
}

/** In per cent, while a finger draws so many pixels: up where they are negative. */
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
/** As many as wanted, out of those that came. */
const multiply = (rows, length) => Array.from({ length }, (_, i) => ({ ...rows[i % rows.length], id: length - i }))

async function scrolling(origin) {
  const { page, session, context } = await openPage(origin)
  await page.route('**/dedozoda.job/lists*', async (route) => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: { ...reply.data, data: multiply(reply.data.data, 1000) } } })
  })
  await page.goto(`${origin}/#/pages/public/find_job`)
  await page.getByText('元/').nth(999).waitFor({ state: 'attached' })
  const lost = await framesLost(page, session, '[data-route$=find_job] > .scroll', -12000)
  tell('frames lost while 1,000 job cards scroll', lost, 3, ' %')
  await context.close()
}

/** Faces, marks and what people send are photos, whatever the sample data has: a drawing is drawn anew each time. */
async function photograph(page) {
  const face = await page.screenshot({ clip: { x: 0, y: 0, width: 132, height: 132 } })
  const sent = await page.screenshot({ type: 'jpeg' })
  await page.route(/(people|companies)\/.+\.svg/, (route) => route.fulfill({ contentType: 'image/png', body: face }))
  await page.route(/scenes\/.+\.svg/, (route) => route.fulfill({ contentType: 'image/jpeg', body: sent }))
}

async function talking(origin) {
  const request = (await browser.newContext({ baseURL: origin })).request
  const { page, session, context } = await openPage(origin, await sessionOf(request, 'person'))
  await page.routeWebSocket(/chat\?/, () => {})
  await page.route('**/dedozoda.chat/msg_list*', async (route) => {
    const reply = await (await route.fetch()).json()
    const data = multiply(reply.data.list.data, 2000)
    await route.fulfill({ json: { ...reply, data: { ...reply.data, list: { total: 2000, data } } } })
  })
  await page.goto(origin)
  await photograph(page)
  await openScreen(page, 'pagesA/chat')
  // All of them are drawn.
  await page.locator('.area section:empty').first().waitFor({ state: 'attached' })
  await page.waitForFunction(() => !document.querySelector('.area section:empty'), null, { timeout: 60_000 })
  tell('frames lost while 2,000 messages scroll', await framesLost(page, session, '.area', 12000), 3, ' %')
  await context.close()
}

/** What twenty open screens hold, and what is left of it once they have closed. */
async function memory(origin) {
  // The machine code that the browser makes of what runs often belongs to no screen.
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
  // The first rounds also load code, which stays.
  await openAndClose()
  const before = await openAndClose()
  const { open, closed } = await openAndClose()
  console.log(`  20 open screens hold ${Math.round(open.size - before.closed.size)} KB`)
  tell('elements and listeners held after they have closed', Math.max(0, closed.parts - before.closed.parts), 0)
  tell('memory held after they have closed', Math.max(0, Math.round(closed.size - before.closed.size)), 20, ' KB')
  await interpreting.close()
}

await serving(async (origin) => {
  await (revision ? servingRevision((before) => startUp(origin, before)) : startUp(origin))
  await taps(origin)
  await scrolling(origin)
  await talking(origin)
  await memory(origin)
})
await browser.close()
process.exit(isGood ? 0 : 1)
