/** Interviews. Each step also updates the status of the application behind the interview. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { ApplicationStatus, InterviewStatus } from '../../src/records/codes/hiring.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { applications, moveApplication, type Application } from './applications.ts'
import { momentText, seconds } from './clock.ts'
import { nameOf, shownCompany, spendQuota, type Company } from './companies.ts'
import { areaNamed } from './dictionaries.ts'
import type { Employment } from './employments.ts'
import { jobCard, salaryText, type Job } from './jobs.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { nameOfPerson, type Resume } from './resumes.ts'

/** The company's invitation form. */
interface InterviewForm {
  /** Seconds since the epoch. */
  interview_time: number
  address: string
  contact: string
  contact_phone: string
  contact_email: string
  notice: string
}

/**
 * Ties a job to a resume and carries the form's fields as its own. Its status moves by the
 * functions below, which keep the application in step.
 */
export interface Interview extends InterviewForm {
  id: number
  job: Job
  resume: Resume
  /**
   * Missing if the person was invited without having applied for the job.
   */
  application?: Application
  status: Code<typeof InterviewStatus>
  /** The employment that it has led to; the latest, if an earlier one was called off. */
  employment?: Employment
  createtime: number
}
export const interviews: Interview[] = []
const newId = newIds()

/**
 * Finds interviews through the resume's owner, and the next function through the job's company;
 * the interview itself stores neither.
 */
export const interviewsOf = (person: Account) => interviews.filter(({ resume }) => resume.owner === person)
export const interviewsAt = (company: Company) => interviews.filter(({ job }) => job.company === company)

/** Whether the invitation, the interview or the onboarding after it is still pending. */
export const isUnderWay = ({ status, employment }: Interview): boolean =>
  isOneOf(status, InterviewStatus.invited, InterviewStatus.accepted) || employment?.status === EmploymentStatus.starting

/** Whether the person can be invited for the same job again. */
const isOver = ({ status, employment }: Interview) =>
  isOneOf(status, InterviewStatus.declined, InterviewStatus.notPassed) ||
  isOneOf(employment?.status, EmploymentStatus.gone, EmploymentStatus.calledOff)

/**
 * Creates the interview, links it with an application for the same job if there is one, and tells
 * the person. An earlier interview for the same job and resume blocks this until it has ended in a
 * refusal, a failure, or an employment that is over or called off.
 */
export function invite(job: Job, resume: Resume, form: InterviewForm): Interview {
  if (interviews.some((one) => one.resume === resume && one.job === job && !isOver(one)))
    throw new Refusal('已邀请过该人才面试', -1)
  // Stands after the duplicate check, so a repeated invitation doesn't use up the quota, and
  // before anything is stored.
  spendQuota(job.company, 'interview_num', new Refusal('面试邀请次数已用完', -1))
  const application = applications.find((one) => one.resume === resume && one.job === job)
  // The form is spread first, so the fields set here take precedence over it.
  const interview: Interview = {
    ...form,
    id: newId(),
    job,
    resume,
    application,
    status: InterviewStatus.invited,
    createtime: seconds(),
  }
  interviews.unshift(interview)
  // Points the application to its newest interview; hire compares with this link to notice a later
  // invitation.
  if (application) application.interview = interview
  moveApplication(application, ApplicationStatus.invited)
  notify(resume.owner, `${nameOf(job.company)}邀请您面试“${job.job_name}”`, {
    type: NoticeType.interviewInvitation,
    content: `${momentText(form.interview_time)}，${form.address}。请及时答复。`,
  })
  return interview
}

/**
 * The common step behind the answers and results. It checks the present status before it changes
 * anything, so an outdated page can't alter the interview or the application: declining after
 * accepting is refused, since accepted is not in the list of allowed statuses.
 */
function move(
  interview: Interview,
  from: Code<typeof InterviewStatus>[],
  status: Code<typeof InterviewStatus>,
  application: Code<typeof ApplicationStatus>,
): void {
  if (!from.includes(interview.status)) throw new Refusal('面试状态已变化，请刷新')
  interview.status = status
  moveApplication(interview.application, application)
}
/**
 * The text is the verb between the person's name and the job, such as "接受了".
 */
const notifyCompany = ({ job, resume }: Interview, text: string) =>
  notify(job.company.owner, `${nameOfPerson(resume)}${text}“${job.job_name}”的面试邀请`, {
    type: NoticeType.interviewAnswered,
  })

export function acceptInvitation(interview: Interview): void {
  // Comes before the notice, so that a refused step doesn't tell the company anything.
  move(interview, [InterviewStatus.invited], InterviewStatus.accepted, ApplicationStatus.invitationAccepted)
  notifyCompany(interview, '接受了')
}
export function declineInvitation(interview: Interview): void {
  move(interview, [InterviewStatus.invited], InterviewStatus.declined, ApplicationStatus.invitationDeclined)
  notifyCompany(interview, '拒绝了')
}
export function failInterview(interview: Interview): void {
  // An invitation has to be accepted before the interview can be failed.
  move(interview, [InterviewStatus.accepted], InterviewStatus.notPassed, ApplicationStatus.notPassed)
  notify(interview.resume.owner, `您未通过“${interview.job.job_name}”的面试`, { type: NoticeType.interviewResult })
}
/** `pass`, `hire` and `declinePost` are called only by the steps of an employment. */
export const pass = (interview: Interview) =>
  move(interview, [InterviewStatus.accepted], InterviewStatus.hired, ApplicationStatus.hired)
/** Marks the person as hired. Works again for another offer, unless there is a newer invitation. */
export function hire(interview: Interview): void {
  const { application, status } = interview
  // The first offer goes through pass, which refuses statuses other than accepted. What follows is
  // for an interview that has already led to an offer.
  if (status !== InterviewStatus.hired) return pass(interview)
  // Suppose an offer was called off and the person was invited again: the application now points
  // to the second interview. Hiring through the first one would overwrite the status that belongs
  // to the second, so it is refused.
  if (application && application.interview !== interview) throw new Refusal('面试状态已变化，请刷新')
  moveApplication(application, ApplicationStatus.hired)
}
/**
 * Changes the application and leaves the interview as hired, which lets hire work again for
 * another offer.
 */
export const declinePost = (interview: Interview | undefined) =>
  moveApplication(interview?.application, ApplicationStatus.postDeclined)

/** The interview as a chat card, with its current status. */
export const interviewCard = (interview: Interview) => ({
  ...jobCard(interview.job),
  id: interview.id,
  interview_time: interview.interview_time,
  interview_address: interview.address,
  status: interview.status,
})

/** The interview as the applicant sees it. */
export const shownInterview = (interview: Interview) => {
  // The interview's address gets another name here, because the next line takes the address of the
  // job's location.
  const { id, job, status, createtime, interview_time, contact, contact_phone, address: at, notice } = interview
  // A job without locations gives undefined for these three instead of failing.
  const { lat, lng, address } = job.locations[0] ?? {}
  // This is the place of the job, which may differ from the place of the interview; the result
  // carries both.
  const city = { ...areaNamed(job.city_id), lat, lng, address }
  return {
    id,
    status,
    createtime,
    interview_time,
    contact,
    contact_phone,
    notice,
    address: at,
    job_id: job.id,
    job: { job_name: job.job_name, salary_text: salaryText(job), city },
    enterpriseinfo: shownCompany(job.company),
  }
}
