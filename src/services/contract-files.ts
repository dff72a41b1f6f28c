/** Files of contracts: the PDF from the service, or the scan of a paper contract that a company has uploaded. */
import type { Id } from '@/api'
import { loading, previewImage, toast } from '@/platform/dialogs'
import * as files from '@/platform/files'
import { addressBelow } from '@/platform/address'
import { saveToAlbum } from '@/platform/pictures'
import { Group } from '@/records/codes/accounts'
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
async function fetchFile(load: () => ReturnType<typeof download>, words: Words): Promise<string | undefined> {
  if (isFetching) return
  isFetching = true
  const file = await loading
    .during(words.waiting, load)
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
  const path = await fetchFile(() => download(url, 'contract.pdf'), { ...usual, ...given })
  if (path) await files.openDocument(path).catch(() => toast(unreadable))
}

/** Downloads a scanned contract. The company has written its address: employees don't send their token, as in `previewFile`. */
const downloadPaper = (url: string) => (globalData.userinfo?.group_id === Group.company ? download(url) : files.download(url))

/** Shows a scanned contract: a picture over the screen, any other file in the phone's own viewer. */
export async function openPaper(file: string, words: Partial<Words & { unreadable: string }> = {}): Promise<void> {
  const url = resolveFileUrl(file)
  if (isImageFile(url)) return previewImage([url])
  const usual = { waiting: '加载文件...', refused: '文件加载失败', failed: '下载失败' }
  const path = await fetchFile(() => downloadPaper(url), { ...usual, ...words })
  if (path) await files.openDocument(path).catch(() => words.unreadable && toast(words.unreadable))
}

/** Saves a scanned contract to the phone's album. A file that is no picture is opened, and can be saved from there. */
export async function keepPaper(file: string): Promise<void> {
  const url = resolveFileUrl(file)
  const words = { waiting: '下载中...', refused: '下载失败', failed: '下载失败' }
  if (!isImageFile(url)) return openPaper(file, words)
  const path = await fetchFile(() => downloadPaper(url), words)
  if (!path) return
  if ((await saveToAlbum(path)) === 'saved') toast('已保存到相册', { type: 'success' })
  else toast('保存失败')
}
