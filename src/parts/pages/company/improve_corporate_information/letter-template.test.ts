/*
 * Runs the preview and download of the template with mocked file and album calls, while the
 * dialogs keep their real state. The table pairs an address and an HTTP status with the one viewer
 * that may open and the message left behind. The last test goes through a failed save, then a
 * denied one that succeeds after the settings.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { notice, preview, question, toast } from '@/platform/dialogs'
import { download, openDocument } from '@/platform/files'
import { saveToAlbum } from '@/platform/pictures'
import { downloadTemplate, previewTemplate } from './letter-template'

vi.mock('@/platform/files')
vi.mock('@/platform/pictures')

beforeEach(() => {
  vi.clearAllMocks()
  // Clearing mocks doesn't reset the dialogs, whose state outlives a test. An empty toast makes ''
  // the expected message where nothing is said.
  toast('')
  preview.value = undefined
})

/**
 * Without an extension an address counts as a picture. The other one is a document despite its
 * capitals, query and fragment.
 */
const [picture, pdf] = ['https://files.example/letter', 'https://files.example/letter.PDF?v=1#top']
const nowhere = '后台尚未上传授权书模板'
const missing = '授权书模板下载失败'
test.each<[does: typeof previewTemplate, address: string, status: number, viewed: string, said: string]>([
  [previewTemplate, '', 200, '', nowhere],
  [downloadTemplate, '', 200, '', nowhere],
  [previewTemplate, picture, 200, 'preview', ''],
  [previewTemplate, pdf, 200, 'document', ''],
  [downloadTemplate, pdf, 200, 'document', ''],
  [downloadTemplate, pdf, 404, '', missing],
  [downloadTemplate, picture, 404, '', missing],
  [downloadTemplate, picture, 200, 'album', '已保存到相册'],
])('%o of "%s" with status %i', async (act, address, statusCode, viewed, said) => {
  vi.mocked(download).mockResolvedValue({ statusCode, path: 'copy' })
  vi.mocked(openDocument).mockResolvedValue()
  vi.mocked(saveToAlbum).mockResolvedValue('saved')
  await act(address)
  const seen = {
    preview: !!preview.value,
    document: !!vi.mocked(openDocument).mock.calls[0],
    album: !!vi.mocked(saveToAlbum).mock.calls[0],
  }
  // Compares the whole list of opened viewers, so a second one opening as well also fails.
  expect(Object.entries(seen).flatMap(([name, is]) => (is ? name : []))).toEqual(viewed ? [viewed] : [])
  expect(notice.value?.message).toBe(said)
})

test('a template that can’t be saved leads to a hint; without permission for the album it is saved after a visit to the settings', async () => {
  vi.mocked(download).mockResolvedValue({ statusCode: 200, path: 'copy' })
  vi.mocked(saveToAlbum).mockResolvedValueOnce('failed').mockResolvedValueOnce('denied').mockResolvedValueOnce('saved')
  await downloadTemplate(picture)
  expect(notice.value?.message).toBe('保存失败，可在预览图中长按保存')

  // Not awaited yet, because the download stays pending until the question below is answered.
  const refused = downloadTemplate(picture)
  await expect.poll(() => question.value?.title).toBe('需要相册权限')
  question.value!.answer(true)
  await refused
  // The second event must have no effect: three saves in all are the failed one, the denied one
  // and a single retry.
  for (let shown = 0; shown < 2; shown++) document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => notice.value?.message).toBe('已保存到相册')
  expect(saveToAlbum).toHaveBeenCalledTimes(3)
})
