import type { Task } from '@/api'
import { knownSpan, placeOf } from '@/records/task'

/** The dates of a task, and its daily working hours. */
export const workTime = (task: Partial<Task>): string =>
  [knownSpan(task.work_start_date, task.work_end_date, '至'), knownSpan(task.work_start_time, task.work_end_time, '至')]
    .filter(Boolean)
    .join(' ')

/** Where workers clock in, for the map. */
export const workPlace = (task: Partial<Task>) => ({
  lat: task.gps_lat,
  lng: task.gps_lng,
  address: task.gps_address || placeOf(task),
})
