/*
 * Answers attendance questions for two sides: employees clock in and see their day, month and
 * records, while a company sees its staff for a date and an employee's shifts. An employee's
 * handlers first settle which employment is meant and give an empty answer if there is none. The
 * rule that applies is then fetched for the day in question, and the recorded punches are judged
 * against it. `dayUnder`, `monthSummary` and `shiftsIn` are exported and work on the data passed
 * in, not on the caller's account.
 */
import { DayStatus } from '../../src/records/codes/work.ts'
import { pictureAt } from '../outside/pictures.ts'
import * as record from '../records/attendance.ts'
import { isWorkday, shiftOn, specialDateIn, type AttendanceRule } from '../records/attendance-rules.ts'
import { dateText, datesIn, seconds } from '../records/clock.ts'
import { companyOf } from '../records/companies.ts'
import { departmentsOf } from '../records/departments.ts'
import { employeeName, employments, isEmployedOn, type Employment } from '../records/employments.ts'
import { byId, matchesFilter } from '../records/lists.ts'
import { currentDay, isNear, dayStatus, shownDay, type WorkDay } from '../records/work-days.ts'
import { isOnLeave } from '../records/work-requests.ts'
import { answer, find } from '../service.ts'

/** The data of the clock-in screen for today. */
export function dayUnder(rule: AttendanceRule, days: readonly WorkDay[]) {
  const today = dateText(seconds())
  // Takes the company out so that the answer carries its id instead of the whole record; a rule
  // without a company gets 0.
  const { company, ...known } = rule
  const day = currentDay(days, rule)
  return {
    rule: { ...known, company_id: company?.id ?? 0 },
    is_workday: isWorkday(rule, today),
    special_date: specialDateIn(rule, today) ?? null,
    workday_mode: rule.workday_mode,
    attendance: day ? shownDay(day, rule) : null,
  }
}
/** The month's figures; `ruleOn` gives the rule of each day. */
export function monthSummary<Day extends WorkDay>(days: readonly Day[], ruleOn: (day: Day) => AttendanceRule) {
  // Each day has one verdict, so it is counted as late or as leaving early, never as both.
  const verdicts = days.map((day) => dayStatus(day, ruleOn(day)))
  const count = (verdict: number) => verdicts.filter((one) => one === verdict).length
  // Absent means no punch at all; a single punch makes it a day of work. Of 22 days with 2 lacking
  // both punches, `work_days` is 20.
  const absent = days.filter((day) => !day.in && !day.out).length
  return {
    work_days: days.length - absent,
    late_times: count(DayStatus.late),
    early_times: count(DayStatus.leftEarly),
    absent_days: absent,
  }
}

answer('ASK', 'dedozoda.attendance/today', ({ employment_id }, { me }) => {
  const employment = record.currentEmployment(me, employment_id)
  return employment ? dayUnder(record.ruleOf(employment), record.daysAt(employment)) : {}
})
// The coordinates are turned into numbers here, before `punchAt` receives them.
answer('POST', 'dedozoda.attendance/punch', ({ type, lng, lat, photo, employment_id }, { me }) =>
  record.punchAt(record.currentEmployment(me, employment_id), type, { lat: Number(lat), lng: Number(lng), photo }),
)
/**
 * Returns a function of the day, because the rule is looked up by date and need not be the same
 * throughout a month.
 */
const ruleIn = (employment: Employment) => (day: WorkDay) => record.ruleOf(employment, day.date)
/**
 * Passes the leave check along as a callback, so `record.monthOf` can ask about any date without
 * knowing of requests.
 */
const monthOf = (employment: Employment, month: string) =>
  record.monthOf(employment, month, (date) => isOnLeave(employment, date))
answer('ASK', 'dedozoda.attendance/month_summary', ({ month, employment_id }, { me }) => {
  const employment = record.currentEmployment(me, employment_id)
  return employment ? { summary: monthSummary(monthOf(employment, month), ruleIn(employment)) } : {}
})
answer('ASK', 'dedozoda.attendance/records', ({ month, employment_id }, { me }) => {
  const employment = record.currentEmployment(me, employment_id)
  return { data: employment ? monthOf(employment, month).map((day) => shownDay(day, ruleIn(employment)(day))) : [] }
})

answer('ASK', 'dedozoda.attendance/company_today', ({ date, employment_id }, { me, origin }) => {
  // Starts from the staff on the chosen date, not from the punches, so people who never clocked in
  // are listed too.
  const list = record
    .staffOn(companyOf(me), date)
    .filter(({ id }) => matchesFilter(employment_id, id))
    .map((employment) => {
      const { id, company, resume, type, department_id } = employment
      // Both the rule and the day belong to the requested date. `day` stays undefined when nothing
      // was recorded, and the fields read from it below are then left undefined.
      const [rule, day] = [record.ruleOf(employment, date), record.daysAt(employment).find((one) => one.date === date)]
      const shown = day && shownDay(day, rule)
      // Used only if the day has no status text of its own. Leave comes first, so someone on leave
      // on a workday shows '请假' and not '未打卡'; on a day off it is '休息'.
      const missing = isOnLeave(employment, date) ? '请假' : isWorkday(rule, date) ? '未打卡' : '休息'
      return {
        name: employeeName(employment),
        avatar: resume.personal.avatar || resume.owner.avatar,
        department: byId(departmentsOf(company), department_id)?.name,
        type,
        employment_id: id,
        rule_name: rule.name,
        rule_need_gps: rule.need_gps,
        rule_gps_address: rule.gps_address,
        rule_gps_range: rule.gps_range,
        clock_in: shown?.clock_in,
        clock_out: shown?.clock_out,
        clock_in_distance: day?.in?.distance,
        clock_out_distance: day?.out?.distance,
        clock_in_normal: isNear(day?.in?.distance ?? 0, rule),
        clock_out_normal: isNear(day?.out?.distance ?? 0, rule),
        clock_in_photo: day?.in?.photo && pictureAt(origin, day.in.photo),
        clock_out_photo: day?.out?.photo && pictureAt(origin, day.out.photo),
        status: shown?.status === DayStatus.madeUp ? '正常' : (shown?.status_text ?? missing),
        late: shown?.status === DayStatus.late,
        early: shown?.status === DayStatus.leftEarly,
      }
    })
  // Counts by the displayed words, so a change to a status text must be made here as well. A
  // made-up day has already become '正常' in the row and counts as normal.
  const count = (...words: string[]) => list.filter(({ status }) => words.includes(status)).length
  // One punch is enough to be present, and lateness does not matter, so `present` overlaps with
  // `normal` and `abnormal`.
  const present = list.filter(({ clock_in, clock_out }) => clock_in || clock_out).length
  return {
    summary: { total: list.length, normal: count('正常'), abnormal: count('迟到', '早退'), present },
    today_date: date,
    list,
  }
})

/**
 * Yields only dates that have a shift: a day outside the employment, or one for which the rule
 * gives none, adds an empty array and disappears.
 */
export const shiftsIn = (employment: Employment, month: string) =>
  datesIn(month).flatMap((date) => {
    const shift = isEmployedOn(employment, date) && shiftOn(record.ruleOf(employment, date), date)
    return shift ? [{ date, shift }] : []
  })
answer('ASK', 'dedozoda.attendance/employee_schedule', ({ employment_id, month }, { me }) => {
  // The condition limits the search to the caller's company, as `employments` holds those of other
  // companies too.
  const employment = find(employments, employment_id, ({ company }) => company === companyOf(me))
  const list = shiftsIn(employment, month)
  return {
    list: list.map(({ date, shift: { id, name, color } }) => ({ date, shift_id: id, shift_name: name, shift_color: color })),
  }
})
