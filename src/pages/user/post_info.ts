/** What a person must have before they write to an employer or apply. */
import type { JobRecord } from '@/api'
import { whole } from '@/api/values'
import { toast } from '@/platform/dialogs'
import type { open as openScreen } from '@/platform/screens'
import { RealNameStatus } from '@/records/codes/accounts'
import { JobType } from '@/records/codes/hiring'
import { isQuickResumeReady } from '@/records/resume'
import { core } from '@/tamsi/core'

type Open = typeof openScreen

async function isVerified(open: Open): Promise<boolean> {
  const fail = () => {
    toast('实名认证状态获取失败，请稍后重试')
    return false
  }
  const reply = await core.post({ url: 'dedozoda.task/get_auth_info', loading: false, fail })
  if (!reply) return false
  const status = whole(reply.data.status)
  if (status === RealNameStatus.verified) return true
  if (status === RealNameStatus.underReview) {
    const content = '您的实名认证正在审核，审核通过后才可以沟通或投递职位。'
    if (await core.showModalSafe({ title: '实名认证审核中', content, confirmText: '查看进度' })) open('pages/user/real_name_auth')
  } else {
    const content = '完成实名认证后，才可以沟通或投递职位。'
    const wants = await core.showModalSafe({ title: '请先完成实名认证', content, confirmText: '去认证' })
    if (wants) open('pagesA/individual_employer_registration')
  }
  return false
}

async function hasResume(open: Open): Promise<boolean> {
  const reply = await core.get({ url: 'dedozoda.user/my_resume' })
  if (!reply || isQuickResumeReady(reply.data.resume)) return !!reply
  const content = '完成求职资料后，才可以沟通或投递职位。'
  const wants = await core.showModalSafe({ title: '请先完善求职资料', content, confirmText: '去完善' })
  if (wants) open('pages/user/quick_resume')
  return false
}

/** Says what is missing, and leads there. */
export const isAdmitted = async (open: Open): Promise<boolean> => (await isVerified(open)) && (await hasResume(open))

/** How many are looked for, and what is asked of them. */
export const jobFacts = ({ num, education_level, type }: JobRecord): string[] =>
  [`招${whole(num)}人`, education_level?.name ?? '', whole(type) === JobType.dispatch ? '派遣工' : '全职'].filter(Boolean)
