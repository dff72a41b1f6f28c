import { shallowRef } from 'vue'
import type { Id, JobCategory } from '@/api'
import { listOf, recordIn, whole } from '@/api/values'
import { draftOf } from '@/records/posted-job'
import { core } from '@/services/core'
import { util } from '@/services/util'
import { useRecord } from './use-record'
import { useScreen } from './use-screen'

/**
 * The job posting that a company creates or edits, and the tree of job categories. Only `asked` decides whether the job is new, not
 * the id in the service's reply.
 */
export function useJobDraft(asked?: Id) {
  const id = whole(asked) || undefined
  const tree = shallowRef(listOf(core.getCache<JobCategory[]>('job_categories')))
  const {
    record: draft,
    hasFailed,
    load,
  } = useRecord(async () => {
    const categories = await util.getJobCategories()
    if (!categories) return
    tree.value = categories
    const reply = id
      ? await core.get({ url: 'dedozoda.job_manage/edit/id/:id', data: { id }, loading: false })
      : await core.get({ url: 'dedozoda.job_manage/add', loading: false })
    const job = recordIn(reply, 'job')
    return job && draftOf({ ...job, id })
  })
  useScreen().onShow(() => draft.value ?? load())
  return { tree, draft, hasFailed, load }
}
