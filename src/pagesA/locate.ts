import type { City, Gives } from '@/api'
import { listOf } from '@/api/values'

type CityGroups = Gives<'dedozoda.common/cities'>

/** The cities whose name contains the keyword, in their groups; all of them without one. */
export function searchCities(groups: CityGroups, keyword: string): CityGroups {
  const wanted = keyword.trim().toLowerCase()
  if (!wanted) return groups
  const matches = ({ name }: City) => String(name).toLowerCase().includes(wanted)
  return groups.flatMap(({ first, cities }) => {
    const found = listOf(cities).filter(matches)
    return found.length ? [{ first, cities: found }] : []
  })
}
