/*
 * Plays both sides of the gig hall, employers who publish and pay for tasks and workers who enrol,
 * through the screens of one browser page. What a test doesn't examine itself is prepared with
 * requests to the server: call acts for a given account, and the /operator addresses approve tasks
 * or certify people and companies. The order matters, since a task is created, paid and approved
 * before workers look for it. Several tests change data on the server while a screen is open, to
 * check that the screen catches up. Double clicks stand for impatient taps, and aborted requests
 * for a bad connection.
 */
import { expect, test, type Page } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { button, comeBack, reopen, row, screen, toast } from './page'
import {
  call,
  createCompany,
  endSession,
  enterLogin,
  fund,
  newName,
  newNumber,
  createReadyPerson,
  signIn,
  signInReady,
  signUp,
  signUpCertified,
  taskForm as form,
} from './sign-in'

// The coordinates lie in 淮安市, the city that the publishing test finds in its district row without
// having chosen one.
test.use({ geolocation: { latitude: 33.61, longitude: 119.02 }, permissions: ['geolocation'] })

const info = (page: Page) => screen(page, 'pagesA/odd_job_info')

/** Creates a paid and approved task, so that workers can find it. */
async function createTask(page: Page) {
  // A fresh name lets a test search the hall for this task without meeting those of other tests.
  const name = newName(form.name)
  const employer = await createCompany(page, '淮安年货有限公司')
  // The money has to be there before the order, which is paid from the balance; approval comes
  // last.
  await fund(page, employer, '400')
  const { task_id } = await call(page, employer, 'task/add', { ...form, name })
  await call(page, employer, 'task_pay/create_order', { task_id, method: 'balance' })
  await page.request.post(`/operator/tasks/${task_id}/approve`)
  return { employer, task_id, name }
}
const agreeToTerms = async (page: Page) => {
  await page.getByRole('checkbox', { name: '我已阅读并同意以上协议内容' }).click()
  // The pattern accepts the label with or without a space between its two characters, and its
  // anchors keep out longer labels such as 同意并继续.
  await page.getByRole('button', { name: /^同 ?意$/ }).click()
}

test('an employer publishes a task for two workers, cancels the Alipay payment, and pays from the wallet', async ({ page }) => {
  const company = await signUpCertified(page)
  // Exactly the price of the task, two workers at 200 each, so the wallet must be empty at the
  // end.
  await fund(page, company, '400')
  await page.goto('/#/pagesA/odd_job_center')
  await page.getByRole('button', { name: '发布' }).click()
  await agreeToTerms(page)
  await expect(toast(page)).toHaveText('协议已确认')

  const name = newName('周末搬家')
  await page.getByLabel('需求标题').fill(name)
  await row(page, '工种').click()
  await page.getByRole('button', { name: '搬运装卸' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '提交' }).click()
  // Both ways of closing the dialog, its button and the browser's back, must discard the tap on
  // the type and keep the submitted choice. Going back may close only the dialog, as the form is
  // needed afterwards.
  for (const close of [() => page.getByRole('button', { name: '关闭' }).click(), () => page.goBack()]) {
    await row(page, '工种').click()
    await page.getByRole('dialog').getByRole('button', { name: '搬运装卸' }).click()
    await close()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(row(page, '工种')).toHaveText('搬运装卸')
  }
  // In this mode the total is derived: 200 per person × 2 workers = 400. The number of workers is
  // left out at first to see the form refuse it.
  await page.getByRole('button', { name: '人均金额' }).click()
  await page.getByLabel('人均金额(元)').fill('200')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(toast(page)).toHaveText('请填写招聘人数')
  await page.getByLabel('招工人数').fill('2')
  await expect(page.getByText('¥400.00 元（总计）')).toBeVisible()
  await expect(row(page, '工作区/县')).toContainText('淮安市')
  await page.getByLabel('详细地址').fill('翔宇大道18号')
  await row(page, '开始工作日期').click()
  await page.getByRole('button', { name: '提交开始日期' }).click()
  // The Swedish locale writes a date as year-month-day with leading zeros, the form shown in the
  // row.
  await expect(row(page, '开始工作日期')).toContainText(new Date().toLocaleDateString('sv'))
  // This name hides the task's name inside the loop only; the task's is needed again at the end.
  // The row's label has 每日 in front, the button's doesn't.
  for (const name of ['上班时间', '下班时间']) {
    await row(page, `每日${name}`).click()
    await page.getByRole('button', { name: `提交${name}` }).click()
  }
  await page.getByPlaceholder('请输入').last().fill('把家具从三楼搬到车上。')
  // Starts waiting before the click. The new task's id is known only from this response, and the
  // approval below needs it.
  const added = page.waitForResponse((reply) => reply.url().endsWith('task/add') && reply.request().method() === 'POST')
  // The first two requests for the bank details fail. They must still appear once bank transfer is
  // chosen, so the app has to ask again.
  await page.route('**/dedozoda.common/corporate', (route) => route.abort(), { times: 2 })
  await page.getByRole('button', { name: '提交' }).dblclick()
  const { task_id } = (await (await added).json()).data

  await expect(page.getByText('2人 × 人均¥200.00 = 总金额¥400.00')).toBeVisible()
  await page.getByRole('radio', { name: /对公转账/ }).click()
  await expect(page.getByText('开户账号')).toBeVisible()
  await page.getByRole('radio', { name: /支付宝/ }).click()
  await page.getByRole('button', { name: '立即支付 ¥400.00' }).click()
  // A cancelled payment must leave the order open, so that another method can be chosen on the
  // same screen.
  await page.getByRole('menu').getByText('取消').click()
  await expect(toast(page)).toHaveText('支付未完成')
  await page.getByRole('radio', { name: /余额：¥400.00/ }).click()
  // Set up before paying: the hall must request its list anew after the payment instead of showing
  // the old one.
  const refreshed = page.waitForRequest(/task\/index/)
  await page.getByRole('button', { name: '立即支付 ¥400.00' }).dblclick()
  await refreshed
  await expect(screen(page, 'pagesA/odd_job_center')).toBeVisible()

  const { wallet } = await call(page, company, 'wallet/balance')
  expect(Number(wallet.balance)).toBe(0)
  await page.request.post(`/operator/tasks/${task_id}/approve`)
  await page.getByRole('tab', { name: '最新' }).click()
  await page.getByRole('button', { name: '区域' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '不限' }).click()
  // Choosing 不限 is sent as district -1, which lifts the restriction to the district.
  const everywhere = page.waitForRequest(/task\/index.*district_id=-1/)
  await page.getByRole('button', { name: '确认' }).click()
  await everywhere
  await expect(screen(page, 'pagesA/odd_job_center').getByRole('link', { name })).toHaveCount(1)
})

test('a worker enters their profile, enrols a relative after a wrong SMS code, and then themselves', async ({ page }) => {
  const { employer, task_id, name } = await createTask(page)
  const worker = await signInReady(page)
  await page.goto('/#/pagesA/odd_job_center')
  await page.getByPlaceholder('搜索您要找的零工').fill(name)
  await page.getByRole('button', { name: '搜索' }).click()
  // The end anchor requires task_hire to be the only key asked for.
  const templates = page.waitForRequest(/subscribe_templates\?keys=task_hire$/)
  await screen(page, 'pagesA/odd_job_center').getByRole('button', { name: '查看详情' }).click()
  await templates
  await expect(info(page).getByText('（申请接单后可查看）')).toBeVisible()

  const apply = page.getByRole('button', { name: '申请接单', exact: true })
  // The worker has no gig profile yet, so the first tap leads to the form for it and not to an
  // application.
  await apply.click()
  await page.getByRole('button', { name: '去完善' }).click()
  await page.getByRole('button', { name: '同意并继续' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  // An incomplete form is refused with a message that begins with 请; the name is already filled
  // in.
  await expect(toast(page)).toHaveText(/^请/)
  await expect(page.getByLabel('姓名')).toHaveValue('王小明')
  // Both rows are filled level by level, province, city, district, because a level's options
  // depend on the one above.
  for (const name of ['所在区/县', '工作区域']) {
    await row(page, name).click()
    for (const part of ['江苏省', '淮安市', '清江浦区']) await page.getByRole('option', { name: part }).click()
  }
  await page.getByLabel('详细地址').fill('水渡口1号')
  await row(page, '从事工种').click()
  await page.getByRole('option', { name: '搬运装卸' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(toast(page)).toHaveText('保存成功')
  await page.goBack()

  await apply.click()
  // 否 means that the application is for somebody else. The double click must not upset the form
  // that opens.
  await page.getByRole('button', { name: '否' }).dblclick()
  // The keys are the labels of the text fields. The code 0000 is wrong on purpose; 1234 is
  // accepted below.
  const relative = {
    姓名: '王大山',
    身份证号: '320801196001011234',
    联系电话: newNumber(),
    联系地址: '水渡口1号',
    验证码: '0000',
  }
  for (const [name, value] of Object.entries(relative)) await page.getByRole('textbox', { name }).fill(value)
  await page.getByRole('button', { name: '验证码' }).click()
  await expect(page.getByText('60s')).toBeVisible()
  await page.getByLabel('经验描述').fill('搬过十年家')
  await page.getByRole('button', { name: '提交申请' }).click()
  await page.getByRole('button', { name: '去查看' }).click()
  // Agreeing also sends the application: the error about the code appears without another press of
  // the submit button. The form must keep its entries, so that only the code has to be corrected.
  await agreeToTerms(page)
  await expect(toast(page)).toHaveText('验证码错误')
  await expect(page.getByLabel('姓名')).toHaveValue('王大山')
  await page.getByLabel('验证码').fill('1234')
  await page.getByRole('button', { name: '提交申请' }).dblclick()
  await expect(page.getByRole('button', { name: '已申请' })).toBeDisabled()

  // After a reload the worker can apply again, since so far only the relative is enrolled.
  await page.reload()
  await apply.click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(page.getByLabel('姓名')).toHaveValue('王小明')
  await page.getByRole('button', { name: '提交申请' }).click()
  // Shown once the worker has enrolled themselves; before, the page only said that details follow
  // an application.
  await expect(page.getByText(employer.mobile)).toBeVisible()

  const { token } = employer
  const asked = await page.request.get(`/api/dedozoda/task/enroll_list?task_id=${task_id}&page=1&pagesize=10`, {
    headers: { token },
  })
  const names = (await asked.json()).data.data.map(({ username }: { username: string }) => username)
  // The later application comes first. The exact comparison also shows that the double click
  // enrolled the relative only once.
  expect(names).toEqual(['王小明', '王大山'])
  expect(worker.id).toBeTruthy()
})

test('a worker who has meanwhile enrolled on another device is told so, and the page is updated', async ({ page }) => {
  const { task_id } = await createTask(page)
  const worker = await signInReady(page)
  // Used for the stored profile and for the application from the other device, so both describe
  // the same person.
  const profile = { username: '王小明', gender: 1, mobile: worker.mobile, idcard: '320801199001011234', address: '1号' }
  await call(page, worker, 'task/add_intention', { ...profile, category_id: 1, fav_district_id: 8871, district_id: 8871 })
  await call(page, worker, 'gig_agreement/agree', { type: 'worker' })
  // Two requests fail, and the first tap reports it. The second tap must ask again rather than
  // keep the failure.
  await page.route('**/dedozoda.task/my_intention', (route) => route.abort(), { times: 2 })
  await page.goto(`/#/pagesA/odd_job_info?id=${task_id}`)
  const enrol = page.getByRole('button', { name: '申请接单', exact: true })
  await enrol.click()
  await expect(toast(page)).toHaveText('网络错误')
  await enrol.click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(page.getByLabel('联系地址')).toHaveValue('1号')
  // Enrols behind the page's back while its form is open, so the form's own submission comes
  // second and is refused.
  await call(page, worker, 'task/enroll', { ...profile, type: 'self', task_id })
  await page.getByRole('button', { name: '提交申请' }).click()
  await expect(toast(page)).toHaveText('已报名或已邀请，请勿重复操作')
  await expect(page.getByRole('button', { name: '已申请' })).toBeDisabled()
})

test('a user who has to sign in sees no other dialog', async ({ page }) => {
  await page.goto('/#/pagesA/odd_job_center')
  await page.getByRole('button', { name: '切换雇主' }).click()
  // The locator must match a single element, so a second dialog open at the same time would fail
  // this check.
  await expect(page.getByRole('alertdialog')).toContainText('请先登录')
  await page.getByRole('button', { name: '立即登录' }).click()
  await expect(screen(page, 'pagesA/login')).toBeVisible()

  const worker = await signInReady(page)
  await reopen(page, `/pagesA/odd_job_info?id=${(await sampleIds(page.request)).task}`)
  // The session ends while the task is open. After the login the worker must be back at this task,
  // not on a start screen.
  await endSession(page, 'task/my_intention')
  await page.getByRole('button', { name: '申请接单', exact: true }).click()
  await enterLogin(page, worker.mobile)
  await expect(page.getByRole('button', { name: '申请接单', exact: true })).toBeVisible()
})

test('an employer who has published a task can search for workers, and invites one', async ({ page }) => {
  // A fresh name, so that the employer's search finds this worker and nobody else.
  const username = newName('王小川')
  const worker = await createReadyPerson(page, username)
  const profile = { username, gender: 1, mobile: worker.mobile, idcard: '320801199001011234', address: '1号' }
  await call(page, worker, 'task/add_intention', { ...profile, category_id: 1, fav_district_id: 8871, district_id: 8871 })

  const company = await signUpCertified(page)
  await fund(page, company, '400')
  await page.goto('/#/pagesA/odd_job_center')
  // Runs twice: before the first task it must end in a refusal, and after the task is approved it
  // must open the list of workers.
  const change = async () => {
    await page.getByRole('button', { name: '切换雇主' }).click()
    await page.getByRole('button', { name: '确定' }).click()
  }
  await change()
  await expect(page.getByRole('alertdialog')).toContainText('您还没有发布过零工任务')
  await page.getByRole('button', { name: '取消' }).click()
  const { task_id } = await call(page, company, 'task/add', { ...form, name: '清点库存' })
  await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })
  await page.request.post(`/operator/tasks/${task_id}/approve`)
  await change()

  await page.getByPlaceholder('搜索您要找的零工').fill(username)
  await page.getByRole('button', { name: '搜索' }).click()
  await page.locator('article', { hasText: username }).click()
  await page.getByRole('button', { name: '邀请接单' }).click()
  await page.getByRole('button', { name: /清点库存/ }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(toast(page)).toHaveText('邀请成功')
  const { token } = worker
  const mine = await page.request.get('/api/dedozoda.task/task_enroll_list?page=1&pagesize=10', { headers: { token } })
  // Asks the server as the worker: the invitation has to be in their own list of applications,
  // marked by its memo.
  expect((await mine.json()).data.data[0]).toMatchObject({ memo: '[invite]' })
})

// Makes two tests of one body. One relies on the notice sent to the open page, the other cuts the
// WebSocket and relies on the return to the app.
for (const way of ['gets the notice', 'returns to the app'] as const)
  test(`a company that is certified while a worker’s page is open can contact the worker once it ${way}`, async ({ page }) => {
    // Without a connection no notice arrives.
    if (way === 'returns to the app') await page.routeWebSocket(/./, () => {})
    // Signed up but not certified, so the first attempt to talk is refused.
    const company = await signUp(page)
    const { gigWorker } = await sampleIds(page.request)
    await page.goto(`/#/pagesA/odd_person_info?id=${gigWorker}`)
    const talk = page.getByRole('button', { name: '沟通', exact: true })
    await talk.click()
    await expect(toast(page)).toHaveText('认证未通过')
    await page.request.post(`/operator/companies/${company.mobile}/certify`, { form: { text: '淮安新店有限公司' } })
    if (way === 'returns to the app') await comeBack(page)
    // Waits for the button to lose its disabled look before tapping, or the tap could come before
    // the new status arrives.
    await expect(talk).not.toHaveClass(/off/)
    await talk.click()
    await expect(screen(page, 'pagesA/chat')).toBeVisible()
  })

test('a person who is verified while writing a task goes on to publish it', async ({ page }) => {
  const { mobile } = await signIn(page)
  await page.goto('/#/pagesA/publish_odd_job')
  await expect(page.getByText('请先进行实名认证，再发布需求')).toBeVisible()
  // The verification happens on the server while the form stays open. The next submit must use the
  // new status without a reload.
  await page.request.post(`/operator/people/${mobile}/prepare`, { form: { text: '王小明' } })
  await button(page, '提交').click()
  await expect(page.getByText('雇主免责协议')).toBeVisible()
})

test('a task that fails to load can’t be edited until it is loaded again', async ({ page }) => {
  const company = await signUpCertified(page)
  // 100.00 doesn't divide evenly by three: 33.33 × 3 is 99.99. Switching the price mode there and
  // back must not replace the stored total, so 100.00 is expected in the request.
  const shared = { price_mode: 1, plan_count: 3, total_budget: '100.00', per_person_budget: '33.33' }
  // The hour has a single digit and the minutes are 07; confirming the picker untouched must give
  // 09:00.
  const { task_id } = await call(page, company, 'task/add', { ...form, ...shared, checkin_time: '9:07' })
  const url = `**/dedozoda.task/edit/id/${task_id}`
  // Fails once, so the retry reaches the server. Loading and saving share this address, which is
  // why the wait below also checks for POST.
  await page.route(url, (route) => route.fulfill({ json: { code: 0, msg: '服务繁忙', data: null } }), { times: 1 })
  await reopen(page, `/pagesA/publish_odd_job?id=${task_id}`)
  // Without loaded data there must be no submit button, or empty fields could overwrite the stored
  // task.
  await expect(page.getByRole('button', { name: '提交' })).toHaveCount(0)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByLabel('需求标题')).toHaveValue(form.name)
  for (const mode of ['人均金额', '总金额']) await page.getByRole('button', { name: mode, exact: true }).click()
  await page.getByLabel('详细地址').fill('新址1号')
  await row(page, '报到时间').click()
  await page.getByRole('button', { name: '确认报到时间' }).click()
  await expect(page.getByRole('button', { name: /^报到时间/ })).toContainText('09:00')
  const sent = page.waitForRequest((request) => request.url().endsWith(`edit/id/${task_id}`) && request.method() === 'POST')
  await page.getByRole('button', { name: '提交' }).click()
  expect((await sent).postDataJSON()).toMatchObject({ id: Number(task_id), address: '新址1号', total_budget: '100.00' })
  await expect(page.getByRole('alertdialog')).toContainText('修改成功')
})

test('a list that failed to load is requested again by its form row; a double tap on the consent sends one request', async ({
  page,
}) => {
  await signInReady(page)
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  // Fails without a limit until unrouteAll, so the list of job types is still missing when the
  // form has opened.
  await page.route('**/dedozoda.common/task_category', (route) => route.abort())
  await page.goto('/#/pages/user/individual_registration')
  await page.getByRole('button', { name: '同意并继续' }).dblclick()
  // Waits for the filled form before counting, so that the request it depends on has been
  // recorded.
  await expect(page.getByLabel('姓名')).toHaveValue('王小明')
  expect(asked.filter((url) => url.endsWith('my_intention'))).toHaveLength(1)
  await page.unrouteAll()
  // Tapping the row must request the list again, now that the block is gone.
  await row(page, '从事工种').click()
  await page.getByRole('option', { name: '搬运装卸' }).click()
  await expect(row(page, '从事工种')).toContainText('搬运装卸')
})

test('an employer pays for a task on its payment screen, with WeChat Pay', async ({ page }) => {
  const company = await signUpCertified(page)
  // Overrides the sample task with one worker for 200. Saving the unchanged sample later raises it
  // to two workers and 400.
  const { task_id } = await call(page, company, 'task/add', { ...form, plan_count: 1, total_budget: '200.00' })
  await reopen(page, `/pagesA/task_deposit_pay?task_id=${task_id}`)
  await expect(page.getByRole('button', { name: '立即支付 ￥200.00' })).toBeVisible()
  // A colleague raises the number of workers while the app is in the background.
  await call(page, company, `task/edit/id/${task_id}`, form)
  // Coming back must refresh the amount: pay looks for the button with 400, not 200.
  await comeBack(page)
  // Goes through the confirmation and the simulated payment menu, where the caller names the entry
  // to choose. It can be repeated as long as the task is unpaid.
  const pay = async (outcome: string) => {
    await page.getByRole('button', { name: '立即支付 ￥400.00' }).click()
    await expect(page.getByRole('alertdialog')).toContainText('任务总金额：￥400.00，点击确定拉起微信支付')
    await page.getByRole('button', { name: '确定' }).click()
    await page.getByRole('menu').getByText(outcome, { exact: true }).click()
  }
  await page.getByRole('radio', { name: /企业钱包余额/ }).click()
  // The money arrives after the screen has read the balance. The payment is refused on the old
  // figure, and the refusal must bring the new one, 400, onto the screen.
  await fund(page, company, '400')
  await page.getByRole('button', { name: '立即支付' }).click()
  await expect(toast(page)).toHaveText('企业钱包余额不足')
  await expect(page.getByText('企业钱包余额：￥400.00')).toBeVisible()
  await page.getByRole('radio', { name: /微信支付/ }).click()
  await pay('取消')
  await expect(toast(page)).toHaveText('支付未完成')
  await pay('模拟：支付成功')
  await expect(page.getByText('￥200.00/人')).toHaveCount(0)
  // The wallet still holds 400, so a lack of money can't be what stops a second order: the task is
  // already paid.
  expect(await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })).toBeFalsy()
})

test('the payment dialog shows the current amount after the task was changed elsewhere', async ({ page }) => {
  const company = await signUpCertified(page)
  const { task_id } = await call(page, company, 'task/add', { ...form, plan_count: 1, total_budget: '200.00' })
  await page.goto('/#/pagesA/odd_job_manage')
  await page.getByRole('button', { name: '去支付' }).click()
  // This dialog writes the narrow yen sign, while the payment screen uses the full-width one; the
  // labels must match exactly.
  await expect(page.getByRole('button', { name: '立即支付 ¥200.00' })).toBeVisible()
  await call(page, company, `task/edit/id/${task_id}`, form)
  // The dialog stays open throughout, so the amount in it must be replaced in place.
  await comeBack(page)
  await expect(page.getByRole('button', { name: '立即支付 ¥400.00' })).toBeVisible()
})

test('a worker enrols somebody else on a screen opened by its address, after reading the agreement again', async ({ page }) => {
  const { employer, task_id } = await createTask(page)
  const worker = await signInReady(page)
  const profile = { username: '王小明', gender: 1, mobile: worker.mobile, idcard: '320801199001011234', address: '1号' }
  await call(page, worker, 'task/add_intention', { ...profile, category_id: 1, fav_district_id: 8871, district_id: 8871 })
  await call(page, worker, 'gig_agreement/agree', { type: 'worker' })
  // The JSON is encoded to survive as one parameter. Opened this way, the screen has no task page
  // beneath it, yet it must close after the final dialog.
  await reopen(page, `/pages/user/odd_job_apply?param=${encodeURIComponent(JSON.stringify({ type: 'other', task_id }))}`)
  const submit = page.getByRole('button', { name: '提交' })

  await page.getByLabel('姓名').fill('王大山')
  await page.getByRole('button', { name: '验证码' }).click()
  // A code can't be requested before there is a number to send it to.
  await expect(toast(page)).toHaveText('手机号不得为空')
  await page.getByLabel('联系电话').fill(newNumber())
  await page.getByRole('button', { name: '验证码' }).click()
  await expect(page.getByText('60s')).toBeVisible()
  // Three digits are stopped by the check on length, before the server judges the code.
  await page.getByLabel('验证码').fill('123')
  await submit.click()
  await expect(toast(page)).toHaveText('验证码四位数')
  await page.getByLabel('验证码').fill('1234')
  await page.getByLabel('经验描述').fill('盘过仓库')
  await submit.click()
  // The agreement was already accepted through the server above, but an application for somebody
  // else still asks to read it.
  await page.getByRole('button', { name: '去查看' }).click()
  await agreeToTerms(page)
  await page.getByRole('alertdialog').getByRole('button').click()
  await expect(submit).toHaveCount(0)

  const { token } = employer
  const asked = await page.request.get(`/api/dedozoda/task/enroll_list?task_id=${task_id}&page=1&pagesize=10`, {
    headers: { token },
  })
  // Arrays must agree in length here, so the list holds this one application and none for the
  // worker.
  expect((await asked.json()).data.data).toMatchObject([{ username: '王大山', type: 'other', experience: '盘过仓库' }])
})

test('an employer can switch back to the worker’s view while the list of workers is still loading', async ({ page }) => {
  const company = await signUpCertified(page)
  // Switching to the employer's view requires a published task; this one is neither paid nor
  // approved.
  await call(page, company, 'task/add', form)
  // Neither answers nor passes on the request, so the list of workers stays loading for the whole
  // test.
  await page.route('**/dedozoda.task/resume?*', () => {})
  await page.goto('/#/pagesA/odd_job_center')
  for (const way of ['切换雇主', '切换零工']) {
    await page.getByRole('button', { name: way }).click()
    await page.getByRole('button', { name: '确定' }).click()
  }
  // The tasks must appear although the other list never arrives, so the pending request may not
  // block the switch.
  await expect(screen(page, 'pagesA/odd_job_center').getByRole('button', { name: '查看详情' }).first()).toBeVisible()
})
