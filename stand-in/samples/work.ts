/** Attendance and requests of Yuncang's employees in the last months. */
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { daysAt, ruleOf } from '../records/attendance.ts'
import { isWorkday } from '../records/attendance-rules.ts'
import { dayAhead, daysAgo, today } from '../records/clock.ts'
import { employmentsAt, isEmployed, isOnStaff, type Employment } from '../records/employments.ts'
import { clockIn, clockOut } from '../records/work-days.ts'
import { decide, isOnLeave, request, requests, type Kind } from '../records/work-requests.ts'
import { chen, yuncang } from './cast.ts'
import { near } from './near.ts'

const now = today().getHours() + today().getMinutes() / 60
/**
 * Runs `act` at an hour of a past day: at 14:30, day 2 and hour 8.5 give 2 + 6/24 = 2.25 days ago.
 * For an hour of today still to come the result can be negative, so callers check that first.
 */
const at = (day: number, hour: number, act: () => void) => daysAgo(day + (now - hour) / 24, act)
/**
 * People who have left are included so that their earlier attendance is filled in too. Requests
 * are filed only for those in `working`.
 */
const staff = employmentsAt(yuncang).filter((one) => isOnStaff(one) || one.status === EmploymentStatus.gone)
const working = staff.filter(isEmployed)
const chensEmployment = working.find(({ resume }) => resume.owner === chen)!
const others = working.filter((one) => one !== chensEmployment)

/** Files a request `days` days ago. `answer` is true for an approval, or the remark of a refusal. */
function ask(days: number, whose: Employment, kind: Kind, form: Record<string, string>, answer?: true | string): void {
  daysAgo(days, () => request(whose, kind, form))
  // Relies on `request` putting the newest request at the front of the list. The decision comes
  // after a fifth of the time has passed: a request from 12 days ago is decided 9.6 days ago.
  // Without an answer it stays open.
  if (answer) daysAgo(days * 0.8, () => decide(requests[0]!, answer === true, answer === true ? '' : answer))
}
/**
 * Both dates are included, hence the minus one: a leave of 2 days from day 5 ends on day 6.
 */
const off = (type_id: string, from: number, days: number, reason: string) => ({
  type_id,
  start_date: dayAhead(from),
  end_date: dayAhead(from + days - 1),
  days: String(days),
  reason,
})
// Leave is filed before the attendance loop, because `isOff` asks `isOnLeave` and skips those
// days.
ask(12, others[1]!, 'leave', off('2', -12, 1, '发烧'), true)
ask(18, chensEmployment, 'leave', off('1', -16, 1, '办理居住证'), true)
ask(1, others[0]!, 'leave', off('3', 5, 2, '回老家看望父母'))
ask(0.4, chensEmployment, 'leave', off('4', 7, 1, '参加叉车证考试'))

for (const [i, employment] of staff.entries()) {
  const [rule, days] = [ruleOf(employment), daysAt(employment)]
  const { entry_date, resign_date } = employment
  // The entry date and the last day themselves still count as working days. An empty `resign_date`
  // sets no end.
  const isOff = (date: string) =>
    date < entry_date || (!!resign_date && date > resign_date) || !isWorkday(rule, date) || isOnLeave(employment, date)
  for (let day = 125; day >= 0; day--) {
    // A fixed formula stands in for chance, so the pattern depends only on the day and the
    // employee. As 7 and 23 share no factor, any 23 days in a row take each value from 0 to 22
    // once.
    const luck = (day * 7 + i * 5) % 23
    // A value of 11 is an absence without leave: for the first employee, day 18 gives 126 % 23 =
    // 11.
    if (isOff(dayAhead(-day)) || luck === 11) continue
    // Some are late, and some forget to clock out.
    const [begin, end] = [luck === 3 ? 8.95 : 8.2 + luck / 100, luck === 5 ? 16.6 : 17.5 + luck / 60]
    // Past days are always filled in, but today only once the hour has passed, so that nobody
    // clocks in ahead of time. Usual starts run from 8:12 to 8:25, and the late one is 8:57.
    if (day || now > begin) at(day, begin, () => clockIn(days, near(rule, day + i), rule))
    // A value of 8 leaves the day without a clock-out. The appeals at the end need such days.
    if ((day || now > end) && luck !== 8) at(day, end, () => clockOut(days, near(rule, day * 3 + i), rule))
  }
}

const evening = (from: number, until: string, hours: string, reason: string) => ({
  date: dayAhead(from),
  start_time: '18:00',
  end_time: until,
  hours,
  type: '1',
  reason,
})
ask(1, others[1]!, 'overtime', evening(-1, '20:30', '2.5', '双旦备货'))
ask(7, chensEmployment, 'overtime', evening(-8, '20:00', '2', '临时到货两车，帮忙卸货'), true)
for (const [i, whose] of [chensEmployment, others[2]!].entries()) {
  // Today is left out because its clock-out may still come. The search depends on the loop above
  // having run: without a forgotten day, the next line throws.
  const forgotten = daysAt(whose).find(({ date, out }) => !out && date < dayAhead(0))!
  const form = { type: '2', appeal_time: `${forgotten.date} 17:35:00`, reason: i ? '手机没电，忘记打卡' : '赶班车，忘记打卡' }
  ask(0.6, whose, 'appeal', form)
}
