import type { Id, Numeric } from './values'

interface NoticeGroup {
  total?: Numeric
  /** The newest one. */
  message?: { title?: string; createtime_text?: string } | null
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.message/summary': {
      verb: 'GET, POST'
      takes: { group_id: Id }
      gives: { personal?: NoticeGroup; system?: NoticeGroup; activity?: NoticeGroup }
    }
  }
}
