/** What only people with a verified name may do. */
import type { Reply } from '@/api'
import { whole } from '@/api/values'
import { confirm, toast } from '@/platform/dialogs'
import type { open as openScreen } from '@/platform/screens'
import { RealNameStatus } from '@/records/codes/accounts'
import { showModalSafe } from './dialogs'
import { orSay, post } from './request'

type Open = typeof openScreen

/** Whether the name is verified; where it is not, `refuse` tells the person, and is awaited. */
export async function hasRealName(
  refuse: (status: number) => unknown,
  fail?: (reply?: Reply) => boolean | void,
): Promise<boolean> {
  const reply = await post({ url: 'dedozoda.task/get_auth_info', loading: false, fail })
  const status = whole(reply?.data.status)
  if (reply && status !== RealNameStatus.verified) await refuse(status)
  return status === RealNameStatus.verified
}

/** The same for what a person may do with others: 沟通, 投递 and their like. */
export const hasRealNameFor = (action: string, open: Open): Promise<boolean> =>
  hasRealName(
    async (status) => {
      if (status === RealNameStatus.underReview) {
        const content = `您的实名认证正在审核，审核通过后才可以${action}。`
        if (await showModalSafe({ title: '实名认证审核中', content, confirmText: '查看进度' })) open('pages/user/real_name_auth')
      } else {
        const question = { title: '请先完成实名认证', content: `完成实名认证后，才可以${action}。`, confirmText: '去认证' }
        if (await showModalSafe(question)) open('pagesA/individual_employer_registration')
      }
    },
    () => {
      toast('实名认证状态获取失败，请稍后重试')
      return false
    },
  )

export const hasRealNameToSign = (refuse: () => unknown): Promise<boolean> =>
  hasRealName(refuse, orSay('实名认证状态校验失败，请重试'))

/** Without a verified name there is no contract. Resolves to whether the person goes to prove theirs. */
export async function sendToRealName(open: Open, title: string, content: string): Promise<boolean> {
  const goes = await confirm({ title, content, confirmText: '去认证', showCancel: false })
  if (goes) open('pages/user/real_name_auth')
  return goes
}
