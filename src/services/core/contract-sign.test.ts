/*
 * Pins the company screen that a contract record leads to, together with the ids that its query
 * carries.
 */
import { expect, test } from 'vitest'
import { contractTarget } from './contract-sign'

// An id of '0' counts as no contract, so the last row's query has no `contract_id`.
test.each([
  [{ contract_id: 9, sign_type: 1, status: 0, employment_id: 4 }, 'contract_create', { employment_id: 4, contract_id: 9 }],
  [{ contract_id: 9, sign_type: 1, status: 1, employment_id: 4 }, 'contract_detail', { id: 9 }],
  [{ contract_id: 9, sign_type: 2 }, 'contract_detail', { id: 9 }],
  [{ contract_id: '0', employment_id: 4 }, 'contract_create', { employment_id: 4 }],
])('a contract %o goes on at %s', (contract, screen, query) =>
  expect(contractTarget(contract)).toEqual({ route: `pages/company/${screen}`, query }),
)

test('a record without contract and employment leads nowhere', () => expect(contractTarget({})).toBeUndefined())
