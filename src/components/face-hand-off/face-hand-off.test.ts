/*
 * Plays the screen that hands over to the face check, with the jump replaced by a mock. Each row
 * gives the query, what the check returns, and the route and message the user ends up with. The
 * result page opens only if there are both a `faceResult` and a `redirectUrl`; a failed jump
 * leaves the user on the screen with a message.
 */
import { createApp } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { notice } from '@/platform/dialogs'
import { runtime } from '@/platform/runtime'
import { open, relaunch, SCREEN, top } from '@/platform/screens'
import FaceHandOff from './face-hand-off.vue'

const { openFaceCheck } = runtime
// `runtime` is shared, so the real function is put back after each row.
afterEach(() => void (runtime.openFaceCheck = openFaceCheck))

const result = 'https://sign.example/result?flow=1'

test.each<[query: { bizToken: string; redirectUrl?: string }, returned: object | undefined, route: string, said?: string]>([
  [{ bizToken: 't', redirectUrl: result }, { faceResult: 1 }, 'pagesA/web_view'],
  [{ bizToken: 't', redirectUrl: result }, {}, 'pages/public/index'],
  [{ bizToken: 't' }, { faceResult: 1 }, 'pages/public/index'],
  [{ bizToken: 't' }, undefined, 'pagesA/face_auth', '跳转刷脸失败，请重试'],
])('opened with %o, after a face check that returns %o', async (query, returned, route, said) => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  const jump = vi.fn(() => (returned ? Promise.resolve(returned) : Promise.reject(new Error())))
  runtime.openFaceCheck = jump
  relaunch('pages/public/index')
  open('pagesA/face_auth', query)
  const app = createApp(FaceHandOff).provide(SCREEN, top()!)
  app.mount(document.createElement('div'))
  await new Promise((done) => setTimeout(done, 10))
  expect(jump.mock.calls).toEqual([['pages/face/index?bizToken=t']])
  expect([top()!.route, notice.value?.message]).toEqual([route, said])
  // The address already has a query, so the time stamp has to be joined with `&`.
  if (route === 'pagesA/web_view') expect(top()!.query.url).toMatch(/result\?flow=1&timeStamp=\d+$/)
  app.unmount()
})
