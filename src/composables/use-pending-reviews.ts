import type { PendingReview, ReviewSource } from '@/api'
import { listOf } from '@/api/values'
import { core } from '@/services/core'
import { usePagedList } from './use-paged-list'
import { useReturn } from './use-return'
import { useScreen } from './use-screen'

/** The reviews that the user can still write, of one kind or of all. The list reloads each time they come back to the screen. */
export function usePendingReviews(kind?: ReviewSource) {
  const { open } = useScreen()
  const list = usePagedList(() => core.ask({ url: 'dedozoda.unified_comment/pending_list', loading: false }), {
    rows: ({ list }) => listOf(list).filter(({ source_type }) => !kind || source_type === kind),
    // The service sends all records at once.
    pagesize: Infinity,
  })
  useReturn(list.renew)

  const goAppraise = ({ source_type, relation_id, target_name = '', employment_type = '' }: PendingReview) =>
    open('pages/user/appraise_unified', { source_type, relation_id, target_name, employment_type })
  return { list, goAppraise }
}
