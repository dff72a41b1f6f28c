/** Chats and notices. */
import type { Id, NoticeStream } from '@/api'

export interface Messages {
  /** `param`: `ChatParams` as JSON, made by `chatQuery` */
  'pagesA/chat': { query: { param: string } }
  'pagesA/chat_job': { query: { receive_user_id: Id } }
  'pagesA/notice_list': { query: { type: NoticeStream; group_id?: Id } }
}
