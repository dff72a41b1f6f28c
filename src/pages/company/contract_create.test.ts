/*
 * Drives the mounted contract screen through its buttons and checks what it sends or shows.
 * Requests end in the stubbed `fetch`, which records them in `sent`, then replies from
 * `replyInstead` or, without an entry there, from `answers`. A test edits these objects before the
 * tap whose requests should see the change. `beforeEach` rebuilds them, so no replies or counts
 * carry over from one test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { SignType } from '@/records/codes/contracts'
import { EmploymentStatus } from '@/records/codes/employments'
import { openScreen, replyTo } from '../testing'
import ContractCreate from './contract_create.vue'

// Must come before a screen opens, so that its timers are fake and run when a test advances the
// clock.
vi.useFakeTimers()

const employment = { id: 1, status: EmploymentStatus.employed, entry_date_text: '2026-12-01', resign_date_text: '2027-11-30' }
const unsigned = { id: 7, can_update: 1, template_id: 1, company_vars: {} }
let answers: Record<string, unknown>
/** Replies in place of a success, or promises of them, by endpoint; null for a lost response. */
let replyInstead: Record<string, object | null>
let sent: { endpoint: string; data: Record<string, unknown> }[]
beforeEach(() => {
  answers = {
    company_detail: { employment },
    template_list: { templates: [{ id: 1, name: '劳动合同' }] },
    get_template_vars: { vars: [{ var_key: 'post', var_label: '岗位', value: '分拣员' }] },
  }
  replyInstead = {}
  sent = []
  // Replies are keyed by the last segment of the URL. The request is recorded before its reply is
  // awaited, so `timesSent` also counts requests that fail or still hang.
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
    const endpoint = url.split('/').pop()!
    sent.push({ endpoint, data: JSON.parse(String(body)) })
    // Awaiting accepts a plain object, a missing entry and a promise alike; an unsettled promise
    // keeps the request open.
    const reply = await replyInstead[endpoint]
    // Null has to be told apart from undefined: null rejects as a real `fetch` does on a network
    // failure, while undefined falls through to `answers`.
    if (reply === null) throw new TypeError('Failed to fetch')
    return reply ? Response.json(reply) : replyTo(url, answers)
  })
})

const timesSent = (endpoint: string) => sent.filter((one) => one.endpoint === endpoint).length

async function openForm() {
  const { places, ...screen } = await openScreen('pages/company/contract_create', ContractCreate, {
    enroll_id: 0,
    contract_id: 0,
  })
  async function tap(name: string) {
    const buttons = places.flatMap((place) => [...place.querySelectorAll('button')])
    // Buttons are looked up at each tap by their exact trimmed label, so a tap on a label that
    // isn't shown throws and fails the test.
    buttons.find(({ textContent }) => textContent?.trim() === name)!.click()
    // The async variant also lets promises settle between timers, so replies and the screen's
    // reaction to them are processed before the tap returns.
    await vi.advanceTimersByTimeAsync(1000)
  }
  return { ...screen, tap }
}
const refusal = { code: 0, msg: '系统繁忙', data: null }

test('after a lost response, the next tap updates the created contract, also if it is on paper unlike the employment’s others', async () => {
  const { tap, close } = await openForm()
  await tap('线下签署')
  replyInstead.create = null
  answers.check_existing = {
    // A getter, so that the answer changes by itself: no contract until `create` has been sent,
    // then one with template 0, although the response to `create` was lost.
    get existing_contract() {
      return timesSent('create') ? { ...unsigned, template_id: 0 } : null
    },
  }
  await tap('下一步：上传纸质合同')
  await tap('下一步：更新合同')
  // A second `create` would leave the employee with two contracts.
  expect([timesSent('create'), timesSent('update_and_resign')]).toEqual([1, 1])
  close()
})

test.each([EmploymentStatus.starting, EmploymentStatus.employed])(
  'a paper contract in place of an online one gets a number of its own (employment status %i)',
  async (status) => {
    const contracts = [{ id: 7, sign_type: SignType.online, status: 0, title: '旧合同', contract_no: 'HT7' }]
    answers.company_detail = { employment: { ...employment, status, contracts } }
    answers.check_existing = { existing_contract: unsigned }
    const { tap, close } = await openForm()
    await tap('线下签署')
    // Here the later check finds no contract, while `contracts` still lists the online one, whose
    // title and number must not be reused.
    if (status === EmploymentStatus.starting) answers.check_existing = { existing_contract: null }
    await tap('下一步：上传纸质合同')
    expect(sent.find(({ endpoint }) => endpoint === 'create')?.data).toMatchObject({ title: '', contract_no: '' })
    close()
  },
)

test('if the service refuses the fields of the contract that is updated, a tap loads them again', async () => {
  answers.check_existing = { existing_contract: unsigned }
  replyInstead.get_template_vars = refusal
  const { tap, shown, close } = await openForm()
  // Cleared only after the screen has opened: the first load is refused, and the one after the tap
  // succeeds.
  replyInstead = {}
  await tap('重新加载')
  expect(shown()).toContain('分拣员')
  close()
})

test('if the service has refused the templates, they load when the company switches back to an online contract', async () => {
  replyInstead.template_list = refusal
  const { tap, shown, close } = await openForm()
  replyInstead = {}
  await tap('线下签署')
  await tap('线上签署')
  expect(shown()).toContain('分拣员')
  close()
})

test('a contract that is being checked before it is sent can’t be switched to paper any more', async () => {
  const { tap, close } = await openForm()
  let respond: (reply: object) => void = () => {}
  // Holds the check open until `respond` is called, so that the tap on paper signing falls between
  // the check and the creation.
  replyInstead.check_existing = new Promise<object>((resolve) => (respond = resolve))
  await tap('下一步：创建合同')
  await tap('线下签署')
  respond({ code: 1, msg: '', data: {} })
  await vi.advanceTimersByTimeAsync(1000)
  expect(sent.find(({ endpoint }) => endpoint === 'create')?.data).toMatchObject({ sign_type: SignType.online, template_id: 1 })
  close()
})
