/** Screens that stay open while a colleague, or the user on another phone, goes on with the same record. */
import { afterEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import Chat from '@/pagesA/chat.vue'
import GigDispute from '@/pagesA/gig_settle_dispute.vue'
import VerificationForm from '@/pagesA/individual_employer_registration.vue'
import { notice, question } from '@/platform/dialogs'
import { pressBack, relaunch, runShowHooks, top } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import { ContractStatus } from '@/records/codes/contracts'
import { EmploymentStatus, ResignationStatus } from '@/records/codes/employments'
import { OUTDATED } from '@/records/refill'
import type { Route } from '@/routes'
import { globalData } from '@/services/global-data'
import ContractCreate from './company/contract_create.vue'
import StartOfWork from './company/emp_confirm_onboard.vue'
import PaperContracts from './company/emp_contract.vue'
import Insurance from './company/emp_insurance.vue'
import Onboarding from './company/emp_onboard.vue'
import Recruitment from './company/hr_manage.vue'
import Certification from './company/improve_corporate_information.vue'
import InsuranceOffer from './company/insurance_buy.vue'
import Order from './company/order_detail.vue'
import PayrollBatch from './company/payroll_batch_detail.vue'
import Jobs from './company/position_management.vue'
import Applicants from './company/resume_application.vue'
import Interviews from './public/interview_invitations.vue'
import { eventually, openScreen, replyTo } from './testing'
import AccountDeletion from './user/account_deletion.vue'
import Applications from './user/apply_record.vue'
import ClockIn from './user/attendance.vue'
import PersonalData from './user/base_info.vue'
import Payslips from './user/payroll.vue'
import ResumeFiles from './user/resume_files.vue'

vi.useFakeTimers()
// Answers the picture chooser with one path at once, so the tests of policy pictures and paper
// contracts need no file dialog. Vitest moves the call above the imports, so the screens get this
// module.
vi.mock('@/platform/pictures', () => ({ chooseImage: async () => ['/policy.png'], picturesCompressed: () => undefined }))
// Closes the dialog that a form has opened after it was sent.
afterEach(async () => {
  question.value?.answer()
  // Lets whatever waited for the answer finish before the next test installs its own fetch.
  await vi.advanceTimersByTimeAsync(1000)
})

/**
 * Takes the first match in the order of places; a missing button makes the click throw. It does
 * not wait for anything, so callers advance the clock themselves, by as much as their case needs.
 */
const tap = (places: Element[], name: string) =>
  places
    .flatMap((place) => [...place.querySelectorAll('button')])
    .find(({ textContent }) => textContent?.trim() === name)!
    .click()

test('an order is not paid a second time without a question after a colleague has made a transfer for it', async () => {
  // The stub builds its reply from this variable on each call, so a change after opening is what
  // the next load finds.
  let cert_up = 0
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, { 'package_order/detail': { id: 1, pay_status: 1, cert_up } }))
  const { places, close } = await openScreen('pages/company/order_detail', Order)
  cert_up = 1
  const buttons = [...places[1]!.querySelectorAll('button')]
  buttons.find(({ textContent }) => textContent === '立即支付')!.click()
  await vi.advanceTimersByTimeAsync(100)
  // The screen was opened with cert_up 0, so this question shows that the order was loaded again
  // between the tap and the payment.
  expect(question.value?.content).toBe('您已上传凭证，等待平台审核，确定更换支付')
  question.value!.answer(false)
  close()
})

/**
 * The form has its questions answered already, so it can be sent without typing. Callers choose
 * the status: starting for a first contract, leaving for an agreement on leaving.
 */
const contractForm = (status: number) => ({
  'employment/company_detail': { employment: { id: 1, status, entry_date_text: '2026-12-01', resign_date_text: '2026-12-31' } },
  template_list: { templates: [{ id: 1 }] },
  get_template_vars: { vars: [{ var_key: 'post', var_label: '岗位', value: '分拣员' }] },
})
/**
 * The fields of the case come last and so replace the status agreed, as with takenBack below. The
 * id 5 is the resign_id with which the agreement cases open the form.
 */
const resigned = (resignation: object) => ({
  ...contractForm(EmploymentStatus.leaving),
  'resign_apply/company_list': { list: [{ id: 5, status: ResignationStatus.agreed, ...resignation }] },
})
/**
 * Filled in far enough that the steps of the certification can be passed and the form sent by taps
 * alone.
 */
const enterprise_info = {
  license_img: 'a.png',
  company_name: '甲',
  license_no: '91320800MA1ABCDE2X',
  personal_realname: '王五',
  city_id: 887,
  register_address: '路1号',
  company_type_id: 1,
  operator_identity_no: '32080119900101123X',
  operator_phone: '13800000001',
  business_address: '路2号',
  industry_category_id: 1,
  company_scale_id: 1,
  contact_person: '赵六',
  contact_phone: '0517',
  intro: '好',
}
const terms = { id: 1, department_id: 1, salary_amount: 5000, sub_status_text: '待员工确认' }
/**
 * The const assertion keeps the route a literal; as a plain string it would not fit the type Route
 * in the table.
 */
const contract = { route: 'pages/company/contract_create', screen: ContractCreate, send: 'contract/create' } as const
const agreement = {
  ...contract,
  query: { enroll_id: 0, contract_id: 0, resign_id: 5, tpl_type: 'leave' },
  taps: ['发起离职协议'],
}

// Each case runs twice with the same taps. Once the record changes after the form was opened, and
// the form must hold back; once nothing changes, and it must be sent. The second run proves that
// the first was not stopped by something else, such as an empty field.
test.each<{
  what: string
  route: Route
  screen: Component
  query?: object
  /** The buttons that send the form. */
  taps: string[]
  send: string
  /** What the user sees instead. */
  told: string
  /**
   * Returns the replies of the service for one state of the record: with false as the form first
   * finds it, with true after somebody else has acted.
   */
  answers: (isDone: boolean) => object
}>([
  {
    ...contract,
    what: 'a second contract',
    query: { enroll_id: 0, contract_id: 0 },
    taps: ['下一步：创建合同'],
    told: '同事刚刚处理了该员工的合同',
    // With null there is no contract in the way and the form may be sent; contract 7 is what the
    // colleague has made meanwhile.
    answers: (isDone) => ({
      ...contractForm(EmploymentStatus.starting),
      check_existing: { existing_contract: isDone ? { id: 7, can_update: 0 } : null },
    }),
  },
  {
    ...agreement,
    what: 'a second agreement on leaving',
    told: '同事刚刚处理了该员工的合同',
    // The id of the contract is 7 in both states, so it alone does not decide. A void agreement
    // leaves room for a new one, an unsigned one does not.
    answers: (isDone) =>
      resigned({ leave_contract_id: 7, leave_contract: { status: isDone ? ContractStatus.unsigned : ContractStatus.void } }),
  },
  {
    ...agreement,
    what: 'an agreement on leaving for an employee who stays',
    told: '该员工的离职状态已变化，无法再发起离职协议。',
    answers: (isDone) => resigned({ status: isDone ? ResignationStatus.takenBack : ResignationStatus.agreed }),
  },
  {
    what: 'other terms to a candidate who is reading the first ones',
    route: 'pages/company/emp_onboard',
    screen: Onboarding,
    taps: ['下一步：选择合同模板', '线下签署', '下一步：确认邀请', '邀请入职'],
    send: 'employment/onboard',
    told: '待员工确认',
    // The employment keeps its status starting; only sub_status tells that the candidate now has
    // an offer to answer.
    answers: (isDone) => ({
      onboard_info: {
        employment: { ...terms, status: EmploymentStatus.starting, sub_status: isDone ? 'waiting_accept' : 'waiting_onboard' },
        departments: [{ id: 1 }],
      },
    }),
  },
  {
    what: 'old data of a company that is certified by now',
    route: 'pages/company/improve_corporate_information',
    screen: Certification,
    taps: [...Array.from({ length: 4 }, () => '下一步'), '提交企业认证'],
    send: 'enterprise/audit',
    told: OUTDATED,
    answers: (isDone) => ({ 'enterprise/info': { audit_status: isDone ? 1 : 2, enterprise_info } }),
  },
])('an outdated form does not send $what', async ({ route, screen, query, taps, send, told, answers }) => {
  for (const isDone of [true, false]) {
    // Stays false until the screen is open, so both runs begin with the same old state, and only
    // what is loaded later can differ.
    let isLater = false
    const sent: string[] = []
    vi.stubGlobal('fetch', async (url: string) => {
      sent.push(url)
      return replyTo(url, answers(isDone && isLater))
    })
    const { places, shown, close } = await openScreen(route, screen, query)
    isLater = true
    for (const name of taps) {
      tap(places, name)
      await vi.advanceTimersByTimeAsync(1000)
    }
    expect(sent.some((url) => url.endsWith(send))).toBe(!isDone)
    // The message may come in a dialog, as a notice or on the screen itself. Joining the three
    // covers them all, and an absent one counts as an empty text.
    if (isDone) expect([question.value?.content, notice.value?.message, shown()].join()).toContain(told)
    // Confirms a dialog in the outdated run and declines one in the other.
    question.value?.answer(isDone)
    await vi.advanceTimersByTimeAsync(1000)
    // Where the message speaks of a 合同, confirming the dialog must lead to that contract instead
    // of leaving the user in the outdated form.
    if (isDone && told.includes('合同')) expect(top()!.route).toBe('pages/company/contract_detail')
    close()
  }
})

const payslip = { id: 1, status: 0, items: [{ field_key: 'bonus', field_label: '绩效奖金', amount: '0.00' }] }
const identity = { realname: '王小明', id_card: '320801199001011234', phone: '13800000001' }

// The check is the request that looks for changes before sending, and send is the one that must go
// out nevertheless. Being refused the check tells nothing about the record, so it must not block
// the form.
test.each<[what: string, route: Route, screen: Component, taps: string[], check: string, send: string, answers: object]>([
  [
    'a certification',
    'pages/company/improve_corporate_information',
    Certification,
    [...Array.from({ length: 4 }, () => '下一步'), '提交企业认证'],
    'enterprise/info',
    'enterprise/audit',
    { 'enterprise/info': { audit_status: 0, enterprise_info } },
  ],
  [
    'a payslip',
    'pages/company/payroll_batch_detail',
    PayrollBatch,
    ['编辑', '确认保存'],
    'company_batch_detail',
    'batch_edit',
    { company_batch_detail: { batch: { id: 1 }, payrolls: [payslip] } },
  ],
  [
    'a name to verify',
    'pagesA/individual_employer_registration',
    VerificationForm,
    ['开始刷脸认证'],
    'get_auth_info',
    'start_face_auth',
    { get_auth_info: { status: 0, info: identity }, 'onboard_agreement/check': { all_signed: 1 } },
  ],
  [
    'a paper contract',
    'pages/company/emp_confirm_onboard',
    StartOfWork,
    ['点击上传合同图片仅支持合同图片', '上传并下一步'],
    'company_detail',
    'create_offline',
    { company_detail: { employment: { id: 1, status: 0, user_accept: 1, sign_type: 2 } } },
  ],
])('%s is sent although the service refuses to load it again', async (_, route, screen, taps, check, send, answers) => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  let isRefused = false
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    sent.push(url)
    return isRefused && url.includes(check) ? Response.json({ code: 0, msg: '操作频繁' }) : replyTo(url, answers)
  })
  const { places, close } = await openScreen(route, screen)
  // Unfolds a collapsed entry where the screen has one, such as a payslip whose buttons are
  // inside; other screens skip this.
  places[0]!.querySelector<HTMLElement>('[aria-expanded=false]')?.click()
  await vi.advanceTimersByTimeAsync(100)
  for (const name of taps) {
    // Only the last tap meets the refusal. The earlier ones still load normally: 编辑 on a payslip
    // has to open the form before 确认保存 can be refused its check.
    isRefused = name === taps[taps.length - 1]
    tap(places, name)
    await vi.advanceTimersByTimeAsync(1000)
  }
  await eventually(() => expect(sent.some((url) => url.endsWith(send))).toBe(true))
  close()
  // The user is shared by the tests of this file, so it is taken away again.
  globalData.userinfo = null
})

test('a payslip does not open for editing with old amounts after the service has refused to load it again', async () => {
  let isRefused = false
  const batch = { company_batch_detail: { batch: { id: 1 }, payrolls: [payslip] } }
  vi.stubGlobal('fetch', async (url: string) => (isRefused ? Response.json({ code: 0, msg: '操作频繁' }) : replyTo(url, batch)))
  const { places, shown, close } = await openScreen('pages/company/payroll_batch_detail', PayrollBatch)
  places[0]!.querySelector<HTMLElement>('[aria-expanded=false]')!.click()
  await vi.advanceTimersByTimeAsync(100)
  // Assigns the outer variable that the stub reads. The refused tap must not open the form, and
  // the same tap must open it once the service answers again, which shows that the button itself
  // works.
  for (isRefused of [true, false]) {
    tap(places, '编辑')
    await vi.advanceTimersByTimeAsync(1000)
    expect(shown().includes('确认保存')).toBe(!isRefused)
  }
  close()
})

/** Holds the response to the check before something is sent, and lets it fail if `isLost`. */
function checkSlowly(answers: object, check: string, isLost = false) {
  // Holds the last part of each address, so insurance/company_list is recorded as company_list. A
  // query string stays attached to it.
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    // Recorded before the pause, so a test can see that the check has gone out while its response
    // is still held.
    sent.push(url.split('/').pop()!)
    if (url.includes(check)) await pause(500)
    // Fails only after the pause, like a connection that breaks while the user is waiting.
    if (url.includes(check) && isLost) throw new TypeError('Failed to fetch')
    return replyTo(url, answers)
  })
  return sent
}

test.each<[what: string, route: Route, screen: Component, check: string, send: string, button: string, answers: object]>([
  [
    'the personal data',
    'pages/user/base_info',
    PersonalData,
    'my_resume',
    'save_module',
    '.button.main',
    { my_resume: { resume: { personal: { realname: '王小明', mobile: '13800000001' } } } },
  ],
  [
    'a project',
    'pages/company/hr_manage',
    Recruitment,
    'human_resource/projects',
    'project_save',
    '.actions .button',
    { qualification_info: { qualification: { status: 2 } }, 'human_resource/projects': { list: [{ id: 1, status: 1 }] } },
  ],
  [
    'the picture of a policy',
    'pages/company/emp_insurance',
    Insurance,
    'insurance/company_list',
    'update_policy_image',
    '.actions .soft',
    { 'insurance/company_list': { data: [{ id: 1, raw_status: 1 }] }, company_detail: { employment: { id: 1, status: 2 } } },
  ],
])('%s is not sent any more once the user has left the screen', async (_, route, screen, check, send, button, answers) => {
  // The run without leaving is the control: the same click must then send the data.
  for (const leaves of [false, true]) {
    vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))
    const { places, close } = await openScreen(route, screen)
    // Installed after the screen has opened with quick replies, so that only the check before
    // sending is slow.
    const sent = checkSlowly(answers, check)
    places.flatMap((place) => [...place.querySelectorAll<HTMLElement>(button)])[0]!.click()
    // Shorter than the 500 ms for which the check is held, so the user leaves while it is still
    // under way.
    await vi.advanceTimersByTimeAsync(100)
    if (leaves) {
      close()
      relaunch('pages/public/index')
    }
    await vi.advanceTimersByTimeAsync(3000)
    // The first value must be true in both runs: the check did go out, so a missing request
    // afterwards is due to leaving and not to a click without effect. It compares the beginning
    // only, because a query string may follow the name.
    expect([sent.some((url) => url.startsWith(check.split('/').pop()!)), sent.includes(send)]).toEqual([true, !leaves])
    // In the other run the screen was closed above, before the check was answered.
    if (!leaves) close()
  }
})

test('no offer is sent once the company has gone back to the step before', async () => {
  const employment = { ...terms, status: EmploymentStatus.starting }
  const answers = { onboard_info: { employment, departments: [{ id: 1 }] } }
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))
  const { places, close } = await openScreen('pages/company/emp_onboard', Onboarding)
  for (const name of ['下一步：选择合同模板', '线下签署', '下一步：确认邀请']) {
    tap(places, name)
    await vi.advanceTimersByTimeAsync(1000)
  }
  // The steps above ran with quick replies; from here the check for the offer takes 500 ms.
  const sent = checkSlowly(answers, 'onboard_info')
  tap(places, '邀请入职')
  await vi.advanceTimersByTimeAsync(100)
  // Goes back 100 ms after the tap, while the check is still held. Its response then finds the
  // form on another step.
  pressBack()
  await vi.advanceTimersByTimeAsync(2000)
  // The names are compared whole, so onboard_info does not count as onboard.
  expect([sent.includes('onboard_info'), sent.includes('onboard')]).toEqual([true, false])
  close()
})

test.each([false, true])(
  'an invitation is accepted only if its terms could be loaded again (lost response: %s)',
  async (isLost) => {
    const answers = { task_enroll_list: [{ id: 1, status: 0, memo: '[invite]' }] }
    vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))
    const { places, close } = await openScreen('pages/user/apply_record', Applications, { tab: 'gigs' })
    // Replaces the quick replies with which the list was loaded. With isLost the terms fail to
    // load after 500 ms, and the acceptance must then not be sent.
    const sent = checkSlowly(answers, 'task_enroll_list', isLost)
    tap(places, '接受邀请')
    await vi.advanceTimersByTimeAsync(100)
    question.value!.answer(true)
    await vi.advanceTimersByTimeAsync(3000)
    // The run with a response proves that the same taps do accept the invitation.
    expect(sent.includes('respond_invite')).toBe(!isLost)
    close()
  },
)

test('the form of a paper contract stays open until it is saved', async () => {
  const answers = { 'contract/company_list': [{ id: 1, sign_type: 2, status: 0, contract_title: '劳动合同' }] }
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))
  const { places, close } = await openScreen('pages/company/emp_contract', PaperContracts)
  tap(places, '修改')
  await vi.advanceTimersByTimeAsync(1000)
  // Saving now waits 500 ms for this check. The press on the back button comes 100 ms after the
  // tap and the first look 200 ms later, so both fall into that wait.
  const sent = checkSlowly(answers, 'contract/company_list')
  tap(places, '保存')
  await vi.advanceTimersByTimeAsync(100)
  // The form lies over the screen as one of its covers, so an empty set means that it has closed.
  const isShown = () => top()!.covers.size > 0
  pressBack()
  await vi.advanceTimersByTimeAsync(200)
  // The form has withstood the back button and nothing has been sent yet. Had it closed here, the
  // user could not tell whether the contract was saved.
  expect([isShown(), sent.includes('update_offline_file')]).toEqual([true, false])
  await vi.advanceTimersByTimeAsync(3000)
  expect([isShown(), sent.includes('update_offline_file')]).toEqual([false, true])
  close()
})

test('a payslip is edited with the amounts that another device has saved', async () => {
  let amount = '0.00'
  // A function, so that each reply carries the amount of that moment. It hides the constant of the
  // same name, whose amount is fixed.
  const payslip = () => ({ id: 1, status: 0, items: [{ field_key: 'bonus', field_label: '绩效奖金', amount }] })
  vi.stubGlobal('fetch', async (url: string) =>
    replyTo(url, { company_batch_detail: { batch: { id: 1 }, payrolls: [payslip()] } }),
  )
  const { places, close } = await openScreen('pages/company/payroll_batch_detail', PayrollBatch)
  // Saved by the other device after this screen has loaded 0.00.
  amount = '800.00'
  // The first click unfolds the payslip, and the second starts editing, which has to load the
  // batch again.
  for (const button of ['[aria-expanded]', '.actions .button']) {
    places[0]!.querySelector<HTMLElement>(button)!.click()
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(places[2]!.querySelector<HTMLInputElement>('[aria-label=绩效奖金]')?.value).toBe('800.00')
  close()
})

// A picture is sent together with the number of the policy. In the first row the screen still
// holds P-1 and must send P-2; in the second a picture is there already, so no request may follow.
test.each([
  ['with the number that a colleague has entered', { policy_no: 'P-2' }, ['P-2']],
  ['but does not replace the one of a colleague', { policy_image: '/theirs.png' }, []],
])('the picture of a policy is saved %s', async (_, changed, numbers) => {
  let policy: object = { id: 1, raw_status: 1, policy_no: 'P-1' }
  const sent: unknown[] = []
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit = {}) => {
    // Only the number is recorded, one for each request, so an empty list also means that no
    // picture was sent.
    if (url.endsWith('update_policy_image')) sent.push(JSON.parse(String(body)).policy_no)
    return replyTo(url, {
      'insurance/company_list': { data: [policy] },
      company_detail: { employment: { id: 1, status: EmploymentStatus.employed } },
    })
  })
  const { places, close } = await openScreen('pages/company/emp_insurance', Insurance)
  // A new object with the colleague's change laid over the old policy; the next load returns it,
  // while the screen still shows the earlier one.
  policy = { ...policy, ...changed }
  places[0]!.querySelector<HTMLElement>('.actions .soft')!.click()
  await vi.advanceTimersByTimeAsync(1000)
  expect(sent).toEqual(numbers)
  close()
})

test('saving the personal data keeps what another phone has changed in it', async () => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  // The stub returns this object on each load, so changing a field later acts as a save from the
  // other phone.
  const personal = { realname: '王小明', mobile: '13800000001', education_level_id: 0 }
  const sent: unknown[] = []
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit = {}) => {
    if (method === 'POST' && url.endsWith('save_module')) sent.push(JSON.parse(String(body)))
    return replyTo(url, { my_resume: { resume: { personal } } })
  })
  const { places, close } = await openScreen('pages/user/base_info', PersonalData)
  personal.education_level_id = 3
  tap(places, '提交')
  // Exactly one save is expected. The form was opened with 0 for this field, so sending 3 shows
  // that the stored data was loaded again and kept where the user had changed nothing.
  await eventually(() => expect(sent).toEqual([expect.objectContaining({ education_level_id: 3 })]))
  close()
})

test('a request for deletion that another phone has sent can be withdrawn, once a second one is refused', async () => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  let status = 'none'
  // The request for deletion is refused every time, whatever the status. The screen can learn of
  // the pending one only by loading the status again.
  vi.stubGlobal('fetch', async (url: string) =>
    url.includes('cancel_account')
      ? Response.json({ code: 0, msg: '申请已在审核中', data: null })
      : replyTo(url, { account_deletion_status: { status } }),
  )
  const { places, shown, close } = await openScreen('pages/user/account_deletion', AccountDeletion)
  // Set after the screen has opened with none, so 申请注销 is still on offer here.
  status = 'pending'
  tap(places, '申请注销')
  await vi.advanceTimersByTimeAsync(100)
  question.value!.answer(true)
  await eventually(() => expect(shown()).toContain('撤销注销申请'))
  close()
})

test('an insurance is bought only at the price on the screen', async () => {
  let premium = '168.00'
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    sent.push(url.split('/').pop()!)
    return replyTo(url, {
      company_detail: { employment: { id: 1, entry_date_text: '2026-12-01' } },
      'insurance/products': { data: [{ id: 1, name: '团体意外险', premium }] },
    })
  })
  const { places, shown, close } = await openScreen('pages/company/insurance_buy', InsuranceOffer)
  // Tells whether a purchase has gone out so far, not whether this very tap has sent one; that is
  // enough, as the first call must return false.
  const buy = async () => {
    places[1]!.querySelector('button')!.click()
    await vi.advanceTimersByTimeAsync(1000)
    return sent.includes('buy')
  }
  premium = '320.00'
  // The entries run from left to right. The first tap finds 320.00 instead of 168.00, sends
  // nothing and puts the new price on the screen; the second tap agrees to that price and buys.
  expect([await buy(), shown().includes('¥320.00'), await buy()]).toEqual([false, true, true])
  close()
})

test('submitting attachments keeps those that another phone has added meanwhile', async () => {
  let stored = [{ name: '简历.pdf', file: '/a.pdf' }]
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    // Only what is sent is recorded; loading the list does not count.
    if (method === 'POST') sent.push(String(body))
    return replyTo(url, { resume_files: stored, add_files: stored })
  })
  const { places, close } = await openScreen('pages/user/resume_files', ResumeFiles)
  // The open screen still knows only the first file; the second exists on the server alone.
  stored = [...stored, { name: '证书.pdf', file: '/b.pdf' }]
  tap(places, '确定上传')
  await vi.advanceTimersByTimeAsync(1000)
  // One request must contain both files, the older one first. Sending just the list on the screen
  // would drop b.pdf.
  expect(sent).toEqual([expect.stringMatching(/a\.pdf.*b\.pdf/)])
  close()
})

test('the card of an interview shows the answer that another phone has given, once this one is refused', async () => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  // This socket opens no connection and reports no messages, so the new state of the interview can
  // reach the card only through fetch.
  vi.stubGlobal(
    'WebSocket',
    class {
      static OPEN = 1
      close() {}
    },
  )
  let status = 0
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('multi_status')) return Response.json({ code: 0, msg: '面试状态已变化，请刷新', data: null })
    const card = { id: 1, type: 6, from_uid: 2, to_uid: 1, createtime: 1, message_text: { id: 1, status } }
    return replyTo(url, { msg_list: { list: [card] }, chat_peer: {}, my_resume: {} })
  })
  const { places, shown, close } = await openScreen('pagesA/chat', Chat, { param: '{"receive_user_id":2}' })
  // The other phone has accepted: the card on this one still offers 拒绝面试, and the service refuses
  // that answer.
  status = 2
  tap(places, '拒绝面试')
  await vi.advanceTimersByTimeAsync(100)
  question.value!.answer(true)
  await eventually(() => expect(shown()).toMatch(/class="state good"[^>]*>同意面试/))
  expect(shown()).not.toContain('拒绝面试')
  close()
})

// The list holds the amounts after the company's change: 4100 instead of 5000, or nothing where
// the payslip was taken back.
test.each([
  ['has corrected', ['4100']],
  ['has taken back', []],
])('a payslip that the company %s after a dispute on another phone is not signed unseen', async (_, corrected) => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      disconnect() {}
    },
  )
  let amounts = ['5000']
  // Makes one payslip for each amount, so an empty list of amounts is also an empty list of
  // payslips.
  const payslips = () => amounts.map((actual_amount) => ({ id: 1, status: 1, settle_period: '2026-12', actual_amount }))
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string, { method }: RequestInit = {}) => {
    if (method === 'POST') sent.push(url)
    return replyTo(url, { 'payroll/lists': payslips(), get_signature: { signature_url: '/signature.png' } })
  })
  const { places, shown, close } = await openScreen('pages/user/payroll', Payslips)
  places[0]!.querySelector<HTMLElement>('article button')!.click()
  await vi.advanceTimersByTimeAsync(100)
  tap(places, '确认并签名')
  await vi.advanceTimersByTimeAsync(100)
  // Changes while the user is at the signature, after the payslip with 5000 was opened for
  // signing.
  amounts = corrected
  tap(places, '使用此签名')
  await eventually(() => expect(notice.value?.message).toBe(OUTDATED))
  // Takes the first of the two amounts on the screen. With no payslip left both sides are
  // undefined, so the second row demands that neither amount is shown.
  expect(shown().match(/4100|5000/)?.[0]).toBe(corrected[0])
  // Neither the signature nor the confirmation may have been sent.
  expect(sent.filter((url) => /upload|confirm/.test(url))).toEqual([])
  close()
})

test('a person who has been verified on another phone does not begin again with a form that is still open', async () => {
  let status = 0
  const info = { realname: '王小明', id_card: '320801199001011234', phone: '13800000001' }
  const urls: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    urls.push(url)
    return replyTo(url, { get_auth_info: { status, info }, 'onboard_agreement/check': { all_signed: 1 } })
  })
  const { places, close } = await openScreen('pagesA/individual_employer_registration', VerificationForm)
  // The verification on the other phone succeeds while this form is open with status 0.
  status = 1
  tap(places, '开始刷脸认证')
  await vi.advanceTimersByTimeAsync(1000)
  // The user lands on the page of the finished verification, and no second one was started.
  expect([top()!.route, urls.filter((url) => url.includes('start_face_auth'))]).toEqual(['pages/user/real_name_auth', []])
  close()
})

test('a withdrawn dispute makes room for another one, although the service still returns it', async () => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  let status = 0
  vi.stubGlobal('fetch', async (url: string) => {
    // The service goes on returning dispute 4, now with status 3, so the screen has to go by the
    // status and not by whether a dispute comes back.
    if (url.endsWith('cancel')) status = 3
    return replyTo(url, { 'gig_dispute/detail': { detail: { id: 4, status } } })
  })
  const { places, shown, close } = await openScreen('pagesA/gig_settle_dispute', GigDispute)
  tap(places, '撤销申诉')
  await vi.advanceTimersByTimeAsync(100)
  question.value!.answer(true)
  await eventually(() => expect(notice.value?.message).toBe('已撤销'))
  // Loads the dispute again, as a return to the screen does. The withdrawn one must not take the
  // place of the empty form.
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).toContain('填写申诉内容')
  close()
})

test('an application that a colleague has answered is reloaded when the service refuses another answer, not sooner', async () => {
  globalData.userinfo = { id: 1, group_id: 2, token: 'a', mobile: '13900000001', nickname: '' }
  // Counts the requests other than the refused answers. The first returns status 0, and later ones
  // return 1, the answer of the colleague.
  let loads = 0
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('reject')) return Response.json({ code: 0, msg: '应聘状态已变化', data: null })
    return replyTo(url, { company_list: [{ id: 1, status: loads++ ? 1 : 0 }] })
  })
  const { places, shown, close } = await openScreen('pages/company/resume_application', Applicants)
  const answer = async (isSure: boolean) => {
    tap(places, '不合适')
    await vi.advanceTimersByTimeAsync(100)
    question.value!.answer(isSure)
    await vi.advanceTimersByTimeAsync(1000)
  }
  await answer(false)
  // Declining the question sends nothing, so there is still one load and the application can still
  // be answered.
  expect([loads, shown().includes('面试邀请')]).toEqual([1, true])
  await answer(true)
  // The refused answer causes the second load, which brings the colleague's status and removes the
  // button for an invitation.
  await eventually(() => expect([loads, shown().includes('面试邀请')]).toEqual([2, false]))
  close()
})

const employment = { id: 1, status: 1, company_name: '淮安晨光物流' }
test.each<[found: string, route: Route, screen: Component, endpoint: string, answer: object, tab?: string]>([
  [
    '分拣员',
    'pages/public/interview_invitations',
    Interviews,
    'personal_list?',
    [{ id: 1, status: 0, job: { job_name: '分拣员' } }],
  ],
  ['淮安晨光物流', 'pages/user/attendance', ClockIn, 'my_employment', { employments: [employment] }],
  [
    '缺少工作地点',
    'pages/company/position_management',
    Jobs,
    'job_manage/index',
    { jobs: [{ id: 1, status: 3, job_info: { failed_reason: '缺少工作地点' } }] },
    '审核状态',
  ],
  ['待面试', 'pages/user/apply_record', Applications, 'apply_list', [{ id: 1, status: 4, status_text: '待面试' }]],
  ['已补发差额', 'pagesA/gig_settle_dispute', GigDispute, 'gig_dispute/detail', { detail: { id: 1, admin_reply: '已补发差额' } }],
])('“%s” shows as soon as the user returns to %s', async (found, route, screen, endpoint, answer, tab) => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  // Empty at first, so each screen opens without the record that is to appear later.
  let answers = {}
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))
  const { places, shown, close } = await openScreen(route, screen)
  // Some texts are only visible on another tab, which is opened before the first check so that
  // their absence means something.
  if (tab) tap(places, tab)
  await vi.advanceTimersByTimeAsync(100)
  // Must be absent first; otherwise the text could stem from opening the screen and not from the
  // return to it.
  expect(shown()).not.toContain(found)
  answers = { [endpoint]: answer }
  // Nothing is tapped between the new answer and the last check, so the hooks for showing the
  // screen must start the reload on their own.
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).toContain(found)
  close()
})
