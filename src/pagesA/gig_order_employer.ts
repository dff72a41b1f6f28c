/** Status of a worker's gig order as the employer sees it. */
import type { Enroll } from '@/api'
import { whole } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'
import type { Tone } from '@/records/tone'

/**
 * Shared by invitationAccepted and offerAccepted, so the employer reads the same text for both.
 */
const HIRED = '已录用，等待零工签合同+买保险'
/**
 * EnrollStatus.offered has no entry, so such an order gets the fallback of statusCardOf.
 */
const tips: Record<number, [tip: string, tone: Tone]> = {
  [EnrollStatus.cancelled]: ['订单已取消', 'none'],
  [EnrollStatus.requested]: ['待处理，请尽快录用或拒绝', 'wait'],
  [EnrollStatus.invitationAccepted]: [HIRED, 'busy'],
  [EnrollStatus.offerAccepted]: [HIRED, 'busy'],
  [EnrollStatus.refused]: ['您已拒绝该报名', 'none'],
  [EnrollStatus.working]: ['工作中，请到任务管理页统一推进', 'good'],
  [EnrollStatus.finishing]: ['已申请完工，请到任务管理页一次性结算所有零工', 'wait'],
  [EnrollStatus.done]: ['已完成，等待任务整体结算', 'wait'],
  [EnrollStatus.paid]: ['已结算，款项已入零工钱包', 'good'],
  [EnrollStatus.disputed]: ['订单有争议', 'bad'],
  [EnrollStatus.arrived]: ['已到岗，等待签合同+买保险', 'busy'],
}
export function statusCardOf({ status }: Enroll): { statusTip: string; tone: Tone } {
  // The status may arrive as text, e.g. '5', so it is made a number before the lookup. An unlisted
  // one gives an empty tip with the tone 'busy'.
  const [statusTip, tone] = tips[whole(status)] ?? ['', 'busy']
  return { statusTip, tone }
}
