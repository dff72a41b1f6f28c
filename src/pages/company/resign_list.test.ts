/*
 * Checks a resignation from both sides, comparing the company's buttons with the employee's for
 * the same record. The company's come from resign_list and the employee's from resign_apply, so a
 * change to the flow in one must still fit the other. The progress text of the agreement is
 * checked along the way.
 */
import { expect, test } from 'vitest'
import type { Resignation } from '@/api'
import { agreementText, buttonsOf as ownButtonsOf, statusText } from '../user/resign_apply'
import { buttonsOf, signingProgress } from './resign_list'

/**
 * Without an agreement the contract id is 0 and leave_contract an empty string, not null, so the
 * functions must not take its presence for an agreement.
 */
const at = (status: number | string, agreement?: object) =>
  ({
    id: 7,
    status,
    leave_contract_id: agreement ? 9 : 0,
    leave_contract: agreement ?? '',
  }) as unknown as Resignation
const paper = { sign_type: '2', offline_file: '' }
const stored = { sign_type: 2, offline_file: '/a.jpg' }
const begun = '离职协议已发起，等待双方签署完成 · 状态：'

// Buttons are written as their names in display order, separated by spaces; an empty string means
// none. In status 4 the agreement decides: a signature by either party removes 取消离职 from both
// sides.
test.each<[string, Resignation, company: string, person: string, progress?: string]>([
  ['requested', at('0'), '拒绝 同意', '撤回申请'],
  ['refused', at(2), '', ''],
  ['withdrawn', at(5), '', ''],
  ['to be completed', at(1), '办理离职', ''],
  ['left the company', at('3'), '离职证明 评价', '评价企业'],
  ['approved, without an agreement', at(4), '发起离职协议 取消离职', '取消离职', '尚未发起离职协议，点击下方按钮发起'],
  [
    'an unsigned agreement',
    at(4, { sign_type: 1, status: '0' }),
    '企业签章 查看合同 撤回协议 取消离职',
    '取消离职 签署离职协议',
    `${begun}待发送`,
  ],
  ['an agreement signed by the employee', at(4, { status: 1 }), '企业签章 查看合同 撤回协议', '签署离职协议', `${begun}员工已签`],
  ['an agreement signed by the company', at('4', { status: 2 }), '查看合同 撤回协议', '签署离职协议', `${begun}企业已签`],
  [
    'a paper agreement without its photo',
    at(4, { ...paper, status: 0 }),
    '上传合同 撤回协议 取消离职',
    '取消离职',
    '离职协议已发起，请上传已签纸质协议 · 状态：待上传',
  ],
  [
    'a paper agreement with its photo',
    at(4, { ...stored, status: 2 }),
    '确认合同 撤回协议',
    '',
    '纸质离职协议已上传，请企业确认合同 · 状态：待确认',
  ],
  [
    'a paper agreement in force',
    at(4, { ...stored, status: '3' }),
    '查看合同 撤回协议',
    '',
    '纸质离职协议已上传，请企业确认合同 · 状态：已生效',
  ],
])('%s: the buttons of the company and of the employee', (_, resignation, company, person, progress) => {
  const names = (buttons: readonly (readonly [string, string])[]) => buttons.map(([name]) => name).join(' ')
  expect([names(buttonsOf(resignation)), names(ownButtonsOf(resignation))]).toEqual([company, person])
  // Only the cases in status 4 state a progress text; for the others signingProgress is not
  // called.
  if (progress) expect(signingProgress(resignation)).toBe(progress)
})

// An unknown status such as 9 reads 未知. A paper agreement tells the employee to sign at the
// company instead of online.
test('the employee sees the status, and how the agreement is signed', () => {
  expect([0, '4', 9].map((status) => statusText(at(status)))).toEqual(['待审批', '协议签署中', '未知'])
  expect([at(4), at(4, { status: 0 }), at(4, paper)].map(agreementText)).toEqual([
    '等待企业发起离职协议后，您即可签署。',
    '企业已发起离职协议，请尽快完成签署。',
    '企业已选择线下签署，请到公司签署纸质离职协议，无需在线签署。',
  ])
})
