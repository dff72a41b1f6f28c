/** Handles the frames that the chat server sends. */
import type { ChatMessage, ChatUser, MessagePage, Numeric } from '@/api'
import { listOf, whole } from '@/api/values'
import { tell, toast } from '@/platform/dialogs'
import { top } from '@/platform/screens'
import { events } from '../events'
import { globalData } from '../global-data'
import { onReceive } from './connection'
import { fetchSysMessageCount, isListInSight, setChatUnread, setMessageBadge } from './counts'
import { acceptHistory, handleSessionList, hasNoTalk, takeSayToast } from './messages'

/**
 * The parsed JSON is taken for this type without a check, so handlers must expect missing or odd
 * data.
 */
interface Received {
  type: string
  /** 0: refused, 2: nothing to do, 1 or missing: success. */
  code?: number
  msg?: string
  data?: unknown
  group_id?: Numeric
  receiveuser?: ChatUser
}

const REFUSED = 0
const NOTHING_TO_DO = 2

/**
 * Text that isn't JSON, or is just null, is dropped silently.
 */
export function receive(message: string): void {
  const frame = readFrame(message)
  if (frame) handleMsg(frame)
}
// Runs on import. The connection has no handler for frames until this module is loaded.
onReceive(receive)

function readFrame(message: string): Received | undefined {
  try {
    return JSON.parse(message)
  } catch {
    return undefined
  }
}

function handleMsg(frame: Received): void {
  // The content isn't logged: it is private.
  console.info('ret', frame.type, frame.code)
  if (frame.code === NOTHING_TO_DO) return
  // Refusals never reach the handlers, so those needn't check for them. A type without a handler
  // is ignored.
  if (frame.code === REFUSED) handleRefusal(frame)
  else handlers[frame.type]?.(frame)
}

function handleRefusal({ type, msg, receiveuser }: Received): void {
  if (type === 'say') {
    // Taking the flag clears it: further refusals stay silent until the user sends again.
    if (takeSayToast()) toast(msg || '发送失败')
  } else if (type === 'msg_list' || type === 'msglist') {
    // A conversation that doesn't exist yet has an empty history. Other refusals are dropped, as
    // HTTP answers the same request.
    if (hasNoTalk(msg)) acceptHistory(null, receiveuser)
  } else void tell(msg || '网络错误')
}

const handlers: Record<string, (frame: Received) => void> = {
  login({ data }) {
    const { chat_memes, unread_num } = (data ?? {}) as {
      chat_memes?: typeof globalData.chat_config.emoList
      unread_num?: Numeric
    }
    globalData.chat_config.emoList = listOf(chat_memes)
    globalData.chat_config.chatUnread = whole(unread_num)
    void fetchSysMessageCount()
  },
  session_list: ({ data, group_id }) => handleSessionList(data, group_id),
  // Needs an explicit 1; here a missing code isn't enough.
  msg_list({ code, data, receiveuser }) {
    if (code === 1) acceptHistory(data as MessagePage, receiveuser)
  },
  new_msg({ data }) {
    if (top()?.route === 'pagesA/chat') events.emit('new_msg_callback', data as ChatMessage)
    else if (isListInSight()) events.emit('refresh_session')
    // Asks the service for the number instead of adding one, whichever screen is open.
    setMessageBadge()
  },
  // Raises the same event as a received message, which also confirms a sent message whose response
  // was lost.
  say: ({ data }) => events.emit('new_msg_callback', data as ChatMessage),
  message_count: ({ data }) => setChatUnread((data as { unread_num?: Numeric } | undefined)?.unread_num),
  sys_message() {
    void fetchSysMessageCount()
    events.emit('refresh_notice_count')
  },
  // Turns missing data into an empty object for the listeners.
  del_chat: ({ data }) => events.emit('del_chat', Object(data)),
  del_session: ({ data }) => events.emit('del_session', data as object),
}
