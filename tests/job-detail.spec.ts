/*
 * Follows the job page through what different visitors meet there: a person who lacks verification
 * and resume, a guest who signs in as a company, refusals by the service, and a report. Accounts
 * and their progress are changed through the service and the operator's routes while the page
 * stays open, so the next click has to find the new state. Refusals and unusual values are
 * produced by replacing responses, which has to happen before the request in question.
 */
import { expect, test } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { amendResponse, chooseFiles, toast } from './page'
import { createCompany, enterCompanyLogin, signIn, signInReady } from './sign-in'

const job = '/#/pages/user/post_info'

test('a person opens a job, is led to the missing verification and resume, and then applies', async ({ page }) => {
  const { mobile, token } = await signIn(page)
  await page.goto('/#/pages/public/find_job')
  await page.getByRole('button', { name: '区域', exact: true }).click()
  await page.getByText('地区', { exact: true }).click()
  // The name can occur more than once, also in hidden elements, so the last visible one is taken;
  // a plain click would fail on several matches.
  await page.getByText('盱眙县', { exact: true }).locator('visible=true').last().click()
  await page.locator('[data-route="pages/public/find_job"] article', { hasText: '盱眙县' }).first().click()
  const apply = page.getByRole('button', { name: '投递简历' })
  const answer = (name: string) => page.getByRole('button', { name, exact: true }).click()

  // The same button is used in each stage, without reloading: not verified, under review, and at
  // last ready. The answer therefore cannot come from what the page knew when it was opened.
  await apply.click()
  await expect(page.getByText('请先完成实名认证')).toBeVisible()
  await answer('去认证')
  await expect(page.locator('[data-route="pagesA/individual_employer_registration"]')).toBeVisible()
  await page.goBack()

  const form = { username: '王小明', mobile, idcard: '320801199001011234', id_card_front: 'a', id_card_back: 'b' }
  // Files the verification behind the page's back. It stays under review until the operator
  // approves it below.
  await page.request.post('/api/dedozoda.task/submit_manual_auth', { data: form, headers: { token } })
  await apply.click()
  await expect(page.getByText('实名认证审核中')).toBeVisible()
  await answer('取消')

  await page.request.post(`/operator/real-names/${mobile}/approve`)
  // Verification is done now, so the check gets as far as the resume. The other button is used to
  // show that it goes through the same requirements.
  await page.getByRole('button', { name: '立即沟通' }).click()
  await expect(page.getByText('请先完善求职资料')).toBeVisible()
  await answer('去完善')
  await expect(page.locator('[data-route="pages/user/quick_resume"]')).toBeVisible()
  await page.goBack()

  await page.request.post(`/operator/people/${mobile}/prepare`, { form: { text: '王小明' } })
  // The second click of the pair must not get in the way of the success dialog or apply again.
  await apply.dblclick()
  await expect(page.getByText('投递成功')).toBeVisible()
  await answer('确定')
  await expect(page.getByRole('button', { name: '已投递' })).toBeDisabled()
  // After a reload the label can no longer come from the page's own memory, so the service must
  // have stored the application.
  await page.reload()
  await expect(page.getByRole('button', { name: '已投递' })).toBeDisabled()
})

test('a guest can read a job, is asked to sign in for the rest, and the page is updated after the login', async ({ page }) => {
  const { mobile } = await createCompany(page, '淮安测试有限公司')
  // As in a scanned QR code: the id in its scene takes precedence over the `id` parameter, whatever its key is.
  const { job: id } = await sampleIds(page.request)
  // The scene is encoded so that its own `=` and `&` do not split the address: an id of 12 gives
  // `job%3D12%26u%3D5`, which stays a single parameter.
  await page.goto(`${job}?id=1&scene=${encodeURIComponent(`job=${id}&u=5`)}`)
  await expect(page.getByText('职位介绍')).toBeVisible()
  const login = page.getByRole('button', { name: '立即登录' })
  for (const [name, why] of [
    ['分享', '请先登录后再分享'],
    ['收藏', '请先登录才可以继续操作'],
    ['立即沟通', '请先登录才可以继续操作'],
  ] as const) {
    await page.getByRole('button', { name, exact: true }).click()
    await expect(page.getByText(why)).toBeVisible()
    await page.getByRole('button', { name: '稍后登录' }).click()
    // The prompt has to be gone before the next button is tried, or its text could satisfy the
    // following check.
    await expect(login).toBeHidden()
  }
  await page.getByRole('link', { name: '立即举报' }).click()
  await login.click()
  await page.getByText('企业登录').click()
  await enterCompanyLogin(page, mobile)
  await expect(page.getByText('职位介绍')).toBeVisible()
  // The login returns to the same job, now seen as a company, which can neither apply nor report.
  // The heading is awaited first, because hidden buttons prove nothing on a page that has not
  // loaded.
  await expect(page.getByRole('button', { name: '投递简历' })).toBeHidden()
  await expect(page.getByRole('link', { name: '立即举报' })).toBeHidden()
})

test('refusals of the service are shown, and leave the page unchanged', async ({ page }) => {
  await signInReady(page)
  await page.goto(`${job}?id=${(await sampleIds(page.request)).job}`)
  await page.route('**/dedozoda.job/toggle_fav', (route) => route.fulfill({ json: { code: 0, msg: '服务忙', data: null } }))
  await page.getByRole('button', { name: '收藏' }).click()
  await expect(toast(page)).toHaveText('收藏失败')
  // An exact name is needed: as a substring, 收藏 would also match a longer label that contains it.
  await expect(page.getByRole('button', { name: '收藏', exact: true })).toBeVisible()

  await amendResponse(page, 'job/poster_info/**', { img2: '' })
  await page.getByRole('button', { name: '分享' }).click()
  await page.getByRole('button', { name: '分享海报' }).click()
  await expect(toast(page)).toHaveText('海报生成失败')

  // Answers just the next application and then steps aside, so each call has to be made right
  // before the click it is meant for.
  const reply = (code: number, msg: string, data: object | null = null) =>
    page.route('**/dedozoda.job/apply', (route) => route.fulfill({ json: { code, msg, data } }), { times: 1 })
  const apply = page.getByRole('button', { name: '投递简历' })
  await reply(0, '一二三四五六七八九十'.repeat(5))
  await apply.click()
  // The message has 5 × 10 = 50 characters, and the toast shows the first 40 of them.
  await expect(toast(page)).toHaveText('一二三四五六七八九十'.repeat(4))
  // This code stands for a job already applied for. It is reported as a refusal, but the button
  // must still change as if the application had been made.
  await reply(-3, '')
  await apply.click()
  await expect(toast(page)).toHaveText('您已投递过此职位')
  await expect(page.getByRole('button', { name: '已投递' })).toBeDisabled()

  // Puts another screen in between, so that the unknown job is opened as a new screen and there is
  // one to return to when it closes.
  await page.goto('/#/pages/user/my_fav')
  await page.goto(`${job}?id=99`)
  await expect(page.getByText('记录不存在')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.locator('[data-route="pages/user/post_info"]')).toBeHidden()
})

test('a person reports a job with pictures, and the report is sent once', async ({ page }) => {
  const { mobile } = await signIn(page)
  const { job: id } = await sampleIds(page.request)
  await page.goto(`${job}?id=${id}`)
  await page.getByRole('link', { name: '立即举报' }).click()
  const submit = page.getByRole('button', { name: '提交' })
  // Submitting after each step shows the order of the checks: the type comes first, then the
  // reason. The pictures are optional, as the second report is sent without them.
  await submit.click()
  await expect(toast(page)).toHaveText('请选择举报类型')
  await page.getByRole('button', { name: '收取费用' }).click()
  await submit.click()
  await expect(toast(page)).toHaveText('请填写举报原因')
  await page.getByPlaceholder('请输入举报的详情原因').fill('面试时要求先交服装费')
  await chooseFiles(page.getByRole('button', { name: '添加图片' }))
  await submit.dblclick()
  await expect(page.getByText('谢谢您的举报')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('职位介绍')).toBeVisible()
  const desk = await (await page.request.get('/operator')).text()
  // Splitting gives one part more than there are matches: 2 parts mean a single report, 3 would
  // mean that the double click sent it twice.
  expect(desk.split(`职位 ${id}：收取费用，面试时要求先交服装费，1张图片（${mobile}）`)).toHaveLength(2)

  const sent = page.waitForRequest('**/dedozoda.job/inform')
  await page.goto('/#/pages/user/report_detail?id=7&kind=task')
  await page.getByRole('button', { name: '虚假信息' }).click()
  await page.getByPlaceholder('请输入举报的详情原因').fill('到了才说不招人')
  await submit.click()
  // The id of a task travels in `job_id` too, and `kind` tells the two apart. Both come from the
  // address, which is why the id is text.
  expect((await sent).postDataJSON()).toMatchObject({ job_id: '7', kind: 'task', contact: '', images: '' })
})

test('a long salary stays on its card, and does not wrap the date beside it', async ({ page }) => {
  const { job: id } = await sampleIds(page.request)
  await page.route('**/dedozoda.job/detail*', async (route) => {
    const reply = await (await route.fetch()).json()
    // Three ranges followed by forty digits without a place to break, so the text cannot fit by
    // wrapping between words alone.
    Object.assign(reply.data.job, {
      salary_text: `${'12000-15000元/月·'.repeat(3)}${'9'.repeat(40)}`,
      refresh_date: '2026-12-24 08:30',
    })
    await route.fulfill({ json: reply })
  })
  await page.goto(`${job}?id=${id}`)
  const [salary, date] = [page.getByText('12000-15000'), page.getByText('2026-12-24 08:30')]
  await expect(salary).toBeVisible()
  // The right end of the text, not just of its box: a box ending at 300 that is 260 wide inside
  // and holds 420 of content reaches to 460.
  const right = (one: typeof salary) =>
    one.evaluate((node) => node.getBoundingClientRect().right + node.scrollWidth - node.clientWidth)
  const edge = await page
    .locator('section.card')
    .first()
    .evaluate((card) => card.getBoundingClientRect().right)
  expect(await right(salary)).toBeLessThan(edge)
  // In a block, a wrapped line shows in the height: one line of 20 pixels passes, two make 40 and
  // fail.
  expect(await date.evaluate((node) => node.getClientRects().length * node.clientHeight)).toBeLessThan(24)
})
