/** Conversations and notices. */
import type { Id, NoticeStream } from '@/api'

export interface Messages {
  'pagesA/notice_list': { query: { type: NoticeStream; group_id?: Id } }
}
