/*
 * Checks the refusals, reading and payload of the certification form, and the lookup of a city
 * from an address. Each refusal case changes a few fields of one complete form and names the toast
 * that a given step must show. Another case reads a sparse stored record into a form, then derives
 * the signature and payload from it. The addresses are matched against a small tree of provinces.
 */
import { expect, test } from 'vitest'
import type { EnterpriseInfo, Province } from '@/api'
import { coreSignature, emptyForm, isForeignOperator, payloadOf, readForm, refusalOf, type CertForm } from './cert-form'
import { matchCity } from './match-city'

/**
 * Each refusal case also expects this form to pass its step unchanged, so a field emptied here
 * makes unrelated cases fail.
 */
const whole: CertForm = {
  ...emptyForm(),
  license_img: 'a.png',
  company_name: '甲',
  license_no: '91320800ma1abcde2x',
  personal_realname: '王五',
  city_id: 887,
  register_address: '路1号',
  company_type_id: 1,
  operator_name: '赵六',
  operator_identity_no: '32080119900101123x',
  operator_phone: '10000000000',
  business_address: '路2号',
  industry_category_id: 1,
  company_scale_id: 1,
  contact_person: '赵六',
  contact_phone: '0517',
  intro: '好',
}
const situation = { auditStatus: 0, authorizationRequired: false }

// The optional fourth element overrides the situation. The row without a city also lacks the
// address but expects the toast for the city, which fixes the order of those two checks.
test.each<[step: number, change: Partial<CertForm>, toast: string | undefined, situation?: Partial<typeof situation>]>([
  [1, { license_img: '' }, '请上传营业执照'],
  [1, { license_img: '', certification_method: 2 }, undefined],
  [2, { license_no: '9132080012345678' }, '请填写18位统一社会信用代码'],
  [2, { city_id: 0, register_address: '' }, '请选择所在城市'],
  [3, { operator_identity_no: '320801900101123' }, '请填写正确的经办人身份证号'],
  [3, {}, '请上传盖章授权书', { authorizationRequired: true }],
  [4, { contact_phone: '' }, '请填写联系电话'],
  [5, { intro: '' }, '请填写公司简介'],
  [5, { intro: '' }, undefined, { auditStatus: 1 }],
])('step %i with %o is refused with %s', (step, change, toast, other) => {
  expect(refusalOf(step, { ...whole, ...change }, { ...situation, ...other })?.text).toBe(toast)
  expect(refusalOf(step, whole, situation)).toBeUndefined()
})

test('without an operator the legal representative acts, which needs no authorisation letter', () => {
  // Holds awkward stored values on purpose: a gap between two commas, an id as text and a null
  // among the benefits.
  const record = {
    personal_realname: '王五',
    personal_identity_no: '1',
    environment_images: 'a.png,,b.png',
    city_id: '887',
    benefits: [null, { id: 4 }],
  }
  const form = readForm({ enterprise_info: record, user: { mobile: '138' } } as unknown as EnterpriseInfo)
  expect(form).toMatchObject({
    operator_name: '王五',
    operator_identity_no: '1',
    operator_phone: '138',
    city_id: 887,
    benefits: [{ id: 4 }],
  })
  // Spaces around the name don't turn the legal representative into a foreign operator.
  expect([isForeignOperator(form), isForeignOperator({ ...form, operator_name: ' 王五 ' })]).toEqual([false, false])
  expect(coreSignature(form)).not.toBe(coreSignature({ ...form, license_img: 'new.png' }))
  expect(payloadOf(form).environment_images).toBe('a.png,b.png')
})

const tree: Province[] = [
  { id: 4, name: '台湾省', children: null },
  { id: 1, name: '吉林省', children: [{ id: 11, name: '吉林市' }] },
  {
    id: 2,
    name: '江苏省',
    children: [
      { id: 21, name: '淮安市' },
      { id: 22, name: '苏州市' },
    ],
  },
  { id: 3, name: '新疆维吾尔自治区', children: [{ id: 31, name: '喀什地区' }] },
]
// 淮安清江浦区 names no province, so the cities of all provinces are searched; 淮安市 matches as 淮安, and
// its province is found through its children. A province alone gives no city.
test.each([
  ['江苏省 苏州市 工业园区', 22, '江苏省,苏州市'],
  ['淮安清江浦区', 21, '江苏省,淮安市'],
  ['新疆喀什', 31, '新疆维吾尔自治区,喀什地区'],
  ['江苏省', undefined, undefined],
  ['', undefined, undefined],
])('the address "%s" is in the city %s', (address, city_id, favAreaName) =>
  expect(matchCity(tree, address)).toEqual(city_id && { city_id, favAreaName }),
)
