import type { VolunteerActivity, VolunteerSignup } from '@/api'
import { whole } from '@/api/values'
import { SignupType } from '@/records/codes/public'
import type { Refusal } from '@/records/form-check'
import { isMobile } from '@/records/phone'

/** What keeps the form from being sent. */
export function signupRefusal(form: VolunteerSignup): Refusal<keyof VolunteerSignup> | undefined {
  const isTeam = form.signup_type === SignupType.team
  if (isTeam && !form.company_name.trim()) return { name: 'company_name', text: '请输入企业名称' }
  if (!form.username.trim()) return { name: 'username', text: '请输入姓名' }
  if (!isMobile(form.mobile)) return { name: 'mobile', text: '请输入正确的手机号' }
  // A team whose number can't be read would count as one.
  if (isTeam && !/^\d*$/.test(form.team_count.trim())) return { name: 'team_count', text: '请输入团队报名人数' }
}

/** How many there are once the form has arrived. */
export const countWith = (
  { sign_count }: Pick<VolunteerActivity, 'sign_count'>,
  { team_count }: Pick<VolunteerSignup, 'team_count'>,
) => whole(sign_count) + Math.max(1, whole(team_count))
