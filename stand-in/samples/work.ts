/** How Yuncang's people have worked since the beginning of last month, and what they ask for. */
import { daysAt, ruleOf } from '../records/attendance.ts'
import { isWorkday } from '../records/attendance-rules.ts'
import { dateText, dayAhead, daysAgo, seconds, today } from '../records/clock.ts'
import { employmentsAt, isEmployed, isThere } from '../records/employments.ts'
import { clockIn, clockOut } from '../records/work-days.ts'
import { decide, request, requests } from '../records/work-requests.ts'
import { yuncang } from './cast.ts'

const now = today().getHours() + today().getMinutes() / 60
const at = (day: number, hour: number, act: () => void) => daysAgo(day + (now - hour) / 24, act)
const staff = employmentsAt(yuncang).filter(isThere)
for (const [i, employment] of staff.entries()) {
  const [rule, days] = [ruleOf(employment), daysAt(employment)]
  const punch = { lat: rule.gps_lat + 0.0003, lng: rule.gps_lng, photo: '' }
  for (let day = 62; day >= 0; day--) {
    const date = dateText(seconds() - day * 86_400)
    const luck = (day * 7 + i * 5) % 23
    if (!isWorkday(rule, date) || luck === 11) continue
    // Some come late, and some forget to clock out.
    const [begin, end] = [luck === 3 ? 8.95 : 8.2 + luck / 100, luck === 5 ? 16.6 : 17.5 + luck / 60]
    if (day || now > begin) at(day, begin, () => clockIn(days, punch, rule))
    if ((day || now > end) && luck !== 8) at(day, end, () => clockOut(days, punch, rule))
  }
}

const working = staff.filter(isEmployed)
const asks: Parameters<typeof request>[] = [
  [working[0], 'leave', { type_id: '3', start_date: dayAhead(5), end_date: dayAhead(6), days: '2', reason: '回老家看望父母' }],
  [
    working[1],
    'overtime',
    { date: dayAhead(-1), start_time: '18:00', end_time: '20:30', hours: '2.5', type: '1', reason: '双旦备货' },
  ],
  [working[2], 'appeal', { type: '2', appeal_time: `${dayAhead(-2)} 17:35:00`, reason: '手机没电，忘记打卡' }],
  [working[1], 'leave', { type_id: '2', start_date: dayAhead(-9), end_date: dayAhead(-9), days: '1', reason: '发烧' }],
]
for (const ask of asks) daysAgo(1, () => request(...ask))
decide(requests[0]!, true)
