/*
 * Plays the company's side of insurance, dispatch and job offers in the browser, and checks the
 * outcome on the screen or by asking the service. Each test creates the person before the company
 * and then opens the company's screens in `page`, while calls to the service name the account they
 * are made for. The ids returned by these preparations go into the addresses of the screens.
 * Submit buttons are often double-clicked, and the counts, balances or lists read afterwards show
 * whether the action took effect once.
 */
import { expect, test, type Page } from '@playwright/test'
import { chooseFiles, picture, toast, screen } from './page'
import { call, createCompany, employ, createJob, fund, createReadyPerson, signIn, signUpCertified } from './sign-in'

/**
 * Opens a date picker and confirms the value it proposes, without choosing one. Names match as
 * substrings here, so no other visible button may contain 确认 while the picker is open.
 */
async function pick(page: Page, label: string): Promise<void> {
  await page.getByRole('button', { name: label }).click()
  await page.getByRole('button', { name: '确认' }).click()
}

test('a company buys a policy and enters an existing one, and the employee can open both', async ({ page, context }) => {
  const person = await createReadyPerson(page, '陈晓雨')
  const company = await signUpCertified(page)
  const employment_id = await employ(page, company, person)

  await page.goto(`/#/pages/company/insurance_buy?employment_id=${employment_id}`)
  await page.getByRole('radio', { name: /短期意外险/ }).click()
  await page.getByRole('button', { name: '确认购买' }).click()
  // The wallet is still empty, so the first attempt is refused, and the same form must work once
  // money has been paid in.
  await expect(toast(page)).toHaveText('企业钱包余额不足，请先充值')
  await fund(page, company, '100')
  await page.getByRole('button', { name: '确认购买' }).dblclick()
  await expect(toast(page)).toHaveText('保险购买成功')
  // One policy costs 58, as 100 less 58 leaves 42.00. The double click has thus been charged once.
  expect((await call(page, company, 'wallet/balance')).wallet.balance).toBe('42.00')

  await page.goto(`/#/pages/company/emp_insurance?employment_id=${employment_id}`)
  // Limited to one screen, because other screens can stay in the document beneath it and have
  // articles of their own.
  const policies = screen(page, 'pages/company/emp_insurance').locator('article')
  await expect(policies).toHaveCount(1)
  await page.getByRole('button', { name: '+ 新增保险' }).click()
  await pick(page, '保障开始日期')
  await pick(page, '保障结束日期')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(toast(page)).toHaveText('请上传保险图片')
  // Two pictures, so that the viewer the employee opens at the end has something to count.
  await chooseFiles(page.getByRole('button', { name: '可多张合并' }), [picture('one'), picture('two')])
  await page.getByRole('button', { name: '确定' }).dblclick()
  // The bought policy and one entered by hand; a double click that was sent twice would make
  // three.
  await expect(policies).toHaveCount(2)
  await expect(policies.filter({ hasText: '社保' }).getByRole('button', { name: '查看保单' })).toBeVisible()

  // A page made by the browser gets a context of its own, so the employee can be signed in while
  // the company's session in `page` stays as it is. The origin is passed on for the relative
  // addresses below.
  const hers = await context.browser()!.newPage({ baseURL: new URL(page.url()).origin })
  // Looks up the stored entry whose name contains `privacy`. The default keeps the destructuring
  // from throwing when there is none, but at least one origin must have stored something.
  const [{ name, value } = { name: '', value: '' }] = (await context.storageState()).origins[0]!.localStorage.filter((one) =>
    one.name.includes('privacy'),
  )
  // Has to be registered before the first load, so that the app finds the entry when it starts.
  // The pair is passed as an argument because the function runs in the browser and cannot see
  // variables of the test.
  await hers.addInitScript(([name, value]) => localStorage.setItem(name!, value!), [name, value])
  await signIn(hers, person.mobile)
  await hers.goto('/#/pages/user/insurance_policy')
  const own = screen(hers, 'pages/user/insurance_policy').locator('article')
  await expect(own).toHaveCount(2)
  await hers.getByRole('tab', { name: '保障中' }).click()
  // The locator is evaluated anew after the tab is chosen. The click needs exactly one such
  // button, so the tab must have narrowed the list to the policy with pictures.
  await own.getByRole('button', { name: '查看保单' }).click()
  await expect(hers.getByText(/^1 *\/ *2$/)).toBeVisible()
  await hers.close()
})

test('a policy’s dates are checked against the contract, and a failed upload does not enter it twice', async ({ page }) => {
  const person = await createReadyPerson(page)
  const company = await signUpCertified(page)
  const employment_id = await employ(page, company, person)
  await page.route('**/dedozoda.employment/company_detail', async (route) => {
    // Takes the real response and replaces only the contracts. With a start in 2099, the dates
    // proposed by the pickers fall before the contract, whatever day the test runs on.
    const { data } = await (await route.fetch()).json()
    const contracts = [{ id: 7, status: 3, start_date: '2099-01-01', end_date: '2099-12-31' }]
    await route.fulfill({ json: { code: 1, msg: '', data: { ...data, employment: { ...data.employment, contracts } } } })
  })
  await page.goto(`/#/pages/company/emp_insurance?employment_id=${employment_id}`)
  await page.getByRole('button', { name: '+ 新增保险' }).click()
  await pick(page, '保障开始日期')
  await pick(page, '保障结束日期')
  await chooseFiles(page.getByRole('button', { name: '可多张合并' }))
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('保险开始时间早于当前合同开始时间（2099-01-01）')
  // Closes the warning and keeps the form, so the dates, the picture and the button below are used
  // again.
  await page.getByRole('button', { name: '去修改' }).click()
  // The policy can still be entered, but its pictures cannot be stored. This separates the two
  // steps of one submission.
  await page.route('**/storage', (route) => route.fulfill({ status: 403 }))
  const sent = page.waitForRequest('**/dedozoda.insurance/buy')
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: '确认无误' }).click()
  // The dates were confirmed in spite of the warning, and the request has to say so, or the
  // service could not tell it from an unchecked one.
  expect((await sent).postDataJSON()).toMatchObject({ confirm_dates: 1, type: '3', status: '' })
  await expect(page.getByText('保险已新增，保单上传失败，请重试')).toBeVisible()
  await page.unroute('**/storage')
  // The second press has only the upload left to do. The count at the end would be 2 if it entered
  // the policy again.
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('button', { name: '查看保单' })).toBeVisible()
  await expect(screen(page, 'pages/company/emp_insurance').locator('article')).toHaveCount(1)
})

test('a company finds a person by mobile number, and dispatches them to another company', async ({ page }) => {
  const person = await createReadyPerson(page, '朱建军')
  const company = await signUpCertified(page)
  await createCompany(page, '淮安用工测试有限公司')
  await page.goto('/#/pages/company/dispatch_create')
  await page.getByRole('button', { name: '手机号直搜' }).click()
  await page.getByPlaceholder('请输入对方手机号').fill(person.mobile)
  await page.getByRole('button', { name: '查找' }).click()
  await page.getByRole('radio', { name: /朱建军/ }).click()
  await page.getByRole('button', { name: '下一步' }).click()
  // Nothing has been chosen yet, so the form has to refuse instead of sending a dispatch without a
  // company.
  await page.getByRole('button', { name: '提交派遣' }).click()
  await expect(toast(page)).toHaveText('请选择用工企业')
  await page.getByRole('button', { name: /用工企业/ }).click()
  await page.getByPlaceholder('搜索企业名称').fill('用工测试')
  await page
    .getByRole('button', { name: /淮安用工测试有限公司/ })
    .first()
    .click()
  await page.getByLabel('岗位').fill('拣货员')
  // Goes back one step and forward again with the form partly filled in. The position typed before
  // has to survive this, as the list read at the end contains it.
  await page.goBack()
  await page.getByRole('button', { name: '下一步' }).click()
  await page.getByLabel('薪资金额（元）').fill('5600')
  await page.getByRole('button', { name: '提交派遣' }).dblclick()
  await expect(toast(page)).toHaveText('派遣已发起')
  const query = { status: -1, keyword: '', type: '', page: 1, pagesize: 10 }
  const { list } = await call(page, company, 'employment/company_list', query)
  // Compares the whole list, so a second dispatch from the double click would fail the test as
  // well.
  expect(list.data).toEqual([expect.objectContaining({ position: '拣货员', work_company_name: '淮安用工测试有限公司' })])
})

test('a person is offered a job after an interview, and accepts', async ({ page }) => {
  const person = await createReadyPerson(page, '何静')
  const company = await signUpCertified(page)
  const job_id = await createJob(page, company)
  // An invitation to an interview needs the id of a resume, and the helper that creates the person
  // does not pass it on here.
  const { resume } = await readResume(page, person.token)
  const meeting = { date: '2026-12-30', time: '9:30', address: '一号仓', contact: '周经理', contact_phone: '13900000001' }
  const invited = { ...meeting, user_id: person.id, resume_id: resume.id, apply_id: '', job_id, contact_email: '', notice: '' }
  const { interview } = await call(page, company, 'job_interview/create_interview', invited)
  await call(page, person, `job_interview/multi_status/interview_id/${interview.id}`, { status: 2 })

  await page.goto(`/#/pages/company/send_offer?interview_id=${interview.id}`)
  await expect(screen(page, 'pages/company/send_offer').getByText('何静')).toBeVisible()
  await expect(page.getByLabel('岗位名称')).toHaveValue('分拣员')
  // An amount with a thousands separator is refused with the same message as a missing one, and
  // must not be sent as 5 or 5800.
  await page.getByLabel('薪资金额').fill('5,800')
  await page.getByRole('button', { name: '发送入职邀请' }).click()
  await expect(toast(page)).toHaveText('请输入薪资金额')
  await page.getByLabel('薪资金额').fill('5800')
  await page.getByRole('button', { name: '发送入职邀请' }).click()
  await expect(toast(page)).toHaveText('请选择入职日期')
  await pick(page, '预计入职日期')
  await page.getByLabel('试用期(天)').fill('90')
  await page.getByRole('button', { name: '发送入职邀请' }).dblclick()
  await expect(toast(page)).toHaveText('入职邀请已发送')
  const { employment } = await call(page, person, 'employment/get_onboard_progress', { id: 0 })
  expect(employment).toMatchObject({ position: '分拣员', salary_amount: '5800', sub_status_text: '待员工确认' })
  // The 90 entered in the form as days comes back as 3, one for every 30, so the field does not
  // count days despite its name. `Number` accepts it as text too.
  expect(Number(employment.probation_days)).toBe(3)
  // Accepts through the service, so that the company's page can be checked without a second
  // browser session.
  await call(page, person, 'employment/accept_offer', { id: employment.id, employee_vars: '{}' })
  await page.goto(`/#/pages/company/emp_detail?id=${employment.id}`)
  await expect(page.getByText('待确认入职').first()).toBeVisible()
  await expect(page.getByRole('button', { name: '签署合同' })).toBeVisible()
})

/**
 * Declared after the tests that use it, which works because their bodies run only once the module
 * has been evaluated. The token in the header decides whose resume is returned.
 */
const readResume = async (page: Page, token: string) =>
  (await (await page.request.get('/api/dedozoda.user/my_resume', { headers: { token } })).json()).data
