/*
 * Tells whether the caller has confirmed an agreement: type `worker` looks up `gig_worker`.
 */
import { hasConfirmed } from '../records/agreements.ts'
import { answer } from '../service.ts'

answer('POST', 'dedozoda.gig_agreement/check', ({ type }, { me }) => ({ signed: hasConfirmed(me, `gig_${type}`) }))
