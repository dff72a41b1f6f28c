export type GigAgreement = 'employer' | 'worker' | 'service'

declare module './endpoints' {
  interface Endpoints {
    /** Whether the user has agreed to it. */
    'dedozoda.gig_agreement/check': { verb: 'POST'; takes: { type: GigAgreement }; gives: { signed?: boolean } }
  }
}
