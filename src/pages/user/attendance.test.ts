/*
 * Checks the rules of clocking in: whom a person clocks in for, how times, distances and days are
 * labelled, and when a working day is over. The choice of employer is tested as on the screen's
 * way in, with `requestedTarget` reading the query and `chooseTarget` weighing it against the jobs
 * and the temporary work. The tests for range, time and end of work cover functions from
 * `@/records/attendance`.
 */
import { describe, expect, test, vi } from 'vitest'
import type { Employment, TempWorker } from '@/api'
import { calcDistance, distanceText, formatTime, isWorkdayOver, rangeOf } from '@/records/attendance'
import { choiceName, chooseTarget, dayTag, requestedTarget } from './attendance'

const job = (id: number, status: number) => ({ id, status }) as unknown as Employment
/**
 * Engaged unless a row says otherwise; status 2 makes a worker whom `chooseTarget` must skip.
 */
const help = (id: number, company_id: number, status = 1) => ({ id, company_id, status }) as unknown as TempWorker

// The query is listed first, then jobs, temporary work and the expected ids, where 0 means none.
// For example, `twp%3D6` decodes to `twp=6`; of the workers 8 at company 5 and 9 at company 6,
// only 9 remains. With `twp%3D7` none does, so the choice falls back to job 2 and is marked as
// refused.
test.each<[string, object, Employment[], TempWorker[], [employment: number, worker: number, isRefused?: boolean]]>([
  ['nothing at all', {}, [], [], [0, 0]],
  ['the first current job', {}, [job(1, 3), job(2, 2), job(3, 1)], [help(9, 5)], [2, 0]],
  ['the requested job', { employment_id: '3' }, [job(2, 1), job(3, 1)], [], [3, 0]],
  ['a current job, not the ended one requested', { employment_id: '4' }, [job(2, 1), job(4, 3)], [], [2, 0]],
  ['a future job, if there is no other', {}, [job(4, 0)], [], [4, 0]],
  ['temporary work, if there is no current job', {}, [job(4, 0)], [help(8, 5, 2), help(9, 5)], [0, 9]],
  ['the requested temporary work', { temp_worker_id: '9' }, [job(2, 1)], [help(8, 5), help(9, 6)], [0, 9]],
  ['any temporary work, if that was requested', { temp_worker: '1' }, [job(2, 1)], [help(8, 5)], [0, 8]],
  ['temporary work at the company of a scanned code', { scene: 'twp%3D6' }, [job(2, 1)], [help(8, 5), help(9, 6)], [0, 9]],
  ['the own job, after a code of another company', { scene: 'twp%3D7' }, [job(2, 1)], [help(8, 5)], [2, 0, true]],
  ['a current job, if the code is invalid', { scene: '%E0%A4%A' }, [job(2, 1)], [], [2, 0]],
])('clocks in for %s', (_, query, jobs, workers, [employmentId, tempWorkerId, isRefused = false]) => {
  const chosen = chooseTarget(requestedTarget(query), jobs, workers)
  // `isRefused` is absent from some results, so it is made a boolean before the comparison.
  expect([chosen?.employmentId, chosen?.tempWorkerId, !!chosen?.isRefused]).toEqual([employmentId, tempWorkerId, isRefused])
})

// The third argument is left out here, which differs from an empty list: the temporary work is
// unknown, so a target is given only if it cannot depend on it.
test.each([
  ['the current job', {}, 1, true],
  ['nobody if temporary work was requested', { temp_worker_id: '9' }, 1, false],
  ['nobody after the code of a company', { scene: 'twp%3D6' }, 1, false],
  ['nobody if there is no current job', {}, 3, false],
])('without the list of temporary work, clocks in for %s', (_, query, status, isKnown) =>
  expect(!!chooseTarget(requestedTarget(query), [job(2, status)])).toBe(isKnown),
)

test('a dispatched employee sees the company where they work', () => {
  const sent = { company_name: '甲', work_company_name: '乙', is_dispatch: 1 } as unknown as Employment
  // The dispatch flag alone is not enough: without the name of the workplace, the employing
  // company is shown and the suffix is dropped.
  expect([choiceName(sent), choiceName({ ...sent, work_company_name: '' })]).toEqual(['乙（派遣）', '甲'])
})

// Numbers are seconds since 1970. They are made from local dates, so the expected times hold in
// whatever time zone the tests run.
test.each([
  [0, ''],
  ['', ''],
  ['2026-11-02 08:31:07', '08:31'],
  ['2026-11-02T17:05:00', '17:05'],
  ['09:00:00', '09:00'],
  [new Date(2026, 10, 2, 8, 5).getTime() / 1000, '08:05'],
  [String(new Date(2026, 10, 2, 18, 40).getTime() / 1000), '18:40'],
  ['soon', ''],
])('the time in %j is "%s"', (value, time) => expect(formatTime(value)).toBe(time))

describe('the clock-in range', () => {
  const point = { latitude: 33.5521, longitude: 119.1412 }
  test('is measured in metres on the globe', () => {
    expect(calcDistance(point, { gps_lat: '33.5521', gps_lng: '119.1412' })).toBe(0)
    // The points differ by 0.009 degrees of latitude; at about 111.2 km a degree, that makes 1001
    // m.
    expect(Math.round(calcDistance(point, { gps_lat: '33.5611', gps_lng: '119.1412' })!)).toBe(1001)
    // A latitude of '0' counts as no position, so there is no distance to compare with the range.
    expect(calcDistance(point, { gps_lat: '0', gps_lng: '119' })).toBeUndefined()
    expect([rangeOf({ gps_range: undefined }), rangeOf({})]).toEqual([500, 500])
  })
  // The unit follows the rounded value: 999.5 rounds to 1000 and therefore reads 1.0公里, not 1000米.
  test.each([
    [undefined, ''],
    [999.4, '999米'],
    [999.5, '1.0公里'],
    [1234, '1.2公里'],
  ])('%s m away reads "%s"', (metres, text) => expect(distanceText(metres)).toBe(text))
})

// Only a literal `false` marks a day off, so 0 gives no label. An empty array in `special_date`
// counts as no special date, whereas a record with an empty name still gives 休息日.
test.each<[object, string]>([
  [{ is_workday: false }, '非工作日'],
  [{ is_workday: false, special_date: { name: '' } }, '休息日'],
  [{ is_workday: false, special_date: { name: '春节' } }, '春节'],
  [{ is_workday: true, special_date: { type: 2, name: '国庆' } }, '补班 国庆'],
  [{ workday_mode: '3' }, '大小周'],
  [{ is_workday: 0 }, ''],
  [{ is_workday: false, special_date: [] }, '非工作日'],
])('a day such as %j is marked "%s"', (day, tag) => expect(dayTag(day)).toBe(tag))

// `date` is the day on which the work began. A shift from 22:00 to 06:00 ends on the following
// day, so the one of the 1st still runs at 05:59 on the 2nd and is over at 06:00 sharp.
test.each([
  ['17:59', '20261102', '09:00', '18:00', false],
  ['18:00', '20261102', '09:00', '18:00', true],
  ['00:10', '20261101', '09:00', '18:00', true],
  ['23:00', '20261102', '22:00', '06:00', false],
  ['05:59', '20261101', '22:00', '06:00', false],
  ['06:00', '20261101', '22:00', '06:00', true],
])('at %s of the 2nd, the work of %s from %s to %s is over: %s', (now, date, work_start_time, work_end_time, over) => {
  // A date and time without an offset is read as local time, which matches the local working hours
  // in the table.
  vi.useFakeTimers({ now: new Date(`2026-11-02T${now}`) })
  expect(isWorkdayOver(date, { work_start_time, work_end_time })).toBe(over)
  vi.useRealTimers()
})
