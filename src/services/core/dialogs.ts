import { choose, loading, type Question } from '@/platform/dialogs'
import { createScreenCheck } from '@/platform/screens'
import { pause } from '@/platform/tasks'

/** Hides the loading indicator, even while requests are running. */
export const clearLoadingMask = (): void => loading.clear()

/**
 * Like `choose`, but waits until a closing screen or popup is gone, and cuts button texts to four characters. If the user leaves
 * the screen meanwhile, no dialog opens.
 */
export async function showModalSafe({ confirmText, cancelText, ...modal }: Question): Promise<boolean | undefined> {
  const isHere = createScreenCheck()
  await pause(300)
  if (isHere()) return choose({ ...modal, confirmText: confirmText?.slice(0, 4), cancelText: cancelText?.slice(0, 4) })
}
