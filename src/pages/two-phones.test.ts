/** Screens that stay open while the user goes on with another phone. */
import { expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import Chat from '@/pagesA/chat.vue'
import GigDispute from '@/pagesA/gig_settle_dispute.vue'
import VerificationForm from '@/pagesA/individual_employer_registration.vue'
import { notice, question } from '@/platform/dialogs'
import { runShowHooks, top } from '@/platform/screens'
import { OUTDATED } from '@/records/refill'
import type { Route } from '@/routes'
import { globalData } from '@/services/global-data'
import Interviews from './public/interview_invitations.vue'
import { openScreen, replyTo } from './testing'
import Applications from './user/apply_record.vue'
import Leave from './user/leave_apply.vue'
import Payslips from './user/payroll.vue'
import ResumeFiles from './user/resume_files.vue'

// `openScreen` advances the fake timers, so they have to be installed before the first screen
// opens.
vi.useFakeTimers()

/**
 * Looks through the content, the foot bar and the popups in that order, and clicks the first
 * button whose trimmed text is exactly `name`. Without such a button the call throws, which fails
 * the test at the tap.
 */
const tap = (places: Element[], name: string) =>
  places
    .flatMap((place) => [...place.querySelectorAll('button')])
    .find(({ textContent }) => textContent?.trim() === name)!
    .click()

test('submitting attachments keeps those that another phone has added meanwhile', async () => {
  // Plays the list on the server. The stub reads the variable at each request, so a later
  // assignment changes the next reply while the open screen still holds what it loaded first.
  let stored = [{ name: '简历.pdf', file: '/a.pdf' }]
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    if (method === 'POST') sent.push(String(body))
    return replyTo(url, { resume_files: stored, add_files: stored })
  })
  const { places, close } = await openScreen('pages/user/resume_files', ResumeFiles)
  // The screen has loaded by now and knows `/a.pdf` alone. `/b.pdf` can reach the submitted list
  // only if the screen asks for the stored files again.
  stored = [...stored, { name: '证书.pdf', file: '/b.pdf' }]
  tap(places, '确定上传')
  await vi.advanceTimersByTimeAsync(1000)
  // Demands exactly one POST, with the old file before the new one in its body. A second
  // submission would fail here too.
  expect(sent).toEqual([expect.stringMatching(/a\.pdf.*b\.pdf/)])
  close()
})

test('the card of an interview shows the answer that another phone has given, once this one is refused', async () => {
  // The ids have to fit together: user 1 is the receiver of the card (`to_uid`), and its sender 2
  // is the `receive_user_id` that the chat is opened with.
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  // This socket never delivers a message, so the changed status can reach the card only through
  // `fetch`.
  vi.stubGlobal(
    'WebSocket',
    class {
      static OPEN = 1
      close() {}
    },
  )
  let status = 0
  vi.stubGlobal('fetch', async (url: string) => {
    // The refusal has code 0, where `replyTo` sends 1, and carries no new status. The card can
    // learn of the change only from another request for the messages.
    if (url.includes('multi_status')) return Response.json({ code: 0, msg: '面试状态已变化，请刷新', data: null })
    const card = { id: 1, type: 6, from_uid: 2, to_uid: 1, createtime: 1, message_text: { id: 1, status } }
    return replyTo(url, { msg_list: { list: [card] }, chat_peer: {}, my_resume: {} })
  })
  const { places, shown, close } = await openScreen('pagesA/chat', Chat, { param: '{"receive_user_id":2}' })
  // Changed after the first load, so the card still offers the button that is tapped next.
  status = 2
  tap(places, '拒绝面试')
  await vi.advanceTimersByTimeAsync(100)
  // Confirms the question that the tap has raised, through the shared dialog state instead of a
  // click.
  question.value!.answer(true)
  // Checks the state label, not just the words, since the card might also have a button that reads
  // 同意面试.
  await vi.waitFor(() => expect(shown()).toMatch(/class="state good"[^>]*>同意面试/))
  expect(shown()).not.toContain('拒绝面试')
  close()
})

test('a payslip that the company has corrected after a dispute on another phone is shown before it is signed', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      disconnect() {}
    },
  )
  let amount = '5000'
  // A function, so that each reply is built with the `amount` of that moment.
  const payslip = () => ({ id: 1, status: 1, settle_period: '2026-12', actual_amount: amount })
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string, { method }: RequestInit = {}) => {
    if (method === 'POST') sent.push(url)
    return replyTo(url, { 'payroll/lists': [payslip()], get_signature: { signature_url: '/signature.png' } })
  })
  const { places, shown, close } = await openScreen('pages/user/payroll', Payslips)
  places[0]!.querySelector<HTMLElement>('article button')!.click()
  await vi.advanceTimersByTimeAsync(100)
  tap(places, '确认并签名')
  await vi.advanceTimersByTimeAsync(100)
  // The correction arrives between the opening of the signature step and its confirmation, when
  // the screen still holds 5000.
  amount = '4100'
  tap(places, '使用此签名')
  await vi.waitFor(() => expect(notice.value?.message).toBe(OUTDATED))
  expect(shown()).toContain('4100')
  // POSTs to other endpoints are allowed; what must not happen is that a signature is uploaded or
  // the payslip confirmed for the outdated amount.
  expect(sent.filter((url) => /upload|confirm/.test(url))).toEqual([])
  close()
})

test('a person who has been verified on another phone does not begin again with a form that is still open', async () => {
  let status = 0
  const info = { realname: '王小明', id_card: '320801199001011234', phone: '13800000001' }
  const urls: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    urls.push(url)
    // `all_signed` is set in the reply, so that unsigned agreements are not what keeps the face
    // check from starting.
    return replyTo(url, { get_auth_info: { status, info }, 'onboard_agreement/check': { all_signed: 1 } })
  })
  const { places, close } = await openScreen('pagesA/individual_employer_registration', VerificationForm)
  status = 1
  tap(places, '开始刷脸认证')
  await vi.advanceTimersByTimeAsync(1000)
  // Both halves matter: the person is taken to the screen for verified people, and the face check
  // was never requested on the way.
  expect([top()!.route, urls.filter((url) => url.includes('start_face_auth'))]).toEqual(['pages/user/real_name_auth', []])
  close()
})

// `endpoint` is matched as a part of the URL. `tab` names the button to tap first where the
// records are not on the tab that opens.
test.each<[found: string, route: Route, screen: Component, endpoint: string, answer: object, tab?: string]>([
  [
    '分拣员',
    'pages/public/interview_invitations',
    Interviews,
    'personal_list?',
    [{ id: 1, status: 0, job: { job_name: '分拣员' } }],
  ],
  ['待面试', 'pages/user/apply_record', Applications, 'apply_list', [{ id: 1, status: 4, status_text: '待面试' }]],
  ['已通过', 'pages/user/leave_apply', Leave, 'leave_apply/my_list', { list: [{ id: 1, status: 1 }] }, '我的记录'],
  ['已补发差额', 'pagesA/gig_settle_dispute', GigDispute, 'gig_dispute/detail', { detail: { id: 1, admin_reply: '已补发差额' } }],
])('“%s” shows as soon as the user returns to %s', async (found, route, screen, endpoint, answer, tab) => {
  globalData.userinfo = { id: 1, group_id: 1, token: 'a', mobile: '13800000001', nickname: '' }
  let answers = {}
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, answers))
  const { places, shown, close } = await openScreen(route, screen)
  if (tab) tap(places, tab)
  await vi.advanceTimersByTimeAsync(100)
  // The replies were empty lists so far. Without this check, a text that the screen shows in any
  // case would pass the last one.
  expect(shown()).not.toContain(found)
  answers = { [endpoint]: answer }
  // Stands for the return to a screen that stayed mounted: its show hooks run again, but it is not
  // set up anew.
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  expect(shown()).toContain(found)
  close()
})
