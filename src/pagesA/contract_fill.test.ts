/*
 * Checks how contract variables are grouped into rows for display, and how an answer to a row gets
 * back into its variables.
 */
import { expect, test } from 'vitest'
import { answerVar, employeeVar } from '@/records/employee-vars'
import { displayVars, missingIn } from './contract_fill'

const row = (var_key: string, fields: object) => employeeVar({ var_key, var_label: var_key, ...fields })
const part = (name: string, value = '') =>
  row(name, { var_sub_type: name, var_group: '婚育日期', is_required: 1, value, var_label: `日期${name}` })
const illness = (name: string) => row(name, { var_type: 'check', var_group: '健康状况' })

test('the parts of a date share one row, and so do all illnesses', () => {
  const variables = [
    illness('心脏病'),
    row('近3年的爱好', {}),
    part('year', '2020'),
    part('month', '3'),
    illness('高血压'),
    part('day'),
  ]
  // Six variables make three rows, in the order in which the first member of each appears.
  const [health, hobby, date] = displayVars(variables)
  expect(health!.sources.map(({ var_label, value }) => [var_label, value])).toEqual([
    ['心脏病', '×'],
    ['高血压', '×'],
  ])
  expect([hobby!.label, date!.type, date!.value, date!.required]).toEqual(['近3年的爱好', 'date', '', true])
  // The text names the day, which is missing, but `name` points to the first part of the date.
  expect(missingIn(variables)).toEqual({ name: 'year', text: '请填写日期day' })
  answerVar(date!, '2021-04-05')
  // The answer is split among the three parts, without leading zeros. The × belongs to the illness
  // between them, which stays untouched.
  expect(variables.slice(2).map(({ value }) => value)).toEqual(['2021', '4', '×', '5'])
  expect(missingIn(variables)).toBeUndefined()
})
