/** The checks before a person can contact an employer or apply for a job. */
import type { JobRecord } from '@/api'
import { recordOf, whole } from '@/api/values'
import { open } from '@/platform/screens'
import { JobType } from '@/records/codes/hiring'
import { isQuickResumeReady } from '@/records/resume'
import { core } from '@/services/core'
import { mayGoOn, type Check } from '@/services/core/admission'
import { realNameFor } from '@/services/core/real-name'

const resume: Check = async () => {
  const reply = await core.get({ url: 'dedozoda.user/my_resume' })
  if (!reply) return ''
  if (isQuickResumeReady(recordOf(reply.data.resume))) return
  const content = '完成求职资料后，才可以沟通或投递职位。'
  return { title: '请先完善求职资料', content, confirmText: '去完善', lead: () => open('pages/user/quick_resume') }
}

/** Runs the checks. If one fails, a dialog says what is missing, and leads to where it can be completed. */
export const mayContactEmployer = () => mayGoOn(realNameFor('沟通或投递职位'), resume)

/** Number of openings, required education and type of job. */
export const jobFacts = ({ num, education_level, type }: JobRecord): string[] =>
  [`招${whole(num)}人`, education_level?.name ?? '', whole(type) === JobType.dispatch ? '派遣工' : '全职'].filter(Boolean)
