/** Job applications. From the interview invitation on, the interview and the employment set the application's status. */
import type { Code } from '../../src/api/index.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { ApplicationStatus } from '../../src/records/codes/hiring.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, seconds } from './clock.ts'
import { shownCompany, type Company } from './companies.ts'
import type { Interview } from './interviews.ts'
import { isOpen, shownJob, type Job } from './jobs.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { isReady, nameOfPerson, resumeOf, type Resume } from './resumes.ts'

export interface Application {
  id: number
  job: Job
  resume: Resume
  status: Code<typeof ApplicationStatus>
  /** Sent with an incomplete resume. */
  resume_incomplete: boolean
  /** The latest interview for this application. */
  interview?: Interview
  createtime: number
}
export const applications: Application[] = []
const newId = newIds()

/**
 * An application has no field for the applicant, so the resume's owner decides. Accounts are
 * compared as objects: a copy would match nothing.
 */
export const applicationsOf = (person: Account) => applications.filter(({ resume }) => resume.owner === person)
export const applicationsAt = (company: Company) => applications.filter(({ job }) => job.company === company)

/**
 * Counted by calendar date on the service's clock, so the full number is back at midnight, not 24
 * hours after the last use.
 */
const SKIPS_A_DAY = 3
/** How often the person can still apply today with an incomplete resume. */
const skipsLeft = (person: Account) =>
  SKIPS_A_DAY -
  applicationsOf(person).filter(
    ({ resume_incomplete, createtime }) => resume_incomplete && dateText(createtime) === dateText(seconds()),
  ).length

/**
 * Nothing is stored and nobody is notified until all checks have passed. A closed job or a
 * repeated application is refused before the resume matters, so the person isn't asked to complete
 * it in vain.
 */
export function apply(person: Account, job: Job, skips = false): Application {
  const resume = resumeOf(person)
  if (!isOpen(job)) throw new Refusal('该职位已停止招聘')
  // Ignores the status: a refused or declined application also blocks another one for the same
  // job.
  if (applicationsOf(person).some((application) => application.job === job)) throw new Refusal('您已投递过此职位', -3)
  // Stored as it is now. Completing the resume later doesn't give the skip back.
  const resume_incomplete = !isReady(resume)
  if (resume_incomplete) {
    // With two incomplete applications sent today, `left` is 1: a call without `skips` is refused
    // with code -1 and that number, and a repeat with `skips` goes through. After that `left` is
    // 0, and even `skips` doesn't help.
    const left = skipsLeft(person)
    if (left <= 0) throw new Refusal('今日投递次数已用完，请先完善简历', -2)
    if (!skips) throw new Refusal('您的简历还不完整', -1, { skip_apply_remain: left })
  }
  const application: Application = {
    id: newId(),
    job,
    resume,
    status: ApplicationStatus.waiting,
    resume_incomplete,
    createtime: seconds(),
  }
  // Added in front, so the filtered lists above are newest first too.
  applications.unshift(application)
  notify(job.company.owner, `${nameOfPerson(resume)}应聘了“${job.job_name}”`, {
    type: NoticeType.application,
    content: '请查看简历，合适的话邀请面试。',
  })
  return application
}

/**
 * Works only while the application is waiting, so it can't overwrite a status set by an interview,
 * and a second call doesn't notify the applicant again.
 */
export function refuseApplication(application: Application): void {
  if (application.status !== ApplicationStatus.waiting) throw new Refusal('应聘状态已变化，请刷新')
  application.status = ApplicationStatus.refused
  notify(application.resume.owner, `您应聘的“${application.job.job_name}”未通过筛选`, {
    type: NoticeType.applicationRefused,
    content: '感谢您的关注，可以看看其他适合您的职位。',
  })
}

/** Called only when the status of its interview or employment changes. */
export function moveApplication(application: Application | undefined, status: Code<typeof ApplicationStatus>): void {
  if (application) application.status = status
}

/**
 * One text per status. `shownApplication` replaces the text for `hired` if the employment was
 * called off; the status code it returns stays `hired`.
 */
const statusTexts = {
  [ApplicationStatus.waiting]: '待处理',
  [ApplicationStatus.refused]: '不合适',
  [ApplicationStatus.invited]: '已邀请面试',
  [ApplicationStatus.invitationDeclined]: '已拒绝面试',
  [ApplicationStatus.invitationAccepted]: '待面试',
  [ApplicationStatus.notPassed]: '面试未通过',
  [ApplicationStatus.hired]: '已录用',
  [ApplicationStatus.postDeclined]: '已拒绝入职',
}
/** The application as the applicant sees it. */
export const shownApplication = ({ id, job, status, interview, createtime }: Application) => ({
  id,
  job_id: job.id,
  status,
  status_text:
    status === ApplicationStatus.hired && interview?.employment?.status === EmploymentStatus.calledOff
      ? '入职已取消'
      : statusTexts[status],
  created_at: createtime,
  job: shownJob(job),
  enterpriseinfo: shownCompany(job.company),
})
