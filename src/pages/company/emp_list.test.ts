/*
 * Checks what the employee list offers for each employment: the next buttons or waiting text, how
 * the contract is signed, and the grouping by department. Inputs are bare objects cast to
 * Employment, and codes come both as numbers and as numeric strings, since the functions must read
 * either.
 */
import { expect, test } from 'vitest'
import type { Employment } from '@/api'
import { contractSignTypeText, groupsOf, nextOf } from './emp_list'

const employee = (fields: object) => ({ id: 1, ...fields }) as unknown as Employment

// The third value is left out for employments past onboarding, where mayCancel must be undefined
// rather than false. The unknown sub_status "news" yields no step but can still be cancelled.
test.each<[object, string[], boolean?]>([
  [{ status: 0, sub_status: 'waiting_onboard' }, ['办理入职'], true],
  [{ status: '0', sub_status: 'waiting_accept' }, ['待员工确认'], true],
  [{ status: 0, sub_status: 'ready_confirm', contract_signed: 1 }, ['确认入职'], false],
  [{ status: 0, sub_status: 'waiting_contract', sign_type: 1 }, ['签署合同'], true],
  [{ status: 0, sub_status: 'waiting_contract', pending_contract_sign_type: '2' }, ['确认入职'], true],
  [{ status: 0, sub_status: 'waiting_company_sign' }, ['签署合同'], true],
  [{ status: 0, sub_status: 'waiting_employee_sign', contract_signed: '0' }, ['待员工签署合同'], true],
  [{ status: 0, sub_status: 'activating', sub_status_text: '生效中' }, ['生效中'], true],
  [{ status: 0, sub_status: 'pending_audit' }, ['待审核'], true],
  [{ status: 0, sub_status: 'news' }, [], true],
  [{ status: '1' }, ['办理离职']],
  [{ status: 2 }, ['转正', '办理离职']],
  [{ status: 3 }, []],
  [{ status: 4 }, []],
  [{ status: 5 }, []],
])('%j: %j', (fields, texts, mayCancel) => {
  // Waiting text and button names are folded into one list, with the waiting text first, so a
  // single array describes either outcome.
  const next = nextOf(employee(fields))
  const steps = next.steps?.map(([name]) => name) ?? []
  expect([next.waitingText ? [next.waitingText, ...steps] : steps, next.mayCancel]).toEqual([texts, mayCancel])
})

test.each([
  [{ contract_sign_type: 0, pending_contract_sign_type: '2', sign_type: 1 }, '线下签署'],
  [{ sign_type: 1 }, '线上签署'],
  [{ contract_signed: 1 }, '已签署'],
  [{ contract_signed: '0', sign_type: 3 }, '未选择'],
])('how the contract is signed: %j, %s', (fields, text) => {
  expect(contractSignTypeText(employee(fields))).toBe(text)
})

test('each department is one group, at the position of its first employee', () => {
  // The first and third employee name the same department through different fields and must meet
  // in one group; the second has none and gets the fallback name.
  const places = [{ department: { name: '仓储部' } }, {}, { department_name: '仓储部' }].map(employee)
  expect(groupsOf(places).map(([name, members]) => [name, members.length])).toEqual([
    ['仓储部', 2],
    ['未设置部门', 1],
  ])
})
