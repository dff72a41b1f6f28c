// @vitest-environment node
import { expect, test } from 'vitest'
import { fetch } from './index.ts'
import { addAccount, findAccount, signIn } from './records/accounts.ts'
import { employmentsAt } from './records/employments.ts'
import { addCompany, companyOf, decideCompany } from './records/companies.ts'
import { acceptInvitation, invite } from './records/interviews.ts'
import { decideJob, jobs, jobsOf } from './records/jobs.ts'
import { resumes } from './records/resumes.ts'

/**
 * The token travels in the header and everything else in the JSON body. A GET has no body, so its
 * parameters must be written into `endpoint`. Without a token the caller is a guest.
 */
async function ask(method: string, endpoint: string, { token = '', ...data }: Record<string, unknown> = {}) {
  const headers = { token: String(token), 'content-type': 'application/json' }
  const body = method === 'GET' ? undefined : JSON.stringify(data)
  // This `fetch` is the imported one and hides the global function, so the request goes straight
  // to the service without a network. The host only completes the URL.
  const answer = await fetch(new Request(`http://localhost/api/dedozoda.${endpoint}`, { method, headers, body }))
  // Only the body is returned, so tests judge by its `code` and not by the HTTP status.
  return answer.json()
}

test('guests can call only open endpoints, and an endpoint accepts only its own method', async () => {
  expect(await ask('GET', 'job/lists')).toMatchObject({ code: 1 })
  // Code 401 asks for a sign-in, while code 0 reports a request that failed for another reason.
  // The wrong method on an open endpoint gives 0, as the last check shows.
  expect(await ask('GET', 'user/info')).toMatchObject({ code: 401 })
  expect(await ask('POST', 'employment/company_detail', { id: 6001 })).toMatchObject({ code: 401 })
  expect(await ask('POST', 'job/lists')).toMatchObject({ code: 0, msg: '接口不存在，或请求方式不正确' })
})

test('a company sees its own employees, and no others', async () => {
  const yuncang = findAccount('13900000001', 2)!
  const { id } = employmentsAt(companyOf(yuncang))[0]!
  // A new company with no employees of its own, so the id can only belong to someone else's.
  const other = addAccount({ group_id: 2, mobile: '' })
  addCompany(other)
  const detail = (token: string) => ask('POST', 'employment/company_detail', { id, token })
  expect(await detail(signIn(yuncang))).toMatchObject({ code: 1, data: { employment: { id } } })
  // A foreign employment gets the same answer as a missing record would, which does not reveal
  // that the id exists. A personal account is turned away with a message about its kind of
  // account.
  expect(await detail(signIn(other))).toMatchObject({ code: 0, msg: '记录不存在' })
  expect(await detail(signIn(findAccount('13800000001', 1)!))).toMatchObject({ code: 0, msg: '请切换到企业账号' })
})

test('offers after an interview share one employment, and no onboarding step can be skipped', async () => {
  const company = companyOf(findAccount('13900000001', 2)!)
  const job = jobsOf(company).find(({ job_name }) => job_name === '仓库管理员')!
  const seamstress = resumes.find(({ personal }) => personal.realname === '马红梅')!
  const place = { address: '物流园', contact: '周经理', contact_phone: '13900000001', contact_email: '', notice: '' }
  // The interview is set up directly through the records, since the test is about the steps that
  // follow it.
  const interview = invite(job, seamstress, { interview_time: 0, ...place })
  acceptInvitation(interview)
  const [theirs, hers] = [signIn(company.owner), signIn(interview.resume.owner)]
  // Fetched anew on each call, because the same question is asked before and after the offers.
  const info = async () =>
    (await ask('POST', 'employment/onboard_info_by_interview', { interview_id: interview.id, token: theirs })).data
  expect(await info()).toMatchObject({
    default_position: '仓库管理员',
    interview: { job: { salary_type: String(job.salary_type) }, resume: { personal: { realname: '马红梅' } } },
  })
  // An interview alone creates no employment; the first valid offer does.
  expect(await info()).not.toHaveProperty('employment')

  const terms = { entry_date: '2026-12-28', type: 1, salary_type: 1, need_attendance: 0, attendance_rule_id: 0, department_id: 0 }
  // `rest` is spread last, so a single call can replace one of the valid defaults, such as the
  // template.
  const file = (rest: object) =>
    ask('POST', 'employment/onboard_from_interview', {
      ...terms,
      interview_id: interview.id,
      token: theirs,
      sign_type: 1,
      template_id: 1,
      agreement_ids: '1',
      ...rest,
    })
  // The wage is written in Chinese characters and not as a number, so the offer fails.
  expect(await file({ salary_amount: '六千' })).toMatchObject({ code: 0 })
  expect(await file({ salary_amount: '6000', template_id: 0 })).toMatchObject({ msg: '请选择合同模板' })
  // The second offer for the same interview must update the employment that the first one created.
  for (const salary_amount of ['6000', '6500.00']) expect(await file({ salary_amount })).toMatchObject({ code: 1 })
  const { id, salary_amount } = (await info()).employment
  // One employment remains, with the wage of the later offer. The amount was sent as 6500.00 and
  // comes back as 6500.
  expect([employmentsAt(company).filter((one) => one.interview === interview).length, salary_amount]).toEqual([1, '6500'])

  const accept = () => ask('POST', 'employment/accept_offer', { id, employee_vars: '{}', token: hers })
  // Accepting fails until the agreement listed in `agreement_ids` has been confirmed, which the
  // next call does.
  expect(await accept()).toMatchObject({ msg: '请先确认入职协议' })
  await ask('POST', 'onboard_agreement/agree', { agreement_id: 1, token: hers })
  // A second acceptance only corrects the contract fields.
  expect([(await accept()).code, (await accept()).code]).toEqual([1, 1])
  // Once the offer is accepted, the company can no longer change it by filing again.
  expect(await file({ salary_amount: '7000' })).toMatchObject({ code: 0 })
  // Even after acceptance, the final step is refused while the contract is unsigned.
  const confirm = await ask('POST', 'employment/confirm_onboard_final', { id, token: theirs })
  expect(confirm).toMatchObject({ msg: '请先完成合同签署' })
})

test('the accounts named in the README have something in every list', async () => {
  const [person, company] = [signIn(findAccount('13800000001', 1)!), signIn(findAccount('13900000001', 2)!)]
  const { summary: hers } = (await ask('GET', 'user/info', { token: person })).data
  const { summary: theirs } = (await ask('GET', 'company/company', { token: company })).data
  // These counts come from two different summaries and are checked together below.
  const counts = [hers.interview_count, hers.recommend_jobs_count, hers.message_count]
  const more = [
    theirs.apply_count,
    theirs.interview_count,
    theirs.recommend_resumes_count,
    theirs.job_count,
    theirs.message_count,
  ]
  // A field missing from a summary turns into NaN, which is not greater than 0, so it fails as
  // well.
  for (const count of [...counts, ...more]) expect(Number(count)).toBeGreaterThan(0)
  // Each account needs at least three chats.
  for (const token of [person, company])
    expect((await ask('GET', 'chat/session_list', { token })).data.list.length).toBeGreaterThan(2)
})

test.each([
  'companies/logistics.svg',
  'banners/students/毕业季/专场.svg',
  'miniapp/blue/status_img0.png',
  'miniapp/icon_nothing.png',
])('the storage has %s', async (name) => {
  // `encodeURI` escapes the Chinese characters but keeps the slashes, so the path stays in its
  // folders.
  const answer = await fetch(new Request(`http://localhost/storage/${encodeURI(name)}`))
  // Names ending in png are also answered with an SVG image, and so is an icon called
  // `icon_nothing`.
  expect([answer.status, answer.headers.get('content-type')]).toEqual([200, 'image/svg+xml'])
})

test('a person can block a company, and unblock it again', async () => {
  // A new company has no earlier visitors, so its counts of views depend on this test alone.
  const { id, owner } = addCompany(addAccount({ group_id: 2, mobile: '' }))
  const [person, company] = [signIn(findAccount('13800000001', 1)!), signIn(owner)]
  // Opening the company's page records a visit, which is what `look_my` lists for the company
  // later.
  await ask('GET', `company/detail?company_id=${id}`, { token: person })
  // One endpoint both blocks and unblocks: each call reverses the state left by the last.
  const change = () => ask('POST', 'company/set_blacklist_company', { token: person, company_ids: [id] })
  const total = async (list: string) => Number((await ask('GET', `resume/${list}`, { token: company })).data.total)
  const totals = async () => [await total('lists'), await total('look_my')]
  // The total is read before blocking because other resumes exist too, and only the difference
  // matters.
  const [all = 0] = await totals()
  await change()
  // Blocking hides the person from the company in both lists: one resume fewer, and no visitor.
  expect(await totals()).toEqual([all - 1, 0])
  expect((await ask('GET', 'company/company_blacklist', { token: person })).data).toHaveLength(1)
  await change()
  // The visit was hidden and not deleted, so it shows again without a second look at the page.
  expect(await totals()).toEqual([all, 1])
})

test('a company is listed with its own profile once it is certified', async () => {
  const owner = addAccount({ group_id: 2, mobile: '' })
  // The full name set here differs from the one in the form below, which lets the last check tell
  // which of them is shown.
  const company = addCompany(owner, { company_name: '新桥精密', full_name: '宁波新桥精密有限公司' })
  const form = {
    company_name: '新桥精密',
    full_name: '新桥精密',
    license_no: '91320500MA1XQ8888K',
    city_id: 931,
    benefit_ids: '4,5',
  }
  await ask('POST', 'enterprise/audit', { token: signIn(owner), ...form })
  const found = async () => (await ask('GET', 'company/lists?q=新桥')).data.data
  // Sending in the form is not enough: the company stays out of the list until `decideCompany`
  // approves it.
  expect(await found()).toEqual([])
  decideCompany(company, true)
  const benefits = [{ name: '双休' }, { name: '年底双薪' }]
  // City 931 and benefits 4 and 5 from the form appear as names, while the full name is still the
  // one given at creation. Arrays must match in length, so exactly one company is found.
  expect(await found()).toMatchObject([{ city_name: '宁波', enterpriseinfo: { full_name: '宁波新桥精密有限公司' }, benefits }])
})

test('a job keeps its workplace when the company deletes that address, and is found in both of its districts', async () => {
  const owner = addAccount({ group_id: 2, mobile: '' })
  decideCompany(addCompany(owner, { company_name: '两地物流', license_no: '' }), true)
  const token = signIn(owner)
  const place = { address_name: '二号仓', address: '洪泽区东风路9号', house_number: '2', lat: '33.29', lng: '118.87' }
  const { data: address } = await ask('POST', 'company_address/add_address', { token, ...place })
  // The address is deleted before the job is posted, so the job can only use the copy sent along
  // with it.
  await ask('POST', 'company_address/del', { token, id: address.id })
  // Splits off the id, which the job expects as `company_address_id`, and keeps the remaining
  // fields as the place itself.
  const { id: company_address_id, ...area } = address
  const work = { job_name: '两地司机', num: 1, job_category_id: 222, benefit_ids: [], environment_images: [], city_id: 887 }
  const locations = [{ ...area, company_address_id }]
  // The job names district 8871, while its location carries the district that came back with the
  // address.
  const { data } = await ask('POST', 'job_manage/add', { token, ...work, district_id: 8871, locations })
  expect(data.job.locations).toMatchObject([place])
  // Approves the job, which is looked up by a name that only this test uses.
  decideJob(
    jobs.find(({ job_name }) => job_name === '两地司机')!,
    true,
  )
  const found = async (district: number) =>
    (await ask('GET', `job/lists?q=${encodeURIComponent('两地')}&district_id=${district}`)).data.data.length
  // Found once under the job's own district and once under that of the address, but not under
  // 8872, which belongs to neither.
  expect([await found(8871), await found(Number(address.district_id)), await found(8872)]).toEqual([1, 1, 0])
})
