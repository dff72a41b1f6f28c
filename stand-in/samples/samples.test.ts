// @vitest-environment node
import { expect, test } from 'vitest'
import { ask } from '../asking.ts'
import type { Account } from '../records/accounts.ts'
import { incomes } from '../records/agents.ts'
import { applicationsAt } from '../records/applications.ts'
import { daysAt } from '../records/attendance.ts'
import { contracts } from '../records/contracts.ts'
import { contractText } from '../records/contract-text.ts'
import { cities } from '../records/dictionaries.ts'
import { employments, employmentsAt, isOnStaff } from '../records/employments.ts'
import { policies } from '../records/insurances.ts'
import { interviews } from '../records/interviews.ts'
import { jobsOf } from '../records/jobs.ts'
import { orders } from '../records/orders.ts'
import { payslips } from '../records/payrolls.ts'
import { resumes } from '../records/resumes.ts'
import { listTalents, newTalentsFor } from '../records/talents.ts'
import { chen, yuncang } from './cast.ts'

/** The number of records on the first page of a list. */
async function count(who: Account | undefined, endpoint: string, data: object = {}, cityid = 887): Promise<number> {
  // The `data` of a caller is spread last, so it can override the page or its size.
  const { data: found } = await ask(who, 'GET', `dedozoda.${endpoint}`, { page: 1, pagesize: 9, ...data }, cityid)
  // Endpoints wrap their lists differently: under `data`, under `jobs`, or as the answer itself.
  // The first of these that is an array is counted, and if none is, reading `length` throws and
  // fails the test.
  return [found.data, found.jobs, found].find(Array.isArray)!.length
}

// The requests come from a guest, with the city passed as the app's setting and not as a filter in
// the data.
test.each(cities)('$name has jobs, companies, gig tasks and talents', async ({ id }) => {
  for (const endpoint of ['job/lists', 'company/lists', 'task/index', 'task/resume', 'resume/lists'])
    expect(await count(undefined, endpoint, {}, id), endpoint).toBeGreaterThan(0)
})

test('the count of recommended jobs is that of their list, whichever city the app is set to', async () => {
  for (const { id } of cities) {
    // The count is converted with `Number` because `toBe` compares strictly and `count` returns a
    // number.
    const { summary } = (await ask(chen, 'GET', 'dedozoda.user/info', {}, id)).data
    expect(await count(chen, 'job/recommend_jobs', {}, id)).toBe(Number(summary.recommend_jobs_count))
  }
})

/**
 * The keys serve twice: they type the first column of the table below and appear in the test
 * titles, while the values are the accounts that send the requests.
 */
const sides = { 陈晓雨: chen, 云仓物流: yuncang.owner }
test.each<[keyof typeof sides, string, string, (string | number)[]]>([
  ['云仓物流', 'job_apply/company_list', 'status', [0, 1, 2, 3, 5, 6, 7]],
  ['云仓物流', 'job_interview/company_list', 'status', [0, 1, 2, 3, 4]],
  ['云仓物流', 'job_manage/index', 'status', [0, 1, 2]],
  ['云仓物流', 'task/my_task', 'status', ['ing', 'auth', 'done']],
  ['陈晓雨', 'job_interview/personal_list', 'status', [0, 1, 2, 3, 4]],
  ['陈晓雨', 'task/my_task', 'status', ['ing', 'auth', 'done']],
  ['陈晓雨', 'task/task_enroll_list', 'status_group', ['working', 'done', 'settled', 'pending', 'cancelled']],
])('%s has something in each tab of %s', async (who, endpoint, key, tabs) => {
  // Each tab gets its own request and the requests run together. One empty tab puts a 0 in
  // `counts` and fails the whole row.
  const counts = await Promise.all(tabs.map((tab) => count(sides[who], endpoint, { [key]: tab })))
  expect(counts).not.toContain(0)
})

test('nobody has worked, been paid or insured before their first day, and clock-in positions vary', () => {
  for (const employment of employments) {
    const days = daysAt(employment)
    // Dates are compared as text, which works because year, month and day stand in that order with
    // leading zeros.
    expect(days.filter(({ date }) => date < employment.entry_date)).toEqual([])
    // Someone with ten or more days needs at least six different distances. A day without a
    // clock-in adds `undefined`, which counts as one value.
    if (days.length > 9) expect(new Set(days.map((day) => day.in?.distance)).size).toBeGreaterThan(5)
  }
  // A policy without an employment passes, since every text is at least as great as the empty one.
  for (const { employment, start_date } of policies) expect(start_date >= (employment?.entry_date ?? '')).toBe(true)
  for (const { batch, employment, actual_amount } of payslips) {
    // Only months are compared: an entry date of 2026-03-20 gives 2026-03, so a payslip for
    // 2026-03 passes and one for 2026-02 fails.
    expect(batch.settle_period >= employment.entry_date.slice(0, 7)).toBe(true)
    expect(Number(actual_amount)).toBeGreaterThan(0)
  }
})

test('nobody was hired before the interview', () => {
  // An interview that has led to no employment is compared with `Infinity` and passes.
  for (const { interview_time, employment } of interviews) expect(interview_time).toBeLessThan(employment?.createtime ?? Infinity)
})

test('contracts show numbers with units, and an agreement on leaving has a last day instead of a term', () => {
  // Takes the first contract made from template 1 and the first from template 3, in that order.
  // The pieces are joined with line breaks, which the first pattern below relies on to find the
  // payday right after the wage.
  const texts = [1, 3].map((id) =>
    contractText(contracts.find(({ template }) => template?.id === id)!)
      .map(({ text }) => text)
      .join('\n'),
  )
  expect(texts[0]).toMatch(/月工资：\d+\.00元\n每月发薪日：10日/)
  expect(texts[1]).toMatch(/劳动合同于[\d年月日]+解除。/)
  expect(texts[1]).not.toMatch(/起至|支付报酬/)
})

test('talents count as new until the company has listed them, and employees are not recommended', () => {
  // This must run before `listTalents` below, because listing is what ends a talent's time as new.
  // The last line of the test checks that effect.
  expect(newTalentsFor(yuncang).length).toBeGreaterThan(0)
  const staff = employmentsAt(yuncang).filter(isOnStaff)
  // Resumes are compared by identity, so both lists must hold the same objects and not copies.
  expect(listTalents(yuncang).filter((resume) => staff.some((one) => one.resume === resume))).toEqual([])
  expect(newTalentsFor(yuncang)).toEqual([])
})

test('more people view a job than apply for it, and their expected salaries vary', () => {
  for (const job of jobsOf(yuncang)) {
    const applicants = applicationsAt(yuncang).filter((one) => one.job === job)
    // A job with three applicants needs at least six views, and one without applicants passes with
    // none.
    expect(job.view_num).toBeGreaterThanOrEqual(applicants.length * 2)
  }
  const wanted = resumes.map(({ job_intention }) => job_intention[0]?.expect_salary_id)
  // No expected salary may reach half of the resumes: of 20, at most 9 may share one. Resumes
  // without a job intention form a group of their own under `undefined`.
  for (const span of new Set(wanted)) expect(wanted.filter((one) => one === span).length).toBeLessThan(wanted.length / 2)
})

test('an agent has earned a tenth of each package that their companies have paid for, and nothing for other orders', () => {
  const paid = orders.filter(
    ({ owner, order_type, pay_status }) => owner === yuncang.owner && order_type === 'package' && pay_status === 2,
  )
  const shares = incomes.filter(({ type }) => type === 1)
  // Amounts are compared position by position, so incomes must be in the same order as the paid
  // orders. An amount of 299 gives the text 29.90.
  expect(shares.map(({ amount }) => amount)).toEqual(paid.map(({ amount }) => (Number(amount) / 10).toFixed(2)))
})
