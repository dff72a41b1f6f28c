/** Users' reports about jobs and gig tasks. */
import type { Account } from './accounts.ts'
import { newIds } from './lists.ts'

interface Report {
  id: number
  by: Account
  /** Kind and id of the reported record. */
  kind: 'job' | 'task'
  about: number
  /** Id of a reason in `dictionaries.job_inform_types`. */
  type: number
  content: string
  contact: string
  /** Paths, separated by commas. */
  images: string
}
export const reports: Report[] = []
const newId = newIds()

export const report = (form: Omit<Report, 'id'>) => void reports.unshift({ id: newId(), ...form })
export const closeReport = (done: Report) => void reports.splice(reports.indexOf(done), 1)
