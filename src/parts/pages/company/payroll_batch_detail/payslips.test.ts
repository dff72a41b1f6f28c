/*
 * Checks how payslips are paid, singly or together, and how an edited draft is calculated and
 * refused. Three sample payslips differ in employment type, which decides between a question about
 * an outside transfer and a payment made here. The draft tests then type numbers in various
 * notations into the fields.
 */
import { expect, test } from 'vitest'
import type { Payslip } from '@/api'
import { calcDrawerActual, draftOf, paymentOf, paymentOfAll, refusalOf } from './payslips'

const slip = (type: number, actual_amount: string, real_name = '王小明') =>
  ({ id: type, employment: { type }, actual_amount, real_name }) as unknown as Payslip
const [full, sent, other] = [slip(1, '5000.00'), slip(4, '300.10'), slip(3, '0.20')]

// Full-time staff count towards the people but not the amount, so the first row pays 300.10 for
// three. When nothing is left to pay here, the result is a question, even with no full-time
// employee.
test.each([
  [[full, full, sent], { desc: '批量发放 3 人（含全职2人线下标记）', amount: '300.10' }],
  [[sent, sent, other], { desc: '批量发放 3 人', amount: '600.40' }],
  [[full, full], { question: '确认已向 2 名全职员工线下转账发放工资？' }],
  [[slip(4, '0.00')], { question: '确认已向 0 名全职员工线下转账发放工资？' }],
])('several payslips are paid at once (%#)', (payslips, payment) => expect(paymentOfAll(payslips)).toEqual(payment))

test.each([
  [full, { question: '确认已向「王小明」线下转账 ¥5000.00？确认后员工将收到通知并确认收款。' }],
  [sent, { desc: '向「王小明」（派遣工）发放工资', amount: '300.10' }],
  [other, { desc: '向「王小明」发放工资', amount: '0.20' }],
])('a single payslip is paid (%#)', (payslip, payment) => expect(paymentOf(payslip)).toEqual(payment))

const item = (field_key: string, field_type: number, amount: string) => ({
  field_key,
  field_label: field_key,
  field_type,
  amount,
})
test('a draft is calculated in cents, and accepts several notations of numbers', () => {
  // Two of three days give 66.67 of the base 100; adding 10 and deducting 5 makes 71.67. The
  // stored net pay of 9 is no field and isn't added.
  const items = [item('base_salary', 1, '100'), item('bonus', 1, '10'), item('tax', 2, '5'), item('actual_amount', 1, '9')]
  const draft = draftOf({ id: 1, scheduled_days: 3, work_days: 2, items } as unknown as Payslip)
  expect(draft.fields.map(({ key, isAdded }) => [key, isAdded])).toEqual([
    ['bonus', true],
    ['tax', false],
  ])
  expect(calcDrawerActual(draft)).toEqual({ actualBase: '66.67', actualAmount: '71.67' })
  // All four notations mean 1200.50, so the net pay is 66.67 + 1200.50 - 5 = 1262.17.
  for (const typed of ['1,200.50', ' 1，200.50 ', '１２００．５', '1 200.5']) {
    draft.fields[0]!.value = typed
    expect(calcDrawerActual(draft).actualAmount).toBe('1262.17')
  }
  expect(draftOf({ id: 1 })).toMatchObject({ baseSalary: '0', scheduledDays: '22', workDays: '0', fields: [] })
})

test('a value that only begins like a number is refused', () => {
  const items = [item('base_salary', 1, '100'), item('bonus', 1, '10'), item('tax', 2, '')]
  const draft = draftOf({ id: 1, items } as unknown as Payslip)
  expect(refusalOf(draft)).toBeUndefined()
  // A separator must be followed by groups of exactly three digits; otherwise it stays in the text
  // and gives NaN. '-5' is a number, but a negative one.
  for (const typed of ['1,5', '1.200,50', '1,2000', '1,200,5', '80元', 'x', '-5']) {
    // From the second round on, the item changed below is invalid too, so this also shows that the
    // days are reported before the items.
    expect(refusalOf({ ...draft, workDays: typed })?.name, typed).toBe('workDays')
    draft.fields[1]!.value = typed
    expect(refusalOf(draft)?.name, typed).toBe('fields')
  }
})
