import { shallowReactive } from 'vue'
import type { Id, Reply } from '@/api'
import { text } from '@/api/values'
import { confirm, toast, type Question } from '@/platform/dialogs'
import { useLatest } from './use-latest'
import { useSubmit } from './use-submit'

export interface Action<Data> {
  /** The id of the list row that the action is about, if it is about one. */
  row?: Id
  /** The confirmation dialog to show first; a plain text gets the title "提示". */
  ask?: string | Question
  /**
   * Runs after the confirmation, and resolves to the reason why nothing may be sent; '' if the user has been told. `unchanged` returns
   * such a check.
   */
  check?: () => Promise<string | undefined>
  send: () => Promise<Reply<Data> | undefined>
  /** The toast after a success, or a function that handles the reply itself. */
  done?: string | ((reply: Reply<Data>) => unknown)
}

/** In a question about cancelling something, a button "取消" alone could mean either answer. */
function questionOf(ask: string | Question): Question {
  const question = typeof ask === 'string' ? { title: '提示', content: ask } : ask
  return question.content.includes('取消') ? { cancelText: '暂不取消', ...question } : question
}

/**
 * Runs the actions of a record's buttons: confirm, send, show a toast, reload. It also reloads after a refusal (then `isDone` is
 * false), which often means that somebody else has changed the record. Until all of that is done, further taps are ignored; after an
 * action on a list row, only that row stays busy during the reload.
 */
export function useAction(reload: (isDone: boolean) => unknown = () => {}) {
  const staleRows = shallowReactive(new Set<string>())
  const begin = useLatest()
  async function reloadFor(row: string): Promise<void> {
    staleRows.add(row)
    const isLatest = begin()
    try {
      await reload(isDone)
    } finally {
      if (isLatest()) staleRows.clear()
    }
  }

  let isDone = false
  const isOpen = useLatest()()
  const { busy, submit } = useSubmit(async ({ row, check, send, done }: Omit<Action<never>, 'ask'>) => {
    const reason = check && (await check())
    if (check && !isOpen()) return
    if (reason) toast(reason, { ms: 2500 })
    const reply = reason === undefined ? await send() : undefined
    isDone = !!reply
    if (reply) {
      if (typeof done === 'string') toast(done, { type: 'success' })
      else await done?.(reply)
    }
    if (row === undefined) await reload(isDone)
    else void reloadFor(text(row))
  })
  /** Whether taps on this row's buttons are ignored. */
  const isBusy = (row: Id | undefined): boolean => busy.value || staleRows.has(text(row))

  let isAsking = false
  /** Resolves to whether the service has accepted the action. */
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
