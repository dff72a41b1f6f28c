import type { CompanyProfile, Review } from '@/api'
import { reviewedJob } from '@/records/review'

/** City, type, size and industry of a company, in one line. */
export const companyMetaText = ({ city, company_properties, company_scale, industry_category }: CompanyProfile): string =>
  [city?.shortname || city?.name, company_properties?.name, company_scale?.name, industry_category?.name]
    .filter(Boolean)
    .join('  |  ')

const subjects: Partial<Record<Review['source_type'], string>> = { interview: '面试职位', job: '职位' }

/** What a review of a company is about. */
export function commentJobText(review: Review): string {
  const subject = subjects[review.source_type]
  if (!subject) return '企业评价'
  const job = reviewedJob(review)
  return job ? `${subject}：${job}` : `${subject.slice(0, 2)}评价`
}
