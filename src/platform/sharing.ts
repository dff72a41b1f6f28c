/**
 * Hands something to another application. WeChat's kit comes with a contract and is not part of the app; beside the stand-in
 * service a sheet plays it.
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
  /** A chat. */
  scene: 'WXSceneSession'
  title: string
  summary: string
  href?: string
  /** A path on the phone. */
  imageUrl?: string
  miniProgram?: { id: string; path: string; type: 0; webUrl: string }
}

/** A browser has no way to WeChat at all. */
export const knowsWeixin = (): boolean => runtime.isPlayed || runtime.platform !== 'web'

/** Resolves once it is sent; rejects with a `ShareError`. */
export async function shareToWeixin({ type }: WeixinMessage): Promise<void> {
  const failed = (errMsg: string): ShareError => ({ errMsg })
  const what = type === 'image' ? '图片' : '小程序卡片'
  const outcome = runtime.isPlayed ? await actionSheet([`模拟：${what}已发送给微信好友`, '模拟：未安装微信']) : 1
  if (outcome === undefined) throw failed('share:fail cancel')
  if (outcome === 1) throw failed('当前安装包未包含微信分享服务')
}

/** The phone's own share sheet. Rejects where there is none, and when the person closes it. */
export async function shareText(title: string, text: string): Promise<void> {
  await navigator.share({ title, text })
}

/** Rejects when the clipboard is out of reach. */
export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text)

/** Copies something for the person, and says so. */
export const copyFor = (text: string, done = '已复制', failed = '复制失败，请重试'): Promise<void> =>
  copyText(text).then(
    () => toast(done, { type: 'success' }),
    () => toast(failed),
  )
