/** Files of contracts: the PDF from the service, or the scan of a paper contract that a company has uploaded. */
import type { Id } from '@/api'
import { loading, previewImage, toast } from '@/platform/dialogs'
import { openDocument } from '@/platform/files'
import { addressBelow } from '@/platform/address'
import { saveToAlbum } from '@/platform/pictures'
import { download, isImageFile, resolveFileUrl } from './core/stored-files'
import { globalData } from './global-data'

/** The full address of a scanned contract or policy. Those below `uploads/` are on the service itself, not in its storage. */
export const paperUrl = (path: string): string =>
  addressBelow(/^\/?uploads\//.test(path) ? globalData.webOrigin : globalData.storageBaseUri, path)

interface Words {
  waiting: string
  /** For a response without a file. */
  refused: string
  /** For a missing response. */
  failed: string
}

let isFetching = false
/** Downloads a file. Only one at a time, so a second tap is ignored. */
async function fetchFile(url: string, words: Words, name?: string): Promise<string | undefined> {
  if (isFetching) return
  isFetching = true
  const file = await loading
    .during(words.waiting, () => download(url, name))
    .catch((error) => {
      console.error('[Contract]', error)
    })
    .finally(() => (isFetching = false))
  if (file?.statusCode === 200) return file.path
  toast(file ? words.refused : words.failed)
}

/** Opens the PDF of a contract: a preview, or the signed file to save. */
export async function openContract(
  id: Id,
  type: 'preview' | 'download',
  { unreadable = '打开PDF失败', ...given }: Partial<Words & { unreadable: string }> = {},
): Promise<void> {
  const url = `${globalData.apiBaseUri}/dedozoda.contract/proxy_pdf?id=${encodeURIComponent(id)}&type=${type}`
  const usual = { waiting: '加载合同文件...', refused: '获取合同文件失败', failed: '下载文件失败，请检查网络' }
  const path = await fetchFile(url, { ...usual, ...given }, 'contract.pdf')
  if (path) await openDocument(path).catch(() => toast(unreadable))
}

/** Shows a scanned contract: a picture over the screen, any other file in the phone's own viewer. */
export async function openPaper(file: string, words: Partial<Words & { unreadable: string }> = {}): Promise<void> {
  const url = resolveFileUrl(file)
  if (isImageFile(url)) return previewImage([url])
  const path = await fetchFile(url, { waiting: '加载文件...', refused: '文件加载失败', failed: '下载失败', ...words })
  if (path) await openDocument(path).catch(() => words.unreadable && toast(words.unreadable))
}

/** Saves a scanned contract to the phone's album. A file that is no picture is opened, and can be saved from there. */
export async function keepPaper(file: string): Promise<void> {
  const url = resolveFileUrl(file)
  const words = { waiting: '下载中...', refused: '下载失败', failed: '下载失败' }
  if (!isImageFile(url)) return openPaper(file, words)
  const path = await fetchFile(url, words)
  if (!path) return
  if ((await saveToAlbum(path)) === 'saved') toast('已保存到相册', { type: 'success' })
  else toast('保存失败')
}
