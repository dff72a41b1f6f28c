/** Invitations to an interview. Each step moves the application behind it too. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { ApplicationStatus, InterviewStatus } from '../../src/records/codes/hiring.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { applications, moveApplication, type Application } from './applications.ts'
import { momentText, seconds } from './clock.ts'
import { nameOf, shownCompany, spend, type Company } from './companies.ts'
import { areaNamed } from './dictionaries.ts'
import type { Employment } from './employments.ts'
import { jobCard, salaryText, type Job } from './jobs.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { nameOfPerson, type Resume } from './resumes.ts'

/** What the company's form says. */
interface InterviewForm {
  /** Seconds since the epoch. */
  interview_time: number
  address: string
  contact: string
  contact_phone: string
  contact_email: string
  notice: string
}

export interface Interview extends InterviewForm {
  id: number
  job: Job
  resume: Resume
  application?: Application
  status: Code<typeof InterviewStatus>
  /** What has come of it; the newest, where a start was called off. */
  employment?: Employment
  createtime: number
}
export const interviews: Interview[] = []
const newId = newIds()

export const interviewsOf = (person: Account) => interviews.filter(({ resume }) => resume.owner === person)
export const interviewsAt = (company: Company) => interviews.filter(({ job }) => job.company === company)

/** Still to be answered or to take place, or followed by a start that is. */
export const isUnderWay = ({ status, employment }: Interview): boolean =>
  isOneOf(status, InterviewStatus.invited, InterviewStatus.accepted) || employment?.status === EmploymentStatus.starting

/** Whoever works in a job is not asked to it again. */
const isOver = ({ status, employment }: Interview) =>
  isOneOf(status, InterviewStatus.declined, InterviewStatus.notPassed) ||
  isOneOf(employment?.status, EmploymentStatus.gone, EmploymentStatus.calledOff)

export function invite(job: Job, resume: Resume, form: InterviewForm): Interview {
  if (interviews.some((one) => one.resume === resume && one.job === job && !isOver(one)))
    throw new Refusal('已邀请过该人才面试', -1)
  spend(job.company, 'interview_num', new Refusal('面试邀请次数已用完', -1))
  const application = applications.find((one) => one.resume === resume && one.job === job)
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
  if (application) application.interview = interview
  moveApplication(application, ApplicationStatus.invited)
  notify(resume.owner, `${nameOf(job.company)}邀请您面试“${job.job_name}”`, {
    type: NoticeType.interviewInvitation,
    content: `${momentText(form.interview_time)}，${form.address}。请及时答复。`,
  })
  return interview
}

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
const answered = ({ job, resume }: Interview, text: string) =>
  notify(job.company.owner, `${nameOfPerson(resume)}${text}“${job.job_name}”的面试邀请`, {
    type: NoticeType.interviewAnswered,
  })

export function acceptInvitation(interview: Interview): void {
  move(interview, [InterviewStatus.invited], InterviewStatus.accepted, ApplicationStatus.invitationAccepted)
  answered(interview, '接受了')
}
export function declineInvitation(interview: Interview): void {
  move(interview, [InterviewStatus.invited], InterviewStatus.declined, ApplicationStatus.invitationDeclined)
  answered(interview, '拒绝了')
}
export function failInterview(interview: Interview): void {
  move(interview, [InterviewStatus.accepted], InterviewStatus.notPassed, ApplicationStatus.notPassed)
  notify(interview.resume.owner, `您未通过“${interview.job.job_name}”的面试`, { type: NoticeType.interviewResult })
}
/** Only the steps of the employment call these three. */
export const pass = (interview: Interview) =>
  move(interview, [InterviewStatus.accepted], InterviewStatus.hired, ApplicationStatus.hired)
/** Who has passed may be asked to start more than once, until they are invited anew. */
export function hire(interview: Interview): void {
  const { application, status } = interview
  if (status !== InterviewStatus.hired) return pass(interview)
  if (application && application.interview !== interview) throw new Refusal('面试状态已变化，请刷新')
  moveApplication(application, ApplicationStatus.hired)
}
export const declinePost = (interview: Interview | undefined) =>
  moveApplication(interview?.application, ApplicationStatus.postDeclined)

/** As a chat card shows it, for both sides as it stands now. */
export const interviewCard = (interview: Interview) => ({
  ...jobCard(interview.job),
  id: interview.id,
  interview_time: interview.interview_time,
  interview_address: interview.address,
  status: interview.status,
})

/** As the person reads it. */
export const shownInterview = (interview: Interview) => {
  const { id, job, status, createtime, interview_time, contact, contact_phone, address: at, notice } = interview
  const { lat, lng, address } = job.locations[0] ?? {}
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
