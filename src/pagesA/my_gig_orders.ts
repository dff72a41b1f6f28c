/** The buttons of a gig order for its worker, or a message while there is nothing to do. */
import type { Enroll } from '@/api'
import { isOn, whole } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'

export type Step = 'punch' | 'finish' | 'dispute' | 'rate' | 'refuse' | 'accept' | 'sign' | 'insure'
interface Next {
  message?: string
  /** The last one is the primary button. */
  steps?: [step: Step, text: string][]
}

/** The next step after the arrival depends on the contract. */
function afterArrival({ contract_status = '', insurance_confirmed }: Enroll): Next | undefined {
  const isInsured = isOn(insurance_confirmed)
  const waits: Next = { message: '⏳ 等待雇主签署合同' }
  const steps: Record<string, Next> = {
    company_signed: { steps: [['sign', isInsured ? '签合同' : '签合同+买保险']] },
    none: waits,
    pending: waits,
    pending_platform_sign: { message: '⏳ 等待平台自动落签' },
    both_signed: isInsured ? { message: '✓ 已完成，等待雇主开始任务' } : { steps: [['insure', '购买保险']] },
  }
  return steps[contract_status]
}

export function nextOf(enroll: Enroll): Next | undefined {
  const status = whole(enroll.status)
  if (status === EnrollStatus.arrived) return afterArrival(enroll)
  const steps: Record<number, Next> = {
    [EnrollStatus.offerAccepted]: { message: '✓ 已录用，请按时到达工作现场' },
    [EnrollStatus.working]: {
      steps: [
        ['punch', '去打卡'],
        ['finish', '申请完工'],
      ],
    },
    [EnrollStatus.finishing]: { message: '⏳ 已申请完工，等待雇主确认' },
    [EnrollStatus.paid]: {
      steps: [
        ['dispute', '申诉'],
        ['rate', '评价雇主'],
      ],
    },
    [EnrollStatus.offered]: {
      steps: [
        ['refuse', '拒绝'],
        ['accept', '确认录用'],
      ],
    },
  }
  return steps[status]
}
