/*
 * Runs the web page screen against a faked service, clock and screen stack, to check when it
 * polls, what it says and where it returns to. `beforeEach` puts two screens on the stack and
 * `show` adds the page as the third, so the expected stack lengths count down from 3. A test sets
 * `data` for the next replies, then moves the clock forward past a poll and past the delay before
 * the return. Notices, questions, `runtime` and the stack are shared modules, and the tests read
 * their state directly.
 */
import { createApp } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice, question } from '@/platform/dialogs'
import { runtime } from '@/platform/runtime'
import { back, open, relaunch, runHideHooks, runShowHooks, SCREEN, stack, top } from '@/platform/screens'
import type { Query } from '@/routes/hand-overs'
import WebView from './web_view.vue'

/**
 * Holds the last part of each requested address, mainly to count the requests. It is emptied
 * before each test.
 */
const asked: string[] = []
/**
 * Read at the time of each request, so a test can change the reply between two polls.
 */
let data: object

// The real name screen lies below the form because a passed face check returns to it, past the
// form.
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url.split('.').pop()!)
    return Response.json({ code: 1, msg: '', data })
  })
  asked.length = 0
  runtime.isDesktop = false
  relaunch('pages/user/real_name_auth')
  open('pagesA/individual_employer_registration')
})
afterEach(() => void vi.useRealTimers())

/**
 * The screen is put on the stack first, because the component is given its own stack entry through
 * `SCREEN`. Unmounting the app doesn't take that entry off the stack.
 */
function show(query: Partial<Query<'pagesA/web_view'>>) {
  open('pagesA/web_view', { url: '', ...query })
  const app = createApp(WebView).provide(SCREEN, top()!)
  app.mount(document.createElement('div'))
  return app
}

const contract = (status: number, status_changed = true) => ({ status_changed, contract: { status: String(status) } })
const company = { contract_id: '5', role: 'company' }
const employee = { contract_id: '5' }
const face = { auth_mode: 'realname', auth_flow_id: 'f' } as const

/**
 * `computer` is a mark for the test, which turns it into `runtime.isDesktop`.
 */
const computer = { ...employee, computer: true }

// On a phone, an employee's first reply with status 1 counts as signed only with `status_changed`;
// on a computer it counts without it. Statuses 4 and 5 end the wait in the cases here, whichever
// side is asking. A failed face check returns to the form, leaving 2 screens, and a passed one to
// the status screen, leaving 1.
test.each<[who: object, data: object, said: string | undefined, ms: number, screens: number]>([
  [company, contract(1), undefined, 2000, 3],
  [company, contract(2), '企业已签章，等待对方签署', 2000, 2],
  [company, contract(3), '合同签署完成', 2000, 2],
  [employee, contract(1), '您已签署，等待企业确认', 2000, 2],
  [employee, contract(1, false), undefined, 2000, 3],
  [employee, contract(2), undefined, 2000, 3],
  [employee, contract(4, false), '合同已作废', 2000, 2],
  [company, contract(5), '合同已终止', 2000, 2],
  [computer, contract(1, false), '您已签署，等待企业确认', 2000, 2],
  [computer, contract(2), undefined, 2000, 3],
  [computer, contract(3, false), '合同签署完成', 2000, 2],
  [face, { auth_status: 'INIT', status: 2 }, undefined, 1200, 3],
  [face, { status: 3 }, undefined, 1200, 3],
  [face, { auth_status: 'FAIL', status: 3 }, '人脸识别未通过', 1200, 2],
  // The status screen is below the form in the stack.
  [face, { status: '1' }, '实名认证已通过', 1200, 1],
])('for %o the reply is %o', async (who, answer, said, ms, screens) => {
  data = answer
  runtime.isDesktop = 'computer' in who
  const app = show(who)
  // Stops just short of two seconds, when no request may have been sent yet. The next 20 ms cross
  // that mark and bring exactly one.
  await vi.advanceTimersByTimeAsync(1990)
  expect(asked).toEqual([])
  await vi.advanceTimersByTimeAsync(20)
  // The notice appears at once, while the page is still on the stack; the return follows after a
  // delay of its own.
  expect([asked.length, notice.value?.message, stack().length]).toEqual([1, said, 3])
  await vi.advanceTimersByTimeAsync(ms)
  expect(stack().length).toBe(screens)
  app.unmount()
  // Two further polls would fit into this time, so the limit below would be exceeded if unmounting
  // didn't end the polling.
  await vi.advanceTimersByTimeAsync(4000)
  expect(asked.length).toBeLessThan(4)
})

test('the person returns after signing, even if the reply that reported it was lost', async () => {
  data = contract(0, false)
  const app = show(employee)
  await vi.advanceTimersByTimeAsync(2010)
  // The status has moved from 0 to 1 though `status_changed` is false. The page has to notice the
  // difference from the previous reply by itself.
  data = contract(1, false)
  await vi.advanceTimersByTimeAsync(2000)
  expect(notice.value?.message).toBe('您已签署，等待企业确认')
  app.unmount()
  await vi.advanceTimersByTimeAsync(2000)
})

test('without a status screen in the stack, the person returns to the form, which opens it', async () => {
  relaunch('pagesA/publish_odd_job')
  open('pagesA/individual_employer_registration')
  data = { status: 1 }
  const app = show(face)
  // Covers the first poll at 2 seconds and the 1.2 seconds before the return, with a little to
  // spare.
  await vi.advanceTimersByTimeAsync(3300)
  expect(stack().map(({ route }) => route)).toEqual(['pagesA/publish_odd_job', 'pagesA/individual_employer_registration'])
  app.unmount()
})

test('after another login meanwhile, the person returns to the screen below', async () => {
  data = contract(1)
  const app = show(employee)
  await vi.advanceTimersByTimeAsync(2010)
  // Opened after the notice but before the return is due. The return must not take the login
  // screen away, so the stack stays at 4 until the user goes back; then the page leaves as well.
  open('pagesA/login')
  await vi.advanceTimersByTimeAsync(3000)
  expect(stack().length).toBe(4)
  back()
  expect(top()?.route).toBe('pagesA/individual_employer_registration')
  app.unmount()
})

test('polling ends after a time, and a page without a contract is not polled at all', async () => {
  data = {}
  const banner = show({ contract_id: '0' })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(asked).toEqual([])
  banner.unmount()

  const app = show(employee)
  // At one request every two seconds, this time has room for about 160. Fewer than 152 means that
  // polling stopped after roughly 300 seconds.
  await vi.advanceTimersByTimeAsync(320_000)
  expect(question.value?.content).toBe('签署状态查询超时，请签署完成后手动返回。')
  expect(asked.length).toBeGreaterThan(145)
  expect(asked.length).toBeLessThan(152)
  question.value!.answer(true)
  app.unmount()
})

test('only a page that was opened for signing can make the app say that it was refused', async () => {
  const url = 'https://page.example/'
  for (const [query, said] of [
    [{ url }, undefined],
    // A gig's contract may have no id yet.
    [{ url, contract_id: '', role: 'employee' }, '签署已拒绝'],
  ] as const) {
    // The first page has neither a contract nor a role, so the same message leaves it silent. In
    // the second, the role is enough to mark it as opened for signing, despite the empty id.
    const app = show(query)
    dispatchEvent(new MessageEvent('message', { data: { type: 'approvaldone' } }))
    expect(notice.value?.message).toBe(said)
    app.unmount()
  }
})

test('a phone shows the page over the app only while its screen is on top and the outcome is unknown', async () => {
  // `showPage` returns the function that closes the page again, so the calls of both mocks
  // together tell whether the page is showing.
  const close = vi.fn()
  const showPage = vi.fn<NonNullable<typeof runtime.showPage>>().mockReturnValue(close)
  runtime.showPage = showPage
  const signing = { ...employee, url: 'https://sign.example/contract' }
  const app = show(signing)
  expect(showPage.mock.lastCall!.slice(0, 2)).toEqual(['https://sign.example/contract', '电子签署'])
  // The user switches to another app and back.
  runHideHooks()
  runShowHooks()
  expect([showPage.mock.calls.length, close.mock.calls.length]).toEqual([1, 0])
  open('pagesA/login')
  expect(close).toHaveBeenCalledTimes(1)
  back()
  expect(showPage).toHaveBeenCalledTimes(2)
  // The refusal settles the outcome: the page closes at once, while the screen below it stays for
  // the length of the notice.
  showPage.mock.lastCall![2].onMessage([{ type: 'approvaldone' }])
  await vi.advanceTimersByTimeAsync(10)
  expect([notice.value?.message, close.mock.calls.length, stack().length]).toEqual(['签署已拒绝', 2, 3])
  await vi.advanceTimersByTimeAsync(2000)
  expect(stack().length).toBe(2)
  app.unmount()

  // Closing the page by its own control also returns to the form, so the stack goes from 3 back to
  // 2.
  show(signing).unmount()
  showPage.mock.lastCall![2].onClose()
  expect(stack().length).toBe(2)

  // A page that isn't for signing opens in the browser instead. `showPage` stays at the 3 calls
  // made so far, and the screen leaves the stack by itself.
  const browser = vi.spyOn(window, 'open').mockReturnValue(null)
  show({ url: 'https://news.example/' }).unmount()
  expect([browser.mock.lastCall![0], showPage.mock.calls.length, stack().length]).toEqual(['https://news.example/', 3, 2])
  // `runtime` is shared, and a leftover mock would change how later screens show their pages.
  runtime.showPage = undefined
})
