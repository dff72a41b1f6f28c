/** Events that screens and services send each other. Shared state is in `globalData`. */
import type { ChatMessage, City, Company, Conversation, Id, KeptJob, KnownTalent, PostedJob, Userinfo } from '@/api'
import { createChannel } from '@/platform/channel'
import type { History } from './chat/history'

/** Constants for event names. */
export const Events = {
  UserLogin: 'userLogin',
  UserLogout: 'userLogout',
  UserinfoUpdate: 'userinfoUpdate',
  UcenterInfoCompleteChange: 'ucenterInfoCompleteChange',
  CurrentCityChange: 'currentCityChange',
  JobCreate: 'jobCreate',
  JobUpdate: 'jobUpdate',
  ResumeFavAdd: 'resumeFavAdd',
  ResumeFavRemove: 'resumeFavRemove',
  JobFavAdd: 'JobFavAdd',
  JobFavRemove: 'JobFavRemove',
  CompanyFavRemove: 'companyFavRemove',
  CompanyFavAdd: 'companyFavAdd',
  ClearMessageCount: 'clearMessageCount',
  RefreshUserCenter: 'refreshUserCenter',
} as const

type Entry = { id: Id }

/** The payload of each event. */
interface Payloads {
  userLogin: Userinfo
  userLogout: undefined
  userinfoUpdate: Userinfo
  /** The resume's completion in per cent. */
  ucenterInfoCompleteChange: number
  currentCityChange: City
  jobCreate: PostedJob
  jobUpdate: PostedJob
  resumeFavAdd: { resume: KnownTalent }
  resumeFavRemove: { resume: Entry }
  JobFavAdd: { job: KeptJob }
  JobFavRemove: { job: Entry }
  companyFavRemove: { company: Entry }
  companyFavAdd: { company: Company }
  /** How many notices were just read. */
  clearMessageCount: number
  refreshUserCenter: undefined
  /** The chat socket is open. */
  ws_open: undefined
  new_msg_callback: ChatMessage
  /** A chat message was saved, although the user has been told that sending failed. */
  saved_unanswered: { receive_user_id: Id; content: string }
  /** The list of conversations is out of date. */
  refresh_session: undefined
  refresh_notice_count: undefined
  /** A message was recalled. */
  del_chat: { id?: Id }
  del_session: { session_id?: Id; session_ids?: Id[]; receive_user_id?: Id }
  session_list_callback: { data: Conversation[]; group_id?: string }
  msg_list_callback: History
  /** Completing the quick resume has also sent the application for this job. */
  quickResumeApplied: { jobId: Id }
}

export const events = createChannel<Payloads>()
