import type { VolunteerActivity } from '@/api'
import { recordOf, whole } from '@/api/values'
import { SignupStatus } from '@/records/codes/public'
import type { Tone } from '@/records/tone'

const OVER = '已结束'
/** How the activity itself stands. */
export const standing = ({ state_text }: Pick<VolunteerActivity, 'state_text'>): { text: string; tone: Tone } => ({
  text: state_text || '报名中',
  tone: state_text === OVER ? 'none' : 'good',
})
/** Lists and details say in different ways that nobody can sign up any more. */
export const isOver = ({ state_text, status }: Pick<VolunteerActivity, 'state_text' | 'status'>) =>
  state_text === OVER || status === 'ended'

const signups: Record<number, { text: string; tone: Tone }> = {
  [SignupStatus.calledOff]: { text: '已取消', tone: 'none' },
  [SignupStatus.underReview]: { text: '待审核', tone: 'wait' },
  [SignupStatus.accepted]: { text: '已通过', tone: 'good' },
  [SignupStatus.refused]: { text: '已拒绝', tone: 'bad' },
}
const unknown = { text: '未知', tone: 'none' } as const
/** What the main button says while nobody can sign up by it. */
const waits: Record<number, string> = {
  [SignupStatus.underReview]: '已报名（审核中）',
  [SignupStatus.accepted]: '已报名（已通过）',
}

/** How the person's own sign-up stands, and what is left to do. */
export function signupState({ state_text, my_signup }: Pick<VolunteerActivity, 'state_text' | 'my_signup'>) {
  const mine = recordOf(my_signup)
  const wait = state_text === OVER ? '活动已结束' : mine && waits[whole(mine.status)]
  return {
    canSignup: !wait,
    footBtnText: wait ?? '立即报名',
    mine: mine && { ...(signups[whole(mine.status)] ?? unknown), username: mine.username },
  }
}
