/** What an account is told. Every step that concerns the other side writes one. */
import { push } from '../push.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { idsFrom } from './lists.ts'

/** Business, activities, and the platform itself. */
export type Stream = 'personal' | 'activity' | 'system'

interface Notice {
  id: number
  to: Account
  stream: Stream
  title: string
  content: string
  /** Which screen it opens: the codes of the notice list. */
  type: number
  /** The ids that this screen needs. */
  extra: Record<string, number>
  createtime: number
  isRead: boolean
}
export const notices: Notice[] = []
const newId = idsFrom(90001)

export function notify(
  to: Account,
  title: string,
  {
    stream = 'personal',
    content = title,
    type = 0,
    extra = {},
  }: Partial<Pick<Notice, 'stream' | 'content' | 'type' | 'extra'>> = {},
): void {
  notices.unshift({ id: newId(), to, stream, title, content, type, extra, createtime: seconds(), isRead: false })
  push(to, { type: 'sys_message', code: 1 })
}

export const noticesOf = (account: Account, stream: Stream) =>
  notices.filter((notice) => notice.to === account && notice.stream === stream)
export const unreadIn = (list: Notice[]) => list.filter(({ isRead }) => !isRead).length
