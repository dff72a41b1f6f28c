/** Status texts and buttons of an employee's own resignation. */
import type { Resignation } from '@/api'
import { codeOf, text } from '@/api/values'
import { ResignationStatus } from '@/records/codes/employments'
import { canCancelLeaving, hasLeaveContract, isLeaveOffline } from '@/records/resignation'

/**
 * Partial, because a status may come that has no entry here; `statusText` then shows 未知.
 */
const words: Partial<Record<string, string>> = {
  [ResignationStatus.requested]: '待审批',
  [ResignationStatus.inForce]: '已同意',
  [ResignationStatus.refused]: '已拒绝',
  [ResignationStatus.gone]: '已离职',
  [ResignationStatus.agreed]: '协议签署中',
  [ResignationStatus.takenBack]: '已撤销',
}
export const statusText = ({ status }: Resignation): string => words[text(status)] ?? '未知'

/** Tells the employee how the resignation agreement is going to be signed. */
export function agreementText(resignation: Resignation): string {
  // Has to come first: until there is an agreement, the way of signing is not asked for.
  if (!hasLeaveContract(resignation)) return '等待企业发起离职协议后，您即可签署。'
  return isLeaveOffline(resignation)
    ? '企业已选择线下签署，请到公司签署纸质离职协议，无需在线签署。'
    : '企业已发起离职协议，请尽快完成签署。'
}

export type Step = 'cancel' | 'sign' | 'rate'
type Button = readonly [name: string, step: Step]
/**
 * Offers the steps that the status allows. While the agreement is being signed, two independent
 * checks decide, so there may be no button, one or both.
 */
export function buttonsOf(resignation: Resignation): Button[] {
  switch (codeOf(resignation.status)) {
    case ResignationStatus.requested:
      return [['撤回申请', 'cancel']]
    case ResignationStatus.gone:
      return [['评价企业', 'rate']]
    case ResignationStatus.agreed: {
      // An agreement that is signed offline, on paper, gets no button for signing here.
      const canSign = hasLeaveContract(resignation) && !isLeaveOffline(resignation)
      const offered: (Button | false)[] = [
        canCancelLeaving(resignation) && ['取消离职', 'cancel'],
        canSign && ['签署离职协议', 'sign'],
      ]
      // Drops the `false` left by each check that failed.
      return offered.filter((button) => !!button)
    }
    // Requests in force, refused or taken back, and unknown statuses, leave nothing to do.
    default:
      return []
  }
}
