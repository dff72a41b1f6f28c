/** Paths in the area tree: province, city, district. */
import type { Area } from '@/api'
import { isSameId, listOf, text, whole, type Loose } from '@/api/values'

/** The path to the default area, where most of the platform's jobs are; undefined if the tree lacks it. */
export function defaultArea(tree: readonly Area[]): Area[] | undefined {
  const path: Area[] = []
  let among = tree
  for (const wanted of ['江苏', '淮安', '淮安区']) {
    const found = among.find(({ name }) => name === wanted) ?? among.find(({ name }) => text(name).includes(wanted))
    if (!found) return
    path.push(found)
    among = listOf(found.childlist)
  }
  return path
}

export interface AreaIds {
  province_id?: Loose
  city_id?: Loose
  district_id?: Loose
}
/** Finds a district by its id and returns the path to it. Province and city ids narrow the search if they are given. */
export function areaOf(tree: readonly Area[], ids?: AreaIds): Area[] | undefined {
  const wanted = text(ids?.district_id)
  if (!whole(wanted)) return
  const among = (areas: readonly Area[] | null | undefined, id: Loose) =>
    listOf(areas).filter((area) => !whole(id) || isSameId(area.id, id))
  for (const province of among(tree, ids?.province_id))
    for (const city of among(province.childlist, ids?.city_id))
      for (const district of listOf(city.childlist)) if (isSameId(district.id, wanted)) return [province, city, district]
}
