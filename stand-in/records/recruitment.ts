/** Resumes, applicants and invitees as a company sees them. */
import type { Applicant, Candidate, Invitee } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { InterviewStatus } from '../../src/records/codes/hiring.ts'
import { Refusal } from '../refusal.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { applications, type Application } from './applications.ts'
import { companyOf, nameOf, spendQuota, type Company } from './companies.ts'
import { interviews, isUnderWay, type Interview } from './interviews.ts'
import type { Job } from './jobs.ts'
import { isPublic, resumes, shownPersonal, shownResume, type Resume } from './resumes.ts'

/** The resumes whose contact details a company has unlocked. */
const unlocked = new Map<Company, Set<Resume>>()
const isUnlocked = (company: Company | undefined, resume: Resume) => !!company && !!unlocked.get(company)?.has(resume)

/** Unlocks the contact details. Uses one unit of the company's quota the first time. */
export function unlockContact(company: Company, resume: Resume): void {
  if (resume.privacy.hide_mobile) throw new Refusal('对方已隐藏手机号码')
  if (isUnlocked(company, resume)) return
  spendQuota(company, 'resume_action_num', new Refusal('查看联系方式次数已用完'))
  unlocked.set(company, (unlocked.get(company) ?? new Set()).add(resume))
}

export const hasApplied = (company: Company | undefined, resume: Resume) =>
  applications.some((one) => one.resume === resume && one.job.company === company)
/** Whether the person has applied to the company, or accepted its invitation to an interview and not blocked it. */
const isCandidate = (company: Company | undefined, resume: Resume) =>
  hasApplied(company, resume) ||
  interviews.some(
    (one) =>
      one.resume === resume &&
      one.job.company === company &&
      !resume.blocked.includes(one.job.company) &&
      isOneOf(one.status, InterviewStatus.accepted, InterviewStatus.notPassed, InterviewStatus.hired),
  )
/** The company that reads a resume; undefined for persons and guests. */
export const readerOf = (me: Account | undefined) => (me?.group_id === Group.company ? companyOf(me) : undefined)
/** A person who has blocked the company, or hides the resume, is visible only to companies whose candidate they are. */
export const mayRead = (me: Account | undefined) => (resume: Resume) =>
  resume.owner === me || isPublic(resume, me) || isCandidate(readerOf(me), resume)
export const isInvited = (company: Company | undefined, resume: Resume) =>
  interviews.some((one) => one.resume === resume && one.job.company === company && isUnderWay(one))

/** Personal data as others see it: contact details masked until unlocked, and without what the person hides. */
export function personalFor(resume: Resume, company?: Company) {
  const personal = shownPersonal(resume)
  const { hide_mobile, hide_education } = resume.privacy
  const mobile = personal.mobile || resume.owner.mobile
  const masked = { mobile: `${mobile.slice(0, 3)}****${mobile.slice(-4)}`, email: '' }
  return {
    ...personal,
    mobile,
    ...((hide_mobile || !isUnlocked(company, resume)) && masked),
    education_level_id: hide_education ? 0 : personal.education_level_id,
    education_level: hide_education ? undefined : personal.education_level,
  }
}
/** The phone number for an employer who wants to hire the person. A hidden one is masked until both have agreed. */
export const numberFor = (resume: Resume, hasAgreed = false) =>
  resume.privacy.hide_mobile && !hasAgreed ? personalFor(resume).mobile : resume.owner.mobile
export function resumeFor(resume: Resume, company?: Company) {
  const shown = shownResume(resume)
  return {
    ...shown,
    educations: resume.privacy.hide_education ? [] : shown.educations,
    resume_files: undefined,
    personal: personalFor(resume, company),
    user_id: resume.owner.id,
    user: { nickname: resume.owner.nickname },
  }
}

function shownCandidate(job: Job, resume: Resume, interview?: Interview): Omit<Written<Candidate>, 'id'> {
  const { employment } = interview ?? {}
  const shown = resumeFor(resume, job.company)
  return {
    user_id: resume.owner.id,
    // The resume of a deleted account is hidden.
    ...(resumes.includes(resume)
      ? { resume_id: resume.id, resume: { ...shown, user: { mobile: shown.personal.mobile } } }
      : { resume_id: 0, resume: { personal: {} } }),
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

export function shownApplicant(application: Application): Written<Applicant> {
  const { id, job, resume, status, interview, createtime, resume_incomplete } = application
  const interview_id = interview?.id ?? 0
  return { ...shownCandidate(job, resume, interview), id, status, createtime, resume_incomplete, interview_id }
}
export function shownInvitee(interview: Interview): Written<Invitee> {
  const { id, job, resume, status, createtime, interview_time } = interview
  return { ...shownCandidate(job, resume, interview), id, status, createtime, interview_time, job_id: job.id }
}
