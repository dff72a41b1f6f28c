/** Removes popups and the loading indicator from a screen that the user leaves for another app: they would block it on return. */
import { nextTick } from 'vue'
import type { Screen } from '@/platform/screens'
import { pause, runAll } from '@/platform/tasks'
import { clearLoadingMask } from './dialogs'

type Timer = ReturnType<typeof setTimeout>
const timers = new WeakMap<Screen, Timer[]>()

/** Closes the screen's popups and hides the loading indicator, which may reappear: it is hidden again after each delay (ms). */
export function resetPageTouch(screen?: Screen, again: readonly number[] = [120, 350, 700]): void {
  clearLoadingMask()
  if (!screen) return
  runAll(screen.hooks.reset)
  timers.get(screen)?.forEach(clearTimeout)
  timers.set(
    screen,
    again.map((ms) => setTimeout(clearLoadingMask, ms)),
  )
}

export async function runAfterPopupClosed(screen: Screen, action: () => unknown): Promise<void> {
  resetPageTouch(screen)
  await nextTick()
  await pause(320)
  await action()
}
