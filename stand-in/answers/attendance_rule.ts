/*
 * Lets a company manage its attendance rules and the special dates attached to them. Handlers that
 * are given a rule id go through `own`, which searches the caller's company only.
 */
import type { Code } from '../../src/api/index.ts'
import { SpecialDateType } from '../../src/records/codes/work.ts'
import type { Account } from '../records/accounts.ts'
import * as record from '../records/attendance-rules.ts'
import { companyOf } from '../records/companies.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'

const own = (me: Account, id: string) => find(record.attendanceRulesOf(companyOf(me)), id)
// The company object is replaced by its id, so the answer does not carry the whole record.
answer('GET, ASK', 'dedozoda.attendance_rule/rules', (_, { me }) => ({
  rules: record.attendanceRulesOf(companyOf(me)).map(({ company, ...rule }) => ({ ...rule, company_id: company!.id })),
}))

const texts = ['name', 'work_start_time', 'work_end_time', 'gps_address', 'workdays'] as const
/**
 * These fields are converted to numbers on saving. A field named in neither list is dropped, so a
 * new one must be added to one of them.
 */
const numbers = [
  ...(['category', 'type', 'late_minutes', 'early_minutes', 'need_gps', 'gps_lat', 'gps_lng', 'gps_range'] as const),
  ...(['need_photo', 'workday_mode', 'holiday_off'] as const),
]
answer('POST', 'dedozoda.attendance_rule/save_rule', ({ rule_id, ...given }, { me }) => {
  const form = {
    ...Object.fromEntries(texts.map((key) => [key, given[key]])),
    ...Object.fromEntries(numbers.map((key) => [key, Number(given[key])])),
  } as unknown as record.RuleForm
  // Stands before the branch so that new and changed rules pass the same check.
  record.checkRule(form)
  // An id of `''` or `'0'` becomes 0 and means a new rule.
  if (Number(rule_id)) record.changeRule(own(me, rule_id), form)
  else record.addRule(companyOf(me), form)
})
answer('POST', 'dedozoda.attendance_rule/delete_rule', ({ rule_id }, { me }) => record.removeRule(own(me, rule_id)))
answer('ASK', 'dedozoda.attendance_rule/special_dates', ({ rule_id }, { me }) => ({ dates: own(me, rule_id).dates }))
answer('POST', 'dedozoda.attendance_rule/add_special_date', ({ rule_id, date, type, name }, { me }) =>
  record.addDate(own(me, rule_id), { date, type: Number(type) as Code<typeof SpecialDateType>, name }),
)
answer('POST', 'dedozoda.attendance_rule/del_special_date', ({ id }, { me }) => {
  // The request names only the date, so its rule is found by looking through the dates of all the
  // company's rules.
  const rule = record.attendanceRulesOf(companyOf(me)).find(({ dates }) => dates.some((date) => String(date.id) === id))
  if (!rule) throw new Refusal('记录不存在')
  rule.dates = rule.dates.filter((date) => String(date.id) !== id)
})
