import type { Id, Maybe, Numeric, Switch } from './values'

/** What a notice is about. */
export interface NoticeExtra {
  /** It only informs. */
  notice_only?: Switch
  enroll_id?: Id
  task_id?: Id
  /** The company is to confirm the start. */
  confirm_onboard?: Switch
  employment_id?: Id
  contract_id?: Id
  temp_worker_id?: Id
}

export interface Notice {
  /** What happened: it decides which screen deals with it. */
  type?: Numeric
  /** The heading of a business notice; the others have a name. */
  title?: string
  name?: string
  content?: string
  createtime?: number | string
  /** As JSON, or as it is. */
  extra?: NoticeExtra | string | null
  /** The side that it was sent to. */
  user_group_id?: Numeric
}

/** Business, activities, and the platform itself. */
export type NoticeStream = 'personal' | 'activity' | 'system'

/** How much of a stream is unread, and its newest notice. */
export interface NoticeSummary {
  total?: Numeric
  message?: Maybe<Notice>
}

/** A page of one stream; whoever asks for it has read it. */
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
