/** What somebody says of a job, an interview, a gig or a leave. The screen has the button, and sends it with what it is about. */
import type { Refusal } from '@/records/form-check'

export interface ReviewDraft {
  /** One to five each, 0 until it is given; in the order of the labels. */
  scores: number[]
  tags: string[]
  content: string
}

export interface ReviewFormProps {
  /** Over the stars, where that isn't the usual. */
  title?: string
  /** What the stars are given for. */
  labels: readonly string[]
  /** Said beside the stars, from one on; without it their number is. */
  levels?: readonly string[]
  /** Without any the form asks for none. */
  tags?: readonly string[]
  /** What is chosen stands in a row of its own, in that order, instead of being marked among the tags. */
  listsChosen?: boolean
  /** Why the form can't be sent yet. */
  whyNot: (field: keyof ReviewDraft) => Refusal | undefined
  placeholder: string
  maxlength: number
}

export const newReview = (labels: readonly string[], score = 0): ReviewDraft => ({
  scores: labels.map(() => score),
  tags: [],
  content: '',
})

/** Every score has to be given. */
export const unrated = ({ scores }: ReviewDraft) =>
  scores.includes(0) ? ({ name: 'scores', text: '请完成所有评分' } as const) : undefined

/** As the service takes it; where one score is all, it counts three times. */
export const sentReview = ({ scores, tags, content }: ReviewDraft) => {
  const [score1 = 0, score2 = score1, score3 = score1] = scores
  return { score1, score2, score3, tags: tags.join(','), content }
}
