/** What happens if two colleagues of a company, or the company and a person, act on the same record at the same time. */
import { expect, test } from '@playwright/test'
import { answerDialog, button, toast } from './page'
import { call, createCompany, passInterview, signInReady } from './sign-in'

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
