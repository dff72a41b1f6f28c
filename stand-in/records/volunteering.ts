/** Activities that look for volunteers, and who has signed up. */
import type { Code } from '../../src/api/index.ts'
import { SignupStatus, SignupType } from '../../src/records/codes/public.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, datetimeText, seconds } from './clock.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'

interface ActivityForm {
  name: string
  category: string
  image: string
  images: string[]
  address: string
  /** The number of places; 0 for no limit. */
  plan_count: number
  content: string
  /** Seconds since the epoch. People can sign up until then. */
  start: number
  /**
   * Affects only the state that is shown; signing up already stops at the start.
   */
  end: number
}
interface Activity extends ActivityForm {
  id: number
  createtime: number
  view_count: number
}
export const activities: Activity[] = []
const newId = newIds()

interface SignupForm {
  /** A `SignupType`. */
  signup_type: number
  /**
   * Required only when a team signs up.
   */
  company_name: string
  username: string
  mobile: string
  /**
   * The number of places that the sign-up takes, which signCount adds up.
   */
  team_count: number
}
interface Signup extends SignupForm {
  id: number
  by: Account
  activity: Activity
  status: Code<typeof SignupStatus>
}
/**
 * Kept in the order of signing up, which signupOf relies on to find the latest one.
 */
export const signups: Signup[] = []
const newSignupId = newIds()

export function addActivity(form: ActivityForm): Activity {
  const activity = { ...form, id: newId(), createtime: seconds(), view_count: 0 }
  activities.push(activity)
  return activity
}

/**
 * Sign-ups under review hold their places already. Refused and called-off ones free them, and let
 * the person sign up again.
 */
const counts = ({ status }: Signup) => status === SignupStatus.underReview || status === SignupStatus.accepted
/**
 * Counts people, not sign-ups: a team of 5 under review and one accepted person make 6.
 */
export const signCount = (activity: Activity): number =>
  signups.reduce((sum, one) => (one.activity === activity && counts(one) ? sum + one.team_count : sum), 0)
/** The account's latest sign-up for an activity. */
export const signupOf = (by: Account | undefined, activity: Activity) =>
  signups.filter((one) => one.by === by && one.activity === activity).at(-1)

export function signUp(by: Account, activity: Activity, form: SignupForm): Signup {
  const known = signupOf(by, activity)
  if (activity.start <= seconds()) throw new Refusal('报名已截止')
  if (known && counts(known)) throw new Refusal('您已报名该活动，请勿重复提交')
  if (!form.username || !form.mobile || (form.signup_type === SignupType.team && !form.company_name))
    throw new Refusal('请填写完整的报名信息')
  // With 10 places and 7 taken, 3 are left: a team of 3 fits, and a team of 4 is told that 3
  // remain. Without a limit the difference is zero or negative, so the next line tests plan_count
  // first.
  const places = activity.plan_count - signCount(activity)
  if (activity.plan_count && form.team_count > places) throw new Refusal(places ? `仅剩${places}个名额` : '名额已满')
  // Signing up again adds a new record, and the refused or called-off one stays in the list.
  const signup = { ...form, id: newSignupId(), by, activity, status: SignupStatus.underReview }
  signups.push(signup)
  return signup
}

/**
 * For each move, the status it needs, the status it leads to and the words for the notice. Only an
 * accepted sign-up can be cancelled.
 */
const moves = {
  accept: [SignupStatus.underReview, SignupStatus.accepted, '已通过'],
  refuse: [SignupStatus.underReview, SignupStatus.refused, '未通过'],
  cancel: [SignupStatus.accepted, SignupStatus.calledOff, '已取消'],
} as const
export function decideSignup(signup: Signup, move: keyof typeof moves): void {
  const [from, to, result] = moves[move]
  // Each move starts from a single status and leaves it, so repeating a decision is refused and
  // sends no second notice.
  if (signup.status !== from) throw new Refusal('当前状态不可操作')
  signup.status = to
  notify(signup.by, `志愿活动报名${result}`, { content: signup.activity.name })
}

/**
 * Sign-up is shown as running from the creation of the activity to its start, as there are no
 * separate dates for it.
 */
export const shownActivity = (activity: Activity) => {
  const { id, name, image, category, address, plan_count, start, end, createtime, images, view_count, content } = activity
  return {
    id,
    name,
    image,
    address,
    plan_count,
    view_count,
    content,
    state_text: seconds() > end ? '已结束' : seconds() > start ? '进行中' : '报名中',
    activity_start_text: datetimeText(start),
    activity_end_text: datetimeText(end),
    signup_start_text: dateText(createtime),
    signup_end_text: dateText(start),
    sign_count: signCount(activity),
    category: { name: category },
    images_text: images,
  }
}
