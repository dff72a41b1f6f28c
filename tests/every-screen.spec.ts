import { expect, test, type Page, type Request, type Response } from '@playwright/test'
import { openScreen, routes, sessionOf, storageOf } from '../scripts/screens.mjs'
import { rendered } from './page'

/** Console messages that are no error of the screen. */
const harmless = /^Failed to load resource|^\[Request Fail\]/

/** Whether an image failed to load: the server answers missing files with the app's HTML page. */
const isNoPicture = (answer: Response) =>
  answer.request().resourceType() === 'image' &&
  answer.status() !== 304 &&
  !/^image\//.test(answer.headers()['content-type'] ?? '')

/** Icons without an image, which show as squares. */
const iconsWithoutImage = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('.i')]
      .filter((icon) => !getComputedStyle(icon).getPropertyValue('--i'))
      .map(({ className }) => className),
  )

for (const who of ['guest', 'person', 'company'] as const) {
  test(`every screen opens for a ${who}`, async ({ browser, request, baseURL }) => {
    test.setTimeout(60_000 + routes.length * 1000)
    const context = await browser.newContext({ storageState: storageOf(baseURL!, await sessionOf(request, who)) })
    const page = await context.newPage()
    let faults: string[] = []
    page.on('pageerror', (error) => faults.push(String(error)))
    page.on('console', (message) => {
      if (['error', 'warning'].includes(message.type()) && !harmless.test(message.text())) faults.push(message.text())
    })
    page.on('response', (answer) => void (isNoPicture(answer) && faults.push(`no picture: ${answer.url()}`)))
    const unanswered = new Set<Request>()
    page.on('request', (request) => unanswered.add(request))
    page.on('requestfinished', (request) => unanswered.delete(request))
    page.on('requestfailed', (request) => unanswered.delete(request))

    await page.goto('/')
    for (const [i, route] of routes.entries()) {
      await test.step(route, async () => {
        faults = []
        // Opening a tab screen closes the screens above it, so that they don't pile up.
        if (i % 10 === 0) await openScreen(page, 'pages/public/index')
        await openScreen(page, route)
        const content = page.locator('[data-route] > .scroll').locator('visible=true')
        // A screen that opens with a dialog may have no other content yet.
        const question = page.getByRole('alertdialog')
        const something = content.filter({ hasText: /\S/ }).or(content.locator('iframe, img, .nothing')).or(question)
        await expect
          .soft(something.first(), `${route} is empty; it may need something that scripts/screens.mjs does not give it`)
          .toBeVisible()
        // A response may lead to further requests.
        const waiting = () => rendered(page).then(() => [...unanswered].map((request) => request.url()))
        await expect.poll(waiting, { intervals: [50] }).toEqual([])
        expect.soft(faults, route).toEqual([])
        expect.soft(await iconsWithoutImage(page), route).toEqual([])
        if (await question.isVisible()) await page.goBack()
      })
    }
    await context.close()
  })
}
