/** Actions of a company on an employment, for its list and its detail screen. */
import type { Id } from '@/api'
import { ask, toast } from '@/platform/dialogs'
import { post } from './core/request'

/** Cancels the start of an employment, with a reason that the candidate will read. Resolves to whether it was cancelled. */
export async function cancelOnboard(id: Id): Promise<boolean> {
  let isDone = false
  await ask({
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
