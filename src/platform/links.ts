/** Opens web pages, app stores and phone numbers in the phone's other apps. */
import { confirm } from './dialogs'
import { runtime } from './runtime'
import { storage } from './storage'

const WEB = /^https?:\/\//i
const STORES = /^(itms-apps|itms-appss|market):\/\//i

/** The host of a web address; empty for any other text. */
export function hostOf(address: string): string {
  try {
    return WEB.test(address) ? new URL(address).host : ''
  } catch {
    return ''
  }
}
export const isWebAddress = (address: string): boolean => !!hostOf(address)

/** Opens a web address in the phone's browser; with `stores`, also a link to an app store. Returns false if nothing opens. */
export function openUrl(address: string, { stores = false } = {}): boolean {
  if (!isWebAddress(address) && !(stores && STORES.test(address))) return false
  const page = open(address, '_blank')
  // The opened page must not get access to the app's window.
  if (page) page.opener = null
  return !!page
}

const EXPLAINED = 'qvrn_phone_call_privacy_ack_v1'

/** Opens the phone's dialler with a number. On Android, a dialog explains once what the permission is for. */
export async function makePhoneCall(number: string | number): Promise<void> {
  if (runtime.platform === 'android' && storage.get(EXPLAINED) !== '1') {
    const content = '拨号：用于在您主动点击联系电话时，调用系统拨号功能联系招聘方、求职者或平台客服。'
    if (!(await confirm({ title: '拨号权限使用说明', content, confirmText: '继续' }))) return
    storage.set(EXPLAINED, '1')
  }
  location.href = `tel:${String(number).replace(/[^\d+-]/g, '')}`
}
