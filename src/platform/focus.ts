/** Makes an element inert, or usable again: for touch, keyboard and screen readers. */
export function setInert(element: Element, isInert = true): void {
  element.toggleAttribute('inert', isInert)
  element.setAttribute('aria-hidden', String(isInert))
}

/** For an element that is animated out: its content is inert, while the element still keeps taps from what lies below. */
export const disableContent = (element: Element): void => [...element.children].forEach((part) => setInert(part))

/** Returns a function that restores the present focus, unless that would open the on-screen keyboard. */
export function saveFocus(): () => void {
  const before = document.activeElement
  return () => before instanceof HTMLElement && !before.matches('input, textarea') && before.focus({ preventScroll: true })
}
