import { confirm, type Question } from '@/platform/dialogs'
import { home } from '@/routes'
import { core } from '@/tamsi/core'
import { useScreen } from './use-screen'

/** Signs out once the person has confirmed it, and goes home. */
export function useSignOut(question: Question) {
  const { relaunch } = useScreen()
  return async () => {
    if (!(await confirm(question))) return
    core.logout()
    relaunch(home)
  }
}
