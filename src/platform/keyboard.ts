import { stepBack } from './screens'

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

/** The Escape key leaves what lies over the screen, wherever the focus is; an input method uses it itself. */
export function leaveWithEscape(): void {
  document.addEventListener('keydown', ({ key, isComposing }) => key === 'Escape' && !isComposing && stepBack())
}
