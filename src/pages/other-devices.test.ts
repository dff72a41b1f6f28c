import { expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { question } from '@/platform/dialogs'
import { EmploymentStatus, ResignationStatus } from '@/records/codes/employments'
import type { Route } from '@/routes'
import ContractCreate from './company/contract_create.vue'
import Onboarding from './company/emp_onboard.vue'
import Certification from './company/improve_corporate_information.vue'
import PayrollBatch from './company/payroll_batch_detail.vue'
import { openScreen, replyTo } from './testing'

vi.useFakeTimers()

const contractForm = (status: number) => ({
  'employment/company_detail': { employment: { id: 1, status, entry_date_text: '2026-12-01', resign_date_text: '2026-12-31' } },
  template_list: { templates: [{ id: 1 }] },
  get_template_vars: { vars: [{ var_key: 'post', var_label: '岗位', value: '分拣员' }] },
})
const agreement = (resignation: object) => ({
  ...contractForm(EmploymentStatus.leaving),
  'resign_apply/company_list': { list: [{ id: 5, status: ResignationStatus.agreed, ...resignation }] },
})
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
const terms = { id: 1, department_id: 1, salary_amount: 5000 }
const steps = Array.from({ length: 4 }, () => '下一步')
const leave = { enroll_id: 0, contract_id: 0, resign_id: 5, tpl_type: 'leave' }

/** A form that stayed open, while the company has finished the same thing on another device. */
test.each<
  [
    what: string,
    route: Route,
    screen: Component,
    query: Record<string, number | string>,
    taps: string[],
    send: string,
    answers: (isDone: boolean) => object,
  ]
>([
  [
    'a second contract',
    'pages/company/contract_create',
    ContractCreate,
    { enroll_id: 0, contract_id: 0 },
    ['下一步：创建合同'],
    'contract/create',
    (isDone) => ({
      ...contractForm(EmploymentStatus.starting),
      check_existing: { existing_contract: isDone ? { id: 7, can_update: 0 } : null },
    }),
  ],
  [
    'a second agreement on leaving',
    'pages/company/contract_create',
    ContractCreate,
    leave,
    ['发起离职协议'],
    'contract/create',
    (isDone) => agreement({ leave_contract_id: isDone ? 7 : 0 }),
  ],
  [
    'an agreement on leaving for an employee who stays',
    'pages/company/contract_create',
    ContractCreate,
    leave,
    ['发起离职协议'],
    'contract/create',
    (isDone) => agreement({ status: isDone ? ResignationStatus.takenBack : ResignationStatus.agreed }),
  ],
  [
    'other terms to a candidate who is reading the first ones',
    'pages/company/emp_onboard',
    Onboarding,
    {},
    ['下一步：选择合同模板', '线下签署', '下一步：确认邀请', '邀请入职'],
    'employment/onboard',
    (isDone) => ({
      onboard_info: {
        employment: { ...terms, status: EmploymentStatus.starting, sub_status: isDone ? 'waiting_accept' : 'waiting_onboard' },
        departments: [{ id: 1 }],
      },
    }),
  ],
  [
    'old data of a company that is certified by now',
    'pages/company/improve_corporate_information',
    Certification,
    {},
    [...steps, '提交企业认证'],
    'enterprise/audit',
    (isDone) => ({ 'enterprise/info': { audit_status: isDone ? 1 : 2, enterprise_info } }),
  ],
])('an outdated form does not send %s', async (_, route, screen, query, taps, send, answers) => {
  for (const isDone of [true, false]) {
    let isLater = false
    const sent: string[] = []
    vi.stubGlobal('fetch', async (url: string) => {
      sent.push(url)
      return replyTo(url, answers(isDone && isLater))
    })
    const { places, close } = await openScreen(route, screen, query)
    isLater = true
    for (const name of taps) {
      const buttons = places.flatMap((place) => [...place.querySelectorAll('button')])
      buttons.find(({ textContent }) => textContent?.trim() === name)!.click()
      await vi.advanceTimersByTimeAsync(1000)
    }
    expect(sent.some((url) => url.endsWith(send))).toBe(!isDone)
    question.value?.answer(false)
    await vi.advanceTimersByTimeAsync(1000)
    close()
  }
})

test('a payslip is edited with the amounts that another device has saved', async () => {
  let amount = '0.00'
  const payslip = () => ({ id: 1, status: 0, items: [{ field_key: 'bonus', field_label: '绩效奖金', amount }] })
  vi.stubGlobal('fetch', async (url: string) =>
    replyTo(url, { company_batch_detail: { batch: { id: 1 }, payrolls: [payslip()] } }),
  )
  const { places, close } = await openScreen('pages/company/payroll_batch_detail', PayrollBatch)
  amount = '800.00'
  for (const button of ['[aria-expanded]', '.actions .button']) {
    places[0]!.querySelector<HTMLElement>(button)!.click()
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(places[2]!.querySelector<HTMLInputElement>('[aria-label=绩效奖金]')?.value).toBe('800.00')
  close()
})
