/** Prepares messages for display: groups by time, and pictures for emojis. */
import type { ChatMessage, ChatUser, MessagePage } from '@/api'
import { listOf, text, whole } from '@/api/values'
import { MessageType } from '@/records/codes/chat'
import { globalData } from '../global-data'

/** A piece of text (1), or the address of an emoji picture (2). */
export interface Segment {
  type: 1 | 2
  value: string
}
/** A message whose text is split into segments. */
export type ShownMessage = Omit<ChatMessage, 'message'> & { message: string | Segment[] }

interface TimeGroup {
  time: string
  /** The oldest first. */
  data: ShownMessage[]
}
export interface History {
  data: TimeGroup[]
  receive_user?: ChatUser | null
  /** The other party of the requested conversation: several chat screens may be open, one above the other. */
  asked_user_id?: string
}

/** A group holds the messages of this many seconds after its first one. */
const GROUP_SPAN = 600

export const normalizeEmojiKey = (name: string): string =>
  /^\[[^\]]+\]$/.test(name) ? name : `[${name.replace(/^\[|\]$/g, '')}]`
const isSameEmojiToken = (one: string, other: string): boolean => normalizeEmojiKey(one) === normalizeEmojiKey(other)

/** Splits a text at its emoji tokens, such as "[微笑]". A text that consists of an emoji's name only is that emoji. */
export function changeEmotion(content: string): Segment[] {
  const plain = text(content).replace(/<br\/?>/g, '\n')
  const { emoList } = globalData.chat_config
  const pictureOf = (token: string) => emoList.find(({ name }) => isSameEmojiToken(name, token))?.image
  const only = plain && pictureOf(plain)
  if (only) return [{ type: 2, value: only }]
  return plain.split(/(\[[A-Za-z\u4E00-\u9FA5]+\])/).map((piece, i): Segment => {
    const picture = i % 2 ? pictureOf(piece) : undefined
    return picture ? { type: 2, value: picture } : { type: 1, value: piece }
  })
}

/** A getter splits the text at each access, because the emoji pictures may be loaded after the message. */
const show = (message: ChatMessage): ShownMessage =>
  whole(message.type) === MessageType.text
    ? {
        ...message,
        get message() {
          return changeEmotion(message.message)
        },
      }
    : message

type Listed = Partial<MessagePage> | ChatMessage[] | null
/** The messages of a page or a plain list, newest first. */
export function messagesIn(given?: Listed): ChatMessage[] {
  if (Array.isArray(given)) return listOf(given)
  return whole(given?.total) ? listOf(given?.data) : []
}

/** Groups messages by the time at which they were written. */
export function handleMsgList(given?: Listed, receive_user?: ChatUser | null): History {
  const groups = new Map<string, TimeGroup>()
  let start = -Infinity
  let group: TimeGroup | undefined
  for (const message of [...messagesIn(given)].reverse()) {
    if (!group || whole(message.createtime) - start > GROUP_SPAN) {
      start = whole(message.createtime)
      const time = text(message.createtime_text)
      group = groups.get(time) ?? { time, data: [] }
      groups.set(time, group)
    }
    group.data.push(show(message))
  }
  return { data: [...groups.values()], receive_user }
}

/** One new message, as a group of its own. */
export const handle_msg_data = (message: ChatMessage): { data: TimeGroup[] } => ({
  data: [{ time: text(message.createtime_text), data: [show(message)] }],
})
