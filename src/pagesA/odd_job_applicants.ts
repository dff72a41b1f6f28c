/** The employer's buttons for an applicant of a gig task. */
import type { Enroll } from '@/api'
import { whole } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'
import { enrollTones, isInvite } from '@/records/enrolment'

export type Step = 'hire' | 'reject' | 'confirm_arrival' | 'sign_contract' | 'start_work' | 'attendance' | 'rate_worker'
interface Next {
  /** Text in place of buttons: what the employer is waiting for. */
  waitingText?: string
  /**
   * Undefined, like an absent waitingText, means that there is nothing to offer. Buttons are shown
   * in this order, with the refusal before the hiring.
   */
  steps?: [step: Step, text: string][]
}

/**
 * Keyed by contract_progress. A value that isn't listed, or none at all, makes getActions offer
 * the signing of the contract.
 */
const afterArrival: Record<string, Next> = {
  pending_worker_sign: { waitingText: '待零工签署' },
  pending_platform_sign: { waitingText: '待平台落签' },
  pending_insurance: { waitingText: '待购买保险' },
  ready: { steps: [['start_work', '开始任务']] },
}

export function getActions(enroll: Enroll): Next {
  const status = whole(enroll.status)
  const invited = isInvite(enroll)
  // After the arrival the contract decides, not the status, so this case returns before the table
  // of steps is consulted.
  if (status === EnrollStatus.arrived)
    return afterArrival[enroll.contract_progress ?? ''] ?? { steps: [['sign_contract', '签合同']] }
  // The employer has already made the offer by inviting. Without this line the table below would
  // show '拒绝' and '录用' for their own invitation.
  if (status === EnrollStatus.requested && invited) return { waitingText: '等待零工响应' }
  // invitationAccepted depends on the memo as well: with the marker the arrival can be confirmed,
  // without it there are no buttons.
  const steps: Record<number, Next['steps']> = {
    [EnrollStatus.requested]: [
      ['reject', '拒绝'],
      ['hire', '录用'],
    ],
    [EnrollStatus.invitationAccepted]: invited ? [['confirm_arrival', '确认到岗']] : undefined,
    [EnrollStatus.offerAccepted]: [['confirm_arrival', '确认到岗']],
    [EnrollStatus.offered]: [['confirm_arrival', '确认到岗']],
    [EnrollStatus.working]: [['attendance', '考勤']],
    [EnrollStatus.finishing]: [['attendance', '考勤']],
    [EnrollStatus.done]: [['attendance', '考勤']],
    [EnrollStatus.paid]: [
      ['attendance', '考勤'],
      ['rate_worker', '评价'],
    ],
  }
  // For statuses missing from the table, such as refused, steps is undefined and the caller gets
  // an object without buttons or text.
  return { steps: steps[status] }
}

export const toneOf = ({ status }: Enroll): string => enrollTones[whole(status)] ?? 'none'
