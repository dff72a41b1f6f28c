/** Paths in the tree of areas: a province, a city in it, and a district in that. */
import type { Area } from '@/api'
import { isSameId, listOf, text, whole, type Loose } from '@/api/values'

/** Where most of the platform's work is, from the province down; nothing when the tree lacks any of it. */
export function usualArea(tree: readonly Area[]): Area[] | undefined {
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
/** The way to a district; the ids above it narrow the search where they are known. */
export function areaOf(tree: readonly Area[], ids?: AreaIds): Area[] | undefined {
  const wanted = text(ids?.district_id)
  if (!whole(wanted)) return
  const among = (areas: readonly Area[] | null | undefined, id: Loose) =>
    listOf(areas).filter((area) => !whole(id) || isSameId(area.id, id))
  for (const province of among(tree, ids?.province_id))
    for (const city of among(province.childlist, ids?.city_id))
      for (const district of listOf(city.childlist)) if (isSameId(district.id, wanted)) return [province, city, district]
}
