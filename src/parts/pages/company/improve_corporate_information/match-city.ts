import type { Province } from '@/api'
import { byId, listOf, whole } from '@/api/values'

/** Suffixes in the names of provinces and cities. */
const SUFFIX = /(维吾尔自治区|特别行政区|壮族自治区|回族自治区|自治区|自治州|地区|省|市)$/
const short = (name: string) => name.replace(SUFFIX, '')
const occursShort = (name: string, address: string) => short(name).length > 1 && address.includes(short(name))

/** Finds the city of an address, with its province: by the full name, else by the longest name without a suffix. */
export function matchCity(tree: readonly Province[], address: string): { city_id: number; favAreaName: string } | undefined {
  const text = address.replace(/\s/g, '')
  const named = tree.find(({ name }) => name && (text.includes(name) || occursShort(name, text)))
  const cities =
    [named ? [named] : [], tree]
      .map((among) => among.flatMap(({ children }) => listOf(children)))
      .find((found) => found.length) ?? []
  const city =
    cities.find(({ name }) => name && text.includes(name)) ??
    cities
      .filter(({ name }) => name && occursShort(name, text))
      .reduce<(typeof cities)[number] | undefined>(
        (longest, one) => (longest && short(longest.name).length >= short(one.name).length ? longest : one),
        undefined,
      )
  if (!city) return
  const province = named ?? tree.find(({ children }) => byId(children, city.id))
  return { city_id: whole(city.id), favAreaName: [province?.name, city.name].filter(Boolean).join(',') }
}
