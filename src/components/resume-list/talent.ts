/** The texts on the card of a talent. */
import type { TalentCard } from '@/api'
import { listOf, recordOf, whole } from '@/api/values'

/** The first job intention: the card has room for one. */
export const firstIntention = ({ job_intention }: TalentCard) =>
  Array.isArray(job_intention) ? listOf(job_intention)[0] : recordOf(job_intention)

/**
 * Trimming comes before the fallback, so a name of spaces also becomes 人才.
 */
export const talentName = ({ personal }: TalentCard): string => personal?.realname?.trim() || '人才'
export const salary = (talent: TalentCard): string => `${firstIntention(talent)?.expect_salary?.name?.trim() || '面议'}/月`

/**
 * Both separators depend on education, the middle part: 1-3年丨大专丨28岁 with it, but 1-3年28岁 without
 * it.
 */
export const facts = ({ personal }: TalentCard): string => {
  const { work_experience, education_level, age } = personal ?? {}
  const [experience, education] = [work_experience?.name ?? '', education_level?.name ?? '']
  // An age that comes out as 0 is left out rather than shown as 0岁.
  const years = whole(age) ? `${whole(age)}岁` : ''
  return [experience, experience && education && '丨', education, education && years && '丨', years].join('')
}

export function region(talent: TalentCard): string {
  const wanted = firstIntention(talent)
  // The short name wins over the full one, so 淮安市 with 淮阴区 becomes 淮安·淮阴区.
  const [city, area] = [wanted?.fav_city, wanted?.fav_area].map((place) => (place?.shortname || place?.name || '').trim())
  return city && area && city !== area ? `${city}·${area}` : area || city || '不限'
}
