import { useScreen } from './use-screen'

/** Runs each time the user comes back to the screen, but not when it opens: then a list, for example, loads by itself. */
export function useReturn(reload: () => unknown): void {
  const { onShow } = useScreen()
  let isOpen = false
  onShow(() => {
    if (isOpen) reload()
    isOpen = true
  })
}
