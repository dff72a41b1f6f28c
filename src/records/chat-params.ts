/** What the chat screen is told of a conversation; its openers give what they know, and the service completes it. */
import type { ChatMessageType, Id, Numeric } from '@/api'
import { readRecord } from '@/platform/address'

export interface ChatParams {
  receive_user_id: Id
  to_username?: string
  /** 0 or none while the two have not talked yet. */
  session_id?: Id
  /** The own side in this conversation, and the other one's. */
  group_id?: Numeric | Id
  peer_group_id?: Numeric | Id
  peer_avatar?: string
  company_id?: Id
  resume_id?: Id
  /** 1 when something in it was unread. */
  refresh_status?: 0 | 1
  /** The id behind the card that a new conversation begins with, and its kind. */
  content?: Id
  chat_type?: ChatMessageType
  /** The gig task that it is about. */
  task_id?: Id
  scene?: 'task'
  sentence_scene?: 'task'
  sentence_role?: 'worker' | 'employer'
  is_customer_service?: boolean
  customer_service_description?: string
  /** Whether the person may apply from this chat; only the service says so. */
  can_apply?: boolean
}

/** For `open('pagesA/chat', …)`. */
export const chatQuery = (params: ChatParams) => ({ param: JSON.stringify(params) })

export const readChatParams = (param?: string): Partial<ChatParams> => readRecord(param)
