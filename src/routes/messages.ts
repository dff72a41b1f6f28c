/** Conversations and notices. */
import type { Id, NoticeStream } from '@/api'

export interface Messages {
  /** `chatQuery` of the records writes it. */
  'pagesA/chat': { query: { param: string } }
  'pagesA/chat_job': { query: { receive_user_id: Id } }
  'pagesA/notice_list': { query: { type: NoticeStream; group_id?: Id } }
}
