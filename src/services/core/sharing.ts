/**
 * Shares content of a screen with other apps. They don't always report a result, so popups and the loading indicator are removed
 * from the screen before the user leaves it, and again on return.
 */
import { tell, toast } from '@/platform/dialogs'
import { download } from '@/platform/files'
import { isWebAddress } from '@/platform/links'
import { shrinkImage } from '@/platform/pictures'
import { runtime } from '@/platform/runtime'
import { top, type Screen } from '@/platform/screens'
import { canShareToWeixin, copyText, shareText, shareToWeixin, type ShareError } from '@/platform/sharing'
import { globalData } from '../global-data'
import { resetPageTouch, runAfterPopupClosed } from './page-touch'

const {
  VITE_WEIXIN_MINI_PROGRAM_ID: WEIXIN_MINI_PROGRAM_ID = '',
  VITE_SHARE_IMAGE: DEFAULT_SHARE_IMAGE_URL = `${globalData.webOrigin}/static/public/logo_home.png`,
} = import.meta.env as Record<string, string | undefined>
const NAME = 'Quorvane'

/** The screen that started the last share, until that is over. */
let _currentSharePage: Screen | undefined

function finishShare(screen = _currentSharePage ?? top()): void {
  resetPageTouch(screen, [120, 350, 700, 1200])
  setTimeout(() => {
    if (_currentSharePage === screen) _currentSharePage = undefined
  }, 1500)
}

let _shareResumeGuardInstalled = false
/** Ends a share when the user returns to the app: the other app may report no result. */
export function installShareResumeGuard(): void {
  if (_shareResumeGuardInstalled) return
  _shareResumeGuardInstalled = true
  runtime.onShow(() => _currentSharePage && finishShare())
}

async function begin(page: Screen | undefined, share: () => Promise<unknown>): Promise<void> {
  if (!page) return void (await share())
  installShareResumeGuard()
  _currentSharePage = page
  await runAfterPopupClosed(page, share)
}

const reasonOf = ({ errMsg, message, code }: ShareError): string => String(errMsg || message || code || '')
/** Whether the user has cancelled the share: that needs no message. */
const isCancelled = (error: unknown): boolean =>
  (error as Error).name === 'AbortError' || /cancel|取消/i.test(reasonOf(error as ShareError))

interface Shared {
  title?: string
  summary?: string
  /** The screen that shares. */
  page?: Screen
}

/** The picture of the card: this one, else the default picture, else none. Requested without the token, as in `previewFile`. */
async function thumbnail(url: string): Promise<string | undefined> {
  if (!isWebAddress(url)) return url
  const isDefault = url === DEFAULT_SHARE_IMAGE_URL
  try {
    const { statusCode, path } = await download(url)
    if (statusCode === 200)
      return await shrinkImage(path, { width: 480, height: 384, quality: 50 }).catch(() => {
        if (isDefault) return path
        throw new Error('no picture')
      })
  } catch {
    // the default picture is next
  }
  return isDefault ? undefined : thumbnail(DEFAULT_SHARE_IMAGE_URL)
}

interface Card extends Shared {
  /** The mini-program's page. */
  path?: string
  imageUrl?: string
}

/** Sends a card of the platform's mini-program to a WeChat chat. */
export function shareAppPage({ page, path = '', imageUrl, ...words }: Card): Promise<void> {
  const title = words.title || NAME
  const summary = words.summary || title
  const href = globalData.webOrigin
  return begin(page, async () => {
    const picture = await thumbnail(imageUrl || DEFAULT_SHARE_IMAGE_URL)
    const miniProgram = { id: WEIXIN_MINI_PROGRAM_ID, path: path.replace(/^\//, ''), type: 0, webUrl: href } as const
    const card = { type: 'miniProgram', scene: 'WXSceneSession', title, summary, href, imageUrl: picture, miniProgram } as const
    try {
      if (!canShareToWeixin()) throw { errMsg: '当前版本不支持微信小程序卡片分享' }
      await shareToWeixin(card)
    } catch (error) {
      if (!isCancelled(error)) {
        console.error('[Share]', error)
        const content = reasonOf(error as ShareError) || '微信小程序卡片分享失败，请检查微信开放平台绑定配置'
        void tell(content, '分享失败')
      }
    }
    finishShare(page)
  })
}

/** Sends a picture to WeChat; if that fails, shares the text through the phone's share sheet. */
export async function shareWeixinImage(picture: string, { page, ...words }: Shared): Promise<void> {
  const title = words.title || NAME
  const summary = words.summary || title
  if (!picture) return toast('海报尚未生成')
  await begin(page, async () => {
    if (!canShareToWeixin()) {
      finishShare(page)
      return toast('请保存海报后手动分享')
    }
    try {
      const file = isWebAddress(picture) ? await download(picture).catch(() => undefined) : undefined
      const imageUrl = file?.statusCode === 200 ? file.path : picture
      await shareToWeixin({ type: 'image', scene: 'WXSceneSession', title, summary, imageUrl })
      finishShare(page)
    } catch (error) {
      if (isCancelled(error)) return finishShare(page)
      console.error('[Share]', error)
      await sharePageLink({ title, content: summary, href: globalData.webOrigin, page })
    }
  })
}

interface Link {
  title?: string
  content?: string
  href?: string
  page?: Screen
}

/** Shares text through the phone's share sheet; if that fails, copies it to the clipboard. */
export async function sharePageLink({ href, page, ...words }: Link): Promise<void> {
  const title = words.title || NAME
  const content = words.content || title
  const text = href ? `${content}\n${href}` : content
  if (page) _currentSharePage = page
  try {
    await shareText(title, text)
    finishShare(page)
    toast('分享成功')
  } catch (error) {
    finishShare(page)
    if (isCancelled(error)) return
    const isCopied = await copyText(text).then(
      () => true,
      () => false,
    )
    if (isCopied) void tell('请打开微信，粘贴发送给好友', '已复制分享内容')
    else toast('分享失败')
  }
}
