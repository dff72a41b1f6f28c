/** People who do not wait: who leave, or hand the phone on before an answer has come. */
import { expect, test, type Page } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { choose, drawn, holdBack, picture } from './page'
import { companyAt, enterLogin, newNumber, publishAt, signIn } from './sign-in'

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/** Taps, goes back before the answer has come, and lets it come. */
async function leaveDuring(page: Page, name: string, endpoint: string): Promise<void> {
  const letCome = await holdBack(page, `**/dedozoda.${endpoint}`)
  const asked = page.waitForRequest(`**/dedozoda.${endpoint}`)
  await tap(page, name)
  await asked
  await page.goBack()
  const answered = page.waitForResponse(`**/dedozoda.${endpoint}`)
  letCome()
  await answered
  // A question waits for a closing screen.
  await drawn(page)
  await page.clock.runFor(1000)
  await page.unroute(`**/dedozoda.${endpoint}`)
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(page.locator('.screen')).toHaveCount(1)
}

test('whoever leaves during a check is asked nothing, and has begun nothing', async ({ page }) => {
  await page.clock.install()
  const office = await companyAt(page, '淮安云仓物流有限公司')
  const job_id = await publishAt(page, office)
  const { task } = await sampleIds(page.request)
  const person = await signIn(page)
  await page.goto('/')
  const open = async (address: string, button: string) => {
    await page.evaluate((address) => (location.hash = address), address)
    await expect(page.getByRole('button', { name: button, exact: true })).toBeVisible()
  }
  for (const [address, button] of [
    [`/pages/user/post_info?id=${job_id}`, '投递简历'],
    [`/pages/user/post_info?id=${job_id}`, '立即沟通'],
    [`/pagesA/odd_job_info?id=${task}`, '联系雇主'],
    [`/pagesA/odd_job_info?id=${task}`, '申请接单'],
  ] as const) {
    await open(address, button)
    await leaveDuring(page, button, 'task/get_auth_info')
  }

  await page.request.post(`/operator/people/${person.mobile}/prepare`, { form: { text: '王小明' } })
  await open(`/pages/user/post_info?id=${job_id}`, '投递简历')
  await leaveDuring(page, '投递简历', 'task/get_auth_info')
  const { token } = office
  const applied = await page.request.get('/api/dedozoda.job_apply/company_list', { headers: { token } })
  expect((await applied.json()).data.data).toEqual([])
})

test('a picture on its way is not sent in the name of the next one to sign in', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pagesA/feedback')
  const stored: string[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('common/upload')) stored.push(request.postData() ?? '')
  })
  let fail = () => {}
  const failed = new Promise<void>((resolve) => (fail = resolve))
  await page.route('**/storage', (route) => failed.then(() => route.abort()))
  const add = page.getByRole('button', { name: '添加图片' })
  const sending = page.waitForRequest('**/storage')
  await choose(add, picture('the first one’s'))
  await sending

  await page.evaluate(() => localStorage.removeItem('userinfo'))
  await page.evaluate(() => dispatchEvent(new StorageEvent('storage', { key: 'userinfo' })))
  await enterLogin(page, newNumber())
  await expect(page.locator('.screen')).toHaveCount(1)
  fail()
  await page.evaluate(() => (location.hash = '/pagesA/feedback'))
  await choose(add, picture('the next one’s'))
  await expect.poll(() => stored.length).toBe(1)
  expect(stored[0]).toContain('the next one’s')
})
