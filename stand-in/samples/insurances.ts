/** Insurance policies of Yuncang's employees, in different statuses. */
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { dayAhead, daysAgo } from '../records/clock.ts'
import { employmentsAt } from '../records/employments.ts'
import { insure, products, storePictures } from '../records/insurances.ts'
import { byId } from '../records/lists.ts'
import { chen, person, yuncang } from './cast.ts'

/**
 * Chen comes from the cast directly, other people through person(). Employments that have ended
 * don't match, and without a match the result is undefined, which the loop below skips.
 */
const employmentOf = (name: string) =>
  employmentsAt(yuncang).find(
    ({ resume, status }) =>
      resume.owner === (name === '陈晓雨' ? chen : person(name)) &&
      isOneOf(status, EmploymentStatus.employed, EmploymentStatus.onProbation),
  )

/**
 * `from` and `to` count days from today, negative for the past.
 */
type Row = [name: string, type: string, from: number, to: number, product?: number, picture?: string]
const rows: Row[] = [
  ['陈晓雨', '3', -90, 275, undefined, 'policies/保险单.svg'],
  ['陈晓雨', '2', -65, 25, 3],
  ['陈晓雨', '1', 20, 385, 2],
  ['朱建军', '1', -100, 265, 2, 'policies/保险单.svg'],
  ['张志强', '2', 3, 95, 3],
  ['徐俊杰', '4', -65, -35],
]
for (const [i, [name, type, from, to, product, picture]] of rows.entries()) {
  const employment = employmentOf(name)
  if (!employment) continue
  // An insurance can't begin before the first day of work.
  const start_date = [dayAhead(from), employment.entry_date].sort()[1]!
  // Numbers follow the row index, so a skipped row leaves a gap: row 2 gets PA20260274.
  const term = { type, start_date, end_date: dayAhead(to), policy_no: `PA${20260000 + i * 137}` }
  // Creation is dated between 60 and 0.1 days ago: from -90 gives 60, while a cover that starts in
  // 20 days gives 0.1.
  const policy = daysAgo(Math.max(0.1, Math.min(60, -from)), () => insure(employment, term, byId(products, product)))
  if (picture) storePictures(policy, [picture])
}
