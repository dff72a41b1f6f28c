/*
 * Checks how the status and stage of a verification combine, and how names are masked.
 */
import { expect, test } from 'vitest'
import { isManualReview, maskName, realnameAuthStatus } from './auth-info'

// Status 2 with the stage INIT becomes 4. Without a stage, a picture of the ID card is enough to
// mean a review by staff.
test.each<[object, status: number, isManual: boolean]>([
  [{}, 0, false],
  [{ status: '1' }, 1, false],
  [{ status: 2, auth_status: 'manual' }, 2, true],
  [{ status: 2, info: { auth_status: 'INIT' } }, 4, false],
  [{ status: 2, info: { id_card_back: 'a.png' } }, 2, true],
  [{ status: 3, auth_status: 'FAIL' }, 3, false],
])('the verification %o has the status %i, and is reviewed by staff: %s', (record, status, isManual) =>
  expect([realnameAuthStatus(record), isManualReview(record)]).toEqual([status, isManual]),
)

test('a masked name keeps its first character', () =>
  expect(['陈', '陈晓雨', '𬀩明', undefined].map((name) => maskName(name))).toEqual(['陈', '陈**', '𬀩*', '']))
