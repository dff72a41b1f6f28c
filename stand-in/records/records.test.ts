// @vitest-environment node
import { afterEach, expect, test } from 'vitest'
import type { AuthForm } from '../../src/api/index.ts'
import { fillIn } from '../samples/people.ts'
import { addAccount, type Account } from './accounts.ts'
import { apply, applicationsAt, refuseApplication } from './applications.ts'
import { daysAgo, seconds, setClock } from './clock.ts'
import { checkCard } from './cards.ts'
import { addCompany } from './companies.ts'
import {
  abandonStart,
  acceptStart,
  confirmStart,
  declineStart,
  endEmployment,
  inviteToStart,
  passInterview,
} from './employments.ts'
import { acceptInvitation, declineInvitation, failInterview, invite } from './interviews.ts'
import { checkMayPublish, decideJob, publish, refreshJob, switchOff, switchOn, type JobForm } from './jobs.ts'
import { favouritesOf, noteView, toggleFavourite, viewersOf, viewsOf } from './marks.ts'
import { noticesOf } from './notices.ts'
import { settleOrder } from './orders.ts'
import { generateBatch, payslipsIn } from './payrolls.ts'
import { beginRealName, endFaceCheck } from './real-names.ts'
import { resumeOf } from './resumes.ts'
import { decideReview, reviewsAbout, waitingFor, writeReview } from './reviews.ts'
import { contextsOf, deleteSentence, sentencesFor, writeSentence } from './sentences.ts'
import { openTalk, sendMessage, shownMessage } from './talks.ts'
import { cancelTask, orderTask, shownTaskOrder } from './task-orders.ts'
import {
  addTask,
  answerInvitation,
  answerOffer,
  arrive,
  decideTask,
  deleteTask,
  editTask,
  enrol,
  finishTask,
  inviteWorker,
  isOpen,
  lifecycleOf,
  offerHire,
  startWork,
  type TaskForm,
} from './tasks.ts'
import { balanceText, centsOf, addEntry, ledgerOf } from './wallets.ts'

/**
 * Tests the record modules by calling their functions directly: hiring, identity checks,
 * publishing, wallets, marks, reviews, chat cards and paid tasks. The helpers applied, newTask and
 * openTask bring fresh accounts to a known stage, from which a test takes further steps and
 * compares status numbers. Records made by earlier tests are not cleared here, so the expectations
 * look at the accounts and companies that the test itself created. The simulated clock is shared
 * as well, and is reset after each test.
 */
const form = {
  job_name: '叉车司机',
  salary_type: 3,
  benefit_ids: [],
  locations: [],
} as Partial<JobForm> as JobForm
const meeting = { interview_time: 0, address: '', contact: '', contact_phone: '', contact_email: '', notice: '' }
const terms = { entry_date: '2026-11-02', salary_amount: '6500.00', probation_months: 3, position: '叉车司机' }

/** A person who has applied at a certified company. */
function applied() {
  const owner = addAccount({ group_id: 2, mobile: '' })
  const company = addCompany(owner, { company_name: '云仓' })
  // Status 1 is the certified state in which checkMayPublish lets the company through.
  company.audit_status = 1
  const job = publish(company, form)
  decideJob(job, true)
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  // Completes the resume. With an empty one, apply would throw code -1 unless its third argument
  // is true.
  fillIn(person, 887, ['', '王小明', 30, '叉车司机', '大专', '1-3年', ''])
  return { owner, company, job, person, resume: resumeOf(person), application: apply(person, job) }
}

test('each step from the application to the first day updates application, interview and chat card', () => {
  const { owner, company, job, person, resume, application } = applied()
  expect(noticesOf(owner, 'personal')[0]?.title).toBe('王小明应聘了“叉车司机”')
  // Code -3 marks a second application for the same job.
  expect(() => apply(person, job)).toThrow(expect.objectContaining({ code: -3 }))

  const interview = invite(job, resume, meeting)
  const chat = openTalk(owner, person)
  // The chat card carries just the interview's id as text; its status is looked up when the
  // message is shown, so the card follows later changes.
  const message = sendMessage(chat, owner, String(interview.id), 6)
  // A function, so that each call reads the current values, in the order application, interview,
  // card.
  const statuses = () => [application.status, interview.status, shownMessage(chat, message).message_text?.status]
  expect(statuses()).toEqual([2, 0, 0])
  // Once the person is invited, the application can no longer be refused directly; the interview
  // now decides its outcome.
  expect(() => refuseApplication(application)).toThrow()
  acceptInvitation(interview)
  expect(statuses()).toEqual([4, 2, 2])
  expect(() => declineInvitation(interview)).toThrow()

  // The offer itself moves the application to 6 and the interview to 4. Confirming still fails,
  // because the person has to accept first.
  const employment = inviteToStart(company, resume, terms, interview)
  expect(statuses()).toEqual([6, 4, 4])
  expect(() => confirmStart(employment)).toThrow()
  acceptStart(employment)
  confirmStart(employment)
  // Accepting and confirming change the employment alone, which ends at 2; the other three
  // statuses stay as the offer left them.
  expect([statuses(), employment.status]).toEqual([[6, 4, 4], 2])
  expect(noticesOf(person, 'personal')[0]?.title).toBe('欢迎入职云仓')
  expect(applicationsAt(company)).toEqual([application])
})

test('employees who don’t have to clock in have worked every workday since their start, except on public holidays', () => {
  // Sets the date after the end of both months, so that each payslip covers a complete month.
  setClock(new Date('2026-11-02T12:00'))
  const { company, resume } = applied()
  // With need_attendance 0 there are no clock-in records to count, so work days have to be derived
  // from the entry date.
  const employment = inviteToStart(company, resume, { ...terms, entry_date: '2026-09-30', need_attendance: 0 })
  acceptStart(employment)
  confirmStart(employment)
  const drawn = (month: string) => payslipsIn(generateBatch(company, month))[0]
  // September 2026 has 22 weekdays. Only Wednesday the 30th lies on or after the entry date, which
  // gives 1 work day, and the days before it don't count as absences.
  expect(drawn('2026-09')).toMatchObject({ scheduled_days: 22, work_days: 1, absent_days: 0 })
  // October 2026 has 22 weekdays, of which 20 are scheduled: two drop out as public holidays, and
  // are not counted as worked either.
  expect(drawn('2026-10')).toMatchObject({ scheduled_days: 20, work_days: 20, absent_days: 0 })
})

test('a called-off employment keeps its reason, and the next offer creates another employment', () => {
  const { company, job, resume } = applied()
  const interview = invite(job, resume, meeting)
  acceptInvitation(interview)
  const employment = inviteToStart(company, resume, terms, interview)
  // While the first offer is unanswered, another one for the same interview returns the existing
  // employment instead of adding a second.
  expect(inviteToStart(company, resume, { ...terms, salary_amount: '7000.00' }, interview)).toBe(employment)
  acceptStart(employment)
  // After the person has accepted, the terms can't be replaced by a new offer.
  expect(() => inviteToStart(company, resume, terms, interview)).toThrow('已变化')
  abandonStart(employment, '岗位取消')
  expect([employment.status, employment.resign_reason]).toEqual([5, '岗位取消'])
  // Status 5 is final for this employment: the person can't decline what the company has already
  // called off.
  expect(() => declineStart(employment)).toThrow()
  // The interview can still lead to an offer, but the ended employment is not revived, so its
  // reason stays on record.
  expect(inviteToStart(company, resume, terms, interview)).not.toBe(employment)
})

// Each row holds the case, then the expected application status and interview status. Words in the
// case text also choose the steps below, so rewording a row can change what it tests.
test.each([
  ['the invitation is declined', 3, 1],
  ['the interview is failed', 5, 3],
  ['the interview is passed', 6, 4],
  ['the post is declined', 7, 4],
])('application and interview have the right status when %s', (what, applicationStatus, interviewStatus) => {
  const { job, resume, application } = applied()
  const interview = invite(job, resume, meeting)
  // Only the first row contains “invitation”; the other rows need an accepted interview before
  // they can go on.
  if (what.includes('invitation')) declineInvitation(interview)
  else acceptInvitation(interview)
  if (what.includes('failed')) failInterview(interview)
  if (what.includes('passed')) passInterview(interview)
  // passInterview returns the employment it creates, which declineStart takes. Declining moves the
  // application from 6 to 7 but leaves the interview at 4, because it was passed all the same.
  if (what.includes('post')) declineStart(passInterview(interview))
  expect([application.status, interview.status]).toEqual([applicationStatus, interviewStatus])
})

test('a passed identity check fills empty fields of the resume, and leaves the others', () => {
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  const { personal } = resumeOf(person)
  // Differs on purpose from the date in the card number, 1996-05-12, so that overwriting it would
  // show.
  personal.birthdate = '1996-06-01'
  const card = { username: '林小满', mobile: '', idcard: '320803199605120021' } as AuthForm
  // A failed check must not write to the resume, even though the form is already stored with the
  // record.
  endFaceCheck(beginRealName(person, card, 'INIT'), false)
  expect(personal.realname).toBe('')
  // The second attempt reuses the person's identity record. Now the empty name and gender are
  // filled, while the birth date keeps the value set above.
  endFaceCheck(beginRealName(person, card, 'INIT'), true)
  expect(personal).toMatchObject({ realname: '林小满', gender: 2, birthdate: '1996-06-01' })
})

test('a person with an incomplete resume can apply three times a day', () => {
  const { company } = applied()
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  // Supplies a new approved job each time, because a repeated application for one job would fail
  // with -3 instead of reaching the daily limit.
  const next = () => {
    const job = publish(company, form)
    decideJob(job, true)
    return job
  }
  // The refusal tells how many incomplete applications are left. It uses none of them, so the
  // three below still succeed.
  expect(() => apply(person, next())).toThrow(expect.objectContaining({ code: -1, data: { skip_apply_remain: 3 } }))
  // The third argument confirms applying with an incomplete resume.
  for (let i = 0; i < 3; i++) apply(person, next(), true)
  expect(() => apply(person, next(), true)).toThrow(expect.objectContaining({ code: -2 }))
  // Moves the clock on by 86400 seconds, one day, to show that the limit starts afresh. Date takes
  // milliseconds, hence the factor 1000.
  setClock(new Date((seconds() + 86400) * 1000))
  expect(apply(person, next(), true).status).toBe(0)
})
// Called without a date, setClock ends the simulated time. The hook covers all tests in the file,
// wherever it stands, so a failed test can't leave its date to the next one.
afterEach(() => setClock())

test('a company can publish jobs while it is certified, has its authorisation letter and quota left', () => {
  const { company, job } = applied()
  // Returns the block_type of the thrown refusal, or undefined if the company may publish.
  const block = () => {
    try {
      checkMayPublish(company)
    } catch (error) {
      return (error as { data: { block_type: string } }).data.block_type
    }
  }
  expect(block()).toBeUndefined()
  // The job is now closed, so refreshing it has to fail, and before the refresh quota is charged.
  switchOff(job)
  // Another device still shows the job as open.
  const { job_refresh_num } = company.quota
  expect(() => refreshJob(job)).toThrow('职位状态已变化')
  expect(company.quota.job_refresh_num).toBe(job_refresh_num)
  // From here on each obstacle is added without removing the earlier ones. The changing answers
  // thus also fix the order of precedence: audit before auth_letter before quota.
  company.quota.job_num_limit = 0
  expect(block()).toBe('quota')
  // Reopening a closed job needs publishing quota too, not just creating one.
  expect(() => switchOn(job)).toThrow('职位发布次数已用完')
  // The authorisation letter no longer counts once the operator's name has changed.
  company.info.operator_name = '别人'
  expect(block()).toBe('auth_letter')
  company.audit_status = 3
  expect(block()).toBe('audit')
})

test('a wallet adds up to the cent, and can’t be overdrawn', () => {
  const owner = addAccount({ group_id: 1, mobile: '13800000900' })
  // 0.1 and 0.20 don't add up exactly as floating-point numbers, so they would expose sums that
  // aren't kept in whole cents.
  for (const amount of ['0.1', '0.20', '100', '-0.3']) addEntry(owner, amount, '')
  expect(balanceText(owner)).toBe('100.00')
  // The ledger keeps the balance after each entry in cents: 10, 10 + 20 = 30, 30 + 10000 = 10030,
  // and 10030 - 30 = 10000.
  expect(ledgerOf(owner).map(({ balance }) => balance)).toEqual([10, 30, 10030, 10000])
  // One cent more than the balance of 100.00 is already too much.
  expect(() => addEntry(owner, '-100.01', '')).toThrow('余额不足')
  // Empty text, a third decimal, exponent notation and NaN are refused rather than rounded or read
  // as 0.
  for (const amount of ['', '1.234', '1e3', 'NaN']) expect(() => centsOf(amount)).toThrow()
})

test('favourites and viewed records are listed once, newest first, for their own account', () => {
  const [me, other] = [addAccount({ group_id: 1, mobile: '' }), addAccount({ group_id: 1, mobile: '' })]
  const records = [{ id: 1 }, { id: 2 }, { id: 3 }]
  // Records 1, 2 and 3 are viewed 9, 8 and 7 days ago.
  records.forEach((record, i) => daysAgo(9 - i, () => noteView(me, record)))
  // A repeated view moves record 1 to the front instead of listing it twice, hence the order 1, 3,
  // 2.
  noteView(me, records[0]!)
  expect(viewsOf(me, records).map(({ record }) => record.id)).toEqual([1, 3, 2])
  expect([viewersOf(records[1]!).map(({ account }) => account), viewsOf(other, records)]).toEqual([[me], []])
  // toggleFavourite returns the new state. The third call removes the second record again, so only
  // the third record remains a favourite.
  expect([toggleFavourite(me, records[1]!), toggleFavourite(me, records[2]!), toggleFavourite(me, records[1]!)]).toEqual([
    true,
    true,
    false,
  ])
  expect(favouritesOf(me, records)).toEqual([records[2]])
})

test('each side can review an interview or employment once; the review is shown after its approval', () => {
  const { owner, company, job, person, resume } = applied()
  // Reduces the open reviews to type and id, for a short comparison.
  const waits = (side: Account) => waitingFor(side).map(({ source_type, relation_id }) => [source_type, relation_id])
  const interview = invite(job, resume, meeting)
  acceptInvitation(interview)
  // An accepted interview is not enough; the person can review it only after a later step.
  expect(waits(person)).toEqual([])
  const employment = inviteToStart(company, resume, terms, interview)
  acceptStart(employment)
  confirmStart(employment)
  // Once employed, the person can review both the job and the interview. The employer has to wait
  // until the employment ends.
  expect([waits(person), waits(owner)]).toEqual([
    [
      ['job', job.id],
      ['interview', interview.id],
    ],
    [],
  ])
  endEmployment(employment)
  expect(waits(owner)).toEqual([['resignation', employment.id]])

  const said = { source_type: 'resignation', tags: '', content: '' } as const
  // Reviews the ended employment unless another id is given; the same employment serves both
  // sides.
  const write = (side: Account, relation_id = employment.id) => writeReview(side, { ...said, scores: [5, 4, 4], relation_id })
  const review = write(person)
  // The review of the ended employment settles the job entry as well, so only the interview is
  // left.
  expect(waits(person)).toEqual([['interview', interview.id]])
  expect(() => write(person)).toThrow('您已评价过')
  expect(() => write(person, 1)).toThrow('没有可评价的记录')
  // The subject of a review is the other side. Although the person's review of the owner exists by
  // now, it stays out of the list until it is approved.
  expect([write(owner).about, reviewsAbout(owner)]).toEqual([person, []])
  decideReview(review, true)
  expect(reviewsAbout(owner)).toEqual([review])
})

test('a person can review a company once without having dealt with it', () => {
  // Two separate companies, to show that the limit of one review applies to each company and not
  // to the person as a whole.
  const [{ person, owner }, other] = [applied(), applied()]
  const write = (company?: Account) =>
    writeReview(person, { source_type: 'job', relation_id: 0, scores: [3, 3, 3], tags: '', content: '' }, company)
  // Relation id 0 points to no record, so the company must be passed as the third argument.
  expect(() => write()).toThrow('没有可评价的记录')
  expect([write(owner).about, write(other.owner).about]).toEqual([owner, other.owner])
  expect(() => write(owner)).toThrow('您已评价过')
})

test('only the owner can send a card of an application or interview, and change a phrase', () => {
  const { owner, job, person, resume, application } = applied()
  const interview = invite(job, resume, meeting)
  // These three calls pass by not throwing: type 6 is an interview card, sent by the company, 4 an
  // application card, sent by the applicant, and 3 a job card.
  checkCard(owner, 6, String(interview.id))
  checkCard(person, 4, String(application.id))
  checkCard(person, 3, String(job.id))
  // Being the other party to the interview or application is not enough to send its card.
  expect(() => checkCard(person, 6, String(interview.id))).toThrow('记录不存在')
  expect(() => checkCard(owner, 4, String(application.id))).toThrow('记录不存在')

  // Phrases belong to an account and a context, so a second context is needed to show that they
  // don't spread.
  const [role, other] = contextsOf(person)
  const [builtIn] = sentencesFor(person, role!)
  // Id 0 creates a phrase instead of changing one.
  writeSentence(person, '0', role!, '我会开叉车')
  // Own phrases come before the built-in ones, so the new phrase is the first element.
  const [own] = sentencesFor(person, role!)
  expect([own?.name, sentencesFor(person, other!).includes(own!), sentencesFor(owner, role!).includes(own!)]).toEqual([
    '我会开叉车',
    false,
    false,
  ])
  // Another account can't delete the phrase, and its owner can't delete a built-in one.
  expect(() => deleteSentence(owner, String(own?.id))).toThrow()
  expect(() => deleteSentence(person, String(builtIn?.id))).toThrow('内置')
  expect(() => writeSentence(person, '0', role!, ' ')).toThrow()
  deleteSentence(person, String(own?.id))
  expect(sentencesFor(person, role!)[0]).toBe(builtIn)
})

/**
 * Two places at 200.00 each make up the total of 400.00. Price mode 2 pays by person; mode 1
 * shares out the total.
 */
const day: TaskForm = {
  name: '分拣',
  category_ids: [],
  plan_count: 2,
  price_mode: 2,
  total_budget: '400.00',
  per_person_budget: '200.00',
  is_bargaining: 1,
  province_id: 1,
  city_id: 887,
  district_id: 8871,
  address: '物流园',
  gender: 0,
  requirement: '分拣包裹',
  work_start_date: '',
  work_end_date: '',
  work_start_time: '08:00',
  work_end_time: '17:00',
  checkin_time: '',
  gps_lat: 0,
  gps_lng: 0,
  gps_range: 500,
  gps_address: '',
}
/** A task whose prepayment is in the employer's wallet. */
function newTask(form: Partial<TaskForm> = {}) {
  const employer = addAccount({ group_id: 2, mobile: '' })
  // Exactly covers the total budget, so the wallet is empty once the task is paid.
  addEntry(employer, '400', '充值')
  return { employer, task: addTask(employer, { ...day, ...form }) }
}
function openTask(form?: Partial<TaskForm>) {
  const { employer, task } = newTask(form)
  // Payment comes first, then the approval by staff. A task straight from newTask still refuses
  // workers.
  orderTask(task, 'balance')
  decideTask(task, true)
  return { employer, task }
}
const newWorker = () => addAccount({ group_id: 1, mobile: '' })

test('a worker applies or is invited, answers, works and is paid once', () => {
  const worker = newWorker()
  const { employer, task } = openTask()
  const invitation = inviteWorker(task, worker)
  // An invited worker has to answer first; the employer can't hire them on the strength of the
  // invitation.
  expect(() => offerHire(invitation)).toThrow()
  expect(() => enrol(worker, task)).toThrow('已报名或已邀请')
  answerInvitation(invitation, true)
  // Accepting fills one of two places, so the task already awaits its worker and is still open to
  // others.
  expect([invitation.status, lifecycleOf(task), isOpen(task)]).toEqual([1, '待到岗', true])
  expect(() => answerInvitation(invitation, false)).toThrow()

  // The reverse case: this worker applied, so the employer has to make the offer, and there is no
  // invitation to answer.
  const declined = enrol(worker, openTask().task)
  expect(() => answerInvitation(declined, true)).toThrow()
  offerHire(declined)
  answerOffer(declined, false)
  expect(declined.status).toBe(-1)
  // The declined offer leaves the enrolment at -1, which doesn't stop the worker from enrolling in
  // the same task again.
  expect(enrol(worker, declined.task).status).toBe(0)

  // The worker must arrive before starting work. From then on the employer can't cancel the task.
  for (const step of [arrive, startWork]) step(invitation)
  expect(() => cancelTask(task)).toThrow()
  // Of the 400 prepaid, 380 remain after the fee, or 190 for each of the two places: one share
  // goes to the worker, the other back to the employer.
  finishTask(task)
  expect(() => finishTask(task)).toThrow()
  // The platform's fee is 20. The pay for the empty place is refunded.
  expect([balanceText(worker), balanceText(employer), task.refund_amount]).toEqual(['190.00', '190.00', '190.00'])
})

test('a total price is shared by the workers who came', () => {
  const { employer, task } = openTask({ price_mode: 1 })
  const worker = newWorker()
  const enrolment = enrol(worker, task)
  // In price mode 1 the single worker gets the whole 380, although two places were planned, and
  // nothing is refunded.
  for (const step of [offerHire, arrive, startWork]) step(enrolment)
  finishTask(task)
  expect([balanceText(worker), balanceText(employer)]).toEqual(['380.00', '0.00'])
})

test('a task is paid once, reviewed, and refunded when it is cancelled', () => {
  const { employer, task } = newTask()
  expect(() => enrol(newWorker(), task)).toThrow('停止招募')
  // This order stays unpaid while the task is paid from the wallet, as when someone completes an
  // external payment late.
  const late = orderTask(task, 'alipay')
  orderTask(task, 'balance')
  expect(() => orderTask(task, 'balance')).toThrow('任务已支付')
  expect(() => deleteTask(task)).toThrow()
  // The prepayment is fixed by now, so an edit may not change the budget.
  expect(() => editTask(task, { ...day, total_budget: '1.00' })).toThrow('不能修改金额')
  // A second payment for a paid task goes into the employer's wallet.
  settleOrder(late.order, 'alipay')
  // The wallet was empty after the first payment, so the 400.00 are entirely the second one.
  expect([shownTaskOrder(late).status, balanceText(employer)]).toEqual([3, '400.00'])

  decideTask(task, false, '太短')
  expect([lifecycleOf(task), task.refuse_reason]).toEqual(['未通过', '太短'])
  // Editing with the same amounts sends the refused task back for a decision, without a new
  // payment.
  editTask(task, day)
  decideTask(task, true)
  const waiting = enrol(newWorker(), task)
  // Cancelling before work starts refunds the full 400 without a fee. With the 400 from the second
  // payment that makes 800. The waiting enrolment is closed with -1.
  cancelTask(task)
  expect([lifecycleOf(task), waiting.status, balanceText(employer)]).toEqual(['已取消', -1, '800.00'])
})
