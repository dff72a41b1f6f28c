/** Contents of the rows in the conversation list, and the chat that each opens. */
import type { ChatMessage, Conversation, CustomerService, Gives, Id } from '@/api'
import { isOn, text, whole } from '@/api/values'
import type { ChatParams } from '@/records/chat-params'
import { Group } from '@/records/codes/accounts'
import { MessageType } from '@/records/codes/chat'
import {
  chatParamsOf,
  getSessionDisplayName,
  getSessionId,
  getSessionPeer,
  messageLabel,
  type Peer,
} from '@/records/conversation'
import { groupBy } from '@/records/lists'
import { chatIM } from '@/services/chat'
import type { Segment } from '@/services/chat/history'

/** A conversation that represents all those with the same counterpart. */
export interface Talk {
  id: number
  peer: Peer
  session: Conversation
  unread: number
}

interface Row {
  name: string
  picture?: string
  isSquare?: boolean
  unread: number
  preview: Segment[]
  time: string
  params: ChatParams
}

/**
 * Merges conversations into rows: one per company for a person, one per counterpart and account type for a company. A row stands
 * for its newest unread conversation, or else the newest one, so that the unread messages it counts can be opened.
 */
export function normalizeSessionList(sessions: Conversation[], ownSide: string, me: Id): Talk[] {
  const all = sessions.filter(Boolean).map((session) => ({
    id: getSessionId(session),
    peer: getSessionPeer(session, me),
    session,
    unread: Math.max(0, whole(session.unread_num)),
  }))
  const groups = groupBy(all, ({ id, peer, session }) => {
    const hasCompany = [session.send_group_id, session.receive_group_id].some((side) => whole(side) === Group.company)
    if (ownSide === '1' && hasCompany && session.company_id) return `company:${session.company_id}`
    return peer.id ? `peer:${peer.id}:${text(session.peer_group_id)}` : `session:${id}`
  })
  return [...groups.values()].map((same) => ({
    ...(same.find(({ unread }) => unread) ?? same[0]!),
    unread: same.reduce((sum, { unread }) => sum + unread, 0),
  }))
}

const asText = (value: string): Segment[] => [{ type: 1, value }]

function preview(message?: ChatMessage): Segment[] {
  if (whole(message?.type) === MessageType.text) return chatIM.changeEmotion(message!.message).filter(({ value }) => value)
  const kind = messageLabel(message)
  return kind ? asText(`[${kind}]`) : []
}

export function talkRow({ session, peer, unread }: Talk): Row {
  const name =
    getSessionDisplayName(session, peer) || (peer.user && (peer.side === Group.company ? '企业用户' : '未实名用户')) || ''
  return {
    name,
    picture: peer.user?.avatar,
    isSquare: peer.side === Group.company,
    unread,
    preview: preview(session.newmsg),
    time: text(session.newmsg?.createtime_text || session.updatetime_text),
    params: { ...chatParamsOf(session, peer), to_username: name },
  }
}

export function enabledServices(data: Gives<'dedozoda.chat/customer_service'> | null): CustomerService[] {
  const accounts = Array.isArray(data?.services) ? data.services : [data as CustomerService]
  return accounts.filter((account) => account?.user_id && isOn(account.enabled))
}

/** Row for a customer service account, with the latest message of its conversation, if any. */
export function serviceRow(service: CustomerService, talk?: Talk): Row {
  const { newmsg } = talk?.session ?? {}
  const tip = service.tip || '咨询求职、接单、提现等问题'
  const said = () =>
    whole(newmsg!.type) === MessageType.text
      ? text(newmsg!.message) || tip
      : whole(newmsg!.type) === MessageType.picture
        ? '[图片]'
        : '[业务消息]'
  const name = service.name || '在线客服'
  const picture = service.avatar || '/static/public/icon_kefu.png'
  return {
    name,
    picture,
    unread: talk?.unread ?? 0,
    preview: asText(newmsg ? said() : tip),
    time: text(newmsg?.createtime_text),
    params: {
      session_id: talk?.id ?? 0,
      receive_user_id: service.user_id,
      to_username: name,
      peer_group_id: service.group_id ?? '',
      peer_avatar: picture,
      is_customer_service: true,
      customer_service_description: text(service.description),
      refresh_status: talk?.unread ? 1 : 0,
    },
  }
}
