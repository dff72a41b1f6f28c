/** Progress of a worker's gig order: status text and timeline. */
import type { EnrollDetail } from '@/api'
import { isOn, recordOf, text, whole, type Loose } from '@/api/values'
import { EnrollStatus } from '@/records/codes/gigs'
import { formatDatetime } from '@/records/dates'
import { isInvite, contractProgress } from '@/records/enrolment'
import type { Tone } from '@/records/tone'

/**
 * EnrollStatus.arrived is left out because its text depends on contract and insurance and comes
 * from arrivalOf.
 */
const tips: Record<number, string> = {
  [EnrollStatus.cancelled]: '订单已取消',
  [EnrollStatus.requested]: '已提交报名，等待雇主处理',
  [EnrollStatus.invitationAccepted]: '雇主已录用您，请按时到任务现场',
  [EnrollStatus.offerAccepted]: '雇主已录用您，请按时到任务现场（雇主确认到岗后，需先签合同+买保险）',
  [EnrollStatus.refused]: '雇主已拒绝您的报名',
  [EnrollStatus.working]: '任务已开始，您正在工作中，按时打上下班卡',
  [EnrollStatus.finishing]: '任务已到期，等待雇主统一结算',
  [EnrollStatus.done]: '已确认完成，等待任务整体结算',
  [EnrollStatus.paid]: '已结算，款项已入钱包',
  [EnrollStatus.disputed]: '订单有争议，请联系客服',
  [EnrollStatus.offered]: '雇主已发起录用邀约，请确认并签署《用工告知函》',
}
/**
 * Statuses without an entry, such as offerAccepted, done and arrived, are shown as 'busy' by
 * orderOf.
 */
const tones: Record<number, Tone> = {
  [EnrollStatus.cancelled]: 'none',
  [EnrollStatus.requested]: 'wait',
  [EnrollStatus.refused]: 'bad',
  [EnrollStatus.working]: 'good',
  [EnrollStatus.finishing]: 'wait',
  [EnrollStatus.paid]: 'good',
  [EnrollStatus.disputed]: 'bad',
  [EnrollStatus.offered]: 'wait',
}

interface Arrival {
  tip: string
  /** Text of the worker's button; undefined while there is nothing to do. */
  button?: string
}
/**
 * The order of the checks matters: each later one relies on the earlier ones having failed. The
 * last line therefore means neither a finished contract nor insurance.
 */
function arrivalOf(contractReady: boolean, contractWaitingPlatformSign: boolean, isInsured: boolean): Arrival {
  // Comes before the insurance checks, so a worker without insurance gets no button to buy it
  // until the platform has signed.
  if (contractWaitingPlatformSign) return { tip: '合同已签署，等待平台自动落签' }
  if (contractReady && isInsured) return { tip: '合同和保险已完成，等待雇主点「任务开始」' }
  if (contractReady) return { tip: '合同已完成，等待平台补充保单', button: '购买保险' }
  if (isInsured) return { tip: '保险已确认，请继续签署合同', button: '签署合同' }
  return { tip: '雇主已确认您到岗，请尽快签署合同+购买保险', button: '签合同+买保险' }
}

export function orderOf(detail: EnrollDetail) {
  const enroll = recordOf(detail.enroll)
  const status = whole(enroll?.status)
  const { contractReady, contractWaitingPlatformSign } = contractProgress(recordOf(detail.contract_info))
  // The marker in the memo outlives the answer, so it counts only while the status is still
  // requested.
  const isInvited = !!enroll && status === EnrollStatus.requested && isInvite(enroll)
  const isInsured = isOn(enroll?.insurance_confirmed)
  // Besides supplying tip and button, a defined arrival serves below as the test for the status
  // arrived.
  const arrival = status === EnrollStatus.arrived ? arrivalOf(contractReady, contractWaitingPlatformSign, isInsured) : undefined

  const among = (...statuses: number[]) => statuses.includes(status)
  // Work that has begun implies hiring, arrival and papers, so those stops count as done even if
  // the service sent no times for them.
  const hasBegun = among(
    EnrollStatus.working,
    EnrollStatus.finishing,
    EnrollStatus.done,
    EnrollStatus.paid,
    EnrollStatus.disputed,
  )
  // A time that formats to nothing is shown as a dash.
  const at = (time: Loose) => formatDatetime(text(time)) || '—'
  // The first text that applies wins. Once work has begun the contract is no longer consulted.
  // Before that, a finished contract without insurance passes the first three tests and reads
  // '合同已签署，待平台补充保单'. With neither, the text is '待完成' after the arrival and a dash before it.
  const papers =
    (hasBegun || (contractReady && isInsured) ? '已完成' : undefined) ??
    (isInsured ? '保险已确认，待签合同' : undefined) ??
    (contractWaitingPlatformSign ? '合同已签署，待平台落签' : undefined) ??
    (contractReady ? '合同已签署，待平台补充保单' : undefined) ??
    (arrival ? '待完成' : '—')
  const { createtime, hire_time, check_in_time, complete_time, settle_time } = enroll ?? {}
  // Kept in the order of the timeline. Most stops accept either a time or a later status as proof,
  // e.g. status paid without hire_time still marks '已录用'. The two final stops also require that
  // the status isn't arrived, so a complete_time on such an order doesn't mark it completed.
  const stops = [
    { title: '已报名', done: !!whole(createtime), note: at(createtime) },
    {
      title: '已录用',
      done: !!whole(hire_time) || hasBegun || among(EnrollStatus.offerAccepted, EnrollStatus.offered, EnrollStatus.arrived),
      note: at(hire_time),
    },
    { title: '已到岗', done: !!whole(check_in_time) || hasBegun || !!arrival, note: at(check_in_time) },
    { title: '合同签署+保险', done: hasBegun || (!!arrival && contractReady && isInsured), note: papers },
    { title: '任务进行中', done: hasBegun, note: hasBegun ? '工作中' : '等待雇主开始任务' },
    {
      title: '已完成',
      done: !arrival && (!!whole(complete_time) || among(EnrollStatus.done, EnrollStatus.paid, EnrollStatus.disputed)),
      note: at(complete_time),
    },
    { title: '已结算', done: !arrival && (!!whole(settle_time) || among(EnrollStatus.paid)), note: at(settle_time) },
  ]
  // The tip is chosen in three stages: the invitation, then the state after arrival, then the text
  // of the status. An unknown status ends with an empty tip and the tone 'busy'.
  return {
    status,
    isInvited,
    statusTip: isInvited ? '雇主邀请您参加该任务，请答复' : (arrival?.tip ?? tips[status] ?? ''),
    tone: tones[status] ?? 'busy',
    onboardBtnText: arrival?.button,
    stops,
  }
}
