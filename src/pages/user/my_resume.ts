/** The rows of the resume overview, and how an edited entry gets into its list. */
import type { Education, Id, Intention, Resume, Skill, Work } from '@/api'
import { isSameId, listOf, text, whole } from '@/api/values'
import { periodOf } from '@/records/resume'

export interface Row {
  title: string
  mark?: string
  period?: string
  line?: string
}
const joined = (parts: unknown[], by: string) => parts.filter(Boolean).join(by)

export const intentionRow = ({ fav_city, fav_category, expect_salary, job_type_text }: Intention, index: number): Row => ({
  mark: index ? '其他意向' : '主要意向',
  title: `${fav_city?.name ? `[${fav_city.name}]` : ''}${text(fav_category?.category_name)}`,
  line: joined([expect_salary?.name && `${expect_salary.name}/月`, job_type_text], ' | '),
})
export const workRow = (work: Work): Row => ({ period: periodOf(work), title: text(work.company_name), line: work.job_title })
export const educationRow = (education: Education): Row => ({
  period: periodOf(education),
  title: text(education.school_name),
  line: joined([education.level?.name, education.major], ' | '),
})
export const skillRow = ({ skill_name, level }: Skill): Row => ({ title: joined([skill_name, level?.name], ' - ') })

/** A further job preference defaults to the region of the main one. */
export function newIntention({ job_intention }: Resume): Intention {
  const main = listOf(job_intention)[0]
  if (!main || !whole(main.fav_city_id) || !whole(main.fav_area_id)) return {}
  const { fav_province_id, fav_city_id, fav_area_id, fav_province, fav_city, fav_area } = main
  return { fav_province_id, fav_city_id, fav_area_id, fav_province, fav_city, fav_area }
}

/**
 * Replaces or adds an entry; without `item`, removes it. A new entry is in the list already if that has reloaded meanwhile. A new
 * one without an id is left out until the next reload, because it could be neither edited nor deleted.
 */
export function withItem<Item extends { id?: Id }>(list: Item[] | undefined, id: Id | undefined, item?: Item): Item[] {
  const items = listOf(list) as Item[]
  const known = text(id) || text(item?.id)
  if (!known) return items
  const isSame = (one: Item) => isSameId(one.id, known)
  if (!item) return items.filter((one) => !isSame(one))
  return items.some(isSame) ? items.map((one) => (isSame(one) ? item : one)) : [...items, item]
}
