/*
 * Decides whether a resume is complete enough to use, and formats periods of work. Missing parts
 * of a resume count as empty, so they lead to false and not to an exception.
 */
import type { Resume, Work } from '@/api'
import { whole } from '@/api/values'

/** Whether a resume has the eleven details that are required for applying and chatting. */
export function isQuickResumeReady(resume?: Resume | null): boolean {
  const { realname, gender, mobile, education_level_id, work_experience_id, current_state_id } = resume?.personal ?? {}
  // Only the first intention counts, even if later ones are complete.
  const intention = resume?.job_intention?.[0] ?? {}
  // Choices go through `whole` because an unset one may be 0 or the truthy text "0". The education
  // level may come from the first school instead.
  return (
    !!realname &&
    !!mobile &&
    !!(whole(education_level_id) || whole(resume?.educations?.[0]?.education_level_id)) &&
    [
      gender,
      work_experience_id,
      current_state_id,
      intention.job_type,
      intention.fav_city_id,
      intention.fav_area_id,
      intention.fav_category_id,
      intention.expect_salary_id,
    ].every((choice) => whole(choice) !== 0)
  )
}

/** A period such as `2020/03-2023/06`. */
export const periodOf = ({ start, end }: Pick<Work, 'start' | 'end'>): string =>
  [start, end]
    .filter(Boolean)
    .join('-')
    .replace(/(\d{4})-(\d\d)/g, '$1/$2')
