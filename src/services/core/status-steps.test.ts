/*
 * Checks through `core.post` that a step is never taken twice when the connection fails, and that
 * the app recognises a step whose response it has lost. The table pairs each endpoint with an
 * account and a function that finds a record in the status the step needs. Its test sends the same
 * data three times: the request is lost, then the response, then the connection works. Two more
 * tests feed `core.post` fixed answers that must not be mistaken for success.
 */
import { expect, test, vi } from 'vitest'
import type { Id, Takes, Url, Userinfo } from '@/api'
import { byId } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { EmploymentStatus, ResignationStatus } from '@/records/codes/employments'
import { EnrollStatus, TaskStatus } from '@/records/codes/gigs'
import { ApplicationStatus, InterviewStatus, JobStatus } from '@/records/codes/hiring'
import { HrAgentStatus } from '@/records/codes/human-resources'
import { PayStatus } from '@/records/codes/money'
import { TempApplicationStatus, TempWorkerStatus } from '@/records/codes/temp-workers'
import { PayslipStatus } from '@/records/codes/wages'
import { fetch } from '../../../stand-in'
import { sessionOf } from '../../../stand-in/answers/user'
import { applicationsAt } from '../../../stand-in/records/applications'
import { addDate, attendanceRulesOf } from '../../../stand-in/records/attendance-rules'
import { bankCardsOf } from '../../../stand-in/records/bank-cards'
import { contracts } from '../../../stand-in/records/contracts'
import { employments } from '../../../stand-in/records/employments'
import { hrAgentsAt } from '../../../stand-in/records/human-resources'
import { interviews } from '../../../stand-in/records/interviews'
import { titlesOf } from '../../../stand-in/records/invoices'
import { jobsOf } from '../../../stand-in/records/jobs'
import { orders } from '../../../stand-in/records/orders'
import { payslips } from '../../../stand-in/records/payrolls'
import { resignations } from '../../../stand-in/records/resignations'
import { resumeOf } from '../../../stand-in/records/resumes'
import { contextOf, sentencesFor, writeSentence } from '../../../stand-in/records/sentences'
import { enrolments, lifecycleOf, tasksOf } from '../../../stand-in/records/tasks'
import { tempApplications, tempWorkersAt } from '../../../stand-in/records/temp-workers'
import { addEntry } from '../../../stand-in/records/wallets'
import { requestsBy, requestsTo, type Kind } from '../../../stand-in/records/work-requests'
import { chen, yuncang } from '../../../stand-in/samples/cast'
import { core } from '.'

const boss = yuncang.owner
type Account = typeof chen
interface Row {
  id: number
  status?: unknown
}
/**
 * Finds the id of the first record in this status that also passes `isMine`. If the sample records
 * hold none, reading `id` of undefined throws, so a row whose record is missing fails at once
 * instead of sending a request without an id.
 */
const first = <One extends Row>(rows: readonly One[], status: number, isMine: (row: One) => boolean = () => true): Id =>
  rows.find((row) => row.status === status && isMine(row))!.id

/**
 * An enrolment matches if the account is its worker or the employer of its task. So the same
 * lookup serves steps of both sides: with `chen` it finds his own enrolment, with `boss` one in a
 * task of his.
 */
const place = (status: number, account: Account) =>
  first(enrolments, status, ({ worker, task }) => [worker, task.employer].includes(account))
/**
 * Tasks are found by the stage that `lifecycleOf` derives, not by a status number as the other
 * records are.
 */
const task = (stage: string) => tasksOf(boss).find((one) => lifecycleOf(one) === stage)!.id
const slip = (status: number, account: Account) =>
  first(payslips, status, ({ employment, batch }) => [employment.resume.owner, batch.company.owner].includes(account))
const leaving = (status: number) => first(resignations, status, ({ employment }) => employment.company === yuncang)
const interview = (status: number, account: Account) =>
  first(interviews, status, ({ resume, job }) => [resume.owner, job.company.owner].includes(account))
const employment = (status: number, account = boss) =>
  first(employments, status, ({ company, resume }) => [company.owner, resume.owner].includes(account))
const asked = (kind: Kind) => first(requestsTo(yuncang, kind), 0)

/**
 * The leaving contract has to exist and still be unsigned. A resignation without one finds no
 * contract, so its status is undefined and it is passed over.
 */
const isRevocable = ({ employment, leave_contract_id }: (typeof resignations)[number]) =>
  employment.company === yuncang && byId(contracts, leave_contract_id)?.status === ContractStatus.unsigned
/**
 * Writes a sentence for the account first, so that there is one to delete whatever the samples
 * contain.
 */
function ownSentence(): Id {
  const context = contextOf(chen, 'task', '')
  writeSentence(chen, '0', context, '几点集合？')
  return sentencesFor(chen, context)[0]!.id
}
/**
 * Adds a date to the company's first rule, so that its list of dates can't be empty when the id is
 * read.
 */
function specialDate(): Id {
  const rule = attendanceRulesOf(yuncang)[0]!
  addDate(rule, { date: '2099-05-01', type: 1, name: '' })
  return rule.dates[0]!.id
}

// The data are functions because ids have to be looked up when a row runs, not when the table is
// built. Earlier rows change records: accepting an invitation, for instance, takes that enrolment
// out of `requested` before a later row looks for one.
test.each<[url: Url<'POST'>, account: Account, data: () => object]>([
  ['dedozoda.task/respond_invite', chen, () => ({ enroll_id: place(EnrollStatus.requested, chen), action: 'accept' })],
  ['dedozoda.task/confirm_hire', chen, () => ({ enroll_id: place(EnrollStatus.offered, chen) })],
  ['dedozoda.task/apply_finish', chen, () => ({ enroll_id: place(EnrollStatus.working, chen) })],
  ['dedozoda.task/handle_enroll', boss, () => ({ enroll_id: place(EnrollStatus.requested, boss), action: 'reject' })],
  ['dedozoda.task/confirm_arrival', boss, () => ({ task_id: task('待到岗') })],
  ['dedozoda.task/cancel_task', boss, () => ({ task_id: task('招募中') })],
  ['dedozoda.task/finish_task', boss, () => ({ task_id: task('待确认完工') })],
  ['dedozoda.payroll/dispute', chen, () => ({ payroll_id: slip(PayslipStatus.sent, chen), reason: '少算了加班费' })],
  ['dedozoda.payroll/confirm_receipt', chen, () => ({ id: slip(PayslipStatus.paid, chen) })],
  ['dedozoda.payroll/batch_send', boss, () => ({ ids: String(slip(PayslipStatus.draft, boss)) })],
  ['dedozoda.payroll/batch_pay', boss, () => ({ ids: String(slip(PayslipStatus.signed, boss)), pay_method: 'balance' })],
  [
    'dedozoda.payroll/company_handle_dispute',
    boss,
    () => ({ id: slip(PayslipStatus.disputed, boss), action: 'reject', reply: '已核对', extra_amount: '0' }),
  ],
  [
    'dedozoda.package_order/cancel',
    boss,
    () => ({
      package_order_id: first(
        orders.filter(({ owner }) => owner === boss).map(({ id, pay_status }) => ({ id, status: pay_status })),
        PayStatus.pending,
      ),
    }),
  ],
  ['dedozoda.leave_apply/cancel', chen, () => ({ id: first(requestsBy(chen, 'leave'), 0) })],
  ['dedozoda.approval/leave_reject', boss, () => ({ id: asked('leave'), remark: '' })],
  ['dedozoda.resign_apply/reject', boss, () => ({ id: leaving(ResignationStatus.requested), remark: '' })],
  ['dedozoda.resign_apply/process_leave', boss, () => ({ id: leaving(ResignationStatus.inForce) })],
  ['dedozoda.employment/change_status', boss, () => ({ id: employment(EmploymentStatus.onProbation), action: 'confirm' })],
  ['dedozoda.employment/abandon_onboard', boss, () => ({ id: employment(EmploymentStatus.starting), reason: '岗位取消' })],
  ['dedozoda.employment/reject_offer', chen, () => ({ id: employment(EmploymentStatus.starting, chen), reason: '另有安排' })],
  [
    'dedozoda.job_interview/multi_status/interview_id/:interview_id',
    chen,
    () => ({ interview_id: interview(InterviewStatus.invited, chen), status: 2 }),
  ],
  [
    'dedozoda.job_interview/multi_status/interview_id/:interview_id',
    boss,
    () => ({ interview_id: interview(InterviewStatus.accepted, boss), status: 3 }),
  ],
  [
    'dedozoda.human_resource/company_agent_audit',
    boss,
    () => ({ id: first(hrAgentsAt(yuncang), HrAgentStatus.waiting), passed: 0, remark: '' }),
  ],
  [
    'dedozoda.temp_worker/company_audit',
    boss,
    () => ({
      ids: [first(tempApplications, TempApplicationStatus.waiting, ({ company }) => company === yuncang)],
      passed: 0,
      remark: '',
    }),
  ],
  ['dedozoda.job_manage/switch_on/id/:id', boss, () => ({ id: first(jobsOf(yuncang), JobStatus.refused) })],
  ['dedozoda.job_manage/del/id/:id', boss, () => ({ id: first(jobsOf(yuncang), JobStatus.off) })],
  ['dedozoda.job_apply/reject/id/:id', boss, () => ({ id: first(applicationsAt(yuncang), ApplicationStatus.waiting) })],
  [
    'dedozoda.human_resource/company_agent_status',
    boss,
    () => ({ id: first(hrAgentsAt(yuncang), HrAgentStatus.accepted), status: HrAgentStatus.disabled }),
  ],
  [
    'dedozoda.temp_worker/company_worker_status',
    boss,
    () => ({ ids: [first(tempWorkersAt(yuncang), TempWorkerStatus.active)], status: TempWorkerStatus.ended }),
  ],
  ['dedozoda.resign_apply/revoke_leave_contract', boss, () => ({ id: resignations.find(isRevocable)!.id })],
  ['dedozoda.bank_card/card_delete', chen, () => ({ card_id: bankCardsOf(chen)[0]!.id })],
  ['dedozoda.company_address/del', boss, () => ({ id: yuncang.addresses[0]!.id })],
  ['dedozoda.invoice/title_del', boss, () => ({ id: titlesOf(boss)[0]!.id })],
  ['dedozoda.sentence/del_sentence', chen, () => ({ sentence_id: ownSentence() })],
  ['dedozoda.task/del/id/:id', boss, () => ({ id: task('待支付') })],
  ['dedozoda.attendance_rule/del_special_date', boss, () => ({ id: specialDate() })],
  ['dedozoda.attendance_rule/delete_rule', boss, () => ({ rule_id: attendanceRulesOf(yuncang).pop()!.id })],
  ['dedozoda.user/del_module', chen, () => ({ module: 'skill', id: resumeOf(chen).skills[0]!.id })],
  ['dedozoda.user/cancel_account', chen, () => ({ confirm_delete: 1 })],
])('%s is taken once, and its retry succeeds after a lost request and a lost response', async (url, account, data) => {
  vi.spyOn(console, 'error').mockReturnValue()
  // The `batch_pay` row pays from the balance, so the employer's wallet needs money before the
  // step is sent.
  addEntry(boss, '100000', '充值')
  // The session decides more than who sends the step: the checks for resignations choose between
  // the company's list and the worker's by the signed-in user's group.
  core.beginSession(sessionOf(account) as unknown as Userinfo)
  // Counts the steps the service has accepted, including one whose response never reaches the app.
  // It must end at 1.
  let taken = 0
  /** The first attempt doesn't reach the service. The second one does; then the network is down until the third. */
  let arrives = false
  let isDown = false
  let goesDown = true
  vi.stubGlobal('fetch', async (address: string, options: RequestInit) => {
    // The part from the first placeholder on is cut off, as the sent address has the real id
    // there: `dedozoda.job_manage/del/id/:id` is matched as `dedozoda.job_manage/del/id`.
    const isStep = address.includes(url.split('/:')[0]!)
    // While the network is down every request fails, also those of a check. Before the step
    // arrives, only the step itself fails, so a check can still ask the service and has to find
    // that nothing has happened.
    if (isDown || (isStep && !arrives)) throw new TypeError('Failed to fetch')
    const answer = await fetch(new Request(new URL(address, location.href), options))
    if (!isStep) return answer
    // A body can be read only once, so a clone is read here and the answer stays intact for the
    // app. Counting comes before the response is dropped, because the service has already changed
    // the record by then.
    if ((await answer.clone().json()).code === 1) taken++
    if (goesDown) isDown = true
    else return answer
    throw new TypeError('Failed to fetch')
  })
  // Built once and sent three times. Calling `data` again would look for another record in the old
  // status, and the later attempts would no longer be retries of the same step.
  const sent = data() as Takes<typeof url, 'POST'>
  // The request was lost on its way, so the step must be reported as failed and the service must
  // have taken none.
  expect([await core.post({ url, data: sent }), taken]).toEqual([undefined, 0])
  arrives = true
  // The service has taken the step, but the app can't find out: the response is lost and the
  // network is still down for any check. It may not claim success yet.
  expect([await core.post({ url, data: sent }), taken]).toEqual([undefined, 1])
  isDown = goesDown = false
  // Now the app can learn that the step was taken. The post has to resolve to a result, while the
  // count stays at 1, so the retry was not accepted as a second step.
  expect([!!(await core.post({ url, data: sent })), taken]).toEqual([true, 1])
})

test('a lost start of a large gig does not count as done while a worker on a later page is still waiting', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  core.beginSession(sessionOf(boss) as unknown as Userinfo)
  // Workers 1 to 59 are working and number 60 has arrived and is ready. Only the first 20 are ever
  // listed, so the one still waiting never appears.
  const workers = Array.from({ length: 60 }, (_, i) => ({
    id: i + 1,
    status: i < 59 ? EnrollStatus.working : EnrollStatus.arrived,
    contract_progress: 'ready',
  }))
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.includes('start_task')) throw new TypeError('Failed to fetch')
    // The service has pages of 20, whatever the app asks for.
    const page = { data: workers.slice(0, 20), total: workers.length }
    // The task counts as running and nobody on the page is waiting. The one sign that something
    // may be missing is the total of 60 against 20 listed workers.
    const data = address.includes('enroll_list') ? page : { task: { task_status: TaskStatus.running } }
    return Response.json({ code: 1, msg: '', data })
  })
  expect(await core.post({ url: 'dedozoda.task/start_task', data: { task_id: 1 } })).toBeUndefined()
})

test('an internal error of the service does not count as a deletion', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  core.beginSession(sessionOf(boss) as unknown as Userinfo)
  // Each request gets this answer, also a lookup of the task. It contains no task, which must not
  // be read as proof that the task is gone.
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, msg: 'An error occurred', data: null }, { status: 500 }))
  expect(await core.post({ url: 'dedozoda.task/del/id/:id', data: { id: 1 } })).toBeUndefined()
})
