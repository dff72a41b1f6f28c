/*
 * Collects reviews between accounts and shows them to their writer, their subject and the public.
 * A new review is checked for its scores here and stored by `writeReview`; the lists select from
 * the stored reviews and pass them through `shownReview`, which needs the request's origin for
 * picture addresses. Who may see a review depends on the list: writers get all of their own, while
 * the other side of a relation gets only approved ones.
 */
import type { Review as Shown } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { ReviewStatus } from '../../src/records/codes/public.ts'
import { pictureAt } from '../outside/pictures.ts'
import { accounts, type Account } from '../records/accounts.ts'
import { dateText } from '../records/clock.ts'
import { companies } from '../records/companies.ts'
import { interviews } from '../records/interviews.ts'
import { jobs } from '../records/jobs.ts'
import { byId } from '../records/lists.ts'
import { averageOf, reviews, reviewsAbout, waitingFor, writeReview, type Review } from '../records/reviews.ts'
import { shownUser } from '../records/talks.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page, type Caller } from '../service.ts'
import type { Written } from '../written.ts'

const statusTexts = { [ReviewStatus.underReview]: '审核中', [ReviewStatus.shown]: '已展示', [ReviewStatus.refused]: '未通过' }

/** The job that a review is about, if it is about a job or an interview. */
const jobIn = ({ source_type, relation_id }: Review) =>
  source_type === 'job' ? byId(jobs, relation_id) : source_type === 'interview' ? byId(interviews, relation_id)?.job : undefined

/**
 * Shared by the pending list and the shown reviews, so that both describe the reviewed account
 * with the same fields.
 */
const targetOf = (about: Account) => {
  const { display_name, avatar } = shownUser(about)
  return { target_name: display_name, target_avatar: avatar }
}
/** The reviewer, without name and picture if they are anonymous. */
const reviewerOf = ({ by, is_anonymous }: Review) => {
  const { id, nickname, display_name, avatar } = shownUser(by)
  if (is_anonymous) return { reviewer_id: id }
  // A company appears under its display name, a person under their nickname.
  return { reviewer_id: id, reviewer_name: by.group_id === Group.company ? display_name : nickname, reviewer_avatar: avatar }
}

/**
 * Takes the caller first and returns a function of one review, so that it can be passed straight
 * to `map`.
 */
export const shownReview =
  ({ origin }: Pick<Caller, 'origin'>) =>
  (review: Review): Written<Shown> => {
    // The average is cut to one decimal and turned back into a number: 4.666 becomes 4.7, and 4
    // stays 4 and not "4.0". Empty `images` is tested before the split, because splitting empty
    // text would give a list with one empty path.
    const { id, source_type, relation_id, employment_type, scores, tags, content, images, status } = review
    const [score1, score2, score3] = scores
    return {
      id,
      source_type,
      relation_id,
      employment_type,
      score1,
      score2,
      score3,
      tags,
      content,
      status,
      ...targetOf(review.about),
      ...reviewerOf(review),
      avg_score: Number(averageOf(review).toFixed(1)),
      images_arr: images ? images.split(',').map((path) => pictureAt(origin, path)) : [],
      is_anonymous: Number(!!review.is_anonymous),
      status_text: statusTexts[status],
      job_name: jobIn(review)?.job_name,
      createtime_text: dateText(review.createtime),
    }
  }
const pageOf = (found: Review[], query: { page?: string; pagesize?: string }, caller: Pick<Caller, 'origin'>) => {
  // Pages the reviews first, so that only those on the requested page are converted.
  const { data, last_page } = page(found, query)
  return { list: data.map(shownReview(caller)), last_page }
}

answer('ASK', 'dedozoda.unified_comment/pending_list', (_, { me }) => ({
  list: waitingFor(me).map(({ about, source_type, relation_id, employment_type, description, createtime }) => ({
    source_type,
    relation_id,
    employment_type,
    description,
    createtime,
    ...targetOf(about),
  })),
}))

/**
 * A missing score becomes NaN and an empty one 0, so both fail here, as do 4.5 and 6.
 */
const isScore = (score: number) => Number.isInteger(score) && score >= 1 && score <= 5
answer('POST', 'dedozoda.unified_comment/add_comment', (form, caller) => {
  const { source_type, relation_id, tags, content, images, company_id } = form
  const scores: Review['scores'] = [Number(form.score1), Number(form.score2), Number(form.score3)]
  // All three scores are required, and they are checked before anything is stored.
  if (!scores.every(isScore)) throw new Refusal('请完成所有评分')
  const fields = { source_type, relation_id: Number(relation_id), scores, tags, content, images }
  // Reviews are about accounts, so a company id is turned into its owner. Without an id
  // `writeReview` gets undefined.
  const company = company_id ? find(companies, company_id).owner : undefined
  const review = writeReview(caller.me, { ...fields, is_anonymous: form.is_anonymous === '1' }, company)
  return { comment: shownReview(caller)(review) }
})

/**
 * Filters by the writer and not by status, so people also see their reviews that are waiting or
 * refused. The same handler is registered for both methods below.
 */
const mine = (query: { page?: string; pagesize?: string }, caller: Caller) =>
  pageOf(
    reviews.filter(({ by }) => by === caller.me),
    query,
    caller,
  )
answer('ASK', 'dedozoda.unified_comment/my_comments', mine)
answer('GET', 'dedozoda.unified_comment/my_comments', mine)
answer('ASK', 'dedozoda.unified_comment/received_comments', (query, caller) => pageOf(reviewsAbout(caller.me), query, caller))

answer(
  'GET open',
  'dedozoda.unified_comment/target_comments',
  ({ target_id, target_type, job_id, source_type, ...query }, caller) => {
    // The id is a company's or an account's depending on `target_type`; anything but "company" is
    // looked up among the accounts.
    const about = target_type === 'company' ? find(companies, target_id).owner : find(accounts, target_id)
    // An empty source type matches all reviews. A missing, empty or 0 `job_id` also turns its
    // filter off; otherwise a review of an interview matches through the interview's job.
    const found = reviewsAbout(about).filter(
      (review) =>
        (!source_type || review.source_type === source_type) && (!Number(job_id) || jobIn(review)?.id === Number(job_id)),
    )
    // The total counts all the matches, not just those on this page.
    return { list: page(found, query).data.map(shownReview(caller)), total: found.length }
  },
)

/** Each side sees its own review at once, and the other's after approval. */
answer('ASK', 'dedozoda.unified_comment/relation_comments', ({ source_type, relation_id }, caller) => ({
  list: reviews
    .filter((review) => review.source_type === source_type && String(review.relation_id) === relation_id)
    .filter(({ by, about, status }) => by === caller.me || (about === caller.me && status === ReviewStatus.shown))
    .map(shownReview(caller)),
}))
