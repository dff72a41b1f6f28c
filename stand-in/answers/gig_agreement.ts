/*
 * Tells an account which agreement belongs to a gig type and records its consent, under the key
 * `gig_` plus the type.
 */
import { confirm, gigAgreements, hasConfirmed } from '../records/agreements.ts'
import { answer } from '../service.ts'

answer('ASK', 'dedozoda.gig_agreement/check', ({ type }, { me }) => ({
  agreement_id: gigAgreements[type]?.id ?? 0,
  signed: hasConfirmed(me, `gig_${type}`),
}))
answer('GET, ASK', 'dedozoda.gig_agreement/detail', ({ type }) => gigAgreements[type] ?? {})
answer('POST', 'dedozoda.gig_agreement/agree', ({ type }, { me }) => ({ sign_id: confirm(me, `gig_${type}`) }))
