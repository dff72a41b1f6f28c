import { shallowRef } from 'vue'
import type { Review, Takes } from '@/api'
import { isSameId, listOf, whole, type Loose } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

type Said = Omit<Takes<'dedozoda.unified_comment/add_comment', 'POST'>, 'source_type' | 'relation_id' | 'tags'> & {
  tags?: string
}

/**
 * What one side says of the other after work by the day: once, and for good. `exist` is what they have said already: null for
 * nothing, and undefined until that is known.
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

  async function say(said: Said): Promise<void> {
    if (!enrollId) return toast('参数错误')
    const data = { source_type: 'gig', relation_id: enrollId, tags: '', ...said } as const
    const reply = await core.post({ url: 'dedozoda.unified_comment/add_comment', data })
    // It may have been said before, or the answer was lost on its way.
    if (!reply) return loadExist()
    await tell(reply.msg || '评价成功，等待审核', '已提交')
    back()
  }
  return { exist, say }
}
