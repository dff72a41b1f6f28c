/*
 * Runs the slides on fake timers and a fake `IntersectionObserver`, so that the test decides when
 * time passes and whether the slides are in sight. They advance every 3000 ms, wrap around at the
 * end and rest while out of sight.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import TurningSlides from './turning-slides.vue'

let see: (isInSight: boolean) => void
beforeEach(() =>
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(hear: (entries: object[]) => void) {
        see = (isIntersecting) => hear([{ isIntersecting }])
      }
      /**
       * Reports the slides as visible at once, since nothing else would start them.
       */
      observe = () => see(true)
      disconnect() {}
    },
  ),
)

test.each([2, 3, 5])('of %i slides only the one that leaves and the one that enters are animated', async (count) => {
  vi.useFakeTimers()
  const place = document.createElement('div')
  const items = Array.from({ length: count }, (_, i) => `slide ${i}`)
  const app = createApp(() => h(TurningSlides<string>, { items }, { default: ({ item }: { item: string }) => item }))
  app.mount(place)
  // Lists the slides that move with a transition, each with its target; `slice(11, -1)` cuts
  // `translateX(` and the closing bracket off.
  const seen = () =>
    [...place.querySelectorAll<HTMLElement>('.slides > div')]
      .filter(({ style }) => style.transitionDuration !== '0ms')
      .map(({ textContent, style }) => `${textContent} to ${style.transform.slice(11, -1)}`)
  // With three slides, the third turn moves slide 2 out and, as 3 % 3 is 0, slide 0 in.
  for (let turn = 1; turn <= count; turn++) {
    vi.advanceTimersByTime(3000)
    await nextTick()
    expect(seen().sort()).toEqual([`slide ${turn - 1} to -100%`, `slide ${turn % count} to 0%`].sort())
  }
  const last = seen()
  see(false)
  // Time for three more turns, none of which may happen.
  vi.advanceTimersByTime(9000)
  await nextTick()
  expect(seen()).toEqual(last)
  app.unmount()
  vi.useRealTimers()
})
