/** Signing in, and what only signed-in users need. Apart from `session.ts`, so that the app can start without it. */
import type { EnterpriseInfo, Referral, Userinfo } from '@/api'
import { confirm, toast } from '@/platform/dialogs'
import { lastFailure } from '@/platform/failure'
import { belowLogin, closeUntil } from '@/platform/screens'
import { storage } from '@/platform/storage'
import { Group } from '@/records/codes/accounts'
import { Events, events } from '../events'
import { globalData } from '../global-data'
import { goLogin, isSameAccount, lastSession, logout, setUserinfo } from './session'

/**
 * Starts the session of a user who has logged in; returns false if the service sent no usable user. `leave` closes the login
 * screen before `UserLogin` is emitted; it learns whether the screen below is one that the user had open in the last session.
 */
export function beginSession(given: Userinfo | undefined, leave?: (user: Userinfo, comesBack: boolean) => void): boolean {
  if (!given?.token) {
    toast('登录数据异常，请重试')
    return false
  }
  // Removes what is stored for the previous account.
  if (globalData.userinfo) logout()
  const { user: before = given, newest = 0 } = lastSession() ?? {}
  if (!isSameAccount(given, before)) closeUntil(newest)
  setUserinfo(given)
  const user = globalData.userinfo!
  leave?.(user, (belowLogin().screen?.key ?? Infinity) <= newest)
  events.emit(Events.UserLogin, user)
  return true
}

/** Who has referred the user, if anyone: sent when an account is created. */
export function getReferral(): Referral {
  const pid = storage.get<string>('recom_pid')
  return pid ? { pid, first_group_id: storage.get<string>('recom_group') ?? '' } : {}
}

/**
 * Runs an action that the user has tapped, and opens the login if the service refuses it to a guest. What a screen loads by
 * itself must not open it: there, `load-failed` shows a login button.
 */
export async function orLogin(work: () => unknown): Promise<void> {
  const isGuest = !globalData.userinfo
  const begun = performance.now()
  await work()
  const { way, at = 0 } = lastFailure() ?? {}
  if (isGuest && !globalData.userinfo && at >= begun) way?.go()
}

/** Returns the signed-in user; for a guest null, after opening a dialog that leads to the login. */
export function requireUserLogin(content = '请先登录才可以继续操作'): Userinfo | null {
  if (!globalData.userinfo)
    void confirm({ title: '提示', content, confirmText: '立即登录', cancelText: '稍后登录' }).then((yes) => yes && goLogin())
  return globalData.userinfo
}

export const getUserinfo = (): Userinfo | null => globalData.userinfo

/** Returns a check for use after a wait: whether the account of this moment is still signed in. Always true for a guest. */
export function owning(): () => boolean {
  const owner = globalData.userinfo
  return () => !owner || isSameAccount(owner, globalData.userinfo)
}

/** Stores the status of a company's certification in its session. */
export function keepAuditStatus({ audit_status, refuse_reason }: Pick<EnterpriseInfo, 'audit_status' | 'refuse_reason'>): void {
  const user = globalData.userinfo
  if (user?.group_id !== Group.company || audit_status == null) return
  const group_model = { ...user.group_model, audit_status, refuse_reason: refuse_reason ?? user.group_model?.refuse_reason }
  setUserinfo({ ...user, company_audit_status: audit_status, group_model })
}
