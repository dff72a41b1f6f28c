import type { Task, WorkDay } from './task'
import type { Id, Maybe, Numeric } from './values'

/** A gig for which the worker can clock in today. */
interface TodayTask {
  task_id: Id
  task_name?: string
  /** A `TaskStatus`. */
  task_status?: Numeric
  task_status_text?: string
  work_start_time?: string
  work_end_time?: string
  address?: string
  /** Missing until the worker has clocked in. */
  attendance?: Maybe<WorkDay>
}

/** The attendance of a gig worker today, as the employer sees it. */
export interface TaskWorker {
  name?: string
  avatar?: string
  /** The totals for the whole task. */
  total_days?: Numeric
  total_hours?: Numeric
  /** Display text: 正常, 迟到, 早退, 缺卡 or 未打卡 */
  status?: string
  /** `08:25` */
  clock_in?: string
  clock_out?: string
  /** The distance from the place of work in metres. */
  clock_in_distance?: Numeric
  clock_out_distance?: Numeric
  clock_in_lat?: Numeric
  clock_in_lng?: Numeric
  clock_out_lat?: Numeric
  clock_out_lng?: Numeric
  /** URLs. */
  clock_in_photo?: string
  clock_out_photo?: string
  work_hours?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.task_attendance/today_tasks': {
      verb: 'ASK'
      gives: {
        tasks?: TodayTask[]
        /** Offers of gigs that the worker has not answered. */
        pending_confirm?: { enroll_id?: Id; task_name?: string }[]
      }
    }
    'dedozoda.task_attendance/punch': {
      verb: 'POST'
      /** `type`: a `PunchType`. `lng` and `lat`: the phone's position */
      takes: { task_id: Id; type: 1 | 2; lng: number; lat: number; photo: string }
    }
    /** All workers of a task, which is given by its own id or by one of its enrolments. */
    'dedozoda.task_attendance/task_workers': {
      verb: 'ASK'
      takes: { task_id?: Id; enroll_id?: Id }
      gives: { task?: Maybe<Task>; list?: TaskWorker[]; today?: string }
    }
  }
}
