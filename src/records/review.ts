import type { PendingReview, Review, ReviewSource } from '@/api'

const sources: Partial<Record<ReviewSource, string>> = { job: '职位', interview: '面试' }
const kinds: Partial<Record<string, string>> = { fulltime: '全职', gig: '零工', dispatch: '派遣工' }

/** What a review is about, in a word. */
export const getSourceLabel = ({
  source_type,
  employment_type = '',
}: Pick<PendingReview, 'source_type' | 'employment_type'>): string => sources[source_type] ?? kinds[employment_type] ?? '零工'

export const sourceTones = { job: 'busy', interview: 'wait', gig: 'good', resignation: 'bad' } as const

export const splitTags = (tags?: string | null): string[] => (tags ?? '').split(',').filter(Boolean)

/** The job that a review of a company names. */
export const reviewedJob = ({ job_name, position_name, job_title }: Review): string =>
  job_name || position_name || job_title || ''
