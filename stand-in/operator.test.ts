// @vitest-environment node
import { expect, test } from 'vitest'
import { fetch } from './index.ts'
import { addAccount } from './records/accounts.ts'
import { addCompany, submitLetter } from './records/companies.ts'
import { askForDeletion, completeDeletion } from './records/deletions.ts'
import { isQualified, submitPapers } from './records/human-resources.ts'

/**
 * Placeholder values, enough for the papers to be submitted.
 */
const papers = { license_image: 'a', dispatch_license_image: 'b' }
/**
 * Posts to the operator route inside the process, without a body, so the decision gets an empty
 * text. Returns the status with the redirect target, or with the body if there is no redirect.
 */
async function decide(mobile: string, desk: string, decision: string) {
  const reply = await fetch(new Request(`http://localhost/operator/${desk}/${mobile}/${decision}`, { method: 'POST' }))
  return [reply.status, reply.headers.get('location') ?? (await reply.text())]
}
/**
 * What the route answers if the id isn't among the desk's current cases.
 */
const isOver = [409, '该事项已处理，请刷新']

test('a case that one operator page has decided can’t be decided again on another', async () => {
  // The tests share the records of one process, so each uses a phone number of its own.
  const company = addCompany(addAccount({ group_id: 2, mobile: '13900000900' }))
  submitPapers(company, papers)
  expect(await decide('13900000900', 'hr-papers', 'approve')).toEqual([303, '/operator#hr-papers'])
  expect(await decide('13900000900', 'hr-papers', 'refuse')).toEqual(isOver)
  // The late refusal must not undo the approval.
  expect(isQualified(company)).toBe(true)
})

test('open cases of a deleted company can’t be decided, not even if another company has its phone number', async () => {
  const company = addCompany(addAccount({ group_id: 2, mobile: '13900000901' }))
  submitPapers(company, papers)
  submitLetter(company, 'a')
  completeDeletion(askForDeletion(company.owner))
  // Takes over the number after the deletion, so a lookup by number alone would find this company
  // and decide the old one's case on it.
  addCompany(addAccount({ group_id: 2, mobile: '13900000901' }))
  expect([await decide('13900000901', 'hr-papers', 'approve'), await decide('13900000901', 'letters', 'approve')]).toEqual([
    isOver,
    isOver,
  ])
})

test('employing somebody without a valid phone number is refused with a reason', async () => {
  addCompany(addAccount({ group_id: 2, mobile: '13900000902' }))
  // The company is a valid case, so the request gets past the route's checks and is refused by the
  // decision itself.
  expect(await decide('13900000902', 'companies', 'employ')).toEqual([409, '请在说明栏填写已注册的个人手机号'])
})
