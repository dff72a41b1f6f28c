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
