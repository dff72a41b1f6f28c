/*
 * Checks the onboarding form from the reply to the values that are sent. The reply first passes
 * through employmentIn, whose result feeds defaultsFrom; defaultsForType, problemIn and termsOf
 * are checked on their own. The fixtures mix numbers, strings and booleans for ids and flags,
 * because the rules must cope with all of these.
 */
import { expect, test } from 'vitest'
import type { OnboardInfo } from '@/api'
import { defaultsForType, defaultsFrom, employmentIn, newForm, problemIn, termsOf } from './emp_onboard'

/**
 * Departments 2 and 3 are the system ones, and rules 12 and 13 are both marked as default, so the
 * type of employment has to decide between them. The fields are spread last, so a case can replace
 * a whole list.
 */
const info = (fields: Record<string, unknown> = {}) =>
  ({
    departments: [
      { id: 1, name: '仓储部', is_system: 0 },
      { id: 2, name: '正式员工', is_system: '1' },
      { id: '3', name: '派遣员工', is_system: true },
    ],
    attendance_rules: [
      { id: 11, is_default: 0 },
      { id: 12, is_default: 1, category: '' },
      { id: 13, is_default: 1, category: '4' },
    ],
    ...fields,
  }) as unknown as OnboardInfo
/**
 * Follows the order the rules expect: employmentIn first, then defaultsFrom. The assertion holds
 * because an employment is always put into the reply.
 */
const fill = (employment: object, rest = {}) => {
  const known = info({ employment: { id: 5, ...employment }, ...rest })
  return defaultsFrom(known, employmentIn(known)!)
}

// Each expected object lists only the fields that matter to its case, as toMatchObject ignores the
// others. Part-time employment comes out as type 1, because the defaults know just dispatched and
// full-time. Department 99 is replaced by 2 when there is a list to check it against, and kept
// when there is none.
test.each<[string, object, object, object?]>([
  ['nothing known', {}, { type: 1, salary_amount: '', department_id: 2, attendance_rule_id: 12, need_attendance: 1 }],
  ['a dispatch job', { type: 1, job: { type: '3' } }, { type: 4, department_id: '3', attendance_rule_id: 13 }],
  ['part-time', { type: 3 }, { type: 1, department_id: 2 }],
  [
    'only a job to go by',
    { job: { job_name: '叉车司机', salary_type: '3', salary_min: '6000.50' } },
    { position: '叉车司机', salary_amount: '6000' },
  ],
  ['a job that pays by the day', { job: { salary_type: 2, salary_min: 300 } }, { salary_amount: '' }],
  [
    'terms of its own',
    { salary_amount: '7000.00', salary_type: '2', department_id: '1', attendance_rule_id: 11 },
    {
      salary_amount: '7000.00',
      salary_type: 2,
      department_id: 1,
      attendance_rule_id: 11,
    },
  ],
  ['a department that is gone', { department_id: 99 }, { department_id: 2 }],
  ['no departments', { department_id: 99 }, { department_id: 99 }, { departments: null }],
  ['no clock-in', {}, { need_attendance: 0 }, { need_attendance: '0' }],
])('with %s', (_, employment, expected, rest) => {
  expect(fill(employment, rest)).toMatchObject(expected)
})

// The phone number arrives as mobile, and the name fills both employee_name and the nickname. A
// reply without employment, personal data or interview gives undefined.
test('without an employment, name, phone number and job come from the interview', () => {
  const interview = {
    job: { job_name: '分拣员' },
    resume: { personal: { realname: '陈晓雨', phone: '138' } },
    user: { avatar: 'a' },
  }
  const { employee_name, user, job } = employmentIn(info({ interview }))!
  expect([employee_name, user, job?.job_name]).toEqual(['陈晓雨', { avatar: 'a', mobile: '138', nickname: '陈晓雨' }, '分拣员'])
  expect(employmentIn(info())).toBeUndefined()
})

// The department id stays the string '3' as it came in the reply; ids are passed on without
// conversion.
test('another type of employment gets its own department and rule, and no template yet', () => {
  expect(defaultsForType(4, info())).toEqual({ type: 4, template_id: 0, attendance_rule_id: 13, department_id: '3' })
})

// A salary of '0' and an empty probation are accepted, while an empty or negative salary is not.
// The template is demanded on step 2 only for online signing.
test.each([
  [1, { department_id: 0 }, '请选择所属部门'],
  [1, { salary_amount: '' }, '请输入薪资金额'],
  [1, { salary_amount: '六千' }, '请输入薪资金额'],
  [1, { salary_amount: '-5' }, '请输入薪资金额'],
  [1, { entry_date: '' }, '请选择入职日期'],
  [1, { probation_days: '两个月' }, '请填写不小于 0 的数字'],
  [1, { salary_amount: '0', probation_days: '' }, undefined],
  [2, {}, '请选择合同模板'],
  [2, { sign_type: 2 }, undefined],
  [3, {}, undefined],
])('step %i with %j: %s', (step, fields, text) => {
  expect(problemIn(step, { ...newForm(), department_id: 1, salary_amount: '6500', ...fields })?.text).toBe(text)
})

// Here template 7 and rule 12 are chosen in the form but must be sent as 0, since paper signing
// and work without clock-in do not use them.
test.each([
  ['2.5', 2],
  ['', 0],
  ['两个月', 0],
])('a probation of "%s" is sent as %i; no template on paper, no rule without clock-in', (probation_days, months) => {
  const form = { ...newForm(), probation_days, sign_type: 2, template_id: 7, need_attendance: 0, attendance_rule_id: 12 }
  expect(termsOf(form)).toMatchObject({ probation_days: months, template_id: 0, attendance_rule_id: 0 })
})
