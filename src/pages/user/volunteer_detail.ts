import type { VolunteerActivity } from '@/api'
import { recordOf, whole } from '@/api/values'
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
  [-1]: { text: '已取消', tone: 'none' },
  0: { text: '待审核', tone: 'wait' },
  1: { text: '已通过', tone: 'good' },
  2: { text: '已拒绝', tone: 'bad' },
}
/** What the main button says while nobody can sign up by it. */
const waits: Record<number, string> = { 0: '已报名（审核中）', 1: '已报名（已通过）' }

/** How the person's own sign-up stands, and what is left to do. */
export function signupState({ state_text, my_signup }: Pick<VolunteerActivity, 'state_text' | 'my_signup'>) {
  const mine = recordOf(my_signup)
  const status = mine && whole(mine.status)
  const wait = state_text === OVER ? '活动已结束' : status === undefined ? undefined : waits[status]
  return {
    canSignup: !wait,
    footBtnText: wait ?? '立即报名',
    mine:
      status === undefined
        ? undefined
        : { ...(signups[status] ?? { text: '未知', tone: 'none' as const }), username: mine?.username },
  }
}
