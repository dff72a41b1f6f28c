import type { VolunteerActivity, VolunteerSignup } from '@/api'
import { whole } from '@/api/values'
import { SignupType } from '@/records/codes/public'
import type { Refusal } from '@/records/form-check'
import { isMobile } from '@/records/phone'

/** The first error in the sign-up form. */
export function signupRefusal(form: VolunteerSignup): Refusal<keyof VolunteerSignup> | undefined {
  const isTeam = form.signup_type === SignupType.team
  if (isTeam && !form.company_name.trim()) return { name: 'company_name', text: '请输入企业名称' }
  if (!form.username.trim()) return { name: 'username', text: '请输入姓名' }
  if (!isMobile(form.mobile)) return { name: 'mobile', text: '请输入正确的手机号' }
  // An unreadable team size would count as one person.
  if (isTeam && !/^\d*$/.test(form.team_count.trim())) return { name: 'team_count', text: '请输入团队报名人数' }
}

/** The number of participants after this sign-up. */
export const countWith = (
  { sign_count }: Pick<VolunteerActivity, 'sign_count'>,
  { team_count }: Pick<VolunteerSignup, 'team_count'>,
) => whole(sign_count) + Math.max(1, whole(team_count))
