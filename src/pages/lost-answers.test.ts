import { expect, test, vi } from 'vitest'
import { createApp, type Component } from 'vue'
import UserProfile from '@/parts/pages/public/profile/user-profile.vue'
import { relaunch, SCREEN, tellShown, top } from '@/platform/screens'
import { EmploymentStatus } from '@/records/codes/employments'
import type { Route } from '@/routes'
import ContractCreate from './company/contract_create.vue'
import ContractRenew from './company/contract_renew.vue'
import EmpInsurance from './company/emp_insurance.vue'
import SendOffer from './company/send_offer.vue'
import TalentDetails from './company/talent_details.vue'
import CompanyInfo from './user/company_info.vue'

vi.useFakeTimers()
vi.spyOn(console, 'error').mockReturnValue()
vi.stubGlobal(
  'IntersectionObserver',
  class {
    observe() {}
    disconnect() {}
  },
)

const screens = {
  'pages/user/company_info': CompanyInfo,
  'pages/company/talent_details': TalentDetails,
  'pages/company/contract_create': ContractCreate,
  'pages/company/contract_renew': ContractRenew,
  'pages/company/emp_insurance': EmpInsurance,
  'pages/company/send_offer': SendOffer,
} satisfies Partial<Record<Route, Component>>

const company = { 'company/detail': { company: { id: 1 } } }
const employment = { 'employment/company_detail': { employment: { id: 1, status: EmploymentStatus.employed } } }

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
])('%s comes with a tap where its answer was lost', async (text, route, lost, answer, others = {}) => {
  let isLost = true
  const answers = { ...others, [lost]: answer }
  vi.stubGlobal('fetch', async (url: string) => {
    const name = Object.keys(answers).find((endpoint) => url.includes(endpoint))
    if (isLost && name === lost) throw new TypeError('Failed to fetch')
    return Response.json({ code: 1, msg: '', data: name ? answers[name] : [] })
  })
  relaunch(route, { id: 1, employment_id: 1, contract_id: 1, interview_id: 1 })
  const { foot, layer } = top()!
  const place = document.createElement('div')
  const app = createApp(screens[route]).provide(SCREEN, top()!)
  app.mount(place)
  const shown = () => [place, foot, layer].map(({ innerHTML }) => innerHTML).join()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).not.toContain(text)

  isLost = false
  const again = [...place.querySelectorAll('button')].find(({ textContent }) => textContent === '重新加载')
  again!.click()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).toContain(text)
  app.unmount()
})

test('an entry of the menu stays where nobody can tell whether it is still there', async () => {
  let isLost = false
  vi.stubGlobal('fetch', async (url: string) => {
    if (isLost) throw new TypeError('Failed to fetch')
    return Response.json({ code: 1, msg: '', data: url.includes('agent_my_status') ? { is_passed: 1 } : [] })
  })
  relaunch('pages/public/profile')
  const place = document.createElement('div')
  const app = createApp(UserProfile).provide(SCREEN, top()!)
  app.mount(place)
  for (isLost of [false, true]) {
    tellShown()
    await vi.advanceTimersByTimeAsync(100)
    expect(place.textContent).toContain('项目管理')
  }
  app.unmount()
})
