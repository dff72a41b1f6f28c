/*
 * Plays the company's side of hiring in a browser: publishing and editing a job, running out of
 * postings, finding a person, inviting an applicant and offering them the job. Each test starts
 * with signUpCertified, and where a job, an applicant or a decision is only a precondition, it is
 * made through requests beside the page. The page then has to discover that state by itself.
 * Requests are aborted and buttons double-clicked along the way, and later counts of cards or
 * addresses show that nothing was stored twice.
 */
import { expect, test, type Page } from '@playwright/test'
import { isTruncated, loseResponse, toast, screen } from './page'
import { call, createJob, createReadyPerson, signUpCertified } from './sign-in'

// The permission is granted in advance because a browser prompt would block the page, and the
// fixed position keeps results independent of the machine that runs the tests.
test.use({ geolocation: { latitude: 33.61, longitude: 119.02 }, permissions: ['geolocation'] })

/**
 * Locators are lazy: one made from this screen is evaluated again at each use, so a single card
 * variable can follow a job from tab to tab.
 */
const jobs = (page: Page) => screen(page, 'pages/company/position_management')
const candidates = (page: Page) => screen(page, 'pages/company/interview_invitations')
/** Accepts the only interview invitation of a person; resolves to its id. */
async function acceptInvitation(page: Page, person: Awaited<ReturnType<typeof createReadyPerson>>): Promise<number> {
  // The person's token goes into the header, so this works while the page itself stays signed in
  // as the company.
  const asked = await page.request.get('/api/dedozoda.job_interview/personal_list?status=0&page=1', {
    headers: { token: person.token },
  })
  // Takes the first entry of the list. If there is no open invitation, the destructuring throws,
  // so the invitation must have been sent before this is called.
  const [{ id }] = (await asked.json()).data
  // Status 2 moves the interview to the tab 面试中, where both callers go on. Status 3, used in the
  // last test, moves it to 不合适.
  await call(page, person, `job_interview/multi_status/interview_id/${id}`, { status: 2 })
  return id
}

test('a company publishes a job, has it approved, takes it offline and publishes it again', async ({ page }) => {
  await signUpCertified(page)
  await page.goto('/#/pages/company/position_management')
  // The check whether another job may be published is retried automatically.
  await page.route('**/dedozoda.job_manage/action_msg', (route) => route.abort(), { times: 1 })
  await page.getByRole('button', { name: '+ 新增发布' }).click()
  // The search word does not occur in the name 叉车司机, so the job is found only if the search looks
  // at more than the names.
  await page.getByPlaceholder('搜索职位，如：采摘工').fill('仓储')
  await page.getByRole('button', { name: /叉车司机/ }).click()
  // One failure would be hidden by an automatic retry, as with the check above. Two use up the
  // retry as well, so the form has to show its button for loading again.
  await page.route('**/dedozoda.common/benefits', (route) => route.abort(), { times: 2 })
  await page.getByRole('button', { name: '下一步' }).dblclick()

  const form = screen(page, 'pages/company/publish_full_form')
  await expect(form.getByRole('button', { name: '加载失败，点击重试' })).toBeVisible()
  await form.getByLabel('岗位名称').fill('叉车司机')
  await form.getByLabel('招聘人数').fill('2')
  await form.getByRole('button', { name: '按月结算' }).click()
  // The exact match is needed because 薪资 is also the beginning of the other label, 薪资（至）, and
  // would find both fields.
  const ends = [form.getByLabel('薪资', { exact: true }), form.getByLabel('薪资（至）')]
  for (const end of ends) await end.fill('1000000000')
  // Ten digits at a width of 320 pixels are the tight case: both ends of the range must still be
  // readable in full. The narrow window stays for the rest of the test.
  await page.setViewportSize({ width: 320, height: 740 })
  expect(await Promise.all(ends.map(isTruncated))).toEqual([false, false])
  await form.getByRole('button', { name: '面议' }).click()
  await expect(form.getByRole('button', { name: /发布区域/ })).toContainText('淮安区')

  await form.getByRole('button', { name: /工作地点/ }).click()
  await page.getByRole('button', { name: '+ 添加新地址' }).click()
  // The form behind has a button with the same name, so the search is limited to the address
  // screen.
  await screen(page, 'pages/company/working_place')
    .getByRole('button', { name: /工作地点/ })
    .click()
  // The map is in an iframe, which locators of the page do not look into.
  await page.frameLocator('iframe').getByRole('button', { name: '确定' }).click()
  await page.getByLabel('楼层/单元楼/门牌号').fill('3号库')
  // The double click must store one address, which the total of 1 in the next check confirms.
  await page.getByRole('button', { name: '保存' }).dblclick()
  await expect(page.getByText('全部地址（1）')).toBeVisible()
  await screen(page, 'pages/company/my_address').getByText('3号库').click()
  await expect(form.getByRole('button', { name: /工作地点/ })).not.toContainText('+添加地点')

  await form.getByRole('button', { name: /学历要求/ }).click()
  await page.getByRole('option', { name: '不限' }).click()
  await form.getByRole('button', { name: /工作年限/ }).click()
  await page.getByRole('option', { name: '1-3年' }).click()
  await form.getByLabel('联系人').fill('周经理')
  await form.getByLabel('联系电话').fill('13900000001')
  await form.getByLabel('联系邮箱').fill('zhou@example.com')
  // Everything but the benefits is filled in by now, and those could not be chosen because their
  // list failed to load. Sending must stop at this point with a message.
  await page.getByRole('button', { name: '完成' }).click()
  await expect(toast(page)).toHaveText('请选择福利')
  // Coming back online makes the form load the benefits again without a tap on the retry button.
  // The next test takes the other way and taps it.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await form.getByRole('button', { name: '五险一金' }).click()
  await form.getByRole('button', { name: 'AI 帮我写' }).click()
  await expect(form.getByPlaceholder('请填写岗位职责')).toHaveValue(/负责叉车司机的日常工作/)
  // A double click selects text in a browser by default, and a generated text could be left
  // selected too. Neither may remain visible.
  expect(await page.evaluate(() => String(getSelection()))).toBe('')
  // After going back while the job is being sent, the form continues with the same job, even if the response is lost.
  const published = new Promise<{ id: number }>((resolve) =>
    page.route('**/dedozoda.job_manage/add', async (route) => {
      // route.fetch() lets the server store the job while the page still waits. The order matters:
      // go back first, start listening for the list, then abort. If the listener came after the
      // abort, the list response could be missed. The promise resolves only once that response has
      // arrived, so the form is not opened again before the page could learn about the stored job.
      const { data } = await (await route.fetch()).json()
      await page.goBack()
      const found = page.waitForResponse('**/dedozoda.job_manage/index')
      await route.abort()
      await found
      resolve(data.job)
    }),
  )
  await page.getByRole('button', { name: '完成' }).click()
  const job = await published
  await page.getByRole('button', { name: '下一步' }).click()
  // The route for adding a job is still active and would abort a second attempt and go back again.
  // The test therefore gets on only if the form now updates the job it found.
  await page.getByRole('button', { name: '完成' }).dblclick()

  const card = jobs(page).locator('article', { hasText: '叉车司机' })
  await expect(card).toHaveCount(1)
  // Waits for the response before the job is approved: a later change would start another review.
  await expect(card).toBeVisible()
  await expect(card).toContainText('正在审核中...请耐心等待')
  // The id was read from the intercepted answer, which the page never received.
  await page.request.post(`/operator/jobs/${job.id}/approve`)

  await page.getByRole('tab', { name: '招聘中' }).click()
  // The job is taken offline, although the response is lost.
  await loseResponse(page, 'job_manage/switch_off/id/*')
  await card.getByRole('button', { name: '下架' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // The card leaves this tab although the page got no confirmation, so the list has to reflect
  // what the server did.
  await expect(card).toHaveCount(0)
  await page.getByRole('tab', { name: '暂停招聘' }).click()
  await card.getByRole('button', { name: '再发布' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Publishing again does not put the job straight back online: it returns to the review tab and
  // waits for approval.
  await expect(page.getByRole('tab', { name: '审核状态' })).toHaveAttribute('aria-selected', 'true')
  await expect(card).toContainText('正在审核中')
})

test('a job that loads only at the second try is updated, not published again', async ({ page }) => {
  const company = await signUpCertified(page)
  await createJob(page, company)
  // Both the first attempt and the automatic retry fail, which leaves the job unloaded until
  // someone taps 重新加载.
  await page.route('**/dedozoda.job_manage/edit/id/*', (route) => route.abort(), { times: 2 })
  await page.goto('/#/pages/company/position_management')
  const card = jobs(page).locator('article')
  await card.getByRole('button', { name: '编辑' }).click()
  // Going on without the loaded job would lead to an empty form, and saving that would add a
  // second job.
  await expect(page.getByRole('button', { name: '下一步' })).toBeDisabled()
  await page.getByRole('button', { name: '重新加载' }).click()
  await page.route('**/dedozoda.common/benefits', (route) => route.abort(), { times: 2 })
  await page.getByRole('button', { name: '下一步' }).click()
  const form = screen(page, 'pages/company/publish_full_form')
  await expect(form.getByRole('heading', { name: '分拣员' })).toBeVisible()
  // The list of benefits failed to load: the form offers a retry, instead of only the benefits that the job already has.
  await form.getByRole('button', { name: '加载失败，点击重试' }).click()
  await expect(form.getByRole('button', { name: '五险一金' })).toBeVisible()
  await form.getByLabel('岗位名称').fill('夜班分拣员')
  await page.getByRole('button', { name: '完成' }).click()
  // One card with the new name shows that the existing job was changed. A new job would have made
  // two.
  await expect(card).toHaveCount(1)
  await expect(card).toContainText('夜班分拣员')
  await expect(card).toContainText('正在审核中...请耐心等待')
})

test('a company that has used up its job postings is led to the packages', async ({ page }) => {
  await signUpCertified(page)
  // Answers the check without asking the server. There is no limit on the number of times, so a
  // repeated check is refused as well.
  await page.route('**/dedozoda.job_manage/action_msg', (route) =>
    route.fulfill({ json: { code: 0, msg: '职位发布次数已用完', data: { block_type: 'quota' } } }),
  )
  await page.goto('/#/pages/company/position_management')
  await page.getByRole('button', { name: '+ 新增发布' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('职位发布次数已用完')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/pages\/company\/taocan/)
})

test('a company finds a person by a filter, contacts them and invites them', async ({ page }) => {
  const company = await signUpCertified(page)
  await page.goto('/#/pages/public/find_talent')
  const talents = screen(page, 'pages/public/find_talent').locator('article')
  await page.getByRole('button', { name: '分享' }).click()
  // The click also checks that the notice appears, since it waits for a visible element.
  await page.getByText('小程序卡片已发送给微信好友').click()
  await page.getByRole('button', { name: '其他' }).click()
  await page.getByRole('button', { name: '男', exact: true }).click()
  await page.getByRole('button', { name: '确认' }).click()
  // This must come before the count of zero: a list that is still loading is empty and would
  // satisfy that check too early.
  await expect(talents.first()).toBeVisible()
  await expect(talents.filter({ hasText: '陈晓雨' })).toHaveCount(0)
  await talents.first().click()

  const detail = screen(page, 'pages/company/talent_details')
  // The number is masked until the company calls, for example 139****0001, and afterwards shown
  // with all eleven digits, such as 13900000001.
  await expect(detail.getByText(/^1\d\d\*{4}\d{4}$/)).toBeVisible()
  await page.getByRole('button', { name: '拨打电话' }).click()
  await expect(detail.getByText(/^1\d{10}$/)).toBeVisible()
  await page.getByRole('button', { name: '收藏' }).click()
  await expect(page.getByRole('button', { name: '已收藏' })).toBeVisible()
  await page.getByRole('button', { name: '邀请面试' }).click()
  await page.getByRole('button', { name: '发送邀请' }).click()
  await expect(toast(page)).toHaveText('请选择面试日期')
  await page.getByRole('button', { name: /面试职位/ }).click()
  await expect(page.getByText('暂无可选内容')).toBeVisible()
  // The job is created while the empty list of choices is open. Opening the list again must load
  // it anew, as a remembered empty list would not offer the job.
  await createJob(page, company)
  await page.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: /面试职位/ }).click()
  await page.getByRole('option', { name: '分拣员' }).click()
  await page.goBack()
  await page.goBack()
  await page.goto('/#/pages/company/my_fav')
  await expect(screen(page, 'pages/company/my_fav').locator('article')).toHaveCount(1)
})

test('an applicant is invited, passes the interview, and is offered the job', async ({ page }) => {
  const company = await signUpCertified(page)
  const person = await createReadyPerson(page)
  const job = await createJob(page, company)
  await call(page, person, 'job/apply', { job_id: job })

  await page.goto('/#/pages/company/interview_invitations')
  const card = candidates(page).locator('article')
  await card.getByRole('button', { name: '面试邀请' }).click()
  const form = screen(page, 'pages/company/invite_interview')
  // Both pickers are confirmed without choosing anything, so the form takes the values they
  // suggest.
  for (const name of [/面试日期/, /面试时间/]) {
    await form.getByRole('button', { name }).click()
    await page.getByRole('button', { name: '确认' }).click()
  }
  await form.getByLabel('面试地址').fill('翔宇大道18号')
  await form.getByLabel('面试联系人').fill('周经理')
  await form.getByLabel('联系电话').fill('13900000001')
  // The interview is set for ten o'clock today.
  await page.clock.setSystemTime(new Date().setHours(11))
  await page.getByRole('button', { name: '发送邀请' }).click()
  await expect(toast(page)).toHaveText('面试时间已过，请重新选择')
  // setHours returns a timestamp and changes only the hour. At 11 the interview at ten was over
  // and was refused. At 9 it lies ahead, so the same form is accepted without being filled in
  // again.
  await page.clock.setSystemTime(new Date().setHours(9))
  await page.getByRole('button', { name: '发送邀请' }).dblclick()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(card).toContainText('待面试')

  await acceptInvitation(page, person)
  await page.getByRole('tab', { name: '面试中' }).click()
  await card.getByRole('button', { name: '面试结果' }).dblclick()
  await page.getByRole('radio', { name: '面试通过并邀请入职' }).click()
  const agreements = '**/dedozoda.onboard_agreement/list'
  // Fails without a limit, so retries cannot succeed before unroute is called.
  await page.route(agreements, (route) => route.abort())
  await page.getByRole('button', { name: '确定' }).dblclick()
  await expect(toast(page)).toHaveText('网络错误')
  // A failed load must not look like an empty choice of agreements.
  await expect(page.getByText('暂无已选协议')).toBeHidden()
  await page.unroute(agreements)
  // The company's own agreements can't be chosen before the platform's have loaded, and "none" is not shown while they load.
  const more = page.getByRole('button', { name: '+ 选择企业自定义协议' })
  await page.route(agreements, (route) => (route.request().postDataJSON().only_platform ? route.continue() : route.abort()))
  await more.click()
  await expect(page.getByText('平台必签').first()).toBeVisible()
  await page.unroute(agreements)
  // The platform's agreements are loaded by now and only the company's own had failed, so this
  // second tap can open the choice.
  await more.click()
  await page.getByRole('checkbox', { name: '保密承诺书' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('本次不签')).toBeVisible()
  await expect(page.getByText('平台必签').first()).toBeVisible()
  await expect(page.getByText('✓ 自动选择')).toBeVisible()
  await page.getByLabel('月薪(元)').fill('6200')
  await page.getByRole('button', { name: '发送邀请' }).dblclick()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(screen(page, 'pages/company/emp_list')).toContainText('待员工确认')
  // The list of candidates was opened before the offer was made, so it must show the new state
  // after going back.
  await page.goBack()
  await page.getByRole('tab', { name: '录用' }).click()
  await expect(card).toContainText('待员工确认')
  await card.getByRole('button', { name: '查看入职' }).click()
  await expect(screen(page, 'pages/company/emp_detail')).toContainText('等待员工确认入职')
})

test('an interview that was rejected on another device can’t be passed any more', async ({ page }) => {
  const company = await signUpCertified(page)
  const person = await createReadyPerson(page)
  await createJob(page, company)
  await call(page, person, 'chat/say', { receive_user_id: company.id, content: '您好' })
  // Creates the invitation outside the page; acceptInvitation then relies on finding it.
  await page.request.post(`/operator/companies/${company.mobile}/invite`, { form: { text: person.mobile } })
  const interview = await acceptInvitation(page, person)

  await page.goto('/#/pages/company/interview_invitations')
  await page.getByRole('tab', { name: '面试中' }).click()
  const card = candidates(page).locator('article')
  await card.getByRole('button', { name: '面试结果' }).click()
  await page.getByRole('radio', { name: '面试通过并邀请入职' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Waits until the offer form is ready, so that the rejection below happens after the page has
  // read the interview as still open.
  await expect(page.getByText('✓ 自动选择')).toBeVisible()
  // Sent beside the page, like a tap on another device. The page learns of it only from the
  // refused offer.
  await call(page, company, `job_interview/multi_status/interview_id/${interview}`, { status: 3 })
  await page.getByRole('button', { name: '发送邀请' }).click()
  await expect(toast(page)).toHaveText('面试状态已变化，请刷新')
  await page.getByRole('button', { name: '取消' }).click()
  // Cancelling must reload the list: the tab is empty now, and the interview has moved to 不合适.
  await expect(candidates(page).getByText('暂无相关信息')).toBeVisible()
  await page.getByRole('tab', { name: '不合适' }).click()
  await expect(card).toHaveCount(1)
})
