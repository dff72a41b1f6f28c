// @vitest-environment node
import { afterEach, expect, test } from 'vitest'
import { fillIn } from '../samples/people.ts'
import { addAccount } from './accounts.ts'
import { bindBankCard, defaultCardOf, makeDefault, unbindBankCard } from './bank-cards.ts'
import { seconds, setClock } from './clock.ts'
import { balanceText, earn, addEntry, ledgerOf } from './wallets.ts'
import {
  approveWithdrawal,
  fileWithdrawal,
  frozenText,
  payWithdrawal,
  refuseWithdrawal,
  terms,
  withdrawableText,
} from './withdrawals.ts'

/**
 * A complete form without an amount. The tests spread it and override only what they are about.
 */
const toAlipay = {
  transfer_channel: 'alipay',
  payee_account: 'ming@example.com',
  payee_name: '王小明',
  bank_card_id: '0',
} as const
/** A person with a verified name and 1000 yuan. */
function rich() {
  const owner = addAccount({ group_id: 1, mobile: '13800000901' })
  fillIn(owner, 887, ['', '王小明', 30, '叉车司机', '大专', '1-3年', ''])
  // Added with addEntry and not with earn, so the money can be withdrawn at once.
  addEntry(owner, '1000', '工资')
  return owner
}
// The clock and the terms are shared by all tests here, so a changed fee rate or pause would
// otherwise leak into the next one.
afterEach(() => {
  setClock()
  Object.assign(terms, { pause: '', fee_rate: 0.6 })
})

test('a withdrawal is frozen, then paid once or returned, and appears in the wallet entries', () => {
  const owner = rich()
  // Reads the balance as text, the frozen amount, and the balance after the last ledger entry in
  // cents, to show that they agree.
  const amounts = () => [balanceText(owner), frozenText(owner), ledgerOf(owner).slice(-1)[0]!.balance]
  const paid = fileWithdrawal(owner, { ...toAlipay, amount: '300.50' })
  // The fee is 0.6 per cent of 300.50, which is 1.803 and rounds to 1.80. The balance falls by
  // 300.50 only, so the fee isn't charged on top.
  expect([paid.fee, ...amounts()]).toEqual(['1.80', '699.50', '300.50', 69950])
  expect(() => payWithdrawal(paid)).toThrow('已变化')
  approveWithdrawal(paid)
  payWithdrawal(paid, 'T1')
  expect(() => refuseWithdrawal(paid)).toThrow('已变化')
  // Paying clears the frozen amount but leaves the balance, as the money left the wallet when the
  // withdrawal was filed.
  expect(amounts()).toEqual(['699.50', '0.00', 69950])

  const refused = fileWithdrawal(owner, { ...toAlipay, amount: '200' })
  refuseWithdrawal(refused, '户名不一致')
  expect(() => refuseWithdrawal(refused)).toThrow('已变化')
  expect(amounts()).toEqual(['699.50', '0.00', 69950])
  // The wages, the two withdrawals and the returned 200. Paying the first withdrawal added no
  // entry.
  expect(ledgerOf(owner).map(({ type }) => type)).toEqual([1, 3, 3, 6])
})

test.each([
  [{ amount: '99.99' }, '最低提现金额为100元'],
  [{ amount: '1000.01' }, '余额不足'],
  [{ amount: 'NaN' }, '金额不正确'],
  [{ amount: '-100' }, '最低提现金额为100元'],
  [{ payee_account: '' }, '请输入支付宝账号'],
  [{ transfer_channel: 'bank' as const, bank_card_id: '8001' }, '已解绑'],
])('%j is refused: %s', (changed, says) => {
  const owner = rich()
  // The base amount of 100 is acceptable, so each row fails because of its own change. The amounts
  // 99.99 and 1000.01 are one cent beyond the limits.
  expect(() => fileWithdrawal(owner, { ...toAlipay, amount: '100', ...changed })).toThrow(says)
  expect([balanceText(owner), frozenText(owner)]).toEqual(['1000.00', '0.00'])
})

// Each exact fee ends in half a cent (0.615, 0.735 and 1.265) and must round up. In floating
// point, 110 * 1.15 falls just below 126.5, so plain rounding would give 1.26 in the last case.
test.each([
  [0.6, '102.5', '0.62'],
  [0.7, '105', '0.74'],
  [1.15, '110', '1.27'],
])('at %s per cent, the fee for a withdrawal of ¥%s is ¥%s', (rate, amount, fee) => {
  terms.fee_rate = rate
  expect(fileWithdrawal(rich(), { ...toAlipay, amount }).fee).toBe(fee)
})

test('nobody can withdraw during a pause, or what they earned today; the same amount can be withdrawn twice', () => {
  const owner = rich()
  const file = () => fileWithdrawal(owner, { ...toAlipay, amount: '400' })
  terms.pause = '系统升级'
  expect(file).toThrow('系统升级')
  terms.pause = ''
  file()
  file()
  earn(owner, '300', '零工结算')
  // Two withdrawals of 400 leave 200, and the 300 just earned raises the balance to 500 but can't
  // be withdrawn yet.
  expect([balanceText(owner), withdrawableText(owner)]).toEqual(['500.00', '200.00'])
  expect(file).toThrow('余额不足')
  // One second more than the 86400 that earn holds gig pay back.
  setClock(new Date((seconds() + 86401) * 1000))
  expect(withdrawableText(owner)).toBe('500.00')
})

test('wages go to the first card until another is the default, and again when that one is removed', () => {
  const owner = rich()
  const [first, second] = ['6217 0012 1002 4456 217', '6222021116001238804'].map((card_no) =>
    bindBankCard(owner, { card_holder: ' 王小明 ', card_no, bank_name: '建设银行' }),
  )
  expect([first!.card_holder, defaultCardOf(owner)]).toEqual(['王小明', first])
  // Binding the same card again returns the existing object and not a second one.
  expect(bindBankCard(owner, { ...first! })).toBe(first)
  makeDefault(second!)
  expect([first!.isDefault, defaultCardOf(owner)]).toEqual([false, second])
  unbindBankCard(second!)
  // The first card takes over again without another call to makeDefault.
  expect(defaultCardOf(owner)).toBe(first)
})
