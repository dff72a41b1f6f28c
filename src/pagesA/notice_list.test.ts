import { expect, test } from 'vitest'
import { url } from '@/platform/screens'
import { getMessageRedirect } from './notice_list'

/** The address of the target screen, if there is one. */
const find = (notice: object, isCompanyList: boolean) => {
  const target = getMessageRedirect(notice, isCompanyList)
  return target && url(target.route, { ...target.query })
}

const extra = { employment_id: 7 }
const records = '/pages/user/temp_worker_attendance_records?temp_worker_id=9'
test.each<[type: number | string, extra: object | string, company?: string, person?: string]>([
  [1, {}, '/pages/company/interview_invitations', '/pages/company/interview_invitations'],
  [2, {}, '/pages/user/who_view', '/pages/user/who_view'],
  [3, {}, '/pages/user/apply_record', '/pages/user/apply_record'],
  [4, {}, '/pages/public/interview_invitations', '/pages/public/interview_invitations'],
  [5, {}, '/pages/company/interview_invitations', '/pages/public/interview_invitations'],
  [6, {}, '/pages/company/interview_invitations', '/pages/public/interview_invitations'],
  [7, {}, '/pages/user/apply_record', '/pages/user/apply_record'],
  [7, { enroll_id: 3 }, '/pages/user/apply_record?tab=gigs', '/pages/user/apply_record?tab=gigs'],
  ['8', {}, '/pages/company/emp_list', '/pages/user/my_job'],
  [11, {}, '/pages/company/emp_payroll', '/pages/user/payroll'],
  [12, {}, '/pages/company/emp_payroll', '/pages/user/payroll'],
  [13, {}, '/pages/company/emp_payroll', '/pages/company/emp_payroll'],
  [14, {}, '/pages/company/emp_payroll', '/pages/company/emp_payroll'],
  [15, {}, '/pages/company/emp_payroll', '/pages/user/payroll'],
  [20, {}, '/pages/company/resign_list', '/pages/user/my_job?tab=resigning'],
  [21, {}, '/pages/user/my_job?tab=resigning', '/pages/user/my_job?tab=resigning'],
  [22, {}, '/pages/company/resign_list', '/pages/user/my_job?tab=resigning'],
  [23, {}, '/pages/user/my_job', '/pages/user/my_job'],
  [25, {}, '/pages/user/my_job', '/pages/user/my_job'],
  [30, { enroll_id: 3, task_id: 4 }, '/pagesA/gig_order_employer?enroll_id=3', '/pagesA/my_gig_order_detail?enroll_id=3'],
  [30, { task_id: '4', ...extra }, '/pagesA/odd_job_manage?task_id=4', '/pagesA/my_gig_orders'],
  [30, { ...extra, confirm_onboard: '1' }, '/pages/company/emp_confirm_onboard?id=7', '/pagesA/onboard_steps?id=7'],
  [30, { ...extra, contract_id: 5 }, '/pages/company/emp_list', '/pagesA/onboard_steps?id=7'],
  [30, { contract_id: 5 }, '/pages/company/emp_list', '/pages/user/contract'],
  [30, {}],
  [30, '{"task_id":'],
  [31, '{"employment_id":7}', '/pagesA/onboard_steps?id=7', '/pagesA/onboard_steps?id=7'],
  [31, 'null', '/pages/user/my_job', '/pages/user/my_job'],
  [32, extra, '/pages/company/emp_confirm_onboard?id=7', '/pages/company/emp_confirm_onboard?id=7'],
  [32, {}, '/pages/company/emp_list', '/pages/company/emp_list'],
  [44, { temp_worker_id: 9 }, records, records],
  [44, extra],
  [2, { notice_only: '1' }],
  [99, extra],
  ['', extra],
])('type %s with %j', (type, extra, company, person) => {
  expect([find({ type, extra }, true), find({ type, extra }, false)]).toEqual([company, person])
})

test('a notice for the company opens its screen from a person’s list; a cancelled onboarding opens none', () => {
  expect(find({ type: 8, user_group_id: '2' }, false)).toBe('/pages/company/emp_list')
  expect(find({ type: 31, extra, title: '企业取消了入职安排' }, false)).toBeUndefined()
})

test('a value from a notice is escaped in the address', () => {
  expect(find({ type: 31, extra: { employment_id: '7&id=8#/x' } }, false)).toBe('/pagesA/onboard_steps?id=7%26id%3D8%23%2Fx')
})
