/** Rules of the onboarding form: its defaults, its checks, and what depends on the type of employment. */
import type { AttendanceRule, Department, Employment, Id, OnboardInfo } from '@/api'
import { byId, isOn, listOf, recordOf, text, whole } from '@/api/values'
import { SignType } from '@/records/codes/contracts'
import { EmploymentType, WagePeriod } from '@/records/codes/employments'
import { JobType, SalaryType } from '@/records/codes/hiring'
import { todayDate } from '@/records/dates'
import { aboveZero, errorsIn, requiredAmount, requiredField, notNegative, type Refusal } from '@/records/form-check'

/**
 * A function rather than a constant, so that each form gets its own object and the date of the day
 * it is opened. The casts widen the types: without them the codes could not change to other
 * numbers, nor the ids to strings.
 */
export const newForm = () => ({
  entry_date: todayDate(),
  type: EmploymentType.fullTime as number,
  position: '',
  /** 0 for none. */
  department_id: 0 as Id,
  attendance_rule_id: 0 as Id,
  need_attendance: 1,
  salary_type: WagePeriod.month as number,
  salary_amount: '',
  /** In months, despite the name; as typed. */
  probation_days: '1',
  template_id: 0 as Id,
  sign_type: SignType.online as number,
})
/**
 * Derived from newForm, so a field added there is also known to the checks and to termsOf.
 */
type OnboardForm = ReturnType<typeof newForm>

/** The employment in the reply; if there is only an interview so far, a partial one with the data of that. */
export function employmentIn(info: OnboardInfo): Partial<Employment> | undefined {
  // All three parts are optional in the reply. Where they overlap, the employment's own data wins,
  // then personal_info, then the interview.
  const [employment, personal_info, interview] = [
    recordOf(info.employment),
    recordOf(info.personal_info),
    recordOf(info.interview),
  ]
  if (!employment && !personal_info && !interview) return
  // A shallow copy, so that filling the gaps below does not write into the reply.
  const known: Partial<Employment> = { ...employment }
  known.personal_info ??= personal_info
  if (!interview) return known
  const { realname, phone } = interview.resume?.personal ?? {}
  known.job ??= interview.job
  // Uses || where the lines above use ??, so an empty name is filled in too. It has to follow the
  // assignment of personal_info, which it reads.
  known.employee_name ||= known.personal_info?.realname || realname
  if (!known.user && interview.resume?.personal) {
    const user = { avatar: interview.user?.avatar, mobile: phone, nickname: realname }
    // Without this check an interview with no avatar, phone or name would produce a user made of
    // undefined values, which would look like a known one.
    if (Object.values(user).some(Boolean)) known.user = user
  }
  return known
}

/**
 * Words looked for in the names of departments. Full-time has no entry, and departmentFor then
 * looks for 正式.
 */
const keywords: Record<number, string> = {
  [EmploymentType.gig]: '零工',
  [EmploymentType.partTime]: '兼职',
  [EmploymentType.dispatched]: '派遣',
}
const isDefault = ({ is_system }: Department) => isOn(is_system)
/** The default department for a type of employment. */
const departmentFor = (departments: readonly Department[], type: number): Department | undefined =>
  departments.find((one) => isDefault(one) && text(one.name).includes(keywords[type] ?? '正式')) ?? departments.find(isDefault)

/** The attendance rules for a type of employment; all rules if it has none of its own. */
export function rulesFor(rules: readonly AttendanceRule[], type: number): readonly AttendanceRule[] {
  // Every type except dispatched shares the full-time rules, so gig and part-time work have no
  // category of their own.
  const category = type === EmploymentType.dispatched ? EmploymentType.dispatched : EmploymentType.fullTime
  // A rule without a category counts as full-time: '' becomes 0 and then the full-time code, while
  // '4' remains the dispatched one.
  const own = rules.filter((rule) => (whole(rule.category) || EmploymentType.fullTime) === category)
  return own.length ? own : rules
}

/**
 * Yields 0 for a missing or non-numeric id, so callers can chain with ||. A valid id is returned
 * as it came, string or number.
 */
const idOf = (id: Id | undefined): Id => (whole(text(id)) ? id! : 0)

/**
 * Values already stored in the employment come first, then those of the job or the company's
 * defaults.
 */
export function defaultsFrom(info: OnboardInfo, employment: Partial<Employment>): Partial<OnboardForm> {
  const { position, job, salary_amount } = employment
  // A dispatch job outweighs the employment's own type: a job of type '3' turns type 1 into 4.
  // Anything that is not dispatched becomes full-time.
  const type =
    whole(job?.type) === JobType.dispatch || whole(employment.type) === EmploymentType.dispatched
      ? EmploymentType.dispatched
      : EmploymentType.fullTime
  // Only a monthly minimum can stand in for the salary, as the form's default wage period is the
  // month. '6000.50' is cut to 6000; a daily 300 counts as 0 and leaves the field empty.
  const least = whole(job?.salary_type) === SalaryType.monthly ? whole(job?.salary_min) : 0
  const departments = listOf(info.departments)
  const stored = idOf(employment.department_id) || idOf(info.default_department_id)
  // A stored id that is not in the list falls back to the first system department, whatever the
  // type; the search by name happens only when nothing is stored. The first department of all is
  // the last resort.
  const department =
    (stored ? byId(departments, stored) : departmentFor(departments, type)) ?? departments.find(isDefault) ?? departments[0]
  const rules = rulesFor(listOf(info.attendance_rules), type)
  const ownRule = idOf(employment.attendance_rule_id)
  // A stored rule is looked up only among the rules for this type. If it is not there, its id is
  // still kept below rather than swapped for the default rule.
  const rule = ownRule ? byId(rules, ownRule) : rules.find(({ is_default }) => isOn(is_default))
  // With no departments at all the stored id survives, so 99 stays 99. Clock-in is on unless the
  // reply says otherwise.
  return {
    type,
    position: position || job?.job_name || info.default_position || '',
    salary_type: whole(employment.salary_type) || WagePeriod.month,
    salary_amount: text(salary_amount) || (least > 0 ? String(least) : ''),
    department_id: department?.id ?? stored,
    attendance_rule_id: rule?.id ?? ownRule,
    need_attendance: Number(isOn(info.need_attendance, true)),
  }
}

/** The form values that change with the type of employment. */
export function defaultsForType(type: number, { departments, attendance_rules }: OnboardInfo): Partial<OnboardForm> {
  const department = departmentFor(listOf(departments), type)
  const rules = rulesFor(listOf(attendance_rules), type)
  // Unlike defaultsFrom, this takes the first rule when none is marked as default.
  const rule = rules.find(({ is_default }) => isOn(is_default)) ?? rules[0]
  // The template is reset because the one chosen before belonged to another type of employment.
  const terms = { type, template_id: 0, attendance_rule_id: rule?.id ?? 0 }
  // Without a matching department the key is left out instead of set to 0, so merging the result
  // into a form keeps the department already chosen.
  return department ? { ...terms, department_id: department.id } : terms
}

/**
 * The order is that of the messages: problemIn reports only the first error, so a missing
 * department hides a missing salary.
 */
const needed = [
  aboveZero('department_id', '请选择所属部门'),
  requiredAmount('salary_amount', '请输入薪资金额'),
  requiredField('entry_date', '请选择入职日期'),
  notNegative('probation_days'),
]
/** The first error that keeps the wizard on a step. */
export function problemIn(step: number, form: OnboardForm): Refusal<keyof OnboardForm> | undefined {
  // Steps other than 1 and 2 have no checks and give undefined, which lets the wizard go on.
  if (step === 1) return errorsIn(form, needed)[0]
  if (step === 2 && form.sign_type !== SignType.paper && !whole(text(form.template_id)))
    return { name: 'template_id', text: '请选择合同模板' }
}

/**
 * The overrides must follow the spread to take effect. The form itself keeps its template and
 * rule, so switching back to online signing or clock-in finds the earlier choice again.
 */
export const termsOf = (form: OnboardForm) => ({
  ...form,
  attendance_rule_id: form.need_attendance ? form.attendance_rule_id : 0,
  probation_days: whole(form.probation_days),
  template_id: form.sign_type === SignType.paper ? 0 : form.template_id,
})
