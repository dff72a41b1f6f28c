/*
 * Lets temp workers see where they work, read a month of attendance, punch in or out and ask for a
 * missed punch to be made up. Requests that name a worker record look it up among the caller's
 * own, so somebody else's id is not found. Make-up requests are stored in the same days that the
 * attendance answer reads.
 */
import type { Account } from '../records/accounts.ts'
import { dateText, seconds } from '../records/clock.ts'
import { shownTempWorker, tempRuleOf, tempWorkersOf } from '../records/temp-workers.ts'
import { clockIn, clockOut, shownDay } from '../records/work-days.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'
import { dayUnder, summaryUnder } from './attendance.ts'

const own = (me: Account, id: string) => find(tempWorkersOf(me), id)
answer('POST', 'dedozoda.temp_worker/my_records', () => ({ list: [] }))
answer('POST', 'dedozoda.temp_worker/my_workers', (_, { me }) => ({ list: tempWorkersOf(me).map(shownTempWorker) }))
answer('POST', 'dedozoda.temp_worker/my_attendance', ({ temp_worker_id, month }, { me }) => {
  const worker = own(me, temp_worker_id)
  const [rule, days] = [tempRuleOf(worker), worker.days.filter(({ date }) => date.startsWith(month))]
  const records = days.map((day) => {
    const { makeup_in = null, makeup_out = null } = day
    return { ...shownDay(day, rule), makeup_in, makeup_out }
  })
  return { ...dayUnder(rule, worker.days), summary: summaryUnder(rule, days), records }
})
answer('POST', 'dedozoda.temp_worker/punch', ({ temp_worker_id, type, photo = '' }, { me, say }) => {
  const worker = own(me, temp_worker_id)
  if (worker.status !== 1) throw new Refusal('您已不是该企业的临时工')
  const clock = type === 'in' ? clockIn : clockOut
  // The company's code is at its door.
  const { gps_lat: lat, gps_lng: lng } = tempRuleOf(worker)
  clock(worker.days, { lat, lng, photo }, tempRuleOf(worker))
  say(type === 'in' ? '上班打卡成功' : '下班打卡成功')
})
answer('POST', 'dedozoda.temp_worker/makeup_apply', ({ temp_worker_id, date, type, time, reason }, { me, say }) => {
  const worker = own(me, temp_worker_id)
  // Turns 20270305 into 2027-03-05, the form in which days are kept; a date that already has
  // dashes does not match and passes unchanged.
  const asked = date.replace(/^(.{4})(..)(..)$/, '$1-$2-$3')
  if (asked > dateText(seconds())) throw new Refusal('不能为将来的日期补卡')
  const known = worker.days.find((day) => day.date === asked)
  const day = known ?? { date: asked }
  const side = type === 'in' ? 'makeup_in' : 'makeup_out'
  // Status 0 means waiting for the company. A request that has been decided does not block a new
  // one, which then replaces it.
  if (day[side]?.status === 0) throw new Refusal('该补卡申请正在审核')
  day[side] = { status: 0, time, reason, audit_remark: '' }
  // Newest additions go to the front.
  if (!known) worker.days.unshift(day)
  say('补卡申请已提交，等待企业审核')
})
