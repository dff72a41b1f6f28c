/** All screens, and how to open each where it shows the most. */
import { readFileSync } from 'node:fs'

/**
 * What a screen needs to have something to show: the keys that it is opened with, and the events that it is handed.
 * `ORIGIN` is where the app is served. `viewer` is whose it is, where the route doesn't tell.
 * @type {Record<string, { query?: object, handed?: Record<string, unknown>, viewer?: 'person' | 'company' }>}
 */
const needs = {
  'pagesA/odd_job_info': { query: { id: 10001 } },
  'pagesA/odd_person_info': { query: { id: 13001 } },
  'pagesA/gig_employer_profile': { query: { task_id: 10001 } },
  'pagesA/gig_agreement_sign': { query: { type: 'worker' } },
  'pagesA/task_deposit_pay': { query: { task_id: 10001 } },
  'pagesA/task_pay_order_detail': { query: { order_id: 14001 }, viewer: 'company' },
  'pagesA/odd_job_manage': { viewer: 'company' },
  'pagesA/odd_job_applicants': { query: { id: 10013 }, viewer: 'company' },
  'pagesA/gig_order_employer': { query: { enroll_id: 11001 }, viewer: 'company' },
  'pagesA/gig_task_attendance': { query: { task_id: 10013 }, viewer: 'company' },
  'pagesA/gig_worker_rate': { query: { enroll_id: 11006 }, viewer: 'company' },
  'pagesA/my_gig_order_detail': { query: { enroll_id: 11006 } },
  'pagesA/gig_settle_dispute': { query: { enroll_id: 11006 } },
  'pagesA/gig_employer_rate': { query: { enroll_id: 11006 } },
  'pages/user/odd_job_apply': { query: { param: '{"type":"other","task_id":10001}' } },
  'pages/agent/company_detail': { query: { id: 101 } },
  'pages/company/my_commission': { viewer: 'person' },
  'pages/company/my_team': { viewer: 'person' },
  'pages/company/business_edit': { handed: { infoTransfer: { info: { intro: '做包装的' } } } },
  'pages/company/contract_create': { query: { employment_id: 6001, from: 'employed' } },
  'pages/company/contract_detail': { query: { id: 9001 } },
  'pages/company/contract_renew': { query: { contract_id: 9001 } },
  'pages/company/emp_confirm_onboard': { query: { id: 6010 } },
  'pages/company/emp_contract': { query: { employment_id: 6001 } },
  'pages/company/emp_detail': { query: { id: 6012 } },
  'pages/company/emp_onboard': { query: { id: 6012 } },
  'pages/company/choose_job': { query: { receive_user_id: 1 } },
  'pages/company/insurance_buy': { query: { employment_id: 6001 } },
  'pages/company/order_detail': { query: { order_id: 18009 } },
  'pages/company/send_offer': { query: { interview_id: 5001 } },
  'pages/company/resignation_comment': { query: { employment_id: 6005 } },
  'pages/user/insurance_detail': { query: { id: 9501 } },
  'pages/company/payroll_batch_detail': { query: { id: 19007 } },
  'pages/company/invite_interview': {
    handed: {
      dataTransfer: { resume: { id: 1, user_id: 1, personal: { realname: '陈晓雨', gender: 2, gender_text: '女', age: 27 } } },
    },
  },
  'pages/company/talent_details': { query: { id: 3001 } },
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
          id: 5001,
          job: { job_name: '仓库管理员', city: { shortname: '淮安' }, salary_text: '5500-7000元/月' },
          enterpriseinfo: { logo: 'companies/logistics.svg', full_name: '淮安云仓物流有限公司' },
        },
      },
    },
  },
  'pages/user/appraise_unified': {
    query: { source_type: 'job', relation_id: 2003, target_name: '云仓物流', employment_type: 'fulltime' },
  },
  'pages/user/business_image': { handed: { dataTransfer: { images: ['scenes/office.svg', 'scenes/warehouse.svg'] } } },
  'pages/user/company_comment_list': { query: { id: 101 } },
  'pages/user/company_info': { query: { id: 101 } },
  'pages/user/contract_detail': { query: { id: 9008 } },
  'pages/user/education': { handed: { dataTransfer: { model: {} } } },
  'pages/user/job_interest': { handed: { dataTransfer: { model: {} } } },
  'pages/user/personal_labels': { handed: { dataTransfer: { model: [{ id: 90, name: '会开叉车' }] } } },
  'pages/user/post_company_comment': {
    handed: {
      dataTransfer: {
        company: {
          company_id: 101,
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
  'pages/user/invoice_apply': { query: { order_id: 18004 }, viewer: 'company' },
  'pages/user/invoice_detail': { query: { id: 22001 }, viewer: 'company' },
  'pages/user/invoice_records': { viewer: 'company' },
  'pages/user/invoice_title_form': { query: { id: 21001 }, viewer: 'company' },
  'pages/user/invoice_titles': { viewer: 'company' },
  'pages/user/post_info': { query: { id: 2001 } },
  'pages/user/report_detail': { query: { id: 2001 } },
  'pages/user/skill': { handed: { dataTransfer: { model: {} } } },
  'pages/user/hr_agent_apply': { query: { company_id: 108 } },
  'pages/user/hr_candidate_form': { query: { id: 26013 } },
  'pages/user/temp_worker_apply': { query: { company_id: 103 } },
  'pages/user/temp_worker_attendance_records': { query: { temp_worker_id: 17004 } },
  'pages/user/work_experience': { handed: { dataTransfer: { model: {} } } },
  'pages/user/train_info': { query: { id: 12001 } },
  'pages/user/employ_skills_train': { query: { param: '{"category_id":3}' } },
  'pages/user/institution_info': { query: { id: 12501 } },
  'pages/user/job_fairs_info': { query: { id: 15001 } },
  'pages/user/volunteer_detail': { query: { id: 16002 } },
  'pages/user/news_info': { query: { id: 17009 } },
  'pages/user/write_appraise': { handed: { dataTransfer: { model: {} } } },
  'pagesA/bind_mobile': { query: { third_id: 1 } },
  'pagesA/chat': { query: { param: '{"receive_user_id":2}' } },
  'pagesA/chat_job': { query: { receive_user_id: 2 } },
  'pagesA/contract_fill': { query: { contract_id: 9009 } },
  'pagesA/help_center_info': { query: { id: 1 } },
  'pagesA/notice_list': { query: { type: 'personal' } },
  'pagesA/onboard_steps': { query: { id: 6002 } },
  'pagesA/payroll_dispute': { query: { id: 20001, period: '2026-11', amount: '4632.18' } },
  'pagesA/register': { query: { invite_code: 'AG88' } },
  'pagesA/search': { query: { keywords: '员' } },
  'pagesA/singlepage': { query: { type: 'service' } },
  'pagesA/web_view': { query: { url: 'ORIGIN/esign/sign' } },
}

export const routes = [...readFileSync('src/routes/index.ts', 'utf8').matchAll(/^ {2}'(pages[\w/]+)'/gm)].map(
  ([, route = '']) => route,
)

/** Whoever uses a screen: the tab screens belong to all. */
export const viewersOf = (route) =>
  route.startsWith('pages/public/')
    ? ['guest', 'person', 'company']
    : [needs[route]?.viewer ?? (route.startsWith('pages/company/') ? 'company' : 'person')]

/**
 * Opens a screen as the app itself does; resolves to when that was, by the page's own clock. The door that this takes is there only where `import.meta.env.DEV` is.
 * @param {import('@playwright/test').Page} page
 * @param {string} route
 */
export const openScreen = (page, route) =>
  page.evaluate(
    ({ route, query, handed = {} }) => {
      const began = performance.now()
      const channel = window.openScreen(route, query)
      for (const [event, record] of Object.entries(handed)) channel.emit(event, record)
      return began
    },
    { route, ...JSON.parse(JSON.stringify(needs[route] ?? {}).replace('ORIGIN', new URL(page.url()).origin)) },
  )

/** Accounts that the stand-in service knows from the start. */
export const accounts = { guest: undefined, person: '13800000001', company: '13900000001' }

/** Signs in at the service; resolves to the record that the app keeps of a session. */
export async function sessionOf(request, who) {
  const account = accounts[who]
  if (!account) return
  const call = async (endpoint, data) => (await (await request.post(`/api/dedozoda.${endpoint}`, { data })).json()).data
  if (who === 'person') await call('sms/send', { mobile: account })
  const { userinfo } = await (who === 'person'
    ? call('user/personal_mobilelogin', { mobile: account, captcha: '1234' })
    : call('user/login', { account, password: 'quorvane' }))
  return JSON.stringify({ expire: 0, value: userinfo })
}

/**
 * What the phone keeps of a person who has agreed to the privacy policy, and of the session if there is one.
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
