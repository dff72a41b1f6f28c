import type { Userinfo } from '@/api'
import { leaveLogin, relaunch, runShowHooks } from '@/platform/screens'
import { getAuditNavigateUrl, getAuditStatus, shouldEnterHomeAfterCompanyLogin } from '@/records/enterprise-audit'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

/**
 * Starts the session for the user in a login reply, and returns to the screen from which the login was opened. A company that must
 * be certified first goes to its certification instead, unless it had the screen below the login open in its last session.
 */
export function useLogin() {
  const { isInSight, onShow } = useScreen()
  /** Leaves the login when the user comes back to it from a screen that they have opened meanwhile, such as an agreement. */
  let leaveOnReturn = () => {}
  onShow(() => leaveOnReturn())
  function leave(user: Userinfo, comesBack: boolean): void {
    if (!isInSight()) {
      leaveOnReturn = () => leave(user, comesBack)
      // If the user has gone back instead, the current screen may have been refused to the guest: it loads again.
      return runShowHooks()
    }
    if (comesBack || shouldEnterHomeAfterCompanyLogin(user)) leaveLogin()
    else relaunch(getAuditNavigateUrl(getAuditStatus(user)))
  }
  return (user?: Userinfo) => core.beginSession(user, leave)
}
