/** What a company sees of the people whom it may hire. */
import type { Applicant, Candidate, Invitee } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { ApplicationStatus, InterviewStatus } from '../../src/records/codes/hiring.ts'
import { Refusal } from '../refusal.ts'
import type { Written } from '../written.ts'
import { applications, type Application } from './applications.ts'
import { nameOf, spend, type Company } from './companies.ts'
import { employmentFrom } from './employments.ts'
import { interviews, type Interview } from './interviews.ts'
import type { Job } from './jobs.ts'
import { shownResume, type Resume } from './resumes.ts'

/** Whose number a company knows. */
const unlocked = new Map<Company, Set<Resume>>()
const isKnown = (company: Company | undefined, resume: Resume) => !!company && !!unlocked.get(company)?.has(resume)

/** Costs one contact of the package, the first time. */
export function unlockContact(company: Company, resume: Resume): void {
  if (isKnown(company, resume)) return
  spend(company, 'resume_action_num', new Refusal('查看联系方式次数已用完'))
  unlocked.set(company, (unlocked.get(company) ?? new Set()).add(resume))
}

export const hasApplied = (company: Company | undefined, resume: Resume) =>
  applications.some((one) => one.resume === resume && one.job.company === company)
export const isInvited = (company: Company | undefined, resume: Resume) =>
  interviews.some(
    (one) =>
      one.resume === resume &&
      one.job.company === company &&
      isOneOf(one.status, InterviewStatus.invited, InterviewStatus.accepted),
  )

/** A resume as somebody else reads it: how to reach the person costs something. */
export function resumeFor(resume: Resume, company?: Company) {
  const { personal, ...rest } = shownResume(resume)
  const mobile = personal.mobile || resume.owner.mobile
  const contact = isKnown(company, resume)
    ? { mobile, email: personal.email }
    : { mobile: `${mobile.slice(0, 3)}****${mobile.slice(-4)}`, email: '' }
  return {
    ...rest,
    resume_files: undefined,
    personal: { ...personal, ...contact },
    user_id: resume.owner.id,
    user: { nickname: resume.owner.nickname },
  }
}

function shownCandidate(job: Job, resume: Resume, interview?: Interview): Omit<Written<Candidate>, 'id'> {
  const employment = interview && employmentFrom(interview)
  return {
    user_id: resume.owner.id,
    resume_id: resume.id,
    resume: { ...resumeFor(resume, job.company), user: { mobile: resume.owner.mobile } },
    job: {
      id: job.id,
      job_name: job.job_name,
      type: job.type,
      salary_type: job.salary_type,
      salary_min: job.salary_min,
      salary_max: job.salary_max,
      company_id: job.company.id,
      company_name: nameOf(job.company),
    },
    employment_id: employment?.id ?? 0,
    employment_status: employment?.status ?? null,
    employment_user_accept: employment?.user_accept ?? 0,
  }
}

/** For the company somebody is hired as soon as they are asked to start; for the person, once they have. */
const asHired = (employment_id: unknown, status: number, meeting: number, hired: number) =>
  employment_id && status === meeting ? hired : status

export function shownApplicant(application: Application): Written<Applicant> {
  const { id, job, resume, status, createtime, resume_incomplete } = application
  const interview = interviews.find((one) => one.application === application)
  const candidate = shownCandidate(job, resume, interview)
  const interview_id = interview?.id ?? 0
  return {
    ...candidate,
    id,
    createtime,
    resume_incomplete,
    interview_id,
    status: asHired(candidate.employment_id, status, ApplicationStatus.invitationAccepted, ApplicationStatus.hired),
  }
}
export function shownInvitee(interview: Interview): Written<Invitee> {
  const { id, job, resume, status, createtime, interview_time } = interview
  const candidate = shownCandidate(job, resume, interview)
  return {
    ...candidate,
    id,
    createtime,
    interview_time,
    job_id: job.id,
    status: asHired(candidate.employment_id, status, InterviewStatus.accepted, InterviewStatus.hired),
  }
}
