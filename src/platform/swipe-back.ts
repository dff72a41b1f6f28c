import { nextTick } from 'vue'
import { isDrawn, living, stack } from './screens'

/** How far from the left edge a finger must start, in pixels. */
const EDGE = 24
/** From this speed on, in pixels per millisecond, a finger throws the screen aside, however short its way. */
const THROW = 0.5

/** It stands where it goes already, so that no frame after the motion shows it where it was. */
function settle(element: HTMLElement, transform: string): Animation {
  const from = element.style.transform
  element.style.transform = transform
  return element.animate({ transform: [from, transform] }, { duration: 200, easing: 'ease-out' })
}

/**
 * A swipe from the left edge draws the screen along; thrown, or let go beyond a third of its width, it goes back, and slides on
 * from there.
 * `goBack` answers whether it leaves. Whatever says `touch-action: none` of itself, such as a pad to write on, keeps its touches.
 */
export function swipeBack(element: HTMLElement, goBack: () => boolean): void {
  let start: Touch | undefined
  let begun = 0
  /** It moves along a quarter of the way. */
  let below: HTMLElement | undefined
  const draw = (distance: number) => {
    isDrawn.value = distance > 0
    element.style.transform = distance > 0 ? `translateX(${distance}px)` : ''
    if (distance > 0) below?.style.setProperty('transform', `translateX(calc(${distance / 4}px - 25%))`)
    // Once the classes say where it slides to.
    else void nextTick(() => below?.style.removeProperty('transform'))
  }

  const follow = ({ touches: [touch] }: TouchEvent) => {
    if (!start) return
    const [across, down] = [touch!.clientX - start.clientX, Math.abs(touch!.clientY - start.clientY)]
    if (!element.style.transform && down > across) start = undefined
    else draw(across)
  }
  const end = ({ type, changedTouches: [touch], timeStamp }: TouchEvent) => {
    if (!start) return
    const across = touch!.clientX - start.clientX
    const isMeant = across > element.clientWidth / 3 || across / (timeStamp - begun) > THROW
    const { transform } = element.style
    start = undefined
    if (transform && isMeant && type === 'touchend' && goBack()) {
      element.style.setProperty('--drawn', transform)
      draw(0)
    } else if (transform) {
      if (below) settle(below, 'translateX(-25%)')
      settle(element, 'none').onfinish = () => draw(0)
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
      below = element.parentElement!.children[living().indexOf(stack()[stack().length - 2]!)] as HTMLElement | undefined
      // When it is taken away meanwhile, nothing else hears of the finger.
      touched.addEventListener('touchmove', follow, { passive: true })
      touched.addEventListener('touchend', end)
      touched.addEventListener('touchcancel', end)
    },
    { passive: true },
  )
}
