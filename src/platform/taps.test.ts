/*
 * Plays taps against the guard and checks which of them reach a button. `place` puts two buttons
 * under one point and stubs `document.elementFromPoint`, so that a test decides what lies under
 * the finger. The guard is registered once and keeps its state between tests; the second that
 * passes after each test ends any double tap still under way.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { toast } from './dialogs'
import { guardDoubleTaps } from './taps'

vi.useFakeTimers()
guardDoubleTaps()
afterEach(() => void vi.advanceTimersByTime(1000))

/** A click with the time of the test's own clock: the browser simulation takes that of the system's. */
const clickAt = (clientX: number, timeStamp = performance.now()) =>
  Object.defineProperty(new MouseEvent('click', { bubbles: true, clientX, clientY: 100 }), 'timeStamp', { value: timeStamp })
const shield = () => document.body.querySelector<HTMLElement>(':scope > i')

/** Two buttons in the same place, of which the first is on top; `taps` records which ones were tapped. */
function place() {
  const taps: string[] = []
  const button = (name: string) => {
    const made = document.createElement('button')
    made.textContent = name
    made.onclick = () => taps.push(made.textContent)
    return made
  }
  const [first, second] = [button('提现'), button('全部')]
  document.body.replaceChildren(first, second)
  let top = first
  // The shield is 48 pixels wide and centred on the tap, so it covers points less than 24 pixels
  // away.
  const isNear = (x: number) => shield()?.style.left === '100px' && Math.abs(x - 100) < 24
  document.elementFromPoint = (x) => (isNear(x) ? shield() : top)
  const click = (target: Element, x = 100) => target.dispatchEvent(clickAt(x))
  const tap = (x = 100) => click(document.elementFromPoint(x, 100)!, x)
  return { taps, first, second, tap, click, show: () => (top = second) }
}

test.each([
  ['a button that has come under the finger', ({ show }: ReturnType<typeof place>) => show(), '全部'],
  ['a button that has changed its text', ({ first }: ReturnType<typeof place>) => (first.textContent = '撤回'), '撤回'],
  ['a button whose tap was answered by a toast', () => toast('申请已提交'), '提现'],
])('the second tap of a double tap does nothing to %s, nor does a third', (_, change, name) => {
  const screen = place()
  screen.tap()
  change(screen)
  screen.tap()
  vi.advanceTimersByTime(300)
  expect(shield()).not.toBeNull()
  screen.tap()
  expect(screen.taps).toEqual(['提现'])
  // Swallowed taps don't prolong the double tap: it ends 400 ms after the first one, and the clock
  // now stands at 420.
  vi.advanceTimersByTime(120)
  expect(shield()).toBeNull()
  screen.tap()
  expect(screen.taps).toEqual(['提现', name])
})

test('the second tap does nothing either when a busy phone handles it late', () => {
  const { taps, second, tap, show } = place()
  // Touched at 300 ms, within the double tap, but handled at 500, when the shield is gone. The
  // guard must go by the time of the touch.
  const late = clickAt(100, performance.now() + 300)
  tap()
  show()
  vi.advanceTimersByTime(500)
  second.dispatchEvent(late)
  expect([taps, shield()]).toEqual([['提现'], null])
  tap()
  expect(taps).toEqual(['提现', '全部'])
})

test('a busy phone that shows the change late ignores a tap until the user has seen it', () => {
  const { taps, tap, show } = place()
  tap()
  vi.advanceTimersByTime(50)
  show()
  // The clock jumps to 750 ms before the next frame finds the change. The end then moves from 400
  // to 950 ms, 200 after that frame, so the tap at 750 is still swallowed.
  const afterLongTask = performance.now() + 700
  const clock = vi.spyOn(performance, 'now').mockReturnValue(afterLongTask)
  vi.advanceTimersByTime(20)
  tap()
  clock.mockRestore()
  expect(taps).toEqual(['提现'])
  vi.advanceTimersByTime(1000)
  tap()
  expect(taps).toEqual(['提现', '全部'])
})

test('clicks by keyboard always count, whatever the first one has changed', () => {
  const { taps, first, show } = place()
  // `click()` gives the event the position 0, 0, by which the guard recognises a keyboard.
  first.click()
  show()
  vi.advanceTimersByTime(20)
  expect(shield()).toBeNull()
  first.click()
  expect(taps).toEqual(['提现', '提现'])
})

test('a tap in another place counts at once, and so do many on one button', () => {
  const { taps, tap, show } = place()
  tap()
  tap()
  show()
  vi.advanceTimersByTime(20)
  // The shield lies at 100, so a tap at 200 misses it and gets through although the double tap
  // isn't over.
  tap(200)
  expect(taps).toEqual(['提现', '提现', '全部'])
})

test('quick taps turn a wheel on, although each brings another entry under the finger', () => {
  const { taps, first, second, tap, show } = place()
  // The guard takes the whole column as the control. It contains both entries and its text stays
  // the same, so nothing seems to have changed.
  const wheel = Object.assign(document.createElement('div'), { className: 'van-picker-column' })
  document.body.append(wheel)
  wheel.append(first, second)
  tap()
  show()
  tap()
  expect(taps).toEqual(['提现', '全部'])
})

test('a tap on a label counts for its control, even if it makes the control appear', () => {
  const { taps, first, second, tap, click, show } = place()
  // Gives the button a `control`, as a label has. Its handler passes the click on at the same
  // position, where the guard would otherwise swallow it, since another button has just appeared
  // there.
  Object.assign(first, { control: second })
  first.onclick = () => {
    show()
    click(second)
  }
  tap()
  expect(taps).toEqual(['全部'])
})
