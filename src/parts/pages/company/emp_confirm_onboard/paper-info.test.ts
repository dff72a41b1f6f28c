/*
 * Checks the title and term that fill the gaps in a paper contract's details. A year ends on the
 * day before its anniversary, so 2025-03-01 runs to 2026-02-28; a start that isn't a date is
 * repeated as the end.
 */
import { expect, test } from 'vitest'
import type { Employment } from '@/api'
import { withDefaults } from './paper-info'

const open = { title: '', contract_no: '', start_date: '', end_date: '' }
test.each([
  [{ entry_date_text: '2025-03-01' }, open, '劳动合同', '2025-03-01', '2026-02-28'],
  [{ entry_date: '2024-02-29', type: 4 }, open, '派遣工-劳动合同', '2024-02-29', '2025-02-28'],
  [{ entry_date_text: '待定' }, open, '劳动合同', '待定', '待定'],
  [{ entry_date_text: '2025-03-01' }, { ...open, title: '甲', end_date: '2030-01-01' }, '甲', '2025-03-01', '2030-01-01'],
])('a paper contract for %j with %j is called %s and runs from %s to %s', (fields, info, title, start_date, end_date) => {
  expect(withDefaults(info, { id: 1, ...fields } as unknown as Employment)).toEqual({
    title,
    contract_no: '',
    start_date,
    end_date,
  })
})
