/*
 * Checks which contracts count as signed online, which have a file to preview, and which status an
 * insurance shows. Codes occur both as numbers and as texts, because the rules must accept either.
 */
import { expect, test } from 'vitest'
import type { Contract, Employment, EmploymentInsurance } from '@/api'
import * as rules from './employee-papers'

// A file counts only if it fits the kind of contract: an uploaded picture does nothing for an
// online one, nor a flow id for a paper one.
test.each([
  [{ sign_type: 1 }, true, false],
  [{ sign_type: 1, offline_file: 'a.jpg' }, true, false],
  [{ esign_flow_id: 'f' }, true, true],
  [{ sign_type: '2', esign_flow_id: 'f' }, false, false],
  [{ sign_type: 2, offline_file: 'a.jpg' }, false, true],
])('the contract %j is signed online: %s, has a file to preview: %s', (fields, isOnline, canPreview) => {
  expect([rules.isSignedOnline(fields as unknown as Contract), rules.canPreviewContract(fields as unknown as Contract)]).toEqual([
    isOnline,
    canPreview,
  ])
})

// The last two cases share a refused review; only the dispatched employee sees it.
test.each([
  [{ status: 1 }, { status: 3, status_text: '生效' }, '已退保'],
  [{ status: 3 }, { status: '1', status_text: '生效' }, '已退保'],
  [{ status: 1, type: 4 }, { status: 0, audit_status: 1 }, '保险待审核'],
  [{ status: 1, type: 4 }, { status: 0, audit_status: '3' }, '审核未通过'],
  [{ status: 1 }, { status: 0, audit_status: 3, status_text: '待生效' }, '待生效'],
])('for %j an insurance %j reads %s', (one, insurance, text) => {
  expect(rules.insuranceStatus(one as unknown as Employment, insurance as unknown as EmploymentInsurance)).toBe(text)
})
