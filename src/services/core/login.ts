/** The way into a session, and what only somebody with one needs: the app starts without it. */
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
 * Makes the user of a login the session. The login screen leaves before others hear of it, and is told whether the person comes
 * back to what they were doing; without a usable user it stays. Answers whether there is a session.
 */
export function beginSession(given: Userinfo | undefined, leave?: (user: Userinfo, comesBack: boolean) => void): boolean {
  if (!given?.token) {
    toast('登录数据异常，请重试')
    return false
  }
  // Nothing of another account is left to this one.
  if (globalData.userinfo) logout()
  const { user: before = given, newest = 0 } = lastSession() ?? {}
  if (!isSameAccount(given, before)) closeUntil(newest)
  setUserinfo(given)
  const user = globalData.userinfo!
  leave?.(user, (belowLogin().screen?.key ?? Infinity) <= newest)
  events.emit(Events.UserLogin, user)
  return true
}

/** Who sent the person here, if anyone did: new accounts are told. */
export function getReferral(): Referral {
  const pid = storage.get<string>('recom_pid')
  return pid ? { pid, first_group_id: storage.get<string>('recom_group') ?? '' } : {}
}

/**
 * Runs what a person has tapped for: a guest to whom the service refuses it is led to the login. What a screen loads by itself never
 * does that; `load-failed` shows a button for it.
 */
export async function orLogin(work: () => unknown): Promise<void> {
  const isGuest = !globalData.userinfo
  const begun = performance.now()
  await work()
  const { way, at = 0 } = lastFailure() ?? {}
  if (isGuest && !globalData.userinfo && at >= begun) way?.go()
}

/** The signed-in user; a guest is asked to sign in, and there is none. */
export function requireUserLogin(content = '请先登录才可以继续操作'): Userinfo | null {
  if (!globalData.userinfo)
    void confirm({ title: '提示', content, confirmText: '立即登录', cancelText: '稍后登录' }).then((yes) => yes && goLogin())
  return globalData.userinfo
}

export const getUserinfo = (): Userinfo | null => globalData.userinfo

/** Tells, whenever it is asked, whether what begins now still belongs to whoever is signed in. */
export function owning(): () => boolean {
  const owner = globalData.userinfo
  return () => !owner || isSameAccount(owner, globalData.userinfo)
}

/** What the service says of a company's certification belongs to its session, too. */
export function keepAuditStatus({ audit_status, refuse_reason }: Pick<EnterpriseInfo, 'audit_status' | 'refuse_reason'>): void {
  const user = globalData.userinfo
  if (user?.group_id !== Group.company || audit_status == null) return
  const group_model = { ...user.group_model, audit_status, refuse_reason: refuse_reason ?? user.group_model?.refuse_reason }
  setUserinfo({ ...user, company_audit_status: audit_status, group_model })
}
