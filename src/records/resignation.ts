/** Rules for resignations, for companies and employees. Each screen has its own texts for the codes. */
import type { Contract, Resignation } from '@/api'
import { codeOf, recordOf, text, whole } from '@/api/values'
import { ContractStatus } from './codes/contracts'
import { ResignationStatus } from './codes/employments'
import { isPaper } from './contract'
import type { Tone } from './tone'

export const leaveContractOf = ({ leave_contract }: Partial<Resignation>): Contract | undefined => recordOf(leave_contract)
export const hasLeaveContract = ({ leave_contract_id }: Partial<Resignation>): boolean => whole(text(leave_contract_id)) > 0
export function isLeaveOffline(resignation: Partial<Resignation>): boolean {
  const agreement = leaveContractOf(resignation)
  return !!agreement && isPaper(agreement)
}
/** Whether either side can still cancel: the resignation is agreed, but the leave agreement isn't signed by anybody. */
export function canCancelLeaving(resignation: Resignation): boolean {
  const agreement = leaveContractOf(resignation)
  return (
    whole(resignation.status) === ResignationStatus.agreed && (!agreement || codeOf(agreement.status) === ContractStatus.unsigned)
  )
}

const tones: Partial<Record<string, Tone>> = {
  [ResignationStatus.requested]: 'wait',
  [ResignationStatus.inForce]: 'busy',
  [ResignationStatus.refused]: 'bad',
  [ResignationStatus.agreed]: 'busy',
}
export const resignationTone = ({ status }: Resignation): Tone => tones[text(status)] ?? 'none'
