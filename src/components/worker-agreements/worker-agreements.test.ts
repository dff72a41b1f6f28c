import { expect, test } from 'vitest'
import type { WorkerAgreement } from '@/api'
import { candidates, inOrder, renderAgreementContent } from './worker-agreements'

const agreement = (fields: { [K in keyof WorkerAgreement]?: unknown }) => fields as WorkerAgreement

test.each([
  ['{{user_name}}与{company_name}', '李&amp;王与甲$&amp;乙'],
  ['{{ user_name }} {none} {{none}}', '{{ user_name }} {none} {{none}}'],
  ['{empty}。{{{date}}}', '。{2026-12-23}'],
])('%s is filled in as %s', (raw_content, text) => {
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
  expect(candidates(all, [agreement({ id: '2' })]).map(({ id }) => id)).toEqual([1])
})
