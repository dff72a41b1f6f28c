/*
 * Takes employees through leaving a company, from the application to the mutual reviews, with the
 * company and the person each acting in the browser. The long test keeps two contexts open,
 * `office` for the company and `page` for the person, and what one side does has to show up on the
 * other. Its steps build on each other: an application must be approved before the agreement, the
 * agreement signed by both before the exit is completed, and that comes before the reviews. Some
 * steps go through the service directly to save time on the screen.
 */
import { expect, test, type Page } from '@playwright/test'
import { button, holdRequests, row, toast, screen, answerDialog } from './page'
import { call, employ, createReadyPerson, signInReady, signUpCertified } from './sign-in'

/**
 * Tries to submit before each rating is given, so with three labels it is refused at 0, 1 and 2
 * ratings. This proves that no single one may be missing. It expects an open review form without
 * any ratings.
 */
async function rate(page: Page, labels: string[], content: string) {
  for (const label of labels) {
    await button(page, '提交评价').click()
    await expect(toast(page)).toHaveText('请完成所有评分')
    await page.getByRole('radiogroup', { name: label }).getByRole('radio', { name: '4星' }).click()
  }
  // One entry with a comma in it, which has to come out as separate tags: 能力强 is looked up on its
  // own after the submission.
  await page.getByLabel('标签').fill('认真负责，能力强')
  await page.getByLabel('评价内容').fill(content)
  await button(page, '提交评价').dblclick()
  await answerDialog(page)
  await expect(toast(page)).toHaveText('评价成功')
  await expect(button(page, '提交评价')).toHaveCount(0)
  await expect(page.getByText('能力强', { exact: true })).toBeVisible()
  // Expected for the second reviewer as well, since the first review does not count as visible
  // until the operator has released it.
  await expect(page.getByText('评价已提交，等待对方评价')).toBeVisible()
}

test('while a request is being sent, only its own button is busy', async ({ page }) => {
  const company = await signUpCertified(page, '淮安启程物流')
  // Two open applications are needed, so that there is a second button which could wrongly become
  // busy.
  for (const name of ['李文博', '王小明']) {
    const person = await createReadyPerson(page, name)
    const employment_id = await employ(page, company, person)
    await call(page, person, 'resign_apply/apply', { employment_id, expected_date: '2027-01-15', reason: '搬家' })
  }
  await page.goto('/#/pages/company/resign_list')
  const [first, second] = ['李文博', '王小明'].map((name) => button(page.locator('article', { hasText: name }), '同意'))
  const answer = await holdRequests(page, /resign_apply\/approve/)
  await first!.click()
  await answerDialog(page)
  // Checked first, as it shows that the request is under way; only then does an idle second button
  // mean anything.
  await expect(first!).toHaveAttribute('aria-busy', 'true')
  await expect(second!).toHaveAttribute('aria-busy', 'false')
  await expect(second!).toBeEnabled()
  // Lets the held request go, so that it is not left hanging when the test ends.
  answer()
})

test('a person resigns, is refused, tries again and leaves with an agreement; both sides review each other', async ({
  page,
  browser,
}) => {
  // Two sessions and many steps take longer than Playwright's default of 30 seconds.
  test.setTimeout(90_000)
  // A context of its own keeps the company's login apart from the person's. The test has opened it
  // itself and closes it at the end.
  const office = await (await browser.newContext()).newPage()
  const company = await signUpCertified(office, '淮安启程物流')
  const person = await signInReady(page, '李文博')
  const employment_id = await employ(page, company, person)

  await page.goto('/#/pages/user/my_job')
  await button(page, '离职').click()
  const own = screen(page, 'pages/user/resign_apply')
  await button(own, '提交离职申请').click()
  await expect(toast(page)).toHaveText('请填写离职原因')
  await own.getByPlaceholder('请详细说明离职原因').fill('想离家近一些')
  await button(own, '提交离职申请').click()
  await expect(toast(page)).toHaveText('请选择期望离职日期')
  await row(page, '期望离职日期').click()
  await button(page, '确认').click()
  await button(own, '提交离职申请').dblclick()
  await answerDialog(page)
  // This locator has to match a single article, so the check also fails if the double click filed
  // two applications.
  await expect(own.locator('article')).toContainText('待审批')

  await office.goto('/#/pages/company/resign_list')
  const list = screen(office, 'pages/company/resign_list')
  await expect(list.getByRole('tab', { name: '待审批(1)' })).toBeVisible()
  await button(list, '拒绝').click()
  await office.getByPlaceholder('请输入拒绝原因（选填）').fill('旺季后再谈')
  await answerDialog(office, '确认拒绝')
  await expect(list.locator('article')).toContainText('旺季后再谈')

  // Used for two further applications: the first is withdrawn by the person, the second is the one
  // that the company approves.
  const again = { employment_id, expected_date: '2027-01-15', reason: '搬家' }
  await call(page, person, 'resign_apply/apply', again)
  await own.getByRole('tab', { name: '离职记录' }).click()
  await expect(own.locator('article', { hasText: '已拒绝' })).toContainText('审批意见：旺季后再谈')
  await button(own, '撤回申请').click()
  await answerDialog(page)
  await expect(own.locator('article', { hasText: '搬家' })).toContainText('已撤销')

  await call(page, person, 'resign_apply/apply', again)
  await list.getByRole('tab', { name: '待审批' }).click()
  // The second click must not approve anything by itself: the question is still open afterwards
  // and is answered below.
  await button(list, '同意').dblclick()
  await expect(office.getByRole('alertdialog')).toContainText('确定同意 李文博 的离职申请吗？')
  await answerDialog(office)
  await office.getByRole('textbox', { name: '结算金额' }).fill('3000')
  await button(office, '发起离职协议').last().click()
  await expect(screen(office, 'pages/company/contract_detail')).toBeVisible()
  // The agreement is left unsigned on purpose, to find it again from the list under its own tab.
  await office.goBack()
  await list.getByRole('tab', { name: '签署中' }).click()
  await expect(list.locator('article')).toContainText('离职协议已发起，等待双方签署完成 · 状态：待发送')
  await button(list, '企业签章').click()
  await screen(office, 'pages/company/contract_detail').getByRole('button', { name: '企业签章' }).click()
  await answerDialog(office, '确认签章')
  await office.frameLocator('iframe').getByRole('button', { name: '企业盖章' }).click()
  // The signing page closes by itself once the seal is set, and the list is opened again only
  // after the person has signed too.
  await expect(office.locator('iframe')).toHaveCount(0)

  await page.goto('/#/pages/user/my_job?tab=resigning')
  await button(page, '签署离职协议').dblclick()
  await page.frameLocator('iframe').getByRole('button', { name: '员工签字' }).click()
  await expect(page.getByText('您已签署离职协议，离职手续办理中...')).toBeVisible()

  await office.goto('/#/pages/company/resign_list')
  // Offered once both signatures are there, which is why the list is loaded anew after the
  // person's turn.
  await button(list, '办理离职').click()
  await answerDialog(office)
  await expect(toast(office)).toHaveText('离职办理完成')
  await button(list, '离职证明').click()
  await expect(office.getByText('兹证明 李文博 ， 自')).toBeVisible()
  await button(office, '关闭').click()
  await button(list, '评价').click()
  // The mobile number in the text makes the review easy to tell from others on the operator's
  // page.
  await rate(office, ['工作能力', '工作态度', '团队协作'], `交接清楚 ${person.mobile}`)

  await page.goto('/#/pages/user/my_job?tab=history')
  await button(page, '离职评价').click()
  await rate(page, ['办公环境', '福利待遇', '晋升空间'], '手续办得很快')
  await office.goto('/operator')
  await office
    .locator('form', { hasText: person.mobile })
    .filter({ hasText: '交接清楚' })
    .getByRole('button', { name: '展示', exact: true })
    .click()
  await page.reload()
  // Reads the company's review only after the operator has released it, and the page has to be
  // reloaded to learn of that. The note about waiting for the other side goes away at the same
  // time.
  await expect(page.locator('.card', { hasText: '企业对我的评价' })).toContainText('交接清楚')
  await expect(page.getByText('评价已提交，等待对方评价')).toHaveCount(0)
  await office.context().close()
})
