/*
 * Checks contract cards as the list uses them: a contract is formatted for a fixed day, then its
 * status, tone and buttons are compared with a table row. A second test covers default texts and
 * the filters, which work on the finished card.
 */
import { expect, test } from 'vitest'
import type { Contract } from '@/api'
import { actionsOf, formatContract, matchesFilter, statusTagClass, tabs } from './emp_contract'

const file = { offline_file: '/files/a.jpg' }
const flow = { esign_flow_id: 'f' }
const card = (sign_type: unknown, status: unknown, rest: object = {}) =>
  formatContract({ id: 7, sign_type, status, ...rest } as Contract, '2026-05-01')

// Seen from 2026-05-01, an end date of 2026-05-31 is 30 days away and counts as expiring soon,
// while 2026-06-01 is 31 days away and doesn't. Online rows without `flow` have no buttons.
test.each<[unknown, unknown, object, string, string, string]>([
  // online
  [0, '0', {}, '待签署', 'wait', ''],
  [1, 2, flow, '待员工签', 'wait', '查看合同'],
  [1, 3, { ...flow, end_date: '2026-06-01' }, '履行中', 'good', '下载 查看合同'],
  [1, 3, { end_date: '2026-05-31' }, '即将到期', 'wait', ''],
  [1, 3, { end_date: '2026-05-01' }, '即将到期', 'wait', ''],
  [1, 3, { end_date: '2026-04-30' }, '已到期', 'none', ''],
  [1, 3, { end_date: '2026-04-30', contract_type: '离职协议' }, '已完成', 'good', ''],
  [1, 3, {}, '履行中', 'good', ''],
  [1, 8, { status_text: '审核中' }, '审核中', 'none', ''],
  [1, 8, { status_text: '未知' }, '待签署', 'wait', ''],
  // on paper
  [2, 0, {}, '待上传', 'wait', '上传文件 修改'],
  [2, 0, file, '待上传', 'wait', '确认合同 修改'],
  [2, 1, file, '待确认', 'wait', '确认合同 修改 下载 查看合同'],
  [2, 3, file, '履行中', 'good', '下载 查看合同'],
  [2, 4, file, '已作废', 'none', '下载 查看合同'],
  [2, 8, { ...file, end_date: '2026-04-30' }, '已到期', 'none', '确认合同 下载 查看合同'],
])('signed by %s, status %s, %j: %s', (sign_type, status, rest, said, tone, buttons) => {
  const one = card(sign_type, status, rest)
  expect([
    one.status,
    statusTagClass(one.status),
    actionsOf(one)
      .map(({ text }) => text)
      .join(' '),
  ]).toEqual([said, tone, buttons])
})

test('a card has defaults for missing fields, and filters compare the values on the card', () => {
  const one = card(2, 1, { user_name: 'Li Lei', employee_type: '4' })
  expect(one).toMatchObject({ type: '劳动合同', contract_no: 'HT-7', end_date: '--', parties: '企业 与 Li Lei' })
  const filter = { keyword: ' li ', tab: tabs[1], type: 4 }
  const others = [{ keyword: 'x' }, { tab: tabs[2] }, { type: 1 }]
  // The first filter matches despite spaces, case and the type sent as '4'. Each of the others
  // changes one condition, which is enough to hide the card.
  expect([{}, ...others].map((other) => matchesFilter(one, { ...filter, ...other }))).toEqual([true, false, false, false])
})
