/*
 * Covers the form check and the display texts of bank cards. The first table lays changes over a
 * valid draft, the second builds cards from only the fields that matter.
 */
import { expect, test } from 'vitest'
import { cardRefusal, groupCardNo, last4Of, maskedNo, newCard, type CardRules } from './bank-cards'

const rules = {
  holder: ['', '', '持卡人'],
  number: ['', '', '卡号'],
  bank: ['', '', '开户行'],
  least: 15,
} as Partial<CardRules> as CardRules
/**
 * The number has exactly 15 digits without its blanks, which just meets `least`.
 */
const whole = { card_holder: '陈晓雨', card_no: '6217 0012 1002 445', bank_name: '建设银行' }

// In the second row both name and number are bad, and the name is reported. `6217  0012  1002` has
// 16 characters but only 12 digits, so blanks must not count.
test.each([
  [{}, undefined],
  [{ card_holder: '  ', card_no: '1' }, '持卡人'],
  [{ card_no: '' }, '卡号'],
  [{ card_no: '6217 0012 1002 44' }, '卡号'],
  [{ card_no: '6217  0012  1002' }, '卡号'],
  [{ bank_name: ' ' }, '开户行'],
])('with %j the error is %s', (changed, says) =>
  expect(cardRefusal({ ...newCard(), ...whole, ...changed }, rules)?.text).toBe(says),
)

test.each([
  [{ card_no_masked: '6217 **** 6217', card_no: '1' }, '6217 **** 6217', '1'],
  [{ card_no: '62170012' }, '62170012', '0012'],
  [{ card_no_last4: '6217' }, '**** **** **** 6217', '6217'],
  [{}, '**** **** **** ****', '****'],
])('%j is shown as %s', (card, masked, last4) =>
  expect([maskedNo({ id: 1, ...card }), last4Of({ id: 1, ...card })]).toEqual([masked, last4]),
)

test('a card number is shown in groups of four digits', () => {
  expect(['6217001210024456217', ' 6217 0012', ''].map(groupCardNo)).toEqual(['6217 0012 1002 4456 217', '6217 0012', ''])
})
