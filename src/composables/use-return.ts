import { useScreen } from './use-screen'

/** For what loads by itself, as a list does: runs each time the person comes back to the screen, not when it opens. */
export function useReturn(reload: () => unknown): void {
  const { onShow } = useScreen()
  let isOpen = false
  onShow(() => {
    if (isOpen) reload()
    isOpen = true
  })
}
