import type { PendingReview, Review, ReviewSource } from '@/api'

const sources: Partial<Record<ReviewSource, string>> = { job: '职位', interview: '面试' }
const kinds: Partial<Record<string, string>> = { fulltime: '全职', gig: '零工', dispatch: '派遣工' }

/** What a review is about, in a word. */
export const getSourceLabel = ({
  source_type,
  employment_type = '',
}: Pick<PendingReview, 'source_type' | 'employment_type'>): string => sources[source_type] ?? kinds[employment_type] ?? '零工'

export const sourceTones = { job: 'busy', interview: 'wait', gig: 'good', resignation: 'bad' } as const

/** A Chinese keyboard writes a comma of its own. */
export const splitTags = (tags?: string | null): string[] => (tags ?? '').split(/[,，]/).filter(Boolean)

/** The job that a review of a company names. */
export const reviewedJob = ({ job_name, position_name, job_title }: Review): string =>
  job_name || position_name || job_title || ''

const ofCompanies = ['办公环境', '福利待遇', '晋升空间']
const ofEmployers = ['沟通态度', '按时结算', '工作环境']
const ofWorkers = ['工作能力', '工作态度', '团队协作']
/** What the three scores are given for. What a company rates is a person. */
export const scoreLabels = (source_type: string, byCompany: boolean): string[] =>
  byCompany ? ofWorkers : source_type === 'gig' ? ofEmployers : ofCompanies

const ofWork = ['环境好', '福利好', '有发展', '氛围好', '加班少', '领导好', '交通便利']
const tags: Partial<Record<string, string[]>> = {
  job: ofWork,
  interview: ofWork,
  gig: ['准时结算', '态度好', '工作轻松', '环境好', '沟通顺畅', '推荐'],
}
/** What can be said of a company in a word. */
export const tagOptions = (source_type: string): string[] =>
  tags[source_type] ?? ['环境好', '福利好', '有发展', '氛围好', '领导好', '制度完善', '推荐']
