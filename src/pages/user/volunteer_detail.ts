import type { VolunteerActivity } from '@/api'
import { recordOf, whole } from '@/api/values'
import { SignupStatus } from '@/records/codes/public'
import type { Tone } from '@/records/tone'

const OVER = '已结束'
/** Status label of the activity. */
export const statusLabelOf = ({ state_text }: Pick<VolunteerActivity, 'state_text'>): { text: string; tone: Tone } => ({
  text: state_text || '报名中',
  tone: state_text === OVER ? 'none' : 'good',
})
/** Whether the activity has ended: lists and details tell this in different fields. */
export const isOver = ({ state_text, status }: Pick<VolunteerActivity, 'state_text' | 'status'>) =>
  state_text === OVER || status === 'ended'

const signups: Record<number, { text: string; tone: Tone }> = {
  [SignupStatus.calledOff]: { text: '已取消', tone: 'none' },
  [SignupStatus.underReview]: { text: '待审核', tone: 'wait' },
  [SignupStatus.accepted]: { text: '已通过', tone: 'good' },
  [SignupStatus.refused]: { text: '已拒绝', tone: 'bad' },
}
const unknown = { text: '未知', tone: 'none' } as const
/** Text of the main button while it is disabled. */
const disabledTexts: Record<number, string> = {
  [SignupStatus.underReview]: '已报名（审核中）',
  [SignupStatus.accepted]: '已报名（已通过）',
}

/** The person's own sign-up, and the state of the main button. */
export function signupState({ state_text, my_signup }: Pick<VolunteerActivity, 'state_text' | 'my_signup'>) {
  const mine = recordOf(my_signup)
  const disabledText = state_text === OVER ? '活动已结束' : mine && disabledTexts[whole(mine.status)]
  return {
    canSignup: !disabledText,
    footBtnText: disabledText ?? '立即报名',
    mine: mine && { ...(signups[whole(mine.status)] ?? unknown), username: mine.username },
  }
}
