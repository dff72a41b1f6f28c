/** Texts and colours for a worker's enrolment in a gig task, for the worker and the employer. */
import type { Enroll, GigContract, GigPolicy } from '@/api'
import { isOn, isOneOf, text, whole } from '@/api/values'
import { paperUrl } from '@/services/contract-files'
import { ContractStatus } from './codes/contracts'
import { EnrollStatus, SealStatus } from './codes/gigs'
import type { Tone } from './tone'

/** Whether the enrolment began with an invitation from the employer. */
export const isInvite = ({ memo }: Pick<Enroll, 'memo'>): boolean => text(memo).startsWith('[invite]')

export const enrollTones: Partial<Record<number, string>> = {
  [EnrollStatus.requested]: 'busy',
  [EnrollStatus.invitationAccepted]: 'good',
  [EnrollStatus.offerAccepted]: 'good',
  [EnrollStatus.refused]: 'bad',
  [EnrollStatus.working]: 'wait',
  [EnrollStatus.finishing]: 'wait',
  [EnrollStatus.done]: 'teal',
  [EnrollStatus.paid]: 'violet',
  [EnrollStatus.offered]: 'busy',
}

export type Side = 'worker' | 'employer'
interface Tag {
  text: string
  tone: Tone
}
const signTexts: Record<string, Record<Side, string>> = {
  both_signed: { worker: '已签署', employer: '已签署' },
  pending_platform_sign: { worker: '待平台落签', employer: '待平台落签' },
  user_signed: { worker: '待雇主签', employer: '待我签' },
  company_signed: { worker: '待我签', employer: '待零工签' },
  pending: { worker: '待签署', employer: '待签署' },
}
export function contractTag({ contract_status = '' }: Enroll, side: Side): Tag {
  const tones: Record<string, Tone> = { both_signed: 'good', none: 'none' }
  return { text: signTexts[contract_status]?.[side] ?? '未创建', tone: tones[contract_status] ?? 'busy' }
}
export function insuranceTag({ insurance_confirmed, insurance_confirmed_text }: Enroll, side: Side): Tag {
  const isConfirmed = isOn(insurance_confirmed)
  const label = insurance_confirmed_text || (isConfirmed && side === 'worker' ? '待生效' : '未购买')
  return { text: label, tone: isConfirmed ? 'good' : 'none' }
}

/** Whether the contract is complete, or signed by both sides and still waiting for the platform's seal. */
export function contractProgress(contract?: GigContract | null) {
  const isSigned = whole(contract?.status) === ContractStatus.inForce
  const contractReady = isSigned && whole(contract?.platform_sign_status) === SealStatus.sealed
  return { contractReady, contractWaitingPlatformSign: isSigned && !contractReady }
}

/** Address of the policy's picture; empty if there is none. */
export function policyUrl(policy?: GigPolicy | null): string {
  const stored = (policy?.policy_image_url || policy?.policy_image || '').trim()
  return stored && paperUrl(stored)
}

export const isCompleted = (status: Enroll['status']): boolean => isOneOf(status, EnrollStatus.done, EnrollStatus.paid)
