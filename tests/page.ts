import type { Locator, Page } from '@playwright/test'

type Files = Parameters<Locator['setInputFiles']>[0]

/** A file that counts as a picture; what stands in it tells one from another. */
export const picture = (text = 'picture') => ({ name: `${text}.png`, mimeType: 'image/png', buffer: Buffer.from(text) })

/** Taps what opens the phone's own chooser, and chooses. */
export async function choose(button: Locator, files: Files = picture()): Promise<void> {
  const chooser = button.page().waitForEvent('filechooser')
  await button.click()
  await (await chooser).setFiles(files)
}

/** From now on the service's replies say `data` beside what they say anyway, for this page alone. */
export const amend = (page: Page, endpoint: string, data: object) =>
  page.route(`**/dedozoda.${endpoint}`, async (route) => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: { ...reply.data, ...data } } })
  })

/**
 * The service does what it is asked once, and the answer is lost on its way; with a second endpoint, so are the answers there, where
 * the app asks twice what has become of it.
 */
export const loseAnswer = (page: Page, endpoint: string, question?: string) =>
  page.route(
    `**/dedozoda.${endpoint}`,
    async (route) => {
      await route.fetch()
      if (question) await page.route(`**/dedozoda.${question}*`, (asked) => asked.abort(), { times: 2 })
      await route.abort()
    },
    { times: 1 },
  )

/** Keeps what the page asks for waiting, until the returned function lets it come. */
export async function holdBack(page: Page, address: string | RegExp): Promise<() => void> {
  let letCome = () => {}
  const mayCome = new Promise<void>((resolve) => (letCome = resolve))
  await page.route(address, (route) => mayCome.then(() => route.continue()))
  return letCome
}

/** Resolves once the page has drawn what has come by now. */
export const drawn = (page: Page) =>
  page.evaluate(() => new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve))))

/** Whether a text, or what is typed into a field, is wider than its place. */
export const isCut = (text: Locator) => text.evaluate(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)

/** Opens a screen that no typed address opens, as a reload does. */
export async function reopen(page: Page, address: string): Promise<void> {
  await page.goto('/')
  await page.evaluate((address) => history.replaceState({ address }, ''), address)
  await page.reload()
}

/** The person comes back to the app, which was out of sight. */
export const comeBack = (page: Page) => page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')))

/** Draws a finger to the right, from the left edge by default, as slowly as said; the returned function lifts it. */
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

/** The short text over the screen. What is wrong with a form also stands in the form. */
export const said = (page: Page): Locator => page.locator('.speaks')

export const screen = (page: Page, route: string): Locator => page.locator(`[data-route="${route}"]`)
export const button = (place: Page | Locator, name: string | RegExp): Locator => place.getByRole('button', { name, exact: true })
/** Answers what is being asked. */
export const sure = (page: Page, name = '确定') => button(page.getByRole('alertdialog'), name).click()

/** A row of a form that a tap fills in. */
export const row = (page: Page, name: string): Locator => page.getByRole('button', { name })

/** Where the code leads that a button of a company's screen shows. */
export async function scan(office: Page, name: string): Promise<string> {
  await row(office, name).dblclick()
  const src = await row(office, '查看二维码').locator('img').getAttribute('src')
  await office.keyboard.press('Escape')
  return new URL(src!).searchParams.get('text')!
}
