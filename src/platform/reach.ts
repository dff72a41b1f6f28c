/** Takes an element out of everybody's reach, or gives it back: of fingers, of keys, and of those who hear the screen. */
export function setAside(element: Element, isAside = true): void {
  element.toggleAttribute('inert', isAside)
  element.setAttribute('aria-hidden', String(isAside))
}

/** For what is on its way out: nothing in it can be used, while it still keeps taps from what lies below. */
export const retire = (element: Element): void => [...element.children].forEach((part) => setAside(part))

/** What has the focus now has it again with the returned function, if that brings up no keyboard. */
export function keepFocus(): () => void {
  const before = document.activeElement
  return () => before instanceof HTMLElement && !before.matches('input, textarea') && before.focus({ preventScroll: true })
}
