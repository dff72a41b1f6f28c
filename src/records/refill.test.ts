import { expect, test } from 'vitest'
import { refill } from './refill'

test('a reloaded record keeps what the user has typed since', () => {
  const form = { name: '', mobile: '', bank: '' }
  const take = refill(form)
  take({ name: '王小明', mobile: '13800000001', bank: null })
  expect(form).toEqual({ name: '王小明', mobile: '13800000001', bank: '' })
  form.mobile = '139'
  take({ name: '王晓明', mobile: '13800000002' })
  expect(form).toEqual({ name: '王晓明', mobile: '139', bank: '' })
})

test('a list that the user has replaced by an equal one counts as unchanged, but not one changed in place', () => {
  const form = { days: ['1', '2'], kinds: ['a'] }
  const take = refill(form)
  form.days = ['1', '2']
  form.kinds.push('b')
  take({ days: ['1', '2', '3'], kinds: ['c'] })
  expect(form).toEqual({ days: ['1', '2', '3'], kinds: ['a', 'b'] })
})

test('a reload says whether somebody else has changed the record, but not for the values that the user has saved', () => {
  const form = { name: '', kinds: [] as number[] }
  const take = refill(form)
  take({ name: '分拣', kinds: [1] })
  expect(take({ name: '分拣', kinds: [1] })).toBe(false)
  form.name = '装箱'
  expect(take({ name: '装箱', kinds: [1] })).toBe(false)
  expect(take({ name: '装箱', kinds: [2] })).toBe(true)
  expect(form).toEqual({ name: '装箱', kinds: [2] })
  form.name = '装车'
  // Both have changed the name: the user's own stays, once they know.
  expect([take({ name: '卸货' }), take({ name: '卸货' }), form.name]).toEqual([true, false, '装车'])
})

test('values that the service stores in another form are still the user’s own', () => {
  const form = { price: '', name: '', at: '1.10.2' }
  const take = refill(form)
  Object.assign(form, { price: '100', name: '分拣 ' })
  expect(take({ price: '100.00', name: '分拣' })).toBe(false)
  form.price = '99.5'
  expect(take({ price: '99.50' })).toBe(false)
  expect([take({ price: '995' }), take({ at: '1.1.2' })]).toEqual([true, true])
})
