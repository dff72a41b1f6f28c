/** Conversations and their messages: the requests of the chat screens. Responses arrive as events. */
import type { ChatMessage, ChatMessageType, ChatUser, Conversation, Gives, Id, MessagePage, Takes } from '@/api'
import { isOn, isSameId, listOf, text, whole } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { pause } from '@/platform/tasks'
import { MessageType } from '@/records/codes/chat'
import { getSessionId } from '@/records/conversation'
import { events } from '../events'
import { globalData } from '../global-data'
import { cdnurl } from '../view'
import { connectSocket, currentGroupId, currentIdentity, isSocketOpen, wsSend } from './connection'
import { fetchMessageCountHttp } from './counts'
import { handleMsgList, messagesIn } from './history'
import { chatRequest } from './http'

interface SendOptions {
  /** Set for a message that the user has just sent: if the server refuses it over the socket, a toast shows the reason. */
  userAction?: boolean
}

let _expectSayToast = false
/** Whether a refusal concerns a message that the user has just sent. Resets itself, so that one toast is shown. */
export function takeSayToast(): boolean {
  const expected = _expectSayToast
  _expectSayToast = false
  return expected
}

type SayData = Takes<'dedozoda.chat/say'>
/** A message that was sent, but isn't confirmed as saved yet. */
interface Attempt {
  /** Sender, receiver and content: the same text sent again has the same key. */
  key: string
  data: SayData
  /** Id of the newest known message when it was sent: the saved copy has a higher one. */
  before: number
  /** The user has been told that sending failed. */
  hasFailed: boolean
  saved?: ChatMessage
}
const attempts = new Set<Attempt>()
/** Id of the newest message that the service has delivered. */
let newest = 0

const isSavedCopy = ({ id, from_uid, to_uid, type, message }: ChatMessage, { data, before }: Attempt): boolean =>
  whole(id) > before &&
  isSameId(from_uid, globalData.userinfo?.id) &&
  isSameId(to_uid, data.receive_user_id) &&
  whole(type) === data.chat_type &&
  cdnurl(message) === cdnurl(data.content)

/** Takes note of a message from the service, and of the attempt that it confirms. */
function noteMessage(message: ChatMessage): void {
  const id = whole(message.id)
  newest = Math.max(newest, id)
  // Of several attempts with the same text it confirms the last one. The others wait for a newer message.
  const candidates = [...attempts].filter((attempt) => isSavedCopy(message, attempt))
  const attempt = candidates.pop()
  for (const other of candidates) other.before = id
  if (!attempt) return
  attempts.delete(attempt)
  attempt.saved = message
  if (attempt.hasFailed) events.emit('saved_unanswered', attempt.data)
}
events.on('new_msg_callback', noteMessage)
/** Conversations with a loaded history. In others, an old message may be newer than `newest`, and pass for the one just sent. */
const loadedHistories = new Set<string>()
const conversationKey = (receiver: Id) => `${currentIdentity()} ${receiver}`
function noteHistory(receiver: Id, history: Parameters<typeof messagesIn>[0]): void {
  loadedHistories.add(conversationKey(receiver))
  for (const message of [...messagesIn(history)].reverse()) noteMessage(message)
}

/** Settles when the previous message has been sent or has failed. */
let lastSend: Promise<unknown> = Promise.resolve()

/**
 * Sends a message, once those before it are done. A saved message comes back as the event `new_msg_callback`. Resolves to whether
 * it was saved; a lost response doesn't make it appear twice.
 */
export async function sendMessage(
  receive_user_id: Id,
  content: Id,
  chat_type: ChatMessageType = MessageType.text,
  peer_group_id: Id = '',
  group_id: Id = '',
  session_id: Id = 0,
  { userAction = false }: SendOptions = {},
): Promise<boolean> {
  _expectSayToast ||= userAction
  const fail = (reason: string) => {
    toast(reason)
    return false
  }
  const identity = currentIdentity()
  if (!identity) return fail('请先登录')
  const data = {
    receive_user_id,
    content: text(content),
    chat_type,
    group_id: group_id || currentGroupId(),
    peer_group_id,
    session_id: session_id || 0,
  }
  if (!isSocketOpen()) connectSocket()
  const key = [globalData.userinfo?.id, data.group_id, receive_user_id, chat_type, content].join()
  // Sending the same text after a failure is a retry of that message.
  const earlier = [...attempts].find((one) => one.hasFailed && one.key === key)
  const attempt: Attempt = earlier ?? { key, data, before: 0, hasFailed: false }
  attempt.hasFailed = false
  async function sayUnlessSaved(): ReturnType<typeof sayOnce> {
    // Another account has signed in meanwhile.
    if (identity !== currentIdentity()) return
    // An unknown earlier message with the same text could pass for the saved copy of this one.
    if (!attempt.saved && !(await isDistinguishable(attempt))) return
    if (attempt.saved) return { code: 1, data: attempt.saved }
    attempt.before = newest
    attempts.delete(attempt)
    attempts.add(attempt)
    return sayOnce(data)
  }
  const saying = lastSend.then(async (): ReturnType<typeof sayOnce> => {
    let reply = await sayUnlessSaved()
    if (!reply) {
      await pause(400)
      reply = await sayUnlessSaved()
    }
    if (reply?.code === 1) {
      if (reply.data) noteMessage(reply.data)
      attempts.delete(attempt)
    } else if (attempt.saved) return { code: 1, data: attempt.saved }
    else attempt.hasFailed = true
    return reply
  })
  lastSend = saying.catch(() => {})
  const reply = await saying
  if (identity !== currentIdentity()) return false
  if (!reply) return fail('发送失败，请检查网络')
  if (reply.code !== 1) return fail(reply.msg || '发送失败')
  if (isOn(reply.data?.duplicate)) events.emit('refresh_session')
  else if (reply.data) events.emit('new_msg_callback', reply.data)
  return true
}
const sayOnce = (data: SayData) => chatRequest('POST', 'dedozoda.chat/say', data, true)
/** Whether all messages are known that could be mistaken for the saved copy of this one; loads the history if needed. */
async function isDistinguishable({ key, data }: Attempt): Promise<boolean> {
  const { receive_user_id, session_id, group_id, peer_group_id } = data
  const isInDoubt = [...attempts].some((one) => one.key === key)
  if (!isInDoubt && loadedHistories.has(conversationKey(receive_user_id))) return true
  const query = { receive_user_id, session_id, group_id, peer_group_id, page: 1 }
  const reply = await chatRequest('GET', 'dedozoda.chat/msg_list', query)
  const isLoaded = reply?.code === 1 || hasNoTalk(reply?.msg)
  if (isLoaded) noteHistory(receive_user_id, reply?.data?.list)
  return isLoaded || (!!reply && !isInDoubt)
}

let listRequests = 0
/** The number of the request whose list was delivered last: the response to an earlier request is out of date. */
let delivered = 0
/** Loads all of the user's conversations as a person or as a company (`group_id`), from the given page on. */
export async function requestSessionList({
  page = 1,
  pagesize = 50,
  group_id = currentGroupId(),
}: Takes<'dedozoda.chat/session_list'> = {}): Promise<void> {
  const request = ++listRequests
  const all: Conversation[] = []
  for (let isLast = false; !isLast; page++) {
    const reply = await chatRequest('GET', 'dedozoda.chat/session_list', { page, pagesize, group_id })
    if (reply?.code !== 1 || request < delivered) return
    const found: Partial<Gives<'dedozoda.chat/session_list'>> = reply.data ?? {}
    const rows = listOf([found.list, found.data].find(Array.isArray))
    // A new message moves its conversation to the top, and pushes another one onto the next page.
    const known = new Set(all.map(getSessionId))
    const added = rows.filter((session) => !known.has(getSessionId(session)))
    all.push(...added)
    const isComplete = whole(found.total) ? all.length >= whole(found.total) : rows.length < (whole(found.per_page) || pagesize)
    isLast = isComplete || !added.length
    if (!isLast) continue
    delivered = request
    handleSessionList(all, text(found.group_id) || group_id)
  }
}

/** Accepts a plain list, a page with the list as `data`, or an object whose values are the conversations. */
export function handleSessionList(list: unknown, group_id?: unknown): void {
  if (typeof list !== 'object' || !list) return
  const page = (Array.isArray(list) ? { data: list } : list) as { data?: unknown }
  if (typeof page.data !== 'object' || !page.data) return
  const data = (Array.isArray(page.data) ? page.data : Object.values(page.data).filter(Boolean)) as Conversation[]
  events.emit('session_list_callback', { data, group_id: text(group_id) || undefined })
}

/**
 * The latest history request. HTTP and the socket both answer it: after an answer with messages, others are dropped. Only the HTTP
 * response still replaces a frame, which may answer an earlier request, and lack the newest messages.
 */
let historyRequest: { identity: string; receiver: string; isAnswered: boolean; hasMessages: boolean } | undefined

export function get_msg_list(
  receive_user_id: Id = '',
  page = 1,
  session_id: Id = 0,
  group_id: Id = currentGroupId(),
  peer_group_id: Id = '',
): void {
  if (!currentIdentity()) return toast('请先登录')
  const query = { receive_user_id, page, session_id, group_id, peer_group_id }
  const request = { identity: currentIdentity(), receiver: text(receive_user_id), isAnswered: false, hasMessages: false }
  historyRequest = request
  void chatRequest('GET', 'dedozoda.chat/msg_list', query).then((reply) => {
    if (reply?.code !== 1 || historyRequest !== request) return
    if (messagesIn(reply.data?.list).length) request.hasMessages = false
    acceptHistory(reply.data?.list, reply.data?.receiveuser)
  })
  const overSocket = () => wsSend({ type: 'msglist', ...query })
  if (isSocketOpen()) return overSocket()
  connectSocket()
  setTimeout(
    () => historyRequest === request && request.identity === currentIdentity() && !request.isAnswered && overSocket(),
    800,
  )
}

/** Whether a refusal means that the conversation doesn't exist yet. */
export const hasNoTalk = (reason = ''): boolean => /会话不存在|会话创建失败/.test(reason)

/** Passes a history on to the screens, unless it answers an older request, or comes after one with messages. */
export function acceptHistory(page?: MessagePage | ChatMessage[] | null, receiveuser?: ChatUser | null): void {
  const isOther = historyRequest?.receiver && receiveuser?.id && !isSameId(receiveuser.id, historyRequest.receiver)
  if (!historyRequest || historyRequest.identity !== currentIdentity() || historyRequest.hasMessages || isOther) return
  historyRequest.isAnswered = true
  noteHistory(historyRequest.receiver, page)
  const history = handleMsgList(page, receiveuser)
  historyRequest.hasMessages = !!history.data.length
  events.emit('msg_list_callback', { ...history, asked_user_id: historyRequest.receiver })
}

/** Marks a conversation as read. */
export function setRead(receive_user_id: Id = '', session_id: Id = 0, group_id: Id = currentGroupId()): boolean {
  if (!receive_user_id && !whole(session_id)) return false
  const whose = { receive_user_id, session_id, group_id }
  if (isSocketOpen()) wsSend({ type: 'setread', ...whose })
  void chatRequest('POST', 'dedozoda.chat/setread', whose).then((reply) => {
    if (reply?.code === 1) void fetchMessageCountHttp()
  })
  return true
}

interface Deleted {
  session_id: Id
  session_ids: Id[]
  receive_user_id: Id
  group_id: Id
}

/** Deletes a conversation for the user only. Resolves to what was deleted; to undefined after a failure, with a toast. */
export async function deleteSession(
  receive_user_id: Id,
  group_id: Id = currentGroupId(),
  session_id: Id = 0,
): Promise<Deleted | undefined> {
  if (!receive_user_id || !whole(session_id) || !currentIdentity()) return
  const reply = await chatRequest('POST', 'dedozoda.chat/session_delete', { receive_user_id, group_id, session_id })
  if (reply?.code !== 1) return void toast(reply ? reply.msg || '删除失败' : '删除失败，请检查网络')
  const id = reply.data?.session_id ?? session_id
  const ids = reply.data?.session_ids
  return { session_id: id, session_ids: ids?.length ? ids : [id], receive_user_id, group_id }
}
