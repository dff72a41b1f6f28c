/** Keeps the on-screen keyboard from covering the focused field, where the browser doesn't shrink the page itself. */
export function makeRoomForKeyboard(): void {
  const { visualViewport } = window
  visualViewport?.addEventListener('resize', () => {
    const height = Math.round(innerHeight - visualViewport.height * visualViewport.scale)
    document.documentElement.style.setProperty('--keyboard', `${Math.max(0, height)}px`)
    // iOS has scrolled the whole page up by then.
    scrollTo(0, 0)
    document.activeElement?.scrollIntoView({ block: 'nearest' })
  })
}

/** iOS would zoom in on each focused field, and not out again. Users can still zoom by hand. */
export function preventFocusZoom(): void {
  const isApple = /^(iP|Mac)/.test(navigator.platform) && navigator.maxTouchPoints > 0
  if (isApple) document.querySelector<HTMLMetaElement>('meta[name="viewport"]')!.content += ', maximum-scale=1'
}
