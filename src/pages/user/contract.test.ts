/*
 * Checks the status texts, signing dates and counts of contracts. Status texts and counts are
 * tried on the same data twice, online and then on paper, which `sign_type: 2` stands for here.
 * The date of today is passed in, so these results don't depend on the clock.
 */
import { expect, test } from 'vitest'
import type { Contract } from '@/api'
import { calcSummary, signDateOf, statusText } from './contract'

const today = '2026-12-23'
const contract = (fields: object) => ({ id: 1, ...fields }) as Contract

// Code 9 has no text of its own: online the service's text or a fallback steps in, on paper
// `offline_file` decides.
test.each([
  [{ status: -1 }, '草稿', '草稿'],
  [{}, '待企业签署', '待签署'],
  [{ status: '1' }, '待企业签', '已签署'],
  [{ status: 2 }, '待我签', '已签署'],
  [{ status: 3, end_date: today }, '生效中', '已签署'],
  [{ status: 3, end_date: '2026-12-22' }, '已到期', '已签署'],
  [{ status: 4 }, '已作废', '已作废'],
  [{ status: 9, status_text: '未知' }, '生效中', '待签署'],
  [{ status: 9, status_text: '冻结', offline_file: 'a.jpg' }, '冻结', '已签署'],
  [{ status: -2 }, '待企业签署', '待签署'],
])('a contract with %o reads %s online, %s on paper', (fields, online, onPaper) => {
  expect(statusText(contract(fields), today)).toBe(online)
  expect(statusText(contract({ ...fields, sign_type: 2 }), today)).toBe(onPaper)
})

test('a contract has no signing date before it is signed', () => {
  // Noon local time leaves hours of room on both sides of the calendar date; dividing by 1000
  // turns milliseconds into seconds.
  const [createtime, sign_time] = ['2026-12-20', '2026-12-23'].map((date) => Date.parse(`${date}T12:00`) / 1000)
  const dates = [{ status: 2 }, { status: 3 }, { status: 3, sign_time }].map((fields) =>
    signDateOf(contract({ createtime, ...fields })),
  )
  expect(dates).toEqual(['--', '2026-12-20', '2026-12-23'])
})

test('contracts are counted by status', () => {
  const statuses = [-1, 0, 1, 2, 3, 4, 5, 6].map((status) => ({ status }))
  const old = { status: 3, end_date: '2026-01-01' }
  const online = [...statuses, old].map(contract)
  // Codes -1 and 4 count in the total alone, so 4 + 1 + 2 makes 7 of 9. `old` is expired here, but
  // active on paper.
  expect(calcSummary(online, today)).toEqual({ total: 9, pending: 4, active: 1, expired: 2 })
  const paper = online.map((one) => ({ ...one, sign_type: 2 }) as unknown as Contract)
  expect(calcSummary(paper, today)).toEqual({ total: 9, pending: 2, active: 3, expired: 1 })
})
