/** What people say about each other after they have had to do with each other: one review a side, for good. */
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { idsFrom } from './lists.ts'
import { notify } from './notices.ts'

interface ReviewForm {
  source_type: 'job' | 'interview' | 'gig' | 'resignation'
  /** The job, the interview, the enrolment or the employment that it is about. */
  relation_id: number
  scores: [number, number, number]
  tags: string
  content: string
}
export interface Review extends ReviewForm {
  id: number
  by: Account
  about: Account
  /** 0 in review, 1 shown, 2 refused */
  status: number
  createtime: number
}
export const reviews: Review[] = []
const newId = idsFrom(8001)

export function writeReview(by: Account, about: Account, form: ReviewForm): Review {
  const { source_type, relation_id } = form
  if (reviews.some((one) => one.by === by && one.source_type === source_type && one.relation_id === relation_id))
    throw new Refusal('您已评价过')
  const review = { ...form, id: newId(), by, about, status: 0, createtime: seconds() }
  reviews.unshift(review)
  return review
}
export function decideReview(review: Review, isShown: boolean): void {
  review.status = isShown ? 1 : 2
  if (isShown) notify(review.about, '您收到了一条新评价', { content: review.content })
}
export const averageOf = ({ scores }: Review) => (scores[0] + scores[1] + scores[2]) / 3
export const reviewsAbout = (account: Account) => reviews.filter(({ about, status }) => about === account && status === 1)
