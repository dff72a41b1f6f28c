/*
 * Follows one temporary worker from the application to the end of the work, with two people in
 * separate browser contexts: `office` is the company and `page` the worker. They meet only through
 * the server, so the order counts: the application must be sent before it can be refused or
 * accepted, and an attendance rule must exist before the worker can start and punch in. A reload
 * or a change of tab shows one side what the other has done.
 */
import { expect, test } from '@playwright/test'
import { button, chooseFiles, row, toast, scan, answerDialog } from './page'
import { createPerson, call, enterLogin, signUpCertified } from './sign-in'

test.use({ geolocation: { latitude: 33.61, longitude: 119.02 }, permissions: ['geolocation'] })

test('a temporary worker applies by QR code; the company accepts them, sees their punches and ends the work', async ({
  page,
  browser,
}) => {
  test.setTimeout(90_000)
  const office = await (await browser.newContext()).newPage()
  const company = await signUpCertified(office, '淮安启程食品')
  const { mobile } = await createPerson(page)
  await office.goto('/#/pages/company/temp_worker_manage')

  // `scan` gives the address in the QR code, which the worker's browser opens as a phone would.
  // Nobody is signed in there yet, so the login comes first, and stepping back from it must not
  // reveal the form.
  await page.goto(await scan(office, '查看临时工二维码'))
  await expect(page.getByText('个人登录')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('临时工入职申请')).toHaveCount(0)
  await page.goto('/#/pages/user/temp_worker_apply')
  await enterLogin(page, mobile)
  await expect(page.getByText('服务企业 淮安启程食品')).toBeVisible()
  await button(page, '提交申请').click()
  await expect(toast(page)).toHaveText('请填写姓名')
  await page.getByLabel('姓名').fill('王小明')
  await page.getByRole('textbox', { name: '手机号' }).fill(mobile)
  await row(page, '性别').click()
  // Without `exact`, any text that contains this character would match too.
  await page.getByText('男', { exact: true }).last().click()
  await page.getByLabel('身份证号').fill('320801199001011234')
  // The double click stands for an impatient user: the second click must not disturb the result of
  // the first.
  await button(page, '提交申请').dblclick()
  const isSent = page.getByText('王小明 · 男 已提交。企业审核完成后会通知您，请耐心等待。')
  await expect(isSent).toBeVisible()
  // The form is still open on another phone.
  const nothing = { json: { code: 1, msg: '', data: { apply: null } } }
  // For one request the server seems to know of no application, so the form appears again after
  // the reload. Sending it a second time must end at the same message and not in an error.
  await page.route('**/dedozoda.temp_worker/my_apply', (route) => route.fulfill(nothing), { times: 1 })
  await page.reload()
  await button(page, '提交申请').click()
  await expect(isSent).toBeVisible()

  const applicant = office.locator('article', { hasText: '王小明' })
  await office.getByRole('tab', { name: '申请审核' }).click()
  await button(office, '批量通过').click()
  await expect(toast(office)).toHaveText('请先选择待审核人员')
  await applicant.getByRole('button', { name: '拒绝' }).click()
  await office.getByPlaceholder('请填写拒绝原因').fill('照片不清楚')
  await answerDialog(office)
  await expect(applicant).toHaveCount(0)
  await page.reload()
  await expect(page.getByText('照片不清楚')).toBeVisible()
  // The form is sent again as it is, without filling in any field anew.
  await button(page, '再次提交申请').click()
  await expect(page.getByText('申请资料已提交')).toBeVisible()

  await office.getByRole('tab', { name: '申请审核' }).click()
  await applicant.getByRole('checkbox').click()
  await button(office, '批量通过').dblclick()
  // Accepting is not enough to start: the worker still needs an attendance rule.
  await expect(applicant).toContainText('待设置考勤')
  await button(office, '设置部门和考勤（已选 0 人）').click()
  await expect(toast(office)).toHaveText('请先选中需要设置的人员')
  // The selection is empty again after accepting, as the count of 0 above shows, so the worker has
  // to be ticked once more.
  await applicant.getByRole('checkbox').click()
  await button(office, '设置部门和考勤（已选 1 人）').click()
  await button(office, '确认设置并生效').click()
  await expect(toast(office)).toHaveText('请选择考勤规则')
  await expect(office.getByText('请先配置考勤规则')).toBeVisible()
  await button(office, '取消').click()
  // Creates the rule by a direct request instead of through its screen. It covers all seven
  // weekdays, so the test can run on any day, and it asks for a photo, which the worker takes
  // below.
  await call(office, company, 'attendance_rule/save_rule', {
    rule_id: 0,
    name: '包装白班',
    category: 6,
    type: 1,
    work_start_time: '08:00',
    work_end_time: '17:00',
    late_minutes: 15,
    early_minutes: 15,
    workdays: '1,2,3,4,5,6,7',
    workday_mode: 0,
    holiday_off: 0,
    need_photo: 1,
    need_gps: 0,
    gps_lat: 0,
    gps_lng: 0,
    gps_range: 500,
    gps_address: '',
  })
  // The selection has outlived the cancelled dialog, and opening it again must show the new rule.
  await button(office, '设置部门和考勤（已选 1 人）').click()
  await row(office, '考勤规则').click()
  await office.getByText('包装白班').click()
  await button(office, '确认设置并生效').dblclick()
  await expect(toast(office)).toHaveText('临时工已生效')
  await office.getByRole('tab', { name: '在职临时工' }).click()
  await expect(applicant).toContainText('包装白班')

  await page.goto(await scan(office, '扫码打卡二维码'))
  await expect(page.getByText('淮安启程食品（临时工 · 男）')).toBeVisible()
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
  await button(page, '确认打卡').click()
  await expect(toast(page)).toHaveText('上班打卡成功')

  await office.getByRole('tab', { name: '临时工考勤' }).click()
  // Only the start of work has been punched, so the end is still a dash.
  await expect(applicant).toContainText('下班：-')
  await office.getByRole('tab', { name: '在职临时工' }).click()
  await button(office, '结束临时工').click()
  await answerDialog(office)
  await expect(applicant).toHaveCount(0)
  await page.goto('/#/pages/user/temp_worker_records')
  const record = page.locator('article', { hasText: '淮安启程食品' })
  await expect(record).toContainText('服务已结束')
  await record.getByRole('button', { name: '查看打卡记录' }).click()
  await expect(page.getByText('当日规则：包装白班')).toBeVisible()
  // The past punches stay readable after the work has ended, but no new one can be made.
  await expect(button(page, '去打卡')).toHaveCount(0)
  await office.context().close()
})
