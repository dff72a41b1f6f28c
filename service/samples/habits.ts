/** What they have kept, looked at and said about each other. */
import type { Account } from '../records/accounts.ts'
import { daysAgo } from '../records/clock.ts'
import type { Interview } from '../records/interviews.ts'
import { jobs } from '../records/jobs.ts'
import { noteView, toggleFavourite } from '../records/marks.ts'
import { resumeOf } from '../records/resumes.ts'
import { decideReview, writeReview } from '../records/reviews.ts'
import { chen, company, job, person, yuncang } from './cast.ts'
import { failed, staff } from './hiring.ts'

/**
 * Adds favourites, views and reviews to people, companies and jobs that exist already. The imports
 * run first, so the cast and the hiring are complete before these lines look anything up. Reviews
 * are written and approved in one go, which makes them visible and notifies the account they are
 * about.
 */
const hers = [job('金湖电子', '人事专员'), job('光华新能源', '电工'), company('洪泽湖食品'), company('金湖电子')]
for (const record of hers) toggleFavourite(chen, record)
// Half a day lies between views: the first is dated now, the fourth 1.5 days ago, and the jobs
// follow from 2 days on.
for (const [i, record] of [...hers, ...jobs.slice(4, 12)].entries()) daysAgo(i / 2, () => noteView(chen, record))
for (const [i, name] of ['云仓物流', '洪泽湖食品', '运河酒店'].entries())
  daysAgo(i + 1, () => noteView(company(name).owner, resumeOf(chen)))

for (const name of ['赵敏', '杨浩然']) toggleFavourite(yuncang.owner, resumeOf(person(name)))
for (const name of ['朱建军', '赵敏', '曹玲', '何静']) daysAgo(1, () => noteView(yuncang.owner, resumeOf(person(name))))

const HIRED = 4
type Scores = [number, number, number]
type Said = [days: number, scores: Scores, tags: string, content: string]
/** Whoever was hired speaks of the job, all others of the interview. */
function review({ id, job, resume, status }: Interview, [days, scores, tags, content]: Said): void {
  const about: Account = job.company.owner
  // The id has to match the kind, because `writeReview` refuses a second review by the same author
  // for the same pair. `as const` keeps the kind a literal type.
  const [source_type, relation_id] = status === HIRED ? (['job', job.id] as const) : (['interview', id] as const)
  const said = { source_type, relation_id, scores, tags, content }
  daysAgo(days, () => decideReview(writeReview(resume.owner, about, said), true))
}
// Relies on the order of `staff` and on an interview being there; without one, reading its fields
// would throw.
review(staff[0]!.interview!, [190, [5, 4, 4], '准时发薪,管理规范', '工资每月十号准时到账，叉车保养得也好。'])
review(staff[1]!.interview!, [30, [4, 5, 4], '同事友善', '线路安排合理，出车补贴写得清清楚楚。'])
review(failed, [5, [4, 4, 3], '环境整洁', '面试流程清楚，当天就给了答复。'])
