/**
 * Saves a screenshot of every screen in `pictures/`. Arguments filter the routes; one such as `320` or `412x2000` sets the
 * viewport's size.
 */
import { mkdirSync } from 'node:fs'
import { install } from './install.mjs'

// Has to come before the imports below, which are dynamic for that reason: static ones would be
// resolved first, and fail while packages are missing.
install()
const { findChromium, installChromium, installFonts } = await import('./chromium.mjs')
installChromium()
installFonts()
const { chromium, devices } = await import('@playwright/test')
const { openScreen, routes, sessionOf, storageOf, viewersOf } = await import('./screens.mjs')
const { serving } = await import('./serve.mjs')

const sizes = /^(\d+)(?:x(\d+))?$/
const wanted = process.argv.slice(2).filter((word) => !sizes.test(word))
/**
 * `320` gives 320 × 740 and `412x2000` both sides. Without such an argument, `width` is undefined
 * and the device's own viewport applies.
 */
const [, width, height = 740] = process.argv.find((word) => sizes.test(word))?.match(sizes) ?? []
const { viewport, ...device } = devices['Pixel 7']
const size = width ? { width: Number(width), height: Number(height) } : viewport
/**
 * A word matches anywhere in a route, and one match is enough. No words choose all routes.
 */
const chosen = routes.filter((route) => !wanted.length || wanted.some((name) => route.includes(name)))

await serving(async (origin) => {
  const browser = await chromium.launch({ executablePath: findChromium() })
  mkdirSync('pictures', { recursive: true })
  for (const who of ['guest', 'person', 'company']) {
    const phone = { ...device, viewport: size, baseURL: origin }
    // Each viewer gets a context of their own, so no login carries over to the next.
    const session = await sessionOf((await browser.newContext(phone)).request, who)
    const context = await browser.newContext({ ...phone, storageState: storageOf(origin, session) })
    const page = await context.newPage()
    await page.goto('/')
    for (const route of chosen.filter((route) => viewersOf(route).includes(who))) {
      await openScreen(page, route)
      await page.waitForLoadState('networkidle')
      await page.waitForTimeout(400)
      // For example `pages-public-index-guest-320.png`. The height isn't in the name, so `320` and
      // `320x2000` write to the same file.
      await page.screenshot({ path: `pictures/${route.replaceAll('/', '-')}-${who}${width ? `-${width}` : ''}.png` })
    }
  }
  await browser.close()
})
console.log(`Saved the screenshots of ${chosen.length} screens in pictures/.`)
