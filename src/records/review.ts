import type { PendingReview, Review, ReviewSource } from '@/api'

const sources: Partial<Record<ReviewSource, string>> = { job: '职位', interview: '面试' }
const kinds: Partial<Record<string, string>> = { fulltime: '全职', gig: '零工', dispatch: '派遣工' }

/** Label for what a review is about. */
export const getSourceLabel = ({
  source_type,
  employment_type = '',
}: Pick<PendingReview, 'source_type' | 'employment_type'>): string => sources[source_type] ?? kinds[employment_type] ?? '零工'

export const sourceTones = { job: 'busy', interview: 'wait', gig: 'good', resignation: 'bad' } as const

/** Splits at both the Western and the Chinese comma. */
export const splitTags = (tags?: string | null): string[] => (tags ?? '').split(/[,，]/).filter(Boolean)

/** The job that a review of a company names. */
export const reviewedJob = ({ job_name, position_name, job_title }: Review): string =>
  job_name || position_name || job_title || ''

const ofCompanies = ['办公环境', '福利待遇', '晋升空间']
const ofEmployers = ['沟通态度', '按时结算', '工作环境']
const ofWorkers = ['工作能力', '工作态度', '团队协作']
/** Labels of the three scores. Companies rate workers; persons rate companies, or the employers of gig work. */
export const scoreLabels = (source_type: string, byCompany: boolean): string[] =>
  byCompany ? ofWorkers : source_type === 'gig' ? ofEmployers : ofCompanies

const ofWork = ['环境好', '福利好', '有发展', '氛围好', '加班少', '领导好', '交通便利']
const tags: Partial<Record<string, string[]>> = {
  job: ofWork,
  interview: ofWork,
  gig: ['准时结算', '态度好', '工作轻松', '环境好', '沟通顺畅', '推荐'],
}
/** Tags to choose from in a review of a company or an employer. */
export const tagOptions = (source_type: string): string[] =>
  tags[source_type] ?? ['环境好', '福利好', '有发展', '氛围好', '领导好', '制度完善', '推荐']
