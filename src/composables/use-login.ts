import type { Userinfo } from '@/api'
import { leaveLogin, relaunch, tellShown } from '@/platform/screens'
import { getAuditNavigateUrl, getAuditStatus, shouldEnterHomeAfterCompanyLogin } from '@/records/enterprise-audit'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

/**
 * Signs in with the user of a login's reply, and leaves for the screen on which the login was asked for. Only a company that has
 * to be certified first goes there instead, unless it comes back to what it was doing.
 */
export function useLogin() {
  const { isInSight, onShow } = useScreen()
  /** Whoever has opened an agreement meanwhile comes back to no login. */
  let goOn = () => {}
  onShow(() => goOn())
  function leave(user: Userinfo, comesBack: boolean): void {
    if (!isInSight()) {
      goOn = () => leave(user, comesBack)
      // Whoever has gone back stands before what a guest was refused.
      return tellShown()
    }
    if (comesBack || shouldEnterHomeAfterCompanyLogin(user)) leaveLogin()
    else relaunch(getAuditNavigateUrl(getAuditStatus(user)))
  }
  return (user?: Userinfo) => core.beginSession(user, leave)
}
