/** Checks for actions that require a verified name. */
import type { Reply } from '@/api'
import { open } from '@/platform/screens'
import { realnameAuthStatus } from '@/records/auth-info'
import { RealNameStatus } from '@/records/codes/accounts'
import type { Check, Requirement } from './admission'
import { ask, orSay } from './request'

/** `requirementOf` describes the dialog for an unverified user; `unknown` is the error text if the status can't be loaded. */
export const realName =
  (requirementOf: (isUnderReview: boolean) => Requirement, fail?: (reply?: Reply) => boolean | void, unknown = ''): Check =>
  async () => {
    const reply = await ask({ url: 'dedozoda.task/get_auth_info', loading: false, fail })
    if (!reply) return unknown
    const status = realnameAuthStatus(reply.data)
    if (status !== RealNameStatus.verified) return requirementOf(status === RealNameStatus.underReview)
  }

const openVerification = () => open('pagesA/individual_employer_registration')
const openVerificationStatus = () => open('pages/user/real_name_auth')

/** For actions that involve others, such as 沟通 and 投递. */
export const realNameFor = (action: string): Check =>
  realName(
    (isUnderReview) =>
      isUnderReview
        ? {
            title: '实名认证审核中',
            content: `您的实名认证正在审核，审核通过后才可以${action}。`,
            confirmText: '查看进度',
            lead: openVerificationStatus,
          }
        : {
            title: '请先完成实名认证',
            content: `完成实名认证后，才可以${action}。`,
            confirmText: '去认证',
            lead: openVerification,
          },
    () => false,
    '实名认证状态获取失败，请稍后重试',
  )

export const realNameToApply: Check = realName((isUnderReview) => {
  const title = '请先实名认证'
  return isUnderReview
    ? { title, content: '实名认证正在审核中，审核通过后即可投递。', confirmText: '我知道了', showCancel: false }
    : { title, content: '投递职位前需要先完成实名认证。', confirmText: '去认证', lead: openVerification }
})

/** For signing a contract. */
export const realNameToSign = (title: string, content: string, leave?: () => unknown): Check =>
  realName(
    () => ({ title, content, confirmText: '去认证', showCancel: false, isLight: true, lead: openVerificationStatus, leave }),
    orSay('实名认证状态校验失败，请重试'),
  )
