/** Reviews of persons and companies after an interview or work. Each side writes one, and can't change it. */
import type { Code, EmploymentKind, ReviewSource } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { EnrollStatus } from '../../src/records/codes/gigs.ts'
import { InterviewStatus } from '../../src/records/codes/hiring.ts'
import { ReviewStatus } from '../../src/records/codes/public.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { employments } from './employments.ts'
import { interviews } from './interviews.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { enrolments } from './tasks.ts'

/**
 * Works out which reviews an account can still write, and keeps the written ones. The possible
 * reviews are derived anew from employments, interviews and gig enrolments on every call, so a
 * change of status there needs no update here. Writing matches the form with one of those still
 * waiting, or accepts a review of a company as such. A new review is under review until it is
 * decided, and only shown ones count as reviews about an account.
 */
interface Subject {
  source_type: ReviewSource
  /** Id of the job, interview, enrolment or employment that is reviewed; 0 for the company itself. */
  relation_id: number
}
/** Something that `by` can review. */
export interface Relation extends Subject {
  by: Account
  about: Account
  employment_type: EmploymentKind
  /** Names the relation, such as `在职：仓库管理员`. */
  description: string
  /**
   * The time that sorts the waiting list: the end of an employment, or its creation while it has
   * no end; the time of an interview; or the settlement of a gig.
   */
  createtime: number
}
/**
 * What the author supplies. `writeReview` adds the two accounts, the kind of employment and the
 * status.
 */
interface ReviewForm extends Subject {
  scores: [number, number, number]
  tags: string
  content: string
  images?: string
  is_anonymous?: boolean
}
export interface Review extends ReviewForm {
  id: number
  by: Account
  about: Account
  employment_type: EmploymentKind
  status: Code<typeof ReviewStatus>
  createtime: number
}
export const reviews: Review[] = []
const newId = newIds()

/** What can be reviewed: finished interviews and current jobs by the person, ended employments and paid gigs by both sides. */
const relations = (): Relation[] => [
  ...employments.flatMap(({ id, status, job, position, company, resume, createtime, endtime }): Relation[] => {
    // Reviews link accounts, so the resume and the company are replaced by their owners.
    const [person, owner] = [resume.owner, company.owner]
    const rest = { employment_type: 'fulltime', createtime: endtime ?? createtime } as const
    const atEnd = { ...rest, source_type: 'resignation', relation_id: id, description: `已离职：${position}` } as const
    // Gives two relations with the sides swapped: index 0 is the person about the company's owner,
    // index 1 the owner about the person.
    if (status === EmploymentStatus.gone) return [person, owner].map((by, i) => ({ ...atEnd, by, about: [owner, person][i]! }))
    // A current employment is reviewed under the id of its job, so one without a job can't be
    // reviewed until it has ended.
    if (!job || !isOneOf(status, EmploymentStatus.employed, EmploymentStatus.onProbation, EmploymentStatus.leaving)) return []
    // Once the employment ends, its relation has another source type and id. The person can then
    // write a second review, even after one written while employed.
    return [{ ...rest, source_type: 'job', relation_id: job.id, description: `在职：${position}`, by: person, about: owner }]
  }),
  ...interviews.flatMap(({ id, status, job, resume, interview_time }): Relation[] => {
    // Other interviews have no result to review yet, or none at all. Only the person gets a
    // relation here, not the company.
    if (!isOneOf(status, InterviewStatus.notPassed, InterviewStatus.hired)) return []
    const description = `面试：${job.job_name}`
    const about = { by: resume.owner, about: job.company.owner, createtime: interview_time }
    return [{ ...about, source_type: 'interview', relation_id: id, employment_type: '', description }]
  }),
  ...enrolments.flatMap(({ id, status, task, worker, settle_time }): Relation[] => {
    if (status !== EnrollStatus.paid) return []
    const gig = { source_type: 'gig', relation_id: id, employment_type: 'gig', createtime: settle_time } as const
    const description = `零工：${task.name}`
    return [worker, task.employer].map((by, i) => ({ ...gig, description, by, about: [task.employer, worker][i]! }))
  }),
]

/**
 * For a real relation, author, source type and id are enough. Reviews of companies as such all
 * have the id 0, so there the reviewed account must match too: a review of one company doesn't
 * block one of another. The status plays no part, so a refused review can't be written again.
 */
const isReviewed = (wanted: Subject & { by: Account; about?: Account }) =>
  reviews.some(
    ({ by, about, source_type, relation_id }) =>
      by === wanted.by &&
      source_type === wanted.source_type &&
      relation_id === wanted.relation_id &&
      (relation_id || about === wanted.about),
  )
export const waitingFor = (me: Account) =>
  relations()
    .filter((relation) => relation.by === me && !isReviewed(relation))
    .sort((a, b) => b.createtime - a.createtime)

/** `company` is the reviewed account if the review belongs to no relation. */
export function writeReview(by: Account, form: ReviewForm, company?: Account): Review {
  const { source_type, relation_id } = form
  // `waitingFor` leaves out finished reviews as well, but then the message below would say that
  // there is nothing to review.
  if (isReviewed({ by, about: company, source_type, relation_id })) throw new Refusal('您已评价过')
  const relation = waitingFor(by).find((one) => one.source_type === source_type && one.relation_id === relation_id)
  // The relation decides who is reviewed, and `company` counts only for a form with source type
  // `job` and id 0.
  const about = relation?.about ?? (source_type === 'job' && !relation_id ? company : undefined)
  if (!about) throw new Refusal('没有可评价的记录')
  const employment_type = relation?.employment_type ?? ''
  // The form is spread first, so the values set here win over fields of the same name in it.
  const review = { ...form, id: newId(), by, about, employment_type, status: ReviewStatus.underReview, createtime: seconds() }
  reviews.unshift(review)
  return review
}
/**
 * The reviewed account hears of the review only when it is shown, not when it is refused.
 */
export function decideReview(review: Review, isShown: boolean): void {
  review.status = isShown ? ReviewStatus.shown : ReviewStatus.refused
  if (isShown) notify(review.about, '您收到了一条新评价', { content: review.content })
}
/**
 * Not rounded: scores of 5, 4 and 4 give 4.333….
 */
export const averageOf = ({ scores }: Review) => (scores[0] + scores[1] + scores[2]) / 3
export const reviewsAbout = (account: Account) =>
  reviews.filter(({ about, status }) => about === account && status === ReviewStatus.shown)
