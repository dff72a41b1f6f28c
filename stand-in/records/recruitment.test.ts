// @vitest-environment node
import { expect, test } from 'vitest'
import { ask } from '../asking.ts'
import { fillIn } from '../samples/people.ts'
import { addAccount } from './accounts.ts'
import { apply, shownApplication } from './applications.ts'
import { addCompany } from './companies.ts'
import { askForDeletion, completeDeletion } from './deletions.ts'
import * as start from './employments.ts'
import { acceptInvitation, failInterview, invite } from './interviews.ts'
import { decideJob, deleteJob, publish, switchOff, type JobForm } from './jobs.ts'
import { resumeFor, shownApplicant, shownInvitee, unlockContact } from './recruitment.ts'
import { resumeOf, resumes } from './resumes.ts'
import { addEntry } from './wallets.ts'

/**
 * Tests what companies see of applicants and invitees, and how hiring steps, privacy settings,
 * blocking and account deletion affect it. The helper met creates a company, a job and a person
 * with an accepted interview, independent of earlier calls, so a test can use it twice. Some tests
 * call the record functions directly; others send requests through ask, because the rule they
 * check is applied when a request is handled. Several keep using a record after its status has
 * changed, as an outdated screen would.
 */
const form = { job_name: '叉车司机', salary_type: 3, benefit_ids: [], locations: [] } as Partial<JobForm> as JobForm
const meeting = { interview_time: 0, address: '', contact: '', contact_phone: '', contact_email: '', notice: '' }
const terms = { entry_date: '2026-11-02', salary_amount: '6500.00', probation_months: 3, position: '叉车司机' }

/** A person who has accepted an interview. */
function met() {
  const company = addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name: '云仓' })
  company.audit_status = 1
  const job = publish(company, form)
  decideJob(job, true)
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  // A filled-in resume lets apply succeed, and supplies the education level that the privacy test
  // later hides.
  fillIn(person, 887, ['', '王小明', 30, '叉车司机', '大专', '1-3年', ''])
  const [application, resume] = [apply(person, job), resumeOf(person)]
  const interview = invite(job, resume, meeting)
  acceptInvitation(interview)
  return { company, job, person, resume, application, interview }
}
/**
 * The refusal expected whenever an interview is no longer in the status that a step requires.
 */
const changed = '面试状态已变化，请刷新'

test('an offer marks the person as hired for both sides, and outdated screens can’t change that', () => {
  const { company, job, resume, application, interview } = met()
  const employment = start.inviteToStart(company, resume, terms, interview)
  expect([application.status, interview.status]).toEqual([6, 4])
  // Both views take the employment from the interview. The applicant's view reaches it through the
  // application, so it depends on the invitation having linked the two.
  expect([shownApplicant(application), shownInvitee(interview)]).toMatchObject([
    { status: 6, employment_id: employment.id, employment_status: 0 },
    { status: 4, employment_id: employment.id, employment_status: 0 },
  ])
  expect(() => failInterview(interview)).toThrow(changed)
  expect(() => start.passInterview(interview)).toThrow(changed)
  // The offer keeps the interview from being repeated, and so does the confirmed employment below.
  expect(() => invite(job, resume, meeting)).toThrow('已邀请过')
  start.acceptStart(employment)
  start.confirmStart(employment)
  expect(() => invite(job, resume, meeting)).toThrow('已邀请过')

  const failed = met()
  failInterview(failed.interview)
  // A failed interview can't lead to an offer, and the refused attempt must not leave an
  // employment behind.
  expect(() => start.inviteToStart(failed.company, failed.resume, terms, failed.interview)).toThrow(changed)
  expect(start.employmentsAt(failed.company)).toEqual([])
})

// Each row holds the case for the title, the step that ends the offer, and the expected status and
// text of the application. The interview is expected at 4 in both.
test.each([
  ['the person refuses', start.declineStart, 7, '已拒绝入职'],
  ['the company calls it off', start.abandonStart, 6, '入职已取消'],
])('if %s, the interview stays passed, and the application shows the refusal', (_, step, status, text) => {
  const { company, job, resume, application, interview } = met()
  // Both steps take the employment and a reason, so one call serves for either.
  step(start.inviteToStart(company, resume, terms, interview), '太远')
  expect([application.status, shownApplication(application).status_text, interview.status]).toEqual([status, text, 4])
  expect(shownInvitee(interview)).toMatchObject({ status: 4, employment_status: 5 })
  // Unlike an open offer, an ended one allows a new invitation. After that the old interview can't
  // be used for another offer.
  expect(invite(job, resume, meeting).status).toBe(0)
  expect(() => start.inviteToStart(company, resume, terms, interview)).toThrow(changed)
})

test('a company can still invite the applicants of a job that it has deleted', async () => {
  const { company, job, resume, application, interview } = met()
  // Ends the first interview, so that the request below asks for a new one.
  failInterview(interview)
  switchOff(job)
  deleteJob(job)
  const invitation = { ...meeting, address: '物流园', contact: '周经理', contact_phone: '13900000001' }
  // The application's id ties the new invitation to the existing application, whose status text is
  // checked below.
  const data = { ...invitation, job_id: job.id, apply_id: application.id, resume_id: resume.id, date: '2026-11-02', time: '9:00' }
  expect(await ask(company.owner, 'POST', 'dedozoda.job_interview/create_interview', data)).toMatchObject({ code: 1 })
  // The application still refers to the job object, so the job's name remains available after the
  // deletion.
  expect(shownApplication(application)).toMatchObject({ status_text: '已邀请面试', job: { job_name: '叉车司机' } })
})

test('a person can have only one offer from a company at a time', () => {
  const { company, resume } = met()
  // Made without an interview. Here a second offer is refused, whereas a repeated offer for the
  // same interview returns the existing employment.
  const dispatch = start.inviteToStart(company, resume, terms)
  expect(() => start.inviteToStart(company, resume, terms)).toThrow('已邀请该人才入职')
  // Declining clears the way for the next offer. Once that one is confirmed, the refusal names the
  // employment instead of a pending offer.
  start.declineStart(dispatch)
  const next = start.inviteToStart(company, resume, terms)
  start.acceptStart(next)
  start.confirmStart(next)
  expect(() => start.inviteToStart(company, resume, terms)).toThrow('该人才已在职')
})

test('a company sees neither what a person hides nor the resume of a deleted account', () => {
  const { company, person, resume, application } = met()
  // Unlocks first, so that the masking below can only come from the privacy settings.
  unlockContact(company, resume)
  expect(resumeFor(resume, company)).toMatchObject({
    personal: { mobile: '13800000900', education_level: { name: '大专' } },
    educations: [{}],
  })
  // Hiding takes precedence over an earlier unlock. The number keeps its first three and last four
  // digits: 138****0900.
  Object.assign(resume.privacy, { hide_mobile: 1, hide_education: 1 })
  const { personal, educations } = resumeFor(resume, company)
  expect([personal.mobile, personal.education_level, educations]).toEqual(['138****0900', undefined, []])
  // Searching the whole serialised object also catches copies in nested fields, such as the mobile
  // number under user.
  expect(JSON.stringify(shownApplicant(application))).not.toMatch(/13800000900|大专/)
  const { resume_action_num } = company.quota
  // The hidden number is checked before any quota is spent, so the failed attempt costs nothing.
  expect(() => unlockContact(company, resume)).toThrow('对方已隐藏手机号码')
  expect(company.quota.resume_action_num).toBe(resume_action_num)

  const deletion = askForDeletion(person)
  // An account with money in its wallet can't be deleted; the withdrawal below brings the balance
  // back to 0.
  addEntry(person, '10', '零工结算')
  expect(() => completeDeletion(deletion)).toThrow('该账号还有余额')
  addEntry(person, '-10', '提现')
  completeDeletion(deletion)
  // Deletion takes the resume off the list but doesn't destroy it. The applicant's view checks
  // that list, and therefore shows id 0 and no personal data.
  expect([resumes.includes(resume), resumeOf(person)]).toEqual([false, resume])
  expect(shownApplicant(application)).toMatchObject({ resume_id: 0, resume: { personal: {} } })
})

test('a company can read a hidden resume once the person has accepted its interview, until they block it', async () => {
  const { company, job } = met()
  // A second person is needed because the one from met has applied, which alone would let the
  // company read the resume.
  const person = addAccount({ group_id: 1, mobile: '13800000901' })
  const resume = resumeOf(person)
  resume.privacy.resume_status = 0
  // The invitation by itself gives no access, or a company could open any hidden resume by
  // inviting its owner.
  const interview = invite(job, resume, meeting)
  const read = () => ask(company.owner, 'GET', `dedozoda.resume/resume_detail?id=${resume.id}`)
  expect(await read()).toMatchObject({ code: 0, msg: '记录不存在' })
  acceptInvitation(interview)
  expect(await read()).toMatchObject({ code: 1, data: { resume: { id: resume.id } } })
  // Blocking ends the access that came from the accepted interview.
  resume.blocked.push(company)
  expect(await read()).toMatchObject({ code: 0, msg: '记录不存在' })
})

test('nobody can apply at a company that has deleted its account', () => {
  const { company, job } = met()
  // Deleting the company's account also closes its job and resets its certification, so a job kept
  // from before accepts nobody.
  completeDeletion(askForDeletion(company.owner))
  expect([job.status, company.audit_status]).toEqual([0, 0])
  expect(() => apply(addAccount({ group_id: 1, mobile: '' }), job)).toThrow('已停止招聘')
})

test('a company can’t invite a person who has blocked it while it filled in the invitation', async () => {
  const { company, job } = met()
  const person = addAccount({ group_id: 1, mobile: '13800000901' })
  fillIn(person, 887, ['', '陈晓雨', 27, '叉车司机', '大专', '1-3年', ''])
  const resume = resumeOf(person)
  // Replaces the outer meeting within this test, because the request takes date and time as
  // separate texts.
  const meeting = { date: '2026-12-30', time: '10:00', address: '一号仓', contact: '周经理', contact_phone: '13900000001' }
  const invited = { resume_id: resume.id, job_id: job.id, apply_id: '', ...meeting }
  // Sends the same data each time, so the block alone explains the different answers.
  const send = async () => (await ask(company.owner, 'POST', 'dedozoda.job_interview/create_interview', invited)).code
  resume.blocked = [company]
  expect(await send()).toBe(0)
  resume.blocked = []
  expect(await send()).toBe(1)
})
