/** Two taps within so many milliseconds are a double tap. */
const A_DOUBLE_TAP = 400

/** As wide as a thumb that comes down once more. It is an element, so that whatever uses the page by itself sees it and waits. */
const shield = document.createElement('i')
shield.style.cssText = 'position: fixed; z-index: 5000; width: 48px; height: 48px; margin: -24px'
const nothing = () => {}

/**
 * The second half of a double tap is meant for what the first one hit. Whatever has come under the finger meanwhile, or bears
 * another name by now, does not get it; all else hears every tap.
 */
export function keepDoubleTaps(): void {
  let look = nothing
  let heir: Element | null | undefined

  function hear(tap: MouseEvent) {
    const { clientX: x, clientY: y } = tap
    // A key hits no place. The number of clicks would not tell: on touch each browser counts in its own way.
    if (!x && !y) return
    // What a name hands on to its control is the same tap, though the control may have moved into sight by it.
    if (tap.target === heir) return void (heir = null)
    look()
    if (document.elementFromPoint(x, y) === shield) return tap.stopPropagation()

    shield.remove()
    const target = tap.target as Element
    const control = target.closest('button, a, label, input, [tabindex]')
    const name = control?.textContent
    heir = (control as HTMLLabelElement | null)?.control
    const end = performance.now() + A_DOUBLE_TAP
    const own = (look = () => {
      const isThere = (control ?? target).contains(document.elementFromPoint(x, y)) && control?.textContent === name
      if (shield.isConnected || isThere) return
      Object.assign(shield.style, { left: `${x}px`, top: `${y}px` })
      document.body.append(shield)
    })
    requestAnimationFrame(function frame() {
      if (look !== own) return
      if (performance.now() < end) {
        look()
        requestAnimationFrame(frame)
      } else {
        look = nothing
        shield.remove()
      }
    })
  }
  document.addEventListener('click', hear, { capture: true })
}

/** The Enter key taps whatever has the focus, as it does with buttons. */
export function tapWithEnter(): void {
  document.addEventListener('keydown', ({ key, target }) => {
    if (key === 'Enter' && target instanceof HTMLElement && target.matches('[tabindex="0"]:not(button, input, textarea)'))
      target.click()
  })
}

/** A double click on a button would select text in the screen that its first click has opened. */
export function keepUnselected(): void {
  let isOnControl = false
  document.addEventListener('mousedown', (event) => {
    if (event.detail < 2) isOnControl = !!(event.target as Element).closest('button, a, [tabindex="0"]')
    else if (isOnControl) event.preventDefault()
  })
}
