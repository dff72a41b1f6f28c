/*
 * Checks both defences against double taps: buttons that hold back touches after a tap, and the
 * document's click listener that stops a second tap in another layer. Importing the module
 * registers that listener, so each click in these tests is noted by it. Fake timers set the gaps
 * between taps.
 */
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { useSteadyButtons } from './steady-buttons'

afterEach(() => void vi.useRealTimers())

test('what a tap brings up takes taps after a moment, however often an impatient finger taps meanwhile', async () => {
  vi.useFakeTimers()
  const name = ref('提交')
  const Buttons = defineComponent(() => {
    const steady = useSteadyButtons()
    return () => h('footer', steady.value, name.value)
  })
  document.body.click()
  const root = document.createElement('div')
  createApp(Buttons).mount(root)
  const isHeld = async (ms: number) => {
    vi.advanceTimersByTime(ms)
    await nextTick()
    return (root.firstChild as HTMLElement).style.pointerEvents === 'none'
  }
  expect(await isHeld(300)).toBe(true)
  // This tap at 300 ms doesn't prolong the hold, which still ends at 400 ms. The release renders
  // the component once more; if that update counted as a change, a new hold of 300 ms would begin.
  document.body.click()
  expect(await isHeld(100)).toBe(false)
  expect(await isHeld(0)).toBe(false)

  document.body.click()
  name.value = '撤回'
  expect(await isHeld(0)).toBe(true)
  expect(await isHeld(400)).toBe(false)
})

test('the second of two quick taps does nothing to a screen or popup that was not there at the first; one who taps on gets through', () => {
  vi.useFakeTimers()
  document.body.innerHTML =
    '<section class="screen"><button></button><div role="dialog"><button></button></div></section><section class="screen"><button></button></section>'
  const [list, popup, details] = document.querySelectorAll('button')
  const hear = vi.fn()
  document.body.onclick = ({ target }) => hear(target)
  // `detail` is the browser's count of clicks in a row; only from 2 on can a tap be stopped.
  const tap = (button?: Element, detail = 1, later = 150) => {
    vi.advanceTimersByTime(later)
    button!.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }))
  }
  const heard = () => hear.mock.calls.splice(0).map(([button]) => button)
  tap(list)
  tap(list, 2)
  tap(details, 3)
  expect(heard()).toEqual([list, list])
  tap(details)
  tap(details, 2)
  expect(heard()).toEqual([details, details])
  tap(popup)
  tap(list, 2)
  // A stopped tap doesn't restart the period. Counted from the tap on the popup, these come after
  // 150 and 300 ms; the next one comes after 450 ms, beyond the limit of 400, and is heard.
  tap(list, 3)
  expect(heard()).toEqual([popup])
  tap(list, 4)
  expect(heard()).toEqual([list])
})
