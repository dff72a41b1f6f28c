import type { Id, Maybe, Numeric } from './values'

/** A gig worker's complaint about their pay. */
export interface GigDispute {
  id: Id
  /** A `DisputeStatus`. The worker can withdraw the complaint while it is `waiting`. */
  status?: Numeric
  status_text?: string
  content?: string
  /** URLs of pictures. */
  images_arr?: string[]
  admin_reply?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.gig_dispute/detail': { verb: 'GET'; takes: { enroll_id: Id }; gives: { detail?: Maybe<GigDispute> } }
    'dedozoda.gig_dispute/submit': {
      verb: 'POST'
      /** `images`: separated by commas */
      takes: { enroll_id: Id; content: string; contact: string; images: string }
    }
    'dedozoda.gig_dispute/cancel': { verb: 'POST'; takes: { id: Id } }
  }
}
