/** Options of a filter bar, and what each one writes into the query. An undefined key doesn't filter. */
import type { District, Id, JobCategory, Named } from '@/api'
import { listOf } from '@/api/values'
import type { Choices } from './choices'

/** A row of a panel's right column; a tap applies it at once. */
export interface Choice<Query> {
  id: string
  text: string
  set: Partial<Query>
  /** The row is highlighted while the query equals `set` in these keys. */
  marks: (keyof Query)[]
}

/** An entry of a panel's left column. If it has no rows, a tap applies its own `set` at once. */
export interface Side<Query> {
  text: string
  children: Choice<Query>[]
  set?: Partial<Query>
  /** Its rows need the user's position. */
  isNear?: boolean
}

/** Options for one key, preceded by "any"; the panel's confirm button applies them. */
export interface Group<Query> {
  title: string
  key: keyof Query
  options: readonly Named[]
  /** Allows several options at once. */
  many?: boolean
  /** Value of the key for "any"; undefined by default. */
  any?: Id
}

export interface Panel<Query> {
  title: string
  sides?: Side<Query>[]
  groups?: Group<Query>[]
  /** The lists that the panel's options come from. */
  from?: readonly Choices<unknown>[]
  /** Replaces what the reset button does by default, which is to clear the groups. */
  reset?: () => unknown
}

export const choice = <Query>(text: string, set: Partial<Query>, ...marks: (keyof Query)[]): Choice<Query> => ({
  id: text + JSON.stringify(set),
  text,
  set,
  marks,
})

export const selectedIds = <Query>(sides: Side<Query>[], query: Query): string[] =>
  sides.flatMap(({ children }) =>
    children.filter(({ marks, set }) => marks.every((key) => query[key] === set[key])).map(({ id }) => id),
  )

/** Rows for one key: "any", then the entries of a dictionary. */
export const rowsOf = <Query>(key: keyof Query, entries: readonly Named[], any = '不限'): Choice<Query>[] =>
  [{ id: undefined, name: any }, ...entries].map(({ id, name }) => choice<Query>(name, { [key]: id } as Partial<Query>, key))

interface AreaQuery {
  distance?: number
  district_id?: Id
}
/** Filters by distance or by district. Choosing one clears the other. */
export function areaSides(districts: readonly District[], inCity = '地区', any = '全部'): Side<AreaQuery>[] {
  const near = (text: string, distance?: number) => choice<AreaQuery>(text, { distance, district_id: undefined }, 'distance')
  const inside = (text: string, district_id?: Id) => choice<AreaQuery>(text, { district_id, distance: undefined }, 'district_id')
  return [
    { text: '附近', isNear: true, children: [near('不限'), ...[1, 3, 5, 7, 10].map((km) => near(`${km}公里`, km))] },
    { text: inCity, children: [inside(any), ...districts.map(({ id, name }) => inside(name, id))] },
  ]
}

/** Filters by job category: industries on the left, their categories on the right. */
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
