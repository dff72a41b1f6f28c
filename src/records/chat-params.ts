/** Parameters of the chat screen. Callers pass the ones they know; the service supplies the others. */
import type { ChatMessageType, Id, Numeric } from '@/api'
import { readRecord } from '@/platform/address'

export interface ChatParams {
  receive_user_id: Id
  to_username?: string
  /** 0 or absent until the first message. */
  session_id?: Id
  /** Account types (`Group`) of the user and of the other party. */
  group_id?: Numeric | Id
  peer_group_id?: Numeric | Id
  peer_avatar?: string
  company_id?: Id
  resume_id?: Id
  /** 1 if the conversation had unread messages. */
  refresh_status?: 0 | 1
  /** Id of the record whose card starts a new conversation, and the card's message type. */
  content?: Id
  chat_type?: ChatMessageType
  /** The gig task that the conversation is about. */
  task_id?: Id
  scene?: 'task'
  sentence_scene?: 'task'
  sentence_role?: 'worker' | 'employer'
  is_customer_service?: boolean
  customer_service_description?: string
  /** Whether the user may apply for a job from this chat; only the service sets it. */
  can_apply?: boolean
}

/** The query for `open('pagesA/chat', …)`. */
export const chatQuery = (params: ChatParams) => ({ param: JSON.stringify(params) })

export const readChatParams = (param?: string): Partial<ChatParams> => readRecord(param)
