import { choose, loading, toast, type Question } from '@/platform/dialogs'
import { pause } from '@/platform/tasks'

/** Forces the indicator away, however many requests are still open. */
export const clearLoadingMask = (): void => loading.clear()

/** A question that lets a closing screen or popup go first. Resolves to the person's choice, if they made one. */
export async function showModalSafe(modal: Question): Promise<boolean | undefined> {
  await pause(300)
  const [confirmText, cancelText] = [modal.confirmText, modal.cancelText].map((text) => text?.slice(0, 4))
  try {
    return await choose({ ...modal, confirmText, cancelText })
  } catch {
    if (modal.content) toast(modal.content.slice(0, 40), { ms: 3000 })
  }
}
