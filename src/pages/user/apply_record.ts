/** Status colours of job applications and gig enrolments, and the last line of their cards. */
import type { Enroll } from '@/api'
import { text, whole, type Loose } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'
import { ApplicationStatus } from '@/records/codes/hiring'
import { enrollTones, isInvite } from '@/records/enrolment'

/**
 * `Partial` makes a lookup possibly undefined, which forces the fallback for codes that have no
 * entry.
 */
const applicationTones: Partial<Record<number, string>> = {
  [ApplicationStatus.waiting]: 'busy',
  [ApplicationStatus.refused]: 'bad',
  [ApplicationStatus.invited]: 'wait',
  [ApplicationStatus.invitationDeclined]: 'bad',
  [ApplicationStatus.invitationAccepted]: 'wait',
  [ApplicationStatus.notPassed]: 'bad',
  [ApplicationStatus.hired]: 'good',
  [ApplicationStatus.postDeclined]: 'bad',
}
/**
 * `whole` lets '6' and 6 find the same entry.
 */
export const applicationTone = (status: Loose): string => applicationTones[whole(status)] ?? 'none'

/**
 * The order matters: `disputed` comes after the spread, so it overrides a shared tone for that
 * status. The copy leaves `enrollTones` itself unchanged.
 */
const ownTones: Partial<Record<number, string>> = { ...enrollTones, [EnrollStatus.disputed]: 'bad' }
export const enrollTone = (status: Loose): string => ownTones[whole(status)] ?? 'none'

interface Label {
  text: string
  tone?: string
}
/** The last line of a card: its progress, and what the person has to accept or reject. */
export interface Next {
  progress?: Label
  /** Shown on the right. */
  end?: Label
  /**
   * Set when the person has to decide: on an invitation while the enrolment is merely requested,
   * or on an offer.
   */
  question?: 'invitation' | 'offer'
}

/**
 * Builds the lines for all statuses and picks one. Undefined means that the card has no last line,
 * either because the status has no entry or because a request carries no invitation.
 */
export function nextOf(enroll: Enroll): Next | undefined {
  const { status, total_hours, total_days, settle_amount } = enroll
  // Amounts are shown as they come: '180.50' gives ¥180.50. `||` rather than `??`, since an empty
  // text has to become ¥0 as well.
  const amount = `¥${text(settle_amount) || 0}`
  const steps: Record<number, Next | undefined> = {
    [EnrollStatus.requested]: isInvite(enroll) ? { question: 'invitation' } : undefined,
    [EnrollStatus.offerAccepted]: { progress: { text: '已录用，等待雇主确认到岗' } },
    [EnrollStatus.working]: {
      progress: { text: `工时：${text(total_hours) || 0}h / ${text(total_days) || 0}天` },
      end: { text: '工作中，待整体结算', tone: 'teal' },
    },
    [EnrollStatus.finishing]: {
      progress: { text: '任务到期，等待雇主统一结算', tone: 'wait' },
      end: { text: `预估 ${amount}`, tone: 'busy' },
    },
    [EnrollStatus.done]: { progress: { text: '已完成，等待任务整体结算', tone: 'teal' }, end: { text: amount } },
    [EnrollStatus.paid]: { progress: { text: '已结算入账，请前往「钱包」查看', tone: 'good' }, end: { text: amount } },
    [EnrollStatus.offered]: { progress: { text: '已被录用，请确认并签署协议' }, question: 'offer' },
    [EnrollStatus.arrived]: { progress: { text: '已到岗，等签合同+买保险', tone: 'busy' } },
  }
  // Converted first, so that a status sent as '9' finds the entry for 9.
  return steps[whole(status)]
}
