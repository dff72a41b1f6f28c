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
  let last = 0

  function hear(tap: MouseEvent) {
    const { clientX: x, clientY: y, timeStamp } = tap
    // A key hits no place. The number of clicks would not tell: on touch each browser counts in its own way.
    // And what a name hands on to its control is the same tap, though the control may have moved into sight.
    if ((!x && !y) || timeStamp === last) return
    last = timeStamp
    look()
    if (document.elementFromPoint(x, y) === shield) return tap.stopPropagation()

    shield.remove()
    const target = tap.target as Element
    const control = target.closest('button, a, label, input, [tabindex]')
    const name = control?.textContent
    const own = (look = () => {
      const isThere = (control ?? target).contains(document.elementFromPoint(x, y)) && control?.textContent === name
      if (shield.isConnected || isThere) return
      Object.assign(shield.style, { left: `${x}px`, top: `${y}px` })
      document.body.append(shield)
    })
    requestAnimationFrame(function frame(now) {
      if (look !== own) return
      if (now < timeStamp + A_DOUBLE_TAP) {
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
