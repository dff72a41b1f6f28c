import type { PendingReview, ReviewSource } from '@/api'
import { listOf } from '@/api/values'
import { core } from '@/services/core'
import { usePagedList } from './use-paged-list'
import { useReturn } from './use-return'
import { useScreen } from './use-screen'

/** What the account can still say something of, by default of all kinds: up to date each time the person comes back. */
export function usePendingReviews(kind?: ReviewSource) {
  const { open } = useScreen()
  const list = usePagedList(() => core.ask({ url: 'dedozoda.unified_comment/pending_list', loading: false }), {
    rows: ({ list }) => listOf(list).filter(({ source_type }) => !kind || source_type === kind),
    // All of it comes at once.
    pagesize: Infinity,
  })
  useReturn(list.renew)

  const goAppraise = ({ source_type, relation_id, target_name = '', employment_type = '' }: PendingReview) =>
    open('pages/user/appraise_unified', { source_type, relation_id, target_name, employment_type })
  return { list, goAppraise }
}
