/** The platform's job categories, a tree with three levels; only those of the third level, the jobs, can be chosen. */
import type { Id, JobCategory } from '@/api'
import { byId, listOf } from '@/api/values'

export interface CategoryTreeProps {
  tree: readonly JobCategory[]
  /** Id of the chosen job. The id of a second-level category only decides what is shown first. */
  modelValue?: Id | null
  placeholder: string
  /** Text when a search finds nothing. */
  nothing: string
  /** Searches the names of the categories above a job, too, and shows them. */
  withPaths?: boolean
}

export interface FoundJob {
  job: JobCategory
  /** Index of its top-level category in the tree. */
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

/** The job with this id; undefined for a category above the third level. */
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
