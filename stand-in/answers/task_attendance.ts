/*
 * Lets gig workers clock in and out and shows the result to them and their employer. The worker's
 * task list and the punch both rely on `atWork`, so the listed tasks are the ones that accept a
 * punch. A punch is added to the `days` of the enrolment, from which `shownDay` and `summaryOf`
 * build what either side sees.
 */
import { isOneOf, isSameId } from '../../src/api/values.ts'
import { EnrollStatus } from '../../src/records/codes/gigs.ts'
import { PunchType } from '../../src/records/codes/work.ts'
import { pictureAt } from '../outside/pictures.ts'
import type { Account } from '../records/accounts.ts'
import { dateText, seconds } from '../records/clock.ts'
import { enrolments, enrolmentsIn, enrolmentsOf, workerNameIn, shownTask, tasks } from '../records/tasks.ts'
import { clockIn, clockOut, currentDay, requirePresence, shownDay, summaryOf } from '../records/work-days.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'

/** The enrolments for which the worker can clock in or out now. */
const atWork = (me: Account) =>
  enrolmentsOf(me).filter(
    ({ status, days, task }) =>
      status === EnrollStatus.working || (status === EnrollStatus.finishing && !!currentDay(days, task)),
  )
// Offers that wait for the worker's answer aren't work yet, so they are listed separately.
answer('ASK', 'dedozoda.task_attendance/today_tasks', (_, { me }) => ({
  tasks: atWork(me).map(({ task, days }) => {
    const { id: task_id, name: task_name, task_status, work_start_time, work_end_time, address } = task
    const day = currentDay(days, task)
    // Stays undefined as long as there is no current day.
    const attendance = day && shownDay(day, task)
    return { task_id, task_name, task_status, task_status_text: '进行中', work_start_time, work_end_time, address, attendance }
  }),
  pending_confirm: enrolmentsOf(me)
    .filter(({ status }) => status === EnrollStatus.offered)
    .map(({ id, task }) => ({ enroll_id: id, task_name: task.name })),
}))
answer('POST', 'dedozoda.task_attendance/punch', ({ task_id, type, lng, lat, photo }, { me }) => {
  const place = atWork(me).find(({ task }) => isSameId(task.id, task_id))
  // The employer may have finished the task before the end of the day.
  if (!place) throw new Refusal('任务已结束，不用再打卡')
  const { days, task } = place
  // Every type other than `PunchType.in` clocks out.
  const clock = Number(type) === PunchType.in ? clockIn : clockOut
  const punch = { lat: Number(lat), lng: Number(lng), photo }
  // Has to come before the punch is recorded, so that a refusal leaves `days` unchanged.
  requirePresence(punch, task)
  clock(days, punch, task)
})

/** All workers of a task. The request names the task or one of its enrolments. */
answer('ASK', 'dedozoda.task_attendance/task_workers', ({ task_id, enroll_id }, { me, origin }) => {
  const isMine = ({ employer }: { employer: object }) => employer === me
  // A missing `task_id` gives NaN or 0, and then the enrolment leads to the task. Both ways
  // require the caller to be its employer.
  const task = Number(task_id) ? find(tasks, task_id, isMine) : find(enrolments, enroll_id, ({ task }) => isMine(task)).task
  const list = enrolmentsIn(task)
    .filter(({ status }) => isOneOf(status, EnrollStatus.working, EnrollStatus.finishing, EnrollStatus.done, EnrollStatus.paid))
    .map((enrolment) => {
      const { worker, days } = enrolment
      // Without a current day the worker is still listed, with the text for not clocked in, 0
      // hours and no punch data. The totals don't depend on it, as they come from all days.
      const day = currentDay(days, task)
      const { total_days, total_hours } = summaryOf(days, task)
      const shown = day && shownDay(day, task)
      return {
        name: workerNameIn(enrolment),
        avatar: worker.avatar,
        total_days,
        total_hours,
        status: shown?.status_text ?? '未打卡',
        clock_in: shown?.clock_in,
        clock_out: shown?.clock_out,
        work_hours: shown?.work_hours ?? 0,
        clock_in_distance: day?.in?.distance,
        clock_in_lat: day?.in?.lat,
        clock_in_lng: day?.in?.lng,
        clock_out_distance: day?.out?.distance,
        clock_out_lat: day?.out?.lat,
        clock_out_lng: day?.out?.lng,
        clock_in_photo: day?.in && pictureAt(origin, day.in.photo),
        clock_out_photo: day?.out && pictureAt(origin, day.out.photo),
      }
    })
  return { task: shownTask(task), list, today: dateText(seconds()) }
})
