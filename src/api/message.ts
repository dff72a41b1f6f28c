import type { Id, Maybe, Numeric, Switch } from './values'

/** The records that a notice is about. They decide which screen it opens. */
export interface NoticeExtra {
  /** The notice opens no screen. */
  notice_only?: Switch
  enroll_id?: Id
  task_id?: Id
  /** The company has to confirm the onboarding. */
  confirm_onboard?: Switch
  employment_id?: Id
  contract_id?: Id
  temp_worker_id?: Id
}

export interface Notice {
  /** A `NoticeType`. */
  type?: Numeric
  /** The heading: `title` in the stream `personal`, `name` in the others. */
  title?: string
  name?: string
  content?: string
  createtime?: number | string
  /** An object, or the same object as a JSON string. */
  extra?: NoticeExtra | string | null
  /** The `Group` to which the notice is addressed. */
  user_group_id?: Numeric
}

/** The lists of notices: about the user's own jobs, contracts and pay, about activities, and from the platform. */
export type NoticeStream = 'personal' | 'activity' | 'system'

/** The number of unread notices in a stream, and the newest notice. */
interface NoticeSummary {
  total?: Numeric
  message?: Maybe<Notice>
}

/** Returns a page of a stream, and marks the stream as read. */
interface NoticePage {
  verb: 'GET'
  takes: { group_id: Id; page: number }
  gives: { [page in `${NoticeStream}_messages`]?: Notice[] }
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.message/summary': {
      verb: 'GET, ASK'
      takes: { group_id: Id }
      gives: { [stream in NoticeStream]?: NoticeSummary }
    }
    'dedozoda.message/personal_list': NoticePage
    'dedozoda.message/activity_list': NoticePage
    'dedozoda.message/system_list': NoticePage
  }
}
