/*
 * Opens screens with canned replies in which one field is switched on or off, and looks for a text
 * in the rendered markup. Each row of the table joins a text and a route with a function that puts
 * the tested value into a reply. The test stores that reply in `answers`, which the stubbed
 * `fetch` reads when the screen asks for data, so it has to be set before the screen opens.
 */
import { expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import CompanyProfile from '@/parts/pages/public/profile/company-profile.vue'
import type { Route } from '@/routes'
import ContractCreate from './company/contract_create.vue'
import TalentDetails from './company/talent_details.vue'
import { openScreen, replyTo } from './testing'
import CompanyInfo from './user/company_info.vue'
import PostInfo from './user/post_info.vue'

vi.useFakeTimers()
let answers: Record<string, unknown>
vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))

const job = { id: 1, job_name: '分拣员' }
/**
 * Fields of `row` are spread after those of `job`, so a row can add a switch or override a field.
 */
const jobs = (row: object) => ({ 'company/detail': { company: { id: 1 } }, 'company/jobs': { jobs: [{ ...job, ...row }] } })
const files = [{ name: '简历.pdf' }]

/**
 * `satisfies` checks the routes and still keeps the exact keys, so `keyof typeof screens` admits
 * just the routes listed here.
 */
const screens = {
  'pages/public/index': CompanyProfile,
  'pages/user/post_info': PostInfo,
  'pages/user/company_info': CompanyInfo,
  'pages/company/talent_details': TalentDetails,
  'pages/company/contract_create': ContractCreate,
} satisfies Partial<Record<Route, Component>>

test.each<[text: string, route: keyof typeof screens, answer: (is: unknown) => Record<string, unknown>]>([
  ['员工列表', 'pages/public/index', (hr) => ({ 'company/company': { mp_menus: { hr } } })],
  ['已收藏', 'pages/user/post_info', (is_fav) => ({ 'job/detail': { job, is_fav } })],
  ['已投递', 'pages/user/post_info', (is_applying) => ({ 'job/detail': { job, is_applying } })],
  ['急聘', 'pages/user/company_info', (in_hurry) => jobs({ in_hurry })],
  ['直招', 'pages/user/company_info', (direct) => jobs({ direct })],
  ['去评价', 'pages/user/company_info', (can_comment) => ({ 'company/detail': { company: { id: 1 }, can_comment } })],
  ['简历.pdf', 'pages/company/talent_details', (is_apply) => ({ resume_detail: { resume: job, is_apply }, files_prev: files })],
  [
    '更新合同',
    'pages/company/contract_create',
    (can_update) => ({ company_detail: { employment: { id: 1 } }, check_existing: { existing_contract: { id: 1, can_update } } }),
  ],
])('“%s” shows only if its switch in the reply is on', async (text, route, answer) => {
  const isShown = async (value: unknown) => {
    answers = answer(value)
    const { shown, close } = await openScreen(route, screens[route])
    // Read before `close`, because unmounting removes what the screen has rendered.
    const isThere = shown().includes(text)
    close()
    return isThere
  }
  // The screens open one after another, as they share `answers`. '0' is the telling case: it is a
  // non-empty string and so truthy, and a plain truth check in a template would show the text.
  expect([await isShown('1'), await isShown(true), await isShown('0'), await isShown(false)]).toEqual([true, true, false, false])
})
