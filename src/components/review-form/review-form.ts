/** A form to rate and review something, such as a job, an interview or a gig. The screen adds the button and sends the review. */
import type { Refusal } from '@/records/form-check'

export interface ReviewDraft {
  /** One to five stars for each label, in the same order; 0 while not given. */
  scores: number[]
  tags: string[]
  content: string
}

export interface ReviewFormProps {
  /** Heading above the stars; has a default. */
  title?: string
  /** What is rated, each with its own stars. */
  labels: readonly string[]
  /** Texts for one star, two stars and so on, shown beside the stars; by default their number is shown. */
  levels?: readonly string[]
  /** Tags to choose from; without any the form has no such section. */
  tags?: readonly string[]
  /** Lists the chosen tags in a row of their own, in the order in which they were chosen, instead of highlighting them. */
  listsChosen?: boolean
  /** Returns the validation error of a field. */
  whyNot: (field: keyof ReviewDraft) => Refusal | undefined
  placeholder: string
  maxlength: number
}

export const newReview = (labels: readonly string[], score = 0): ReviewDraft => ({
  scores: labels.map(() => score),
  tags: [],
  content: '',
})

/** The validation error if a score is missing. */
export const missingScore = ({ scores }: ReviewDraft) =>
  scores.includes(0) ? ({ name: 'scores', text: '请完成所有评分' } as const) : undefined

/** The review as the service takes it, with three scores: a single score is sent three times. */
export const reviewPayload = ({ scores, tags, content }: ReviewDraft) => {
  const [score1 = 0, score2 = score1, score3 = score1] = scores
  return { score1, score2, score3, tags: tags.join(','), content }
}
