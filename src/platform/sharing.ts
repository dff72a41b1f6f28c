/**
 * Sharing with other apps, and the clipboard. The WeChat SDK requires a contract and is not part of the app; with the stand-in
 * service, an action sheet simulates it.
 */
import { actionSheet, toast } from './dialogs'
import { runtime } from './runtime'

export interface ShareError {
  errMsg?: string
  message?: string
  code?: string | number
}

interface WeixinMessage {
  type: 'miniProgram' | 'image'
  /** Shares to a chat. */
  scene: 'WXSceneSession'
  title: string
  summary: string
  href?: string
  /** The path of the picture. */
  imageUrl?: string
  miniProgram?: { id: string; path: string; type: 0; webUrl: string }
}

/** Whether sharing to WeChat can be attempted; a browser can't. */
export const canShareToWeixin = (): boolean => runtime.isSimulated || runtime.platform !== 'web'

/** Shares a mini program card or a picture. Resolves once it is sent; rejects with a `ShareError`. */
export async function shareToWeixin({ type }: WeixinMessage): Promise<void> {
  const failed = (errMsg: string): ShareError => ({ errMsg })
  const what = type === 'image' ? '图片' : '小程序卡片'
  const outcome = runtime.isSimulated ? await actionSheet([`模拟：${what}已发送给微信好友`, '模拟：未安装微信']) : 1
  if (outcome === undefined) throw failed('share:fail cancel')
  if (outcome === 1) throw failed('当前安装包未包含微信分享服务')
}

/** Opens the phone's share sheet. Rejects if there is none, and if the user closes it. */
export async function shareText(title: string, text: string): Promise<void> {
  await navigator.share({ title, text })
}

/** Copies a text; rejects if the clipboard is not available. */
export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text)

/** Copies a text, and shows a toast with the result. */
export const copyWithToast = (text: string, done = '已复制', failed = '复制失败，请重试'): Promise<void> =>
  copyText(text).then(
    () => toast(done, { type: 'success' }),
    () => toast(failed),
  )
