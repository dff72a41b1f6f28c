/*
 * Runs the app's `core` against a simulated service, and checks that a write takes effect once
 * although its response gets lost. Requests pass through a stubbed `fetch`, which lets the service
 * carry them out, notes the successes in `done`, and then delivers, drops or replaces the answer.
 * Tests compare what the caller is told with what `done` or the service's records show.
 * `beforeEach` resets only the switches of the network: the service's records and the attempts
 * that the app remembers last from test to test. So a test measures differences, or uses names and
 * amounts of its own, and its position in the order can matter.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Id, Url, Userinfo } from '@/api'
import { isSameId } from '@/api/values'
import { fetch } from '../../../stand-in'
import { sessionOf } from '../../../stand-in/answers/user'
import { employmentsAt } from '../../../stand-in/records/employments'
import { canBeInvoiced, titlesOf } from '../../../stand-in/records/invoices'
import { orders, settleOrder } from '../../../stand-in/records/orders'
import { applicationsOf } from '../../../stand-in/records/applications'
import { attendanceRulesOf } from '../../../stand-in/records/attendance-rules'
import { dayAhead } from '../../../stand-in/records/clock'
import { companies } from '../../../stand-in/records/companies'
import { gigWorkers } from '../../../stand-in/records/gig-workers'
import { projectsOf } from '../../../stand-in/records/human-resources'
import { jobs, jobsOf } from '../../../stand-in/records/jobs'
import { resumes } from '../../../stand-in/records/resumes'
import { addTask, isOpen, tasksOf, type TaskForm } from '../../../stand-in/records/tasks'
import { enrollStatus, trainings } from '../../../stand-in/records/trainings'
import { activities, signupOf } from '../../../stand-in/records/volunteering'
import { packages } from '../../../stand-in/records/packages'
import { templates } from '../../../stand-in/records/templates'
import { addEntry, balanceText } from '../../../stand-in/records/wallets'
import { chen, yuncang } from '../../../stand-in/samples/cast'
import { openTasks } from '../../../stand-in/samples/gigs'
import { notice } from '@/platform/dialogs'
import { open as openScreen } from '@/platform/screens'
import { JobStatus } from '@/records/codes/hiring'
import { TrainingStatus } from '@/records/codes/public'
import { PayStatus } from '@/records/codes/money'
import { core } from '.'
import { sentencesIn } from './created-records'

/** The endpoints that have succeeded, one entry for each time. */
let done: string[]
/** The endpoints whose responses get lost. */
let lost: string[]
/**
 * While this is set, requests fail before they reach the service, so nothing is carried out or
 * counted. A response in `lost`, by contrast, gets lost after the service has done the work.
 */
let isDown: boolean
/** The network goes down with the next lost response. */
let goesDown: boolean
/** The service succeeds, but responds with an internal error. */
let crashes: boolean
beforeEach(() => {
  ;[done, lost, isDown, goesDown, crashes] = [[], [], false, false, false]
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Replaces the global function because the app's own request code is to run unchanged. A test
  // may wrap this stub in another one; the next `beforeEach` installs a new one over it.
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
    const name = url.split('/api/')[1]!.split('?')[0]!
    if (isDown) throw new TypeError('Failed to fetch')
    const answer = await fetch(new Request(new URL(url, location.href), options))
    // Counted before the answer can get lost, since the service has made the write by then. The
    // body of a response can be read only once, so a clone is read here and the caller gets the
    // unread original.
    if ((await answer.clone().json()).code === 1) done.push(name)
    if (!lost.includes(name)) return answer
    // Takes effect after this response: with 'line', the app's lookup of the records fails as
    // well, so it can't find out what has become of the write.
    isDown = goesDown
    // Status 500 leaves the outcome open for `tellsOutcome`, although a well-formed reply has
    // arrived. The app therefore has to look the write up, as after a lost response.
    if (crashes) return Response.json({ code: 0, msg: 'An error occurred', data: null }, { status: 500 })
    throw new TypeError('Failed to fetch')
  })
})
/**
 * Counts successes since the start of the test. A request that the service refuses, or that the
 * app answers from the records without sending it, doesn't raise the number.
 */
const timesOf = (url: string) => done.filter((name) => name === url).length
const enterAs = (account: typeof chen) => core.beginSession(sessionOf(account) as unknown as Userinfo)
/** Runs `work` while the response of an endpoint gets lost; with 'line', the network is down from then on. */
async function losing<T>(url: string, line: 'answer' | 'line', work: () => Promise<T>): Promise<T> {
  ;[lost, goesDown] = [[url], line === 'line']
  // If `work` throws, the switches stay as they are, and the next `beforeEach` resets them.
  const result = await work()
  ;[lost, isDown] = [[], false]
  return result
}

const company = yuncang.owner
const employment_id = employmentsAt(yuncang).find(({ resume }) => resume.owner === chen)!.id
const template_id = templates[0]!.id
const term = { start_date: '2099-01-01', end_date: '2099-12-31' }
const place = { lat: 33.6, lng: 119, address_name: '仓库', house_number: '1号' }
const job = { num: 1, type: 1, job_category_id: 11, salary_type: 1, benefit_ids: [], environment_images: [], locations: [] }
const work = { category_ids: [1], plan_count: '1', price_mode: 2, per_person_budget: '100', total_budget: '100', gender: 0 }
const days = { work_start_date: '2099-01-02', work_end_date: '2099-01-03', work_start_time: '08:00', work_end_time: '17:00' }
const signed = { gig_agreement_confirmed: 1, gig_agreement_sign_id: 1, address: '淮海路1号', requirement: '搬货' }
const bill = { invoice_type: 1, apply_remark: '', invoice_title_id: titlesOf(company)[0]!.id }
/**
 * Picked when the module loads, before a test has invoiced anything. The table below takes the
 * entries 0 and 1, so at least two such orders must exist.
 */
const toInvoice = orders.filter((order) => order.owner === company && canBeInvoiced(order)).map(({ id }) => id)

const toAlipay = { transfer_channel: 'alipay', payee_account: 'a@example.com', payee_name: '陈', bank_card_id: 0 } as const
test.each([
  ['a person', 'dedozoda.wallet/withdraw_apply', chen, 'wallet'],
  ['a company', 'dedozoda.wallet/withdraw_apply', company, 'wallet'],
  ['an agent', 'dedozoda.agent/withdraw_apply', chen, 'agent'],
] as const)(
  '%s withdraws once if they retry after a lost response, and twice if they ask twice',
  async (_, url, account, purse) => {
    addEntry(account, '900', '收入', purse)
    enterAs(account)
    const before = Number(balanceText(account, purse))
    // The data is the same at each call and so is the key of the attempt. Only whether the
    // previous attempt was closed tells a retry from a second withdrawal.
    const withdraw = () => core.post({ url, data: { ...toAlipay, amount: 120.05 } })
    // The number of withdrawals taken from the balance: after two, 240.10 is gone, and 240.10 /
    // 120.05 = 2. Rounding to thousandths removes the error of floating-point arithmetic.
    const gone = () => Math.round(((before - Number(balanceText(account, purse))) / 120.05) * 1000) / 1000
    expect([!!(await withdraw()), gone()]).toEqual([true, 1])
    // The network still works, so the lookup after the lost response finds the new record, and the
    // user is told of a success.
    expect([!!(await losing(url, 'answer', withdraw)), gone()]).toEqual([true, 2])
    // The money is gone, but the lookup fails too. The caller gets undefined, and the attempt
    // stays open with the ids known before it.
    expect([!!(await losing(url, 'line', withdraw)), gone()]).toEqual([false, 3])
    // The lookup before sending finds an id that the open attempt doesn't know. It reports that
    // record as the success, sends nothing, and closes the attempt; that is why the next identical
    // call withdraws again.
    expect([!!(await withdraw()), gone()]).toEqual([true, 3])
    expect([!!(await withdraw()), gone()]).toEqual([true, 4])
    crashes = true
    expect([!!(await losing(url, 'answer', withdraw)), gone()]).toEqual([true, 5])
  },
)

/** Advances the system clock only, as while the phone sleeps. */
function nextDay(): void {
  // Read before the spy is installed, as the mock would otherwise call itself. The clock then
  // stands still at one day ahead, far beyond the 600 seconds of `LIFETIME`. Opening a screen is
  // needed as well: an old attempt counts as a new request only if the top screen has changed.
  const now = Date.now()
  vi.spyOn(Date, 'now').mockImplementation(() => now + 86_400_000)
  openScreen('pagesA/help_center')
}

test('the same withdrawal on another screen a day after a lost response is a new one', async () => {
  addEntry(chen, '900', '收入')
  enterAs(chen)
  const url = 'dedozoda.wallet/withdraw_apply'
  const withdraw = (payee_name = '陈') => core.post({ url, data: { ...toAlipay, payee_name, amount: 130 } })
  expect(await losing(url, 'line', withdraw)).toBeUndefined()
  nextDay()
  expect([!!(await withdraw()), timesOf(url)]).toEqual([true, 2])
  // Brings back the real clock. The stubbed `fetch` stays, since it was set with `stubGlobal`, and
  // it is wrapped below.
  vi.restoreAllMocks()

  // A request that never arrived is followed by a different one that succeeds.
  const reach = globalThis.fetch
  // Throws before the service sees the withdrawal, so no record is made, while the lookups still
  // get through.
  vi.stubGlobal('fetch', async (to: string, options: RequestInit) => {
    if (to.includes(url)) throw new TypeError('Failed to fetch')
    return reach(to, options)
  })
  expect(await withdraw()).toBeUndefined()
  vi.stubGlobal('fetch', reach)
  // Another payee gives another key. `hasCreatedOther` checks the open attempt from this screen,
  // finds no new record for it, and lets this request through.
  expect([!!(await withdraw('陈晓雨')), timesOf(url)]).toEqual([true, 3])
  nextDay()
  // The attempt that never arrived is still remembered, with ids listed before the other payee's
  // withdrawal. It must not take that withdrawal for its own, and is sent.
  expect([!!(await withdraw()), timesOf(url)]).toEqual([true, 4])
  vi.restoreAllMocks()
})

const overtime = { date: '2099-01-04', start_time: '18:00', end_time: '20:00' }
const missed = `${dayAhead(-1)} 09:00:00`
const rule_id = attendanceRulesOf(yuncang)[0]!.id
const shift = { work_start_time: '09:00', work_end_time: '18:00', workdays: '1,2,3,4,5', need_gps: 0, category: 1 }
const project_id = projectsOf(yuncang)[0]!.id
const candidate = { project_id, agent_id: 0, mobile: '13800000099', interview_time: '2099-01-04 09:00:00' }
const idCards = ['320802199001010013', '320802199001010021']
const signup = { signup_type: 1, mobile: '13800000099', team_count: '1', company_name: '', memo: '' }
const courses = trainings.filter((one) => enrollStatus(one) === TrainingStatus.open && !one.trainees.includes(chen))
/**
 * `start` is in seconds and `Date.now()` in milliseconds, hence the division.
 */
const calls = activities.filter((activity) => activity.start > Date.now() / 1000 && !signupOf(chen, activity))
const wanted = jobs.filter(
  (job) => job.company !== yuncang && job.status === JobStatus.recruiting && !applicationsOf(chen).some((one) => one.job === job),
)
/**
 * `filter` makes a new array here, before the next statement adds the unpaid tasks, so those are
 * not among the tasks used for invitations.
 */
const mine = tasksOf(company).filter((task) => isOpen(task))
const unpaid = [0, 1].map(() => addTask(company, { ...openTasks[0]!, order: undefined, total_budget: '100' } as TaskForm))
addEntry(company, '1000', '充值')
const staff = employmentsAt(yuncang).map(({ resume }) => resume)
/**
 * Staff are left out because these people are invited to interviews and dispatched as newcomers.
 * Each row uses the entries 0 and 1.
 */
const people = resumes.filter((resume) => resume.personal.realname && !staff.includes(resume))
const worker = gigWorkers.find(({ owner }) => owner !== chen)!.owner
const meeting = {
  job_id: jobsOf(yuncang)[0]!.id,
  date: '2099-01-04',
  time: '09:00',
  address: '淮海路1号',
  contact: '周',
  contact_phone: '13900000001',
}
const sending = {
  work_company_id: companies[1]!.id,
  dispatch_start: '2099-01-01',
  dispatch_end: '2099-12-31',
  entry_date: '2099-01-01',
  salary_type: 1,
  salary_amount: '6000',
  probation_days: '30',
  position: '分拣员',
}

// Each row builds the data of two different requests. Where the data has a free text, `name` tells
// them apart; elsewhere `index` picks another target, such as a second job. The insurance row
// sends the same data twice, which works because the first purchase is closed before the second
// begins.
test.each<[url: Url<'POST'>, account: typeof chen, data: (name: string, index: number) => object]>([
  ['dedozoda.contract/create', company, (title) => ({ ...term, employment_id, template_id, title, company_vars: '{}' })],
  ['dedozoda.contract/create_offline', company, (title) => ({ ...term, employment_id, title })],
  ['dedozoda.company_address/add_address', company, (address) => ({ ...place, address })],
  ['dedozoda.job_manage/add', company, (job_name) => ({ ...job, job_name })],
  ['dedozoda.task/add', company, (name) => ({ ...work, ...days, ...signed, name })],
  ['dedozoda.human_resource/project_save', company, (name) => ({ id: 0, name, remark: '', status: 1 })],
  ['dedozoda.invoice/title_save', company, (name) => ({ name, title_type: 1, tax_no: '', email: 'a@qq.com', is_default: 0 })],
  ['dedozoda.invoice/apply_submit', company, (_, i) => ({ ...bill, order_id: toInvoice[i] })],
  ['dedozoda.task/enroll', chen, (_, i) => ({ type: 'self', username: '陈', mobile: chen.mobile, task_id: openTasks[i]!.id })],
  ['dedozoda.leave_apply/apply', chen, (reason) => ({ ...term, type_id: 1, days: '1', reason, employment_id })],
  ['dedozoda.user/save_module', chen, (skill_name) => ({ module: 'skill', skill_name, level_id: 1 })],
  [
    'dedozoda.user/save_module',
    chen,
    (company_name) => ({ module: 'work', company_name, job_title: '叉车工', start: '2020-01' }),
  ],
  ['dedozoda.overtime_apply/apply', chen, (reason) => ({ ...overtime, type: 1, hours: '2', reason, employment_id })],
  ['dedozoda.attendance_appeal_apply/apply', chen, (reason) => ({ type: 1, appeal_time: missed, reason, employment_id })],
  ['dedozoda.attendance_rule/save_rule', company, (name) => ({ ...shift, rule_id: 0, name })],
  ['dedozoda.attendance_rule/add_special_date', company, (name, i) => ({ rule_id, date: `2099-05-0${i + 1}`, type: 1, name })],
  [
    'dedozoda.bank_card/card_add',
    chen,
    (_, i) => ({ card_holder: '陈', card_no: `622202111600123000${i}`, bank_name: '建设银行' }),
  ],
  ['dedozoda.human_resource/company_candidate_add', company, (name, i) => ({ ...candidate, name, id_card: idCards[i] })],
  ['dedozoda.sentence/add_sentence', chen, (content) => ({ scene: 'recruit', role_type: 'personal', sentence_id: 0, content })],
  ['dedozoda.wallet/recharge_offline', company, (name) => ({ amount: 100, offline_proof: `${name}.png`, platform: 'app' })],
  ['dedozoda.package/order', company, (cert) => ({ package_id: packages[0]!.id, pay_type: 3, method_code: '', cert })],
  ['dedozoda.train/job_enroll', chen, (_, i) => ({ job_id: courses[i]!.id })],
  ['dedozoda.volunteer/signup', chen, (username, i) => ({ ...signup, username, activity_id: calls[i]!.id })],
  ['dedozoda.job/apply', chen, (_, i) => ({ job_id: wanted[i]!.id })],
  ['dedozoda.task/invite_worker', company, (_, i) => ({ task_id: mine[i]!.id, worker_user_id: worker.id })],
  [
    'dedozoda.job_interview/create_interview',
    company,
    (_, i) => ({ ...meeting, user_id: people[i]!.owner.id, resume_id: people[i]!.id }),
  ],
  ['dedozoda.employment/dispatch_create', company, (_, i) => ({ ...sending, user_id: people[i]!.owner.id })],
  ['dedozoda.insurance/buy', company, () => ({ product_id: 1, user_id: chen.id, employment_id, start_date: '2099-01-01' })],
  ['dedozoda.task_pay/create_order', company, (_, i) => ({ task_id: unpaid[i]!.id, method: 'balance' })],
])('%s takes effect once, whatever gets lost', async (url, account, data) => {
  enterAs(account)
  const make = (name: string, index: number) => core.post({ url, data: data(name, index) })
  expect([!!(await losing(url, 'answer', () => make('甲', 0))), timesOf(url)]).toEqual([true, 1])
  // Differs from the first request, so it is a write of its own: the service carries it out, but
  // the user sees a failure.
  expect([!!(await losing(url, 'line', () => make('乙', 1))), timesOf(url)]).toEqual([false, 2])
  // The retry succeeds for the user while the count stays at 2. A request that creates a record is
  // not sent again; one that moves a status may be, but its refusal isn't counted.
  expect([!!(await make('乙', 1)), timesOf(url)]).toEqual([true, 2])
})

test('a user who changes the data after a lost response learns that the first request has succeeded', async () => {
  enterAs(company)
  const url = 'dedozoda.human_resource/project_save'
  const save = (name: string) => core.post({ url, data: { id: 0, name, remark: '', status: 1 } })
  expect(await losing(url, 'line', () => save('丁'))).toBeUndefined()
  // The new name has another key, but the open attempt for 丁 from the same screen turns out to
  // have created its project. The app answers with code 0 instead of sending, so that no second
  // project appears unasked.
  expect([await save('丁（新）'), timesOf(url)]).toEqual([undefined, 1])
  expect(notice.value?.message).toContain('刚才提交的已经成功')
  // The first notice has cleared the lookup of the old attempt, so tapping again sends the changed
  // data.
  expect([!!(await save('丁（新）')), timesOf(url)]).toEqual([true, 2])
})

test('they learn it also if only the records of the new data can’t be read', async () => {
  enterAs(company)
  const url = 'dedozoda.human_resource/project_save'
  const save = (name: string) => core.post({ url, data: { id: 0, name, remark: '', status: 1 } })
  expect(await losing(url, 'line', () => save('己'))).toBeUndefined()
  const answer = globalThis.fetch
  let lookups = 0
  vi.stubGlobal('fetch', async (to: string, options: RequestInit) => {
    // A lookup is tried twice, so two failures use up the one for the new name. The third request,
    // which belongs to the open attempt for 己, succeeds. Without that check the save would go out,
    // as it isn't a payment.
    if (to.endsWith('projects') && ++lookups <= 2) throw new TypeError('Failed to fetch')
    return answer(to, options)
  })
  expect([await save('己（新）'), timesOf(url)]).toEqual([undefined, 1])
})

test.each<[url: Url<'POST'>, account: typeof chen, data: () => object | Promise<object>]>([
  [
    'dedozoda.human_resource/project_save',
    company,
    () => ({ id: project_id, name: projectsOf(yuncang).find(({ id }) => id === project_id)!.name, remark: '夜班', status: 1 }),
  ],
  ['dedozoda.attendance_rule/save_rule', company, () => ({ ...shift, rule_id, name: attendanceRulesOf(yuncang)[0]!.name })],
  [
    'dedozoda.sentence/add_sentence',
    chen,
    async () => {
      const role = { scene: 'recruit', role_type: 'personal' }
      // The list can hold sentences of other owners; only one of the user's own serves for the
      // update.
      const [own] = (await sentencesIn(role)).filter(({ user_id }) => isSameId(user_id, chen.id))
      return { ...role, sentence_id: own!.id, content: own!.name }
    },
  ],
])('an update through %s whose response was lost is sent once more', async (url, account, data) => {
  enterAs(account)
  const update = await data()
  const answer = globalThis.fetch
  vi.stubGlobal('fetch', async (to: string, options: RequestInit) => {
    const reply = await answer(to, options)
    // True just after the first success, so only that response is lost and the repetition gets
    // through.
    if (to.includes(url) && timesOf(url) === 1) throw new TypeError('Failed to fetch')
    return reply
  })
  // No new id can appear for an update. As repeating it changes nothing further, the app sends it
  // again within the same call, hence two successes.
  expect([!!(await core.post({ url, data: update })), timesOf(url)]).toEqual([true, 2])
})

/** Orders and pays a package, as the screen of packages does. */
async function buy(method_code: string, { remarks = '', idOf = (id: Id): Id => id } = {}) {
  const way = { pay_type: 1, method_code, platform: 'app' }
  const order = await core.post({ url: 'dedozoda.package/order', data: { ...way, remarks, package_id: idOf(packages[0]!.id) } })
  if (!order) return
  const ordered = { url: 'dedozoda.pay/pay', data: { ...way, order_id: idOf(order.data.id) } } as const
  return { ordered, paid: await core.post(ordered) }
}
/**
 * Counts over the whole run, so the tests subtract the number from before.
 */
const paidFor = () => orders.filter(({ owner, pay_status }) => owner === company && pay_status === PayStatus.paid).length

test('a package is paid from the wallet once, also when the response was lost and another payment method is tried', async () => {
  addEntry(company, '1000', '充值')
  enterAs(company)
  const before = paidFor()
  expect((await losing('dedozoda.pay/pay', 'line', () => buy('balance')))!.paid).toBeUndefined()
  // The payment method isn't part of the key. The retry gets the same order back, the lookup finds
  // it paid, and no payment through WeChat is started.
  expect([(await buy('wechat_app'))!.paid?.data, paidFor() - before]).toEqual([{ paid: true }, 1])
  await buy('balance')
  expect(paidFor() - before).toBe(2)
})

test('a package is paid once, also when its id is a number at first and text at the retry', async () => {
  addEntry(company, '1000', '充值')
  enterAs(company)
  const before = paidFor()
  await losing('dedozoda.pay/pay', 'line', () => buy('balance', { idOf: Number }))
  openScreen('pages/company/taocan')
  // Another screen alone doesn't make a new request, because the attempt is still recent. The key
  // must also be the same for a numeric and a textual id.
  await buy('balance', { idOf: String })
  expect(paidFor() - before).toBe(1)
})

test('a package that was paid for on another device can be ordered again the next day', async () => {
  enterAs(company)
  const before = paidFor()
  const { ordered } = (await buy('wechat_app'))!
  // Settles the order directly in the service's records, so the app learns nothing of it.
  settleOrder(
    orders.find(({ id }) => id === ordered.data.order_id)!,
    'wechat',
  )
  nextDay()
  // The old attempt no longer counts, so a second order is placed. The difference of 2 is the
  // settled order and this one.
  expect([(await buy('balance'))!.paid?.data, paidFor() - before]).toEqual([{ paid: true }, 2])
  vi.restoreAllMocks()
})

test('a change to bank transfer is found in the order, although the response was lost', async () => {
  enterAs(company)
  const { data } = (await buy('wechat_app'))!.ordered
  // Only payment fields change, so the key equals that of the payment already begun. The success
  // must come from the lookup, as the reply is lost.
  const transfer = { ...data, pay_type: 3, method_code: '' }
  const pay = () => core.post({ url: 'dedozoda.pay/pay', data: transfer })
  expect(await losing('dedozoda.pay/pay', 'answer', pay)).toBeDefined()
})

test('an order that was paid through WeChat is not placed again, although the result of the payment was lost', async () => {
  enterAs(company)
  const before = paidFor()
  const { ordered } = (await buy('wechat_app'))!
  expect(await core.isPaid(ordered)).toBe(false)
  expect((await buy('wechat_app'))!.ordered).toEqual(ordered)
  settleOrder(
    orders.find(({ id }) => id === ordered.data.order_id)!,
    'wechat',
  )
  // Undefined and not false: the order can't be read, so the app mustn't claim that the payment
  // failed. The attempt stays open for the next step.
  expect(await losing('dedozoda.package_order/detail', 'answer', () => core.isPaid(ordered))).toBeUndefined()
  expect([(await buy('wechat_app'))!.paid?.data, paidFor() - before]).toEqual([{ paid: true }, 1])

  const recharge = {
    url: 'dedozoda.wallet/recharge',
    data: { amount: 500, third_id: 0, method_code: 'wechat_app', platform: 'app' },
  } as const
  // The reply carries `pay_info`, which keeps the attempt open until the payment is found. The
  // next call therefore reports this order as paid and closes it, and the one after that starts a
  // new recharge.
  const { order_id } = (await core.post(recharge))!.data
  settleOrder(
    orders.find(({ id }) => id === order_id)!,
    'wechat',
  )
  expect((await core.post(recharge))?.data).toEqual({ order_id, paid: true })
  expect((await core.post(recharge))?.data.pay_info).toBeDefined()
})

test('a leave contract that was not bound to its resignation is reused by the next attempt', async () => {
  enterAs(company)
  const terms = {
    ...term,
    employment_id,
    template_id,
    probation_months: 1,
    company_vars: '{}',
    scene: 'leave',
    resign_id: 7,
  } as const
  const make = async () => (await core.post({ url: 'dedozoda.contract/create', data: terms }))?.data.contract?.id
  // Elements are evaluated from left to right: the count is taken after the first call, and the
  // equal ids show that the second call got the same contract. `resign_id` keeps the attempt open
  // after its success.
  expect([await make(), timesOf('dedozoda.contract/create')]).toEqual([await make(), 1])
})

test('a success without the new record is completed from the list, and keeps its other data', async () => {
  enterAs(chen)
  const answer = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
    const reply = await answer(url, options)
    // The service has really saved the skill; only the reply is replaced. The null makes the app
    // look the record up and merge it with the remaining fields.
    const data = { model: null, complete_percent: 77 }
    return url.includes('save_module') ? Response.json({ code: 1, msg: '已保存', data }) : reply
  })
  const reply = await core.post({
    url: 'dedozoda.user/save_module',
    data: { module: 'skill', skill_name: '电工', level_id: 1 as never },
  })
  expect(reply).toMatchObject({
    msg: '已保存',
    data: { model: { id: expect.anything(), skill_name: '电工' }, complete_percent: 77 },
  })
})

test('only a payment waits until the records can be read', async () => {
  addEntry(company, '1000', '充值')
  enterAs(company)
  // Set directly and not through `losing`, because here the lookups fail and the writes themselves
  // would get through.
  lost = ['dedozoda.human_resource/projects', 'dedozoda.wallet/logs']
  const data = { id: 0, name: '戊', remark: '', status: 1 } as const
  expect(await core.post({ url: 'dedozoda.human_resource/project_save', data })).toBeDefined()
  const withdrawal = { ...toAlipay, amount: 140 }
  // Without a list from before, a lost response could not be told from a failure, which for a
  // payment might mean paying twice. So it isn't sent at all.
  expect(await core.post({ url: 'dedozoda.wallet/withdraw_apply', data: withdrawal })).toBeUndefined()
  expect(timesOf('dedozoda.wallet/withdraw_apply')).toBe(0)
})

test('nothing is created if the account changes during the lookup', async () => {
  enterAs(company)
  const answer = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
    const reply = await answer(url, options)
    // Switches the account while the lookup is under way. `create` checks the owner after the
    // wait, and drops the request before it could be sent in the name of the other account.
    if (url.includes('projects')) enterAs(chen)
    return reply
  })
  const data = { id: 0, name: '丙', remark: '', status: 1 } as const
  expect(await core.post({ url: 'dedozoda.human_resource/project_save', data })).toBeUndefined()
  expect(timesOf('dedozoda.human_resource/project_save')).toBe(0)
})

test('a user who closes the app during a payment, and pays again after reopening it, pays once', async () => {
  enterAs(company)
  const before = paidFor()
  await losing('dedozoda.pay/pay', 'line', () => buy('balance'))
  // The next import evaluates the app's modules anew, so the attempts come from storage, as after
  // a restart. The service keeps its records, since the stubbed `fetch` still uses the instances
  // imported at the top.
  vi.resetModules()
  const { core: reopened } = await import('.')
  reopened.beginSession(sessionOf(company) as unknown as Userinfo)
  const way = { pay_type: 1, method_code: 'balance', platform: 'app' }
  // Spelled out because `buy` uses the `core` from before the restart.
  const order = await reopened.post({
    url: 'dedozoda.package/order',
    data: { ...way, remarks: '', package_id: packages[0]!.id },
  })
  const paid = await reopened.post({ url: 'dedozoda.pay/pay', data: { ...way, order_id: order!.data.id } })
  expect([paid?.data, paidFor() - before]).toEqual([{ paid: true }, 1])
})
