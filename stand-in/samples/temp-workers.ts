/** Temporary workers and applicants of Yuncang, and Chen's own temporary work. */
import { EmploymentType } from '../../src/records/codes/employments.ts'
import type { Account } from '../records/accounts.ts'
import { addRule } from '../records/attendance-rules.ts'
import { dayAhead, daysAgo, today } from '../records/clock.ts'
import type { Company } from '../records/companies.ts'
import { defaultDepartment, departmentsOf } from '../records/departments.ts'
import {
  applyAsTemp,
  askMakeUp,
  assignTemps,
  auditTemps,
  clockTemp,
  decideMakeUp,
  endTemps,
  openMakeUps,
  type TempApplication,
} from '../records/temp-workers.ts'
import { realNameOf } from '../records/real-names.ts'
import { resumeOf } from '../records/resumes.ts'
import { chen, company, person, yuncang } from './cast.ts'

/**
 * `daysAgo` hands back what its callback returns, so the application can go straight into `pass`.
 */
const apply = (who: Account, at: Company, days: number): TempApplication =>
  daysAgo(days, () => {
    const { realname: name, gender } = resumeOf(who).personal
    // Makes exactly eleven characters: an empty number becomes eleven zeros, and a longer one is
    // cut.
    const mobile = who.mobile.padEnd(11, '0').slice(0, 11)
    // A gender that is empty, zero or not a number becomes 1. The identity number comes from the
    // real-name form, so an account without that form throws here.
    return applyAsTemp(who, at, { name, mobile, gender: Number(gender) || 1, id_card: realNameOf(who).form!.idcard })
  })
/**
 * Returns the application so that calls can be nested. `days` should be smaller than the days
 * given to `apply`, or the approval would come before the application.
 */
const pass = (application: TempApplication, days: number) => {
  daysAgo(days, () => auditTemps([application], true))
  return application
}
const times = { work_start_time: '08:30', work_end_time: '17:30', category: EmploymentType.temporary, need_gps: 0 }
/**
 * `own` is spread last and so replaces the shared times. Shifts date from 30 days ago, earlier
 * than the oldest application in these samples, which is 20 days old.
 */
const addShift = (at: Company, name: string, own = {}) => daysAgo(30, () => addRule(at, { name, ...times, ...own }))
const dayShift = addShift(yuncang, '临时工白班')
addShift(yuncang, '旺季晚班', { work_start_time: '18:00', work_end_time: '23:00' })
const department_id = departmentsOf(yuncang).find(({ name }) => name === '仓储部')!.id

/** Clocks in and out on the given days before today, but not out on the day `forgets`. */
function clockDays(application: TempApplication, days: readonly number[], forgets?: number, [begin, end] = [8.4, 17.6]): void {
  // The present time as a decimal hour, so 14:30 is 14.5.
  const hour = today().getHours() + today().getMinutes() / 60
  // Turns an hour on a past day into a distance from now, and moves it 0 to 6 minutes later
  // depending on the day. At 14:30, day 6 and hour 8.4 give 8.4 + 2/30, or 8:28, which lies 6 +
  // 6.03/24 = 6.25 days back. The default start thus falls between 8:24 and 8:30, never after the
  // day shift begins.
  const clock = (day: number, at: number, side: 'in' | 'out') =>
    daysAgo(day + (hour - at - (day % 4) / 30) / 24, () => clockTemp(application.worker!, side, 'scenes/warehouse.svg'))
  for (const day of days) {
    clock(day, begin, 'in')
    if (day !== forgets) clock(day, end, 'out')
  }
}

/**
 * The three apply 12, 11 and 10 days ago and are each approved a day later, so the last approval
 * falls on the day of the assignment below.
 */
const helpers = ['曹玲', '丁伟', '林小雨'].map((name, i) => pass(apply(person(name), yuncang, 12 - i), 11 - i))
daysAgo(9, () => assignTemps(helpers, { department_id, attendance_rule_id: dayShift.id }))
// Each helper starts one entry later in the list: the first on day 8, the second on day 7, the
// third on day 6. All of them miss clocking out on day 3.
for (const [i, helper] of helpers.entries()) clockDays(helper, [8, 7, 6, 4, 3, 1].slice(i), 3)
daysAgo(0.5, () => endTemps([helpers[2]!.worker!]))
// Approved, but given no department or shift.
pass(apply(person('黄秀英'), yuncang, 2), 1)
const refused = apply(person('李国华'), yuncang, 3)
daysAgo(2, () => auditTemps([refused], false, '本次搬运作业强度较大，暂不适合。'))
// These applications are 0.6, 0.4 and 0.2 days old and get no decision.
for (const [i, name] of ['许晨', '赵敏', '杨浩然'].entries()) apply(person(name), yuncang, 0.6 - i / 5)

const food = company('洪泽湖食品')
const packing = addShift(food, '包装车间晚班', { work_start_time: '18:30', work_end_time: '22:30', need_photo: 1 })
const helping = pass(apply(chen, food, 20), 19)
daysAgo(18, () =>
  assignTemps([helping], { department_id: defaultDepartment(food, EmploymentType.fullTime).id, attendance_rule_id: packing.id }),
)
// Clocks in from 18:21 and out from 22:33, and leaves day 6 without a clock-out.
clockDays(helping, [14, 12, 9, 6], 6, [18.35, 22.55])
daysAgo(1, () => askMakeUp(helping.worker!, dayAhead(-6), 'out', '22:35', '手机没电，忘记打卡'))
const sewing = apply(chen, company('清江纺织'), 16)
daysAgo(15, () => auditTemps([sewing], false, '本周名额已满，欢迎下次申请。'))
/**
 * Worked out once, outside `daysAgo`, so that the request and the search for it use the same date.
 * Day 7 is not among the days clocked above.
 */
const asked = dayAhead(-7)
daysAgo(6, () => askMakeUp(helping.worker!, asked, 'in', '18:20', '到车间后直接开工，忘记扫码'))
/**
 * The search must come between filing and deciding, since it looks among open requests. It goes by
 * date because the other request, filed above, has not been decided either.
 */
const doubted = openMakeUps().find(({ day }) => day.date === asked)!
daysAgo(5, () => decideMakeUp(doubted, false, '请补充当天的到岗照片'))
apply(chen, company('运河酒店'), 0.3)
