/** The platform's jobs by their kind, in three levels; only those of the third can be chosen. */
import type { Id, JobCategory } from '@/api'
import { byId, listOf } from '@/api/values'

export interface CategoryTreeProps {
  tree: readonly JobCategory[]
  /** The chosen one. That of a group only says what is shown first. */
  modelValue?: Id | null
  placeholder: string
  /** Said when a search finds nothing. */
  nothing: string
  /** The search looks at the names above a job, too, and shows them. */
  withPaths?: boolean
}

export interface FoundJob {
  job: JobCategory
  /** The place of its field of work in the tree. */
  field: number
  path: string
}

export const jobsIn = (tree: readonly JobCategory[]): FoundJob[] =>
  tree.flatMap((top, field) =>
    listOf(top.childlist).flatMap((group) =>
      listOf(group.childlist).map((job) => {
        const path = [top.category_name, group.category_name].filter(Boolean).join(' / ')
        return { job, field, path }
      }),
    ),
  )

/** What the screen hands on: nothing unless a job is chosen. */
export const jobWithId = (tree: readonly JobCategory[], id?: Id | null): JobCategory | undefined =>
  byId(
    jobsIn(tree).map(({ job }) => job),
    id,
  )

export function searchJobs(tree: readonly JobCategory[], keyword: string, withPaths: boolean): FoundJob[] {
  const needle = keyword.trim().toLowerCase()
  const isFound = ({ job, path }: FoundJob) =>
    [job.category_name, withPaths ? path : ''].some((name) => name.toLowerCase().includes(needle))
  return needle ? jobsIn(tree).filter(isFound) : []
}
