/*
 * Checks the sign-up for volunteer work without a screen: the state of the main button, the first
 * error in the form, and the number of participants. Rows cast partial objects, so they show just
 * the fields that each function reads.
 */
import { expect, test } from 'vitest'
import type { VolunteerActivity, VolunteerSignup } from '@/api'
import { countWith, signupRefusal } from './volunteer_activities'
import { signupState } from './volunteer_detail'

const OPEN = '报名中'
// A refused, cancelled or unknown sign-up lets the person try again, whereas one under review or
// accepted blocks the button. Once the activity has ended, that text wins over the person's own
// status.
test.each<[state: string, my_signup: unknown, canSignup: boolean, button: string, mine?: string]>([
  [OPEN, undefined, true, '立即报名'],
  ['', null, true, '立即报名'],
  [OPEN, [], true, '立即报名'],
  [OPEN, { status: 0 }, false, '已报名（审核中）', '待审核'],
  [OPEN, { status: '1' }, false, '已报名（已通过）', '已通过'],
  [OPEN, { status: 2 }, true, '立即报名', '已拒绝'],
  [OPEN, { status: '-1' }, true, '立即报名', '已取消'],
  [OPEN, { status: 7 }, true, '立即报名', '未知'],
  ['已结束', undefined, false, '活动已结束'],
  ['已结束', { status: 1 }, false, '活动已结束', '已通过'],
])('"%s" with the sign-up %o', (state_text, my_signup, canSignup, button, mine) => {
  const state = signupState({ state_text, my_signup } as VolunteerActivity)
  expect([state.canSignup, state.footBtnText, state.mine?.text]).toEqual([canSignup, button, mine])
})

/**
 * Signs up a single person. The team size of 2.5 does no harm, since it is checked only for teams.
 */
const form = { signup_type: 1, company_name: '', username: '王小明', mobile: '13800000001', team_count: '2.5' } as VolunteerSignup
// For a team the company name is checked before the person's name. Full-width digits are refused
// as a team size, but an empty size is allowed.
test.each<[changed: Partial<VolunteerSignup>, refusal?: string]>([
  [{}],
  [{ mobile: '11000000000' }],
  [{ mobile: '1380000000' }, '请输入正确的手机号'],
  [{ mobile: '23800000001' }, '请输入正确的手机号'],
  [{ mobile: '' }, '请输入正确的手机号'],
  [{ username: ' ' }, '请输入姓名'],
  [{ signup_type: 2, username: '' }, '请输入企业名称'],
  [{ signup_type: 2, company_name: '安澜保洁' }, '请输入团队报名人数'],
  [{ signup_type: 2, company_name: '安澜保洁', team_count: '１２' }, '请输入团队报名人数'],
  [{ signup_type: 2, company_name: '安澜保洁', team_count: '' }],
])('the form with %o', (changed, refusal) => {
  expect(signupRefusal({ ...form, ...changed })?.text).toBe(refusal)
})

// An empty or zero team size still adds one person: 30 becomes 31.
test.each([
  ['30', '12', 42],
  [undefined, '1', 1],
  [30, '', 31],
  [30, '0', 31],
])('with %o people signed up, a team of "%s" makes %i', (sign_count, team_count, sum) => {
  expect(countWith({ sign_count } as VolunteerActivity, { team_count })).toBe(sum)
})
