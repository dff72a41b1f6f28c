/** How somebody's own resignation stands, and what they can do about it. */
import type { Resignation } from '@/api'
import { text } from '@/api/values'
import { canCancelLeaving, hasLeaveContract, isLeaveOffline } from '@/records/resignation'

const words: Partial<Record<string, string>> = {
  ...{ 0: '待审批', 1: '已同意', 2: '已拒绝', 3: '已离职', 4: '协议签署中', 5: '已撤销' },
}
export const statusText = ({ status }: Resignation): string => words[text(status)] ?? '未知'

/** What is said of the agreement while it is to be signed. */
export function agreementText(resignation: Resignation): string {
  if (!hasLeaveContract(resignation)) return '等待企业发起离职协议后，您即可签署。'
  return isLeaveOffline(resignation)
    ? '企业已选择线下签署，请到公司签署纸质离职协议，无需在线签署。'
    : '企业已发起离职协议，请尽快完成签署。'
}

export type Step = 'cancel' | 'sign' | 'rate'
type Button = readonly [name: string, step: Step]
export function buttonsOf(resignation: Resignation): Button[] {
  switch (text(resignation.status)) {
    case '0':
      return [['撤回申请', 'cancel']]
    case '3':
      return [['评价企业', 'rate']]
    case '4': {
      const canSign = hasLeaveContract(resignation) && !isLeaveOffline(resignation)
      const offered: (Button | false)[] = [
        canCancelLeaving(resignation) && ['取消离职', 'cancel'],
        canSign && ['签署离职协议', 'sign'],
      ]
      return offered.filter((button) => !!button)
    }
    default:
      return []
  }
}
