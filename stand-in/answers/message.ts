/*
 * Serves notices in three streams, as a summary of all three and as one paged list per stream.
 * Both read through `noticesOf` and shape a notice with `shown`, but only the lists mark notices
 * as read.
 */
import type { NoticeStream } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import type { Account } from '../records/accounts.ts'
import { noticesOf, readNotices, unreadIn, type Notice } from '../records/notices.ts'
import { tasks } from '../records/tasks.ts'
import { answer, page, type Caller } from '../service.ts'

/** Whether the notice is for the employer in a gig task, who can also be a person. */
const isHiring = ({ to, extra }: Notice) => tasks.some(({ id, employer }) => id === extra.task_id && employer === to)

/** Notices of the personal stream have a `title`, all others a `name`. */
const shown = (notice: Notice) => {
  const { to, stream, title, content, type, extra, createtime } = notice
  // A person who is the employer in the notice's gig task gets the company group here, while other
  // recipients keep their own group.
  return {
    ...(stream === 'personal' ? { title, type, extra } : { name: title }),
    content,
    createtime,
    user_group_id: isHiring(notice) ? Group.company : to.group_id,
  }
}

function summary(me: Account, stream: NoticeStream) {
  const list = noticesOf(me, stream)
  // An empty stream gives null as its message.
  return { total: unreadIn(list), message: list[0] ? shown(list[0]) : null }
}
answer('GET, ASK', 'dedozoda.message/summary', (_, { me }) => ({
  personal: summary(me, 'personal'),
  activity: summary(me, 'activity'),
  system: summary(me, 'system'),
}))

function list(stream: NoticeStream, query: { page: string }, { me, token }: Caller) {
  const { data } = page(noticesOf(me, stream), query)
  // The whole stream is passed on as read, whichever page was asked for. The reply's key follows
  // the stream, such as `personal_messages`.
  readNotices(me, stream, token)
  return { [`${stream}_messages`]: data.map(shown) }
}
answer('GET', 'dedozoda.message/personal_list', (query, caller) => list('personal', query, caller))
answer('GET', 'dedozoda.message/activity_list', (query, caller) => list('activity', query, caller))
answer('GET', 'dedozoda.message/system_list', (query, caller) => list('system', query, caller))
