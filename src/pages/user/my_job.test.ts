/*
 * Checks what the card of an employee's job says, and which buttons it offers, before the first
 * and before the last working day. Both functions take an employment record and return a message,
 * buttons and a pending flag; the cases differ in the few fields that decide. The display of the
 * salary is tested here as well.
 */
import { expect, test } from 'vitest'
import type { Employment } from '@/api'
import { salaryOf } from '@/records/employment'
import { nextWhileLeaving, nextWhileStarting } from './my_job'

const job = (rest: object) => ({ id: 1, status: 0, ...rest }) as unknown as Employment
/**
 * A result without steps gives an empty string, so "no buttons" can be written as ''.
 */
const names = ({ steps = [] }: ReturnType<typeof nextWhileStarting>) => steps.map(([name]) => name).join(' ')
const both = '取消入职 查看入职进度'

// An amount of 0.00 means that the terms are still open, so no answer is asked for. Once both
// sides have signed, the button for cancelling disappears.
test.each<[string, object, message: string | undefined, buttons: string, isPending?: boolean]>([
  ['no terms yet', { sub_status: 'waiting_onboard', salary_amount: '0.00' }, '面试通过，企业正在准备入职邀请', ''],
  ['terms before they are filed', { sub_status: 'waiting_onboard', salary_amount: '6500' }, undefined, '拒绝 同意入职'],
  ['an offer', { sub_status: 'waiting_accept', salary_amount: 6500 }, undefined, '拒绝 同意入职'],
  ['accepted', { user_accept: '1', sub_status: 'waiting_contract', sub_status_text: '待签署合同' }, '待签署合同', both, true],
  [
    'both have signed',
    { user_accept: 1, sub_status: 'ready_confirm', contract_status: 'signed' },
    '已同意入职，请等待企业继续办理',
    '查看入职进度',
    false,
  ],
  ['signed first', { contract_status: 'user_signed' }, '您已签署合同，等待企业确认签署', both],
])('before the first day, %s', (_, rest, message, buttons, isPending) => {
  const next = nextWhileStarting(job(rest))
  expect([next.message, names(next), next.isPending]).toEqual([message, buttons, isPending])
})

// A missing or null status differs from 0: with 0 the company is already signing. The last row has
// code 2, which would bring a button, but signing on paper takes precedence.
test.each<[object, string]>([
  [{}, '等待企业发起离职协议签署'],
  [{ resign_contract_status: null }, '等待企业发起离职协议签署'],
  [{ resign_contract_status: 0 }, '企业正在签署离职协议，请等待...'],
  [{ resign_contract_status: '1' }, '您已签署离职协议，离职手续办理中...'],
  [{ resign_contract_status: 2 }, '离职协议待您签署，签署后将正式离职'],
  [{ resign_contract_status: 3 }, '您已签署离职协议，离职手续办理中...'],
  [{ resign_contract_status: 2, resign_contract_sign_type: '2' }, '企业已选择线下签署，请到公司签署纸质离职协议'],
])('before the last day, with %j, the message is %s', (rest, message) => {
  const next = nextWhileLeaving(job(rest))
  // A button is expected solely with the message that asks for the employee's signature.
  expect([next.message, names(next)]).toEqual([message, message.includes('待您签署') ? '签署离职协议' : ''])
})

test('a salary of 0 counts as not confirmed yet', () => {
  expect(salaryOf(job({ salary_amount: '6500.00', salary_type_text: '月' }))).toBe('6500.00元/月')
  expect(salaryOf(job({ salary_amount: '0.00' }))).toBe('待确认')
})
