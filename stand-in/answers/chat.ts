/*
 * Answers the chat screens: conversations, messages, sending, reading, deleting and the customer
 * service contact. A request names its conversation by session id or by the other person, and
 * `talkOf` resolves both within the caller's own conversations. The records change through the
 * functions of the talks module, while this code checks input and shapes the answers. `listFor`
 * and `history` are exported and take the account as an argument.
 */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { MessageType } from '../../src/records/codes/chat.ts'
import { pathOf } from '../outside/files.ts'
import type { Account } from '../records/accounts.ts'
import { checkCard } from '../records/cards.ts'
import { companies } from '../records/companies.ts'
import { byId } from '../records/lists.ts'
import { resumes } from '../records/resumes.ts'
import {
  deleteTalk,
  findPeer,
  messagesFor,
  openTalk,
  peerIn,
  readTalk,
  sendMessage,
  shownMessage,
  shownUser,
  talksOf,
  unreadIn,
  unreadOf,
  type Talk,
} from '../records/talks.ts'
import { push } from '../push.ts'
import { Refusal } from '../refusal.ts'
import { answer, page } from '../service.ts'

/**
 * Either field may be missing. If both are given, the session id is tried first and the account
 * only when that finds nothing.
 */
interface TalkQuery {
  session_id?: string
  receive_user_id?: string
}
/** Finds a conversation by its id, or by the account on the other side. */
export const talkOf = (me: Account, { session_id, receive_user_id }: TalkQuery) =>
  byId(talksOf(me), session_id) ?? talksOf(me).find((talk) => String(peerIn(talk, me).id) === receive_user_id)

/**
 * Relies on messages being stored oldest first and on there being at least one.
 */
const newestIn = ({ messages }: Talk) => messages.at(-1)!
/**
 * Conversations in which the caller has no messages to see are left out, which also keeps
 * `newestIn` from meeting an empty one. Newest comes first; when two times are equal, the higher
 * message id decides.
 */
export const listFor = (me: Account) =>
  talksOf(me)
    .filter((talk) => messagesFor(talk, me).length)
    .sort((a, b) => newestIn(b).createtime - newestIn(a).createtime || newestIn(b).id - newestIn(a).id)
    .map((talk) => {
      // Sender and receiver follow the stored order of the sides and stay the same for both
      // people. The `peer_` fields depend on who asks.
      const [sender, receiver] = talk.sides
      const peer = peerIn(talk, me)
      const newest = newestIn(talk)
      return {
        id: talk.id,
        session_id: talk.id,
        send_user_id: sender.id,
        receive_user_id: receiver.id,
        send_group_id: sender.group_id,
        receive_group_id: receiver.group_id,
        senduser: shownUser(sender),
        receiveuser: shownUser(receiver),
        peer_user_id: peer.id,
        peer_group_id: peer.group_id,
        peer_display_name: shownUser(peer).display_name,
        company_id: companies.find(({ owner }) => talk.sides.includes(owner))?.id,
        resume_id: resumes.find(({ owner }) => talk.sides.includes(owner))?.id,
        unread_num: unreadIn(talk, me),
        updatetime_text: shownMessage(talk, newest).createtime_text,
        newmsg: shownMessage(talk, newest),
      }
    })

/** All messages of a conversation on one page, newest first. */
export function history(me: Account, query: TalkQuery) {
  // Where no conversation exists yet, the other person is still looked up, so the screen can name
  // them before the first message. `reverse` works in place, which is harmless because `map` has
  // just made the array.
  const talk = talkOf(me, query)
  const data = talk ? messagesFor(talk, me).map((message) => shownMessage(talk, message)) : []
  const peer = talk ? peerIn(talk, me) : findPeer(query.receive_user_id)
  return {
    list: { data: data.reverse(), total: data.length },
    receiveuser: peer ? { ...shownUser(peer), peer_group_id: peer.group_id } : null,
  }
}

answer('GET', 'dedozoda.chat/session_list', ({ page: at = '1', pagesize = '50' }, { me }) => ({
  list: page(listFor(me), { page: at, pagesize }).data,
  group_id: me.group_id,
}))
answer('GET', 'dedozoda.chat/msg_list', (query, { me }) => history(me, query))
/** The storage path of a picture; refuses pictures from anywhere else. */
function storedPicture(address: string): string {
  // Whatever still starts with a scheme such as `data:`, or with `//`, after `pathOf` is not a
  // storage path and is refused.
  const path = pathOf(address)
  if (/^(\w+:|\/\/)/.test(path)) throw new Refusal('图片地址不正确')
  return path
}
answer('POST', 'dedozoda.chat/say', ({ content, chat_type, ...query }, { me }) => {
  if (!content.trim()) throw new Refusal('请输入内容')
  // A missing or unreadable type counts as text.
  const type = (Number(chat_type) || MessageType.text) as Code<typeof MessageType>
  // Relies on the numeric order of the types: everything above `picture` is a card and is checked
  // before a conversation is opened for it.
  if (type > MessageType.picture) checkCard(me, type, content)
  // The first message to someone opens the conversation; later ones find it again.
  const talk = talkOf(me, query) ?? openTalk(me, findPeer(query.receive_user_id))
  return shownMessage(talk, sendMessage(talk, me, type === MessageType.picture ? storedPicture(content) : content, type))
})
// With no conversation there is nothing to mark, and the request still succeeds.
answer('POST', 'dedozoda.chat/setread', (query, { me }) => {
  const talk = talkOf(me, query)
  if (talk) readTalk(talk, me)
})
answer('GET', 'dedozoda.chat/message_count', (_, { me }) => ({ unread_num: unreadOf(me) }))
answer('POST', 'dedozoda.chat/session_delete', (query, { me, token }) => {
  const talk = talkOf(me, query)
  if (!talk) throw new Refusal('会话不存在')
  deleteTalk(talk, me)
  // The same data is pushed to the account and returned to the caller, so both carry the same ids.
  const data = { session_id: talk.id, session_ids: [talk.id], receive_user_id: peerIn(talk, me).id }
  push(me, { type: 'del_session', code: 1, data }, token)
  return data
})
answer('GET', 'dedozoda.chat/customer_service', () => {
  // The service account is found by its company's exact name. If no company bears that name, the
  // list of services is empty.
  const service = companies.find(({ info }) => info.company_name === '平台客服')?.owner
  const hours = '工作日 9:00-18:00，紧急情况请拨打 400-000-0000'
  return {
    services: service
      ? [
          {
            enabled: 1,
            user_id: service.id,
            group_id: Group.company,
            name: '平台客服',
            tip: '工作日 9:00-18:00',
            description: hours,
          },
        ]
      : [],
  }
})
