/*
 * Checks how the personal form and the extra questions together answer a contract's variables. A
 * variable is first matched to a kind of personal data by its label or key; those without a kind
 * become questions for the user. `refusalOf` then names the first gap, and `answersFor` collects
 * the answers from both sources by variable key.
 */
import { expect, test } from 'vitest'
import type { BankCard } from '@/api'
import { answerVar, buildDisplayEmployeeVars, employeeVar, getEmployeeVarKind } from '@/records/employee-vars'
import { answersFor, newForm, prefilled, refusalOf } from './personal-form'

const variable = (var_key: string, var_label: string, rest: object = {}) => employeeVar({ var_key, var_label, ...rest })

test.each([
  ['紧急联系人 电话', 'a', 'emergency_phone'],
  ['手机', 'emergency_phone', 'emergency_phone'],
  ['劳动者', 'a', 'realname'],
  ['劳动者姓名', 'a', ''],
  ['户名', 'bank_account_name', 'bank_holder'],
  ['工资卡号', 'a', 'bank_card'],
  ['签订日期', 'a', 'sign_date'],
  ['现居住地', 'EMP_ADDRESS', 'address'],
])('"%s" (%s) is answered by %s', (var_label, var_key, kind) => {
  expect(getEmployeeVarKind({ var_label, var_key })).toBe(kind)
})

/**
 * The names, card number and signing date have a kind and so raise no question. The two places
 * differ only in their final digit, one of them full-width, and the three parts of the birth date
 * share a group.
 */
const vars = [
  variable('staffname', '员工姓名', { is_required: 1 }),
  variable('place1', '工作地点1'),
  variable('place2', '工作地点２', { is_required: '1' }),
  ...['year', 'month', 'day'].map((part) => variable(`born_${part}`, '出生日期', { var_sub_type: part, var_group: '出生日期' })),
  variable('insured', '已参保', { var_type: 'check' }),
  variable('since', '参保年份', { var_type: 'select', var_options: ['2025', '2026'], show_when: 'insured:√', is_required: 1 }),
  variable('card', '银行卡号', { is_required: 1 }),
  variable('signed', '签署日期', { is_required: 1 }),
]
const form = () => ({
  ...newForm(),
  realname: '陈晓雨',
  phone: '13800000001',
  id_card: '32080119990511400x',
  card_no: '6222 0000 1111',
  bank_name: '中国银行',
})

test('one question answers all duplicate variables, or all parts of a date; some questions depend on the answer to another', () => {
  // The questions are built anew on each call, because an answer is stored in `vars` and can
  // reveal a further question.
  const questions = () => buildDisplayEmployeeVars(vars)
  const answer = (label: string, value: string) =>
    answerVar(
      questions().find((one) => one.label === label)!,
      value,
    )
  // The place is required because one of its two variables is. The year of insurance is missing
  // until its condition `insured:√` holds, and an unticked box already counts as answered with ×.
  expect(questions().map(({ label, required, value }) => [label, required, value])).toEqual([
    ['工作地点', true, ''],
    ['出生日期', false, ''],
    ['已参保', false, '×'],
  ])
  expect(refusalOf(form(), vars, questions())).toEqual({ name: 'place1', text: '请填写工作地点' })
  answer('工作地点', '淮安')
  answer('出生日期', '1999-05-11')
  answer('已参保', '√')
  expect(refusalOf(form(), vars, questions())?.text).toBe('请填写参保年份')
  answer('参保年份', '2026')
  expect(refusalOf(form(), vars, questions())).toBeUndefined()
  // The date 1999-05-11 is split into parts without leading zeros. The signing date gets no
  // answer, so its key is absent.
  expect(answersFor(vars, questions(), form())).toEqual({
    staffname: '陈晓雨',
    place1: '淮安',
    place2: '淮安',
    born_year: '1999',
    born_month: '5',
    born_day: '11',
    insured: '√',
    since: '2026',
    card: '6222 0000 1111',
  })
  // With a stored card the number is left out of the answers.
  const bound = { id: 1, card_holder: '陈晓雨', bank_name: '建设银行' } as BankCard
  expect(answersFor(vars, questions(), form(), bound)).not.toHaveProperty('card')
})

// The identity number here has 16 characters and the card number 7 digits, one fewer than the
// minimum of 8.
test.each([
  [{ realname: '' }, 'realname', '请输入姓名'],
  [{ phone: '' }, 'phone', '请输入手机号'],
  [{ id_card: '3208011999051140' }, 'id_card', '请输入正确的18位身份证号'],
  [{ cert_type: 'other', other_cert_name: '护照' }, 'other_cert_no', '请填写其他证件名称和证件号'],
  [{ card_no: '1234 567' }, 'card_no', '请输入正确的银行卡号'],
  [{ bank_name: '' }, 'bank_name', '请填写开户行'],
])('%j is refused: %s', (fields, name, text) => {
  expect(refusalOf({ ...form(), ...fields }, [], [])).toEqual({ name, text })
})

test('another certificate takes the place of the identity card', () => {
  const asked = [variable('idcard', '身份证号', { is_required: 1 }), variable('certno', '其他证件号', { is_required: 1 })]
  // `prefilled` returns a complete form whose blanks replace the values of `form()`, so the bank
  // data has to be set after it.
  const other = {
    ...form(),
    ...prefilled({ realname: '安娜', phone: '1', other_cert_no: 'E1' }),
    card_no: '62220000',
    bank_name: '甲',
  }
  expect([other.cert_type, answersFor(asked, [], other)]).toEqual(['other', { certno: 'E1' }])
  // The required identity number doesn't block the form, since the other certificate was chosen.
  expect(refusalOf({ ...other, other_cert_name: '护照' }, asked, [])).toBeUndefined()
})

test('a variable without a key or a label breaks nothing', () => {
  const nameless = employeeVar({ value: '1' } as never)
  expect([getEmployeeVarKind(nameless), buildDisplayEmployeeVars([nameless]).length]).toEqual(['', 1])
})
