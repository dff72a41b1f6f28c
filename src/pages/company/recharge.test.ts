/*
 * Checks the amount and its refusal in sequence, as the second function reads the text that the
 * first returns.
 */
import { expect, test } from 'vitest'
import { amountRefusal, rechargeAmount } from './recharge'

const [NONE, LEAST] = ['请选择或输入充值金额', '充值金额最低1元']
// Typed text wins even when it is unreadable: "一千" beside 5000 gives 0.00 and not the preset.
test.each([
  ['', 5000, '5000.00', undefined],
  ['12.5', 0, '12.50', undefined],
  ['1', 0, '1.00', undefined],
  ['0.5', 0, '0.50', LEAST],
  ['0', 0, '0.00', NONE],
  ['', 0, '0.00', NONE],
  ['1,000', 0, '0.00', NONE],
  ['一千', 5000, '0.00', NONE],
])('"%s" beside a preset of %d is %s', (typed, preset, amount, refusal) => {
  expect(rechargeAmount(typed, preset)).toBe(amount)
  expect(amountRefusal(amount)).toBe(refusal)
})
