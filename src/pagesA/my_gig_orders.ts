/** What a worker can do about an order, and what they wait for. */
import type { Enroll } from '@/api'
import { isOn, whole } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'

export type Step = 'punch' | 'finish' | 'dispute' | 'rate' | 'refuse' | 'accept' | 'sign' | 'insure'
interface Next {
  says?: string
  /** The last one is the main one. */
  steps?: [step: Step, text: string][]
}

/** After the arrival, by how far the contract has come. */
function afterArrival({ contract_status = '', insurance_confirmed }: Enroll): Next | undefined {
  const isInsured = isOn(insurance_confirmed)
  const waits: Next = { says: '⏳ 等待雇主签署合同' }
  const steps: Record<string, Next> = {
    company_signed: { steps: [['sign', isInsured ? '签合同' : '签合同+买保险']] },
    none: waits,
    pending: waits,
    pending_platform_sign: { says: '⏳ 等待平台自动落签' },
    both_signed: isInsured ? { says: '✓ 已完成，等待雇主开始任务' } : { steps: [['insure', '购买保险']] },
  }
  return steps[contract_status]
}

export function nextOf(enroll: Enroll): Next | undefined {
  const status = whole(enroll.status)
  if (status === EnrollStatus.arrived) return afterArrival(enroll)
  const steps: Record<number, Next> = {
    [EnrollStatus.offerAccepted]: { says: '✓ 已录用，请按时到达工作现场' },
    [EnrollStatus.working]: {
      steps: [
        ['punch', '去打卡'],
        ['finish', '申请完工'],
      ],
    },
    [EnrollStatus.finishing]: { says: '⏳ 已申请完工，等待雇主确认' },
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
