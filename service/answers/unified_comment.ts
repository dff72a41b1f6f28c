/*
 * Serves the reviews about one company or account to callers who need not be signed in. The target
 * is resolved to an account, its reviews are filtered by source and job, and the page asked for is
 * shaped for the screen.
 */
import type { Review as Shown } from '../../src/api/index.ts'
import { companies } from '../records/companies.ts'
import { accounts } from '../records/accounts.ts'
import { dateText } from '../records/clock.ts'
import { interviews } from '../records/interviews.ts'
import { jobs } from '../records/jobs.ts'
import { averageOf, reviewsAbout, type Review } from '../records/reviews.ts'
import { answer, find, page } from '../service.ts'
import type { Written } from '../written.ts'

/** The job in question, where the review names one. */
const jobIn = ({ source_type, relation_id }: Review) =>
  source_type === 'job'
    ? jobs.find(({ id }) => id === relation_id)
    : source_type === 'interview'
      ? interviews.find(({ id }) => id === relation_id)?.job
      : undefined

/**
 * The average goes out as a number with at most one decimal: 4.333 becomes 4.3, and 5 stays 5.
 */
const shown = (review: Review): Written<Shown> => {
  const { id, source_type, relation_id, scores, tags, content, status, by, createtime } = review
  const [score1, score2, score3] = scores
  return {
    ...{ id, source_type, relation_id, score1, score2, score3, tags, content, status },
    avg_score: Number(averageOf(review).toFixed(1)),
    reviewer_id: by.id,
    reviewer_name: by.nickname,
    reviewer_avatar: by.avatar,
    job_name: jobIn(review)?.job_name,
    createtime_text: dateText(createtime),
  }
}

answer('GET open', 'dedozoda.unified_comment/target_comments', ({ target_id, target_type, job_id, source_type, ...query }) => {
  const about = target_type === 'company' ? find(companies, target_id).owner : find(accounts, target_id)
  // An empty filter lets everything through. A job_id of "0" or one that is not a number counts as
  // empty too.
  const found = reviewsAbout(about).filter(
    (review) => (!source_type || review.source_type === source_type) && (!Number(job_id) || jobIn(review)?.id === Number(job_id)),
  )
  // The total counts all matches, not just those on this page.
  return { list: page(found, query).data.map(shown), total: found.length }
})
