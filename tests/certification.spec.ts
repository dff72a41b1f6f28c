/*
 * Follows a company through its certification, from the photo of the licence to the operator's
 * decision. The helpers walk through the wizard's five steps, with `fillFromLicence` ending at the
 * third and `fillBusiness` starting at the fourth, so a test has to complete the third between
 * them. Decisions are posted to the operator's routes with the mobile number of the account, and
 * the page is then reloaded or refreshed to show them. Tests that don't need the wizard apply
 * through the API with `submitted`.
 */
import { expect, test, type Page } from '@playwright/test'
import { amendResponse, button, chooseFiles, picture, row, toast } from './page'
import { signUp } from './sign-in'

/**
 * Opens the picker of a row and chooses the names one after the other, which also serves pickers
 * with several levels. The exact match keeps an option that merely contains the name from being
 * taken.
 */
async function pick(page: Page, field: string, ...names: string[]) {
  await row(page, field).click()
  for (const name of names) await page.getByRole('option', { name, exact: true }).click()
}

async function fillFromLicence(page: Page) {
  await chooseFiles(button(page, /点击上传清晰的营业执照/))
  await expect(page.getByText('已自动回填，请在下一步核对全部信息')).toBeVisible()
  await button(page, '下一步').click()
  // Nobody types these values: the name and the city come from the recognised photo.
  await expect(page.getByRole('textbox', { name: '企业名称' })).toHaveValue('苏州新桥精密制造有限公司')
  await expect(row(page, '所在城市')).toHaveText('江苏省,苏州市')
  // The licence doesn't tell the nature of the company, so the step must hold the user back until
  // it is chosen.
  await button(page, '下一步').click()
  await expect(toast(page)).toHaveText('请选择公司性质')
  await pick(page, '公司性质', '民营企业')
  await button(page, '下一步').click()
}

async function fillBusiness(page: Page) {
  await row(page, '实际经营地址').click()
  // The map for choosing an address is in a frame of its own, which locators of the page don't
  // reach into.
  await page.frameLocator('iframe').getByRole('button', { name: '确定' }).click()
  await expect(row(page, '实际经营地址')).toContainText('翔宇大道')
  await pick(page, '所属行业', '生产制造')
  await pick(page, '公司规模', '20-99人')
  // The spaces around the name are deliberate: the submitted `contact_person` is compared with the
  // bare name.
  await page.getByRole('textbox', { name: '招聘联系人' }).fill(' 林静 ')
  await page.getByRole('textbox', { name: '联系电话' }).fill('051288888888')
  await button(page, '下一步').click()
}

test('a company is certified with its scanned licence and an authorisation letter, at the second try', async ({ page }) => {
  const { mobile } = await signUp(page)
  await page.goto('/#/pages/company/improve_corporate_information')
  await fillFromLicence(page)

  // This name differs from the legal representative's, so a stamped letter is required. The test
  // of mandatory certification enters 顾明 instead and passes the step without one.
  await page.getByRole('textbox', { name: '经办人姓名' }).fill('林静')
  await page.getByRole('textbox', { name: '经办人身份证' }).fill('320501199202022345')
  await expect(page.getByText('非法人经办，需下载并上传盖章授权书')).toBeVisible()
  await button(page, '下一步').click()
  await expect(toast(page)).toHaveText('请上传盖章授权书')
  await chooseFiles(button(page, /上传盖章授权书/))
  await expect(page.getByAltText('授权书')).toBeVisible()
  await button(page, '下一步').click()
  await fillBusiness(page)

  await page.getByRole('button', { name: '公司福利' }).click()
  await button(page, '双休').click()
  await button(page, '提交').click()
  await expect(page.getByText('已添加 1 项')).toBeVisible()
  await page.getByRole('button', { name: '公司环境图片' }).click()
  await chooseFiles(button(page, '继续添加'))
  await expect(page.getByRole('button', { name: '删除图片' })).toBeVisible()
  // The pictures have no button to submit them, so going back must keep what was added.
  await page.goBack()
  await expect(page.getByText('已添加 1 张')).toBeVisible()
  await page.getByRole('textbox', { name: '公司简介' }).fill('精密零件制造。')
  // The wait begins before the click, so that the request can't slip by unnoticed.
  const sent = page.waitForRequest('**/dedozoda.enterprise/audit')
  // The body contains fields that weren't typed in this form: the operator's phone is the number
  // used to sign up. The tag 双休 is sent as its id, "4".
  await button(page, '提交企业认证').dblclick()
  expect((await sent).postDataJSON()).toMatchObject({
    company_name: '苏州新桥精密制造有限公司',
    full_name: '苏州新桥精密制造有限公司',
    contact_person: '林静',
    benefit_ids: '4',
    operator_phone: mobile,
  })
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()

  await page.request.post(`/operator/certifications/${mobile}/refuse`, { form: { text: '授权书未盖章' } })
  await page.reload()
  await expect(page.getByText('原因：授权书未盖章')).toBeVisible()
  await button(page, '重新认证').click()
  await expect(page.getByText('企业认证未通过')).toBeVisible()
  // Four double clicks must lead from the first step to the fifth, one step each. If a pair moved
  // on by two, the button would be gone before the loop ends, and the next click would time out.
  for (let step = 1; step < 5; step++) await button(page, '下一步').dblclick()
  // Back leads to the previous step rather than out of the wizard, so the fourth step appears with
  // its contact person.
  await page.goBack()
  await expect(page.getByRole('textbox', { name: '招聘联系人' })).toHaveValue('林静')
  await button(page, '下一步').click()
  await button(page, '提交企业认证').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  await page.request.post(`/operator/certifications/${mobile}/approve`)
  await page.reload()
  await expect(page.getByText('企业已认证')).toBeVisible()
  // The stored copy of the user must follow the approval, too, as screens may otherwise go on with
  // the old status.
  const kept = await page.evaluate(() => JSON.parse(localStorage.getItem('userinfo')!).value.company_audit_status)
  expect(kept).toBe(1)
})

test('the photo of an unreadable licence is kept, and its data can be typed', async ({ page }) => {
  await signUp(page)
  await page.goto('/#/pages/company/improve_corporate_information')
  // This picture makes the recognition fail while the upload itself succeeds, which is what lets
  // the photo be kept.
  await chooseFiles(button(page, /点击上传清晰的营业执照/), picture('blurred'))
  await expect(page.getByText('营业执照不清晰。照片已上传，可保留并手动填写。')).toBeVisible()
  await page.getByRole('button', { name: '保留照片去填写' }).click()
  await page.getByRole('textbox', { name: '企业名称' }).fill('手工填写')
  await button(page, '上一步').click()
  await expect(page.getByAltText('营业执照')).toBeVisible()
  // Passing the licence step once more must not overwrite the typed name.
  await button(page, '下一步').click()
  await expect(page.getByRole('textbox', { name: '企业名称' })).toHaveValue('手工填写')
})

test('where certification is mandatory, a company is led to the wizard, and then to the screen that it wanted', async ({
  page,
}) => {
  const { mobile } = await signUp(page)
  // The setting is changed before the first screen is opened, so the app starts with certification
  // mandatory.
  await amendResponse(page, 'common/settinginfo', { enterprise_auth_force_login: 1 })
  await page.goto('/#/pages/company/emp_list?tab=2')
  await expect(button(page, '立即认证')).toBeVisible()
  // Changing the hash switches screens without a reload. The company now wants the wallet, and
  // this later wish has to replace the earlier one for the list.
  await page.evaluate(() => (location.hash = '/pages/company/emp_wallet?tab=3'))
  await page.getByRole('button', { name: '立即认证' }).click()
  await fillFromLicence(page)
  await page.getByRole('textbox', { name: '经办人姓名' }).fill('顾明')
  await page.getByRole('textbox', { name: '经办人身份证' }).fill('320501199202022345')
  await button(page, '下一步').click()
  await fillBusiness(page)
  await page.getByRole('textbox', { name: '公司简介' }).fill('精密零件制造。')
  await button(page, '提交企业认证').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  await page.request.post(`/operator/certifications/${mobile}/approve`)
  // The same text may also be present on a hidden screen, so the visible one is picked.
  await page.getByText('刷新状态').locator('visible=true').click()
  // The address must include the tab, so the query of the wanted screen has to survive the whole
  // wizard.
  await expect(page).toHaveURL(/emp_wallet\?tab=3$/)
})

/** Signs in a company that has applied for certification through somebody other than its legal representative. */
async function submitted(page: Page) {
  const { mobile, token } = await signUp(page)
  const names = { company_name: '苏州新桥精密制造有限公司', personal_realname: '顾明', operator_name: '林静' }
  const data = { ...names, license_no: '91320500MA1XQ8888K', benefits: [{ id: 4, name: '双休' }], intro: '精密零件制造。' }
  // Posts the application directly, and leaves it waiting for the operator's decision.
  await page.request.post('/api/dedozoda.enterprise/audit', { headers: { token }, data })
  return mobile
}

test('an authorisation letter is sent, refused, replaced and accepted', async ({ page }) => {
  const mobile = await submitted(page)
  await page.request.post(`/operator/certifications/${mobile}/approve`)
  const letters: string[] = []
  page.on('request', (request) => {
    // The same address is also read with GET when the screen loads, so the method tells the
    // submissions apart.
    if (request.method() === 'POST' && request.url().endsWith('enterprise/auth_letter'))
      letters.push(request.postDataJSON().auth_letter_image)
  })
  await page.goto('/#/pages/company/job_auth_letter')
  await button(page, '提交审核').click()
  await expect(toast(page)).toHaveText('请先上传授权书图片')
  await chooseFiles(button(page, /点击上传授权书图片/))
  await expect(page.getByAltText('授权书图片')).toBeVisible()
  await button(page, '提交审核').dblclick()
  await expect(page.getByText('授权书审核中')).toBeVisible()

  await page.request.post(`/operator/letters/${mobile}/refuse`, { form: { text: '印章不清' } })
  await page.reload()
  await expect(page.getByText('原因：印章不清')).toBeVisible()
  // Remembers the refused picture's address, to tell when the new one has taken its place.
  const before = await page.getByAltText('授权书图片').getAttribute('src')
  await chooseFiles(button(page, /重新选择授权书图片/), picture('another'))
  await expect(page.getByAltText('授权书图片')).not.toHaveAttribute('src', before!)
  // The new letter is kept while another screen is open.
  await page.evaluate(() => (location.hash = '/pagesA/help_center'))
  const loaded = page.waitForResponse('**/dedozoda.enterprise/auth_letter')
  await page.goBack()
  // The screen loads its record again on return. Submitting before that has finished wouldn't show
  // whether the answer replaces the new picture with the refused one.
  await loaded
  await button(page, '提交审核').click()
  await expect(page.getByText('授权书审核中')).toBeVisible()
  // Two different letters in two requests: the double click was sent once, and the second
  // submission carried the new picture.
  expect(new Set(letters).size).toBe(2)
  expect(letters).toHaveLength(2)

  await page.request.post(`/operator/letters/${mobile}/approve`)
  await page.reload()
  await expect(page.getByText('已通过的授权书')).toBeVisible()
  await expect(button(page, /提交审核/)).toBeHidden()
  // The certification form contains the letter, and submits it again.
  await page.goto('/#/pages/company/improve_corporate_information')
  // A certified company can go straight to the third step without passing the first two.
  await page.getByRole('button', { name: '3 经办人' }).click()
  await expect(page.getByAltText('授权书', { exact: true })).toBeVisible()
})

test('a certified company is not called uncertified when its record fails to load, and can open any step', async ({ page }) => {
  const mobile = await submitted(page)
  await page.request.post(`/operator/certifications/${mobile}/approve`)
  // Answers as the service does when it refuses, with code 0 and a message in a normal response,
  // rather than with a network failure.
  const refuse = (endpoint: string) =>
    page.route(`**/dedozoda.${endpoint}`, (route) => route.fulfill({ json: { code: 0, msg: '维护中' } }))
  await refuse('enterprise/info')
  await page.goto('/#/pages/company/enterprise_auth')
  await expect(page.getByText('内容加载失败')).toBeVisible()
  // A record that couldn't be loaded says nothing about the certification, so no status may be
  // shown in its place.
  await expect(page.getByText('企业未认证')).toBeHidden()
  await page.unroute('**/dedozoda.enterprise/info')
  await button(page, '重新加载').click()
  await button(page, '修改企业信息').click()

  await page.getByRole('button', { name: '5 展示' }).click()
  await expect(button(page, '保存修改')).toBeVisible()
  // Saving without the list of tags must not remove the stored ones.
  await refuse('common/benefits')
  await page.getByRole('button', { name: '公司福利' }).click()
  await expect(toast(page)).toHaveText('维护中')
  await button(page, '提交').click()
  // The list of tags is refused, so the screen has none to offer. The one tag stored by
  // `submitted` must still be counted after submitting.
  await expect(page.getByText('已添加 1 项')).toBeVisible()
})
