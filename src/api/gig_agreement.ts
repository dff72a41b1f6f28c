import type { ParamValues } from './onboard_agreement'
import type { Id, Maybe, Switch } from './values'

/** What employers, workers and the users of the service agree to around work by the day. */
export type GigAgreement = 'employer' | 'worker' | 'service'
interface Asked {
  type: GigAgreement
  task_id?: Id
  param_values?: ParamValues
}
export interface Agreement {
  id?: Id
  title?: string
  version?: string
  /** HTML */
  content?: string
}

declare module './endpoints' {
  interface Endpoints {
    /** Whether the user has agreed to it; without an id there is none. */
    'dedozoda.gig_agreement/check': {
      verb: 'ASK'
      takes: { type: GigAgreement }
      gives: { agreement_id?: Id; signed?: Switch }
    }
    'dedozoda.gig_agreement/detail': { verb: 'GET, ASK'; takes: Asked; gives: Maybe<Agreement> }
    'dedozoda.gig_agreement/agree': { verb: 'POST'; takes: Asked; gives: { sign_id?: Id } }
  }
}
