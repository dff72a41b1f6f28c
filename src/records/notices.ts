/** Rows for lists of notices. */
import type { Gives, Notice, NoticeStream } from '@/api'
import { recordOf, text, whole } from '@/api/values'
import { cdnurl } from '@/services/view'
import { formatDatetime } from './dates'

export const headingOf = ({ title, name }: Notice): string => text(title || name)

const entries = [
  ['system', '系统通知', 'icon41.png'],
  ['personal', '', 'icon42.png'],
  ['activity', '活动通知', 'icon43.png'],
] as const

interface NoticeRow {
  stream: NoticeStream
  name: string
  picture: string
  isSquare: true
  unread: number
  newest?: Notice
  heading: string
  time: string
}

/** A row for each notice stream, with its newest notice. The personal stream has a different name on each screen. */
export const noticeRows = (streams: Gives<'dedozoda.message/summary'>, personalName: string): NoticeRow[] =>
  entries.map(([stream, name, icon]) => {
    const { total, message } = streams[stream] ?? {}
    const newest = recordOf(message)
    return {
      stream,
      name: name || personalName,
      picture: cdnurl(`miniapp/${icon}`),
      isSquare: true,
      unread: Math.max(0, whole(total)),
      newest,
      heading: headingOf(newest ?? {}),
      time: formatDatetime(newest?.createtime) || text(newest?.createtime),
    }
  })
