/** Two colleagues of a company, or both parties of a contract, act while their screens still show an earlier state. */
import { expect, test, type Page } from '@playwright/test'
import { dateText } from '../src/records/dates'
import { answerDialog, button, chooseFiles, comeBack, rendered, reopen, screen, toast } from './page'
import { call, createCompany, createReadyPerson, employ, fund, signInReady, signUpCertified } from './sign-in'

/**
 * The toast for a screen that lags behind the stored state. The tests mostly follow one pattern:
 * the first press is refused and brings the screen up to date, and the second press goes through.
 */
const OUTDATED = '信息刚刚有更新，请核对后再操作'
/**
 * The amounts belong together: 2 workers at 200.00 make the total of 400.00. A test that changes
 * one of them has to change the others to match.
 */
const gig = {
  name: '年货分装',
  category_ids: [1],
  plan_count: 2,
  price_mode: 2,
  total_budget: '400.00',
  per_person_budget: '200.00',
  province_id: 1,
  city_id: 887,
  district_id: 8871,
  address: '翔宇大道18号',
  gender: 0,
  is_bargaining: 1,
  work_start_time: '00:00',
  work_end_time: '23:59',
  requirement: '把礼盒装上车。',
  gig_agreement_sign_id: 1,
}
const month = dateText(new Date()).slice(0, 7)
/**
 * Still 2 workers, now at 400.00 each, which makes 800.00.
 */
const doubled = { total_budget: '800.00', per_person_budget: '400.00' }

const ask = async (page: Page, { token }: { token: string }, endpoint: string) =>
  (await (await page.request.get(`/api/dedozoda.${endpoint}`, { headers: { token } })).json()).data

test('saving a task or a payslip keeps what a colleague has changed in it meanwhile', async ({ page }) => {
  const company = await signUpCertified(page)
  const { task_id } = await call(page, company, 'task/add', gig)
  // The form has to be loaded before the colleague's edit, so that it holds the old version of the
  // task.
  await reopen(page, `/pagesA/publish_odd_job?id=${task_id}`)
  await page.getByLabel('详细地址').fill('新址1号')
  // The colleague changes the budget and the requirement, and sends the old address. The user's
  // unsaved address is thus the one field that differs on this side.
  await call(page, company, 'task/edit/id/' + task_id, { ...gig, ...doubled, requirement: '轻拿轻放。' })
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  // The refused form has taken over the colleague's price, while the typed address stays, as the
  // saved task shows below.
  await expect(page.getByLabel('人均金额(元)')).toHaveValue('400.00')
  await button(page, '提交').click()
  await answerDialog(page)
  const { task } = (await (await page.request.get(`/api/dedozoda.task/detail?id=${task_id}`)).json()).data
  expect(task).toMatchObject({ ...doubled, requirement: '轻拿轻放。', address: '新址1号' })

  const person = await createReadyPerson(page)
  await employ(page, company, person)
  const { batch_id } = await call(page, company, 'payroll/generate_batch', { settle_period: month })
  const payslips = async () => (await call(page, company, 'payroll/company_batch_detail', { id: batch_id })).payrolls
  const [{ id }] = await payslips()
  // Items that are left out keep their amounts. After a base salary of 5000, the later call with
  // just a bonus doesn't reset it, or the total of 6300.00 couldn't come about.
  const edit = (items: object) => call(page, company, 'payroll/batch_edit', { id, work_days: 20, scheduled_days: 20, items })
  await edit({ base_salary: 5000 })
  await reopen(page, `/pages/company/payroll_batch_detail?id=${batch_id}`)
  await page.locator('article button[aria-expanded]').click()
  await button(page, '编辑').click()
  await page.getByLabel('餐补').fill('300')
  // Stored while the user's 300 for meals is typed but not saved, so both changes are open at the
  // same time.
  await edit({ bonus: 1000 })
  await button(page, '确认保存').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  // 5000 from before, 1000 from the colleague and the user's own 300 make 6300.00, which shows
  // that neither change displaced the other.
  await expect(page.getByText('实发薪资')).toContainText('6300.00')
  await button(page, '确认保存').click()
  await expect(toast(page)).toHaveText('保存成功')
  expect((await payslips())[0].actual_amount).toBe('6300.00')

  // Nor is a payslip sent with amounts that the user hasn't seen.
  await edit({ bonus: 0 })
  // The screen still shows 6300.00, but the colleague has just removed the bonus, which leaves
  // 5300.00. Sending must stop until the user has seen that amount.
  await page.getByRole('button', { name: '发送确认' }).first().click()
  await answerDialog(page)
  await expect(toast(page)).toHaveText(OUTDATED)
  await expect(screen(page, 'pages/company/payroll_batch_detail').locator('article')).toContainText('5300.00')
  // The status is read from the service, since the toast alone wouldn't prove that nothing was
  // sent.
  expect((await payslips())[0].status).toBe(0)
})

test('nobody prepays a task at another price than the one on the screen, or after a colleague has paid', async ({ page }) => {
  const company = await signUpCertified(page)
  await fund(page, company, '2000')
  const { task_id } = await call(page, company, 'task/add', gig)
  const balance = async () => (await call(page, company, 'wallet/balance')).wallet.balance
  // The same payment can be made in a popup of the task list or on a screen of its own, and both
  // must notice a new price.
  for (const address of ['/pagesA/odd_job_manage', `/pagesA/task_deposit_pay?task_id=${task_id}`]) {
    // Resets the price to 400.00, because the previous round of the loop leaves it at 800.00.
    await call(page, company, 'task/edit/id/' + task_id, gig)
    await reopen(page, address)
    const isPopup = !address.includes('deposit')
    if (isPopup) await button(page, '去支付').click()
    else await page.getByRole('radio', { name: '企业钱包余额' }).click()
    const pay = async () => {
      await button(page, /^立即支付/).click()
      // The separate screen asks for a confirmation before it pays, and the popup doesn't.
      if (!isPopup) await answerDialog(page)
    }
    // Waits until the old price is on the screen. Without this, the edit below could come first,
    // and the screen would load with 800.00 and have nothing outdated.
    await expect(button(page, /^立即支付.*400\.00/)).toBeVisible()
    await call(page, company, 'task/edit/id/' + task_id, { ...gig, ...doubled })
    await pay()
    await expect(toast(page)).toHaveText(OUTDATED)
    await expect(button(page, /^立即支付.*800\.00/)).toBeVisible()
    // Neither round may take any money: the refused press leaves the full 2000.00.
    expect(await balance()).toBe('2000.00')
  }
  await reopen(page, '/pagesA/odd_job_manage')
  await button(page, '去支付').click()
  await page.getByRole('radio', { name: '线下转账' }).click()
  // The voucher is uploaded before the colleague pays, so the offline transfer is ready to be
  // submitted when it becomes superfluous.
  await chooseFiles(page.getByRole('button', { name: '点击上传凭证' }))
  await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })
  await button(page, '提交线下转账').click()
  await expect(toast(page)).toHaveText('任务已支付')
  await expect(button(page, '去支付')).toHaveCount(0)
  // The loop has left the price at 800.00, and the colleague's payment took it once: 2000 − 800 =
  // 1200.
  expect(await balance()).toBe('1200.00')
})

test('a worker accepts an invitation, and signs a payslip, only with the amounts that they have seen', async ({ page }) => {
  const worker = await signInReady(page)
  const company = await createCompany(page, '淮安年货有限公司')
  await fund(page, company, '400')
  const { task_id } = await call(page, company, 'task/add', gig)
  await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })
  // A function, because the task is approved a second time after it has been edited below.
  const approve = () => page.request.post(`/operator/tasks/${task_id}/approve`)
  await approve()
  await call(page, company, 'task/invite_worker', { task_id, worker_user_id: worker.id })
  await reopen(page, '/pages/user/apply_record?tab=gigs')
  const card = screen(page, 'pages/user/apply_record').locator('article')
  // The worker sees 95% of the budget per person: 190.00 of 200.00 here, and 95.00 of 100.00 after
  // the edit.
  await expect(card).toContainText('190.00元/人')
  // The same prepayment is shared by twice as many workers.
  await call(page, company, 'task/edit/id/' + task_id, { ...gig, plan_count: 4, per_person_budget: '100.00' })
  await approve()
  // The card still offers 190.00. Accepting must fail and show the lower amount first, and the
  // next press then agrees to 95.00.
  await button(page, '接受邀请').click()
  await answerDialog(page)
  await expect(toast(page)).toHaveText(OUTDATED)
  await expect(card).toContainText('95.00元/人')
  await button(page, '接受邀请').click()
  await answerDialog(page)
  await expect(toast(page)).toHaveText('操作成功')

  await employ(page, company, worker)
  const { batch_id } = await call(page, company, 'payroll/generate_batch', { settle_period: month })
  const [{ id }] = (await call(page, company, 'payroll/company_batch_detail', { id: batch_id })).payrolls
  // Stores a new base salary and sends the payslip to the employee, in this order, so that the
  // amount sent is the new one.
  const send = async (base_salary: number) => {
    await call(page, company, 'payroll/batch_edit', { id, work_days: 20, scheduled_days: 20, items: { base_salary } })
    await call(page, company, 'payroll/batch_send', { ids: id })
  }
  await send(5000)
  await reopen(page, '/pages/user/payroll')
  await page.getByRole('button', { name: /5000\.00/ }).click()
  await button(page, '确认并签名').click()
  const signature = page.locator('canvas')
  // A click on the canvas leaves enough of a mark to be taken as a signature. The pad must be open
  // already.
  const sign = async () => {
    await signature.click()
    await button(page, '确认签名').click()
  }
  // On another device, the employee has disputed the payslip.
  await call(page, worker, 'payroll/dispute', { payroll_id: id, reason: '加班费没有计入' })
  // The `reedit` action opens the disputed payslip for changes again, so it can be sent with 4000
  // while the signature pad for 5000 is still on the screen.
  await call(page, company, 'payroll/company_handle_dispute', { id, action: 'reedit', reply: '', extra_amount: '0' })
  await send(4000)
  await sign()
  await expect(toast(page)).toHaveText(OUTDATED)
  // The refused signature isn't reused: the pad is opened and signed anew for the amount of 4000.
  await button(page, '确认并签名').click()
  await sign()
  await expect(page.getByText('✔ 已确认，等待企业发放')).toBeVisible()
})

test('a change of one setting keeps what a colleague has changed beside it', async ({ page }) => {
  const company = await signUpCertified(page, '淮安同行人力')
  const papers = { license_image: 'a.png', dispatch_license_image: 'b.png' }
  await call(page, company, 'human_resource/qualification_submit', papers)
  await page.request.post(`/operator/hr-papers/${company.mobile}/approve`)
  // Sends a whole project. The fields of the argument come last and override the defaults, so a
  // call that names no remark or status stores an empty remark and status 1.
  const save = (project: object) => call(page, company, 'human_resource/project_save', { remark: '', status: 1, ...project })
  const projects = async () => (await call(page, company, 'human_resource/projects')).list
  await save({ id: 0, name: '旺季分拣' })
  const [{ id }] = await projects()
  await reopen(page, '/pages/company/hr_manage')
  await expect(page.getByText('旺季分拣')).toBeVisible()
  // The list on the screen still has the old name. If 停用 sent the project as shown there, it would
  // undo this renaming.
  await save({ id, name: '春节分拣' })
  await button(page, '停用').click()
  await expect(toast(page)).toHaveText('项目状态已更新')
  // No warning is needed here, as the two changes concern different fields: the colleague's name
  // stays and the user's status is added.
  expect(await projects()).toMatchObject([{ name: '春节分拣', status: 0 }])

  await button(page, '编辑').click()
  // This also sets the status back to 1 through the default of `save`, although the project was
  // stopped before. The final status of 1 is therefore the colleague's change, not the user's.
  await save({ id, name: '春节分拣', remark: '夜班' })
  await page.getByLabel('项目名称').fill('春季分拣')
  await button(page, '保存项目').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  await button(page, '保存项目').click()
  await expect(toast(page)).toHaveText('项目已保存')
  // The name is the user's, and the remark and the status are the colleague's.
  expect(await projects()).toMatchObject([{ name: '春季分拣', remark: '夜班', status: 1 }])
})

test('an invoice goes to the recipient that was confirmed, although a colleague adds another one', async ({ page }) => {
  const company = await signUpCertified(page)
  // Both recipients are saved as the default one, so the second takes that place from the first
  // while the application is open.
  const title = { id: 0, title_type: 2, tax_no: '91320800MA1YC0887X', is_default: 1 }
  await call(page, company, 'invoice/title_save', { ...title, name: '淮安总公司' })
  // The payment into the wallet is what the invoice is requested for further down.
  await fund(page, company, '100')
  await reopen(page, '/pages/user/invoice_records')
  await button(page, '申请开票').click()
  await button(page, '下一步').click()
  await page.getByRole('checkbox', { name: '钱包充值' }).click()
  await call(page, company, 'invoice/title_save', { ...title, name: '淮安分公司' })
  // Starts waiting before the return to the page triggers the request, as a response that arrives
  // earlier would be missed.
  const reloaded = page.waitForResponse(/title_lists/)
  await comeBack(page)
  await reloaded
  await rendered(page)
  await button(page, '确认申请').click()
  // The confirmed recipient isn't silently exchanged for the new default. The application stops
  // and asks for a choice, with the new default checked.
  await expect(toast(page)).toHaveText('请选择开票信息')
  await expect(page.getByRole('radio', { name: '淮安分公司' })).toBeChecked()

  const [{ id }] = (await ask(page, company, 'invoice/title_lists')).list
  await reopen(page, `/pages/user/invoice_title_form?id=${id}`)
  await page.getByLabel('接收邮箱').fill('new@example.com')
  // The colleague changes the name and also the email address that the user is typing. On the
  // second press the user's address wins, and the name that they never touched stays the
  // colleague's.
  await call(page, company, 'invoice/title_save', { ...title, id, name: '淮安总部', email: 'old@example.com' })
  await button(page, '保存').click()
  await expect(toast(page)).toHaveText(OUTDATED)
  await button(page, '保存').click()
  await expect(toast(page)).toHaveText('保存成功')
  expect((await ask(page, company, 'invoice/title_lists')).list).toContainEqual(
    expect.objectContaining({ name: '淮安总部', email: 'new@example.com' }),
  )
})

test('a package is bought only at the price on the screen', async ({ page }) => {
  const company = await signUpCertified(page)
  await fund(page, company, '500')
  await reopen(page, '/pages/company/taocan')
  // The `s` flag lets the dot match line breaks, as the name and the price may stand on separate
  // lines of the button.
  await page.getByRole('button', { name: /体验包.*99/s }).click()
  await page.getByRole('radio', { name: /余额支付/ }).click()
  // Installed after the screen has loaded the price of 99, so later requests alone see 199.00. The
  // price changes in the answer of the list, not in the service's records.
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
  // The first press must not have paid, neither the old price nor the new one.
  expect((await call(page, company, 'wallet/balance')).wallet.balance).toBe('500.00')
  await button(page, '确认支付').click()
  await expect(toast(page)).toHaveText('余额支付成功')
})
