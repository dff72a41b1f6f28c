import { confirm, type Question } from '@/platform/dialogs'
import { home } from '@/routes'
import type { PlainRoute } from '@/routes/hand-overs'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

/** Signs the user out, after a confirmation if there is a `question`, and opens the `next` screen. */
export function useSignOut(question?: Question, next: PlainRoute = home) {
  const { relaunch } = useScreen()
  return async () => {
    if (question && !(await confirm(question))) return
    core.logout()
    relaunch(next)
  }
}
