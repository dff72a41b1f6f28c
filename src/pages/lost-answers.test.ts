/*
 * Opens whole screens against a stubbed fetch and checks that they stay usable when a request gets
 * no reply or the service refuses it. A lost reply is a fetch that throws; a refusal is a proper
 * response with code 0. Where the service recovers or a record changes midway, the stub reads a
 * local variable that the test changes after opening the screen. Timers are fake, so whatever
 * waits for one needs the clock to be advanced. Tests that set a user log out again, because the
 * session is shared.
 */
import { expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import ContractFill from '@/pagesA/contract_fill.vue'
import OwnGigOrder from '@/pagesA/my_gig_order_detail.vue'
import OnboardSteps from '@/pagesA/onboard_steps.vue'
import UserProfile from '@/parts/pages/public/profile/user-profile.vue'
import { question } from '@/platform/dialogs'
import { runShowHooks } from '@/platform/screens'
import { Group } from '@/records/codes/accounts'
import { EmploymentStatus } from '@/records/codes/employments'
import type { Route } from '@/routes'
import { core } from '@/services/core'
import ContractCreate from './company/contract_create.vue'
import ContractRenew from './company/contract_renew.vue'
import EmpInsurance from './company/emp_insurance.vue'
import EmpOnboard from './company/emp_onboard.vue'
import AuthLetter from './company/job_auth_letter.vue'
import SendOffer from './company/send_offer.vue'
import TalentDetails from './company/talent_details.vue'
import { eventually, openScreen, replyTo } from './testing'
import Attendance from './user/attendance.vue'
import BaseInfo from './user/base_info.vue'
import CompanyInfo from './user/company_info.vue'
import Contract from './user/contract_detail.vue'
import MyResume from './user/my_resume.vue'
import QuickResume from './user/quick_resume.vue'

vi.useFakeTimers()
// Keeps errors that the screens may log for the provoked failures out of the test output.
vi.spyOn(console, 'error').mockReturnValue()

/**
 * With satisfies the keys are checked against Route but stay literal, so keyof typeof screens
 * limits the tables below to routes that have a component here.
 */
const screens = {
  'pages/user/company_info': CompanyInfo,
  'pages/company/talent_details': TalentDetails,
  'pages/company/contract_create': ContractCreate,
  'pages/company/contract_renew': ContractRenew,
  'pages/company/emp_insurance': EmpInsurance,
  'pages/company/send_offer': SendOffer,
  'pages/company/emp_onboard': EmpOnboard,
  'pages/company/job_auth_letter': AuthLetter,
  'pagesA/contract_fill': ContractFill,
  'pagesA/my_gig_order_detail': OwnGigOrder,
  'pagesA/onboard_steps': OnboardSteps,
  'pages/user/contract_detail': Contract,
  'pages/user/attendance': Attendance,
  'pages/user/quick_resume': QuickResume,
} satisfies Partial<Record<Route, Component>>

/** Clicks a button by its text, and confirms the dialog that may follow. */
async function tap(places: Element[], name: string) {
  // The first match in the order of places is clicked. If no button has the text, the click throws
  // and the test fails at that tap.
  places
    .flatMap((place) => [...place.querySelectorAll('button')])
    .find(({ textContent }) => textContent?.trim() === name)!
    .click()
  // Gives the click time to open a dialog. Without one, question.value is empty and the next line
  // does nothing; the longer wait after it is for the request and the reload that follow.
  await vi.advanceTimersByTimeAsync(100)
  question.value?.answer(true)
  await vi.advanceTimersByTimeAsync(1000)
}

const company = { 'company/detail': { company: { id: 1 } } }
const employment = { 'employment/company_detail': { employment: { id: 1, status: EmploymentStatus.employed } } }

// The first column is a text that can only come from the lost answer, so its absence and later
// presence show whether that answer has arrived. The others are replies that the same screen gets
// normally from the start.
test.each<[text: string, route: keyof typeof screens, lost: string, answer: unknown, others?: Record<string, unknown>]>([
  ['分拣员', 'pages/user/company_info', 'company/jobs', { jobs: [{ id: 1, job_name: '分拣员' }] }, company],
  ['按时发薪', 'pages/user/company_info', 'target_comments', { list: [{ id: 1, content: '按时发薪' }] }, company],
  [
    '用户投递后可以查看',
    'pages/company/talent_details',
    'resume_files_prev',
    [{ name: '简历.pdf' }],
    { resume_detail: { resume: { id: 1 } } },
  ],
  ['更新合同', 'pages/company/contract_create', 'check_existing', { existing_contract: { id: 1, can_update: 1 } }, employment],
  ['原合同信息', 'pages/company/contract_renew', 'contract/company_detail', { contract: { id: 1 } }],
  ['新增保险', 'pages/company/emp_insurance', 'employment/company_detail', employment['employment/company_detail']],
  ['应聘岗位', 'pages/company/send_offer', 'job_interview/company_list', { data: [{ id: 1 }] }],
])('“%s” loads with a tap after its reply was lost', async (text, route, lost, answer, others = {}) => {
  // The stub reads this on each call, so changing it later repairs the connection for the screen
  // that is already open.
  let isLost = true
  const answers = { ...others, [lost]: answer }
  vi.stubGlobal('fetch', async (url: string) => {
    // A rejected fetch with a TypeError is what a broken connection looks like to the caller,
    // unlike the responses with code 0 further down.
    if (isLost && url.includes(lost)) throw new TypeError('Failed to fetch')
    return replyTo(url, answers)
  })
  const { places, shown, close } = await openScreen(route, screens[route])
  expect(shown()).not.toContain(text)

  isLost = false
  await tap(places, '重新加载')
  expect(shown()).toContain(text)
  close()
})

/** The service may refuse to load what doesn't exist yet. */
test.each<[refused: string, route: keyof typeof screens, text: string, others?: Record<string, unknown>]>([
  ['my_employment', 'pages/user/attendance', '云仓', { my_workers: { list: [{ id: 1, status: 1, company_name: '云仓' }] } }],
  ['attendance/today', 'pages/user/attendance', '上班打卡', { my_employment: { employments: [{ id: 1, status: 1 }] } }],
  ['my_resume', 'pages/user/quick_resume', '下一步'],
  ['template', 'pages/company/contract_create', '线下签署', employment],
  [
    'get_employee_contract_vars',
    'pagesA/onboard_steps',
    '确认资料并同意入职',
    { get_onboard_progress: { employment: { id: 1, status: 0 }, is_realname_auth: 1 } },
  ],
])('without %s, %s is still usable', async (refused, route, text, others = {}) => {
  // Only the request named in the row is refused. The response itself succeeds, so the screen
  // learns of the refusal from code 0 and has to go on with null as data.
  vi.stubGlobal('fetch', async (url: string) =>
    url.includes(refused) ? Response.json({ code: 0, msg: '暂无数据', data: null }) : replyTo(url, others),
  )
  core.setUserinfo({ id: 1, group_id: Group.person, token: 'a', mobile: '', nickname: '' })
  const { shown, close } = await openScreen(route, screens[route], { enroll_id: 0 })
  expect(shown()).toContain(text)
  close()
  core.logout()
})

test('the templates of a gig contract can be loaded again after a refusal, as it can’t be made without one', async () => {
  // The refusal lasts only while the screen opens; the tap on 重新加载 must then ask for the templates
  // again.
  let isRefused = true
  vi.stubGlobal('fetch', async (url: string) =>
    isRefused && url.includes('gig_template_list')
      ? Response.json({ code: 0, msg: '操作频繁', data: null })
      : replyTo(url, { gig_template_list: { templates: [{ id: 1, name: '零工协议' }, { id: 2 }] } }),
  )
  const { places, shown, close } = await openScreen('pages/company/contract_create', ContractCreate)
  isRefused = false
  await tap(places, '重新加载')
  expect(shown()).toContain('零工协议')
  close()
})

test('an employee can clock out although the service refuses to load the day', async () => {
  const sent: string[] = []
  // A fixed position resolves at once, so clocking out does not hang on the location of a device.
  vi.spyOn(core, 'getLatLng').mockResolvedValue({ latitude: 33.5, longitude: 119.1 })
  vi.stubGlobal('fetch', async (url: string) => {
    sent.push(url)
    if (url.endsWith('attendance/today')) return Response.json({ code: 0, msg: '暂无数据', data: null })
    return replyTo(url, { my_employment: { employments: [{ id: 1, status: 1 }] } })
  })
  core.setUserinfo({ id: 1, group_id: Group.person, token: 'a', mobile: '', nickname: '' })
  const { places, close } = await openScreen('pages/user/attendance', Attendance)
  // Skips the first punch button and takes the second, which is the one for clocking out.
  const [, clockOut] = places[0]!.querySelectorAll<HTMLElement>('button.punch')
  clockOut!.click()
  // The request for the punch is the proof: it must go out although attendance/today is refused
  // every time.
  await eventually(() => expect(sent.some((url) => url.endsWith('attendance/punch'))).toBe(true))
  close()
  core.logout()
})

test('answers for the contract stay in the form if the service refuses to load its questions again', async () => {
  let isRefused = false
  vi.stubGlobal('fetch', async (url: string) =>
    isRefused && url.includes('get_employee_contract_vars')
      ? Response.json({ code: 0, msg: '操作频繁', data: null })
      : replyTo(url, {
          get_onboard_progress: { employment: { id: 1, status: 0 }, is_realname_auth: 1 },
          get_employee_contract_vars: { vars: [{ var_key: 'a', var_label: '爱好' }] },
        }),
  )
  const { places, close } = await openScreen('pagesA/onboard_steps', OnboardSteps)
  // Looks the input up again on each call, because a new rendering may replace the element; an old
  // reference would keep its value and prove nothing.
  const answer = () => places[0]!.querySelector<HTMLInputElement>('[placeholder=请填写爱好]')
  answer()!.value = '登山'
  // Setting value from a script fires no event, so the form would not notice the text without this
  // one.
  answer()!.dispatchEvent(new Event('input'))
  isRefused = true
  // Acts as a return to the screen, which loads the questions again, this time with a refusal.
  runShowHooks()
  await vi.advanceTimersByTimeAsync(1000)
  expect(answer()?.value).toBe('登山')
  close()
})

test('personal data is saved as it is on the screen if the stored data doesn’t load again', async () => {
  let resume: object | null = { personal: { realname: '王小明', mobile: '13800000099' } }
  let sent: unknown
  // The raw body is kept as text, so the expectation below looks for the name inside it.
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
    if (url.endsWith('save_module')) sent = body
    return replyTo(url, { my_resume: { resume } })
  })
  const { places, close } = await openScreen('pages/user/base_info', BaseInfo)
  // From here the service answers without a stored resume, so the name that is sent can only come
  // from the form.
  resume = null
  await tap(places, '提交')
  expect(sent).toContain('王小明')
  close()
})

test.each<[route: Route, screen: Component, button: string]>([
  ['pages/user/base_info', BaseInfo, '提交'],
  ['pages/user/my_resume', MyResume, '添加个人标签'],
])('%s can’t be edited before it has loaded: an empty form would replace the stored data', async (route, screen, button) => {
  // While the refusal lasts, the button for editing must be missing altogether; after a successful
  // reload it must appear, which shows that the screen is not simply broken.
  let isRefused = true
  const resume = { personal: { email: 'wang@example.com' } }
  vi.stubGlobal('fetch', async (url: string) =>
    isRefused && url.includes('my_resume')
      ? Response.json({ code: 0, msg: '系统繁忙', data: null })
      : replyTo(url, { my_resume: { resume } }),
  )
  const { places, shown, close } = await openScreen(route, screen)
  expect(shown()).not.toContain(button)
  isRefused = false
  await tap(places, '重新加载')
  expect(shown()).toContain(button)
  close()
})

/**
 * Terms that are already complete, so the row for emp_onboard can tap through its steps without
 * typing.
 */
const terms = { id: 1, department_id: 1, salary_amount: 5000 }
const policy = { id: 1, start_date: '2026-01-01', end_date: '2026-12-31' }

/** After a refusal the screen reloads, and so shows what somebody else has changed meanwhile. */
test.each<[said: string, route: keyof typeof screens, taps: string[], refused: string, answer: (isOver: boolean) => object]>([
  [
    '任务已取消',
    'pagesA/my_gig_order_detail',
    ['签合同+买保险'],
    'worker_sign_contract',
    (isOver) => ({
      enroll_detail: { employer_info: null, enroll: { id: 1, status: 10, status_text: isOver ? '任务已取消' : '已到岗' } },
    }),
  ],
  [
    '合同已作废',
    'pages/user/contract_detail',
    ['签署合同'],
    'contract/sign',
    (isOver) => ({ 'contract/detail': { contract: { id: 1, status: isOver ? 4 : 2 } } }),
  ],
  [
    '等待企业办理合同',
    'pagesA/onboard_steps',
    ['去签署'],
    'contract/sign',
    (isOver) => ({
      get_auth_info: { status: 1 },
      get_onboard_progress: {
        employment: { id: 1, status: 0 },
        current_step: 2,
        is_realname_auth: 1,
        steps: { step2: { status: isOver ? 'waiting_company' : 'pending', contract_id: 1 } },
      },
    }),
  ],
  [
    '信息无需再填写',
    'pagesA/contract_fill',
    ['保存信息并签署合同'],
    'submit_employee_vars',
    (isOver) => ({
      get_auth_info: { status: 1 },
      'contract/detail': { contract: { id: 1, status: isOver ? 4 : 2 } },
      get_employee_vars: { vars: [{ var_key: 'a', var_label: '爱好' }] },
    }),
  ],
  [
    '已退保',
    'pages/company/emp_insurance',
    ['修改', '确定'],
    'update_insurance',
    (isOver) => ({
      company_detail: { employment: { id: 1, status: 1 } },
      company_list: { data: [{ ...policy, raw_status: isOver ? 3 : 1, status: isOver ? '已退保' : '保障中' }] },
    }),
  ],
  [
    '在职',
    'pages/company/emp_onboard',
    ['下一步：选择合同模板', '线下签署', '下一步：确认邀请', '邀请入职'],
    'employment/onboard',
    (isOver) => ({
      onboard_info: {
        employment: { ...terms, status: Number(isOver), status_text: isOver ? '在职' : '待入职' },
        departments: [{ id: 1, name: '仓储' }],
      },
    }),
  ],
  [
    '授权书已通过',
    'pages/company/job_auth_letter',
    ['提交审核'],
    'auth_letter',
    (isOver) => ({ auth_letter: { required: 1, status: isOver ? 2 : 3, image: '/letter.png' } }),
  ],
])('after a refusal the screen shows “%s”', async (said, route, taps, refused, answer) => {
  // Stands for the state of the record on the server. It flips with the refusal, so later loads
  // return what the other person has made of it.
  let isOver = false
  vi.stubGlobal('fetch', async (url: string, { method }: RequestInit) => {
    // The method matters because one address can serve both purposes: auth_letter is loaded and
    // also sent to. Without the check, opening that screen could already be refused.
    if (method === 'POST' && url.endsWith(refused)) {
      isOver = true
      return Response.json({ code: 0, msg: '请刷新后重试', data: null })
    }
    return replyTo(url, answer(isOver))
  })
  const { places, shown, close } = await openScreen(route, screens[route])
  for (const name of taps) {
    // Checked before each tap, so that the text can only be the result of the last one, whose
    // request is refused.
    expect(shown()).not.toContain(said)
    await tap(places, name)
  }
  expect(shown()).toContain(said)
  close()
})

test('a menu entry stays if the request that decides about it fails', async () => {
  let isLost = false
  vi.stubGlobal('fetch', async (url: string) => {
    if (isLost) throw new TypeError('Failed to fetch')
    return replyTo(url, { agent_my_status: { is_passed: 1 } })
  })
  const { shown, close } = await openScreen('pages/public/profile', UserProfile)
  // The loop assigns the outer variable that the stub reads. The first round loads the entry, the
  // second fails, and the entry from the first must still be there.
  for (isLost of [false, true]) {
    runShowHooks()
    await vi.advanceTimersByTimeAsync(100)
    expect(shown()).toContain('项目管理')
  }
  close()
})
