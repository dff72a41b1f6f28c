import { reactive, shallowRef, toRaw } from 'vue'
import type { Id, JobCategory } from '@/api'
import { listOf, recordIn, whole } from '@/api/values'
import { draftOf } from '@/records/posted-job'
import { refill } from '@/records/refill'
import type { JobDraft } from '@/routes/recruitment'
import { core } from '@/services/core'
import { util } from '@/services/util'
import { useRecord } from './use-record'
import { useScreen } from './use-screen'

const loadJob = (id: Id) => core.get({ url: 'dedozoda.job_manage/edit/id/:id', data: { id }, loading: false })
/** For each draft of an existing job: fills it in again without losing the user's changes. */
const fillers = new WeakMap<JobDraft, (job: JobDraft) => void>()
/**
 * Takes over what a colleague has changed in the job since the draft was loaded: saving the draft replaces the whole job. Resolves to
 * whether the job could be loaded.
 */
export async function takeChanges(draft: JobDraft): Promise<boolean> {
  const { id } = draft
  const take = fillers.get(toRaw(draft))
  if (!id || !take) return true
  const job = recordIn(await loadJob(id), 'job')
  if (job) take(draftOf({ ...job, id }))
  return !!job
}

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
    const reply = id ? await loadJob(id) : await core.get({ url: 'dedozoda.job_manage/add', loading: false })
    const job = recordIn(reply, 'job')
    if (!job) return job
    const loaded = draftOf({ ...job, id })
    if (id) fillers.set(loaded, refill(reactive(loaded)))
    return loaded
  })
  useScreen().onShow(() => draft.value ?? load())
  return { tree, draft, hasFailed, load }
}
