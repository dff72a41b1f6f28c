import { toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useDelay } from './use-delay'

/** Returns a check for screens that publish gig work: whether a user is signed in. A guest sees a toast, and then the login. */
export function usePublishLogin(): () => boolean {
  const login = useDelay(core.goLogin, 500)
  return () => {
    if (core.getUserinfo()) return true
    toast('请先登录后再发布零工')
    login.restart()
    return false
  }
}
