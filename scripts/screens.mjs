// @ts-check
/** All screens, and how to open each of them with content: for end-to-end tests, screenshots and the benchmark. */
import { readFileSync } from 'node:fs'

/**
 * @import { APIRequestContext, Page } from '@playwright/test'
 * @import { Route } from '../src/routes/index.ts'
 * @import { Handed, Query } from '../src/routes/hand-overs.ts'
 * @import { SampleIds } from '../stand-in/samples/named.ts'
 */

/**
 * What screens need to show content: query parameters, events from the screen that opens them (`handed`), and entries that the
 * previous screen has stored for them (`kept`).
 * @param {SampleIds} samples
 * @param {string} origin
 * @returns {{ [R in Route]?: { query?: Query<R>; handed?: Partial<Record<keyof Handed<R>, unknown>>; kept?: object } }}
 */
const needs = (samples, origin) => ({
  'pagesA/odd_job_info': { query: { id: samples.task } },
  'pagesA/odd_person_info': { query: { id: samples.gigWorker } },
  'pagesA/gig_employer_profile': { query: { task_id: samples.task } },
  'pagesA/gig_agreement_sign': { query: { type: 'worker' } },
  'pagesA/task_deposit_pay': { query: { task_id: samples.task } },
  'pagesA/task_pay_order_detail': { query: { order_id: samples.taskPayment } },
  'pagesA/odd_job_applicants': { query: { id: samples.taskWithWorkers } },
  'pagesA/gig_order_employer': { query: { enroll_id: samples.gigAtWork } },
  'pagesA/gig_task_attendance': { query: { task_id: samples.taskWithWorkers } },
  'pagesA/gig_worker_rate': { query: { enroll_id: samples.finishedGig } },
  'pagesA/my_gig_order_detail': { query: { enroll_id: samples.finishedGig } },
  'pagesA/gig_settle_dispute': { query: { enroll_id: samples.finishedGig } },
  'pagesA/gig_employer_rate': { query: { enroll_id: samples.finishedGig } },
  'pages/user/odd_job_apply': { query: { param: JSON.stringify({ type: 'other', task_id: samples.task }) } },
  'pages/agent/company_detail': { query: { id: samples.company } },
  'pages/company/business_edit': {
    handed: { infoTransfer: { info: { intro: '专注仓储与同城配送，在淮安有三座现代化仓库。' } } },
  },
  'pages/company/contract_create': { query: { employment_id: samples.employment, from: 'employed' } },
  'pages/company/contract_detail': { query: { id: samples.contract } },
  'pages/company/contract_renew': { query: { contract_id: samples.contract } },
  'pages/company/emp_confirm_onboard': { query: { id: samples.employmentToConfirm } },
  'pages/company/emp_contract': { query: { employment_id: samples.employment } },
  'pages/company/emp_detail': { query: { id: samples.employmentWithoutTerms } },
  'pages/company/emp_onboard': { query: { id: samples.employmentWithoutTerms } },
  'pages/company/choose_job': { query: { receive_user_id: samples.person } },
  'pages/company/insurance_buy': { query: { employment_id: samples.employment } },
  'pages/company/order_detail': { query: { order_id: samples.orderToTransfer } },
  'pages/company/send_offer': { query: { interview_id: samples.interview } },
  'pages/company/resignation_comment': { query: { employment_id: samples.formerEmployment } },
  'pages/user/insurance_detail': { query: { id: samples.policy } },
  'pages/company/payroll_batch_detail': { query: { id: samples.payroll } },
  'pages/company/invite_interview': {
    handed: {
      dataTransfer: {
        resume: {
          id: samples.resume,
          user_id: samples.person,
          personal: { realname: '陈晓雨', gender: 2, gender_text: '女', age: 27, current_state: { name: '在职，月内到岗' } },
        },
      },
    },
  },
  'pages/company/talent_details': { query: { id: samples.resume } },
  'pages/company/environment': { handed: { infoTransfer: { info: { environment_images: [] } } } },
  'pages/company/publish_full_form': {
    handed: {
      jobTransfer: {
        type: 1,
        job_name: '叉车司机',
        num: '2',
        job_category_id: 1,
        job_category: { id: 1, category_name: '叉车司机' },
        salary_type: '3',
        salary_min: '6000',
        salary_max: '7800',
        responsibility: '',
        environment_images: [],
        channel: 0,
        benefit_ids: [4],
        benefits: [],
        education_level_id: '-1',
        work_experience_id: '2',
        province_id: 0,
        city_id: 0,
        district_id: 0,
        fav_area_name: '',
        contact_person: '周经理',
        contact_phone: '13900000001',
        contact_email: '',
        locations: [],
      },
    },
  },
  'pages/company/show_label': { handed: { infoTransfer: { info: { benefits: [] } } } },
  'pages/user/appraise': {
    handed: {
      dataTransfer: {
        interview: {
          id: samples.interview,
          job: { job_name: '仓库管理员', city: { shortname: '淮安' }, salary_text: '5500-7000元/月' },
          enterpriseinfo: { logo: 'companies/logistics.svg', full_name: '淮安云仓物流有限公司' },
        },
      },
    },
  },
  'pages/user/appraise_unified': {
    query: { source_type: 'job', relation_id: samples.job, target_name: '云仓物流', employment_type: 'fulltime' },
  },
  'pages/user/business_image': { handed: { dataTransfer: { images: ['scenes/office.svg', 'scenes/warehouse.svg'] } } },
  'pages/user/company_comment_list': { query: { id: samples.company } },
  'pages/user/company_info': { query: { id: samples.company } },
  'pages/user/contract_detail': { query: { id: samples.sealedContract } },
  'pages/user/education': { handed: { dataTransfer: { model: {} } } },
  'pages/user/job_interest': { handed: { dataTransfer: { model: {} } } },
  'pages/user/personal_labels': { handed: { dataTransfer: { model: [{ id: 90, name: '会开叉车' }] } } },
  'pages/user/post_company_comment': {
    handed: {
      dataTransfer: {
        company: {
          company_id: samples.company,
          enterpriseinfo: {
            logo: 'companies/logistics.svg',
            full_name: '淮安云仓物流有限公司',
            city: { shortname: '淮安' },
            company_scale: { name: '100-499人' },
            benefits: [{ id: 1, name: '五险一金' }],
          },
        },
      },
    },
  },
  'pages/user/invoice_apply': { query: { order_id: samples.orderToInvoice } },
  'pages/user/invoice_detail': { query: { id: samples.invoice } },
  'pages/user/invoice_title_form': { query: { id: samples.invoiceTitle } },
  'pages/user/post_info': { query: { id: samples.job } },
  'pages/user/report_detail': { query: { id: samples.job } },
  'pages/user/skill': { handed: { dataTransfer: { model: {} } } },
  'pages/user/hr_agent_apply': { query: { company_id: samples.companyThatRefused } },
  'pages/user/hr_candidate_form': { query: { id: samples.candidate } },
  'pages/user/temp_worker_apply': { query: { company_id: samples.companyWithoutApplication } },
  'pages/user/temp_worker_attendance_records': { query: { temp_worker_id: samples.tempWorker } },
  'pages/user/work_experience': { handed: { dataTransfer: { model: {} } } },
  'pages/user/train_info': { query: { id: samples.training } },
  'pages/user/employ_skills_train': { query: { param: '{"category_id":3}' } },
  'pages/user/institution_info': { query: { id: samples.institution } },
  'pages/user/job_fairs_info': { query: { id: samples.fair } },
  'pages/user/volunteer_detail': { query: { id: samples.volunteering } },
  'pages/user/news_info': { query: { id: samples.news } },
  'pages/user/write_appraise': { handed: { dataTransfer: { model: {} } } },
  'pagesA/bind_mobile': { query: { third_id: '1' } },
  'pagesA/chat': { query: { param: JSON.stringify({ receive_user_id: samples.recruiter }) } },
  'pagesA/chat_job': { query: { receive_user_id: samples.recruiter } },
  'pagesA/contract_fill': { query: { contract_id: samples.contractToFill } },
  'pagesA/help_center_info': { query: { id: samples.article } },
  'pagesA/notice_list': { query: { type: 'personal' } },
  'pagesA/onboard_steps': { query: { id: samples.offeredEmployment } },
  'pagesA/payroll_dispute': { query: { id: samples.payslip, period: '2026-11', amount: '4632.18' } },
  'pagesA/register': { query: { invite_code: 'AG88' } },
  'pagesA/search': { query: { keywords: '员' } },
  'pagesA/share_post1': { kept: { temp: { text1: '陈晓雨', img2: `${origin}/storage/code.svg?text=${origin}` } } },
  'pagesA/share_post2': {
    kept: {
      temp: {
        text1: '仓库管理员',
        text2: '淮安清江浦区 · 1-3年 · 高中/中专',
        text3: '5500-7000元/月',
        text4: '淮安云仓物流有限公司',
        tip: '长按识别二维码，查看职位详情',
        img2: `${origin}/storage/code.svg?text=${origin}`,
      },
    },
  },
  'pagesA/singlepage': { query: { type: 'service' } },
  'pagesA/web_view': { query: { url: `${origin}/esign/sign` } },
})

export const routes = [...readFileSync('src/routes/index.ts', 'utf8').matchAll(/^ {2}'(pages[\w/]+)'/gm)].map(
  ([, route]) => /** @type {Route} */ (route),
)

/**
 * The kind of account that uses a screen, where its folder doesn't tell.
 * @type {{ [R in Route]?: 'person' | 'company' }}
 */
const viewers = {
  'pages/company/my_commission': 'person',
  'pages/company/my_team': 'person',
  'pages/user/invoice_apply': 'company',
  'pages/user/invoice_detail': 'company',
  'pages/user/invoice_records': 'company',
  'pages/user/invoice_title_form': 'company',
  'pages/user/invoice_titles': 'company',
  'pagesA/gig_order_employer': 'company',
  'pagesA/gig_task_attendance': 'company',
  'pagesA/gig_worker_rate': 'company',
  'pagesA/odd_job_applicants': 'company',
  'pagesA/odd_job_manage': 'company',
  'pagesA/task_pay_order_detail': 'company',
}

/**
 * The kinds of users that a screen is for: all of them for the tab screens.
 * @param {Route} route
 */
export const viewersOf = (route) =>
  route.startsWith('pages/public/')
    ? ['guest', 'person', 'company']
    : [viewers[route] ?? (route.startsWith('pages/company/') ? 'company' : 'person')]

/**
 * The ids of seed records, by their names in `stand-in/samples/named.ts`.
 * @param {APIRequestContext} request
 * @returns {Promise<SampleIds>}
 */
export const sampleIds = async (request) => (await request.get('/operator/samples')).json()

/**
 * Opens a screen as the app itself does, with `window.openScreen`, which exists only in builds with `import.meta.env.DEV`.
 * Resolves to the time when it was opened, by the page's `performance.now()`.
 * @param {Page} page
 * @param {Route} route
 */
export async function openScreen(page, route) {
  const { query, handed = {}, kept = {} } = needs(await sampleIds(page.request), new URL(page.url()).origin)[route] ?? {}
  return page.evaluate(
    ({ route, query, handed, kept }) => {
      for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify({ expire: 0, value }))
      const began = performance.now()
      const channel = /** @type {any} */ (window).openScreen(route, query)
      for (const [event, record] of Object.entries(handed)) channel.emit(event, record)
      return began
    },
    { route, query, handed, kept },
  )
}

/** Accounts of the stand-in service's seed data. */
export const accounts = { guest: undefined, person: '13800000001', company: '13900000001' }

/**
 * Signs in through the API; resolves to the session as the app stores it, and to nothing for a guest.
 * @param {APIRequestContext} request
 * @param {keyof typeof accounts} who
 */
export async function sessionOf(request, who) {
  const account = accounts[who]
  if (!account) return
  /** @type {(endpoint: string, data: object) => Promise<any>} */
  const call = async (endpoint, data) => (await (await request.post(`/api/dedozoda.${endpoint}`, { data })).json()).data
  if (who === 'person') await call('sms/send', { mobile: account })
  const { userinfo } = await (who === 'person'
    ? call('user/personal_mobilelogin', { mobile: account, captcha: '1234' })
    : call('user/login', { account, password: 'quorvane' }))
  return JSON.stringify({ expire: 0, value: userinfo })
}

/**
 * Playwright's storage state for a user who has accepted the privacy policy and, with a `session`, is signed in.
 * @param {string} origin
 * @param {string} [session]
 */
export const storageOf = (origin, session) => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: [
        { name: 'qvrn_privacy_agreed_v3', value: '"1"' },
        ...(session ? [{ name: 'userinfo', value: session }] : []),
      ],
    },
  ],
})
