/** Which messages belong to a chat, who has sent them, and how new ones are merged into the list. */
import type { ChatMessage, Id, Userinfo } from '@/api'
import { isSameId, text, whole, type Loose } from '@/api/values'
import type { ChatParams } from '@/records/chat-params'
import { Group } from '@/records/codes/accounts'
import { MessageType } from '@/records/codes/chat'
import type { History, ShownMessage } from '@/services/chat/history'

type Me = Pick<Userinfo, 'id' | 'group_id'>

const isSame = (one?: Loose | Id, other?: Loose | Id): boolean => !!text(one) && isSameId(one, other)

export const isFromPeer = ({ from_uid }: Pick<ChatMessage, 'from_uid'>, { receive_user_id }: Partial<ChatParams>): boolean =>
  isSame(from_uid, receive_user_id)

/** Whether a message belongs to this chat. One user id can be both a person and a company, whose messages are kept apart. */
export function belongsToChat(message: ChatMessage, params: Partial<ChatParams>, me: Me): boolean {
  const { from_uid, to_uid, from_group_id, to_group_id, session_id, company_id } = message
  if (!isFromPeer(message, params) && !isSame(to_uid, params.receive_user_id)) return false
  if (isSame(from_uid, me.id)) return true
  if (me.group_id === Group.company)
    return (
      isSame(session_id, params.session_id) ||
      isSame(company_id, params.company_id) ||
      [from_group_id, to_group_id].some((side) => whole(side) === Group.company)
    )
  return isSame(to_uid, me.id) && [0, me.group_id].includes(whole(to_group_id))
}

/** Account type (`Group`) of the sender. */
export const sideOf = (message: ShownMessage, params: Partial<ChatParams>, me: Me): number =>
  whole(message.from_group_id) || (isFromPeer(message, params) ? whole(params.peer_group_id) : me.group_id)

export const isCard = ({ type }: Pick<ChatMessage, 'type'>): boolean => whole(type) > MessageType.picture

export const isAboutJob = (message: Pick<ChatMessage, 'type'>): boolean =>
  isCard(message) && whole(message.type) !== MessageType.resume

/** A message, and the time shown above it, if any. */
export interface Line {
  message: ShownMessage
  time?: string
}
export const linesOf = (groups: History['data']): Line[] =>
  groups.flatMap(({ time, data }) => data.map((message, i) => (i ? { message } : { message, time })))

/** Keeps unchanged lines, so that they aren't rendered again. Cards are replaced: their status may have changed. */
export function reuseLines(lines: Line[], before: Line[] = []): Line[] {
  const known = new Map(before.map((line) => [text(line.message.id), line]))
  return lines.map((line) => {
    const old = known.get(text(line.message.id))
    return old && old.time === line.time && !isCard(line.message) ? old : line
  })
}

/**
 * Adds messages that arrived while the history was loading, without duplicates. Ids grow with time: a message that arrives late, such
 * as the user's own after the answer to it, goes before the newer ones.
 */
export function appendNew(lines: Line[], later: Line[]): Line[] {
  const all = [...lines]
  const known = new Set(lines.map(({ message }) => text(message.id)))
  for (const line of later.filter(({ message }) => !known.has(text(message.id)))) {
    const isNewer = ({ message }: Line) => whole(message.id) > whole(line.message.id)
    let at = all.length
    while (at && isNewer(all[at - 1]!)) at--
    all.splice(at, 0, line)
  }
  return all
}
