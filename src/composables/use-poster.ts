import { ref } from 'vue'
import type { PosterData } from '@/api'
import { loading, toast } from '@/platform/dialogs'
import { download } from '@/platform/files'
import { isWebAddress } from '@/platform/links'
import { paint, type Painting } from '@/platform/painter'
import { saveToAlbum } from '@/platform/pictures'
import { pause } from '@/platform/tasks'
import { POSTER_CACHE } from '@/records/poster'
import { core } from '@/services/core'
import { useReturn } from './use-return'
import { useScreen } from './use-screen'
import { useSubmit } from './use-submit'

/** The local path of a picture; one on the web is downloaded first, without the token, as in `previewFile`. */
export async function resolvePosterImage(address: string): Promise<string> {
  if (!isWebAddress(address)) return address
  const { statusCode, path } = await download(address)
  if (statusCode !== 200) throw new Error(`no picture: ${statusCode}`)
  return path
}

/**
 * Paints the poster whose data the previous screen has put into the cache. `path` is set once the picture is ready; if that fails, the
 * user sees the reason and goes back.
 */
export function usePoster(layOut: (data: PosterData, code: string, portrait: string) => Painting, portrait: string) {
  const { back, screen } = useScreen()
  const data = core.getCache<PosterData>(POSTER_CACHE.key)
  const path = ref('')

  async function leave(reason: string, ms: number) {
    toast(reason, { ms })
    await pause(ms)
    back()
  }

  async function make({ img1, img2 }: PosterData) {
    if (!img2) return leave('二维码生成失败，请返回重试', 2000)
    try {
      const pictures = Promise.all([resolvePosterImage(img2), resolvePosterImage(img1 || portrait)])
      path.value = await loading.during('生成海报...', async () => paint(layOut(data!, ...(await pictures))))
    } catch {
      await leave('海报图片加载失败，请重试', 2000)
    }
  }
  void (data ? make(data) : leave('海报数据已失效', 1500))

  const { submit: canvasToSaveImage } = useSubmit(async () => {
    const outcome = await loading.during('保存中...', () => saveToAlbum(path.value))
    toast(outcome === 'saved' ? '保存成功' : '保存失败，请检查相册权限')
  })

  // WeChat doesn't always report the end of a share: popups and loading indicator are cleared when the user comes back.
  useReturn(() => core.resetPageTouch(screen))

  return { data, path, canvasToSaveImage: () => canvasToSaveImage() }
}
