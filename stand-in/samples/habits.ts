/** Sample favourites, viewed records and reviews. */
import type { ReviewSource } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { JobStatus } from '../../src/records/codes/hiring.ts'
import { ReviewStatus } from '../../src/records/codes/public.ts'
import type { Account } from '../records/accounts.ts'
import { applicationsAt } from '../records/applications.ts'
import { daysAgo } from '../records/clock.ts'
import { jobs } from '../records/jobs.ts'
import { noteView, toggleFavourite } from '../records/marks.ts'
import { resumeOf } from '../records/resumes.ts'
import { decideReview, waitingFor, writeReview, type Review } from '../records/reviews.ts'
import { chen, company, job, person, yuncang } from './cast.ts'

/**
 * Records favourites, views and reviews through the same operations that the records offer, most
 * of them at a moment in the past. The reviews answer relations such as jobs, interviews and
 * resignations, which must exist already. The gig samples import addReview, so the statements here
 * have run before those begin.
 */
const chensFavourites = [job('金湖电子', '人事专员'), job('光华新能源', '电工'), company('洪泽湖食品'), company('金湖电子')]
for (const record of chensFavourites) toggleFavourite(chen, record)
// Spaces the views half a day apart, with the first favourite viewed just now and the twelfth
// record 5.5 days ago.
for (const [i, record] of [...chensFavourites, ...jobs.slice(4, 12)].entries()) daysAgo(i / 2, () => noteView(chen, record))
for (const [i, name] of ['云仓物流', '洪泽湖食品', '运河酒店'].entries())
  daysAgo(i + 1, () => noteView(company(name).owner, resumeOf(chen)))

for (const name of ['赵敏', '杨浩然']) toggleFavourite(yuncang.owner, resumeOf(person(name)))
for (const name of ['朱建军', '赵敏', '曹玲', '何静']) daysAgo(1, () => noteView(yuncang.owner, resumeOf(person(name))))

for (const [i, somebody] of [chen, person('赵敏'), person('何静'), person('曹玲')].entries())
  daysAgo(i / 2, () => noteView(somebody, yuncang))

/** Jobs have many more views than applicants. */
for (const job of jobs.filter(({ status }) => isOneOf(status, JobStatus.recruiting, JobStatus.off))) {
  const applicants = applicationsAt(job.company).filter((application) => application.job === job).length
  // A number from 20 to 89 that depends on the id, plus 13 views for each applicant: three
  // applicants and id 10 give 20 + 39 + 290 % 70 = 69.
  job.view_num = 20 + applicants * 13 + ((job.id * 29) % 70)
}

/**
 * A tuple keeps the calls short. The tags are one string joined by commas, and a review without a
 * status ends up shown.
 */
type Said = [days: number, scores: Review['scores'], tags: string, content: string, status?: Review['status']]
/** Writes one of the reviews that `by` has still to write about `whom`. */
export function addReview(
  by: Account,
  source_type: ReviewSource,
  whom: Account,
  [days, scores, tags, content, status = ReviewStatus.shown]: Said,
): void {
  // The relation is found by the account reviewed and the kind of source, and the first match is
  // taken. If nothing is waiting, the destructuring throws and loading stops.
  const { relation_id } = waitingFor(by).find(({ about, ...relation }) => about === whom && relation.source_type === source_type)!
  const written = daysAgo(days, () => writeReview(by, { source_type, relation_id, scores, tags, content }))
  // A review under review is left undecided; otherwise it is approved for the status shown and
  // refused for others.
  if (status !== ReviewStatus.underReview) daysAgo(days, () => decideReview(written, status === ReviewStatus.shown))
}
const { owner } = yuncang
const [keeper, driver] = [person('朱建军'), person('张志强')]
addReview(keeper, 'job', owner, [190, [5, 4, 4], '准时发薪,管理规范', '工资每月十号准时到账，叉车保养得也好。'])
addReview(driver, 'job', owner, [30, [4, 5, 4], '同事友善', '线路安排合理，出车补贴写得清清楚楚。'])
addReview(person('高峰'), 'resignation', owner, [8, [4, 4, 3], '环境好,制度完善', '离职手续办得很快，工资当月结清。'])
// Both sides of one resignation can write: the employer here, 9 days ago, and the employee a day
// later.
addReview(owner, 'resignation', person('高峰'), [9, [5, 5, 4], '认真负责,准时', '分拣又快又准，欢迎再来。'])
addReview(owner, 'resignation', person('马红梅'), [0.5, [4, 5, 5], '有耐心', '同事都愿意和她搭班。', 0])

const [hotel, cleaners] = [company('运河酒店').owner, company('安澜保洁').owner]
addReview(chen, 'interview', hotel, [5, [4, 4, 3], '环境整洁', '面试流程清楚，当天就给了答复。'])
addReview(chen, 'interview', cleaners, [20, [2, 3, 2], '', '加微信可以内推，名额有限！', 2])
addReview(chen, 'job', owner, [0.2, [5, 4, 4], '环境好,有发展', '排班提前一周出，夜班补贴每次都按时到账。', 0])
addReview(cleaners, 'resignation', chen, [18, [5, 4, 5], '沟通顺畅,认真负责', '客户都夸她耐心，交接也做得细。'])
