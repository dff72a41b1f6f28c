/*
 * Runs single rules through `errorsIn` on a form with one field, then checks that one value can
 * collect several errors.
 */
import { expect, test } from 'vitest'
import { errorsIn, type Rule } from './form-check'

// An empty text passes `email` and `max:2`, but `range:0,100` refuses it although `Number('')` is
// 0.
test.each<[rule: Rule, good: unknown[], bad: unknown[]]>([
  ['require', ['a', 0, ['x']], ['', ' ', null, undefined, []]],
  ['mobile', ['13800000000', 19912345678], ['12800000000', '1380000000', '']],
  ['idcard', ['32080119900101123X', '32080119900101123x'], ['3208011990010112', 'X20801199001011230', '']],
  ['email', ['a@b.cn', ''], ['a@b', 'a b@c.cn']],
  ['gt:0', ['0.01', 5], [0, '', undefined, '6,000', '50元']],
  ['egt:1', [1, '1.5'], [0.9, '']],
  ['in:1,2', [1, '2'], [3, '']],
  ['range:0,100', [0, '100'], [101, '-1', '', undefined]],
  ['length:4', ['1234', '四个汉字'], ['123', '12345', '']],
  ['length:3,20', ['abc', 'x'.repeat(20)], ['ab', 'x'.repeat(21)]],
  ['min:6', ['123456'], ['12345']],
  ['max:2', ['', '张三'], ['张三丰']],
])('the rule %s accepts valid values and refuses invalid ones', (rule, good, bad) => {
  // The rule's message is empty here, so validity is judged by the number of errors and not by
  // their text.
  const passes = (value: unknown) => !errorsIn({ value }, [{ name: 'value', rules: { [rule]: '' } }]).length
  // Both lists hold the misjudged values, so a failure names them.
  expect([good.filter((value) => !passes(value)), bad.filter(passes)]).toEqual([[], []])
})

// A failed rule doesn't stop the next one: the empty captcha breaks `require` and, with 0
// characters, `length:4` too.
test('errors are in the order of the rules', () => {
  const rules = { require: '请输入验证码', 'length:4': '请输入正确的验证码' }
  const refusals = errorsIn({ captcha: '' }, [{ name: 'captcha', rules }])
  expect(refusals.map(({ text }) => text)).toEqual(['请输入验证码', '请输入正确的验证码'])
})
