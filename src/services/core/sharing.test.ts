/*
 * Runs shares on a real screen with a fake clock, while the network, the clipboard and the phone's
 * share sheet are replaced by functions that record their calls. The WeChat shares are started
 * with `void`, because they stay pending until the test answers the simulated sheet: 0 succeeds, 1
 * fails and no value cancels. Moving the clock lets the delay for popups and the picture requests
 * pass. `closePopups` hangs on the screen's reset hook, so its calls show when popups are closed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { loading, notice, question, sheet } from '@/platform/dialogs'
import { runtime } from '@/platform/runtime'
import { relaunch, top, type Screen } from '@/platform/screens'
import * as sharing from '@/platform/sharing'
import { home } from '@/routes'
import { globalData } from '../global-data'
import { installShareResumeGuard, shareAppPage, sharePageLink, shareWeixinImage } from './sharing'

const LOGO = 'https://files.example/logo.png'
const DEFAULT = `${globalData.webOrigin}/static/public/logo_home.png`

let page: Screen
/** The addresses of files that can be loaded. */
let files: string[]
const asked: string[] = []
const closePopups = vi.fn()
const shareSheet = vi.fn<(data: { title: string; text: string }) => Promise<void>>()
const copy = vi.fn<(text: string) => Promise<void>>()

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(sharing, 'shareToWeixin')
  vi.stubGlobal('createImageBitmap', () => Promise.reject(new Error('no pictures here')))
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.startsWith('http')) asked.push(url)
    return new Response('picture', { status: files.includes(url) ? 200 : 404 })
  })
  // Clearing the mocks forgets their calls but may keep a rejection set by an earlier test, so
  // both functions are told to succeed again.
  Object.assign(navigator, { share: shareSheet.mockResolvedValue() })
  Object.defineProperty(navigator, 'clipboard', { configurable: true, value: { writeText: copy.mockResolvedValue() } })
  relaunch(home)
  page = top()!
  page.hooks.reset.add(closePopups)
  files = [DEFAULT]
  asked.length = 0
})
// `sharing.ts` remembers the sharing screen in a module variable for 1500 ms after a share ends.
// The 5000 ms let that timer and the resets at up to 1200 ms run out, so nothing leaks into the
// next test.
afterEach(async () => {
  question.value?.answer(true)
  await vi.advanceTimersByTimeAsync(5000)
  runtime.isSimulated = true
})

const wait = (ms = 1000) => vi.advanceTimersByTimeAsync(ms)

test('a card is sent after the popups have closed; the default picture replaces a logo that cannot be loaded', async () => {
  loading.show()
  void shareAppPage({ page, title: '焊工', path: '/pages/user/post_info?id=1', imageUrl: LOGO })
  expect([closePopups.mock.calls.length, notice.value]).toEqual([1, undefined])
  // Popups get time to close before the share itself starts: after 300 ms not even the picture has
  // been requested.
  await wait(300)
  expect(asked).toEqual([])
  await wait()
  expect(asked).toEqual([LOGO, DEFAULT])
  expect(sharing.shareToWeixin).toHaveBeenCalledWith({
    type: 'miniProgram',
    scene: 'WXSceneSession',
    title: '焊工',
    summary: '焊工',
    href: globalData.webOrigin,
    imageUrl: expect.stringMatching(/^blob:/),
    miniProgram: { id: '', path: 'pages/user/post_info?id=1', type: 0, webUrl: globalData.webOrigin },
  })
  sheet.value!.answer(0)
  await wait()
  expect(question.value).toBeUndefined()
})

// Without a `page` the share starts at once, with no wait for popups. The default picture gets a
// 404 too, so `thumbnail` gives up instead of asking again.
test('a card is sent without a picture if none can be loaded', async () => {
  files = []
  void shareAppPage({})
  await wait()
  expect(vi.mocked(sharing.shareToWeixin).mock.calls[0]![0].imageUrl).toBeUndefined()
  sheet.value!.answer()
})

test.each([
  ['the person cancels', true, undefined, undefined],
  ['WeChat is missing', true, 1, '当前安装包未包含微信分享服务'],
  ['a browser knows no WeChat', false, undefined, '当前版本不支持微信小程序卡片分享'],
])('a card that is not sent: %s', async (_, isSimulated, choice, text) => {
  runtime.isSimulated = isSimulated
  void shareAppPage({ page })
  await wait()
  // The browser row is refused before WeChat is called, so no sheet is there to answer.
  sheet.value?.answer(choice)
  await wait()
  expect(question.value?.content).toBe(text)
})

test('a poster that WeChat does not accept is shared as text, or else copied to the clipboard', async () => {
  const text = `海报 - Quorvane\n${globalData.webOrigin}`
  const share = async () => {
    void shareWeixinImage('blob:poster', { page, title: '海报', summary: '海报 - Quorvane' })
    await wait()
    sheet.value!.answer(1)
    await wait(100)
  }
  await share()
  expect(shareSheet).toHaveBeenCalledWith({ title: '海报', text })
  expect([notice.value?.message, copy.mock.calls.length]).toEqual(['分享成功', 0])

  shareSheet.mockRejectedValue(new Error('no sheet'))
  await share()
  expect(copy).toHaveBeenCalledWith(text)
  expect(question.value).toMatchObject({ title: '已复制分享内容', content: '请打开微信，粘贴发送给好友' })
})

test('closing the share sheet copies nothing', async () => {
  // The message holds neither word that `isCancelled` looks for, so the name `AbortError` alone
  // has to mark this as a cancellation.
  shareSheet.mockRejectedValue(new DOMException('closed', 'AbortError'))
  await sharePageLink({ title: 'x' })
  expect(copy).not.toHaveBeenCalled()
})

test('returning from a share without a result closes the popups of its screen; any other return does not', async () => {
  installShareResumeGuard()
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))
  comeBack()
  expect(closePopups).not.toHaveBeenCalled()
  void shareAppPage({ page })
  await wait()
  // Starting the share has already closed the popups once. Forgetting that call makes the 1 below
  // count the return alone.
  closePopups.mockClear()
  loading.show()
  comeBack()
  expect([closePopups.mock.calls.length, notice.value]).toEqual([1, undefined])
  sheet.value!.answer()
})
