/** Reads a conversation from the user's side: who the other party is, and what a list shows. */
import type { ChatMessage, ChatUser, Conversation, Id } from '@/api'
import { isSameId, whole } from '@/api/values'
import { avatarUrl, companyMark } from '@/services/view'
import type { ChatParams } from './chat-params'
import { Group } from './codes/accounts'
import { MessageType } from './codes/chat'

export const getSessionId = ({ id, session_id, newmsg }: Conversation): number =>
  whole(id) || whole(session_id) || whole(newmsg?.session_id)

export interface Peer {
  id: Id
  user?: ChatUser
  /** Account type (`Group`); 0 if unknown. */
  side: number
}

/**
 * The other party: `peer_user_id` if the service sends it, else whichever end of the conversation, or of its newest message,
 * isn't the user.
 */
export function getSessionPeer(session: Conversation, me: Id): Peer {
  const { senduser, receiveuser } = session
  const { from_uid, to_uid, from_group_id, to_group_id } = session.newmsg ?? {}
  const sender = session.send_user_id || senduser?.id
  const receiver = session.receive_user_id || receiveuser?.id

  const pairs = [
    [sender, receiver],
    [receiver, sender],
    [from_uid, to_uid],
    [to_uid, from_uid],
  ]
  const own = pairs.find(([end]) => end && isSameId(end, me))
  const id = session.peer_user_id || (own ? own[1] : receiver || sender || to_uid || from_uid) || 0

  const isSender = isSameId(id, sender)
  const newestSide = isSameId(id, from_uid) ? from_group_id : isSameId(id, to_uid) ? to_group_id : 0
  const side =
    whole(session.peer_group_id) || whole(newestSide) || whole(isSender ? session.send_group_id : session.receive_group_id)
  return { id, user: isSender ? senduser : receiveuser, side }
}

export const getSessionDisplayName = ({ peer_display_name }: Conversation, { user }: Peer): string =>
  peer_display_name || user?.display_name || user?.nickname || ''

const getSessionAvatar = ({ user, side }: Peer): string =>
  avatarUrl(user?.avatar, side === Group.company ? companyMark : '/static/public/avatar.png')

/** Parameters for opening the chat from a list. */
export function chatParamsOf(session: Conversation, peer: Peer): ChatParams {
  return {
    session_id: getSessionId(session),
    company_id: session.company_id,
    resume_id: session.resume_id,
    receive_user_id: peer.id,
    to_username: getSessionDisplayName(session, peer),
    peer_avatar: getSessionAvatar(peer),
    peer_group_id: peer.side || '',
    refresh_status: whole(session.unread_num) > 0 ? 1 : 0,
  }
}

const kinds: Record<number, string> = {
  [MessageType.picture]: '图片',
  [MessageType.job]: '职位咨询',
  [MessageType.application]: '投递咨询',
  [MessageType.resume]: '人才',
  [MessageType.interview]: '面试邀请',
}
/** Label that a list shows in place of a message that isn't text. */
export const messageLabel = (message?: ChatMessage): string | undefined => kinds[whole(message?.type)]
