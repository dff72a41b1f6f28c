/*
 * Checks that `useCountdown` follows the clock and not the number of ticks, using fake timers in
 * an effect scope.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCountdown } from './use-countdown'

afterEach(() => void vi.useRealTimers())

test('the countdown takes a minute, even if the phone pauses timers or its clock changes', () => {
  vi.useFakeTimers()
  const scope = effectScope()
  const { left, start } = scope.run(useCountdown)!
  start()
  vi.advanceTimersByTime(2000)
  expect(left.value).toBe(58)
  // The clock jumps 40 seconds without a tick, as on a paused phone: 58 - 40 - 1 leaves 17.
  vi.setSystemTime(Date.now() + 40_000)
  vi.advanceTimersByTime(1000)
  expect(left.value).toBe(17)
  // Setting the clock back does not make the countdown longer.
  vi.setSystemTime(Date.now() - 3_600_000)
  vi.advanceTimersByTime(17_000)
  expect(left.value).toBe(0)
  scope.stop()
})
