/** What a person must have before they write to an employer or apply. */
import type { JobRecord } from '@/api'
import { whole } from '@/api/values'
import type { open as openScreen } from '@/platform/screens'
import { JobType } from '@/records/codes/hiring'
import { isQuickResumeReady } from '@/records/resume'
import { core } from '@/services/core'
import { hasRealNameFor } from '@/services/core/real-name'

type Open = typeof openScreen

async function hasResume(open: Open): Promise<boolean> {
  const reply = await core.get({ url: 'dedozoda.user/my_resume' })
  if (!reply || isQuickResumeReady(reply.data.resume)) return !!reply
  const content = '完成求职资料后，才可以沟通或投递职位。'
  const wants = await core.showModalSafe({ title: '请先完善求职资料', content, confirmText: '去完善' })
  if (wants) open('pages/user/quick_resume')
  return false
}

/** Says what is missing, and leads there. */
export const isAdmitted = async (open: Open): Promise<boolean> =>
  (await hasRealNameFor('沟通或投递职位', open)) && (await hasResume(open))

/** How many are looked for, and what is asked of them. */
export const jobFacts = ({ num, education_level, type }: JobRecord): string[] =>
  [`招${whole(num)}人`, education_level?.name ?? '', whole(type) === JobType.dispatch ? '派遣工' : '全职'].filter(Boolean)
