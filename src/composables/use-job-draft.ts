import { reactive, shallowRef } from 'vue'
import type { Id, JobCategory } from '@/api'
import { listOf, recordIn, whole } from '@/api/values'
import { draftOf } from '@/records/posted-job'
import { refill } from '@/records/refill'
import type { JobDraft } from '@/routes/recruitment'
import { core } from '@/services/core'
import { util } from '@/services/util'
import { useRecord } from './use-record'
import { useScreen } from './use-screen'

async function loadDraft(id?: Id) {
  const reply = id
    ? await core.get({ url: 'dedozoda.job_manage/edit/id/:id', data: { id }, loading: false })
    : await core.get({ url: 'dedozoda.job_manage/add', loading: false })
  const job = recordIn(reply, 'job')
  return job && reactive(draftOf({ ...job, id }))
}
/** For each draft of an existing job, what `refill` has returned: the draft is loaded on one screen, and sent on the next. */
const fillers = new WeakMap<JobDraft, (job: JobDraft) => void>()
/** Loads the job of a draft again, if it has one. */
export async function reloadDraft(draft: JobDraft): Promise<void> {
  const fillForm = fillers.get(draft)
  const stored = fillForm && (await loadDraft(draft.id))
  if (stored) fillForm(stored)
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
    const loaded = await loadDraft(id)
    if (id && loaded) fillers.set(loaded, refill(loaded))
    return loaded
  })
  useScreen().onShow(() => draft.value ?? load())
  return { tree, draft, hasFailed, load }
}
