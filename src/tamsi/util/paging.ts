import type { Gives, Id, Takes, Url } from '@/api'
import { get, type RequestOptions } from '../core/request'

/** How far a paged list has come. */
export interface ListState {
  /** The next page to load. */
  page: number
  loading?: boolean
  nomore?: boolean
  /** The very first page came back empty. */
  nothing?: boolean
  text?: string
}

type Filter<Row> = 'unique' | ((items: Row[], data: unknown) => Row[] | void)

/**
 * Loads the next page of a list into the screen that holds it; does nothing while one is on its way or after the last.
 * Putting a fresh state in place starts the list again: an answer for the old state is dropped, and the first page
 * replaces the rows that are still in sight. `dataKey` names the list within the answer.
 */
export async function fetch<U extends Url<'GET'>, Screen, Row extends { id: Id }>(
  screen: Screen,
  url: U,
  query: Takes<U, 'GET'>,
  stateName: keyof Screen,
  listName: keyof Screen,
  dataKey = '',
  filter?: Filter<Row>,
): Promise<void> {
  const held = screen as Record<keyof Screen, unknown>
  const state = held[stateName] as ListState
  if (state.loading || state.nomore) return
  Object.assign(state, { loading: true, text: '正在加载...' })
  const data = { ...query, page: state.page }
  const reply = await get({ url, data, loading: false } as unknown as RequestOptions<U>)
  if (held[stateName] !== state) return
  if (!reply) return void Object.assign(state, { loading: false, text: '加载更多' })

  const rows = state.page === 1 ? [] : ((held[listName] as Row[] | undefined) ?? [])
  const items = select(rows, reply.data, dataKey, filter)
  held[listName] = [...rows, ...items]
  const { pagesize = 10 } = query as { pagesize?: number }
  const nomore = items.length < pagesize
  const nothing = !items.length && state.page === 1
  if (items.length) state.page++
  Object.assign(state, { loading: false, nomore, nothing })
  state.text = nothing ? '暂无数据' : nomore ? '—— 没有更多了 ——' : '加载更多'
}

function select<U extends Url<'GET'>, Row extends { id: Id }>(
  rows: Row[],
  data: Gives<U, 'GET'>,
  dataKey: string,
  filter?: Filter<Row>,
): Row[] {
  const found: unknown = dataKey ? (data as Record<string, unknown>)[dataKey] : data
  const items = Array.isArray(found) ? (found as Row[]) : []
  if (filter !== 'unique') return filter?.(items, data) ?? items
  const known = new Set(rows.map(({ id }) => String(id)))
  return items.filter(({ id }) => !known.has(String(id)))
}
