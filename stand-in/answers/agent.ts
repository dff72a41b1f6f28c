/*
 * Answers the requests of an agent's screens: application, profile, dashboard, companies,
 * employees, incomes and withdrawals. Most handlers take the agent from `record.activeAgent(me)`
 * and derive their rows from that agent, while the two status questions use `agentOf`. Rows are
 * then shaped by the `shown…` functions, and lists are cut by `paged` after filtering, so totals
 * count the filtered rows. Applications and withdrawals are handed on to the record modules; the
 * rest is worked out anew for each request.
 */
import { AuditStatus } from '../../src/records/codes/accounts.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { JobStatus } from '../../src/records/codes/hiring.ts'
import { AgentIncomeType, AgentStatus, WithdrawalStatus } from '../../src/records/codes/money.ts'
import { codeAt } from '../outside/pictures.ts'
import * as record from '../records/agents.ts'
import { dateText, datetimeText, seconds } from '../records/clock.ts'
import { nameOf, type Company } from '../records/companies.ts'
import { employmentsAt, isOnStaff, type Employment } from '../records/employments.ts'
import { jobsOf, salaryText } from '../records/jobs.ts'
import { nameOfPerson } from '../records/resumes.ts'
import { balanceText, centsOf, totalOf, yuanOf } from '../records/wallets.ts'
import { fileWithdrawal, frozenText, withdrawalsOf } from '../records/withdrawals.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'
import { types as kinds } from './employment.ts'

/**
 * Label and advice for each status, taken apart by position in `shown`. A status without an entry
 * would make that destructuring throw.
 */
const statuses = {
  [AgentStatus.underReview]: ['审核中', '您的代理商申请正在审核中，请耐心等待'],
  [AgentStatus.active]: ['已通过', '恭喜！您已成为平台代理商'],
  [AgentStatus.frozen]: ['已冻结', '您的代理商账号已被冻结，如有疑问请联系客服'],
  [AgentStatus.expired]: ['已到期', '您的代理商资格已到期，请联系客服续期'],
  [AgentStatus.archived]: ['已归档', '您的代理商资格已归档，可重新申请'],
} as const
/**
 * Compares the agent object itself and not its id, so a copy of the record would match no income.
 */
const incomesOf = (agent: record.Agent) => record.incomes.filter((income) => income.agent === agent)
/**
 * `total_withdraw` adds up paid withdrawals only; those waiting, approved or refused are left out.
 */
const walletOf = (agent: record.Agent) => ({
  balance: balanceText(agent.owner, 'agent'),
  frozen: frozenText(agent.owner, 'agent'),
  total_income: totalOf(incomesOf(agent)),
  total_withdraw: totalOf(withdrawalsOf(agent.owner, 'agent').filter(({ status }) => status === WithdrawalStatus.paid)),
})
/**
 * The same form serves an applicant and an established agent, so it must cope with every status.
 * `level_text` stays empty while the application is under review.
 */
function shown(agent: record.Agent) {
  const { id, owner, agent_name, contact_name, contact_phone, cities, status, invite_code, createtime } = agent
  const [status_text, status_tip] = statuses[status]
  return {
    agent_id: id,
    agent_name,
    contact_name,
    contact_phone,
    status,
    status_text,
    status_tip,
    invite_code,
    level_text: status !== AgentStatus.underReview ? '市级代理' : '',
    createtime: dateText(createtime),
    contract_years: 1,
    cities: cities.map((city) => ({ city_id: city.id, city_name: city.name })),
    user: { avatar: owner.avatar },
    wallet: walletOf(agent),
  }
}

// Without a record the status falls back to under review, which is why `is_agent` tests for the
// record as well. The comparison relies on the numeric order of the codes: each status below
// `archived` counts as being an agent, not just `active`.
answer('ASK', 'dedozoda.agent/agent_info', (_, { me }) => {
  const { status = AgentStatus.underReview } = record.agentOf(me) ?? {}
  return { is_agent: !!record.agentOf(me) && status < AgentStatus.archived, status }
})
answer('POST', 'dedozoda.agent/apply', ({ city_ids, ...form }, { me, setMessage }) => {
  record.applyAsAgent(me, form, city_ids)
  setMessage('申请已提交')
})
// Refuses only when the account has no agent record; the status itself, whatever it is, goes into
// the answer.
answer('ASK', 'dedozoda.agent/apply_status', (_, { me }) => {
  const agent = record.agentOf(me)
  if (!agent) throw new Refusal('暂无代理商申请')
  return shown(agent)
})
answer('ASK', 'dedozoda.agent/invite_qrcode', (_, { me, origin }) => {
  const { invite_code } = record.activeAgent(me)
  return { invite_code, qrcode: codeAt(origin, `pagesA/register?invite_code=${invite_code}&group_id=2`) }
})
answer('ASK', 'dedozoda.agent/login', (_, { me }) => shown(record.activeAgent(me)))
answer('ASK', 'dedozoda.agent/info', (_, { me }) => shown(record.activeAgent(me)))

const atWork = (company: Company) => employmentsAt(company).filter(isOnStaff)
const openJobs = (company: Company) => jobsOf(company).filter(({ status }) => status === JobStatus.recruiting)
/**
 * Type codes start at 1 and the array at 0, so type 2 reads `types[1]`, '人头费'. An income without a
 * company gets an empty name.
 */
const shownIncome = ({ id, type, company, remark, amount, createtime }: record.Income) => ({
  id,
  remark,
  amount,
  createtime: datetimeText(createtime),
  type_text: types[type - 1],
  company_name: company ? nameOf(company) : '',
})
/**
 * The order is fixed by the type codes: position plus one is the code, both in `shownIncome` and
 * in the statistics. Insert a name in the middle and older incomes change their label.
 */
const types = ['套餐分成', '人头费', '服务费', '加盟费']

answer('ASK', 'dedozoda.agent/dashboard', (_, { me }) => {
  const agent = record.activeAgent(me)
  const [companies, incomes, today] = [record.companiesOf(agent), incomesOf(agent), dateText(seconds())]
  // Selects by the start of the date text: a full date gives one day, its first seven characters
  // (year and month) give the whole month.
  const since = (date: string) => incomes.filter(({ createtime }) => dateText(createtime).startsWith(date))
  // Kept in a variable because the month's total and both fee figures are drawn from the same
  // rows.
  const month = since(today.slice(0, 7))
  return {
    wallet: walletOf(agent),
    enterprise_count: companies.length,
    employee_count: companies.flatMap(atWork).length,
    active_job_count: companies.flatMap(openJobs).length,
    city_count: agent.cities.length,
    today_income: totalOf(since(today)),
    month_income: totalOf(month),
    total_income: totalOf(incomes),
    month_package_fee: totalOf(month.filter(({ type }) => type === AgentIncomeType.packages)),
    month_head_fee: totalOf(month.filter(({ type }) => type === AgentIncomeType.heads)),
    recent_incomes: incomes.slice(0, 5).map(shownIncome),
  }
})

/**
 * The owner's mobile number stands in when the company has given no contact phone. The counts
 * cover jobs still recruiting and employees on staff, as on the dashboard.
 */
const shownCompany = (company: Company) => ({
  id: company.id,
  company_name: nameOf(company),
  contact_person: company.info.contact_person,
  contact_phone: company.info.contact_phone || company.owner.mobile,
  audit_status_text: {
    [AuditStatus.none]: '未认证',
    [AuditStatus.certified]: '已审核',
    [AuditStatus.underReview]: '审核中',
    [AuditStatus.refused]: '未通过',
  }[company.audit_status],
  job_count: openJobs(company).length,
  employee_count: atWork(company).length,
  createtime: dateText(company.createtime),
})
/**
 * Needs an entry for each employment status, since `employee_list` also shows people who have left
 * or never started.
 */
const states = {
  [EmploymentStatus.starting]: '待入职',
  [EmploymentStatus.employed]: '已入职',
  [EmploymentStatus.onProbation]: '试用期',
  [EmploymentStatus.gone]: '已离职',
  [EmploymentStatus.leaving]: '离职中',
  [EmploymentStatus.calledOff]: '已取消',
}
/**
 * `||` rather than `??` for the picture, so an empty text in the resume also falls back to the
 * account's avatar.
 */
const shownEmployee = ({ id, resume, company, type, status, entry_date }: Employment) => ({
  id,
  status,
  entry_date,
  status_text: states[status],
  type_text: kinds[type],
  avatar: resume.personal.avatar || resume.owner.avatar,
  user_name: nameOfPerson(resume),
  company_name: nameOf(company),
})
/** One page of rows, and their total number. */
function paged<Row>(rows: readonly Row[], query: { page: string; pagesize: string }) {
  // Renames `data` to `list`, the name under which these answers carry their rows.
  const { data: list, total } = page(rows, query)
  return { list, total }
}

// Searches the name and contact person joined by a space. An empty word is contained in every text
// and so keeps all rows; the default `''` stops a missing contact from being searched as the word
// "undefined".
answer('ASK', 'dedozoda.agent/company_list', ({ keyword, ...query }, { me }) => {
  const rows = record.companiesOf(record.activeAgent(me)).map(shownCompany)
  const word = keyword.trim()
  return paged(
    rows.filter(({ company_name, contact_person = '' }) => `${company_name} ${contact_person}`.includes(word)),
    query,
  )
})
// Looks the id up among this agent's companies only, so the id of another agent's company does not
// lead to its data. `total_income` is what this one company brought the agent, not the company's
// own income.
answer('ASK', 'dedozoda.agent/company_detail', ({ id }, { me }) => {
  const agent = record.activeAgent(me)
  const company = find(record.companiesOf(agent), id)
  return {
    enterprise: shownCompany(company),
    total_income: totalOf(incomesOf(agent).filter((income) => income.company === company)),
    jobs: openJobs(company).map((job) => ({
      id: job.id,
      job_title: job.job_name,
      salary: salaryText(job),
      createtime: dateText(job.createtime),
      status: 'normal',
    })),
    employees: atWork(company).map(shownEmployee),
  }
})
// Takes all employments and not just `atWork`, so that former employees can be found by status.
// The filter arrives as text and is compared as text: `''` keeps everything, while `'0'` is a
// non-empty string and does filter.
answer('ASK', 'dedozoda.agent/employee_list', ({ status: wanted, ...query }, { me }) => {
  const all = record.companiesOf(record.activeAgent(me)).flatMap(employmentsAt)
  return paged(all.filter(({ status }) => !wanted || String(status) === wanted).map(shownEmployee), query)
})
// Filters like the employee list, by the type code as text; an empty type keeps all incomes.
answer('ASK', 'dedozoda.agent/income_list', ({ type: wanted, ...query }, { me }) => {
  const all = incomesOf(record.activeAgent(me))
  return paged(all.filter(({ type }) => !wanted || String(type) === wanted).map(shownIncome), query)
})
answer('ASK', 'dedozoda.agent/income_statistics', (_, { me }) => {
  const incomes = incomesOf(record.activeAgent(me))
  // The month read from the text runs from 1 to 12, unlike the zero-based month that `Date` takes
  // below.
  const [year = 0, month = 0] = dateText(seconds()).split('-').map(Number)
  // Twelve months, oldest first, ending with the current one. In March, `i = 11` gives index 2,
  // March, and `i = 0` gives -9, which `Date` carries back to April of the year before. The 15th
  // keeps each date far from the month's edges, where a time zone could move it into a
  // neighbouring month.
  const months = Array.from({ length: 12 }, (_, i) => dateText(new Date(year, month - 12 + i, 15).getTime() / 1000).slice(0, 7))
  const within = (month: string) => totalOf(incomes.filter(({ createtime }) => dateText(createtime).startsWith(month)))
  return {
    total_income: totalOf(incomes),
    month_income: within(months[11]!),
    type_stats: types.map((name, i) => ({ name, amount: totalOf(incomes.filter(({ type }) => type === i + 1)) })),
    monthly_trend: months.map((month) => ({ month, amount: within(month) })),
  }
})

answer(
  'POST',
  'dedozoda.agent/withdraw_apply',
  (wanted, { me }) => void fileWithdrawal(record.activeAgent(me).owner, wanted, 'agent'),
)
// Amount and fee are subtracted in cents to avoid errors from decimal fractions: 100 less a fee of
// 0.60 is 10000 - 60 = 9940 cents. A `pay_time` that is empty or 0 goes out as null.
answer('ASK', 'dedozoda.agent/withdraw_list', (query, { me }) =>
  paged(
    withdrawalsOf(record.activeAgent(me).owner, 'agent').map(
      ({ id, amount, fee, transfer_channel, status, transfer_no, pay_time, remark, createtime }) => ({
        id,
        amount,
        fee,
        transfer_channel,
        status,
        transfer_no,
        remark,
        pay_time: pay_time || null,
        status_text: {
          [WithdrawalStatus.waiting]: '待审核',
          [WithdrawalStatus.approved]: '待打款',
          [WithdrawalStatus.paid]: '已打款',
          [WithdrawalStatus.refused]: '已驳回',
        }[status],
        actual_amount: yuanOf(centsOf(amount) - centsOf(fee)),
        createtime: datetimeText(createtime),
      }),
    ),
    query,
  ),
)
