import { expect, type Browser, type Page } from '@playwright/test'
import gcoord from 'gcoord'
import { storageOf } from '../scripts/screens.mjs'
import { test } from './own-service'
import { chooseFiles, reopen, row, toast, answerDialog } from './page'
import { call, createCompany, employ, signInReady, signUpCertified } from './sign-in'

const here = { latitude: 33.61, longitude: 119.02 }
test.use({ geolocation: here, permissions: ['geolocation'] })
/** The same place in the coordinates of Chinese maps (GCJ-02). */
const [lng, lat] = gcoord.transform([here.longitude, here.latitude], gcoord.WGS84, gcoord.GCJ02) as [number, number]

/** Sets the platform's clock and those of the pages. */
async function setTime(time: string, ...pages: Page[]) {
  await pages[0]!.request.post('/operator/clock/now/set', { form: { text: time } })
  for (const page of pages) await page.clock.setSystemTime(new Date(time.replace(' ', 'T')))
}
async function officeOf(browser: Browser, origin: string): Promise<Page> {
  const storageState = storageOf(origin) as never
  return (await browser.newContext({ baseURL: origin, storageState, reducedMotion: 'reduce' })).newPage()
}

test('a company sets where employees clock in; one forgets to, and has a correction approved', async ({
  page,
  browser,
  baseURL,
}) => {
  const office = await officeOf(browser, baseURL!)
  const company = await signUpCertified(office)
  const person = await signInReady(page, '王小明')
  await setTime('2027-03-01 08:20', office, page)
  const id = await employ(office, company, person)

  await office.goto('/#/pages/company/emp_attendance')
  await office.getByRole('tab', { name: '考勤设置' }).click()
  await office.getByRole('button', { name: '+ 新增规则' }).click()
  const save = office.getByRole('button', { name: '保存规则' })
  await save.click()
  await expect(toast(office)).toHaveText('请填写规则名称')
  await office.getByLabel('规则名称').fill('早班')
  await office.getByRole('switch', { name: '需要拍照打卡' }).click()
  await save.click()
  await expect(toast(office)).toHaveText('请先选择打卡位置')
  await row(office, '选位置').click()
  await office.frameLocator('iframe').getByRole('button', { name: '确定' }).click()
  await save.dblclick()
  await expect(toast(office)).toHaveText('保存成功')
  await expect(office.locator('article:visible', { hasText: '早班' })).toHaveCount(1)
  // Moves the geofence to the phone's position.
  const { rules } = await call(office, company, 'attendance_rule/rules')
  const fence = { rule_id: rules[0].id, gps_lat: lat, gps_lng: lng, gps_range: 300 }
  await call(office, company, 'attendance_rule/save_rule', { ...rules[0], ...fence })

  await page.goto('/#/pages/user/attendance')
  await expect(page.getByText('范围内')).toBeVisible()
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
  await page.getByRole('button', { name: '确认打卡' }).dblclick()
  await expect(toast(page)).toHaveText('打卡成功')
  await expect(page.getByRole('button', { name: /上班 08:20/ })).toBeVisible()

  // The next morning, with the screen still open: a new day, and far away.
  await setTime('2027-03-02 08:50', office, page)
  await page.context().setGeolocation({ ...here, latitude: 33.7 })
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')))
  await page.reload()
  await expect(page.getByText('不在范围')).toBeVisible()
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await answerDialog(page, '继续打卡')
  await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
  await page.getByRole('button', { name: '确认打卡' }).click()
  await expect(toast(page)).toHaveText('打卡成功')

  await page.goto('/#/pages/user/work_apply')
  await page.getByRole('button', { name: '补卡', exact: true }).click()
  await page.getByRole('button', { name: '提交申请' }).click()
  await expect(toast(page)).toHaveText('请选择补卡时间')
  await page.getByRole('button', { name: '下班补卡' }).click()
  await row(page, '补卡日期').click()
  await page.getByRole('button', { name: '确认' }).click()
  await row(page, '补卡时间').click()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '提交申请' }).dblclick()
  await expect(toast(page)).toHaveText('申请已提交')
  await page.getByRole('button', { name: '请假', exact: true }).click()
  for (const name of ['开始日期', '结束日期']) {
    await row(page, name).click()
    await page.getByRole('button', { name: '确认' }).click()
  }
  await page.getByLabel('请假天数').fill('0.5')
  await page.getByRole('button', { name: '提交申请' }).click()
  await page.getByRole('tab', { name: '我的记录' }).click()
  await expect(page.getByText('(0.5天)')).toBeVisible()

  await reopen(office, '/pages/company/approval_manage')
  await office.getByRole('button', { name: '拒绝', exact: true }).click()
  await office.getByPlaceholder('请输入拒绝原因（选填）').fill('当天要盘点')
  await answerDialog(office)
  await expect(toast(office)).toHaveText('已拒绝')
  await office.getByRole('tab', { name: '补卡审批' }).click()
  await office.getByRole('button', { name: '通过', exact: true }).click()
  await answerDialog(office)
  await expect(toast(office)).toHaveText('已通过')
  await expect(office.locator('article').getByText('已通过')).toBeVisible()

  await page.getByRole('tab', { name: '我的记录' }).click()
  await expect(page.getByText('已拒绝')).toBeVisible()
  const { data } = await call(page, person, 'attendance/records', { month: '2027-03', pagesize: 31 })
  expect(data.map(({ status }: { status: number }) => Number(status))).toEqual([4, 3])
  const { attendance_count } = await call(office, company, 'employment/company_detail', { id })
  expect(Number(attendance_count)).toBe(2)
  await office.context().close()
})

test('an employee who scans another company’s QR code clocks in at their own; a punch shows after a lost response', async ({
  page,
}) => {
  await employ(page, await createCompany(page, '淮安早班有限公司'), await signInReady(page))
  await reopen(page, `/pages/user/attendance?scene=${encodeURIComponent('twp=999')}`)
  await expect(toast(page)).toHaveText('您不是该企业的在职临时工')
  await page.route('**/dedozoda.attendance/punch', async (route) => void (await route.fetch(), await route.abort()))
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await expect(page.getByRole('button', { name: /上班 \d/ })).toBeVisible()
})

test('attendance that fails to load is never shown as that of another day', async ({ page, browser, baseURL }) => {
  const office = await officeOf(browser, baseURL!)
  const company = await signUpCertified(office)
  const person = await signInReady(page)
  await page.clock.install()
  await setTime('2027-03-31 08:20', office, page)
  await employ(office, company, person)
  await page.goto('/#/pages/user/attendance')
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await expect(page.getByRole('button', { name: /上班 08:20/ })).toBeVisible()

  await page.route('**/dedozoda.attendance/*', (route) => route.abort())
  await setTime('2027-04-01 08:20', office, page)
  await page.clock.runFor(5000)
  await expect(page.getByText('2027年04月 考勤统计')).toBeVisible()
  await expect(page.getByRole('button', { name: /上班 08:20/ })).toHaveCount(0)
  const retry = page.getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  await page.unroute('**/dedozoda.attendance/*')
  await retry.click()
  await expect(page.getByRole('button', { name: /上班打卡/ })).toBeVisible()

  await page.route('**/dedozoda.schedule/*', (route) => route.abort())
  await page.getByRole('button', { name: '我的排班' }).click()
  await expect(retry).toBeVisible()
  await expect(page.getByText('休', { exact: true })).toHaveCount(0)
  await page.unroute('**/dedozoda.schedule/*')
  await retry.click()
  await expect(page.getByText('休', { exact: true })).not.toHaveCount(0)

  await office.goto('/#/pages/company/emp_attendance')
  await expect(office.getByText('在职人数')).toBeVisible()
  await office.route('**/dedozoda.attendance/company_today', (route) => route.abort())
  await office.getByRole('button', { name: '前一天' }).click()
  await expect(office.getByRole('button', { name: '重新加载' })).toBeVisible()
  await expect(office.getByText('在职人数')).toHaveCount(0)
  await office.unroute('**/dedozoda.attendance/company_today')

  // A screen that was left open overnight shows the new day, a Saturday.
  await office.getByRole('button', { name: '后一天' }).click()
  await expect(office.getByText('今天')).toBeVisible()
  await setTime('2027-04-03 08:20', office, page)
  await office.clock.runFor(10_000)
  await expect(office.getByText('2027年4月3日 全员考勤统计')).toBeVisible()
  await expect(office.locator('[data-route="pages/company/emp_attendance"] article')).toContainText('休息')
  await expect(office.getByText(/^1\s*未打卡$/)).toBeVisible()
  await office.context().close()
})

const rule = {
  rule_id: 0,
  name: '早班',
  category: 1,
  type: 1,
  work_start_time: '09:00',
  work_end_time: '18:00',
  late_minutes: 15,
  early_minutes: 15,
  workdays: '1,2,3,4,5',
  workday_mode: 1,
  holiday_off: 1,
  need_photo: 0,
  need_gps: 1,
  gps_lat: lat,
  gps_lng: lng,
  gps_range: 300,
  gps_address: '一号门',
}
const show = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((state) => {
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
    Object.defineProperty(document, 'hidden', { value: state === 'hidden', configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, state)

test('returning to the attendance screen updates the position', async ({ page }) => {
  const company = await createCompany(page, '淮安早班有限公司')
  await employ(page, company, await signInReady(page))
  await call(page, company, 'attendance_rule/save_rule', rule)
  await page.goto('/#/pages/user/attendance')
  await expect(page.getByText('范围内')).toBeVisible()
  await show(page, 'hidden')
  await page.context().setGeolocation({ ...here, latitude: 33.7 })
  await show(page, 'visible')
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await expect(page.getByRole('alertdialog')).toContainText('不在打卡范围内')
})

test('an employee can clock in to the next night shift on a screen that is still open', async ({ page }) => {
  const company = await createCompany(page, '淮安夜班有限公司')
  await setTime('2027-03-01 23:50', page)
  await employ(page, company, await signInReady(page))
  const night = { ...rule, name: '夜班', work_start_time: '00:00', work_end_time: '08:00', need_gps: 0 }
  await call(page, company, 'attendance_rule/save_rule', night)
  await page.goto('/#/pages/user/attendance')
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await expect(page.getByRole('button', { name: /上班 23:50/ })).toBeVisible()
  await setTime('2027-03-02 08:05', page)
  await show(page, 'visible')
  await page.getByRole('button', { name: /下班打卡/ }).click()
  await expect(page.getByRole('button', { name: /下班 08:05/ })).toBeVisible()

  await setTime('2027-03-02 23:55', page)
  await show(page, 'visible')
  await page.getByRole('button', { name: /上班打卡/ }).click()
  await expect(page.getByRole('button', { name: /上班 23:55/ })).toBeVisible()
})

test('a company can’t refuse a leave request that was withdrawn', async ({ page, browser, baseURL }) => {
  const office = await officeOf(browser, baseURL!)
  const company = await signUpCertified(office)
  const person = await signInReady(page)
  await employ(office, company, person)
  const dates = { start_date: '2027-03-02', end_date: '2027-03-02' }
  await call(page, person, 'leave_apply/apply', { type_id: 1, ...dates, days: 1, reason: '' })
  await reopen(office, '/pages/company/approval_manage')
  const refuse = office.getByRole('button', { name: '拒绝', exact: true })
  await refuse.click()
  const { list } = await call(page, person, 'leave_apply/my_list')
  await call(page, person, 'leave_apply/cancel', { id: list[0].id })
  await answerDialog(office)
  await expect(refuse).toHaveCount(0)
  await office.context().close()
})
