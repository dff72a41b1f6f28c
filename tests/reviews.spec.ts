/*
 * Follows one review from the former employee who writes it, through the operator who approves it,
 * to the company that reads it. The person and the company are signed in at the same time in two
 * browser contexts, so the company can look before and after the approval.
 */
import { expect, test } from '@playwright/test'
import { toast } from './page'
import { createCompany, dismiss, employ, signInReady } from './sign-in'

test('a former employee reviews a company, which can read the review once it is approved', async ({ page, browser }) => {
  const company = await createCompany(page, '淮安评价测试有限公司')
  const person = await signInReady(page)
  // Only a job that has ended gives something to review here, so the person is employed first and
  // then dismissed.
  await employ(page, company, person)
  await dismiss(page, company, person)

  await page.goto(`/#/pages/user/company_info?id=${company.company_id}`)
  await page.getByRole('button', { name: '去评价' }).click()
  const waiting = page.locator('[data-route="pages/user/wait_appraise"] article')
  await expect(waiting).toContainText('淮安评价测试有限公司')
  await waiting.getByRole('button', { name: '评价' }).click()

  await expect(page.getByText('全职评价')).toBeVisible()
  await page.getByRole('button', { name: '提交评价' }).click()
  await expect(toast(page)).toHaveText('请完成所有评分')
  // The average of 5, 4 and 3 is 4, which is the score expected in both lists later.
  for (const [label, star] of Object.entries({ 办公环境: 5, 福利待遇: 4, 晋升空间: 3 }))
    await page
      .getByRole('radiogroup', { name: label })
      .getByRole('radio', { name: `${star}星` })
      .click()
  // The last tag is tapped twice and thereby taken back, so it must not be among the tags sent.
  for (const tag of ['推荐', '环境好', '有发展', '有发展']) await page.getByRole('button', { name: tag }).click()
  // The mobile number makes the text unique, so the locators below can't match another review.
  const content = `同事很好相处 ${person.mobile}`
  await page.getByPlaceholder('请输入您的评价').fill(content)
  const sent: unknown[] = []
  page.on('request', (request) => request.url().endsWith('add_comment') && sent.push(request.postDataJSON()))
  await page.getByRole('button', { name: '提交评价' }).dblclick()
  await expect(toast(page)).toHaveText('评价提交成功')
  await expect(page.getByText('暂无待评价项目')).toBeVisible()
  expect(sent).toEqual([expect.objectContaining({ source_type: 'resignation', tags: '推荐,环境好', content })])

  await page.goto('/#/pages/user/evaluate_list')
  const own = page.locator('article', { hasText: content })
  await expect(own).toContainText('审核中')
  await expect(own).toContainText('4分')

  const other = await (await browser.newContext({ storageState: await page.context().storageState() })).newPage()
  // The copied storage still holds the person. This script runs before the page's own and replaces
  // them with the company.
  await other.addInitScript((text) => localStorage.setItem('userinfo', text), JSON.stringify({ expire: 0, value: company }))
  await other.goto('/#/pages/company/evaluate_list')
  await other.getByRole('tab', { name: '评价我的' }).click()
  await expect(other.getByText('暂无收到的评价')).toBeVisible()

  await page.goto('/operator')
  await page.locator('form', { hasText: content }).getByRole('button', { name: '展示', exact: true }).click()
  // Choosing the tab again must load the list anew, since it was empty before the approval.
  await other.getByRole('tab', { name: '评价我的' }).click()
  await expect(other.locator('article', { hasText: content })).toBeVisible()
  await other.goto(`/#/pages/user/company_comment_list?id=${company.company_id}`)
  await expect(other.locator('article', { hasText: content }).getByRole('img', { name: '4星' })).toBeVisible()
})
