/*
 * Opens real screens against a stubbed `fetch` and checks how they cope with missing, repeated or
 * changed records. Each test puts a reply into the shared `data`, opens a screen with
 * `openScreen`, then changes `data` before a tap or a show hook makes the screen ask again. Timers
 * are fake, so time has to be advanced before the result of such a step can be read. Each opened
 * screen is closed before the next one opens.
 */
import { expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { question } from '@/platform/dialogs'
import { runShowHooks, top } from '@/platform/screens'
import type { Route } from '@/routes'
import GigOrder from '@/pagesA/gig_order_employer.vue'
import HelpArticle from '@/pagesA/help_center_info.vue'
import OwnGigOrder from '@/pagesA/my_gig_order_detail.vue'
import Task from '@/pagesA/odd_job_info.vue'
import GigWorker from '@/pagesA/odd_person_info.vue'
import Agreement from '@/pagesA/singlepage.vue'
import PrepaymentOrder from '@/pagesA/task_pay_order_detail.vue'
import Approvals from './company/approval_manage.vue'
import CompanyContract from './company/contract_detail.vue'
import ContractCreate from './company/contract_create.vue'
import Attendance from './company/emp_attendance.vue'
import Contracts from './company/emp_contract.vue'
import Employment from './company/emp_detail.vue'
import Employees from './company/emp_list.vue'
import Onboarding from './company/emp_onboard.vue'
import Order from './company/order_detail.vue'
import Payslips from './company/payroll_batch_detail.vue'
import Applicants from './company/resume_application.vue'
import Talent from './company/talent_details.vue'
import Company from './user/company_info.vue'
import { openScreen } from './testing'
import Contract from './user/contract_detail.vue'
import GigAttendance from './user/gig_attendance.vue'
import Institution from './user/institution_info.vue'
import Policy from './user/insurance_detail.vue'
import Invoice from './user/invoice_detail.vue'
import Fair from './user/job_fairs_info.vue'
import News from './user/news_info.vue'
import Job from './user/post_info.vue'
import Course from './user/train_info.vue'
import Volunteers from './user/volunteer_detail.vue'

vi.useFakeTimers()
let data: unknown
// Every request gets the same reply, whatever its address. `data` is read when the request is
// made, so a new value counts from the next request on.
vi.stubGlobal('fetch', async () => Response.json({ code: 1, msg: '', data }))
vi.stubGlobal('isSecureContext', true)
/**
 * Forms in which a reply may carry an absent record. The empty array is truthy in JavaScript, so a
 * screen that only tests for truth would take it for a record.
 */
const nothing = [null, [], '']

/** The message for a missing record. The record is the reply itself, or its field `name`. */
test.each<[route: Route, screen: Component, said: string, name?: string]>([
  ['pages/user/contract_detail', Contract, '合同不存在', 'contract'],
  ['pages/company/contract_detail', CompanyContract, '合同不存在', 'contract'],
  ['pages/user/insurance_detail', Policy, '保单不存在', 'insurance'],
  ['pages/user/invoice_detail', Invoice, '暂无开票记录', 'row'],
  ['pagesA/gig_order_employer', GigOrder, '订单不存在', 'enroll'],
  ['pagesA/my_gig_order_detail', OwnGigOrder, '订单不存在', 'enroll'],
  ['pagesA/task_pay_order_detail', PrepaymentOrder, '订单不存在或无权查看', 'order'],
  ['pagesA/odd_job_info', Task, '内容不存在', 'task'],
  ['pagesA/odd_person_info', GigWorker, '内容不存在', 'resume'],
  ['pages/company/emp_detail', Employment, '内容不存在', 'employment'],
  ['pages/company/talent_details', Talent, '内容不存在', 'resume'],
  ['pages/user/company_info', Company, '内容不存在', 'company'],
  ['pages/user/news_info', News, '内容不存在', 'news'],
  ['pages/user/post_info', Job, '内容不存在', 'job'],
  ['pagesA/help_center_info', HelpArticle, '内容不存在'],
  ['pages/company/emp_onboard', Onboarding, '内容不存在'],
  ['pages/company/order_detail', Order, '内容不存在'],
  ['pages/user/institution_info', Institution, '内容不存在'],
  ['pages/user/job_fairs_info', Fair, '内容不存在'],
  ['pages/user/train_info', Course, '内容不存在'],
  ['pages/user/volunteer_detail', Volunteers, '内容不存在'],
])('%s tells that its record is missing, and leads back', async (route, screen, said, name) => {
  // With the name 'contract' the reply becomes `{ contract: null }` and so on; without a name the
  // reply itself is the empty value. The bare `{}` is tried here too, as a record without any
  // fields.
  for (const none of [...nothing, {}]) {
    data = name ? { [name]: none } : none
    const { places, close } = await openScreen(route, screen)
    const dialog = question.value
    // A screen may report the missing record in a dialog or in a `.void` block on the page. The
    // test reads whichever is there, then answers or taps that one to leave.
    const reason = dialog?.content ?? places[0]!.querySelector('.void p')?.textContent
    if (dialog) dialog.answer(true)
    else places[0]!.querySelector<HTMLElement>('.void button')?.click()
    await vi.advanceTimersByTimeAsync(1000)
    expect([reason, top()?.route]).toEqual([said, 'pages/public/index'])
    close()
  }
})

test('an agreement without a text can be reloaded with a tap', async () => {
  // The first reply lacks the page. The text is put into `data` only after the screen has opened,
  // so it can appear only if the tap sends a new request.
  data = { page: null }
  const { places, shown, close } = await openScreen('pagesA/singlepage', Agreement)
  data = { page: { content: '我们收集的信息' } }
  places[0]!.querySelector<HTMLElement>('.void button')?.click()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).toContain('我们收集的信息')
  close()
})

const work = { enroll: { id: 1, status: 4 }, employer_info: {} }
// `present` is a text that must still be there: without it, a screen that stayed blank would also
// pass for not showing `absent`.
test.each<[absent: string, route: Route, screen: Component, answer: (none: unknown) => object, present: string]>([
  ['合同信息', 'pagesA/my_gig_order_detail', OwnGigOrder, (contract_info) => ({ ...work, contract_info }), '雇主信息'],
  ['保险信息', 'pagesA/my_gig_order_detail', OwnGigOrder, (insurance_info) => ({ ...work, insurance_info }), '雇主信息'],
  ['正常', 'pages/user/gig_attendance', GigAttendance, (attendance) => ({ tasks: [{ task_id: 1, attendance }] }), '上班'],
  [
    '更新合同',
    'pages/company/contract_create',
    ContractCreate,
    (existing_contract) => ({ employment: { id: 1 }, templates: [{ id: 1, name: '劳动合同' }], vars: [], existing_contract }),
    '下一步：创建',
  ],
])('without its optional record a screen works, and does not show “%s”', async (absent, route, screen, answer, present) => {
  for (const none of nothing) {
    data = answer(none)
    const { shown, close } = await openScreen(route, screen)
    // The route is compared as well, because a screen that left for another one would not have
    // worked without the record.
    expect([top()?.route, shown().includes(absent), shown().includes(present)]).toEqual([route, false, true])
    close()
  }
})

test.each<[route: Route, screen: Component]>([
  ['pages/company/approval_manage', Approvals],
  ['pages/company/emp_contract', Contracts],
  ['pages/company/emp_list', Employees],
  ['pages/company/resume_application', Applicants],
])('%s shows a record once, although newer ones have pushed it onto the next page', async (route, screen) => {
  // `page(1)` holds the ids 1 to 15 and `page(13)` the ids 13 to 27, so 13, 14 and 15 come twice.
  // Of 30 rows, 27 articles must remain.
  const page = (first: number) => ({ data: Array.from({ length: 15 }, (_, i) => ({ id: first + i })), last_page: 9 })
  data = page(1)
  const { places, close } = await openScreen(route, screen)
  data = page(13)
  const more = [...places[0]!.querySelectorAll('button')].find(({ textContent }) => textContent === '加载更多')
  // If the button is missing, nothing more loads and the count below fails with the 15 articles of
  // the first page.
  more?.click()
  await vi.advanceTimersByTimeAsync(100)
  expect(places[0]!.querySelectorAll('article')).toHaveLength(27)
  close()
})

test('an open payslip takes over what a colleague has filled in meanwhile, and keeps what the user has typed', async () => {
  const item = (field_key: string, amount: string) => ({ field_key, field_label: field_key, field_type: 1, amount })
  const payslip = (work_days: number, bonus: string, overtime = '0') => ({
    payrolls: [{ id: 1, status: 0, work_days, items: [item('bonus', bonus), item('overtime', overtime)] }],
  })
  data = payslip(0, '0')
  const { places, close } = await openScreen('pages/company/payroll_batch_detail', Payslips)
  const press = async (selector: string) => {
    places[0]!.querySelector<HTMLElement>(selector)!.click()
    await vi.advanceTimersByTimeAsync(100)
  }
  await press('button[aria-expanded]')
  await press('.actions .button')
  // Queried anew at each call, so that the check at the end sees the inputs as they are after the
  // refresh.
  const inputs = () => [...places[2]!.querySelectorAll('input')]
  const last = inputs().pop()!
  last.value = '50'
  // Setting `value` from a script fires no event, so the screen would not learn of the typed 50
  // without this one.
  last.dispatchEvent(new Event('input'))
  data = payslip(21, '300', '80')
  // Stands for the user's return to the screen, which makes it load the payslip again while the
  // form is open.
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  // The last three are the work days, the bonus and the overtime. The untouched ones go from 0 to
  // the new 21 and 300, while the overtime keeps the typed 50 although the reply says 80.
  expect(inputs().map(({ value }) => value)).toEqual(['0', '22', '21', '300', '50'])
  close()
})

test('a company that returns to the attendance of the day sees who has clocked in meanwhile', async () => {
  data = { list: [], summary: { total: 2, present: 0 } }
  const { shown, close } = await openScreen('pages/company/emp_attendance', Attendance)
  // Nobody had clocked in when the screen opened, so the time 08:58 can only come from a second
  // request, made by the show hooks.
  data = { list: [{ employee_name: '王小明', clock_in: '08:58' }], summary: { total: 2, present: 1 } }
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).toContain('08:58')
  close()
})
