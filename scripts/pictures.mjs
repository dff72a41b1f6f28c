/** Saves a picture of every built screen at phone size below `pictures/`. Names after the command choose among the routes. */
import { mkdirSync } from 'node:fs'
import { install } from './install.mjs'

install()
const { findChromium, installChromium, installFonts } = await import('./chromium.mjs')
installChromium()
installFonts()
const { chromium, devices } = await import('@playwright/test')
const { built, openScreen, sessionOf, storageOf } = await import('./screens.mjs')
const { serving } = await import('./serve.mjs')

const wanted = process.argv.slice(2)
const chosen = built.filter((route) => !wanted.length || wanted.some((name) => route.includes(name)))

/** Whoever uses a screen: the tab screens belong to all. */
const viewers = (route) =>
  route.startsWith('pages/public/')
    ? ['guest', 'person', 'company']
    : route.startsWith('pages/company/')
      ? ['company']
      : ['person']

await serving(async (origin) => {
  const browser = await chromium.launch({ executablePath: findChromium() })
  mkdirSync('pictures', { recursive: true })
  for (const who of ['guest', 'person', 'company']) {
    const routes = chosen.filter((route) => viewers(route).includes(who))
    const phone = { ...devices['Pixel 7'], baseURL: origin }
    const session = await sessionOf((await browser.newContext(phone)).request, who)
    const context = await browser.newContext({ ...phone, storageState: storageOf(origin, session) })
    const page = await context.newPage()
    await page.goto('/')
    for (const route of routes) {
      await openScreen(page, route)
      await page.waitForLoadState('networkidle')
      await page.waitForTimeout(400)
      await page.screenshot({ path: `pictures/${route.replaceAll('/', '-')}-${who}.png` })
    }
  }
  await browser.close()
})
console.log(`${chosen.length} screens stand in pictures/.`)
