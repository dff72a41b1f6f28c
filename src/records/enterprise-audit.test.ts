/*
 * Reads a user's audit status and the decision to enter the home screen together, so each row
 * fixes both results for the same user.
 */
import { expect, test } from 'vitest'
import type { Userinfo } from '@/api'
import { getAuditStatus, shouldEnterHomeAfterCompanyLogin } from './enterprise-audit'

const company = (rest: object) => ({ group_id: 2, ...rest }) as Userinfo

// A 0 in `company_audit_status` wins over the 1 in `group_model`, while an empty string gives way
// to it.
test.each([
  [undefined, 0, true],
  [company({ company_audit_status: 0, group_model: { audit_status: 1 } }), 0, false],
  [company({ company_audit_status: '', group_model: { audit_status: '1' } }), 1, true],
  [company({ company_role: 'recruiter' }), 0, true],
  [{ ...company({}), group_id: 1 }, 0, true],
] as [Userinfo | undefined, number, boolean][])(
  'the user %o has the status %i, and enters the home screen: %s',
  (user, status, goesHome) => expect([getAuditStatus(user), shouldEnterHomeAfterCompanyLogin(user)]).toEqual([status, goesHome]),
)
