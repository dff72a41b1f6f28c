/** Files in the platform's storage: full addresses, download and preview. */
import { loading, preview, previewImage, toast } from '@/platform/dialogs'
import * as files from '@/platform/files'
import { addressBelow } from '@/platform/address'
import { globalData } from '../global-data'
import { tokenFor } from './request'

/**
 * Downloads a file, with the session token if it comes from the service. `path` of the result is its local address. `name` is the
 * file name, for addresses that don't end with one.
 */
export const download = (url: string, name?: string) => files.download(url, { headers: tokenFor(url), name })

const PICTURE = /\.(jpe?g|png|gif|bmp|webp)$/i
const isLocal = (path: string) => /^(blob|file|data):/i.test(path)

/** The full address of a stored file; one that has a scheme stays as it is. */
export function resolveFileUrl(path?: string | null): string {
  const trimmed = path?.trim() ?? ''
  const { storageBaseUri, alioss } = globalData
  return !trimmed || isLocal(trimmed) ? trimmed : addressBelow(storageBaseUri || alioss.endpoint, trimmed)
}

export const isImageFile = (path?: string | null): boolean =>
  !!path && (isLocal(path) || PICTURE.test(path.replace(/[?#].*/s, '')))

/**
 * Shows a picture over the screen, any other file in the phone's own viewer. Other users may have written the address, so it is
 * requested without the session token: otherwise it could call the service's API in this user's name.
 */
export async function previewFile(path: string | null | undefined, nothing = '暂无文件'): Promise<void> {
  const url = resolveFileUrl(path)
  if (!url) return toast(nothing)
  if (isImageFile(path) || isImageFile(url)) return previewImage([url], url, () => void previewCopy(url))
  const file = await loading.during('加载文件...', () => files.download(url)).catch(() => undefined)
  if (!file) toast('下载文件失败')
  else if (file.statusCode !== 200) toast('获取文件失败')
  else await files.openDocument(file.path).catch(() => toast('打开PDF失败'))
}

/** Downloads a picture that the viewer can't load from its address, and shows the copy. */
async function previewCopy(url: string): Promise<void> {
  const file = await loading.during('加载图片...', () => files.download(url)).catch(() => undefined)
  if (!preview.value) return
  const fail = () => toast('预览失败')
  if (file?.statusCode === 200) previewImage([file.path], file.path, fail)
  else fail()
}
