import { expect, test, type Page } from '@playwright/test'
import { signUp } from './sign-in'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const picture = (text: string) => ({ name: 'picture.png', mimeType: 'image/png', buffer: Buffer.from(text) })

async function choose(page: Page, name: string | RegExp, text = 'picture') {
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name }).click()
  await (await chooser).setFiles(picture(text))
}

async function pick(page: Page, field: string, ...names: string[]) {
  await page.getByRole('textbox', { name: field }).click()
  for (const name of names) await page.getByRole('option', { name, exact: true }).click()
}

async function fillFromLicence(page: Page) {
  await choose(page, /点击上传清晰的营业执照/)
  await expect(page.getByText('已自动回填，请在下一步核对全部信息')).toBeVisible()
  await button(page, '下一步').click()
  await expect(page.getByRole('textbox', { name: '企业名称' })).toHaveValue('苏州新桥精密制造有限公司')
  await expect(page.getByRole('textbox', { name: '所在城市' })).toHaveValue('江苏省,苏州市')
  await button(page, '下一步').click()
  await expect(page.getByText('请选择公司性质')).toBeVisible()
  await pick(page, '公司性质', '民营企业')
  await button(page, '下一步').click()
}

async function fillBusiness(page: Page) {
  await page.getByRole('textbox', { name: '实际经营地址' }).click()
  await page.frameLocator('iframe').getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('textbox', { name: '实际经营地址' })).toHaveValue(/翔宇大道/)
  await pick(page, '所属行业', '生产制造')
  await pick(page, '公司规模', '20-99人')
  await page.getByRole('textbox', { name: '招聘联系人' }).fill(' 林静 ')
  await page.getByRole('textbox', { name: '联系电话' }).fill('051288888888')
  await button(page, '下一步').click()
}

test('a company is certified by a recognised licence, an operator with a letter, and a second try', async ({ page }) => {
  const mobile = '13900007001'
  await signUp(page, mobile)
  await page.goto('/#/pages/company/improve_corporate_information')
  await fillFromLicence(page)

  await page.getByRole('textbox', { name: '经办人姓名' }).fill('林静')
  await page.getByRole('textbox', { name: '经办人身份证' }).fill('320501199202022345')
  await expect(page.getByText('非法人经办，需下载并上传盖章授权书')).toBeVisible()
  await button(page, '下一步').click()
  await expect(page.getByText('请上传盖章授权书')).toBeVisible()
  await choose(page, /上传盖章授权书/)
  await expect(page.getByAltText('授权书')).toBeVisible()
  await button(page, '下一步').click()
  await fillBusiness(page)

  await page.getByRole('button', { name: '公司福利' }).click()
  await button(page, '双休').click()
  await button(page, '提交').click()
  await expect(page.getByText('已添加 1 项')).toBeVisible()
  await page.getByRole('button', { name: '公司环境图片' }).click()
  await choose(page, '继续添加')
  await expect(page.getByRole('button', { name: '删除图片' })).toBeVisible()
  await page.goBack()
  await expect(page.getByText('已添加 1 张')).toBeVisible()
  await page.getByRole('textbox', { name: '公司简介' }).fill('精密零件制造。')
  const sent = page.waitForRequest('**/dedozoda.enterprise/audit')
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
  for (let step = 1; step < 5; step++) await button(page, '下一步').click()
  await button(page, '提交企业认证').click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  await page.request.post(`/operator/certifications/${mobile}/approve`)
  await page.reload()
  await expect(page.getByText('企业已认证')).toBeVisible()
  const kept = await page.evaluate(() => JSON.parse(localStorage.getItem('userinfo')!).value.company_audit_status)
  expect(kept).toBe(1)
})

test('a licence that cannot be read is kept, and the data typed', async ({ page }) => {
  await signUp(page, '13900007002')
  await page.goto('/#/pages/company/improve_corporate_information')
  await choose(page, /点击上传清晰的营业执照/, 'blurred')
  await expect(page.getByText('营业执照不清晰。照片已上传，可保留并手动填写。')).toBeVisible()
  await page.getByRole('button', { name: '保留照片去填写' }).click()
  await page.getByRole('textbox', { name: '企业名称' }).fill('手工填写')
  await button(page, '上一步').click()
  await expect(page.getByAltText('营业执照')).toBeVisible()
  await button(page, '下一步').click()
  await expect(page.getByRole('textbox', { name: '企业名称' })).toHaveValue('手工填写')
})

test('a company that must be certified finds the wizard and the map, and its own screen after it', async ({ page }) => {
  const mobile = '13900007003'
  await signUp(page, mobile)
  await page.route('**/dedozoda.common/settinginfo', async (route) => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: { ...reply.data, enterprise_auth_force_login: 1 } } })
  })
  await page.goto('/#/pages/company/emp_list?tab=2')
  await page.waitForTimeout(500)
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
  await page.getByText('刷新状态').locator('visible=true').click()
  await expect(page).toHaveURL(/emp_wallet\?tab=3$/)
})
