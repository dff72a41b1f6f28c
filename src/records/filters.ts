/** What a filter bar offers, and what each tap writes into the query. A key without a value filters nothing. */
import type { District, Id, JobCategory, Named } from '@/api'
import { listOf } from '@/api/values'
import type { Choices } from './choices'

/** A row that is chosen at once. */
export interface Choice<Query> {
  id: string
  text: string
  set: Partial<Query>
  /** The row is marked while the query agrees with `set` in these keys. */
  marks: (keyof Query)[]
}

/** An entry of a panel's left column; one without rows of its own is chosen at once. */
export interface Side<Query> {
  text: string
  children: Choice<Query>[]
  set?: Partial<Query>
  /** Its rows need to know where the person is. */
  isNear?: boolean
}

/** Options of one key, "any" before them; they wait for the panel's own button. */
export interface Group<Query> {
  title: string
  key: keyof Query
  options: readonly Named[]
  /** Several may be chosen. */
  many?: boolean
  /** What the key holds once "any" is chosen, where that isn't nothing. */
  any?: Id
}

export interface Panel<Query> {
  title: string
  sides?: Side<Query>[]
  groups?: Group<Query>[]
  /** What it offers comes from these. */
  from?: readonly Choices<unknown>[]
  /** What the panel's reset button does in place of emptying its groups. */
  reset?: () => unknown
}

export const choice = <Query>(text: string, set: Partial<Query>, ...marks: (keyof Query)[]): Choice<Query> => ({
  id: text + JSON.stringify(set),
  text,
  set,
  marks,
})

export const marked = <Query>(sides: Side<Query>[], query: Query): string[] =>
  sides.flatMap(({ children }) =>
    children.filter(({ marks, set }) => marks.every((key) => query[key] === set[key])).map(({ id }) => id),
  )

/** "Any" and the entries of a dictionary, for one key. */
export const rowsOf = <Query>(key: keyof Query, entries: readonly Named[], any = '不限'): Choice<Query>[] =>
  [{ id: undefined, name: any }, ...entries].map(({ id, name }) => choice<Query>(name, { [key]: id } as Partial<Query>, key))

interface AreaQuery {
  distance?: number
  district_id?: Id
}
/** Around the person, or in a district of the city: one ends the other. */
export function areaSides(districts: readonly District[], inCity = '地区', any = '全部'): Side<AreaQuery>[] {
  const near = (text: string, distance?: number) => choice<AreaQuery>(text, { distance, district_id: undefined }, 'distance')
  const inside = (text: string, district_id?: Id) => choice<AreaQuery>(text, { district_id, distance: undefined }, 'district_id')
  return [
    { text: '附近', isNear: true, children: [near('不限'), ...[1, 3, 5, 7, 10].map((km) => near(`${km}公里`, km))] },
    { text: inCity, children: [inside(any), ...districts.map(({ id, name }) => inside(name, id))] },
  ]
}

/** A field of work, and in it one kind of it. */
export function categorySides(categories: readonly JobCategory[]): Side<{ category_id?: Id }>[] {
  const of = (text: string, category_id?: Id) => choice<{ category_id?: Id }>(text, { category_id }, 'category_id')
  return [
    { text: '不限', children: [], set: { category_id: undefined } },
    ...categories.map(({ category_name, childlist }) => ({
      text: category_name,
      children: [of('不限'), ...listOf(childlist).map((child) => of(child.category_name, child.id))],
    })),
  ]
}
