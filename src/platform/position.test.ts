/*
 * Replaces the browser's geolocation with scripted answers and checks how a position is requested,
 * converted, refused and given up. `phone` hands out its answers in order and records the options
 * of each request in `asked`, whose length then tells the number of attempts. On Android a dialog
 * has to be answered before anything is requested. The platform is shared state, so it is put back
 * after each test, as is the real clock.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { question } from './dialogs'
import { canLocate, requestLocation } from './position'
import { runtime } from './runtime'

type Answer = { code: number } | { latitude: number; longitude: number }
const asked: PositionOptions[] = []
function phone(...answers: Answer[]) {
  asked.length = 0
  const getCurrentPosition = (found: (position: object) => void, none: (error: object) => void, options: PositionOptions) => {
    // `push` returns the new length, so the first request reads `answers[0]`. Requests beyond the
    // list get code 3, a timeout; `phone()` therefore lets every attempt time out.
    const answer = answers[asked.push(options) - 1] ?? { code: 3 }
    return 'code' in answer ? none(answer) : found({ coords: answer })
  }
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } })
}
const place = { latitude: 33.61, longitude: 119.02 }
afterEach(() => {
  runtime.platform = 'web'
  vi.useRealTimers()
})

test('a position is requested in up to four ways, and converted for Chinese maps', async () => {
  phone({ code: 2 }, { code: 3 }, place)
  const { latitude, longitude } = await requestLocation()
  // The third attempt succeeds, hence `asked[2]`: it accepts a cached position up to 120000 ms
  // (two minutes) old.
  expect([latitude.toFixed(4), longitude.toFixed(4), asked[2]?.maximumAge]).toEqual(['33.6086', '119.0255', 120000])
})

test.each<[string, Answer[], number, string]>([
  ['nothing is found', [], 4, 'getLocation:fail timeout or unavailable'],
  ['the permission is refused', [{ code: 1 }], 1, 'getLocation:fail auth deny'],
  ['the position is invalid', [{ latitude: NaN, longitude: 119 }], 1, 'getLocation:fail invalid result'],
])('%s', async (_, answers, attempts, errMsg) => {
  phone(...answers)
  await expect(requestLocation()).rejects.toMatchObject({ errMsg })
  expect(asked).toHaveLength(attempts)
})

test.each([
  [undefined, 55_000],
  [5000, 5000],
])('with a patience of %s it gives up after %i milliseconds', async (patience, ms) => {
  vi.useFakeTimers()
  // Each request fails only after its own `timeout`, so the time that passes is the sum over all
  // attempts.
  const getCurrentPosition = (_: unknown, none: (error: object) => void, { timeout }: PositionOptions) =>
    setTimeout(() => none({ code: 3 }), timeout)
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } })
  const given = vi.fn()
  // Not awaited, because the promise settles only when the test moves the clock on.
  requestLocation(patience).catch(given)
  await vi.advanceTimersByTimeAsync(ms - 1)
  expect(given).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(given).toHaveBeenCalled()
})

test.each([
  [true, 'denied', false],
  [true, 'prompt', true],
  [true, undefined, true],
  [false, 'granted', false],
])('in a secure context: %s, with the permission %s, a position is available: %s', async (isSecureContext, state, can) => {
  vi.stubGlobal('isSecureContext', isSecureContext)
  // An undefined `state` leaves out `permissions` altogether, as in a browser without that
  // interface.
  vi.stubGlobal('navigator', { geolocation: {}, permissions: state && { query: async () => ({ state }) } })
  expect(await canLocate()).toBe(can)
})

test.each([
  [false, 'getLocation:fail 用户取消权限申请', 0],
  [true, 'getLocation:fail timeout or unavailable', 1],
])(
  'on Android, a dialog explains the permission first, and the position is requested once if the user accepts: %s',
  async (isAccepted, errMsg, attempts) => {
    runtime.platform = 'android'
    phone()
    // The expectation is attached before the dialog is answered, so that the rejection never goes
    // unhandled.
    const failed = expect(requestLocation()).rejects.toMatchObject({ errMsg })
    await expect.poll(() => question.value?.title).toBe('位置权限使用说明')
    question.value!.answer(isAccepted)
    await failed
    expect(asked).toHaveLength(attempts)
  },
)
