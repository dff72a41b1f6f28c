/*
 * Checks the status card, the next step and the signing steps together, one table row per
 * combination of signing type, status and other fields. A row ends with the expected title, text,
 * next step and a string with one mark per signing step, "x" for done and "-" for open.
 */
import { expect, test } from 'vitest'
import type { Contract } from '@/api'
import { nextStep, signSteps, statusCardOf } from './contract_detail'

const file = '/uploads/a.jpg'
const contract = (sign_type: unknown, status: unknown, rest: object = {}) => ({ id: 1, sign_type, status, ...rest }) as Contract

// Some codes are strings or missing, as in `[0, '0']`, and must give the same result as numbers.
// Statuses 7, 9 and 'x' have no table entry and exercise the fallback titles.
test.each<[unknown, unknown, object, string, string, string | undefined, string]>([
  // online
  [1, -1, {}, '草稿', '', undefined, '--'],
  [0, '0', {}, '待签署', '合同已创建，请先进行企业签章', 'sign', '--'],
  [undefined, 1, {}, '待企业签', '员工已签署，请进行企业签章', 'sign', '-x'],
  [1, 2, {}, '企业已签', '企业已签章，等待员工签署', undefined, 'x-'],
  [1, 3, { end_date: '2026-05-01' }, '合同生效', '双方已签署，合同已生效', undefined, 'xx'],
  [1, 3, { end_date: '2026-04-30' }, '已到期', '合同期限已结束', undefined, 'xx'],
  [1, 4, {}, '已作废', '合同已作废', 'again', '--'],
  [1, 6, {}, '终止中', '合同终止处理中，等待各方确认', undefined, '--'],
  [1, 9, {}, '合同生效', '', undefined, '--'],
  [1, 'x', { status_text: '审核中' }, '审核中', '', undefined, '--'],
  // on paper
  [2, 0, {}, '待上传合同', '尚未上传线下签署文件', 'upload', '--'],
  [2, 0, { offline_file: file }, '待上传合同', '尚未上传线下签署文件', 'confirm', 'x-'],
  ['2', 2, { offline_file: file }, '待确认合同', '合同文件已上传，请确认合同', 'confirm', 'x-'],
  [2, 3, { end_date: '2026-04-30' }, '已到期', '合同期限已结束', undefined, 'xx'],
  [2, 6, {}, '终止中', '合同解约已发起，等待各方确认', undefined, '--'],
  [2, 7, {}, '待上传合同', '', undefined, '--'],
  [2, 7, { offline_file: file }, '合同生效', '', undefined, 'x-'],
])('signed by %s, status %s, %j: %s', (sign_type, status, rest, title, text, next, done) => {
  const one = contract(sign_type, status, rest)
  // With today fixed at 2026-05-01, a contract that ends on that day is still in force, and one
  // that ended on 2026-04-30 has expired.
  expect(statusCardOf(one, '2026-05-01')).toMatchObject({ title, text })
  expect([
    nextStep(one),
    signSteps(one)
      .map((step) => (step.done ? 'x' : '-'))
      .join(''),
  ]).toEqual([next, done])
})
