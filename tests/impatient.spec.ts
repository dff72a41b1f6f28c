/** Users who don't wait: they leave the screen, or sign out, before a response has arrived. */
import { expect, test, type Page } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { chooseFiles, rendered, holdRequests, picture, toast } from './page'
import { call, createCompany, employ, enterLogin, newNumber, createJob, signIn, signInReady, signUp } from './sign-in'

/**
 * Matches the whole name: Playwright otherwise takes a string as a substring, and a click fails
 * when two buttons match.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/** Taps a button, goes back before the response has arrived, and checks that it has no effect. */
async function leaveDuring(page: Page, name: string, endpoint: string): Promise<void> {
  // The hold has to be in place before the tap, or the response could arrive before the screen is
  // left.
  const release = await holdRequests(page, `**/dedozoda.${endpoint}`)
  // Listens before the tap, since a request sent earlier than the listener would be missed.
  // Waiting for it afterwards makes sure that going back happens while the request is under way,
  // not before it.
  const asked = page.waitForRequest(`**/dedozoda.${endpoint}`)
  await tap(page, name)
  await asked
  await page.goBack()
  // Registered before the release for the same reason: a quick response could otherwise pass
  // unseen and the wait would time out.
  const answered = page.waitForResponse(`**/dedozoda.${endpoint}`)
  release()
  await answered
  // A dialog would open only after the screen has closed.
  await rendered(page)
  // Fires the timers that fall due within the next second, so that a dialog opened with a delay is
  // there to be counted. It needs the clock that the test installs at its start.
  await page.clock.runFor(1000)
  // Callers use the same endpoint several times, and their next hold should not meet the handler
  // of this one.
  await page.unroute(`**/dedozoda.${endpoint}`)
  // A count of 0 is met at once if nothing has opened yet, so this check means something only
  // after the waits above.
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(page.locator('.screen')).toHaveCount(1)
}

test('a user who leaves the screen during a check sees no dialog, and no application is sent', async ({ page }) => {
  // Comes before the first page load, so that the timers of the app run on this clock and
  // `leaveDuring` can advance it.
  await page.clock.install()
  const office = await createCompany(page, '淮安云仓物流有限公司')
  const job_id = await createJob(page, office)
  const { task } = await sampleIds(page.request)
  const person = await signIn(page)
  await page.goto('/')
  // Changes only the hash, so the app keeps running and the history gains an entry. That entry is
  // what `goBack` in `leaveDuring` takes away again, which leaves the one screen it expects.
  const open = async (address: string, button: string) => {
    await page.evaluate((address) => (location.hash = address), address)
    await expect(page.getByRole('button', { name: button, exact: true })).toBeVisible()
  }
  // The person has only signed in and is not prepared yet, so these checks end in a refusal, which
  // is the case where a late dialog could appear.
  for (const [address, button] of [
    [`/pages/user/post_info?id=${job_id}`, '投递简历'],
    [`/pages/user/post_info?id=${job_id}`, '立即沟通'],
    [`/pagesA/odd_job_info?id=${task}`, '联系雇主'],
    [`/pagesA/odd_job_info?id=${task}`, '申请接单'],
  ] as const) {
    await open(address, button)
    await leaveDuring(page, button, 'task/get_auth_info')
  }

  // From here on the check succeeds, so a late response could lead to an application instead of a
  // dialog. That is why this round is also checked on the company's side.
  await page.request.post(`/operator/people/${person.mobile}/prepare`, { form: { text: '王小明' } })
  await open(`/pages/user/post_info?id=${job_id}`, '投递简历')
  await leaveDuring(page, '投递简历', 'task/get_auth_info')
  const { token } = office
  // Reads the applications with the company's token, because the person's page would not show one
  // that was sent unnoticed.
  const applied = await page.request.get('/api/dedozoda.job_apply/company_list', { headers: { token } })
  expect((await applied.json()).data.data).toEqual([])
})

test('a form that is closed during its check is not sent, nor is the one that is opened after it', async ({ page }) => {
  const worker = await signInReady(page, '王小川')
  const profile = { username: '王小川', gender: 1, mobile: worker.mobile, idcard: '320801199001011234', address: '水渡口1号' }
  // The address given here is the one that the form is expected to be filled in with below.
  await call(page, worker, 'task/add_intention', { ...profile, category_id: 1, fav_district_id: 8871, district_id: 8871 })
  await call(page, worker, 'gig_agreement/agree', { type: 'worker' })
  const sent: string[] = []
  // Collects the bodies of enrolment requests from now on. It has to be registered before the form
  // is used, and `void` drops the result of `push`, which the listener does not need.
  page.on('request', (request) => void (request.url().endsWith('task/enroll') && sent.push(request.postData() ?? '')))
  await page.goto(`/#/pagesA/odd_job_info?id=${(await sampleIds(page.request)).task}`)

  await tap(page, '申请接单')
  await tap(page, '是')
  // Waits until the form is filled in, so that the submission gets as far as the check instead of
  // stopping at an empty field.
  await expect(page.getByRole('textbox', { name: '联系地址' })).toHaveValue('水渡口1号')
  const check = '**/dedozoda.gig_agreement/check'
  const release = await holdRequests(page, check)
  const answered = page.waitForResponse(check)
  await tap(page, '提交申请')
  // Closes the first form while its check is held, then opens a second one with the other answer.
  // The response released below therefore belongs to a form that is gone, while another one stands
  // in its place.
  await tap(page, '关闭')
  await tap(page, '申请接单')
  await tap(page, '否')
  release()
  await answered
  // These steps work only if the second form is still open and usable. They also give an enrolment
  // wrongly set off by the old check time to be recorded before the list is compared.
  await page.getByRole('textbox', { name: '联系电话' }).fill(newNumber())
  await tap(page, '验证码')
  await expect(page.getByText('60s')).toBeVisible()
  expect(sent).toEqual([])
})

test('the second tap of a double tap does not press a button that the first one has brought up', async ({ page }) => {
  await signInReady(page)
  await page.goto('/#/pages/user/wallet')
  const way = (await page.getByRole('button', { name: '提现', exact: true }).boundingBox())!
  // The centre of the button in page coordinates: a left edge of 100 and a width of 60 give 130.
  // It is computed once, because the second tap must hit the same spot even though the screen has
  // changed.
  const place = [way.x + way.width / 2, way.y + way.height / 2] as const
  // Stops the clock: both taps belong to one double tap, however slow the page is.
  await page.evaluate(() => {
    // The assignment puts an own property on `performance` that hides the inherited method, so the
    // time read here is returned until the property is deleted.
    const now = performance.now()
    performance.now = () => now
  })
  await page.mouse.click(...place)
  const withdraw = page.getByRole('button', { name: /立即提现/ })
  await expect(withdraw).toBeVisible()
  // Clicks by coordinates, not through a locator, so that it lands on whatever is now at that
  // place.
  await page.mouse.click(...place)
  await rendered(page)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // Uncovers the inherited method again, and time moves on. The tap that follows is then a
  // separate one and has to work, which shows that the button was only shielded from the double
  // tap.
  await page.evaluate(() => Reflect.deleteProperty(performance, 'now'))
  // The position counts from the corner of this button; its x is half the width of the first one,
  // so 30 if that was 60 wide.
  await withdraw.click({ position: { x: place[0] - way.x, y: 10 } })
  await expect(page.getByRole('dialog', { name: '申请提现' })).toBeVisible()
})

test('a picture that is still uploading is not sent for the next user who signs in', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pagesA/feedback')
  const stored: string[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('common/upload')) stored.push(request.postData() ?? '')
  })
  let fail = () => {}
  // The executor runs at once, so `fail` already resolves the promise when the route is set up.
  // The empty function above only gives the variable a value before that.
  const failed = new Promise<void>((resolve) => (fail = resolve))
  // Uploads hang here until `fail` is called and are aborted from then on, the next user's
  // included. The picture of the next user is then expected through `common/upload`, which is the
  // request being recorded.
  await page.route('**/storage', (route) => failed.then(() => route.abort()))
  const add = page.getByRole('button', { name: '添加图片' })
  const sending = page.waitForRequest('**/storage')
  await chooseFiles(add, picture('the first one’s'))
  await sending

  await page.evaluate(() => localStorage.removeItem('userinfo'))
  // Browsers send a storage event only to other documents, never to the one that made the change.
  // Dispatching it by hand makes this page react as if the user had signed out in another tab.
  await page.evaluate(() => dispatchEvent(new StorageEvent('storage', { key: 'userinfo' })))
  await enterLogin(page, newNumber())
  await expect(page.locator('.screen')).toHaveCount(1)
  // The old upload fails only now, when the next user is signed in. If the app still went on with
  // it, the first picture would be sent in that user's session.
  fail()
  await page.evaluate(() => (location.hash = '/pagesA/feedback'))
  await chooseFiles(add, picture('the next one’s'))
  // One request is expected in all. A first picture sent after the failure would either come first
  // in the list or raise the count.
  await expect.poll(() => stored.length).toBe(1)
  expect(stored[0]).toContain('the next one’s')
})

test.describe('at work', () => {
  test.use({ geolocation: { latitude: 33.61, longitude: 119.02 }, permissions: ['geolocation'] })

  test('a punch counts for the employer that was selected, and the next one has to wait for its result', async ({ page }) => {
    const person = await signInReady(page)
    for (const name of ['淮安云仓物流有限公司', '淮安晨光食品有限公司'])
      await employ(page, await createCompany(page, name), person)
    // Runs before the scripts of the page on the next load. It delays each position request until
    // the test dispatches `located`, so the test decides how long the search for the position
    // takes.
    await page.addInitScript(() => {
      // Bound to its object, because the browser's method throws when it is called without it.
      const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation)
      navigator.geolocation.getCurrentPosition = (...wish) => addEventListener('located', () => find(...wish), { once: true })
    })
    const employers = '**/dedozoda.employment/my_employment'
    // Makes the first load of the employers fail, so the screen has to recover through its reload
    // button. The route is removed before that button is tapped.
    await page.route(employers, (route) => route.abort())
    await page.goto('/#/pages/user/attendance')
    await expect(page.getByRole('button', { name: '重新加载' })).toBeVisible()
    await page.unroute(employers)
    await tap(page, '重新加载')
    const employer = page.getByRole('button', { name: '切换考勤企业' })
    // The button holds more than the name, so only its first line is kept for the comparison at
    // the end.
    const chosen = (await employer.innerText()).split('\n')[0]!
    const punch = page.getByRole('button', { name: /上班打卡/ })
    await punch.click()
    // Still waiting for the position: switching now would leave open which employer the punch is
    // for.
    await expect(employer).toBeDisabled()

    const letPunch = await holdRequests(page, '**/dedozoda.attendance/punch')
    const sent = page.waitForRequest('**/dedozoda.attendance/punch')
    await page.evaluate(() => dispatchEvent(new Event('located')))
    await sent
    // Set before the punch is let through, because its success makes the screen load the day
    // again, and that request must not slip past.
    const release = await holdRequests(page, '**/dedozoda.attendance/today')
    letPunch()
    await expect(toast(page)).toHaveText('打卡成功')
    // The punch has succeeded but the day is not loaded yet. Another punch has to wait for it,
    // while the employer may be switched again.
    await expect(punch).toBeDisabled()
    await expect(employer).toBeEnabled()
    release()
    // The digit after the space tells a recorded punch from the earlier label, as in 上班 8:30.
    await expect(page.getByRole('button', { name: /^上班 \d/ })).toBeEnabled()
    await expect(employer).toContainText(chosen)
  })

  test('a leave request on its way is not sent again after switching forms, and shows in the list once filed', async ({
    page,
  }) => {
    const person = await signInReady(page)
    await employ(page, await createCompany(page, '淮安云仓物流有限公司'), person)
    await page.goto('/#/pages/user/work_apply')
    await expect(page.getByText('事假')).toBeVisible()
    for (const date of ['开始日期', '结束日期']) {
      await page.getByRole('button', { name: date }).click()
      await tap(page, '确认')
    }
    await page.getByLabel('请假天数').fill('1')
    await page.getByLabel('请假原因').fill('家中有事')
    const send = page.getByRole('button', { name: '提交申请' }).last()
    const release = await holdRequests(page, '**/dedozoda.leave_apply/apply')
    const filed = page.waitForRequest('**/dedozoda.leave_apply/apply')
    await send.click()
    await filed
    // Switches to the other form and back while the request is held. The second click on the
    // button must find that the first request is still running.
    await tap(page, '加班')
    await tap(page, '请假')
    await send.click()
    await page.getByRole('tab', { name: '我的记录' }).click()
    // The list is opened before the request is let through, so the entry checked below can only
    // come from an update after the filing.
    await expect(page.getByText('暂无记录')).toBeVisible()
    release()
    await expect(toast(page)).toHaveText('申请已提交')
    await expect(page.getByText('家中有事')).toBeVisible()
    // Asks the service itself, since a list on the screen could hide a second entry.
    expect((await call(page, person, 'leave_apply/my_list')).list).toHaveLength(1)
  })
})

test('a company that leaves the wizard while it is saving sees no dialog, but the review’s status', async ({ page }) => {
  const company = await signUp(page)
  const names = { company_name: '苏州新桥精密制造有限公司', personal_realname: '顾明', operator_name: '顾明' }
  await call(page, company, 'enterprise/audit', { ...names, license_no: '91320500MA1XQ8888K', intro: '精密零件制造。' })
  // The company has to be certified first: only then can the status change from certified to under
  // review by the save below.
  await page.request.post(`/operator/certifications/${company.mobile}/approve`)
  await page.goto('/#/pages/company/enterprise_auth')
  await tap(page, '修改企业信息')
  await page.getByRole('button', { name: '展示' }).click()
  const release = await holdRequests(page, '**/dedozoda.enterprise/audit')
  const sent = page.waitForRequest('**/dedozoda.enterprise/audit')
  await tap(page, '保存修改')
  await sent
  await page.getByRole('button', { name: '方式' }).click()
  await page.goBack()
  await expect(page.locator('.screen')).toHaveCount(2)
  // The old status is checked before the release, so the change to 审核中 has to come from the
  // response that arrives after the wizard was left.
  await expect(page.getByRole('heading', { name: '企业已认证' })).toBeVisible()
  release()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
})

test('the result of a request shows on the screen below if its own screen was closed meanwhile', async ({ page }) => {
  // Unlike `leaveDuring`, it expects an effect. `before` must be visible while the request is
  // still held, which proves that the new text the caller waits for was not there already.
  async function leaveWhileSending(name: string, endpoint: string, before: string) {
    const release = await holdRequests(page, `**/dedozoda.${endpoint}`)
    const sent = page.waitForRequest(`**/dedozoda.${endpoint}`)
    await tap(page, name)
    await sent
    await page.goBack()
    await expect(page.getByText(before)).toBeVisible()
    release()
  }
  // Keeps what follows the first three characters of the new number: 13912345678 would become
  // 13812345678.
  const person = await signIn(page, `138${newNumber().slice(3)}`)
  await page.goto('/#/pagesA/privacy_business')
  await tap(page, '添加屏蔽公司')
  await page.getByPlaceholder('输入搜索的内容...').fill('酒店')
  await page.getByRole('checkbox', { name: '淮安运河酒店' }).click()
  await leaveWhileSending('屏蔽所选公司（1个）', 'company/set_blacklist_company', '已屏蔽公司（共0个）')
  await expect(page.getByText('已屏蔽公司（共1个）')).toBeVisible()

  const form = { username: '王小明', mobile: person.mobile, idcard: '320801199001011234' }
  await call(page, person, 'task/submit_manual_auth', { ...form, id_card_front: 'a.png', id_card_back: 'b.png' })
  // A refused request gives the screen below a reason to show, which serves as the old state until
  // the second submission is answered.
  await page.request.post(`/operator/real-names/${person.mobile}/refuse`, { form: { text: '照片不清晰' } })
  await page.evaluate(() => (location.hash = '/pages/user/real_name_auth'))
  await tap(page, '人工审核')
  for (const side of ['身份证人像面', '身份证国徽面']) await chooseFiles(page.getByRole('button', { name: side }), picture(side))
  await leaveWhileSending('提交人工审核', 'task/submit_manual_auth', '未通过原因：照片不清晰')
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
})
