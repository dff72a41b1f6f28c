/** A resignation as both sides read it. Each screen has its own texts for the codes. */
import type { Contract, Resignation } from '@/api'
import { recordOf, text, whole } from '@/api/values'
import { codeOf, isPaper } from './contract'
import type { Tone } from './tone'

export const leaveContractOf = ({ leave_contract }: Partial<Resignation>): Contract | undefined => recordOf(leave_contract)
export const hasLeaveContract = ({ leave_contract_id }: Partial<Resignation>): boolean => whole(text(leave_contract_id)) > 0
export function isLeaveOffline(resignation: Partial<Resignation>): boolean {
  const agreement = leaveContractOf(resignation)
  return !!agreement && isPaper(agreement)
}
/** Agreed, but nobody has signed yet: either side can still call it off. */
export function canCancelLeaving(resignation: Resignation): boolean {
  const agreement = leaveContractOf(resignation)
  return text(resignation.status) === '4' && (!agreement || codeOf(agreement) === 0)
}

const tones: Partial<Record<string, Tone>> = { 0: 'wait', 1: 'busy', 2: 'bad', 4: 'busy' }
export const resignationTone = ({ status }: Resignation): Tone => tones[text(status)] ?? 'none'
