/*
 * Runs uploads and previews through `core`, with a `fetch` that takes its replies from `answers`
 * and notes in `sent` where each request with a body went. A test changes `answers` before the
 * call, then compares the destinations, the result or the notice shown. Both are renewed before
 * each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Userinfo } from '@/api'
import { notice, preview } from '@/platform/dialogs'
import { globalData } from '../global-data'
import { core } from '.'

vi.mock('@/platform/pictures', async (load) => ({
  ...(await load<object>()),
  compressImage: async (path: string) => path.replace('large', 'small'),
}))

const { storageBaseUri } = globalData
const policy = { key: '/uploads/a.jpeg', policy: 'p', 'x-oss-signature': 's' }
const kept = { code: 1, data: { fullurl: 'https://files.example/b.jpeg', avatar_token: 'seen' } }

type Answer = object | string | number | Error
let answers: { params: Answer; storage: Answer; service: Answer; file: Answer }
const sent: { to: string; body: Record<string, unknown> }[] = []

/** A status, a body, or an error for no response. */
function respond(answer: Answer): Response {
  if (answer instanceof Error) throw answer
  // `Response` throws if a 204 has a body, even an empty text.
  if (typeof answer === 'number') return new Response(answer === 204 ? null : '', { status: answer })
  return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer))
}

beforeEach(() => {
  answers = { params: { code: 1, data: policy }, storage: 204, service: kept, file: 'content' }
  sent.length = 0
  // The fake clock follows real time in steps of 5 ms, so waits inside an upload end by
  // themselves, and `afterEach` can still skip ahead.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], shouldAdvanceTime: true, advanceTimeDelta: 5 })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (url: string, { body }: { body?: string | FormData } = {}) => {
    // Without a body it is a read of a file, either the one to upload or the one to preview, and
    // stays out of `sent`.
    if (!body) return respond(answers.file)
    const to = url === globalData.alioss.endpoint ? 'storage' : url.endsWith('common/params') ? 'params' : 'service'
    sent.push({ to, body: typeof body === 'string' ? JSON.parse(body) : Object.fromEntries(body.entries()) })
    // The answer is read only now, after the request was noted. The test with two accounts relies
    // on this to switch accounts in the middle of an upload.
    return respond(answers[to])
  })
})
afterEach(async () => {
  // Must come before the real clock returns. A notice left over from one row could pass for the
  // outcome of the next, and the last row of the uploads expects none.
  await vi.advanceTimersByTimeAsync(3000)
  vi.useRealTimers()
})

const throughService = ['params', 'storage', 'service']
// `road` lists the destinations in order, `outcome` is the address or else the text of the notice.
// A 403 from storage sends the file on to the service, while a code 401 ends the upload without a
// notice.
test.each<[name: string, Partial<typeof answers>, road: string[], outcome: string]>([
  ['storage takes the file', {}, ['params', 'storage'], `${storageBaseUri}/uploads/a.jpeg`],
  ['storage refuses it', { storage: 403 }, throughService, kept.data.fullurl],
  ['no policy', { params: { code: 1, data: { ...policy, 'x-oss-signature': '' } } }, ['params', 'service'], kept.data.fullurl],
  ['a code that is text', { storage: 500, service: { ...kept, code: '1' } }, throughService, kept.data.fullurl],
  ['a refusal', { storage: 500, service: { code: 0, msg: '文件过大' } }, throughService, '文件过大'],
  ['a refusal without a word', { storage: 500, service: { code: 0 } }, throughService, '图片上传失败，请重试'],
  ['a stored file without address', { storage: 500, service: { code: 1, data: {} } }, throughService, '上传返回的图片地址无效'],
  ['a crash', { storage: 500, service: 502 }, throughService, '图片上传失败，请检查网络后重试'],
  ['no JSON', { storage: 500, service: '<html>' }, throughService, '上传服务返回异常，请重试'],
  ['no network', { storage: Error(), service: Error() }, throughService, '图片上传失败，请检查网络或图片权限'],
  ['the end of the session', { params: { code: 401 } }, ['params'], ''],
])('an upload: %s', async (_, given, road, outcome) => {
  Object.assign(answers, given)
  const url = await core.uploadFile({ filePath: 'https://phone/album/photo.JPEG?t=1' })
  expect([sent.map(({ to }) => to), url ?? notice.value?.message ?? '']).toEqual([road, outcome])
  // The name keeps just the extension, in small letters and without the query: `photo.JPEG?t=1`
  // becomes `upload.jpeg`.
  expect(sent[0]!.body).toEqual({ md5: '9a0364b9e99bb480dd25e1f0284c8555', name: 'upload.jpeg' })
})

test('a photo that was too large for a slow connection is sent again as a smaller copy', async () => {
  answers.storage = Error()
  await core.uploadFile({ filePath: 'https://phone/large.jpg' })
  expect(sent.flatMap(({ body: { file } }) => (file instanceof File ? file.name : []))).toEqual(['large.jpg', 'small.jpg'])
})

test('a file that one account has chosen is not sent in the name of the next one, nor reported to it', async () => {
  const account = { id: 1, group_id: 1, token: 'a' } as Userinfo
  globalData.userinfo = account
  const upload = () => core.uploadFile({ filePath: 'https://phone/photo' })
  expect(await upload()).toBeTruthy()
  for (const outcome of [204, 500]) {
    sent.length = 0
    globalData.userinfo = account
    // The getter runs when storage replies, so the account changes from 1 to 2 during the upload.
    // With 204 the address is withheld, with 500 the service isn't tried.
    Object.defineProperty(answers, 'storage', { get: () => ((globalData.userinfo = { ...account, id: 2 }), outcome) })
    expect([await upload(), sent.map(({ to }) => to), notice.value]).toEqual([undefined, ['params', 'storage'], undefined])
  }
  globalData.userinfo = null
})

test('a caller with a `fail` gets the error, and no toast appears', async () => {
  // The refusal of the policy isn't reported, as the service is tried next: `fail` gets one call,
  // with the error for the 502.
  Object.assign(answers, { params: { code: 0, msg: '系统繁忙' }, service: 502 })
  const fail = vi.fn()
  expect(await core.uploadFile({ filePath: 'https://phone/photo', fail })).toBeUndefined()
  expect([fail.mock.calls, notice.value]).toEqual([[['图片上传失败，请检查网络后重试']], undefined])
})

test('a profile picture is accepted only with the approval of the service', async () => {
  const onStage = vi.fn()
  const fail = vi.fn(() => false)
  const choose = () => core.uploadAvatar({ filePath: 'https://phone/me.jpg', onStage, fail })
  expect(await choose()).toEqual({ ...kept.data, url: kept.data.fullurl })
  expect(onStage.mock.calls.flat()).toEqual(['loading', 'checking'])
  // An address alone isn't enough: without `avatar_token` the picture is refused.
  answers.service = { code: 1, data: { fullurl: 'https://files.example/b.jpeg' } }
  expect([await choose(), fail.mock.calls]).toEqual([undefined, [['头像上传失败，请稍后重试']]])
})

// The query is cut off before the extension is checked, so `a.webp?x=1.pdf` is a picture. A
// `blob:` address counts as one without any extension.
test.each([
  ['uploads/a.png', `${storageBaseUri}/uploads/a.png`, true],
  ['/uploads/a.PDF', `${storageBaseUri}/uploads/a.PDF`, false],
  ['https://files.example/a.webp?x=1.pdf', 'https://files.example/a.webp?x=1.pdf', true],
  ['blob:1#a', 'blob:1#a', true],
  [' ', '', false],
  [undefined, '', false],
])('the stored file %s', (path, url, isImage) => {
  expect([core.resolveFileUrl(path), core.isImageFile(path)]).toEqual([url, isImage])
})

test('a picture that the viewer cannot load is shown from a copy, other files open as a document', async () => {
  await core.previewFile('')
  expect(notice.value?.message).toBe('暂无文件')

  await core.previewFile('a.png')
  expect(preview.value?.urls).toEqual([`${storageBaseUri}/a.png`])
  // The first failure starts a download that isn't awaited, hence the poll. The second one, on the
  // copy, ends with a notice instead of another download.
  preview.value!.fail!()
  await expect.poll(() => preview.value?.urls[0]).toMatch(/^blob:.*a\.png$/)
  preview.value!.fail!()
  expect(notice.value?.message).toBe('预览失败')

  const open = vi.fn<(url: string) => object>(() => ({}))
  vi.stubGlobal('open', open)
  const types = vi.spyOn(URL, 'createObjectURL')
  answers.file = '<script>stolen()</script>'
  await core.previewFile('contract.html')
  // The blob is a PDF whatever the address ends with: as HTML, its script would run with the
  // origin of the app.
  expect([open.mock.calls.length, (types.mock.lastCall![0] as Blob).type]).toEqual([1, 'application/pdf'])
  answers.file = 404
  await core.previewFile('gone.pdf')
  expect(notice.value?.message).toBe('获取文件失败')
  answers.file = Error()
  await core.previewFile('gone.pdf')
  expect(notice.value?.message).toBe('下载文件失败')
})
