/*
 * Moves interviews from one status to the next and lists a person's interviews by status. One
 * endpoint serves both sides: the requested status decides who may ask for it and which function
 * from `steps` carries it out.
 */
import { passInterview } from '../records/employments.ts'
import {
  acceptInvitation,
  declineInvitation,
  failInterview,
  interviews,
  interviewsOf,
  shownInterview,
  type Interview,
} from '../records/interviews.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

const steps: Record<string, (interview: Interview) => void> = {
  1: declineInvitation,
  2: acceptInvitation,
  3: failInterview,
  4: passInterview,
}
/** The first two are the person's, the others the company's. */
answer('POST', 'dedozoda.job_interview/multi_status/interview_id/:interview_id', ({ interview_id, status }, { me }) => {
  // For status 2 the résumé's owner must be the caller, for status 4 the owner of the job's
  // company.
  const isPersons = Number(status) < 3
  const interview = find(interviews, interview_id, ({ resume, job }) => (isPersons ? resume : job.company).owner === me)
  const step = steps[status]
  if (!step) throw new Refusal('面试状态不正确')
  step(interview)
  // Read after the step, which may have changed it.
  return { status: interview.status }
})

answer('GET', 'dedozoda.job_interview/personal_list', ({ status, ...query }, { me }) => {
  // A missing `status` becomes NaN, which equals nothing, so the list is then empty.
  const wanted = interviewsOf(me).filter((interview) => interview.status === Number(status))
  return page(wanted.map(shownInterview), query).data
})
// Statuses without interviews are counted too, so each tab has a number, if only 0.
answer('GET', 'dedozoda.job_interview/personal_list_count', (_, { me }) =>
  Object.fromEntries(
    [0, 1, 2, 3, 4].map((status) => [`tab_${status}`, interviewsOf(me).filter((one) => one.status === status).length]),
  ),
)
