/*
 * Takes an interview from the invitation to its outcome and lists interviews for both sides. A
 * company invites someone on the basis of an application or one of its jobs; the person answers,
 * and the company then decides. Passing the interview can lead to an employment, whose state is
 * sent along with the new status.
 */
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { InterviewStatus } from '../../src/records/codes/hiring.ts'
import { applications, applicationsAt } from '../records/applications.ts'
import { companyOf } from '../records/companies.ts'
import { employmentFrom, passInterview } from '../records/employments.ts'
import {
  acceptInvitation,
  declineInvitation,
  failInterview,
  interviews,
  interviewsAt,
  interviewsOf,
  invite,
  shownInterview,
  type Interview,
} from '../records/interviews.ts'
import { jobs, type Job } from '../records/jobs.ts'
import { mayRead, shownInvitee } from '../records/recruitment.ts'
import { resumes } from '../records/resumes.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

/**
 * Holds the only statuses that a request can set. Each step gets the whole interview and changes
 * the record itself, returning nothing.
 */
const steps: Record<string, (interview: Interview) => void> = {
  [InterviewStatus.declined]: declineInvitation,
  [InterviewStatus.accepted]: acceptInvitation,
  [InterviewStatus.notPassed]: failInterview,
  [InterviewStatus.hired]: passInterview,
}
/** The person accepts or declines the invitation; the company passes or fails the interview. */
answer('POST', 'dedozoda.job_interview/multi_status/interview_id/:interview_id', ({ interview_id, status }, { me }) => {
  // Relies on the order of the codes: those below `notPassed` are the person's to set, the rest
  // the company's.
  const isPersons = Number(status) < InterviewStatus.notPassed
  // The side chosen above decides whose record must belong to the account, so neither side can
  // take the other's step.
  const interview = find(interviews, interview_id, ({ resume, job }) => (isPersons ? resume : job.company).owner === me)
  const step = steps[status]
  if (!step) throw new Refusal('面试状态不正确')
  step(interview)
  // Looked up after the step, so that the reply shows the state which the step has led to. Without
  // an employment, zeros and the starting status fill in.
  const employment = employmentFrom(interview)
  return {
    status: interview.status,
    employment_id: employment?.id ?? 0,
    employment_status: employment?.status ?? EmploymentStatus.starting,
    employment_user_accept: employment?.user_accept ?? 0,
    employment_onboard_step: Number(!!employment?.entry_date),
  }
})

answer('GET', 'dedozoda.job_interview/personal_list', ({ status, ...query }, { me }) => {
  const wanted = interviewsOf(me).filter((interview) => interview.status === Number(status))
  return page(wanted.map(shownInterview), query).data
})
// All five tabs get a figure, also when it is 0, unlike in `recruit_count`.
answer('GET', 'dedozoda.job_interview/personal_list_count', (_, { me }) =>
  Object.fromEntries(
    [0, 1, 2, 3, 4].map((status) => [`tab_${status}`, interviewsOf(me).filter((one) => one.status === status).length]),
  ),
)

answer('GET', 'dedozoda.job_interview/company_list', ({ status, ...query }, { me }) => {
  const wanted = interviewsAt(companyOf(me)).filter((one) => status === undefined || one.status === Number(status))
  return page(wanted.map(shownInvitee), query)
})
// Same path as above but for the other kind of request: it returns a single interview, wrapped as
// a page of one so that the reply has the same shape.
answer('ASK', 'dedozoda.job_interview/company_list', ({ interview_id }, { me }) =>
  page([shownInvitee(find(interviews, interview_id, ({ job }) => job.company.owner === me))], {}),
)
answer('GET', 'dedozoda.job_interview/recruit_count', (_, { me }) => {
  const company = companyOf(me)
  // `total` counts interviews only, not applications. Statuses that don't occur have no key: two
  // interviews with status 1 give `total` 2 and `interview_1` 2, and nothing for the others.
  const counts: Record<string, number> = { total: interviewsAt(company).length }
  const count = (name: string) => (counts[name] = (counts[name] ?? 0) + 1)
  for (const { status } of applicationsAt(company)) count(`apply_${status}`)
  for (const { status } of interviewsAt(company)) count(`interview_${status}`)
  return counts
})

answer('POST', 'dedozoda.job_interview/create_interview', ({ resume_id, apply_id, job_id, date, time, ...form }, { me }) => {
  // Applies to both ways of finding the job, by application or by id, so a company can invite only
  // for its own.
  const isOwn = ({ company }: Job) => company.owner === me
  // Applicants can be invited even if their job has been deleted meanwhile.
  const job = apply_id ? find(applications, apply_id, ({ job }) => isOwn(job)).job : find(jobs, job_id, isOwn)
  // Pads the hour, as '9:30' isn't valid in this date format but '09:30' is. The time counts as
  // local and is stored in seconds. A bad date gives NaN, which the next check refuses together
  // with missing fields.
  const interview_time = new Date(`${date}T${time.padStart(5, '0')}`).getTime() / 1000
  if (!interview_time || !form.address || !form.contact || !form.contact_phone) throw new Refusal('请填写完整的面试信息')
  const { address, contact, contact_phone, contact_email, notice } = form
  // The résumé must also be one that this account may read.
  const interview = invite(job, find(resumes, resume_id, mayRead(me)), {
    interview_time,
    address,
    contact,
    contact_phone,
    contact_email,
    notice,
  })
  return { interview: { id: interview.id } }
})
