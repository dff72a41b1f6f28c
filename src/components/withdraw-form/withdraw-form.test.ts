/*
 * Checks the rules of the withdrawal form without mounting anything: how a preview becomes terms,
 * which error a draft gets first, how the fee is rounded and which card stays chosen. The table of
 * errors builds its terms with `termsOf` as well, so a change there can also break those rows.
 */
import { expect, test } from 'vitest'
import type { WithdrawPreview } from '@/api'
import * as rules from './withdraw-form'

/**
 * The loosened type admits strings, null and numbers in place of flags. No separate balance is
 * passed, so it comes from the preview.
 */
const terms = (preview: { [K in keyof WithdrawPreview]?: unknown }, kind: rules.WithdrawKind = 'person') =>
  rules.termsOf(preview as WithdrawPreview, kind)

// Only the listed fields are compared. A null `available_balance` still takes precedence over
// `balance` and counts as 0, an empty minimum becomes 100 while '0' stays 0, and only a literal
// false blocks.
test.each([
  [{ balance: '80' }, { balance: 80, minAmount: 100, feeRate: 0, isBlocked: false }],
  [
    { balance: 80, available_balance: null, min_amount: '' },
    { balance: 0, minAmount: 100 },
  ],
  [
    { min_amount: '0', requires_payee_name: '1' },
    { minAmount: 0, needsName: true },
  ],
  [{ can_withdraw_now: 0 }, { isBlocked: false, blockReason: '' }],
  [{ can_withdraw_now: false }, { isBlocked: true, blockReason: '无法提现，请联系客服' }],
  [{ withdraw_block_reason: '账户冻结' }, { isBlocked: false, blockReason: '账户冻结，请联系客服' }],
])('the preview %j gives the terms %j', (preview, expected) => expect(terms(preview)).toMatchObject(expected))

test('a blocked company sees the reason unchanged, and an agent is never blocked', () => {
  const blocked = { can_withdraw_now: false, withdraw_block_reason: '账户冻结' }
  expect([terms(blocked, 'company').blockReason, terms(blocked, 'agent').isBlocked]).toEqual(['账户冻结', false])
})

const ready = { available_balance: 500, min_amount: 10 }
// Each draft passes the checks that come before the expected error, so the rows also fix their
// order. An amount equal to the minimum or the balance is accepted.
test.each<[rules.WithdrawKind, Partial<rules.WithdrawDraft>, object, string | undefined]>([
  ['person', { amount: '' }, ready, '请输入提现金额'],
  ['person', { amount: '1,000', payeeAccount: 'a', agreed: true }, ready, '请输入提现金额'],
  ['person', { amount: '0.00' }, ready, '请输入提现金额'],
  ['person', { amount: '9.99' }, ready, '最低提现金额为10元'],
  ['person', { amount: '500.01' }, ready, '余额不足'],
  ['person', { amount: '10', channel: 'bank', cardId: 3 }, { ...ready, requires_payee_name: 1 }, '请先完成并通过实名认证'],
  ['person', { amount: '10', payeeAccount: ' ' }, ready, '请输入支付宝账号'],
  ['person', { amount: '10', channel: 'bank' }, ready, '请选择银行卡'],
  ['person', { amount: '10', payeeAccount: 'a' }, ready, '请先阅读并确认提现须知'],
  ['company', { amount: '500' }, ready, '请输入对公支付宝账号'],
  ['company', { amount: '500', channel: 'bank' }, ready, '请选择对公账号'],
  ['company', {}, { can_withdraw_now: false }, '当前不可提现'],
  ['agent', { amount: '500', payeeAccount: 'a' }, ready, undefined],
])('%s with the form %j and the terms %j gets the error %s', (kind, draft, preview, says) =>
  expect(rules.withdrawRefusal({ ...rules.newDraft(), ...draft }, terms(preview, kind), kind)?.text).toBe(says),
)

// For '0.35' at 10 per cent the product is 3.5, which rounds to 4 cents, or 0.04.
test('the fee is rounded to the cent, and a card must be chosen again after the chosen one was removed', () => {
  expect([rules.feeOf('100', 0.6), rules.feeOf('200', 1.5), rules.feeOf('0.35', 10), rules.feeOf('5', 0)]).toEqual([
    0.6, 3, 0.04, 0,
  ])
  const cards = [{ id: 4 }, { id: 5 }]
  // Passing `cards` as the earlier list means they had loaded before, so the missing id 9 gives 0,
  // not the first card.
  const later = (id: number | string) => rules.boundCard(cards, id, cards)
  expect([rules.boundCard(cards, 0, []), later('5'), later(9), rules.boundCard([], 9, cards)]).toEqual([4, 5, 0, 0])
})
