/** What people have told the platform about a job or a gig task that seems wrong to them. */
import type { Account } from './accounts.ts'
import { newIds } from './lists.ts'

interface Report {
  id: number
  by: Account
  /** What is reported, and its id. */
  kind: 'job' | 'task'
  about: number
  /** Of the platform's list of reasons. */
  type: number
  content: string
  contact: string
  /** Joined by commas. */
  images: string
}
export const reports: Report[] = []
const newId = newIds()

export const report = (told: Omit<Report, 'id'>) => void reports.unshift({ id: newId(), ...told })
export const closeReport = (done: Report) => void reports.splice(reports.indexOf(done), 1)
