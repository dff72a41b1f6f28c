import { nextTick } from 'vue'
import { isSwiping, mountedScreens, stack } from './screens'

/** How far from the left edge a finger must start, in pixels. */
const EDGE = 24
/** From this speed on, in pixels per millisecond, a swipe closes the screen, however short it is. */
const FLING = 0.5

/** Animates an element to its new position. The style has it from the start, so that no frame after the animation shows the old one. */
function settle(element: HTMLElement, transform: string): Animation {
  const from = element.style.transform
  element.style.transform = transform
  return element.animate({ transform: [from, transform] }, { duration: 200, easing: 'ease-out' })
}

/**
 * Swipe from the left edge to go back. The screen follows the finger, and closes after a fast swipe, or one across a third of its
 * width. `goBack` returns whether the screen closes. A swipe that begins on an element with `touch-action: none`, such as a signature
 * pad, is ignored.
 */
export function swipeBack(element: HTMLElement, goBack: () => boolean): void {
  let start: Touch | undefined
  let begun = 0
  /** The screen below, which moves a quarter of the distance. */
  let below: HTMLElement | undefined
  const drag = (distance: number) => {
    isSwiping.value = distance > 0
    element.style.transform = distance > 0 ? `translateX(${distance}px)` : ''
    if (distance > 0) below?.style.setProperty('transform', `translateX(calc(${distance / 4}px - 25%))`)
    // Keep the position until the CSS classes of the slide animation are set.
    else void nextTick(() => below?.style.removeProperty('transform'))
  }

  const follow = ({ touches: [touch] }: TouchEvent) => {
    if (!start) return
    const [across, down] = [touch!.clientX - start.clientX, Math.abs(touch!.clientY - start.clientY)]
    if (!element.style.transform && down > across) start = undefined
    else drag(across)
  }
  const end = ({ type, changedTouches: [touch], timeStamp }: TouchEvent) => {
    if (!start) return
    const across = touch!.clientX - start.clientX
    const isFarEnough = across > element.clientWidth / 3 || across / (timeStamp - begun) > FLING
    const { transform } = element.style
    start = undefined
    if (transform && isFarEnough && type === 'touchend' && goBack()) {
      element.style.setProperty('--drawn', transform)
      drag(0)
    } else if (transform) {
      if (below) settle(below, 'translateX(-25%)')
      settle(element, 'none').onfinish = () => drag(0)
    }
  }
  element.addEventListener(
    'touchstart',
    ({ touches: [touch], target, timeStamp }) => {
      const touched = target as HTMLElement
      const isAtEdge = touch!.clientX - element.getBoundingClientRect().left < EDGE
      start = isAtEdge && getComputedStyle(touched).touchAction !== 'none' ? touch : undefined
      if (!start) return
      begun = timeStamp
      below = element.parentElement!.children[mountedScreens().indexOf(stack()[stack().length - 2]!)] as HTMLElement | undefined
      // Listen on the touched element itself: if it is removed meanwhile, the touch events reach no other.
      touched.addEventListener('touchmove', follow, { passive: true })
      touched.addEventListener('touchend', end)
      touched.addEventListener('touchcancel', end)
    },
    { passive: true },
  )
}
