/*
 * Tests a month's wages from the batch to the payment, as seen by the company and its employees,
 * each in a separate browser context. The first test goes through the screens: edit, send, sign or
 * dispute, correct, pay, and pay a rest. The other two prepare their batch with direct requests
 * through `call` and then look at one question each, an unconfirmed payment and the turn of the
 * year. Wallet balances are read from the server, so that a double payment shows up even if the
 * screen looks right. The expected months are derived from one `now`, taken when the module loads.
 */
import { expect, test, type Browser, type Page } from '@playwright/test'
import { storageOf } from '../scripts/screens.mjs'
import { dateText } from '../src/records/dates'
import { answerDialog, comeBack, toast } from './page'
import { call, employ, fund, signIn, signInReady, signUpCertified } from './sign-in'

/**
 * Opens a page in a context of its own, so that a second person can be signed in beside the first.
 * Such a context doesn't take over the fixture page's storage, hence the stored state passed here;
 * the caller has to hand over the base URL.
 */
async function another(browser: Browser, baseURL = ''): Promise<Page> {
  const storageState = storageOf(baseURL) as never
  return (await browser.newContext({ baseURL, storageState, reducedMotion: 'reduce' })).newPage()
}
/** Draws a signature on the pad. */
async function signOn(page: Page) {
  // Hovering scrolls the canvas into view and waits until it stands still. The raw mouse moves
  // below use window coordinates, which would miss a canvas that is still moving.
  await page.locator('canvas').hover()
  const { x, y } = (await page.locator('canvas').boundingBox())!
  await page.mouse.move(x + 40, y + 60)
  await page.mouse.down()
  // The steps produce several move events, so the pad gets a line of points and not a single jump.
  await page.mouse.move(x + 160, y + 90, { steps: 4 })
  await page.mouse.up()
  await page.getByRole('button', { name: '确认签名' }).click()
}
const now = new Date()
/**
 * The first seven characters are the year and month: 2031-05-09 would give 2031-05.
 */
const settle_period = dateText(now).slice(0, 7)
/**
 * The page only carries the request; `who` decides whose wallet is read. So the company's page can
 * also ask for an employee's balance. The result is text with two decimals, not a number.
 */
const balance = async (page: Page, who: Parameters<typeof call>[1]) => (await call(page, who, 'wallet/balance')).wallet.balance

test('a company fills in a month’s wages; they are signed, disputed, paid once and received', async ({
  page: office,
  browser,
  baseURL,
}) => {
  const [home, yard] = [await another(browser, baseURL), await another(browser, baseURL)]
  const company = await signUpCertified(office, '淮安发薪有限公司')
  const [full, dispatched] = [await signInReady(home, '王小明'), await signInReady(yard, '李大海')]
  await employ(office, company, full)
  // The kind of employment matters at the payment: the dispatched worker is paid through the
  // wallet, while the full-time one is only marked as paid offline.
  await employ(office, company, dispatched, 'dispatch')

  await office.goto('/#/pages/company/emp_payroll')
  await expect(office.getByText('本年暂无薪资批次')).toBeVisible()
  await office.getByRole('button', { name: '生成批次' }).click()
  await office.getByRole('button', { name: '结算月份' }).click()
  // The picker reaches nine years ahead; the year only has to be attached, as it may lie outside
  // the visible part.
  await expect(office.getByText(String(now.getFullYear() + 9), { exact: true })).toBeAttached()
  await office.getByRole('button', { name: '确认' }).click()
  // The month in which both have started ends while the app is in the background.
  await office.clock.setSystemTime(new Date(now.getFullYear(), now.getMonth() + 1, 15))
  // The clock now stands on the 15th of the next month; in December, month index 12 rolls over to
  // January of the next year. Coming back must make the app notice this and offer the month just
  // ended.
  await comeBack(office)
  await expect(office.getByRole('button', { name: `结算月份 ${settle_period}` })).toBeVisible()
  await office.getByRole('button', { name: '立即生成' }).dblclick()
  await answerDialog(office)
  await expect(office.getByText('共 2 人')).toBeVisible()

  // Both payslips: a full month at 6,000, plus 100.
  for (const name of ['王小明', '李大海']) {
    await office.getByRole('button', { name: new RegExp(`^${name}`) }).click()
    await office.locator('article', { hasText: name }).getByRole('button', { name: '编辑', exact: true }).click()
    await office.getByLabel('基本工资（月薪）').fill('6000')
    await office.getByLabel('应上班天数').fill('20')
    await office.getByLabel('实际考勤天数').fill('20')
    await office.getByLabel('绩效奖金').fill('100')
    // 6000 × 20 / 20 + 100 = 6100.00, shown before anything is saved.
    await expect(office.getByText('实发薪资')).toContainText('6100.00')
    await office.getByRole('button', { name: '确认保存' }).dblclick()
    await expect(toast(office)).toHaveText('保存成功')
  }
  await office.getByRole('checkbox', { name: '全选' }).click()
  await office.getByRole('button', { name: '发送确认' }).last().click()
  await answerDialog(office)
  await expect(office.locator('article', { hasText: '待员工确认' })).toHaveCount(2)

  // One employee signs by hand; the payslip is sent as a picture together with the signature.
  await home.goto('/#/pages/user/payroll')
  await home.getByRole('button', { name: /淮安发薪/ }).click()
  // Only the first confirmation fails. The signature must outlive the failure, so that the second
  // try can use it without drawing again.
  await home.route('**/dedozoda.payroll/confirm', (route) => route.abort(), { times: 1 })
  await home.getByRole('button', { name: '确认并签名' }).dblclick()
  await signOn(home)
  await expect(toast(home)).toHaveText('网络错误')
  await home.getByRole('button', { name: '确认并签名' }).click()
  // Waiting starts before the click, so that the request can't slip through unseen.
  const sent = home.waitForRequest(/payroll\/confirm/)
  await home.getByRole('button', { name: '使用此签名' }).click()
  const { signature_url, sign_image } = (await sent).postDataJSON()
  // The bare signature and the picture of the signed payslip must be two different values.
  expect(signature_url).not.toBe(sign_image)
  await expect(home.getByText('✔ 已确认，等待企业发放')).toBeVisible()

  // The other one disputes the payslip; the company corrects it and sends it again.
  await yard.goto('/#/pages/user/payroll')
  await yard.getByRole('button', { name: /淮安发薪/ }).click()
  await yard.getByRole('button', { name: '有异议' }).click()
  // Spaces don't count: this is seven characters long, but only three remain after trimming, fewer
  // than the five required.
  await yard.getByLabel('申诉原因').fill('  加班费  ')
  await yard.getByRole('button', { name: '提交申诉' }).click()
  await expect(toast(yard)).toHaveText('请至少填写 5 个字的申诉原因')
  await yard.getByLabel('申诉原因').fill('加班费没有计入')
  await yard.getByRole('button', { name: '提交申诉' }).click()
  await answerDialog(yard)
  await expect(yard.getByText('异议已提交：加班费没有计入')).toBeVisible()

  await comeBack(office)
  const card = office.locator('article', { hasText: '李大海' })
  await card.getByRole('button', { name: '重新编辑' }).click()
  await office.getByRole('button', { name: '确认提交' }).dblclick()
  // `exact` is needed because the name of the button 重新编辑 contains this one.
  await card.getByRole('button', { name: '编辑', exact: true }).click()
  await office.getByLabel('加班费').fill('50.50')
  // The saved values are in the form for the next change, although the batch failed to reload.
  await office.route(
    '**/dedozoda.payroll/batch_edit',
    async (route) => {
      // Set while the save request is held, so the reload that follows the save is already
      // blocked, while earlier loads were not affected. The save itself goes through.
      await office.route('**/dedozoda.payroll/company_batch_detail', (reload) => reload.abort(), { times: 2 })
      await route.continue()
    },
    { times: 1 },
  )
  await office.getByRole('button', { name: '确认保存' }).click()
  await expect(toast(office)).toHaveText('网络错误')
  await card.getByRole('button', { name: '编辑', exact: true }).click()
  await expect(office.getByLabel('加班费')).toHaveValue('50.50')
  await office.getByRole('button', { name: '确认保存' }).click()
  await card.getByRole('button', { name: '发送确认', exact: true }).click()
  await answerDialog(office)
  await expect(card.getByText('待员工确认')).toBeVisible()
  await yard.reload()
  // The corrected payslip: 6100.00 + 50.50 overtime = 6150.50.
  await yard.getByRole('button', { name: /6150\.50/ }).click()
  await yard.getByRole('button', { name: '确认并签名' }).click()
  await signOn(yard)
  await expect(yard.getByText('✔ 已确认，等待企业发放')).toBeVisible()

  // Nothing is paid without enough money, nor by a cancelled payment.
  await office.reload()
  await office.getByRole('checkbox', { name: '全选' }).click()
  await office.getByRole('button', { name: '批量发放' }).click()
  await expect(office.getByText('批量发放 2 人（含全职1人线下标记）')).toBeVisible()
  const pay = office.getByRole('button', { name: '确认支付' })
  await office.getByRole('radio', { name: '企业钱包余额' }).click()
  await pay.click()
  // The wallet is still empty, so the payment is refused before any money moves.
  await expect(toast(office)).toHaveText('企业钱包余额不足，请先充值')
  await office.getByRole('radio', { name: '微信支付' }).click()
  await pay.click()
  await office.getByRole('button', { name: '取消' }).click()
  await expect(toast(office)).toHaveText('支付已取消')
  await fund(office, company, '10000')
  await office.getByRole('radio', { name: '企业钱包余额' }).click()
  await pay.dblclick()
  await expect(toast(office)).toHaveText('发放成功')
  await expect(office.locator('article', { hasText: '已发放' })).toHaveCount(2)
  // Only the dispatched worker's wages leave the wallet: 10000 − 6150.50 = 3849.50. The full-time
  // employee's wallet stays at 0.00. A second payment by the double click would show here.
  expect([await balance(office, company), await balance(office, dispatched), await balance(office, full)]).toEqual([
    '3849.50',
    '6150.50',
    '0.00',
  ])

  // The employee confirms the payment, then reports that it was too low: the company pays the rest, once.
  await yard.reload()
  await yard.locator('article', { hasText: '6150.50' }).click({ position: { x: 3, y: 30 } })
  // From here on the employee's list can't be loaded, so the steps after the confirmed receipt
  // must work without a fresh list.
  await yard.route('**/dedozoda.payroll/lists', (route) => route.abort())
  await yard.getByRole('button', { name: '确认收款' }).click()
  await answerDialog(yard)
  await yard.getByRole('button', { name: '申诉' }).click()
  await yard.getByPlaceholder('请填写原因').fill('少了全勤奖')
  await answerDialog(yard)
  await expect(yard.getByText('异议已提交：少了全勤奖')).toBeVisible()
  await office.reload()
  await card.getByRole('button', { name: /^李大海/ }).click()
  await card.getByRole('button', { name: '同意补款' }).click()
  await office.getByRole('button', { name: '确认提交' }).click()
  await expect(toast(office)).toHaveText('请填写处理说明')
  await office.getByLabel('处理说明').fill('补发全勤奖')
  await office.getByLabel('补款金额（¥）').fill('12.5')
  await office.getByRole('button', { name: '确认提交' }).dblclick()
  await expect(card.getByText('6163.00').first()).toBeVisible()
  // The rest is paid once despite the double click: 3849.50 − 12.50 = 3837.00 and 6150.50 + 12.50
  // = 6163.00.
  expect([await balance(office, company), await balance(office, dispatched)]).toEqual(['3837.00', '6163.00'])
})

test('wages can’t be paid again while a WeChat payment is still unconfirmed', async ({ page, browser, baseURL }) => {
  const home = await another(browser, baseURL)
  const company = await signUpCertified(page)
  const person = await signIn(home)
  await employ(page, company, person, 'dispatch')
  const { batch_id } = await call(page, company, 'payroll/generate_batch', { settle_period })
  const { payrolls } = await call(page, company, 'payroll/company_batch_detail', { id: batch_id })
  const [{ id }] = payrolls
  // One of one working day at a base salary of 10 makes wages of 10.00, the balance expected at
  // the end.
  await call(page, company, 'payroll/batch_edit', { id, work_days: 1, scheduled_days: 1, items: { base_salary: 10 } })
  await call(page, company, 'payroll/batch_send', { ids: id })
  await call(page, person, 'payroll/confirm', { payroll_id: id, signature_url: 'a', sign_image: 'b' })

  // Answers the status check with the given value, which can be true as well. Playwright asks the
  // newest matching route first, so a later call overrides an earlier one.
  const notYet = (isPaid: boolean) =>
    page.route('**/dedozoda.payroll/check_pay_status', (route) =>
      route.fulfill({ json: { code: 1, msg: '', data: { paid: isPaid } } }),
    )
  await notYet(false)
  await page.goto('/#/pages/company/emp_payroll')
  await page.getByRole('button', { name: `${settle_period} 薪资批次` }).click()
  await page.locator('article button[aria-expanded]').click()
  await page.getByRole('button', { name: '确认发放' }).click()
  await page.getByRole('button', { name: '确认支付' }).click()
  // The payment sheet reports success, but the status check still says unpaid. The app must
  // believe the check and keep the button locked.
  await page.getByRole('menuitem', { name: '模拟：支付成功' }).click()
  await expect(page.getByRole('button', { name: '发放中...' })).toBeDisabled()
  await page.getByRole('checkbox', { name: '全选' }).click()
  await page.getByRole('button', { name: '批量发放' }).click()
  // The batch payment must respect the pending one too, or the same wages could be paid by a
  // second route.
  await expect(toast(page)).toHaveText('工资正在发放，请稍候')
  // After a reload the payment is still shown as pending.
  await page.route('**/dedozoda.payroll/company_batch_detail', async (route) => {
    // Takes the server's real reply and changes only the status and the type of the ids. The
    // pending payment must still be matched to its payslip when the id is text instead of a
    // number.
    const reply = await (await route.fetch()).json()
    // The ids were numbers before.
    for (const payslip of reply.data.payrolls) Object.assign(payslip, { status: 2, id: String(payslip.id) })
    await route.fulfill({ json: reply })
  })
  await page.reload()
  await page.locator('article button[aria-expanded]').click()
  await expect(page.getByRole('button', { name: '发放中...' })).toBeDisabled()
  await page.unroute('**/dedozoda.payroll/company_batch_detail')
  await notYet(true)
  // Nothing is clicked or reloaded after the check starts to say paid, so the app has to ask again
  // by itself.
  await expect(page.locator('article', { hasText: '已发放' })).toHaveCount(1)
  expect(await balance(page, person)).toBe('10.00')
})

test('in January both sides see last year’s wages first, and can switch to the new year', async ({ page, browser, baseURL }) => {
  const home = await another(browser, baseURL)
  const company = await signUpCertified(page)
  await employ(page, company, await signIn(home))
  const { batch_id } = await call(page, company, 'payroll/generate_batch', { settle_period })
  const { payrolls } = await call(page, company, 'payroll/company_batch_detail', { id: batch_id })
  // The payslip must be sent before the clock is moved, or the employee would have nothing to
  // confirm.
  await call(page, company, 'payroll/batch_send', { ids: String(payrolls[0].id) })
  // Both clocks are set before the screens open: with a batch from 2031, both sides see 15 January
  // 2032.
  for (const one of [page, home]) await one.clock.setSystemTime(new Date(now.getFullYear() + 1, 0, 15))

  await page.goto('/#/pages/company/emp_payroll')
  // The year shown first is the one that has just ended, as its last wages are settled in January;
  // the new year is still empty.
  await expect(page.getByRole('button', { name: `${settle_period} 薪资批次` })).toBeVisible()
  await page.getByRole('button', { name: '下一年' }).click()
  await expect(page.getByText('本年暂无薪资批次')).toBeVisible()

  await home.goto('/#/pages/user/payroll')
  await expect(home.getByText(`${now.getFullYear()}年 工资汇总`)).toBeVisible()
  await expect(home.getByText('待确认')).toBeVisible()
  await home.getByRole('button', { name: `${now.getFullYear()}年` }).click()
  await home.getByRole('menuitem', { name: `${now.getFullYear() + 1}年` }).click()
  await expect(home.getByText('暂无工资记录')).toBeVisible()
})
