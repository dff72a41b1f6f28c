/*
 * Runs `core` and its neighbours against a stubbed `fetch` and fake time. A test puts the answer
 * of the service into `body`, starts a request without awaiting it, and then advances the clock so
 * that the request can finish. Results are read from the reply, from the log in `sent`, and from
 * the shared state behind the screens: `notice`, `question`, `globalData` and the storage. That
 * state outlives a test, so many tests end by letting their message run out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Reply, Userinfo } from '@/api'
import { notice, question, toast } from '@/platform/dialogs'
import { top } from '@/platform/screens'
import { storage } from '@/platform/storage'
import { Events, events } from '../events'
import { globalData } from '../global-data'
import { core } from '.'
import { showModalSafe } from './dialogs'
import { request } from './request'
import { setSettingInfo } from './settings'

const user: Userinfo = { token: 'secret', id: 1, group_id: 1, mobile: '', nickname: '' }
const sent: { url: string; headers?: Record<string, string> }[] = []
/**
 * The next answer of the stubbed `fetch`: an `Error` makes it reject, a string is sent as the raw
 * text, and other values are sent as JSON.
 */
let body: unknown

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (url: string, { headers }: { headers?: Record<string, string> }) => {
    sent.push({ url, headers })
    if (body instanceof Error) throw body
    return new Response(typeof body === 'string' ? body : JSON.stringify(body))
  })
  // The stub holds on to this array, so it is emptied in place. Signing out then starts each test
  // as a guest.
  sent.length = 0
  core.logout()
})
afterEach(() => void vi.useRealTimers())

test.each<[name: string, body: unknown, said: string | undefined]>([
  ['a success', { code: 1, msg: 'done', data: {} }, undefined],
  ['a refusal with its reason', { code: 0, msg: '职位已关闭' }, '职位已关闭'],
  ['a code that is text', { code: '1', msg: '请重试' }, '请重试'],
  ['a crash of the service', { code: 0, msg: 'An error occurred' }, '服务异常，请稍后重试'],
  ['no JSON', '<html>502</html>', '网络错误'],
  ['an empty answer', 'null', '网络错误'],
  ['no answer', new Error('offline'), '网络错误'],
])('%s', async (_, answer, said) => {
  body = answer
  const reply = core.get({ url: 'dedozoda.common/benefits' })
  expect(notice.value?.type).toBe('loading')
  // The request settles through promises and timers, so the clock has to move before its reply can
  // be awaited.
  await vi.advanceTimersByTimeAsync(10)
  expect([notice.value?.message, !!(await reply)]).toEqual([said, said === undefined])
  // Lets the message run out. `notice` is shared, so a toast left over here would still be showing
  // when the next row expects 'loading'.
  await vi.advanceTimersByTimeAsync(2000)
})

// GET and ASK are repeated once after a lost or unreadable response. A POST goes out a single
// time, because it may have taken effect although its response was lost.
test.each([
  ['GET', 'common/benefits', 2],
  ['ASK', 'bank_card/card_list', 2],
  ['POST', 'train/add_intention', 1],
  ['POST', 'leave_apply/cancel', 1],
  ['POST', 'employment/change_status', 1],
] as const)('%s %s is sent %i times if no response comes, or one that is no JSON', async (method, name, times) => {
  for (const nothing of [new Error('offline'), '<html>502</html>']) {
    body = nothing
    sent.length = 0
    const reply = request({ method, url: `dedozoda.${name}` as 'dedozoda.common/benefits' })
    await vi.advanceTimersByTimeAsync(10)
    expect([await reply, sent.length]).toEqual([undefined, times])
    await vi.advanceTimersByTimeAsync(2000)
  }
})

// The request fails almost at once, but its error waits for the toast. At 1000 ms the success
// still shows, at 2000 ms the error takes its place, and after 2000 ms more that is gone too.
test('a success toast is shown to its end before the network error of the next request', async () => {
  body = new Error('offline')
  toast('已保存', { type: 'success' })
  void core.get({ url: 'dedozoda.common/benefits' })
  await vi.advanceTimersByTimeAsync(1000)
  expect(notice.value?.message).toBe('已保存')
  await vi.advanceTimersByTimeAsync(1000)
  expect(notice.value?.message).toBe('网络错误')
  await vi.advanceTimersByTimeAsync(2000)
  expect(notice.value).toBeUndefined()
})

test('`complete` runs before a request resolves, and missing data read as an empty list', async () => {
  body = { code: 1, msg: '', data: null }
  const order: string[] = []
  // The address starts with a slash here. The pattern below expects a single slash between `api`
  // and the endpoint, so the extra one must be dropped.
  const reply = core.get({
    url: '/dedozoda.common/benefits' as 'dedozoda.common/benefits',
    complete: () => void order.push(notice.value ? 'still busy' : 'complete'),
  })
  void reply.then(() => order.push('reply'))
  await vi.advanceTimersByTimeAsync(10)
  expect(order).toEqual(['complete', 'reply'])
  expect(sent[0]!.url).toMatch(/\/api\/dedozoda\.common\/benefits$/)
  expect([...(await reply)!.data]).toEqual([])
})

// Gaps are removed at each depth: the null beside the record goes, and so does the null inside its
// `parts`.
test.each([
  ['no data', null, []],
  ['an empty text', '', []],
  ['a list with gaps', [null, { id: 1, parts: [null, 'a'] }], [{ id: 1, parts: ['a'] }]],
])('%s reads as a list', async (_, data, read) => {
  body = { code: 1, msg: '', data }
  const reply = core.get({ url: 'dedozoda.common/benefits' })
  await vi.advanceTimersByTimeAsync(10)
  expect((await reply)?.data).toEqual(read)
})

// The code comes as text and two requests fail together. Neither calls `fail`, both resolve to
// undefined, and the user is signed out.
test('an expired session resolves the requests without a message, and opens one login screen', async () => {
  core.setUserinfo(user)
  body = { code: '401', msg: '请重新登录' } satisfies Omit<Reply<never>, 'code' | 'data'> & { code: string }
  const told = vi.fn()
  const calls = [1, 2].map(() => core.ask({ url: 'dedozoda.task/get_auth_info', fail: told }))
  await vi.advanceTimersByTimeAsync(10)
  expect(await Promise.all(calls)).toEqual([undefined, undefined])
  expect([told.mock.calls.length, notice.value, globalData.userinfo, top()?.route]).toEqual([0, undefined, null, 'pagesA/login'])
})

test('a response for an account that has signed out is dropped', async () => {
  core.setUserinfo(user)
  body = { code: 1, data: { info: {} } }
  const reply = core.ask({ url: 'dedozoda.task/get_auth_info' })
  // The account changes while the request is under way, so its answer belongs to user 1 but
  // arrives in the session of user 2.
  core.beginSession({ ...user, id: 2 })
  await vi.advanceTimersByTimeAsync(10)
  expect([await reply, notice.value]).toEqual([undefined, undefined])
})

test('a guest who gets a 401 is not signed out: screens that reload at each sign-out would be refused for ever', async () => {
  core.logout()
  body = { code: 401 }
  const hear = vi.fn()
  // Listens only after the `logout` above, so a sign-out heard here can come only from the 401.
  events.on(Events.UserLogout, hear)
  await Promise.all([core.get({ url: 'dedozoda.common/benefits' }), vi.advanceTimersByTimeAsync(10)])
  expect(hear).not.toHaveBeenCalled()
})

// Both copies are checked, the one in memory and the one in the cache, since a later start could
// read the cached one.
test('the group of a user is stored as a number, also when the service sends text', () => {
  core.setUserinfo({ ...user, group_id: '2' as never })
  expect([globalData.userinfo?.group_id, core.getCache<Userinfo>('userinfo')?.group_id]).toEqual([2, 2])
})

test('signing out deletes the stored signature', () => {
  core.setUserinfo(user)
  storage.set('user_signature_url', 'https://files.example/hand.png')
  core.logout()
  expect(storage.get('user_signature_url')).toBeUndefined()
})

test('a `complete` that throws neither keeps the indicator nor stops the request', async () => {
  body = { code: 1 }
  // The error of the callback is expected to surface as a rejected promise that nobody awaits. The
  // mock counts that call and returns a promise that stays pending, so the test run does not fail
  // on an unhandled rejection.
  const told = vi.spyOn(Promise, 'reject').mockReturnValue(new Promise(() => {}))
  const complete = () => {
    throw new Error('broken')
  }
  const reply = core.get({ url: 'dedozoda.common/benefits', complete })
  await vi.advanceTimersByTimeAsync(10)
  expect([!!(await reply), notice.value, told.mock.calls.length]).toEqual([true, undefined, 1])
  told.mockRestore()
})

test('only the service itself gets the token, and not for a file whose address another user may have written', async () => {
  core.setUserinfo(user)
  body = { code: 1 }
  void core.get({ url: 'dedozoda.common/benefits' })
  void core.get({ url: 'https://elsewhere.example/api' as 'dedozoda.common/benefits' })
  void core.download(`${globalData.apiBaseUri}/dedozoda.contract/proxy_pdf?id=1`)
  void core.download(`${globalData.storageBaseUri.replace('://', '://files.')}/uploads/a.pdf`)
  void core.previewFile(`${globalData.apiBaseUri}/dedozoda.resume/get_contact?resume_id=1`)
  // The order is that of the five calls above. They are not awaited, so this also relies on each
  // of them reaching `fetch` synchronously. `previewFile` goes without the token even though its
  // address is below the API.
  expect(sent.map(({ headers }) => headers?.token)).toEqual(['secret', undefined, 'secret', undefined, undefined])
  expect(sent[0]!.headers?.cityid).toBe('887')
})

// Stored at 100.6 s for 10 s, the value is still there at 110.0 s and gone at 111.0 s, when
// reading it also deletes the entry. A cached 0 reads as the fallback, here 5.
test('a cached value expires after its lifetime, in whole seconds', () => {
  vi.setSystemTime(100_600)
  core.setCache('code', 7, 10)
  core.setCache('zero', 0)
  vi.setSystemTime(110_000)
  expect([core.getCache('code'), core.getCache('zero', 5)]).toEqual([7, 5])
  vi.setSystemTime(111_000)
  expect([core.getCache('code', 'gone'), localStorage.code]).toEqual(['gone', undefined])
})

// An empty path gives all settings. A 0 is kept as a real value, while null, an unknown name and a
// path that goes on below a number give the fallback 5.
test.each([
  ['', { a: { b: 0, c: null } }],
  ['a.b', 0],
  ['a.c', 5],
  ['a.b.c', 5],
  ['x.y', 5],
])('the setting "%s"', (path, value) => {
  setSettingInfo({ a: { b: 0, c: null } } as never)
  expect(core.getSettingInfo(path, 5)).toEqual(value)
})

test('a dialog opens after 300 ms, with short buttons', async () => {
  void showModalSafe({ content: '…', confirmText: '我已经知道了' })
  await vi.advanceTimersByTimeAsync(299)
  expect(question.value).toBeUndefined()
  await vi.advanceTimersByTimeAsync(1)
  // The label of six characters is cut to its first four.
  expect(question.value?.confirmText).toBe('我已经知')
  question.value!.answer(false)
  await vi.advanceTimersByTimeAsync(300)
})

test.each([
  [{ errMsg: 'getLocation:fail auth deny' }, '需要位置权限'],
  [{ message: 'Permission denied' }, '需要位置权限'],
  [{ errMsg: 'getLocation:fail 用户取消权限申请' }, '已取消定位'],
  [{ errMsg: 'getLocation:fail timeout or unavailable' }, '定位失败，请检查手机定位服务是否开启'],
])('no position: %o', async (error, said) => {
  core.handleLocationFail(error)
  await vi.advanceTimersByTimeAsync(10)
  // A missing permission opens a dialog, which has a title; the other failures show a toast. The
  // same line reads whichever of the two has appeared.
  expect(question.value?.title ?? notice.value?.message).toBe(said)
  question.value?.answer(false)
  await vi.advanceTimersByTimeAsync(2000)
})

// A refusal leaves the chosen city alone. A success that names no city replaces it by city 887.
test('a city lookup that fails keeps the whole country', async () => {
  core.setCurrentCity({ id: 0, name: '全国' })
  body = { code: 0 }
  await Promise.all([core.getCityByLat(1, 2), vi.advanceTimersByTimeAsync(10)])
  expect(core.getCurrentCity()).toEqual({ id: 0, name: '全国' })
  body = { code: 1, data: {} }
  await Promise.all([core.getCityByLat(1, 2), vi.advanceTimersByTimeAsync(10)])
  expect(core.getCurrentCity()).toEqual({ id: 887, name: '淮安' })
})
