/** Notifications. Every step that concerns the other side sends one. */
import type { Code, NoticeStream } from '../../src/api/index.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { push } from '../push.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { newIds } from './lists.ts'

export interface Notice {
  id: number
  to: Account
  stream: NoticeStream
  title: string
  content: string
  /** Decides which screen the notification opens. */
  type: Code<typeof NoticeType>
  /** The ids that this screen needs: `employment_id`, `contract_id`, `enroll_id`, `task_id`, `temp_worker_id`. */
  extra: Record<string, number>
  createtime: number
  isRead: boolean
}
export const notices: Notice[] = []
const newId = newIds()

export function notify(
  to: Account,
  title: string,
  {
    stream = 'personal',
    content = '',
    type = NoticeType.plain,
    extra = {},
  }: Partial<Pick<Notice, 'stream' | 'content' | 'type' | 'extra'>> = {},
): void {
  notices.unshift({ id: newId(), to, stream, title, content, type, extra, createtime: seconds(), isRead: false })
  push(to, { type: 'sys_message', code: 1 })
}

export const noticesOf = (account: Account, stream: NoticeStream) =>
  notices.filter((notice) => notice.to === account && notice.stream === stream)

/** Marks a stream as read, and makes the account's other windows update their unread count. */
export function readNotices(me: Account, stream: NoticeStream, token: string): void {
  const unread = noticesOf(me, stream).filter(({ isRead }) => !isRead)
  for (const notice of unread) notice.isRead = true
  if (unread.length) push(me, { type: 'sys_message', code: 1 }, token)
}
export const unreadIn = (list: Notice[]) => list.filter(({ isRead }) => !isRead).length
