import type { Task, WorkDay } from './task'
import type { Id, Maybe, Numeric } from './values'

/** A task that the worker is to be clocked in for today. */
export interface TodayTask {
  task_id: Id
  task_name?: string
  /** 0 to 3, as `task_status` of the task. */
  task_status?: Numeric
  task_status_text?: string
  work_start_time?: string
  work_end_time?: string
  address?: string
  /** None before the first punch of the day. */
  attendance?: Maybe<WorkDay>
}

/** One worker's day, as the employer sees it. */
export interface TaskWorker {
  name?: string
  avatar?: string
  total_days?: Numeric
  total_hours?: Numeric
  /** 正常, 迟到, 早退, 缺卡 or 未打卡 */
  status?: string
  clock_in?: string
  clock_out?: string
  /** Metres from the place of work. */
  clock_in_distance?: Numeric
  clock_out_distance?: Numeric
  clock_in_lat?: Numeric
  clock_in_lng?: Numeric
  clock_out_lat?: Numeric
  clock_out_lng?: Numeric
  /** Full addresses. */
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
        /** Offers of work that wait for a yes. */
        pending_confirm?: { enroll_id?: Id; task_name?: string }[]
      }
    }
    'dedozoda.task_attendance/punch': {
      verb: 'POST'
      /** A `PunchType`, where the phone is, and the picture taken there. */
      takes: { task_id: Id; type: 1 | 2; lng: number; lat: number; photo: string }
    }
    'dedozoda.task_attendance/task_workers': {
      verb: 'ASK'
      takes: { task_id?: Id; enroll_id?: Id }
      gives: { task?: Maybe<Task>; list?: TaskWorker[]; today?: string }
    }
  }
}
