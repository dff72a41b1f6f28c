import { shallowRef } from 'vue'
import type { Review, Takes } from '@/api'
import { isSameId, listOf, whole, type Loose } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

type NewReview = Omit<Takes<'dedozoda.unified_comment/add_comment', 'POST'>, 'source_type' | 'relation_id' | 'tags'> & {
  tags?: string
}

/**
 * The review that one side of a gig writes about the other: only one, and it can't be changed. `exist` is the review that the user
 * has written already: null if there is none, undefined until that is known.
 */
export function useGigReview(enroll: Loose) {
  const { back, tell } = useScreen()
  const enrollId = whole(enroll)
  const exist = shallowRef<Review | null>()

  async function loadExist() {
    const data = { pagesize: 100 } as const
    const reply = await core.get({ url: 'dedozoda.unified_comment/my_comments', data, loading: false })
    const isAboutIt = ({ source_type, relation_id }: Review) => source_type === 'gig' && isSameId(relation_id, enrollId)
    exist.value = listOf(reply?.data.list).find(isAboutIt) ?? null
  }
  if (enrollId) void loadExist()
  else {
    exist.value = null
    toast('参数错误')
  }

  async function submitReview(review: NewReview): Promise<void> {
    if (!enrollId) return toast('参数错误')
    const data = { source_type: 'gig', relation_id: enrollId, tags: '', ...review } as const
    const reply = await core.post({ url: 'dedozoda.unified_comment/add_comment', data })
    // There may be a review already: from before, or from this request if its response was lost.
    if (!reply) return loadExist()
    await tell(reply.msg || '评价成功，等待审核', '已提交')
    back()
  }
  return { exist, submitReview }
}
