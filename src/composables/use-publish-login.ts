import { toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useDelay } from './use-delay'

/** Whether somebody is signed in who can publish gig work; a guest is told, and led to the login. */
export function usePublishLogin(): () => boolean {
  const login = useDelay(core.goLogin, 500)
  return () => {
    if (core.getUserinfo()) return true
    toast('请先登录后再发布零工')
    login.restart()
    return false
  }
}
