/** The texts on a card of a talent whom a company has saved or viewed. */
import type { KnownIntention, KnownTalent } from '@/api'
import { listOf, recordOf, whole } from '@/api/values'

const monthly = ({ expect_salary }: KnownIntention) => (expect_salary?.name ? `${expect_salary.name}/月` : '')

export function describe({ star, job_intention, personal, personal_tags }: KnownTalent) {
  const all = Array.isArray(job_intention) ? listOf(job_intention) : []
  const one = Array.isArray(job_intention) ? undefined : recordOf(job_intention)
  const wanted = whole(star) && one?.fav_category ? one : undefined
  return {
    /** The job wanted, if `star` marks a single job intention. `salary` is then that of this job, else those of all jobs. */
    post: wanted?.fav_category?.category_name,
    salary: wanted ? monthly(wanted) : all.map(monthly).join('、'),
    tags: [
      ...all.map(({ fav_city }) => fav_city?.shortname),
      personal?.work_experience?.name,
      personal?.education_level?.name,
      ...(one ? [one] : all).map(({ job_type_text }) => job_type_text),
      ...listOf(personal_tags).map(({ name }) => name),
    ].filter(Boolean),
    posts: whole(star) ? [] : all.flatMap(({ fav_category }) => fav_category?.category_name ?? []),
  }
}
