/*
 * Browser tests of the way from a passed interview to a confirmed start, and on to probation,
 * dismissal or cancellation. In most of them the person and the company have their own browser
 * contexts and take turns, and a page is reloaded or reopened to see what the other side has done.
 * Two helpers cover the shared beginning: one brings a person to the company's list, the other
 * sends the terms from there. The order is fixed: terms, the person's consent, the contract, then
 * the confirmation.
 */
import { expect, test, type Browser, type Page } from '@playwright/test'
import { button, chooseFiles, isTruncated, row, toast, screen } from './page'
import { call, employ, passInterview, createReadyPerson, signInReady, signUpCertified } from './sign-in'

/** Lets a person pass an interview at a new company, and opens the company's list of employees. */
async function hired(page: Page, browser: Browser, name: string) {
  // The company gets its own context, as the given page will be signed in as the person. The
  // caller receives it and goes on using it.
  const office = await (await browser.newContext()).newPage()
  const company = await signUpCertified(office, '淮安晨光物流')
  const person = await signInReady(page, name)
  // The id returned here identifies the employment in the later calls and addresses.
  const id = await passInterview(office, company, person)
  await office.goto('/#/pages/company/emp_list')
  await expect(office.getByText('待办理入职')).toBeVisible()
  return { office, company, person, id }
}

/** Sends the terms of employment, with one agreement of the company's own. */
async function sendTerms(office: Page) {
  // Expects the company's list to be open with one person waiting, since two such buttons would
  // make the click fail.
  await button(office, '办理入职').click()
  const form = screen(office, 'pages/company/emp_onboard')
  // Pressed before the salary is typed, to see that the first step can't be left without it.
  await button(office, '下一步：选择合同模板').click()
  await expect(toast(office)).toHaveText('请输入薪资金额')
  await form.getByRole('textbox', { name: '薪资' }).fill('6500')
  await button(office, '下一步：选择合同模板').click()

  await button(office, '下一步：确认邀请').click()
  await expect(toast(office)).toHaveText('请选择合同模板')
  await row(office, '合同模板').click()
  // The name of the button includes the description below its title, so both are needed here.
  await button(office, '全日制劳动合同 固定期限、无固定期限或以完成任务为期限').click()
  await button(office, '+ 选择企业自定义协议').click()
  await office.getByRole('checkbox', { name: '保密承诺书' }).click()
  await button(office, '确定').click()
  // The second tap must not carry over into the next step and send the invitation.
  await button(office, '下一步：确认邀请').dblclick()

  await expect(form.getByText('1个月')).toBeVisible()
  // Two quick taps go back one step, not two: the chosen agreement belongs to the template step
  // and must be in view.
  await button(office, '上一步').dblclick()
  await expect(form.getByText('保密承诺书')).toBeVisible()
  await button(office, '下一步：确认邀请').click()
  // After a refusal the employment is reloaded, and the form keeps the typed terms.
  const json = { code: 0, msg: '系统繁忙，请稍后重试', data: null }
  // Applies to one request, so the first invitation is refused and the second is accepted by the
  // service.
  await office.route('**/dedozoda.employment/onboard', (route) => route.fulfill({ json }), { times: 1 })
  await button(office, '邀请入职').click()
  await expect(toast(office)).toHaveText('系统繁忙，请稍后重试')
  // The salary typed at the beginning must still be there, although the employment was loaded
  // again.
  await expect(form.getByText('6500')).toBeVisible()
  await button(office, '邀请入职').click()
  await office.getByRole('alertdialog').getByRole('button', { name: '返回' }).click()
  await expect(office.getByText('待员工确认').first()).toBeVisible()
}

test('a person accepts a company’s terms, both sign the contract, and the company confirms the start', async ({
  page,
  browser,
}) => {
  const { office, person, id } = await hired(page, browser, '李文博')
  await sendTerms(office)

  // The two agreements are accepted through the API beforehand, so the test of the screen can
  // begin with the personal details.
  for (const agreement_id of [1, 2]) await call(page, person, 'onboard_agreement/agree', { agreement_id })
  await page.goto(`/#/pagesA/onboard_steps?id=${id}`)
  // The name is already filled in for a certified person, so the test does not type it.
  await expect(page.getByPlaceholder('请输入真实姓名')).toHaveValue('李文博')
  await page.getByPlaceholder('请输入紧急联系人姓名').fill('王秀英')
  // The number is typed in groups with spaces, and the form has to accept it that way.
  await page.getByPlaceholder('请输入银行卡号').fill('6222 0000 1111 2222')
  await page.getByPlaceholder('请输入开户行').fill('中国银行')
  await button(page, '确认资料并同意入职').click()
  await expect(toast(page)).toHaveText('请填写紧急联系人电话')
  await page.getByPlaceholder('请输入紧急联系人电话').fill('13800000099')
  await button(page, '确认资料并同意入职').click()
  await expect(page.getByText('李文博 承诺对在淮安晨光物流工作期间')).toBeVisible()
  await button(page, '同意并继续').click()
  await expect(page.getByText('已同意入职')).toBeVisible()
  // The screen must be gone from the document, not merely covered by another one.
  await expect(screen(page, 'pagesA/onboard_steps')).toHaveCount(0)

  // The company's page was loaded before the person agreed, so it is reloaded to get the new
  // state.
  await office.reload()
  await button(office, '确认入职').click()
  const confirming = screen(office, 'pages/company/emp_confirm_onboard')
  await button(office, '创建合同').click()
  await office.getByRole('textbox', { name: '工作岗位' }).fill('夜班仓管员')
  await button(office, '下一步：创建合同').click()
  // The company signs first. The person can't go on to sign until this is done.
  await office.frameLocator('iframe').getByRole('button', { name: '企业盖章' }).click()
  await expect(confirming.getByText('企业已签署，等待员工签署合同')).toBeVisible()

  await page.goto(`/#/pagesA/onboard_steps?id=${id}`)
  await button(page, '去签署').click()
  const signing = page.frameLocator('iframe')
  // The position that the company typed for this contract must appear in the text that the person
  // signs.
  await expect(signing.getByText('工作岗位：夜班仓管员')).toBeVisible()
  await signing.getByRole('button', { name: '员工签字' }).click()
  await expect(page.getByText('合同已签署，等待企业确认入职')).toBeVisible()

  // Brings in the person's signature, without which the start is not yet ready to be confirmed.
  await office.reload()
  await expect(confirming.getByText('线上签署，已完成')).toBeVisible()
  await button(office, '确认入职').click()
  await expect(toast(office)).toHaveText('入职确认成功')
  await expect(confirming).toHaveCount(0)
  // The contract includes a probation period.
  await office.goto('/#/pages/company/emp_list')
  await expect(button(office, '转正')).toBeVisible()
  await page.reload()
  await expect(page.getByText('入职确认完成')).toBeVisible()
})

test('a company switches to a paper contract, uploads its picture, and confirms the start', async ({ page, browser }) => {
  const { office, company, person, id } = await hired(page, browser, '周立新')
  // The salary has cents, and the list at the end must show them in full.
  const terms = { type: 1, entry_date: '2026-12-28', salary_amount: '12000.50', salary_type: 1, template_id: 1, sign_type: 1 }
  const rest = { department_id: 0, attendance_rule_id: 0, need_attendance: 0, agreement_ids: '' }
  await call(office, company, 'employment/onboard', { id, ...terms, ...rest })
  await office.goto(`/#/pages/company/emp_confirm_onboard?id=${id}`)
  // The terms have been sent but the person has not answered. The company is told so, and the
  // screen closes once the message is confirmed.
  await expect(office.getByText('员工尚未确认入职意向和个人资料，暂不能发起或签署合同。')).toBeVisible()
  await button(office, '确定').click()
  await expect(screen(office, 'pages/company/emp_confirm_onboard')).toHaveCount(0)

  // The person's consent is given through the API. From here on the same address opens the real
  // screen.
  await call(page, person, 'employment/accept_offer', { id, employee_vars: '{}' })
  await office.goto(`/#/pages/company/emp_confirm_onboard?id=${id}`)
  const turnTo = async (way: string) => {
    await office.getByRole('link', { name: `切换为${way}` }).click()
    await button(office, '确认切换').click()
    // The message uses the first two characters of the way: 线下签署 is announced as 已切换为线下.
    await expect(toast(office)).toContainText(`已切换为${way.slice(0, 2)}`)
  }
  await turnTo('线下签署')
  await chooseFiles(office.getByRole('button', { name: '点击上传合同图片' }))
  // Switches away after a picture was chosen. On the return to paper, the upload button has to be
  // on offer again.
  await turnTo('线上签署')
  await expect(button(office, '创建合同')).toBeVisible()
  await turnTo('线下签署')
  await expect(office.getByRole('textbox', { name: '合同名称' })).toHaveValue('劳动合同')
  // The contract runs for one year less a day: a start on 2026-12-28 gives an end on 2027-12-27.
  await expect(row(office, '合同结束日期')).toHaveText('2027-12-27')
  await chooseFiles(office.getByRole('button', { name: '点击上传合同图片' }))
  await button(office, '上传并下一步').click()
  await expect(office.getByText('线下签署，合同已上传')).toBeVisible()
  // Going back after the upload must show the picture already stored, not an empty form.
  await button(office, '上一步').click()
  await expect(office.getByText('contract.jpg')).toBeVisible()
  await office.reload()
  await button(office, '确认入职').click()
  await expect(toast(office)).toHaveText('入职确认成功')

  // The width of a phone, at which a long salary is most likely to be cut off.
  await office.setViewportSize({ width: 375, height: 740 })
  await office.goto('/#/pages/company/emp_list')
  expect(await isTruncated(office.getByText('12000.50元/月'))).toBe(false)
})

test('a company ends an employee’s probation, and then starts their dismissal', async ({ page }) => {
  // The arguments are awaited from left to right, so the company exists first, then the person,
  // and then the employment that joins them.
  await employ(page, await signUpCertified(page), await createReadyPerson(page))
  await page.goto('/#/pages/company/emp_list')
  // Two quick taps must lead to one dialog, as a single confirmation is given below.
  await button(page, '转正').dblclick()
  await button(page, '确定').click()
  await expect(page.getByText('转正成功')).toBeVisible()
  await expect(button(page, '转正')).toHaveCount(0)

  await button(page, '办理离职').click()
  await button(page, '确认离职').click()
  // The first attempt has no date and must be refused before anything is started.
  await expect(toast(page)).toHaveText('请选择离职日期')
  await row(page, '离职日期').click()
  await button(page, '确认').click()
  await button(page, '确认离职').click()
  // Starting the dismissal leads straight to its agreement. Going back from there leaves the
  // employment in the state of leaving, with no second way to start it.
  await expect(screen(page, 'pages/company/contract_create').getByText('离职信息填写')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('离职中 - 等待员工签署离职协议')).toBeVisible()
  await expect(button(page, '确认离职')).toHaveCount(0)
})

test('a person declines an offer with a reason; a company cancels a start with a reason', async ({ page, browser }) => {
  const { office, person, id } = await hired(page, browser, '孙佳怡')
  await sendTerms(office)
  // The refusal comes from the person through the API, so the company's list has to be reloaded to
  // show it.
  await call(page, person, 'employment/reject_offer', { id, reason: '通勤太远' })
  await office.reload()
  await office.getByRole('tab', { name: '已取消' }).click()
  await expect(office.getByText('取消原因：通勤太远')).toBeVisible()
  await page.goto(`/#/pagesA/onboard_steps?id=${id}`)
  await expect(page.getByText('已取消')).toBeVisible()
  // Checked after the cancelled state is visible, because the button would also be missing while
  // the page loads.
  await expect(button(page, '确认资料并同意入职')).toHaveCount(0)
  await office.goto(`/#/pages/company/emp_confirm_onboard?id=${id}`)
  await expect(screen(office, 'pages/company/emp_confirm_onboard').getByText('通勤太远')).toBeVisible()
  await expect(button(office, '创建合同')).toHaveCount(0)

  // The second case needs a person with a context of their own, since the first page is still
  // signed in as the person who declined.
  const home = await (await browser.newContext()).newPage()
  const other = await hired(home, browser, '赵海涛')
  await other.office.getByText('取消本次入职').click()
  await button(other.office, '确认取消').click()
  // A cancellation without a reason is refused, and the dialog stays open so that one can be
  // typed.
  await expect(toast(other.office)).toHaveText('请填写取消原因')
  await other.office.getByPlaceholder('请输入取消原因（必填）').fill('岗位已招满')
  await button(other.office, '确认取消').click()
  await expect(toast(other.office)).toHaveText('入职已取消')
  await expect(other.office.getByText('取消原因：岗位已招满')).toBeVisible()
})
