/*
 * Plays applications for a job from the tap to the outcome: a callback, a dialog, a toast or
 * another screen. The stubbed `fetch` replies to the name verification from `proved`, and to
 * anything else with the next entry of `answers`, after logging its body in `sent`. Since
 * `applyJob` may wait for a dialog, tests start it without awaiting it, let fake time pass and
 * then answer the question.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice, question } from '@/platform/dialogs'
import { open, pressBack, relaunch, top } from '@/platform/screens'
import { home } from '@/routes'
import { applyJob, resumePrompt } from './apply-job'

const heard = { success: vi.fn(() => false), applied: vi.fn(() => false), fail: vi.fn() }
/** The verification of the user's name, and the responses to the applications in turn. */
let proved: object
let answers: object[]
const sent: object[] = []

beforeEach(() => {
  vi.useFakeTimers()
  // The callbacks in `heard` are shared by the tests. This forgets their calls but keeps what they
  // return.
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  sent.length = 0
  proved = { status: 1 }
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
    if (url.endsWith('get_auth_info')) return new Response(JSON.stringify({ code: 1, data: proved }))
    sent.push(JSON.parse(body as string))
    return new Response(JSON.stringify(answers.shift()))
  })
  relaunch(home)
})
const wait = () => vi.advanceTimersByTimeAsync(1000)
const decide = async (yes: boolean) => {
  question.value!.answer(yes)
  await wait()
}
// Gives timers that are due within two seconds the chance to fire before the next test.
afterEach(async () => {
  await wait()
  await wait()
})

const plain = { job_id: 5 }
const skipped = { job_id: 5, skip: 1 }
const thin = { code: -1, msg: '', data: { skip_apply_remain: 2 } }
const taken = { code: 1, data: {} }
// In the dialog for a thin resume, yes leads to the resume and no applies anyway, with `skip: 1`
// in a second request. Without `skip_apply_remain`, no sends nothing more, so the outcome is
// empty.
test.each<[name: string, replies: object[], decision: boolean | undefined, requests: object[], outcome: string]>([
  ['taken', [taken], undefined, [plain], 'success'],
  ['sent before', [{ code: -3 }], undefined, [plain], 'applied'],
  ['a thin resume, sent anyway', [thin, taken], false, [plain, skipped], 'success'],
  ['a thin resume, to be filled', [thin], true, [plain], 'pages/user/quick_resume'],
  ['a thin resume and no more skips', [{ ...thin, data: {} }], false, [plain], ''],
  ['the day is used up', [{ code: -2 }], true, [plain], 'pages/user/quick_resume'],
  ['refused', [{ code: 0, msg: '职位已关闭' }], undefined, [plain], 'fail'],
])('an application: %s', async (_, replies, decision, requests, outcome) => {
  // Copied, because `shift` in the stub would empty the array of the table.
  answers = [...replies]
  void applyJob(5, { authChecked: true, ...heard })
  await wait()
  expect(question.value !== undefined).toBe(decision !== undefined)
  if (decision !== undefined) await decide(decision)
  const called = Object.entries(heard).flatMap(([name, { mock }]) => mock.calls.map(() => name))
  // A screen other than home joins the callbacks' names, so one string shows both; a callback and
  // a screen together would fail the case.
  if (top()!.route !== home) called.push(top()!.route)
  expect([sent, called.join()]).toEqual([requests, outcome])
})

// Starts on the quick resume itself, where a yes has to lead on to `my_resume` instead of the same
// screen.
test('a person whose quick resume is not enough for the service gets to the other parts of their resume', async () => {
  open('pages/user/quick_resume', { job_id: 5 })
  answers = [{ code: -1, msg: '缺少工作经历', data: {} }]
  void applyJob(5, { authChecked: true })
  await wait()
  await decide(true)
  expect(top()!.route).toBe('pages/user/my_resume')
})

// Going back is not the same as a no, which would send the application with `skip: 1`. The second
// reply stays unused.
test('closing the dialog with the back button does not apply', async () => {
  answers = [thin, taken]
  void applyJob(5, { authChecked: true, ...heard })
  await wait()
  pressBack()
  await wait()
  expect([sent, question.value, top()!.route]).toEqual([[plain], undefined, home])
})

test('a second tap is ignored until the first response; callbacks are optional', async () => {
  answers = [taken, { code: -3 }]
  void applyJob(5)
  // The same id as a string, before the first response: still only one request. The call after the
  // dialog gets through and takes the -3.
  void applyJob('5')
  await wait()
  expect([sent, question.value?.content]).toEqual([[plain], '投递成功'])
  await decide(true)
  void applyJob(5)
  await wait()
  expect(notice.value?.message).toBe('您已投递过此职位')
})

// Status 2 alone means waiting, so even a yes stays on the home screen. With `INIT` it is treated
// like status 0, and a yes opens the registration.
test.each([
  [{ status: 2 }, '实名认证正在审核中，审核通过后即可投递。', home],
  [{ status: 2, auth_status: 'INIT' }, '投递职位前需要先完成实名认证。', 'pagesA/individual_employer_registration'],
  [{ status: 0 }, '投递职位前需要先完成实名认证。', 'pagesA/individual_employer_registration'],
])('nobody applies before being verified: %j', async (verification, content, route) => {
  proved = verification
  void applyJob(5)
  await wait()
  expect(question.value?.content).toBe(content)
  await decide(true)
  expect([sent, top()!.route]).toEqual([[], route])
})

const remaining = '完善后再投，企业更容易联系你。也可以先投出去，今天还可直接投3次。'
// The number left may come as a string, and a null message counts as an empty one. With code -2,
// the 3 left is ignored and the second button only cancels; code 0 gives no prompt at all.
test.each([
  [-1, '缺少工作经历', 3, `缺少工作经历。${remaining}`, '仍要投递'],
  [-1, '', '3', remaining, '仍要投递'],
  [-1, null as never, 3, remaining, '仍要投递'],
  [-1, '', 0, '请先完善简历后再投。', '取消'],
  [-2, '', 3, '今天的直接投递次数已用完，请先完善简历后再投。', '取消'],
  [0, '职位已关闭', 0, undefined, undefined],
])('a refused application: %i "%s" with %s left', (code, msg, left, content, cancel) => {
  const prompt = resumePrompt({ code, msg, data: { skip_apply_remain: left as never } })
  expect([prompt?.content, prompt?.cancelText]).toEqual([content, cancel])
})
