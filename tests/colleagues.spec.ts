/** Two colleagues of a company, or both parties of a contract, act while their screens still show an earlier state. */
import { expect, test, type Page } from '@playwright/test'
import { dateText } from '../src/records/dates'
import { answerDialog, button, chooseFiles, comeBack, rendered, reopen, row, screen, toast } from './page'
import {
  call,
  createCompany,
  createJob,
  createReadyPerson,
  employ,
  fund,
  passInterview,
  signInReady,
  signUpCertified,
  taskForm,
} from './sign-in'

/**
 * Shown when stored data differs from what the screen was loaded with. The tap that triggers it
 * stores nothing but brings the screen up to date, so the user can check and tap again.
 */
const OUTDATED = '信息刚刚有更新，请核对后再操作'
/** Taps a form's button, and again once the form shows what a colleague has changed. */
async function saveChecked(page: Page, name: string) {
  await button(page, name).click()
  // The second tap has to wait for this message, or it could fall into the first attempt. The
  // outcome of the second tap isn't awaited here; callers check it.
  await expect(toast(page)).toHaveText(OUTDATED)
  await button(page, name).click()
}
/**
 * Reads stored data over HTTP as the given account, bypassing the page, so assertions don't depend
 * on what a screen happens to show. The token header decides whose view is returned.
 */
const read = async (page: Page, { token }: { token: string }, endpoint: string) =>
  (await (await page.request.get(`/api/dedozoda.${endpoint}`, { headers: { token } })).json()).data

/**
 * Year and month of today: 2026-03-15 becomes 2026-03. This relies on `dateText` putting the year
 * first and padding the month.
 */
const month = dateText(new Date()).slice(0, 7)
/**
 * Twice the price of `taskForm` for the same two workers: 800.00 in total is 400.00 for each,
 * against 400.00 in total before.
 */
const doubled = { total_budget: '800.00', per_person_budget: '400.00' }

test('saving a task or a payslip keeps what a colleague has changed in it meanwhile', async ({ page }) => {
  const company = await signUpCertified(page)
  const { task_id } = await call(page, company, 'task/add', taskForm)
  await reopen(page, `/pagesA/publish_odd_job?id=${task_id}`)
  await page.getByLabel('详细地址').fill('新址1号')
  // The colleague changes other fields than the one typed on the screen. Sending the whole form as
  // it was loaded would put the old budget back and drop the requirement, so this shows whether
  // the two changes are merged.
  await call(page, company, 'task/edit/id/' + task_id, { ...taskForm, ...doubled, requirement: '轻拿轻放。' })
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  // The colleague's amount has to be visible before the second tap, because that tap agrees to it.
  await expect(page.getByLabel('人均金额(元)')).toHaveValue('400.00')
  await button(page, '提交').click()
  await answerDialog(page)
  const { task } = (await (await page.request.get(`/api/dedozoda.task/detail?id=${task_id}`)).json()).data
  expect(task).toMatchObject({ ...doubled, requirement: '轻拿轻放。', address: '新址1号' })

  const person = await createReadyPerson(page)
  // The batch is generated from the company's employees, so the person has to be employed first
  // for a payslip to exist.
  await employ(page, company, person)
  const { batch_id } = await call(page, company, 'payroll/generate_batch', { settle_period: month })
  const payslips = async () => (await call(page, company, 'payroll/company_batch_detail', { id: batch_id })).payrolls
  const [{ id }] = await payslips()
  // Working 20 of 20 scheduled days keeps the base salary whole. Items that aren't named keep
  // their stored amounts: the later call with only a bonus leaves the 5000 in place.
  const edit = (items: object) => call(page, company, 'payroll/batch_edit', { id, work_days: 20, scheduled_days: 20, items })
  await edit({ base_salary: 5000 })
  await reopen(page, `/pages/company/payroll_batch_detail?id=${batch_id}`)
  await page.locator('article button[aria-expanded]').click()
  await button(page, '编辑').click()
  await page.getByLabel('餐补').fill('300')
  await edit({ bonus: 1000 })
  await button(page, '确认保存').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  // The sum combines both sides: 5000 base salary, 1000 bonus from the colleague and 300 for meals
  // typed here make 6300.
  await expect(page.getByText('实发薪资')).toContainText('6300.00')
  await button(page, '确认保存').click()
  await expect(toast(page)).toHaveText('保存成功')
  expect((await payslips())[0].actual_amount).toBe('6300.00')

  // Nor is a payslip sent with amounts that the user hasn't seen.
  await edit({ bonus: 0 })
  await page.getByRole('button', { name: '发送确认' }).first().click()
  await answerDialog(page)
  await expect(toast(page)).toHaveText(OUTDATED)
  // Without the bonus, 6300 falls to 5300, and the list shows this after the refused sending.
  await expect(screen(page, 'pages/company/payroll_batch_detail').locator('article')).toContainText('5300.00')
  // The status is still 0, so the refused attempt hasn't sent the payslip.
  expect((await payslips())[0].status).toBe(0)
})

test('saving an attendance rule, a policy or a paper contract keeps what a colleague has changed in it', async ({ page }) => {
  const company = await signUpCertified(page)
  const rule = { category: 1, type: 1, work_end_time: '18:00', late_minutes: 15, early_minutes: 15, need_gps: 0, gps_lat: 0 }
  const rest = { gps_lng: 0, gps_range: 500, gps_address: '', need_photo: 0, workday_mode: 1, holiday_off: 1 }
  // The rule is always saved as a whole, so this builds a complete one in which only the start
  // time and the workdays vary.
  const times = (work_start_time: string, workdays: string) => ({ ...rule, ...rest, name: '早班', work_start_time, workdays })
  const rules = async () => (await call(page, company, 'attendance_rule/rules')).rules
  // The id 0 creates a rule; it is then found at the end of the list, from where its real id is
  // taken for later changes.
  await call(page, company, 'attendance_rule/save_rule', { rule_id: 0, ...times('09:00', '1,2,3,4,5') })
  const rule_id = (await rules()).at(-1).id as number
  // The locator is evaluated anew at each use and matches part of the text, so it still finds the
  // card after the rename to 早班一组.
  const card = page.locator('article:visible', { hasText: '早班' })
  await page.goto('/#/pages/company/emp_attendance')
  await page.getByRole('tab', { name: '考勤设置' }).click()
  await card.click()
  // This happens after the card was opened, so the form still holds 09:00 and five workdays while
  // the stored rule has 08:00 and six.
  await call(page, company, 'attendance_rule/save_rule', { rule_id, ...times('08:00', '1,2,3,4,5,6') })
  await page.getByLabel('规则名称').fill('早班一组')
  await saveChecked(page, '保存规则')
  await expect(toast(page)).toHaveText('保存成功')
  // The name comes from the form, the start time and the workdays from the colleague.
  expect((await rules()).at(-1)).toMatchObject({ name: '早班一组', work_start_time: '08:00', workdays: '1,2,3,4,5,6' })
  await card.click()
  // A deleted rule leaves nothing to merge with. Saving must not create it again, so a single tap
  // ends with a message of its own and the card disappears.
  await call(page, company, 'attendance_rule/delete_rule', { rule_id })
  await button(page, '保存规则').click()
  await expect(toast(page)).toHaveText('该规则已被删除')
  await expect(card).toHaveCount(0)

  // The policy and the paper contract below both belong to this one employment.
  const employment_id = await employ(page, company, await createReadyPerson(page))
  const term = { type: '3', start_date: '2026-12-01', end_date: '2098-11-30', status: '' }
  const { insurance } = await call(page, company, 'insurance/buy', { product_id: 0, employment_id, ...term, policy_no: 'A1' })
  await page.goto(`/#/pages/company/emp_insurance?employment_id=${employment_id}`)
  await button(page, '修改').click()
  // `end_date` stands after the spread and so replaces the one in `term`; only the end moves, from
  // 2098 to 2099, while the form goes on to change the policy number.
  await call(page, company, 'insurance/update_insurance', { id: insurance.id, ...term, end_date: '2099-11-30', policy_no: 'A1' })
  await page.getByLabel('保单号（选填）').fill('B2')
  await saveChecked(page, '确定')
  await expect(page.locator('article', { hasText: '2026-12-01 至 2099-11-30' })).toBeVisible()

  const paper = { employment_id, title: '劳动合同', contract_no: 'HT1', start_date: '2027-01-01', end_date: '2027-12-31' }
  const { contract } = await call(page, company, 'contract/create_offline', paper)
  await page.goto(`/#/pages/company/emp_contract?employment_id=${employment_id}`)
  await button(page, '修改').click()
  // The colleague moves only the end date and sends no file. The form changes the contract number,
  // so the card has to show CK-7 together with the year 2028.
  const changed = { contract_id: contract.id, offline_file: '', end_date: '2028-12-31' }
  await call(page, company, 'contract/update_offline_file', changed)
  await page.getByLabel('合同编号').fill('CK-7')
  await saveChecked(page, '保存')
  await expect(page.locator('article', { hasText: 'CK-7' })).toContainText('2027-01-01 至 2028-12-31')
})

test('saving a job or the company’s profile keeps what a colleague has changed in it', async ({ page }) => {
  const company = await signUpCertified(page)
  const id = await createJob(page, company)
  const job = async () => (await read(page, company, `job_manage/edit/id/${id}`)).job
  await page.goto(`/#/pages/company/publish_full?id=${id}`)
  // The form has loaded the job by now, so the colleague's change below comes too late for it.
  await button(page, '下一步').click()
  const { job_info, ...known } = await job()
  const contact = { contact_person: '吴经理', contact_phone: '13900000002', contact_email: 'wu@example.com' }
  // The stored job keeps part of its fields in `job_info`, while saving expects them side by side,
  // so they are flattened. Later spreads win: the new contact replaces the one in `job_info`.
  const changed = { ...known, ...job_info, ...contact, channel: 1, environment_images: [], red_packet: '', id }
  await call(page, company, `job_manage/edit/id/${id}`, {
    ...changed,
    benefit_ids: [4, 5],
    red_packet_instruction: '',
    locations: [],
  })
  await page.getByLabel('岗位名称').fill('夜班分拣员')
  await saveChecked(page, '完成')
  await expect(toast(page)).toHaveText('提交成功')
  const { job_name, channel, benefit_ids, locations, job_info: info } = await job()
  // Converting to strings makes the comparison independent of whether the service returns numbers
  // or text, a list or '4,5'. The empty `locations` shows that a removal by the colleague survives
  // too.
  expect([job_name, String(channel), String(benefit_ids), locations]).toEqual(['夜班分拣员', '1', '4,5', []])
  expect(info).toMatchObject(contact)

  const names = { company_name: '云仓', personal_realname: '周立新', operator_name: '周立新' }
  const profile = { ...names, license_no: '91320500MA1XQ8888K', intro: '精密零件制造。' }
  await call(page, company, 'enterprise/audit', profile)
  // The profile is approved before the screen opens, so the form starts from a certified company
  // and the colleague's next submission is a change to it.
  await page.request.post(`/operator/certifications/${company.mobile}/approve`)
  await page.goto('/#/pages/company/improve_corporate_information')
  await button(page, '5 展示').click()
  await call(page, company, 'enterprise/audit', { ...profile, business_address: '翔宇大道18号' })
  await page.getByLabel('公司简介').fill('同城配送。')
  await button(page, '保存修改').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  // The first attempt used the button for saving, the second one submits the certification. The
  // names differ, so `saveChecked` doesn't fit here.
  await button(page, '提交企业认证').click()
  await expect(page.getByRole('alertdialog')).toContainText('企业资料已提交')
  const { enterprise_info } = await read(page, company, 'enterprise/info')
  // The address comes from the colleague and the introduction from the form, in place of the one
  // first submitted.
  expect(enterprise_info).toMatchObject({ business_address: '翔宇大道18号', intro: '同城配送。' })
})

test('changing an HR project keeps what a colleague has changed in it', async ({ page }) => {
  const company = await signUpCertified(page, '淮安同行人力')
  const papers = { license_image: 'a.png', dispatch_license_image: 'b.png' }
  await call(page, company, 'human_resource/qualification_submit', papers)
  // The papers are submitted and approved before the first project is saved.
  await page.request.post(`/operator/hr-papers/${company.mobile}/approve`)
  // Blank remark and status 1 are defaults that the given fields override. A call without a status
  // therefore also switches a stopped project on again.
  const save = (project: object) => call(page, company, 'human_resource/project_save', { remark: '', status: 1, ...project })
  const projects = async () => (await call(page, company, 'human_resource/projects')).list
  await save({ id: 0, name: '旺季分拣' })
  const [{ id }] = await projects()
  await reopen(page, '/pages/company/hr_manage')
  await expect(page.getByText('旺季分拣')).toBeVisible()
  // The list on the screen still shows the old name when the project is stopped.
  await save({ id, name: '春节分拣' })
  await button(page, '停用').click()
  await expect(toast(page)).toHaveText('项目状态已更新')
  // Switching the status goes through without a warning, so it must not carry the outdated name
  // along: the new name stays and only the status becomes 0.
  expect(await projects()).toMatchObject([{ name: '春节分拣', status: 0 }])

  await button(page, '编辑').click()
  // The form was opened while the project was stopped. This call adds a remark and, through the
  // default in `save`, sets the status back to 1; both have to survive the rename.
  await save({ id, name: '春节分拣', remark: '夜班' })
  await page.getByLabel('项目名称').fill('春季分拣')
  await saveChecked(page, '保存项目')
  await expect(toast(page)).toHaveText('项目已保存')
  expect(await projects()).toMatchObject([{ name: '春季分拣', remark: '夜班', status: 1 }])
})

test('an invoice goes to the recipient that was confirmed, although a colleague adds another one', async ({ page }) => {
  const company = await signUpCertified(page)
  // Each title saved from this is the default one, so the colleague's later addition takes over
  // that role from the recipient already on the screen.
  const title = { id: 0, title_type: 2, tax_no: '91320800MA1YC0887X', is_default: 1 }
  await call(page, company, 'invoice/title_save', { ...title, name: '淮安总公司' })
  // The deposit gives the company something to invoice; it is the entry 钱包充值 that gets ticked
  // below.
  await fund(page, company, '100')
  await reopen(page, '/pages/user/invoice_records')
  await button(page, '申请开票').click()
  await button(page, '下一步').click()
  await page.getByRole('checkbox', { name: '钱包充值' }).click()
  await call(page, company, 'invoice/title_save', { ...title, name: '淮安分公司' })
  // The wait is registered before the return to the page triggers the reload. Only after the new
  // titles are rendered does the tap test the dangerous moment.
  const reloaded = page.waitForResponse(/title_lists/)
  await comeBack(page)
  await reloaded
  await rendered(page)
  await button(page, '确认申请').click()
  // The new default must not silently take the place of the confirmed recipient. The application
  // stops and the choice is shown, with the new title selected for the user to confirm or change.
  await expect(toast(page)).toHaveText('请选择开票信息')
  await expect(page.getByRole('radio', { name: '淮安分公司' })).toBeChecked()

  const [{ id }] = (await read(page, company, 'invoice/title_lists')).list
  await reopen(page, `/pages/user/invoice_title_form?id=${id}`)
  await page.getByLabel('接收邮箱').fill('new@example.com')
  // `id` follows the spread and replaces the 0, so this changes the existing title instead of
  // adding one.
  await call(page, company, 'invoice/title_save', { ...title, id, name: '淮安总部', email: 'old@example.com' })
  await saveChecked(page, '保存')
  await expect(toast(page)).toHaveText('保存成功')
  // Both sides changed the email. After the warning, what the user typed wins, while the name that
  // only the colleague touched is taken over.
  expect((await read(page, company, 'invoice/title_lists')).list).toContainEqual(
    expect.objectContaining({ name: '淮安总部', email: 'new@example.com' }),
  )
})

test('updating a contract keeps what a colleague has changed in it', async ({ page }) => {
  const company = await signUpCertified(page)
  const employment_id = await employ(page, company, await createReadyPerson(page), 'accept')
  const address = `/pages/company/contract_create?employment_id=${employment_id}`
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  const terms = { template_id: 1, company_vars: JSON.stringify({ position1: '仓管员', salary: '6500' }) }
  const { contract } = await call(page, company, 'contract/create', { employment_id, ...terms })
  await reopen(page, address)
  await field('月工资').fill('7000')
  // All variables travel in one JSON string, in which the colleague changes the position and the
  // form the salary. Comparing the string as a whole would lose one of them, so they have to be
  // merged one by one.
  const company_vars = JSON.stringify({ position1: '叉车司机', salary: '6500' })
  await call(page, company, 'contract/update_and_resign', { contract_id: contract.id, company_vars })
  await saveChecked(page, '下一步：更新合同')
  // The updated contract is displayed in a frame; its text has to contain the colleague's position
  // and the salary typed here.
  const text = page.frameLocator('iframe')
  await expect(text.getByText('工作岗位：叉车司机')).toBeVisible()
  await expect(text.getByText('月工资：7000元')).toBeVisible()
})

/** Chooses a picture of a paper contract; before it is uploaded, a colleague stores another one. */
async function choosePaperTooLate(page: Page) {
  const company = await signUpCertified(page)
  const id = await employ(page, company, await createReadyPerson(page), 'accept')
  // Sign type 2 stands for a contract on paper, for which the screen offers the upload of a
  // picture.
  await call(page, company, 'contract/switch_sign_type', { employment_id: id, sign_type: 2 })
  await page.goto(`/#/pages/company/emp_confirm_onboard?id=${id}`)
  // The picture is only chosen here; it is uploaded with the button that the callers tap. In
  // between, the colleague creates the contract and stores a file, which the screen doesn't know
  // yet.
  await chooseFiles(page.getByRole('button', { name: '点击上传合同图片' }))
  const { contract } = await call(page, company, 'contract/create_offline', { employment_id: id, title: '劳动合同' })
  await call(page, company, 'contract/update_offline_file', { contract_id: contract.id, offline_file: '/uploads/a.jpg' })
  return { company, id }
}

test('two colleagues store one paper contract, and only one of them can confirm the start', async ({ page }) => {
  const { company, id } = await choosePaperTooLate(page)
  await button(page, '上传并下一步').click()
  await expect(toast(page)).toHaveText('同事刚刚处理了该合同，请核对后继续')
  const { employment } = await call(page, company, 'employment/company_detail', { id })
  // One entry with the colleague's file: the late upload has neither replaced it nor created a
  // second contract.
  expect(employment.contracts.map(({ offline_file }: { offline_file: string }) => offline_file)).toEqual(['/uploads/a.jpg'])

  // The colleague confirms while this screen still offers the button. The late tap is refused, and
  // the screen then moves on to the probation state without the button.
  await call(page, company, 'employment/confirm_onboard_final', { id })
  await button(page, '确认入职').click()
  await expect(toast(page)).toHaveText('入职状态已变化，请刷新')
  await expect(page.getByText('试用期')).toBeVisible()
  await expect(button(page, '确认入职')).toHaveCount(0)
})

test('a picture of a contract does not replace the one of a colleague who has confirmed the start meanwhile', async ({
  page,
}) => {
  // Unlike in the test before, the screen reloads after the colleague's confirmation and before
  // the tap. The chosen picture is still waiting then, and fresh data alone must not let it
  // through.
  const { company, id } = await choosePaperTooLate(page)
  await call(page, company, 'employment/confirm_onboard_final', { id })
  const reloaded = page.waitForResponse(/employment\/company_detail/)
  await comeBack(page)
  await reloaded
  await button(page, '上传并下一步').click()
  await expect(toast(page)).toHaveText('同事刚刚处理了该合同，请核对后继续')
  const { employment } = await call(page, company, 'employment/company_detail', { id })
  expect(employment.contracts[0].offline_file).toBe('/uploads/a.jpg')
})

test('nobody prepays a task at another price than the one on the screen, or after a colleague has paid', async ({ page }) => {
  const company = await signUpCertified(page)
  await fund(page, company, '2000')
  const { task_id } = await call(page, company, 'task/add', taskForm)
  const balance = async () => (await call(page, company, 'wallet/balance')).wallet.balance
  // A task can be paid from a popup in the list and from a page of its own; both have to pass the
  // same steps.
  for (const address of ['/pagesA/odd_job_manage', `/pagesA/task_deposit_pay?task_id=${task_id}`]) {
    // The first round leaves the doubled price behind, so each round starts by setting the
    // original one again.
    await call(page, company, 'task/edit/id/' + task_id, taskForm)
    await reopen(page, address)
    const isPopup = !address.includes('deposit')
    if (isPopup) await button(page, '去支付').click()
    else await page.getByRole('radio', { name: '企业钱包余额' }).click()
    const pay = async () => {
      await button(page, /^立即支付/).click()
      // Only the separate page asks for a confirmation before it pays; in the popup the tap is
      // enough.
      if (!isPopup) await answerDialog(page)
    }
    // The old price has to be on the screen before the colleague changes it; otherwise the page
    // might load the new one and there would be nothing to refuse.
    await expect(button(page, /^立即支付.*400\.00/)).toBeVisible()
    await call(page, company, 'task/edit/id/' + task_id, { ...taskForm, ...doubled })
    await pay()
    await expect(toast(page)).toHaveText(OUTDATED)
    await expect(button(page, /^立即支付.*800\.00/)).toBeVisible()
    // The refused payment has taken nothing from the 2000.00.
    expect(await balance()).toBe('2000.00')
  }
  await reopen(page, '/pagesA/odd_job_manage')
  await button(page, '去支付').click()
  await page.getByRole('radio', { name: '线下转账' }).click()
  await chooseFiles(page.getByRole('button', { name: '点击上传凭证' }))
  // The colleague pays from the balance while this user has just chosen a transfer receipt, which
  // now must not be submitted as a second payment.
  await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })
  await button(page, '提交线下转账').click()
  await expect(toast(page)).toHaveText('任务已支付')
  await expect(button(page, '去支付')).toHaveCount(0)
  // The task still has the doubled price from the last round, and it is paid once: 2000 - 800 =
  // 1200.
  expect(await balance()).toBe('1200.00')
})

test('a package is bought only at the price on the screen', async ({ page }) => {
  const company = await signUpCertified(page)
  await fund(page, company, '500')
  await reopen(page, '/pages/company/taocan')
  // The `s` flag lets the dot match line breaks, as name and price may stand on different lines of
  // the button.
  await page.getByRole('button', { name: /体验包.*99/s }).click()
  await page.getByRole('radio', { name: /余额支付/ }).click()
  // Set only after the page has loaded with 99, so the new price first appears when the app asks
  // again on payment. The pattern accepts the price as number or string, with or without decimals.
  await page.route('**/dedozoda.package/lists*', async (route) => {
    const reply = await route.fetch()
    await route.fulfill({
      response: reply,
      body: (await reply.text()).replace(/"salesprice":"?99(\.00)?"?/, '"salesprice":"199.00"'),
    })
  })
  await button(page, '确认支付').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  await expect(page.getByText('合计')).toContainText('199.00')
  // The first tap has only updated the total. The second one pays, as 199.00 has been on the
  // screen by then.
  expect((await call(page, company, 'wallet/balance')).wallet.balance).toBe('500.00')
  await button(page, '确认支付').click()
  await expect(toast(page)).toHaveText('余额支付成功')
})

test('a worker accepts an invitation only at the pay that they have seen', async ({ page }) => {
  const worker = await signInReady(page)
  const company = await createCompany(page, '淮安年货有限公司')
  // The deposit is exactly the price of the task, which is prepaid from it.
  await fund(page, company, '400')
  const { task_id } = await call(page, company, 'task/add', taskForm)
  await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })
  const approve = () => page.request.post(`/operator/tasks/${task_id}/approve`)
  await approve()
  await call(page, company, 'task/invite_worker', { task_id, worker_user_id: worker.id })
  await reopen(page, '/pages/user/apply_record?tab=gigs')
  const card = screen(page, 'pages/user/apply_record').locator('article')
  await expect(card).toContainText('190.00元/人')
  // The same prepayment is shared by twice as many workers.
  await call(page, company, 'task/edit/id/' + task_id, { ...taskForm, plan_count: 4, per_person_budget: '100.00' })
  // The edited task is approved once more, as after its creation, before the worker answers. The
  // worker's list isn't reloaded and still shows the old pay.
  await approve()
  await button(page, '接受邀请').click()
  await answerDialog(page)
  await expect(toast(page)).toHaveText(OUTDATED)
  // Four workers at 100.00 cost the same 400 as two at 200.00, so the pay shown for each halves
  // from 190.00 to 95.00.
  await expect(card).toContainText('95.00元/人')
  await button(page, '接受邀请').click()
  await answerDialog(page)
  await expect(toast(page)).toHaveText('操作成功')
})

/**
 * Builds a full set of terms in which only the salary varies, so two offers made from it differ in
 * nothing else.
 */
const offer = (salary_amount: string) => ({
  salary_amount,
  entry_date: '2026-12-28',
  type: 1,
  salary_type: 1,
  template_id: 1,
  sign_type: 1,
  department_id: 0,
  attendance_rule_id: 0,
  need_attendance: 0,
  agreement_ids: '',
})
test('a person who accepts an offer that the company has just changed has to confirm the new terms', async ({ page }) => {
  const company = await createCompany(page, '淮安晨光物流')
  const person = await signInReady(page)
  const id = await passInterview(page, company, person)
  await call(page, company, 'employment/onboard', { id, ...offer('8000') })
  // Both agreements are accepted in advance through the service, so the screen is left with the
  // personal data and the consent.
  for (const agreement_id of [1, 2]) await call(page, person, 'onboard_agreement/agree', { agreement_id })

  await page.goto(`/#/pagesA/onboard_steps?id=${id}`)
  // Waiting for the old salary makes sure that the page was loaded before the offer changes.
  await expect(page.getByText('8000元/月')).toBeVisible()
  await page.getByPlaceholder('请输入紧急联系人姓名').fill('王秀英')
  await page.getByPlaceholder('请输入紧急联系人电话').fill('13800000099')
  await page.getByPlaceholder('请输入银行卡号').fill('6222000011112222')
  await page.getByPlaceholder('请输入开户行').fill('中国银行')
  await call(page, company, 'employment/onboard', { id, ...offer('5000') })
  await button(page, '确认资料并同意入职').click()
  // The new salary is named in a dialog, not in a passing message, and the person has to
  // acknowledge it.
  await expect(page.getByRole('alertdialog')).toContainText('薪资：5000元/月')
  await answerDialog(page, '知道了')
  const step = async () => (await call(page, company, 'employment/company_detail', { id })).employment.sub_status
  // Read from the company's side: the first tap has not counted as consent. The second tap works
  // without typing anything again, so the data entered must have been kept.
  expect(await step()).toBe('waiting_accept')
  await button(page, '确认资料并同意入职').click()
  await expect(toast(page)).toHaveText('已同意入职')
  expect(await step()).toBe('ready_confirm')
})

test('a company does not replace the offer that a colleague has sent after the same interview', async ({ page }) => {
  const company = await signUpCertified(page)
  const person = await createReadyPerson(page)
  await createJob(page, company)
  await page.request.post(`/operator/companies/${company.mobile}/invite`, { form: { text: person.mobile } })
  const [{ id: interview_id }] = await read(page, person, 'job_interview/personal_list?status=0')
  // Status 2 accepts the invitation, which moves the interview to the tab 面试中 that is opened
  // below.
  await call(page, person, `job_interview/multi_status/interview_id/${interview_id}`, { status: 2 })

  await page.goto('/#/pages/company/interview_invitations')
  await page.getByRole('tab', { name: '面试中' }).click()
  await button(page, '面试结果').click()
  await page.getByRole('radio', { name: '面试通过并邀请入职' }).click()
  await button(page, '确定').click()
  // The offer form is ready at this point, so the colleague's offer that follows is news to it.
  await expect(page.getByText('✓ 自动选择')).toBeVisible()
  await call(page, company, 'employment/onboard_from_interview', { interview_id, ...offer('8000') })
  await page.getByLabel('月薪(元)').fill('5000')
  await button(page, '发送邀请').click()
  // Both ways to send an offer have to give the same reason, and both close afterwards: the form
  // in the list and the separate page.
  const refusal = '同事已向该候选人发出入职邀请'
  await expect(toast(page)).toHaveText(refusal)
  await expect(button(page, '发送邀请')).toHaveCount(0)

  // This page is opened when the colleague's offer already exists. The refusal still comes only on
  // sending, after which the page is left.
  await page.goto(`/#/pages/company/send_offer?interview_id=${interview_id}`)
  await page.getByPlaceholder('请输入薪资金额').fill('5000')
  await row(page, '预计入职日期').click()
  await button(page, '确认').click()
  await button(page, '发送入职邀请').click()
  await expect(toast(page)).toHaveText(refusal)
  await expect(screen(page, 'pages/company/send_offer')).toHaveCount(0)
})

test('nobody signs a contract whose text has changed, or that was voided, since they opened it', async ({ page, browser }) => {
  const office = await (await browser.newContext()).newPage()
  const company = await signUpCertified(office)
  const person = await signInReady(page)
  const employment_id = await employ(page, company, person, 'accept')
  const terms = (salary: string) => ({ company_vars: JSON.stringify({ position1: '仓管员', salary }) })
  const { contract } = await call(page, company, 'contract/create', { employment_id, template_id: 1, ...terms('8000') })
  const contract_id = contract.id as number
  const { vars } = await call(page, person, 'contract/get_employee_vars', { contract_id })
  // Variables that already have a value keep it and empty ones get '1', so that none is submitted
  // blank. The pairs then become one object from key to value.
  const filled = vars.map(({ var_key, value }: Record<string, string>) => [var_key, value || '1'])
  await call(page, person, 'contract/submit_employee_vars', { contract_id, vars: JSON.stringify(Object.fromEntries(filled)) })

  await office.goto(`/#/pages/company/contract_detail?id=${contract_id}`)
  const text = office.frameLocator('iframe')
  // Goes through the button, the confirmation and the frame, and returns once the given salary is
  // readable. It serves before and after the change, to show that only reopening brings the new
  // text.
  const openText = async (salary: string) => {
    await button(office, '企业签章').click()
    await answerDialog(office, '确认签章')
    await expect(text.getByText(`月工资：${salary}元`)).toBeVisible()
  }
  await openText('8000')
  // The text with 8000 is already open, so the stamp below would apply to words that are no longer
  // the contract.
  await call(page, company, 'contract/update_and_resign', { contract_id, ...terms('9000') })
  await text.getByRole('button', { name: '企业盖章' }).click()
  await expect(text.getByText('合同内容已变更，请返回后重新打开并阅读')).toBeVisible()
  await office.goBack()
  // After going back and opening it again, the text shows 9000, and now the same stamp is
  // accepted.
  await openText('9000')
  await text.getByRole('button', { name: '企业盖章' }).click()
  await expect(office.getByRole('heading', { name: '企业已签' })).toBeVisible()

  await page.goto(`/#/pages/user/contract_detail?id=${contract_id}`)
  await button(page, '签署合同').click()
  await answerDialog(page, '确认签署')
  const sign = page.frameLocator('iframe').getByRole('button', { name: '员工签字' })
  // The signing button has to be visible before the contract is voided, so that this happens
  // between opening and signing.
  await expect(sign).toBeVisible()
  await call(page, company, 'contract/void_contract', { contract_id })
  await sign.click()
  await expect(page.getByText('合同已作废').first()).toBeVisible()
  await expect(button(page, '签署合同')).toHaveCount(0)
})

test('a company sees what has become of an application or a contract after a colleague was faster', async ({ page }) => {
  const company = await signUpCertified(page)
  const person = await createReadyPerson(page)
  const job_id = await createJob(page, company)
  await call(page, person, 'job/apply', { job_id })
  await page.goto('/#/pages/company/resume_application')
  const card = screen(page, 'pages/company/resume_application').locator('article')
  await expect(button(card, '不合适')).toBeVisible()
  const [{ id }] = (await read(page, company, 'job_apply/company_list')).data
  // The colleague rejects the application while its card still offers the same action here.
  await call(page, company, `job_apply/reject/id/${id}`, { id })
  await button(card, '不合适').click()
  await answerDialog(page)
  // The late rejection is refused even though it has the same aim, and the card then loses the
  // button.
  await expect(toast(page)).toHaveText('应聘状态已变化，请刷新')
  await expect(button(card, '不合适')).toHaveCount(0)

  const employment_id = await employ(page, company, person, 'accept')
  const { contract } = await call(page, company, 'contract/create', { employment_id, template_id: 1, company_vars: '{}' })
  await page.goto(`/#/pages/company/contract_detail?id=${contract.id}`)
  await button(page, '企业签章').click()
  // The confirmation dialog is already open when the contract is voided, so confirming has to
  // check the state again and show the voided contract instead of a text to sign.
  await call(page, company, 'contract/void_contract', { contract_id: contract.id })
  await answerDialog(page, '确认签章')
  await expect(page.getByRole('heading', { name: '已作废' })).toBeVisible()
})
