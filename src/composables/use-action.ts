import type { Reply } from '@/api'
import { confirm, toast, type Question } from '@/platform/dialogs'
import { useSubmit } from './use-submit'

export interface Action<Data> {
  /** Comes first, if anything has to be confirmed; a text alone stands under "提示". */
  ask?: string | Question
  send: () => Promise<Reply<Data> | undefined>
  /** What is said of the success, or does the saying itself. */
  done?: string | ((reply: Reply<Data>) => unknown)
}

/**
 * What a tap does to a record: ask, send, say that it is done, and load again what has changed; after a refusal, too, for that
 * often means that somebody else was faster. The next one waits until all of it is over.
 */
export function useAction(reload: () => unknown = () => {}) {
  const { busy, submit } = useSubmit(async ({ send, done }: Omit<Action<never>, 'ask'>) => {
    const reply = await send()
    if (reply) {
      if (typeof done === 'string') toast(done, { type: 'success' })
      else await done?.(reply)
    }
    await reload()
  })

  let isAsking = false
  async function act<Data>({ ask, ...action }: Action<Data>): Promise<void> {
    if (busy.value || isAsking) return
    isAsking = true
    const isSure = !ask || (await confirm(typeof ask === 'string' ? { title: '提示', content: ask } : ask))
    isAsking = false
    if (isSure) await submit(action as Action<never>)
  }
  return { busy, act }
}
