import type { Id, Maybe, Numeric } from './values'

/** What a worker has against how they were paid. */
export interface GigDispute {
  id: Id
  /** A `DisputeStatus`: while it waits, it can be withdrawn. */
  status?: Numeric
  status_text?: string
  content?: string
  /** Full addresses. */
  images_arr?: string[]
  admin_reply?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.gig_dispute/detail': { verb: 'GET'; takes: { enroll_id: Id }; gives: { detail?: Maybe<GigDispute> } }
    'dedozoda.gig_dispute/submit': {
      verb: 'POST'
      /** The pictures joined by commas. */
      takes: { enroll_id: Id; content: string; contact: string; images: string }
    }
    'dedozoda.gig_dispute/cancel': { verb: 'POST'; takes: { id: Id } }
  }
}
