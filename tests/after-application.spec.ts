/*
 * Checks the lists that a job seeker returns to after looking around and applying: favourites,
 * viewed companies, interviews and applications. The first two tests prepare records through the
 * API and the operator's routes, then act on the screens and compare what other screens or the
 * company's API show. The last one replaces the answers of four endpoints to get records without a
 * job or task. Each test signs in its own person, so the order of the tests doesn't matter to
 * their counts.
 */
import { expect, test, type Page } from '@playwright/test'
import { loseResponse, toast } from './page'
import { call, createCompany, createJob, signInReady } from './sign-in'
import { sampleIds } from '../scripts/screens.mjs'

/**
 * Restricts the search to one screen by its route, so that a card with the same text on another
 * screen isn't matched.
 */
const card = (page: Page, route: string, text: string) => page.locator(`[data-route="${route}"] article`, { hasText: text })

test('favourite and viewed jobs and companies are listed, and favourites can be removed', async ({ page }) => {
  const person = await signInReady(page)
  const { data } = await (await page.request.get('/api/dedozoda.job/lists')).json()
  const [first, second] = data.data
  for (const { id } of [first, second]) await call(page, person, 'job/toggle_fav', { job_id: id })
  await call(page, person, 'company/toggle_fav', { company_id: (await sampleIds(page.request)).company })

  await page.goto('/#/pages/user/my_fav')
  const jobs = page.locator('[data-route="pages/user/my_fav"] article')
  await expect(jobs).toHaveCount(2)
  await loseResponse(page, 'job/toggle_fav')
  const letGo = jobs.first().getByRole('button', { name: '取消收藏' })
  await letGo.click()
  await expect(toast(page)).toHaveText('网络错误')
  // The locator finds the first card anew at each use. If the second click of the pair got through
  // after the removal, it would hit the remaining job, and the count below would be 0 instead of
  // 1.
  await letGo.dblclick()
  await expect(jobs).toHaveCount(1)
  await jobs.getByRole('button', { name: '投递简历' }).click()
  await expect(toast(page)).toHaveText('投递成功')
  // Playwright clicks the centre of an element by default. A point near the corner opens the card
  // itself and keeps clear of its buttons.
  await jobs.click({ position: { x: 20, y: 20 } })
  // The job is already a favourite, so this press removes it, and the list must be empty after
  // going back.
  await page.locator('[data-route="pages/user/post_info"]').getByRole('button', { name: '收藏' }).click()
  await page.goBack()
  await expect(page.getByText('暂无职位', { exact: true })).toBeVisible()

  await page.getByRole('tab', { name: '企业' }).click()
  await card(page, 'pages/user/my_fav', '云仓物流').click()
  await page.locator('[data-route="pages/user/company_info"]').getByRole('button', { name: '收藏' }).click()
  await page.goBack()
  await expect(page.getByText('暂无企业', { exact: true })).toBeVisible()

  await page.goto('/#/pages/user/my_view')
  await page.getByRole('tab', { name: '企业' }).click()
  const now = new Date()
  // Months count from 0 in JavaScript, and the heading has no leading zeros: 7 March 2025 reads
  // 2025年3月7日.
  const today = `${now.getFullYear()}年${now.getMonth() + 1}月${now.getDate()}日`
  await expect(page.getByRole('heading', { name: today })).toBeVisible()
  await expect(card(page, 'pages/user/my_view', '云仓物流')).toBeVisible()
})

test('an accepted interview invitation moves to its tab, and shows in the applications and at the company', async ({ page }) => {
  const person = await signInReady(page)
  const company = await createCompany(page, '淮安赴约物流')
  // The person applies for two jobs but is invited once. Therefore the tabs count 1, and a single
  // application shows 待面试 further down.
  for (const job_id of [await createJob(page, company), await createJob(page, company)])
    await call(page, person, 'job/apply', { job_id })
  await call(page, person, 'chat/say', { receive_user_id: company.id, content: '您好' })
  await page.request.post(`/operator/companies/${company.mobile}/invite`, { form: { text: person.mobile } })
  // Asks as the company, with its own token, while the browser stays with the person. The number
  // must remain 0 until the invitation is accepted.
  const waiting = async () => {
    const reply = await page.request.get('/api/dedozoda.company/company', { headers: { token: company.token } })
    return Number((await reply.json()).data.summary.interview_count)
  }
  expect(await waiting()).toBe(0)

  await page.goto('/#/pages/public/interview_invitations')
  const cards = page.locator('[data-route="pages/public/interview_invitations"] article')
  await expect(page.getByRole('tab', { name: '面试待同意(1)' })).toBeVisible()
  await expect(cards).toContainText('面试时间')
  await cards.getByRole('button', { name: '同意' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('暂无面试')).toBeVisible()
  // This comes after the notice of an empty list, because a missing button would also pass while
  // the list is still loading.
  await expect(page.getByRole('button', { name: '去找工作' })).toHaveCount(0)
  await page.getByRole('tab', { name: '面试中(1)' }).click()
  await expect(cards).toContainText('已同意')
  expect(await waiting()).toBe(1)

  await page.goto('/#/pages/user/apply_record')
  const application = card(page, 'pages/user/apply_record', '待面试')
  await expect(application).toHaveCount(1)
  // The status is beside the two lines of text, and adds no third one.
  expect((await application.locator('.person').boundingBox())!.height).toBeLessThan(50)
})

test('lists show records whose job or task no longer exists', async ({ page }) => {
  await signInReady(page)
  // The ids still point to a job and a task, but the nested records are null, so a screen that
  // reads a field of them without a check would fail to show its cards.
  const bare = { id: 1, job_id: 1, task_id: 1, status: 0, status_text: '待处理', job: null, task: null, enterpriseinfo: null }
  const rows = [bare, { ...bare, id: 2, status_text: '还在' }]
  const answer = (endpoint: string, data: object) =>
    page.route(`**/dedozoda.${endpoint}?*`, (route) => route.fulfill({ json: { code: 1, msg: '', data } }))
  await answer('job_apply/apply_list', rows)
  await answer('job_interview/personal_list', rows)
  // These two endpoints wrap their rows in a `data` field of their own, while the two above answer
  // with the bare list.
  await answer('task/task_enroll_list', { data: rows })
  await answer('job/fav_list', { data: rows })

  await page.goto('/#/pages/user/apply_record')
  await expect(page.getByText('还在')).toBeVisible()
  await page.getByRole('tab', { name: '零工' }).click()
  // Without a task there is no price to read, and both cards fall back to 0 instead of
  // disappearing.
  await expect(page.getByText('0元/人')).toHaveCount(2)
  for (const route of ['pages/public/interview_invitations', 'pages/user/job_hunt_history', 'pages/user/my_fav']) {
    await page.goto(`/#/${route}`)
    // The route is passed as the message of the assertion, so a failure names the screen of the
    // loop that caused it.
    await expect(page.locator(`[data-route="${route}"] article`), route).toHaveCount(2)
  }
})
