/** What an employer does next about somebody in a task. */
import type { Enroll } from '@/api'
import { whole } from '@/api/values'
import { isInvite } from '@/records/enrolment'

export type Step = 'hire' | 'reject' | 'confirm_arrival' | 'sign_contract' | 'start_work' | 'attendance' | 'rate_worker'
interface Next {
  /** What is waited for. */
  says?: string
  steps?: [step: Step, text: string][]
}

const waits: Record<string, Next> = {
  pending_worker_sign: { says: '待零工签署' },
  pending_platform_sign: { says: '待平台落签' },
  pending_insurance: { says: '待购买保险' },
  ready: { steps: [['start_work', '开始任务']] },
}

export function getActions(enroll: Enroll): Next {
  const status = whole(enroll.status)
  const invited = isInvite(enroll)
  if (status === 10) return waits[enroll.contract_progress ?? ''] ?? { steps: [['sign_contract', '签合同']] }
  if (status === 0 && invited) return { says: '等待零工响应' }
  const steps: Record<number, Next['steps']> = {
    0: [
      ['reject', '拒绝'],
      ['hire', '录用'],
    ],
    1: invited ? [['confirm_arrival', '确认到岗']] : undefined,
    2: [['confirm_arrival', '确认到岗']],
    9: [['confirm_arrival', '确认到岗']],
    4: [['attendance', '考勤']],
    5: [['attendance', '考勤']],
    6: [['attendance', '考勤']],
    7: [
      ['attendance', '考勤'],
      ['rate_worker', '评价'],
    ],
  }
  return { steps: steps[status] }
}

const tones: Record<number, string> = {
  ...{ [-1]: 'none', 0: 'busy', 1: 'good', 2: 'good', 3: 'bad', 4: 'wait', 5: 'wait', 6: 'teal', 7: 'violet', 9: 'busy' },
}
export const toneOf = ({ status }: Enroll): string => tones[whole(status)] ?? 'none'
