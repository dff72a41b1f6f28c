/*
 * Simulates reloads by calling the function from `refill` repeatedly on one form, with edits in
 * between. The order of the calls matters, because each is compared with the values remembered
 * from the one before.
 */
import { expect, test } from 'vitest'
import { refill } from './refill'

test('a reloaded record keeps what the user has typed since', () => {
  const form = { name: '', mobile: '', bank: '' }
  const take = refill(form)
  take({ name: '王小明', mobile: '13800000001', bank: null })
  expect(form).toEqual({ name: '王小明', mobile: '13800000001', bank: '' })
  // This differs from the last record's number, so the next record updates only the name.
  form.mobile = '139'
  take({ name: '王晓明', mobile: '13800000002' })
  expect(form).toEqual({ name: '王晓明', mobile: '139', bank: '' })
})

test('a list that the user has replaced by an equal one counts as unchanged, but not one changed in place', () => {
  const form = { days: ['1', '2'], kinds: ['a'] }
  const take = refill(form)
  form.days = ['1', '2']
  // The remembered content is still that of `['a']`, so this change in place is noticed and kept.
  form.kinds.push('b')
  take({ days: ['1', '2', '3'], kinds: ['c'] })
  expect(form).toEqual({ days: ['1', '2', '3'], kinds: ['a', 'b'] })
})

test('values that the service stores in another form count as the user’s own, until somebody else changes them', () => {
  const form = { price: '', name: '', at: '1.10.2' }
  const take = refill(form)
  Object.assign(form, { price: '100', name: '分拣 ' })
  take({ price: '100.00', name: '分拣' })
  // '100' has the same content as the stored '100.00', so the new price replaces it. '1.10.2' and
  // '1.1.2' must not count as equal.
  take({ price: '995', name: '装箱', at: '1.1.2' })
  expect(form).toEqual({ price: '995', name: '装箱', at: '1.1.2' })
})
