/*
 * Tells which onboarding agreements the caller still has to confirm, and records confirmations.
 * Signing confirms just as agreeing does, but is refused without a signature.
 */
import { confirm, missingFor } from '../records/agreements.ts'
import { Refusal } from '../refusal.ts'
import { answer } from '../service.ts'

answer('POST', 'dedozoda.onboard_agreement/check', ({ param_values }, { me }) => {
  const missing = missingFor(me, param_values)
  // `all_signed` is 1 when nothing is missing, else 0.
  return { all_signed: Number(!missing.length), missing }
})
answer('POST', 'dedozoda.onboard_agreement/agree', ({ agreement_id }, { me }) => confirm(me, agreement_id))
answer('POST', 'dedozoda.onboard_agreement/sign', ({ agreement_id, signature_url }, { me }) => {
  if (!signature_url) throw new Refusal('请先签名')
  confirm(me, agreement_id)
})
