/** How applications and work by the day stand, and what is to be done next. */
import type { Enroll } from '@/api'
import { text, whole, type Loose } from '@/api/values'
import { isInvite } from '@/records/enrolment'

const applicationTones = ['busy', 'bad', 'wait', 'bad', 'wait', 'bad', 'good', 'bad']
export const applicationTone = (status: Loose): string => applicationTones[whole(status)] ?? 'none'

const enrollTones = ['busy', 'good', 'good', 'bad', 'wait', 'wait', 'teal', 'violet', 'bad', 'busy']
export const enrollTone = (status: Loose): string => enrollTones[whole(status)] ?? 'none'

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
    0: isInvite(enroll) ? { answers: 'invitation' } : undefined,
    2: { says: { text: '已录用，等待雇主确认到岗' } },
    4: {
      says: { text: `工时：${text(total_hours) || 0}h / ${text(total_days) || 0}天` },
      end: { text: '工作中，待整体结算', tone: 'teal' },
    },
    5: { says: { text: '任务到期，等待雇主统一结算', tone: 'wait' }, end: { text: `预估 ${amount}`, tone: 'busy' } },
    6: { says: { text: '已完成，等待任务整体结算', tone: 'teal' }, end: { text: amount } },
    7: { says: { text: '已结算入账，请前往「钱包」查看', tone: 'good' }, end: { text: amount } },
    9: { says: { text: '已被录用，请确认并签署协议' }, answers: 'offer' },
    10: { says: { text: '已到岗，等签合同+买保险', tone: 'busy' } },
  }
  return steps[whole(status)]
}
