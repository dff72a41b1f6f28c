// @vitest-environment node
import { expect, test } from 'vitest'
import { fetch } from './index.ts'
import { addAccount } from './records/accounts.ts'
import { addCompany } from './records/companies.ts'
import { isQualified, submitPapers } from './records/human-resources.ts'

test('what one page has decided, another one that is still open does not decide again', async () => {
  const company = addCompany(addAccount({ group_id: 2, mobile: '13900000900' }))
  submitPapers(company, { license_image: 'a', dispatch_license_image: 'b' })
  const decide = async (decision: string) => {
    const address = `http://localhost/operator/hr-papers/13900000900/${decision}`
    const reply = await fetch(new Request(address, { method: 'POST' }))
    return [reply.status, reply.headers.get('location') ?? (await reply.text())]
  }
  expect(await decide('approve')).toEqual([303, '/operator#hr-papers'])
  expect(await decide('refuse')).toEqual([409, '该事项已处理，请刷新'])
  expect(isQualified(company)).toBe(true)
})
