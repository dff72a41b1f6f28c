import { shallowRef } from 'vue'
import type { Id, JobCategory } from '@/api'
import { listOf, whole } from '@/api/values'
import { draftOf } from '@/records/posted-job'
import { core } from '@/tamsi/core'
import { util } from '@/tamsi/util'
import { useRecord } from './use-record'
import { useScreen } from './use-screen'

/** The job that a company begins to write, or goes on with, and the kinds of work among which it stands. */
export function useJobDraft(id?: Id) {
  const tree = shallowRef(listOf(core.getCache<JobCategory[]>('job_categories')))
  const {
    record: draft,
    hasFailed,
    load,
  } = useRecord(async () => {
    const categories = await util.getJobCategories()
    if (!categories) return
    tree.value = categories
    const reply = whole(id)
      ? await core.get({ url: 'dedozoda.job_manage/edit/id/:id', data: { id: whole(id) }, loading: false })
      : await core.get({ url: 'dedozoda.job_manage/add', loading: false })
    return reply?.data.job && draftOf(reply.data.job)
  })
  useScreen().onShow(() => draft.value ?? load())
  return { tree, draft, hasFailed, load }
}
