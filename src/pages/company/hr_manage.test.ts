/*
 * Checks the label, the form title and the flags that reviewStateOf derives from a licence status
 * and a change in progress.
 */
import { expect, test } from 'vitest'
import type { HrQualification } from '@/api'
import { reviewStateOf } from './hr_manage'

// Approved licences show a form only during a change; refused ones always do. The unknown status 9
// is waiting and blocked, with "-" as its label.
test.each([
  [undefined, false, '未申请', '人力资源公司申请', ''],
  ['0', false, '待提交', false, 'waiting blocked'],
  [1, false, '待审核', false, 'waiting blocked'],
  ['2', false, '已通过', false, 'qualified'],
  [2, true, '已通过', '申请资质变更', 'qualified'],
  [3, false, '已拒绝', '修改资料后重新申请', 'rejected'],
  [9, false, '-', false, 'waiting blocked'],
])('licences in state %s, a change %s: %s, form %s, %s', (status, isChanging, name, form, rest) => {
  const reviewState = reviewStateOf(status === undefined ? undefined : ({ status } as unknown as HrQualification), isChanging)
  const { isQualified, isRejected, isWaiting, isBlocked } = reviewState
  // The four flags are joined into one string, so a flag that is set unexpectedly fails the case
  // too.
  const said = [isQualified && 'qualified', isRejected && 'rejected', isWaiting && 'waiting', isBlocked && 'blocked']
  expect([reviewState.state[0], reviewState.form, said.filter(Boolean).join(' ')]).toEqual([name, form, rest])
})
