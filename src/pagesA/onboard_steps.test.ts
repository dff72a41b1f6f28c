/*
 * Checks what a future employee is told about the contract and which onboarding step opens, using
 * bare records instead of a screen.
 */
import { expect, test } from 'vitest'
import type { OnboardContractState, OnboardProgress } from '@/api'
import { contractNoticeOf, stepOf } from './onboard_steps'

// The flag matters for 'offline_waiting': while the start is pending its own text gives way to the
// general one.
test.each<[OnboardContractState, boolean, string, string?]>([
  ['none', true, '等待企业办理合同'],
  ['offline_waiting', true, '等待企业办理合同'],
  ['offline_waiting', false, '等待企业上传线下合同'],
  ['waiting_company', false, '企业正在办理合同'],
  ['pending', true, '企业已签署，待您签署', '去签署'],
  ['user_signed', true, '您已签署，等待企业确认', '查看合同'],
  ['signed', true, '合同已签署，等待企业确认入职'],
  ['offline', true, '线下合同已提交'],
  ['none', false, '等待企业办理合同'],
])('a contract that is %s (about to start: %s): %s', (status, isPending, title, button) => {
  const contractNotice = contractNoticeOf({ status }, isPending)
  // Compares just the label of the button; the step behind it is covered by the next test.
  expect([contractNotice.title, contractNotice.button?.[0]]).toEqual([title, button])
})

test('missing fields of the contract are filled in before it is signed', () => {
  expect(contractNoticeOf({ status: 'pending', need_fill_vars: true }, true).button).toEqual(['去签署合同', 'fill'])
})

/**
 * The saved current_step is 2, so a result of 1 below can come only from the check for an open
 * offer.
 */
const saved = { current_step: 2, steps: { step1: { done: true } } }
// An open offer goes back to step 1 until user_accept is 1, but not once the employment has status
// '1'. Without current_step the flags decide: step1 done gives 2, all_done gives 4, and nothing
// gives 0.
test.each<[object, number]>([
  [{ ...saved, employment: { id: 1, sub_status: 'waiting_accept' } }, 1],
  [{ ...saved, employment: { id: 1, sub_status: 'waiting_onboard', user_accept: 0 } }, 1],
  [{ ...saved, employment: { id: 1, sub_status: 'waiting_onboard', user_accept: 1 } }, 2],
  [{ ...saved, employment: { id: 1, sub_status: 'ready_confirm' } }, 2],
  [{ ...saved, employment: { id: 1, status: '1', sub_status: 'waiting_onboard', user_accept: 0 } }, 2],
  [{ steps: { step1: { done: true } } }, 2],
  [{ all_done: 1, employment: null }, 4],
  [{}, 0],
])('an employee who has saved their data, but not accepted the offer, can still accept it: %j', (progress, step) =>
  expect(stepOf(progress as OnboardProgress)).toBe(step),
)
