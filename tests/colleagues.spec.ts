/** What happens if two colleagues of a company, or the company and a person, act on the same record at the same time. */
import { expect, test, type Page } from '@playwright/test'
import { answerDialog, button, chooseFiles, reopen, row, screen, toast } from './page'
import { call, createCompany, createJob, createReadyPerson, employ, passInterview, signInReady, signUpCertified } from './sign-in'

const OUTDATED = '信息刚刚有更新，请核对后再操作'
/** Taps a form's button, and again once the form shows what a colleague has changed. */
async function saveChecked(page: Page, name: string) {
  await button(page, name).click()
  await expect(toast(page)).toHaveText(OUTDATED)
  await button(page, name).click()
}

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
  for (const agreement_id of [1, 2]) await call(page, person, 'onboard_agreement/agree', { agreement_id })

  await page.goto(`/#/pagesA/onboard_steps?id=${id}`)
  await expect(page.getByText('8000元/月')).toBeVisible()
  await page.getByPlaceholder('请输入紧急联系人姓名').fill('王秀英')
  await page.getByPlaceholder('请输入紧急联系人电话').fill('13800000099')
  await page.getByPlaceholder('请输入银行卡号').fill('6222000011112222')
  await page.getByPlaceholder('请输入开户行').fill('中国银行')
  await call(page, company, 'employment/onboard', { id, ...offer('5000') })
  await button(page, '确认资料并同意入职').click()
  await expect(page.getByRole('alertdialog')).toContainText('薪资：5000元/月')
  await answerDialog(page, '知道了')
  const step = async () => (await call(page, company, 'employment/company_detail', { id })).employment.sub_status
  expect(await step()).toBe('waiting_accept')
  await button(page, '确认资料并同意入职').click()
  await expect(toast(page)).toHaveText('已同意入职')
  expect(await step()).toBe('ready_confirm')
})

test('a company does not replace an offer that a colleague has sent', async ({ page }) => {
  const company = await signUpCertified(page)
  const id = await passInterview(page, company, await createReadyPerson(page))
  await page.goto(`/#/pages/company/emp_onboard?id=${id}`)
  await page.getByRole('textbox', { name: '薪资' }).fill('5000')
  await button(page, '下一步：选择合同模板').click()
  await button(page, '线下签署').click()
  await button(page, '下一步：确认邀请').click()
  await call(page, company, 'employment/onboard', { id, ...offer('8000') })
  await button(page, '邀请入职').click()
  await expect(page.getByRole('heading', { name: '待员工确认' })).toBeVisible()
  expect((await call(page, company, 'employment/company_detail', { id })).employment.salary_amount).toBe('8000')
})

test('a company does not replace the offer that a colleague has sent after the same interview', async ({ page }) => {
  const company = await signUpCertified(page)
  const person = await createReadyPerson(page)
  await createJob(page, company)
  await page.request.post(`/operator/companies/${company.mobile}/invite`, { form: { text: person.mobile } })
  const invited = await page.request.get('/api/dedozoda.job_interview/personal_list?status=0', {
    headers: { token: person.token },
  })
  const interview_id = (await invited.json()).data[0].id as number
  await call(page, person, `job_interview/multi_status/interview_id/${interview_id}`, { status: 2 })

  await page.goto('/#/pages/company/interview_invitations')
  await page.getByRole('tab', { name: '面试中' }).click()
  await button(page, '面试结果').click()
  await page.getByRole('radio', { name: '面试通过并邀请入职' }).click()
  await button(page, '确定').click()
  await expect(page.getByText('✓ 自动选择')).toBeVisible()
  await call(page, company, 'employment/onboard_from_interview', { interview_id, ...offer('8000') })
  await page.getByLabel('月薪(元)').fill('5000')
  await button(page, '发送邀请').click()
  const refusal = '同事已向该候选人发出入职邀请'
  await expect(toast(page)).toHaveText(refusal)
  await expect(button(page, '发送邀请')).toHaveCount(0)

  await page.goto(`/#/pages/company/send_offer?interview_id=${interview_id}`)
  await page.getByPlaceholder('请输入薪资金额').fill('5000')
  await row(page, '预计入职日期').click()
  await button(page, '确认').click()
  await button(page, '发送入职邀请').click()
  await expect(toast(page)).toHaveText(refusal)
  await expect(screen(page, 'pages/company/send_offer')).toHaveCount(0)
})

test('two colleagues create one contract, and their changes to it are merged', async ({ page }) => {
  const company = await signUpCertified(page)
  const employment_id = await employ(page, company, await createReadyPerson(page), 'accept')
  const address = `/pages/company/contract_create?employment_id=${employment_id}`
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  await reopen(page, address)
  await field('月工资').fill('7000')
  const terms = { template_id: 1, company_vars: JSON.stringify({ position1: '仓管员', salary: '6500' }) }
  const { contract } = await call(page, company, 'contract/create', { employment_id, ...terms })
  await button(page, '下一步：创建合同').click()
  await expect(page.getByRole('alertdialog')).toContainText('同事刚刚处理了该员工的合同')
  await answerDialog(page, '去详情')
  await expect(screen(page, 'pages/company/contract_detail')).toBeVisible()
  expect((await call(page, company, 'contract/company_list', { employment_id, page: 1, pagesize: 10 })).data).toHaveLength(1)

  await reopen(page, address)
  await field('月工资').fill('7000')
  const company_vars = JSON.stringify({ position1: '叉车司机', salary: '6500' })
  await call(page, company, 'contract/update_and_resign', { contract_id: contract.id, company_vars })
  await saveChecked(page, '下一步：更新合同')
  const text = page.frameLocator('iframe')
  await expect(text.getByText('工作岗位：叉车司机')).toBeVisible()
  await expect(text.getByText('月工资：7000元')).toBeVisible()
})

test('a company creates no agreement for a resignation that was withdrawn or has one already', async ({ page }) => {
  const company = await signUpCertified(page)
  const employment_id = await employ(page, company, await createReadyPerson(page))
  const resign = async () =>
    (await call(page, company, 'resign_apply/company_initiate', { employment_id, resign_date: '2027-01-15', reason: '' }))
      .resignation_id as number
  const agreements = async () =>
    (await call(page, company, 'contract/company_list', { employment_id, page: 1, pagesize: 10 })).data.length - 1
  const open = async (resign_id: number) => {
    await reopen(page, `/pages/company/contract_create?employment_id=${employment_id}&resign_id=${resign_id}&tpl_type=leave`)
    await page.getByRole('textbox', { name: '结算金额' }).fill('3000')
  }
  const first = await resign()
  await open(first)
  await call(page, company, 'resign_apply/cancel', { id: first })
  await button(page, '发起离职协议').click()
  await expect(page.getByRole('alertdialog')).toContainText('该员工的离职状态已变化，无法再发起离职协议。')
  await answerDialog(page)
  expect(await agreements()).toBe(0)

  const second = await resign()
  await open(second)
  const { contract } = await call(page, company, 'contract/create', { employment_id, template_id: 3, company_vars: '{}' })
  await call(page, company, 'resign_apply/bind_leave_contract', { id: second, contract_id: contract.id })
  await button(page, '发起离职协议').click()
  await answerDialog(page, '去详情')
  await expect(screen(page, 'pages/company/contract_detail')).toBeVisible()
  expect(await agreements()).toBe(1)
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
  const filled = vars.map(({ var_key, value }: Record<string, string>) => [var_key, value || '1'])
  await call(page, person, 'contract/submit_employee_vars', { contract_id, vars: JSON.stringify(Object.fromEntries(filled)) })

  await office.goto(`/#/pages/company/contract_detail?id=${contract_id}`)
  const text = office.frameLocator('iframe')
  const openText = async (salary: string) => {
    await button(office, '企业签章').click()
    await answerDialog(office, '确认签章')
    await expect(text.getByText(`月工资：${salary}元`)).toBeVisible()
  }
  await openText('8000')
  await call(page, company, 'contract/update_and_resign', { contract_id, ...terms('9000') })
  await text.getByRole('button', { name: '企业盖章' }).click()
  await expect(text.getByText('合同内容已变更，请返回后重新打开并阅读')).toBeVisible()
  await office.goBack()
  await openText('9000')
  await text.getByRole('button', { name: '企业盖章' }).click()
  await expect(office.getByRole('heading', { name: '企业已签' })).toBeVisible()

  await page.goto(`/#/pages/user/contract_detail?id=${contract_id}`)
  await button(page, '签署合同').click()
  await answerDialog(page, '确认签署')
  const sign = page.frameLocator('iframe').getByRole('button', { name: '员工签字' })
  await expect(sign).toBeVisible()
  await call(page, company, 'contract/void_contract', { contract_id })
  await sign.click()
  await expect(page.getByText('合同已作废').first()).toBeVisible()
  await expect(button(page, '签署合同')).toHaveCount(0)
})

test('a screen shows what has become of a record after a colleague, or the user’s other phone, was faster', async ({
  page,
  browser,
}) => {
  const office = await (await browser.newContext()).newPage()
  const company = await signUpCertified(office)
  const person = await signInReady(page)
  const job_id = await createJob(page, company)
  await call(page, person, 'job/apply', { job_id })
  await office.goto('/#/pages/company/resume_application')
  const card = screen(office, 'pages/company/resume_application').locator('article')
  await expect(button(card, '不合适')).toBeVisible()
  const applied = await page.request.get('/api/dedozoda.job_apply/company_list', { headers: { token: company.token } })
  const { id } = (await applied.json()).data.data[0]
  await call(page, company, `job_apply/reject/id/${id}`, { id })
  await button(card, '不合适').click()
  await answerDialog(office)
  await expect(toast(office)).toHaveText('应聘状态已变化，请刷新')
  await expect(button(card, '不合适')).toHaveCount(0)

  await page.request.post(`/operator/companies/${company.mobile}/invite`, { form: { text: person.mobile } })
  await page.goto(`/#/pagesA/chat?param=${encodeURIComponent(JSON.stringify({ receive_user_id: company.id }))}`)
  await expect(button(page, '同意面试')).toBeVisible()
  const invited = await page.request.get('/api/dedozoda.job_interview/personal_list?status=0', {
    headers: { token: person.token },
  })
  const interview = (await invited.json()).data[0].id as number
  await call(page, person, `job_interview/multi_status/interview_id/${interview}`, { status: 1 })
  await button(page, '同意面试').click()
  await answerDialog(page)
  await expect(button(page, '同意面试')).toHaveCount(0)

  const employment_id = await employ(page, company, person, 'accept')
  const { contract } = await call(page, company, 'contract/create', { employment_id, template_id: 1, company_vars: '{}' })
  await office.goto(`/#/pages/company/contract_detail?id=${contract.id}`)
  await button(office, '企业签章').click()
  await call(page, company, 'contract/void_contract', { contract_id: contract.id })
  await answerDialog(office, '确认签章')
  await expect(office.getByRole('heading', { name: '已作废' })).toBeVisible()
})

test('saving an attendance rule, a policy or a paper contract keeps what a colleague has changed in it', async ({ page }) => {
  const company = await signUpCertified(page)
  const rule = { category: 1, type: 1, work_end_time: '18:00', late_minutes: 15, early_minutes: 15, need_gps: 0, gps_lat: 0 }
  const rest = { gps_lng: 0, gps_range: 500, gps_address: '', need_photo: 0, workday_mode: 1, holiday_off: 1 }
  const times = (work_start_time: string, workdays: string) => ({ ...rule, ...rest, name: '早班', work_start_time, workdays })
  const rules = async () => (await call(page, company, 'attendance_rule/rules')).rules
  await call(page, company, 'attendance_rule/save_rule', { rule_id: 0, ...times('09:00', '1,2,3,4,5') })
  const rule_id = (await rules()).at(-1).id as number
  const card = page.locator('article:visible', { hasText: '早班' })
  await page.goto('/#/pages/company/emp_attendance')
  await page.getByRole('tab', { name: '考勤设置' }).click()
  await card.click()
  await call(page, company, 'attendance_rule/save_rule', { rule_id, ...times('08:00', '1,2,3,4,5,6') })
  await page.getByLabel('规则名称').fill('早班一组')
  await saveChecked(page, '保存规则')
  await expect(toast(page)).toHaveText('保存成功')
  expect((await rules()).at(-1)).toMatchObject({ name: '早班一组', work_start_time: '08:00', workdays: '1,2,3,4,5,6' })
  await card.click()
  await call(page, company, 'attendance_rule/delete_rule', { rule_id })
  await button(page, '保存规则').click()
  await expect(toast(page)).toHaveText('该规则已被删除')
  await expect(card).toHaveCount(0)

  const employment_id = await employ(page, company, await createReadyPerson(page))
  const term = { type: '3', start_date: '2026-12-01', end_date: '2098-11-30', status: '' }
  const { insurance } = await call(page, company, 'insurance/buy', { product_id: 0, employment_id, ...term, policy_no: 'A1' })
  await page.goto(`/#/pages/company/emp_insurance?employment_id=${employment_id}`)
  await button(page, '修改').click()
  await call(page, company, 'insurance/update_insurance', { id: insurance.id, ...term, end_date: '2099-11-30', policy_no: 'A1' })
  await page.getByLabel('保单号（选填）').fill('B2')
  await saveChecked(page, '确定')
  await expect(page.locator('article', { hasText: '2026-12-01 至 2099-11-30' })).toBeVisible()

  const paper = { employment_id, title: '劳动合同', contract_no: 'HT1', start_date: '2027-01-01', end_date: '2027-12-31' }
  const { contract } = await call(page, company, 'contract/create_offline', paper)
  await page.goto(`/#/pages/company/emp_contract?employment_id=${employment_id}`)
  await button(page, '修改').click()
  const changed = { contract_id: contract.id, offline_file: '', end_date: '2028-12-31' }
  await call(page, company, 'contract/update_offline_file', changed)
  await page.getByLabel('合同编号').fill('CK-7')
  await saveChecked(page, '保存')
  await expect(page.locator('article', { hasText: 'CK-7' })).toContainText('2027-01-01 至 2028-12-31')
})

test('saving a job or the company’s profile keeps what a colleague has changed in it', async ({ page }) => {
  const company = await signUpCertified(page)
  const id = await createJob(page, company)
  const headers = { token: company.token }
  const read = async (endpoint: string) => (await (await page.request.get(`/api/dedozoda.${endpoint}`, { headers })).json()).data
  const job = async () => (await read(`job_manage/edit/id/${id}`)).job
  await page.goto(`/#/pages/company/publish_full?id=${id}`)
  await button(page, '下一步').click()
  const { job_info, ...known } = await job()
  const contact = { contact_person: '吴经理', contact_phone: '13900000002', contact_email: 'wu@example.com' }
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
  expect([job_name, String(channel), String(benefit_ids), locations]).toEqual(['夜班分拣员', '1', '4,5', []])
  expect(info).toMatchObject(contact)

  const names = { company_name: '云仓', personal_realname: '周立新', operator_name: '周立新' }
  const profile = { ...names, license_no: '91320500MA1XQ8888K', intro: '精密零件制造。' }
  await call(page, company, 'enterprise/audit', profile)
  await page.request.post(`/operator/certifications/${company.mobile}/approve`)
  await page.goto('/#/pages/company/improve_corporate_information')
  await button(page, '5 展示').click()
  await call(page, company, 'enterprise/audit', { ...profile, business_address: '翔宇大道18号' })
  await page.getByLabel('公司简介').fill('同城配送。')
  await button(page, '保存修改').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  await button(page, '提交企业认证').click()
  await expect(page.getByRole('alertdialog')).toContainText('企业资料已提交')
  const { enterprise_info } = await read('enterprise/info')
  expect(enterprise_info).toMatchObject({ business_address: '翔宇大道18号', intro: '同城配送。' })
})

test('two colleagues store one paper contract, and only one of them can confirm the start', async ({ page }) => {
  const company = await signUpCertified(page)
  const id = await employ(page, company, await createReadyPerson(page), 'accept')
  await call(page, company, 'contract/switch_sign_type', { employment_id: id, sign_type: 2 })
  await page.goto(`/#/pages/company/emp_confirm_onboard?id=${id}`)
  await chooseFiles(page.getByRole('button', { name: '点击上传合同图片' }))
  const { contract } = await call(page, company, 'contract/create_offline', { employment_id: id, title: '劳动合同' })
  await call(page, company, 'contract/update_offline_file', { contract_id: contract.id, offline_file: '/uploads/a.jpg' })
  await button(page, '上传并下一步').click()
  await expect(toast(page)).toHaveText('同事刚刚处理了该合同，请核对后继续')
  const { employment } = await call(page, company, 'employment/company_detail', { id })
  expect(employment.contracts.map(({ offline_file }: { offline_file: string }) => offline_file)).toEqual(['/uploads/a.jpg'])

  await call(page, company, 'employment/confirm_onboard_final', { id })
  await button(page, '确认入职').click()
  await expect(toast(page)).toHaveText('入职状态已变化，请刷新')
  await expect(page.getByText('试用期')).toBeVisible()
  await expect(button(page, '确认入职')).toHaveCount(0)
})
