/** Conversations between two accounts. Each side has a read and deleted state of its own. */
import type { Code } from '../../src/api/index.ts'
import { MessageType } from '../../src/records/codes/chat.ts'
import { push } from '../push.ts'
import { Refusal } from '../refusal.ts'
import { accounts, type Account } from './accounts.ts'
import { cardOf } from './cards.ts'
import { momentText, seconds } from './clock.ts'
import { companies, nameOf } from './companies.ts'
import type { Job } from './jobs.ts'
import { byId, newIds } from './lists.ts'
import { verifiedName } from './real-names.ts'
import { resumes } from './resumes.ts'

/**
 * Keeps the conversations between pairs of accounts and pushes changes to them. Both sides share
 * one list of messages, so sending and revoking take effect for both. Reading and deleting only
 * set a marker for one side, the id of the last message at that time; visible and unread messages
 * are computed from these markers. Message ids therefore have to grow with each message.
 */
interface Message {
  id: number
  from: Account
  type: Code<typeof MessageType>
  /** The text, the path of the picture, or the id of the card's record. */
  content: string
  createtime: number
}
export interface Talk {
  id: number
  /** First the account that opened the conversation. */
  sides: [Account, Account]
  /**
   * Oldest first; `lastIdIn` relies on the newest being at the end.
   */
  messages: Message[]
  /** Ids of the last message that each side has read, and up to which each has deleted the conversation. */
  read: Map<Account, number>
  deleted: Map<Account, number>
}

const talks: Talk[] = []
const newId = newIds()
const newMessageId = newIds()

export const talksOf = (me: Account) => talks.filter(({ sides }) => sides.includes(me))
/**
 * Expects `me` to be one of the sides. `openTalk` refuses a conversation with oneself, so there is
 * another side to find.
 */
export const peerIn = ({ sides }: Talk, me: Account) => sides.find((side) => side !== me)!

export function openTalk(me: Account, peer: Account | undefined): Talk {
  if (!peer || peer === me) throw new Refusal('对方账号不存在')
  // Finds the conversation whichever side opened it, so a pair of accounts shares one.
  const known = talksOf(me).find((talk) => peerIn(talk, me) === peer)
  if (known) return known
  const talk: Talk = { id: newId(), sides: [me, peer], messages: [], read: new Map(), deleted: new Map() }
  talks.push(talk)
  return talk
}

export function sendMessage(
  talk: Talk,
  from: Account,
  content: string,
  type: Code<typeof MessageType> = MessageType.text,
): Message {
  const message = { id: newMessageId(), from, type, content, createtime: seconds() }
  talk.messages.push(message)
  // One object serves both pushes; the event type tells the recipient (`new_msg`) from the sender
  // (`say`).
  const data = shownMessage(talk, message)
  push(peerIn(talk, from), { type: 'new_msg', code: 1, data })
  push(from, { type: 'say', code: 1, data })
  return message
}
/** Deletes the sender's own message for both sides. */
export function revoke(talk: Talk, me: Account, id: string): void {
  // The id arrives as text. A message from the other side is treated like one that doesn't exist.
  const at = talk.messages.findIndex((message) => String(message.id) === id && message.from === me)
  if (at < 0) throw new Refusal('消息不存在')
  talk.messages.splice(at, 1)
  for (const side of talk.sides) push(side, { type: 'del_chat', code: 1, data: { id, session_id: talk.id } })
  // The message may have been unread, so the peer's count can drop. The sender's can't, as own
  // messages don't count.
  pushUnread(peerIn(talk, me))
}

const lastIdIn = ({ messages }: Talk) => messages.at(-1)?.id ?? 0
export function readTalk(talk: Talk, me: Account): void {
  // Has to be counted before the marker moves, as nothing is unread afterwards. Without unread
  // messages no push is needed.
  const hadUnread = unreadIn(talk, me) > 0
  talk.read.set(me, lastIdIn(talk))
  if (hadUnread) pushUnread(me)
}
/**
 * Removes no messages. With the marker at 7, this side sees nothing until message 8 arrives, and
 * then only from there on; the other side still sees all.
 */
export const deleteTalk = (talk: Talk, me: Account) => void talk.deleted.set(me, lastIdIn(talk))

export const messagesFor = ({ messages, deleted }: Talk, me: Account) => messages.filter(({ id }) => id > (deleted.get(me) ?? 0))
/**
 * Starts from what is still visible, so deleting a conversation clears its unread count too. With
 * messages 4 to 7, read up to 5 and 7 being one's own, only 6 counts.
 */
export const unreadIn = (talk: Talk, me: Account) =>
  messagesFor(talk, me).filter(({ id, from }) => from !== me && id > (talk.read.get(me) ?? 0)).length
export const unreadOf = (me: Account) => talksOf(me).reduce((sum, talk) => sum + unreadIn(talk, me), 0)
/** Pushes the unread count to all devices of the account. */
const pushUnread = (me: Account) => push(me, { type: 'message_count', code: 1, data: { unread_num: unreadOf(me) } })

export const shownUser = (account: Account) => {
  const company = companies.find(({ owner }) => owner === account)
  const resume = resumes.find(({ owner }) => owner === account)
  // `||` also passes over empty strings, so an account without a picture falls back to the
  // company's logo, then to the resume. A closed resume isn't found here; the name then comes from
  // the verified one or the nickname.
  return {
    id: account.id,
    avatar: account.avatar || company?.info.logo || resume?.personal.avatar,
    nickname: account.nickname,
    display_name: company ? nameOf(company) : resume?.personal.realname || verifiedName(account) || account.nickname,
  }
}

export function shownMessage(talk: Talk, message: Message) {
  const { id, from, type, content, createtime } = message
  // The peer is taken from the sender's point of view, not the viewer's, so the result is the same
  // for both sides.
  const peer = peerIn(talk, from)
  return {
    id,
    type,
    createtime,
    session_id: talk.id,
    from_uid: from.id,
    to_uid: peer.id,
    from_group_id: from.group_id,
    to_group_id: peer.group_id,
    message: content,
    message_text: cardOf(message)?.shown,
    createtime_text: momentText(createtime),
    senduser: shownUser(from),
  }
}

/** The jobs in the conversation's cards, latest first. */
export const jobsIn = (talk?: Talk): Job[] => [
  ...new Set([...(talk?.messages ?? [])].reverse().flatMap((message) => cardOf(message)?.job ?? [])),
]

/**
 * The result can go straight to `openTalk`, which refuses a missing account.
 */
export const findPeer = (id: string | undefined) => byId(accounts, id)
