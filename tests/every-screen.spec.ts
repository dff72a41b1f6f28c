import { expect, test } from '@playwright/test'
import { addressOf, built, missing, sessionOf, storageOf } from '../scripts/screens.mjs'

/** What a screen may say on the console without being at fault. */
const harmless = /^Failed to load resource|^\[Request Fail\]/

for (const who of ['guest', 'person', 'company'] as const) {
  test(`every built screen opens for a ${who}`, async ({ browser, request, baseURL }) => {
    test.setTimeout(30_000 + built.length * 1000)
    const context = await browser.newContext({ storageState: storageOf(baseURL!, await sessionOf(request, who)) })
    const page = await context.newPage()
    let faults: string[] = []
    page.on('pageerror', (error) => faults.push(String(error)))
    page.on('console', (message) => {
      if (['error', 'warning'].includes(message.type()) && !harmless.test(message.text())) faults.push(message.text())
    })

    await page.goto('/')
    for (const route of built) {
      await test.step(route, async () => {
        faults = []
        await page.goto(addressOf(route))
        const screen = page.locator('[data-route]').locator('visible=true').first()
        await expect(screen).toContainText(/\S/)
        // Answers come, and what they do to the screen.
        await page.waitForTimeout(250)
        expect(faults, route).toEqual([])
      })
    }
    await context.close()
    if (who === 'guest') console.log(`${built.length} screens are built, ${missing.length} are not yet.`)
  })
}
