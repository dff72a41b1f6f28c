import type { Named, Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A participant of a conversation. */
export interface ChatUser {
  id: Id
  avatar?: string
  nickname?: string
  display_name?: string
  /** The participant's `Group`; only in the response of `chat/msg_list`. */
  peer_group_id?: Numeric
}

/** A `MessageType`. */
export type ChatMessageType = 1 | 2 | 3 | 4 | 5 | 6

/** The content of a card in a chat: a job, an interview invitation for a job, or a resume. */
export interface ChatCard {
  /** The job's id. For an invitation it is the interview's, and the job's is in `job_id`. */
  id?: Id
  job_id?: Id
  name?: string
  salary?: string
  education_level?: string
  work_experience?: string
  benefits?: Named[]
  company_logo?: string
  company_name?: string
  city?: string
  district?: string
  interview_time?: Numeric
  interview_address?: string
  /** An `InterviewStatus`. */
  status?: Numeric | 1 | 2
  resume_id?: Id
}

export interface ChatMessage {
  id: Id
  session_id: Id
  from_uid: Id
  to_uid: Id
  /** The `Group` of the sender and of the recipient; 0 or empty if unknown. */
  from_group_id?: Numeric
  to_group_id?: Numeric
  company_id?: Id
  /** A `MessageType`. */
  type: Numeric
  /** The text, the URL of the picture, or the id of the card's record. */
  message: string
  /** The content of a card. */
  message_text?: Maybe<ChatCard>
  job_id?: Id
  resume_id?: Id
  createtime: Numeric
  createtime_text?: string
  senduser?: ChatUser
}

/** A conversation in the list. "Send" and "receive" tell who has started it. */
export interface Conversation {
  id: Id
  /** The same as `id`. */
  session_id?: Id
  send_user_id: Id
  receive_user_id: Id
  send_group_id?: Numeric
  receive_group_id?: Numeric
  senduser?: ChatUser
  receiveuser?: ChatUser
  /** The other participant, if the service sends them. */
  peer_user_id?: Id
  peer_group_id?: Numeric
  peer_display_name?: string
  company_id?: Id
  resume_id?: Id
  unread_num?: Numeric
  updatetime_text?: string
  /** The newest message. */
  newmsg?: ChatMessage
}

/** A page of messages, newest first. */
export interface MessagePage extends Page<ChatMessage> {
  total?: Numeric
}

/** A customer service account of the platform. */
export interface CustomerService {
  enabled: Switch
  user_id: Id
  group_id?: Numeric
  name?: string
  avatar?: string
  /** A short hint, such as the office hours. */
  tip?: string
  /** A longer text about when and how to reach the service. */
  description?: string
}

/** Identifies a conversation, by its id or by the other participant. */
interface ConversationKey {
  /** The other participant. */
  receive_user_id: Id
  /** 0 if unknown. */
  session_id: Id
  /** The user's own `Group`. */
  group_id: Id
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.chat/session_list': {
      verb: 'GET'
      takes: { page?: number; pagesize?: number; group_id?: Id }
      gives: {
        list?: Conversation[]
        data?: Conversation[]
        /** The number of conversations on all pages, and the size of a page, which the service may limit. */
        total?: Numeric
        per_page?: Numeric
        group_id?: Numeric
      }
    }
    'dedozoda.chat/msg_list': {
      verb: 'GET'
      takes: ConversationKey & { page: number; peer_group_id: Id }
      gives: { list?: MessagePage | ChatMessage[]; receiveuser?: ChatUser | null }
    }
    /** Sends a message. `duplicate`: the service has received it before */
    'dedozoda.chat/say': {
      verb: 'POST'
      takes: ConversationKey & { content: string; chat_type: ChatMessageType; peer_group_id: Id }
      gives: ChatMessage & { duplicate?: Switch }
    }
    'dedozoda.chat/setread': { verb: 'POST'; takes: ConversationKey }
    /** The number of unread messages. */
    'dedozoda.chat/message_count': { verb: 'GET'; takes: { group_id: Id }; gives: { unread_num?: Numeric } }
    'dedozoda.chat/session_delete': { verb: 'POST'; takes: ConversationKey; gives: { session_id?: Id; session_ids?: Id[] } }
    /** A list of accounts in `services`, or a single account as `data` itself. */
    'dedozoda.chat/customer_service': {
      verb: 'GET'
      gives: Partial<CustomerService> & { services?: CustomerService[] }
    }
  }
}
