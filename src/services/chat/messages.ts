/** Conversations and their messages: what the chat screens ask for and send. Answers come as events. */
import type { ChatMessage, ChatMessageType, ChatUser, Conversation, Gives, Id, MessagePage, Takes } from '@/api'
import { isOn, isSameId, text, whole } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { pause } from '@/platform/tasks'
import { MessageType } from '@/records/codes/chat'
import { events } from '../events'
import { globalData } from '../global-data'
import { cdnurl } from '../view'
import { connectSocket, currentGroupId, currentIdentity, isSocketOpen, wsSend } from './connection'
import { fetchMessageCountHttp } from './counts'
import { handleMsgList, messagesIn } from './history'
import { ask } from './http'

interface SendOptions {
  /** The person has just sent it, and is to know when the server refuses it. */
  userAction?: boolean
}

let _expectSayToast = false
/** Whether the next refusal concerns a message that the person has just sent. */
export function takeSayToast(): boolean {
  const expected = _expectSayToast
  _expectSayToast = false
  return expected
}

type Said = Takes<'dedozoda.chat/say'>
/** A message that has gone out, until the service tells of it. */
interface Attempt {
  /** Who said it, and what. */
  key: string
  data: Said
  /** The newest message before it. */
  before: number
  /** The person was told so. */
  hasFailed: boolean
  saved?: ChatMessage
}
const attempts = new Set<Attempt>()
/** The newest message that the service has told of. */
let newest = 0

const isSaved = ({ id, from_uid, to_uid, type, message }: ChatMessage, { data, before }: Attempt): boolean =>
  whole(id) > before &&
  isSameId(from_uid, globalData.userinfo?.id) &&
  isSameId(to_uid, data.receive_user_id) &&
  whole(type) === data.chat_type &&
  cdnurl(message) === cdnurl(data.content)

function hearOf(message: ChatMessage): void {
  const id = whole(message.id)
  newest = Math.max(newest, id)
  // Of several with the same words it is the last that went out, and none of the others.
  const meant = [...attempts].filter((attempt) => isSaved(message, attempt))
  const attempt = meant.pop()
  for (const other of meant) other.before = id
  if (!attempt) return
  attempts.delete(attempt)
  attempt.saved = message
  if (attempt.hasFailed) events.emit('saved_unanswered', attempt.data)
}
events.on('new_msg_callback', hearOf)
/** With whom one's history has come. With others, an old message may be newer than all that is known. */
const heard = new Set<string>()
const talkWith = (receiver: Id) => `${currentIdentity()} ${receiver}`
function hear(receiver: Id, history: Parameters<typeof messagesIn>[0]): void {
  heard.add(talkWith(receiver))
  for (const message of [...messagesIn(history)].reverse()) hearOf(message)
}

/** Settled once the last message has gone out, or has failed. */
let last: Promise<unknown> = Promise.resolve()

/** Sends one message after the other; each comes back as `new_msg_callback` once it is saved. Resolves to whether it is. */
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
  // Whoever says again what has failed means the same message.
  const earlier = [...attempts].find((one) => one.hasFailed && one.key === key)
  const attempt: Attempt = earlier ?? { key, data, before: 0, hasFailed: false }
  attempt.hasFailed = false
  async function sayUnlessSaved(): ReturnType<typeof sayOnce> {
    // Whoever has signed in meanwhile does not say it.
    if (identity !== currentIdentity()) return
    // What could not be told from an earlier message of the same words isn't said.
    if (!attempt.saved && !(await isClear(attempt))) return
    if (attempt.saved) return { code: 1, data: attempt.saved }
    attempt.before = newest
    attempts.delete(attempt)
    attempts.add(attempt)
    return sayOnce(data)
  }
  const saying = last.then(async (): ReturnType<typeof sayOnce> => {
    let reply = await sayUnlessSaved()
    if (!reply) {
      await pause(400)
      reply = await sayUnlessSaved()
    }
    if (reply?.code === 1) {
      if (reply.data) hearOf(reply.data)
      attempts.delete(attempt)
    } else if (attempt.saved) return { code: 1, data: attempt.saved }
    else attempt.hasFailed = true
    return reply
  })
  last = saying.catch(() => {})
  const reply = await saying
  if (identity !== currentIdentity()) return false
  if (!reply) return fail('发送失败，请检查网络')
  if (reply.code !== 1) return fail(reply.msg || '发送失败')
  if (isOn(reply.data?.duplicate)) events.emit('refresh_session')
  else if (reply.data) events.emit('new_msg_callback', reply.data)
  return true
}
const sayOnce = (data: Said) => ask('POST', 'dedozoda.chat/say', data, true)
/** Whether all is known that might be taken for it: what was said before, and what of the same words had no answer. */
async function isClear({ key, data }: Attempt): Promise<boolean> {
  const { receive_user_id, session_id, group_id, peer_group_id } = data
  const isInDoubt = [...attempts].some((one) => one.key === key)
  if (!isInDoubt && heard.has(talkWith(receive_user_id))) return true
  const query = { receive_user_id, session_id, group_id, peer_group_id, page: 1 }
  const reply = await ask('GET', 'dedozoda.chat/msg_list', query)
  const isTold = reply?.code === 1 || hasNoTalk(reply?.msg)
  if (isTold) hear(receive_user_id, reply?.data?.list)
  return isTold || (!!reply && !isInDoubt)
}

/** Asks for the conversations of one side. */
export async function requestSessionList({
  page = 1,
  pagesize = 50,
  group_id = currentGroupId(),
}: Takes<'dedozoda.chat/session_list'> = {}): Promise<void> {
  const reply = await ask('GET', 'dedozoda.chat/session_list', { page, pagesize, group_id })
  if (reply?.code !== 1) return
  const found: Partial<Gives<'dedozoda.chat/session_list'>> = reply.data ?? {}
  const data = [found.list, found.data].find(Array.isArray) ?? []
  handleSessionList(data, text(found.group_id) || group_id)
}

/** The list comes bare, as the `data` of a page, or as a record whose values are the conversations. */
export function handleSessionList(list: unknown, group_id?: unknown): void {
  if (typeof list !== 'object' || !list) return
  const page = (Array.isArray(list) ? { data: list } : list) as { data?: unknown }
  if (typeof page.data !== 'object' || !page.data) return
  const data = (Array.isArray(page.data) ? page.data : Object.values(page.data).filter(Boolean)) as Conversation[]
  events.emit('session_list_callback', { data, group_id: text(group_id) || undefined })
}

/** The newest request for a history. Its answers come both ways, and the first that holds messages is the last to count. */
let asked: { identity: string; receiver: string; isAnswered: boolean; hasMessages: boolean } | undefined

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
  asked = request
  void ask('GET', 'dedozoda.chat/msg_list', query).then((reply) => {
    if (reply?.code === 1 && asked === request) acceptHistory(reply.data?.list, reply.data?.receiveuser)
  })
  const overSocket = () => wsSend({ type: 'msglist', ...query })
  if (isSocketOpen()) return overSocket()
  connectSocket()
  setTimeout(() => asked === request && request.identity === currentIdentity() && !request.isAnswered && overSocket(), 800)
}

/** The refusal of a history that there isn't yet. */
export const hasNoTalk = (reason = ''): boolean => /会话不存在|会话创建失败/.test(reason)

/** A history that is not the newest one asked for, or comes too late, is dropped. */
export function acceptHistory(page?: MessagePage | ChatMessage[] | null, receiveuser?: ChatUser | null): void {
  const isOther = asked?.receiver && receiveuser?.id && !isSameId(receiveuser.id, asked.receiver)
  if (!asked || asked.identity !== currentIdentity() || asked.hasMessages || isOther) return
  asked.isAnswered = true
  hear(asked.receiver, page)
  const history = handleMsgList(page, receiveuser)
  asked.hasMessages = !!history.data.length
  events.emit('msg_list_callback', { ...history, asked_user_id: asked.receiver })
}

/** Marks a conversation as read. */
export function setRead(receive_user_id: Id = '', session_id: Id = 0, group_id: Id = currentGroupId()): boolean {
  if (!receive_user_id && !whole(session_id)) return false
  const whose = { receive_user_id, session_id, group_id }
  if (isSocketOpen()) wsSend({ type: 'setread', ...whose })
  void ask('POST', 'dedozoda.chat/setread', whose).then((reply) => {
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

/** Hides a conversation from the own side. Resolves to what is gone; to nothing when it stays, and the person knows why. */
export async function deleteSession(
  receive_user_id: Id,
  group_id: Id = currentGroupId(),
  session_id: Id = 0,
): Promise<Deleted | undefined> {
  if (!receive_user_id || !whole(session_id) || !currentIdentity()) return
  const reply = await ask('POST', 'dedozoda.chat/session_delete', { receive_user_id, group_id, session_id })
  if (reply?.code !== 1) return void toast(reply ? reply.msg || '删除失败' : '删除失败，请检查网络')
  const id = reply.data?.session_id ?? session_id
  const ids = reply.data?.session_ids
  return { session_id: id, session_ids: ids?.length ? ids : [id], receive_user_id, group_id }
}
