/** How applications and work by the day stand, and what is to be done next. */
import type { Enroll } from '@/api'
import { text, whole, type Loose } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'
import { ApplicationStatus } from '@/records/codes/hiring'
import { enrollTones, isInvite } from '@/records/enrolment'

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
export const applicationTone = (status: Loose): string => applicationTones[whole(status)] ?? 'none'

const ownTones: Partial<Record<number, string>> = { ...enrollTones, [EnrollStatus.disputed]: 'bad' }
export const enrollTone = (status: Loose): string => ownTones[whole(status)] ?? 'none'

interface Said {
  text: string
  tone?: string
}
/** What stands below a card: how far it has come, and what the person has to answer. */
export interface Next {
  says?: Said
  /** On the right. */
  end?: Said
  answers?: 'invitation' | 'offer'
}

export function nextOf(enroll: Enroll): Next | undefined {
  const { status, total_hours, total_days, settle_amount } = enroll
  const amount = `¥${text(settle_amount) || 0}`
  const steps: Record<number, Next | undefined> = {
    [EnrollStatus.requested]: isInvite(enroll) ? { answers: 'invitation' } : undefined,
    [EnrollStatus.offerAccepted]: { says: { text: '已录用，等待雇主确认到岗' } },
    [EnrollStatus.working]: {
      says: { text: `工时：${text(total_hours) || 0}h / ${text(total_days) || 0}天` },
      end: { text: '工作中，待整体结算', tone: 'teal' },
    },
    [EnrollStatus.finishing]: {
      says: { text: '任务到期，等待雇主统一结算', tone: 'wait' },
      end: { text: `预估 ${amount}`, tone: 'busy' },
    },
    [EnrollStatus.done]: { says: { text: '已完成，等待任务整体结算', tone: 'teal' }, end: { text: amount } },
    [EnrollStatus.paid]: { says: { text: '已结算入账，请前往「钱包」查看', tone: 'good' }, end: { text: amount } },
    [EnrollStatus.offered]: { says: { text: '已被录用，请确认并签署协议' }, answers: 'offer' },
    [EnrollStatus.arrived]: { says: { text: '已到岗，等签合同+买保险', tone: 'busy' } },
  }
  return steps[whole(status)]
}
