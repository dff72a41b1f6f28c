import { stepBack } from './screens'

/** The Enter key taps whatever has the focus, as it does with buttons; Escape leaves what lies over the screen. */
export function hearKeys(): void {
  document.addEventListener('keydown', ({ key, target, isComposing }) => {
    if (key === 'Escape' && !isComposing) stepBack()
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

/** Keeps the keyboard from covering the field that is typed in, where the browser itself does not make room for it. */
export function makeRoomForKeyboard(): void {
  const { visualViewport } = window
  visualViewport?.addEventListener('resize', () => {
    const height = Math.round(innerHeight - visualViewport.height * visualViewport.scale)
    document.documentElement.style.setProperty('--keyboard', `${Math.max(0, height)}px`)
    // An iPhone has pushed the whole page up by then.
    scrollTo(0, 0)
    document.activeElement?.scrollIntoView({ block: 'nearest' })
  })
}

/** An iPhone would zoom in on each field that is typed in, and stay there. People can still zoom themselves. */
export function keepScale(): void {
  const isApple = /^(iP|Mac)/.test(navigator.platform) && navigator.maxTouchPoints > 0
  if (isApple) document.querySelector<HTMLMetaElement>('meta[name="viewport"]')!.content += ', maximum-scale=1'
}
