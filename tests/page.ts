import type { Locator, Page } from '@playwright/test'

type Files = Parameters<Locator['setInputFiles']>[0]

/** A fake PNG file. The text is its name and content, to tell several pictures apart. */
export const picture = (text = 'picture') => ({ name: `${text}.png`, mimeType: 'image/png', buffer: Buffer.from(text) })

/** Taps a button that opens the file chooser, and selects the files. */
export async function chooseFiles(button: Locator, files: Files = picture()): Promise<void> {
  const chooser = button.page().waitForEvent('filechooser')
  await button.click()
  await (await chooser).setFiles(files)
}

/** Merges `data` into all further responses of an endpoint, for this page only. */
export const amendResponse = (page: Page, endpoint: string, data: object) =>
  page.route(`**/dedozoda.${endpoint}`, async (route) => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: { ...reply.data, ...data } } })
  })

/**
 * Lets the next request to an endpoint reach the service, but loses the response. With `question`, the endpoint that the app asks
 * whether the request has succeeded, two responses are lost there, too.
 */
export const loseResponse = (page: Page, endpoint: string, question?: string) =>
  page.route(
    `**/dedozoda.${endpoint}`,
    async (route) => {
      await route.fetch()
      if (question) await page.route(`**/dedozoda.${question}*`, (asked) => asked.abort(), { times: 2 })
      await route.abort()
    },
    { times: 1 },
  )

/** Holds back matching requests until the returned function is called. */
export async function holdRequests(page: Page, address: string | RegExp): Promise<() => void> {
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await page.route(address, (route) => released.then(() => route.continue()))
  return release
}

/** Resolves once the page has rendered its present state. */
export const rendered = (page: Page) =>
  page.evaluate(() => new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve))))

/** Whether a text, or the value of a field, is wider than its element. */
export const isTruncated = (text: Locator) => text.evaluate(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)

/** Opens a screen as a reload does; some can't be opened by typing their address. */
export async function reopen(page: Page, address: string): Promise<void> {
  await page.goto('/')
  await page.evaluate((address) => history.replaceState({ address }, ''), address)
  await page.reload()
}

/** Brings the app back from the background. */
export const comeBack = (page: Page) => page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')))

/** Swipes right to the x coordinate `to`, by default from the left edge. The returned function lifts the finger. */
export async function swipe(
  page: Page,
  to: number,
  { x: from, y } = { x: 5, y: 400 },
  seconds = 1,
): Promise<() => Promise<unknown>> {
  const touch = await page.context().newCDPSession(page)
  const begun = Date.now() / 1000
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y }],
      timestamp: begun + (type === 'touchEnd' ? seconds : 0),
    })
  await finger('touchStart', from)
  for (let x = from + 15; x <= to; x += 20) await finger('touchMove', x)
  return () => finger('touchEnd')
}

/** The toast. Needed where a form shows the same text beside the wrong field. */
export const toast = (page: Page): Locator => page.locator('.speaks')

export const screen = (page: Page, route: string): Locator => page.locator(`[data-route="${route}"]`)
export const button = (place: Page | Locator, name: string | RegExp): Locator => place.getByRole('button', { name, exact: true })
/** Taps a button of the open dialog. */
export const answerDialog = (page: Page, name = '确定') => button(page.getByRole('alertdialog'), name).click()

/** A form row that opens a picker or a sheet. */
export const row = (page: Page, name: string): Locator => page.getByRole('button', { name })

/** Opens a company's QR code with the button `name`, and returns the address in it. */
export async function scan(office: Page, name: string): Promise<string> {
  await row(office, name).dblclick()
  const src = await row(office, '查看二维码').locator('img').getAttribute('src')
  await office.keyboard.press('Escape')
  return new URL(src!).searchParams.get('text')!
}
