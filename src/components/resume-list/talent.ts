/** What a talent card says. */
import type { TalentCard } from '@/api'
import { whole } from '@/api/values'

export const talentName = ({ personal }: TalentCard): string => personal?.realname?.trim() || '人才'
export const salary = ({ job_intention }: TalentCard): string => `${job_intention?.expect_salary?.name?.trim() || '面议'}/月`

export const facts = ({ personal }: TalentCard): string => {
  const { work_experience, education_level, age } = personal ?? {}
  const [experience, education] = [work_experience?.name ?? '', education_level?.name ?? '']
  const years = whole(age) ? `${whole(age)}岁` : ''
  return [experience, experience && education && '丨', education, education && years && '丨', years].join('')
}

export function region({ job_intention }: TalentCard): string {
  const [city, area] = [job_intention?.fav_city, job_intention?.fav_area].map((place) =>
    (place?.shortname || place?.name || '').trim(),
  )
  return city && area && city !== area ? `${city}·${area}` : area || city || '不限'
}
