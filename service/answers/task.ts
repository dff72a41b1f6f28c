/*
 * Covers gig work for the worker and the employer: real-name checks, the worker's enrolments and
 * answers, and bookmarks. Face and manual checks both begin with `beginRealName`, and the two
 * status endpoints read the result back through `realNameOf`. Enrolments are found through `own`
 * for the worker, but through the task's employer for the details shown to the employer.
 */
import type { Account } from '../records/accounts.ts'
import { gigWorkers, shownGigWorker } from '../records/gig-workers.ts'
import { favouritesOf } from '../records/marks.ts'
import { answerInvitation, answerOffer, enrolments, enrolmentsOf, shownEnrolment, shownTask, tasks } from '../records/tasks.ts'
import { beginRealName, realNameOf } from '../records/real-names.ts'
import { dateText, seconds, timeText } from '../records/clock.ts'
import { resumeOf } from '../records/resumes.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

answer('GET, POST', 'dedozoda.task/get_auth_info', (_, { me }) => {
  const { status, stage, form, time, refuse_reason } = realNameOf(me)
  // Before a form has been submitted there is nothing to take apart, so the status goes out alone.
  if (!form) return { status }
  // The form's names differ from those in the answer: `username` goes out as `realname`, `idcard`
  // as `id_card` and `mobile` as `phone`. Other fields pass through unchanged.
  const { username: realname, idcard: id_card, mobile: phone, ...rest } = form
  const auth_time = `${dateText(time)} ${timeText(time)}`
  return { status, auth_status: stage, info: { realname, id_card, phone, ...rest, auth_time, refuse_reason } }
})
answer('POST', 'dedozoda.task/start_face_auth', (form, { me, origin }) => {
  // The flow id goes out twice: inside the address of the face check, and by itself as `flow_id`.
  const { flow } = beginRealName(me, form, 'INIT')
  return { auth_url: `${origin}/esign/face?flow=${flow}`, flow_id: flow }
})
answer('POST', 'dedozoda.task/face_auth_status', (_, { me }) => {
  const { stage, status } = realNameOf(me)
  // `auth_status` carries the stage, and `status` the overall state, as in `get_auth_info`.
  return { auth_status: stage, status }
})
answer('POST', 'dedozoda.task/submit_manual_auth', (form, { me }) => {
  // Both sides of the card are required before the check begins, so a refused form changes
  // nothing.
  if (!form.id_card_front || !form.id_card_back) throw new Refusal('请上传身份证正反面照片')
  beginRealName(me, form, 'MANUAL')
})

answer('GET', 'dedozoda.task/task_enroll_list', (query, { me }) => page(enrolmentsOf(me).map(shownEnrolment), query))
/**
 * Compares account objects, not ids. The answers below go through it, so that workers can respond
 * only to their own enrolments.
 */
const own = (id: string, me: Account) => find(enrolments, id, ({ worker }) => worker === me)
answer('POST', 'dedozoda.task/respond_invite', ({ enroll_id, action }, { me }) =>
  answerInvitation(own(enroll_id, me), action === 'accept'),
)
// Hiring has an endpoint for each answer, where an invitation has one with an `action`; any action
// but `accept` declines.
answer('POST', 'dedozoda.task/confirm_hire', ({ enroll_id }, { me }) => answerOffer(own(enroll_id, me), true))
answer('POST', 'dedozoda.task/reject_hire', ({ enroll_id }, { me }) => answerOffer(own(enroll_id, me), false))

answer('POST', 'dedozoda.task/get_enroll_info', ({ enroll_id }, { me }) => {
  // Here the caller must be the employer of the task, not the worker.
  const { task, worker } = find(enrolments, enroll_id, ({ task }) => task.employer === me)
  // Who has arrived works today.
  const day = dateText(seconds())
  // `||` rather than `??`, so that an empty real name also falls back to the nickname.
  const worker_name = resumeOf(worker).personal.realname || worker.nickname
  return { work_start_date: day, work_end_date: day, worker_name, worker_avatar: worker.avatar, task_name: task.name }
})

// The two bookmark lists differ in what they hold: tasks here, gig workers in the next.
answer('GET', 'dedozoda.task/fav_list', (query, { me }) => page(favouritesOf(me, tasks).map(shownTask), query))
answer('GET', 'dedozoda.task/resume_fav_list', (query, { me }) => page(favouritesOf(me, gigWorkers).map(shownGigWorker), query))
