import { shallowReactive } from 'vue'
import type { Id, Reply } from '@/api'
import { text } from '@/api/values'
import { confirm, toast, type Question } from '@/platform/dialogs'
import { useLatest } from './use-latest'
import { useSubmit } from './use-submit'

export interface Action<Data> {
  /** The id of what it is done to, where that is one of many. */
  row?: Id
  /** Comes first, if anything has to be confirmed; a text alone stands under "提示". */
  ask?: string | Question
  send: () => Promise<Reply<Data> | undefined>
  /** What is said of the success, or does the saying itself. */
  done?: string | ((reply: Reply<Data>) => unknown)
}

/** Where something is to be cancelled, "取消" alone could be either answer. */
function questionOf(ask: string | Question): Question {
  const question = typeof ask === 'string' ? { title: '提示', content: ask } : ask
  return question.content.includes('取消') ? { cancelText: '暂不取消', ...question } : question
}

/**
 * What a tap does to a record: ask, send, say that it is done, and load again what has changed; after a refusal, too, for that
 * often means that somebody else was faster. The next one waits until all of it is over; where it is done to a row, only that row
 * waits for what is loaded again.
 */
export function useAction(reload: () => unknown = () => {}) {
  const old = shallowReactive(new Set<string>())
  const begin = useLatest()
  async function renew(row: string): Promise<void> {
    old.add(row)
    const isLatest = begin()
    try {
      await reload()
    } finally {
      if (isLatest()) old.clear()
    }
  }

  let isDone = false
  const { busy, submit } = useSubmit(async ({ row, send, done }: Omit<Action<never>, 'ask'>) => {
    const reply = await send()
    isDone = !!reply
    if (reply) {
      if (typeof done === 'string') toast(done, { type: 'success' })
      else await done?.(reply)
    }
    if (row === undefined) await reload()
    else void renew(text(row))
  })
  /** Whether a row has to wait. */
  const isBusy = (row: Id | undefined): boolean => busy.value || old.has(text(row))

  let isAsking = false
  /** Resolves to whether it is done. */
  async function act<Data>({ ask, ...action }: Action<Data>): Promise<boolean> {
    if (isBusy(action.row) || isAsking) return false
    isAsking = true
    const isSure = !ask || (await confirm(questionOf(ask)))
    isAsking = false
    isDone = false
    if (isSure) await submit(action as Action<never>)
    return isDone
  }
  return { busy, isBusy, act }
}
