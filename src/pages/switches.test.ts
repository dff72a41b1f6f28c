import { createApp, type Component } from 'vue'
import { expect, test, vi } from 'vitest'
import CompanyProfile from '@/components/company-profile/company-profile.vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import type { Route } from '@/routes'
import TalentDetails from './company/talent_details.vue'
import CompanyInfo from './user/company_info.vue'
import PostInfo from './user/post_info.vue'

vi.useFakeTimers()
let answers: Record<string, unknown>
vi.stubGlobal('fetch', async (url: string) => {
  const name = Object.keys(answers).find((endpoint) => url.includes(endpoint))
  return Response.json({ code: 1, msg: '', data: name ? answers[name] : [] })
})

const job = { id: 1, job_name: '分拣员' }
const jobPage = ['pages/user/post_info', PostInfo] as const
const companyPage = ['pages/user/company_info', CompanyInfo] as const
const company = { 'company/detail': { company: { id: 1 } } }

test.each<[text: string, route: Route, screen: Component, answer: (is: unknown) => Record<string, unknown>]>([
  ['员工列表', 'pages/public/index', CompanyProfile, (hr) => ({ 'company/company': { mp_menus: { hr } } })],
  ['已收藏', ...jobPage, (is_fav) => ({ 'job/detail': { job, is_fav } })],
  ['已投递', ...jobPage, (is_applying) => ({ 'job/detail': { job, is_applying } })],
  ['急聘', ...companyPage, (in_hurry) => ({ ...company, 'company/jobs': { jobs: [{ ...job, in_hurry }] } })],
  ['直招', ...companyPage, (direct) => ({ ...company, 'company/jobs': { jobs: [{ ...job, direct }] } })],
  ['去评价', ...companyPage, (can_comment) => ({ 'company/detail': { company: { id: 1 }, can_comment } })],
  [
    '简历.pdf',
    'pages/company/talent_details',
    TalentDetails,
    (is_apply) => ({ 'resume/resume_detail': { resume: { id: 1 }, is_apply }, resume_files_prev: [{ name: '简历.pdf' }] }),
  ],
])('%s is there only when it is switched on', async (text, route, screen, answer) => {
  const isShown = async (value: unknown) => {
    answers = answer(value)
    relaunch(route)
    const { foot, layer } = top()!
    const place = document.createElement('div')
    const app = createApp(screen).provide(SCREEN, top()!)
    app.mount(place)
    await vi.advanceTimersByTimeAsync(100)
    const isThere = [place, foot, layer].some(({ innerHTML }) => innerHTML.includes(text))
    app.unmount()
    return isThere
  }
  expect([await isShown('1'), await isShown(true), await isShown('0'), await isShown(false)]).toEqual([true, true, false, false])
})
