import { choose, loading, toast, type Question } from '@/platform/dialogs'
import { pause } from '@/platform/tasks'

/** Forces the indicator away, however many requests are still open. */
export const clearLoadingMask = (): void => loading.clear()

interface Modal extends Question {
  success?: (answer: { confirm: boolean; cancel: boolean }) => void
}

/** A question that lets a closing screen or popup go first. Resolves to the person's choice, if they made one. */
export async function showModalSafe({ success, ...modal }: Modal, delay = 300): Promise<boolean | undefined> {
  await pause(delay)
  const [confirmText, cancelText] = [modal.confirmText, modal.cancelText].map((text) => text?.slice(0, 4))
  try {
    const yes = await choose({ ...modal, confirmText, cancelText })
    success?.({ confirm: !!yes, cancel: !yes })
    return yes
  } catch {
    if (modal.content) toast(modal.content.slice(0, 40), { ms: 3000 })
  }
}
