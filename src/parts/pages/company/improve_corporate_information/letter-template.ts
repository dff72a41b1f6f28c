/** The template of the authorisation letter: a picture, or a document for the phone's own viewer. */
import { confirm, loading, previewImage, toast } from '@/platform/dialogs'
import { openDocument } from '@/platform/files'
import { saveToAlbum } from '@/platform/pictures'
import { runtime } from '@/platform/runtime'
import { core } from '@/services/core'

/**
 * Cuts off the query and fragment before testing the extension, so `letter.PDF?v=1#top` is tested
 * as `letter.PDF`. Whatever has no known extension is treated as a picture.
 */
const isDocument = (url: string) => /\.(docx?|pdf)$/i.test(url.replace(/[?#].*/s, ''))

/**
 * Resolves to undefined after a failed request or any status but 200. The toast has been shown by
 * then, so callers just stop.
 */
async function fetchTemplate(url: string): Promise<string | undefined> {
  const file = await loading.during('正在打开', () => core.download(url)).catch(() => undefined)
  if (file?.statusCode === 200) return file.path
  toast('授权书模板下载失败')
}

async function openTemplateDocument(url: string): Promise<void> {
  const path = await fetchTemplate(url)
  if (path) await openDocument(path).catch(() => toast('文件打开失败，请稍后重试'))
}

export async function previewTemplate(address: string): Promise<void> {
  const url = core.resolveFileUrl(address)
  if (!url) toast('后台尚未上传授权书模板')
  else if (isDocument(url)) await openTemplateDocument(url)
  else previewImage([url])
}

/**
 * A document is opened in the viewer instead of being saved. `isRetry` limits the trip to the
 * settings to one: if the album is still denied afterwards, nothing more is asked.
 */
export async function downloadTemplate(address: string, isRetry = false): Promise<void> {
  const url = core.resolveFileUrl(address)
  if (!url || isDocument(url)) return previewTemplate(address)
  const path = await fetchTemplate(url)
  if (!path) return
  const outcome = await saveToAlbum(path)
  if (outcome === 'saved') toast('已保存到相册')
  else if (outcome === 'failed') toast('保存失败，可在预览图中长按保存')
  else if (!isRetry) await showAlbumPermissionGuide(address)
}

async function showAlbumPermissionGuide(address: string): Promise<void> {
  const content = '请在设置中允许保存到相册；也可以点击“查看填写示例”，长按图片保存。'
  if (!(await confirm({ title: '需要相册权限', content, confirmText: '去设置' }))) return
  // Registered before the settings open, so that the return is noticed. It removes itself first,
  // or each later return would download again.
  const stop = runtime.onShow(() => {
    stop()
    void downloadTemplate(address, true)
  })
  await runtime.openPermissionSettings()
}
