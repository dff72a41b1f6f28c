/** Actions of a company on an employment, for its list and its detail screen. */
import type { Id } from '@/api'
import { recordOf, whole } from '@/api/values'
import { askForText, toast } from '@/platform/dialogs'
import { createScreenCheck } from '@/platform/screens'
import { hasOffer } from '@/records/employment'
import { ask, post } from './core/request'

/**
 * Whether the candidate of an interview has no offer yet; undefined if the user has left the screen meanwhile. A colleague may have
 * sent one since the form was opened, and another one would replace its terms while the candidate reads them.
 */
export async function canOffer(interview_id: Id): Promise<boolean | undefined> {
  const isHere = createScreenCheck()
  // If this request fails, the offer is sent all the same: the service then decides.
  const reply =
    whole(interview_id) &&
    (await ask({ url: 'dedozoda.employment/onboard_info_by_interview', data: { interview_id }, fail: () => false }))
  if (!isHere()) return
  const isOffered = !!reply && hasOffer(recordOf(reply.data.employment) ?? {})
  if (isOffered) toast('同事已向该候选人发出入职邀请')
  return !isOffered
}

/** Cancels the start of an employment, with a reason that the candidate will read. Resolves to whether it was cancelled. */
export async function cancelOnboard(id: Id): Promise<boolean> {
  let isDone = false
  await askForText({
    title: '取消入职',
    content: '请输入本次取消入职的具体原因，提交后将通知候选人。',
    placeholder: '请输入取消原因（必填）',
    required: '请填写取消原因',
    cancelText: '暂不取消',
    confirmText: '确认取消',
    async send(reason) {
      const reply = await post({ url: 'dedozoda.employment/abandon_onboard', data: { id, reason } })
      isDone = !!reply
      if (reply) toast(reply.msg || '入职已取消')
      return reply
    },
  })
  return isDone
}
