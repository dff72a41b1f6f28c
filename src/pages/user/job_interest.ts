/** Required fields of a job preference, and the default region of a new one. */
import type { Area, City } from '@/api'
import { byId, listOf } from '@/api/values'
import { aboveZero } from '@/records/form-check'

export const rules = [
  aboveZero('fav_category_id', '请选择职位'),
  aboveZero('expect_salary_id', '请选择薪资'),
  aboveZero('fav_area_id', '请选择意向区域'),
  aboveZero('fav_city_id', '请选择意向区域'),
  aboveZero('job_type', '请选择性质'),
]

/** Province, city and the city's first district; empty if the tree lacks the city. */
export function placesOf(city: City, tree: readonly Area[]): Area[] {
  for (const province of tree) {
    const found = byId(province.childlist, city.id)
    if (found) return [province, found, ...listOf(found.childlist).slice(0, 1)]
  }
  return []
}
