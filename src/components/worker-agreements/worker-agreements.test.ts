/*
 * Checks the helpers that fill in, sort and select agreements, then mounts the component against a
 * stubbed `fetch`. The helper tests pass partial records through `agreement`, with ids and flags
 * as numbers or as text. The component test adds an agreement in the screen's layer, turns the
 * company id into text and reads the outcome through the exposed `ids`.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import type { Id, WorkerAgreement } from '@/api'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { candidates, inOrder, renderAgreementContent, type WorkerAgreementsExposed } from './worker-agreements'
import WorkerAgreements from './worker-agreements.vue'

const agreement = (fields: { [K in keyof WorkerAgreement]?: unknown }) => fields as WorkerAgreement

test.each([
  ['{{user_name}}与{company_name}', '李&amp;王与甲$&amp;乙'],
  ['{{ user_name }} {none} {{none}}', '{{ user_name }} {none} {{none}}'],
  ['{empty}。{{{date}}}', '。{2026-12-23}'],
])('%s is filled in as %s', (raw_content, text) => {
  // `$&` would insert the matched placeholder if the value were a replacement string; the
  // callback's result is taken literally. The empty text counts as a value, so `{empty}`
  // disappears, and the agreement's own `date` wins over the one here.
  const values = { user_name: '李&王', company_name: '甲$&乙', empty: '', date: '{user_name}' }
  const own = { date: '2026-12-23' }
  expect(renderAgreementContent(agreement({ raw_content, content: 'x', param_values: own }), values)).toBe(text)
})

test('required agreements come first, and only those of the company that are not chosen yet can be added', () => {
  const all = [
    { id: 1, company_id: '7', is_required: 0, sort: 1 },
    { id: 2, company_id: 7, is_required: '1', sort: 9 },
    { id: 3, company_id: 0, is_required: 1, sort: '2' },
  ].map(agreement)
  expect(inOrder(all).map(({ id }) => id)).toEqual([3, 2, 1])
  // Id 3 drops out as the platform's, and id 2 because the chosen '2' is the same id.
  expect(candidates(all, [agreement({ id: '2' })]).map(({ id }) => id)).toEqual([1])
})

test('the agreements that a company has added stay when its id arrives as text', async () => {
  const all = [agreement({ id: 1, company_id: 0 }), agreement({ id: 2, company_id: 7 })]
  let requests = 0
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
    requests++
    return Response.json({ code: 1, data: String(body).includes('only_platform') ? all.slice(0, 1) : all })
  })
  relaunch('pages/public/index')
  const { layer } = top()!
  const [place, companyId, exposed] = [document.createElement('div'), ref<Id>(7), ref<WorkerAgreementsExposed>()]
  const app = createApp(() => h(WorkerAgreements, { companyId: companyId.value, employType: 1, values: {}, ref: exposed }))
  app.provide(SCREEN, top()!).mount(place)
  // Until the button is rendered, `querySelector` gives null and the click throws, which makes
  // `waitFor` try again.
  const tap = (where: HTMLElement, button: string) =>
    vi.waitFor(() => where.querySelector<HTMLElement>(button)!.click(), { timeout: 20_000 })
  await vi.waitFor(() => expect(place.textContent).toContain('平台必签'), { timeout: 20_000 })
  await tap(place, '.row.blue')
  await tap(layer, '[role=checkbox]')
  await tap(layer, '.button.main')
  companyId.value = '7'
  await nextTick()
  // A third request would mean that the change from 7 to '7' had loaded the agreements again.
  expect([await exposed.value!.ids(), requests]).toEqual(['1,2', 2])
  app.unmount()
})
