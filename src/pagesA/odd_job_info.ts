import type { Task } from '@/api'
import { placeOf } from '@/records/task'

const span = (from?: string, to?: string) => [from, to].filter(Boolean).join('至')
/** The days, and the hours of each. */
export const workTime = (task: Partial<Task>): string =>
  [span(task.work_start_date, task.work_end_date), span(task.work_start_time, task.work_end_time)].filter(Boolean).join(' ')

/** Where workers clock in, for the map. */
export const workPlace = (task: Partial<Task>) => ({
  lat: task.gps_lat,
  lng: task.gps_lng,
  address: task.gps_address || placeOf(task),
})
