/*
 * Takes a paid task for three workers through its whole life, from hiring to settlement, complaint
 * and reviews, then checks that a punch depends on the place and on a finished photo upload. State
 * that a test needs but doesn't examine is built with API calls, while the steps under test are
 * tapped on the screens. The worker uses the test's own page and the employer a second browser
 * context, so both stay signed in side by side. The order of the steps matters: payment and
 * approval, enrolment, hiring, arrival, contract, insurance, start, punches, settlement.
 */
import { expect, test, type Browser, type Locator, type Page } from '@playwright/test'
import gcoord from 'gcoord'
import { storageOf } from '../scripts/screens.mjs'
import { chooseFiles, loseResponse, reopen, toast, screen, answerDialog } from './page'
import { call, createCompany, fund, createReadyPerson, signInReady, taskForm } from './sign-in'

/**
 * Follows the result of `createReadyPerson`. Employers from `createCompany` are passed as this
 * type too, so both results have to stay compatible.
 */
type User = Awaited<ReturnType<typeof createReadyPerson>>

/**
 * Browsers report positions in WGS-84, so the emulated position stays unconverted, while the task
 * form takes the GCJ-02 pair computed below.
 */
const here = { latitude: 33.61, longitude: 119.02 }
test.use({ geolocation: here, permissions: ['geolocation'] })
/** The same place in the coordinates of Chinese maps (GCJ-02). */
const [gps_lng, gps_lat] = gcoord.transform([here.longitude, here.latitude], gcoord.WGS84, gcoord.GCJ02) as [number, number]

/**
 * Three places for 600 make 200 per worker, and the sums checked after the settlement rest on
 * that. The keys after the spread replace those of the same name in `taskForm`.
 */
const form = {
  ...taskForm,
  plan_count: 3,
  total_budget: '600.00',
  gps_lat,
  gps_lng,
  gps_range: 300,
  gps_address: '一号仓',
}
/**
 * Unwraps the `data` of the answer without looking at a status, so a refused request shows up
 * later, as a missing property at the caller.
 */
const ask = async (page: Page, { token }: User, endpoint: string, params: Record<string, string | number> = {}) =>
  (await (await page.request.get(`/api/dedozoda.${endpoint}`, { headers: { token }, params })).json()).data

/** Creates a paid and approved task for three workers, in which these people have enrolled. */
async function taskWith(page: Page, ...workers: User[]) {
  // The balance has to cover the order below: 600 is funded, and the `total_budget` of 600.00 is
  // then paid from it.
  const employer = await createCompany(page, '淮安年货有限公司')
  await fund(page, employer, '600')
  const { task_id } = await call(page, employer, 'task/add', form)
  await call(page, employer, 'task_pay/create_order', { task_id, method: 'balance' })
  await page.request.post(`/operator/tasks/${task_id}/approve`)
  // Keeps the order of `workers`, because the loop finishes one person before the next. Callers
  // rely on this when they destructure the ids by position.
  const ids: number[] = []
  for (const worker of workers) {
    const profile = { username: '王小明', gender: 1, mobile: worker.mobile, idcard: '320801199001011234', address: '1号' }
    await call(page, worker, 'task/add_intention', { ...profile, category_id: 1, fav_district_id: 8871, district_id: 8871 })
    await call(page, worker, 'task/enroll', { task_id, type: 'self', username: '王小明', mobile: worker.mobile, code: '' })
    // The first row is the right one as long as the worker has enrolled in no other task.
    ids.push((await ask(page, worker, 'task/task_enroll_list', { page: 1, pagesize: 10 })).data[0].id)
  }
  return { employer, task_id, ids }
}
/**
 * Signs the user in by putting them into the storage of a new context, without going through a
 * sign-in screen. Storage belongs to an origin, so `origin` must be the address under which the
 * app is opened.
 */
async function officeOf(browser: Browser, origin: string, user: User): Promise<Page> {
  const storageState = storageOf(origin, JSON.stringify({ expire: 0, value: user })) as never
  return (await browser.newContext({ baseURL: origin, storageState, reducedMotion: 'reduce' })).newPage()
}
/**
 * The conversion to a number lets callers subtract balances and compare them strictly.
 */
const balanceOf = async (page: Page, user: User) => Number((await call(page, user, 'wallet/balance')).wallet.balance)
/** Waits until a list has reloaded, because its buttons are busy meanwhile, and taps one of them. */
async function tap(place: Locator, name: string) {
  // This also passes at once if no reload has begun yet. The click needs exactly one matching
  // button, so `place` must be narrowed to one card where several cards have the same button.
  await expect(place.locator('[aria-busy=true]')).toHaveCount(0)
  await place.getByRole('button', { name, exact: true }).click()
}

test('two workers are hired, sign, are insured, work and are paid; both sides review each other', async ({
  page,
  browser,
  baseURL,
}) => {
  // The journey is one long test because its steps build on the state left by earlier ones;
  // Playwright's default of 30 seconds is meant for shorter tests.
  test.setTimeout(120_000)
  const worker = await signInReady(page, '王小明')
  const colleague = await createReadyPerson(page, '李大山')
  const { employer, task_id, ids } = await taskWith(page, worker, colleague)
  const [mine, theirs] = ids as [number, number]

  const office = await officeOf(browser, baseURL!, employer)
  await office.goto('/#/pagesA/odd_job_manage')
  await tap(screen(office, 'pagesA/odd_job_manage'), '报名人员')
  const people = screen(office, 'pagesA/odd_job_applicants')
  // Cards are told apart by mobile number, because `taskWith` enrols everybody under the same
  // name.
  const cardOf = (mobile: string) => people.locator('article', { hasText: mobile })
  for (const { mobile } of [worker, colleague]) {
    await tap(cardOf(mobile), '录用')
    await answerDialog(office)
    await expect(cardOf(mobile).getByText('待确认录用')).toBeVisible()
  }

  await page.goto('/#/pagesA/my_gig_orders?tab=pending')
  const orders = screen(page, 'pagesA/my_gig_orders')
  // The first tap leads to the agreement instead of confirming. After the consent, the same button
  // has to be tapped again, and that tap confirms the hire.
  await tap(orders, '确认录用')
  await answerDialog(page, '去查看')
  await page.getByRole('checkbox', { name: '我已阅读并同意以上协议内容' }).click()
  await page.getByRole('button', { name: /^同 ?意$/ }).click()
  await tap(orders, '确认录用')
  await expect(toast(page)).toHaveText('已确认录用')
  await expect(orders.getByText('✓ 已录用，请按时到达工作现场')).toBeVisible()

  // A task can't be cancelled once a worker has been hired.
  await office.goBack()
  await tap(screen(office, 'pagesA/odd_job_manage'), '取消')
  await answerDialog(office)
  await expect(toast(office)).toHaveText('已有零工进入录用流程，不能取消')
  // The colleague hasn't tapped 确认录用 as the worker did, but goes on to sign, be insured and be
  // paid all the same.
  await tap(screen(office, 'pagesA/odd_job_manage'), '确认到岗')
  await answerDialog(office)
  await expect(toast(office)).toHaveText('已批量确认到岗')
  // Nobody has a contract or insurance yet, so the start must be refused. The same button succeeds
  // further down.
  await tap(screen(office, 'pagesA/odd_job_manage'), '任务开始')
  await answerDialog(office)
  await expect(toast(office)).toHaveText('还没有零工完成合同和保险，暂不能开始任务')

  // The employer signs both contracts before either worker does. The colleague then signs and is
  // insured through the API, and the worker does the same on the screen.
  for (const enroll_id of ids) {
    const made = await call(page, employer, 'contract/gig_create_contract', { enroll_id, template_id: 4, company_vars: '{}' })
    await page.request.post(made.sign_url)
  }
  const { sign_url } = await call(page, colleague, 'task/worker_sign_contract', { enroll_id: theirs })
  await page.request.post(sign_url)
  await call(page, colleague, 'insurance/gig_confirm_insurance', { enroll_id: theirs, product_id: 4 })

  await page.reload()
  await orders.getByRole('tab', { name: '工作中' }).click()
  await tap(orders, '签合同+买保险')
  await page.frameLocator('iframe').getByRole('button', { name: '员工签字' }).click()
  await expect(orders.getByRole('tab').first()).toBeVisible()
  // The platform seals the contract a moment later.
  await expect(async () => {
    // Leaving the tab and coming back makes the list load again. The short timeout ends an attempt
    // early, so that `toPass` can switch tabs again.
    await orders.getByRole('tab', { name: '全部' }).click()
    await orders.getByRole('tab', { name: '工作中' }).click()
    await expect(orders.getByRole('button', { name: '购买保险' })).toBeVisible({ timeout: 1000 })
  }).toPass()
  await tap(orders, '购买保险')
  // A second click during the purchase must not disturb it; the order still has to reach the state
  // that waits for the employer.
  await page.getByRole('button', { name: '同意购买' }).dblclick()
  await expect(orders.getByText('✓ 已完成，等待雇主开始任务')).toBeVisible()

  await tap(screen(office, 'pagesA/odd_job_manage'), '任务开始')
  await answerDialog(office)
  await expect(toast(office)).toHaveText('任务已开始')

  await page.goto('/#/pages/user/gig_attendance')
  await page.getByRole('button', { name: /下班/ }).click()
  await expect(toast(page)).toHaveText('请先打上班卡')
  for (const [name, time] of [
    ['上班', 'clock_in'],
    ['下班', 'clock_out'],
  ] as const) {
    await page.getByRole('button', { name: new RegExp(name) }).click()
    await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
    // The wait is set up before the click so that a fast response isn't missed. It also matters in
    // the second round, when the toast of the first punch could still show the same text.
    const punched = page.waitForResponse(/task_attendance\/punch/)
    await page.getByRole('button', { name: '确认打卡' }).dblclick()
    await punched
    await expect(toast(page)).toHaveText('打卡成功')
    const { tasks } = await call(page, worker, 'task_attendance/today_tasks')
    expect(tasks[0].attendance[time]).toMatch(/^\d\d:\d\d$/)
  }
  await page.getByRole('button', { name: /上班/ }).click()
  await expect(toast(page)).toHaveText('上班卡已打，不可重复打卡')

  await page.goto('/#/pagesA/my_gig_orders?tab=working')
  // `last()` takes the newest copy, should the one from the earlier visit still be in the
  // document.
  await tap(screen(page, 'pagesA/my_gig_orders').last(), '申请完工')
  await answerDialog(page)
  await expect(toast(page)).toHaveText('已申请完工')
  const before = await balanceOf(page, employer)
  await office.reload()
  await tap(screen(office, 'pagesA/odd_job_manage'), '完成并结算')
  await answerDialog(office)
  await expect(toast(office)).toHaveText('已完成结算')
  // The platform keeps five per cent. The employer gets back the pay of the third worker, who did not come.
  expect([await balanceOf(page, worker), await balanceOf(page, colleague)]).toEqual([190, 190])
  // One place is worth 600 / 3 = 200, and 200 less five per cent is 190. The refund for the empty
  // place is reduced in the same way, so the employer gets 190 and not 200. Comparing the
  // difference makes the check independent of what was in the wallet before.
  expect((await balanceOf(page, employer)) - before).toBe(190)

  await reopen(page, `/pagesA/gig_settle_dispute?enroll_id=${mine}`)
  await page.getByRole('button', { name: '提交申诉' }).click()
  await expect(toast(page)).toHaveText('请填写申诉描述')
  await page.getByPlaceholder(/请详细描述/).fill('少算了两小时')
  await page.getByRole('button', { name: '提交申诉' }).dblclick()
  await answerDialog(page)
  await reopen(page, `/pagesA/gig_settle_dispute?enroll_id=${mine}`)
  await expect(page.getByText('申诉状态：待处理')).toBeVisible()
  await page.getByRole('button', { name: '撤销申诉' }).click()
  await answerDialog(page)
  // Withdrawing the complaint gives back an empty form, from which a new one can be sent.
  await expect(page.getByPlaceholder(/请详细描述/)).toHaveValue('')
  await page.getByPlaceholder(/请详细描述/).fill('少算了一小时')
  // Even when the answer to the submission is lost, the person must learn that the complaint was
  // submitted.
  await loseResponse(page, 'gig_dispute/submit')
  await page.getByRole('button', { name: '提交申诉' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('申诉已提交')
  await answerDialog(page)

  await reopen(page, `/pagesA/gig_employer_rate?enroll_id=${mine}`)
  await page.getByRole('radio', { name: '4星' }).click()
  await page.getByRole('switch').click()
  await page.getByRole('button', { name: '提交评价' }).click()
  await answerDialog(page)
  await reopen(page, `/pagesA/gig_employer_rate?enroll_id=${mine}`)
  await expect(page.getByText('* 本条评价已匿名')).toBeVisible()

  await reopen(office, `/pagesA/odd_job_applicants?id=${task_id}`)
  await tap(cardOf(worker.mobile), '评价')
  await office.getByRole('button', { name: '提交评价' }).click()
  await answerDialog(office)
  // After the review is sent, the same button shows it instead of a new form.
  await tap(cardOf(worker.mobile), '评价')
  await expect(office.getByText('你的评价')).toBeVisible()
  await office.context().close()
})

test('a punch is refused away from the place of work, and its photo stays for another try', async ({ page, context }) => {
  const worker = await signInReady(page)
  const { employer, task_id, ids } = await taskWith(page, worker)
  const [enroll_id] = ids
  await call(page, employer, 'task/handle_enroll', { enroll_id, action: 'hire' })
  await call(page, employer, 'task/confirm_arrival', { task_id })
  const made = await call(page, employer, 'contract/gig_create_contract', { enroll_id, template_id: 4, company_vars: '{}' })
  await page.request.post(made.sign_url)
  await page.request.post((await call(page, worker, 'task/worker_sign_contract', { enroll_id })).sign_url)
  await call(page, worker, 'insurance/gig_confirm_insurance', { enroll_id, product_id: 4 })
  // The start is requested again on every poll, because it can be refused until the contract is
  // sealed, a moment after the last signature.
  await expect
    .poll(async () => {
      await call(page, employer, 'task/start_task', { task_id })
      return (await call(page, worker, 'task_attendance/today_tasks')).tasks.length
    })
    .toBe(1)

  // 33.7 is 0.09 degrees north of the task's place, roughly 10 km, while `gps_range` is 300.
  await context.setGeolocation({ ...here, latitude: 33.7 })
  await page.goto('/#/pages/user/gig_attendance')
  const clockIn = page.getByRole('button', { name: /上班/ })
  await clockIn.click()
  await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
  await page.getByRole('button', { name: '确认打卡' }).click()
  await expect(toast(page)).toHaveText(/^您距离打卡位置\d+米/)
  await expect(page.getByAltText('打卡照片')).toBeVisible()

  // A punch that is closed while its photo is uploading is not sent.
  let punches = 0
  // Counts from here on, so the refused punch above is not included. `Number` turns a match into 1
  // and anything else into 0.
  page.on('request', (request) => (punches += Number(request.url().includes('/punch'))))
  let goOn = () => {}
  async function leaveUploading() {
    // Holds one upload and stores its release in `goOn`. With `times: 1`, the next upload passes
    // through although the first is still held.
    await page.route('**/storage', (route) => void (goOn = () => void route.continue()), { times: 1 })
    await page.getByRole('button', { name: '确认打卡' }).click()
    await expect(page.getByText('上传照片中...')).toBeVisible()
    await page.getByRole('button', { name: '关闭' }).click()
  }
  await leaveUploading()
  goOn()
  await expect(toast(page)).toHaveText('定位信息丢失，请重新打卡')
  expect(punches).toBe(0)

  // Nor does its upload block the next punch.
  await clockIn.click()
  await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
  await leaveUploading()
  await clockIn.click()
  await chooseFiles(page.getByRole('button', { name: '点击拍照' }))
  await page.getByRole('button', { name: '确认打卡' }).click()
  await expect(toast(page)).toHaveText(/^您距离打卡位置\d+米/)
  // The abandoned upload ends while the newer punch is open, and must not disturb it.
  goOn()
  await context.setGeolocation(here)
  await page.getByRole('button', { name: '确认打卡' }).click()
  await expect(toast(page)).toHaveText('打卡成功')
  // One punch was refused for its distance and one accepted; the two that were closed during their
  // upload add nothing.
  expect(punches).toBe(2)
})
