/** Contracts as files: what the service has drawn up, and the paper that a company has stored. */
import type { Id } from '@/api'
import { loading, previewImage, toast } from '@/platform/dialogs'
import { openDocument } from '@/platform/files'
import { addressBelow } from '@/platform/address'
import { saveToAlbum } from '@/platform/pictures'
import { download, isImageFile, resolveFileUrl } from './core/stored-files'
import { globalData } from './global-data'

/** The full address of the picture of a contract or of a policy. Some are kept by the service itself. */
export const paperUrl = (path: string): string =>
  addressBelow(/^\/?uploads\//.test(path) ? globalData.webOrigin : globalData.storageBaseUri, path)

interface Words {
  waiting: string
  /** The service answers, but gives no file. */
  refused: string
  /** No answer came. */
  failed: string
}

let isFetching = false
/** One at a time: a second tap opens no second one. */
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

/** Opens the PDF of a contract: as it stands, or the signed one to keep. */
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

/** Shows the stored paper: a picture over the screen, any other file in the phone's own viewer. */
export async function openPaper(file: string, words: Partial<Words & { unreadable: string }> = {}): Promise<void> {
  const url = resolveFileUrl(file)
  if (isImageFile(url)) return previewImage([url])
  const path = await fetchFile(url, { waiting: '加载文件...', refused: '文件加载失败', failed: '下载失败', ...words })
  if (path) await openDocument(path).catch(() => words.unreadable && toast(words.unreadable))
}

/** Puts the picture of the stored paper into the phone's album; any other file opens, to be kept from there. */
export async function keepPaper(file: string): Promise<void> {
  const url = resolveFileUrl(file)
  const words = { waiting: '下载中...', refused: '下载失败', failed: '下载失败' }
  if (!isImageFile(url)) return openPaper(file, words)
  const path = await fetchFile(url, words)
  if (!path) return
  if ((await saveToAlbum(path)) === 'saved') toast('已保存到相册', { type: 'success' })
  else toast('保存失败')
}
