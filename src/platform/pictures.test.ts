/*
 * Plays a file chooser by hand: the click that would open it is mocked, and fake timers pass the
 * waiting times.
 */
import { expect, test, vi } from 'vitest'
import { chooseDocuments } from './pictures'

vi.useFakeTimers()

test.each([
  ['a file that the phone hands over after a touch of the app is not lost', ['a.pdf']],
  ['a touch of the app ends the wait for a chooser whose browser does not report that it was cancelled', []],
])('%s', async (_, names) => {
  const open = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => {})
  const chosen = chooseDocuments(['pdf'], 1)
  // The input is never attached to the page, so it is taken from the mocked click.
  const input = open.mock.contexts.pop() as HTMLInputElement
  // The first touch is the second tap of a double tap, before the chooser opens.
  for (const pauseBefore of [200, 10_000]) {
    // The touch after 200 ms finds no listener yet; the one at 10,200 ms starts the wait of 5
    // seconds, and a file handed over 2 seconds later still counts.
    vi.advanceTimersByTime(pauseBefore)
    dispatchEvent(new Event('pointerdown'))
  }
  vi.advanceTimersByTime(2000)
  if (names.length) {
    Object.defineProperty(input, 'files', { value: names.map((name) => new File([], name)) })
    input.dispatchEvent(new Event('change'))
  }
  vi.advanceTimersByTime(5000)
  expect((await chosen).map((path) => path.split('#')[1])).toEqual(names)
})
