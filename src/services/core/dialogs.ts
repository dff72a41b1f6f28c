import { choose, loading, type Question } from '@/platform/dialogs'
import { createScreenCheck } from '@/platform/screens'
import { pause } from '@/platform/tasks'

/** Forces the indicator away, however many requests are still open. */
export const clearLoadingMask = (): void => loading.clear()

/**
 * The same as `choose`, once a closing screen or popup has gone, and with buttons of four letters at the most. Whoever goes on
 * meanwhile is not asked.
 */
export async function showModalSafe({ confirmText, cancelText, ...modal }: Question): Promise<boolean | undefined> {
  const isHere = createScreenCheck()
  await pause(300)
  if (isHere()) return choose({ ...modal, confirmText: confirmText?.slice(0, 4), cancelText: cancelText?.slice(0, 4) })
}
