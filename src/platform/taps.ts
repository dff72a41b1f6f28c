import { currentToast } from './dialogs'
import { dismissTop } from './screens'

/** The longest time between the two taps of a double tap (ms). */
const DOUBLE_TAP = 400
/** Nobody reacts sooner to what has appeared on the screen (ms). */
const REACTION = 200

/**
 * Invisible element, as large as a thumb, that receives the second tap. Browser automation sees that it covers the control, and
 * waits.
 */
const shield = document.createElement('i')
shield.style.cssText = 'position: fixed; z-index: 5000; width: 48px; height: 48px; margin: -24px'
const noop = () => {}

/**
 * Swallows the second tap of a double tap if another control has come under the finger meanwhile, if the control has another text by
 * now, or if a toast has appeared, which the user can't have read: they meant the first one. The same goes for a tap before the user
 * could see what the first one has changed, which takes long on a slow phone. All other taps get through.
 */
export function guardDoubleTaps(): void {
  let check = noop
  /** When the present double tap ends. Compared with the time of the touch: a busy phone handles the tap later. */
  let end = 0
  let isOver = true
  /** The control of a tapped `<label>`: the browser sends it a click, too. */
  let labelled: Element | null | undefined

  function handleClick(tap: MouseEvent) {
    const { clientX: x, clientY: y } = tap
    // A click by keyboard has no position. `detail` is of no use here: on touch screens each browser counts clicks differently.
    if (!x && !y) return
    // The click that a label passes to its control belongs to the same tap, even if the control has scrolled into view by it.
    if (tap.target === labelled) return void (labelled = null)
    if (!isOver || tap.timeStamp < end) check()
    const isShielded = document.elementFromPoint(x, y) === shield
    if (isOver || !isShielded) shield.remove()
    if (isShielded) {
      // Handled late, the tap has another target than the shield.
      tap.preventDefault()
      return tap.stopPropagation()
    }

    const target = tap.target as Element
    // The entries of a wheel move under the finger: quick taps turn it on.
    const control = target.closest('.van-picker-column') ?? target.closest('button, a, label, input, [tabindex]')
    const name = control?.textContent
    const told = currentToast.value
    labelled = (control as HTMLLabelElement | null)?.control
    end = performance.now() + DOUBLE_TAP
    isOver = false
    /** The frames since the tap, or since it has changed what is under the finger. */
    let frames = 0
    const ownCheck = (check = () => {
      const isThere = (control ?? target).contains(document.elementFromPoint(x, y)) && control?.textContent === name
      const isTold = currentToast.value && currentToast.value !== told
      if (shield.isConnected || (isThere && !isTold)) return
      Object.assign(shield.style, { left: `${x}px`, top: `${y}px` })
      document.body.append(shield)
      frames = 0
    })
    requestAnimationFrame(function frame() {
      if (check !== ownCheck) return
      check()
      const now = performance.now()
      // The first frame after a change draws it. The second one comes when the user sees it.
      if (++frames <= 2) end = Math.max(end, now + REACTION)
      if (now < end) requestAnimationFrame(frame)
      else {
        // For a tap before `end` that has yet to be handled.
        check = shield.isConnected ? () => document.body.append(shield) : noop
        isOver = true
        shield.remove()
      }
    })
  }
  document.addEventListener('click', handleClick, { capture: true })
}

/** Enter clicks any focused control, as browsers do for buttons; Escape closes the topmost dialog or popup. */
export function handleKeys(): void {
  document.addEventListener('keydown', ({ key, target, isComposing }) => {
    if (key === 'Escape' && !isComposing) dismissTop()
    if (key === 'Enter' && target instanceof HTMLElement && target.matches('[tabindex="0"]:not(button, input, textarea)'))
      target.click()
  })
}

/** The second click of a double click on a button would select text in the screen that the first one has opened. */
export function preventDoubleClickSelection(): void {
  let isOnControl = false
  document.addEventListener('mousedown', (event) => {
    if (event.detail < 2) isOnControl = !!(event.target as Element).closest('button, a, [tabindex="0"]')
    else if (isOnControl) event.preventDefault()
  })
}
