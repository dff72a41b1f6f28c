import type { ParamValues } from './onboard_agreement'
import type { Id, Maybe, Switch } from './values'

/** The agreements about gigs: for employers, for workers, and for all users of the gig service. */
export type GigAgreement = 'employer' | 'worker' | 'service'
interface AgreementQuery {
  type: GigAgreement
  task_id?: Id
  param_values?: ParamValues
}
/** The text of an agreement. */
export interface Agreement {
  id?: Id
  title?: string
  version?: string
  /** HTML */
  content?: string
}

declare module './endpoints' {
  interface Endpoints {
    /** Whether the user has agreed. If `agreement_id` is 0 or missing, there is no such agreement. */
    'dedozoda.gig_agreement/check': {
      verb: 'ASK'
      takes: { type: GigAgreement }
      gives: { agreement_id?: Id; signed?: Switch }
    }
    'dedozoda.gig_agreement/detail': { verb: 'GET, ASK'; takes: AgreementQuery; gives: Maybe<Agreement> }
    /** `sign_id`: the id of the consent */
    'dedozoda.gig_agreement/agree': { verb: 'POST'; takes: AgreementQuery; gives: { sign_id?: Id } }
  }
}
