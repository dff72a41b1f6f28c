import type { Named, Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** Another account, as chats show it. */
export interface ChatUser {
  id: Id
  avatar?: string
  nickname?: string
  display_name?: string
  /** Their side, beside a history. */
  peer_group_id?: Numeric
}

/** A `MessageType`. */
export type ChatMessageType = 1 | 2 | 3 | 4 | 5 | 6

/** What a card shows: a job; with an invitation, the interview too; or a resume. */
export interface ChatCard {
  /** The job, but on an invitation the interview, and the job in `job_id`. */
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
  /** A `Group`; 0 or empty when the service does not say. */
  from_group_id?: Numeric
  to_group_id?: Numeric
  company_id?: Id
  type: Numeric
  /** The text, the picture's address, or the id behind a card. */
  message: string
  message_text?: Maybe<ChatCard>
  job_id?: Id
  resume_id?: Id
  /** Seconds since the epoch, and the same as it is shown. */
  createtime: Numeric
  createtime_text?: string
  senduser?: ChatUser
}

export interface Conversation {
  id: Id
  session_id?: Id
  send_user_id: Id
  receive_user_id: Id
  send_group_id?: Numeric
  receive_group_id?: Numeric
  senduser?: ChatUser
  receiveuser?: ChatUser
  /** The other party, where the service works it out. */
  peer_user_id?: Id
  peer_group_id?: Numeric
  peer_display_name?: string
  company_id?: Id
  resume_id?: Id
  unread_num?: Numeric
  updatetime_text?: string
  newmsg?: ChatMessage
}

/** A page of messages, the newest first. */
export interface MessagePage extends Page<ChatMessage> {
  total?: Numeric
}

/** An account of the platform that answers questions. */
export interface CustomerService {
  enabled: Switch
  user_id: Id
  group_id?: Numeric
  name?: string
  avatar?: string
  /** What it can be asked. */
  tip?: string
  /** When and how it can be reached. */
  description?: string
}

interface Whose {
  receive_user_id: Id
  session_id: Id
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
        group_id?: Numeric
      }
    }
    'dedozoda.chat/msg_list': {
      verb: 'GET'
      takes: Whose & { page: number; peer_group_id: Id }
      gives: { list?: MessagePage | ChatMessage[]; receiveuser?: ChatUser | null }
    }
    'dedozoda.chat/say': {
      verb: 'POST'
      takes: Whose & { content: string; chat_type: ChatMessageType; peer_group_id: Id }
      gives: ChatMessage & { duplicate?: Switch }
    }
    'dedozoda.chat/setread': { verb: 'POST'; takes: Whose }
    'dedozoda.chat/message_count': { verb: 'GET'; takes: { group_id: Id }; gives: { unread_num?: Numeric } }
    'dedozoda.chat/session_delete': { verb: 'POST'; takes: Whose; gives: { session_id?: Id; session_ids?: Id[] } }
    /** Several accounts, or a single one. */
    'dedozoda.chat/customer_service': {
      verb: 'GET'
      gives: Partial<CustomerService> & { services?: CustomerService[] }
    }
  }
}
