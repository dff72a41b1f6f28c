import type { Id } from '@/api'
import { listOf, text, whole, type Loose } from '@/api/values'

/** The loading state of a paged list. */
interface ListState {
  /** The next page to load. */
  page: number
  /** Pages up to this one are shown together. */
  upTo?: number
  loading?: boolean
  /** The page could not be loaded; the next call tries again. */
  failed?: boolean
  nomore?: boolean
  /** The very first page came back empty. */
  nothing?: boolean
  text?: string
}

/**
 * A list as its screen holds it. To restart it, replace `more` by a new state: responses for the old state are then dropped, and
 * the old rows stay visible until the first page replaces them.
 */
export interface HeldList<Row, Data> {
  more: ListState
  rows: Row[]
  /** Other data of the responses, such as counts and totals. */
  beside?: Partial<Data>
}

export interface PageSource<Row, Data> {
  /** Loads one page; resolves to undefined if that fails. */
  load: (page: number) => Promise<{ data: Data } | undefined>
  /** Returns the rows of a response that neither is a list, nor has one as `list` or `data`. */
  rows?: (data: Data) => readonly Row[] | null | undefined
  /**
   * For responses with neither a `last_page` nor a `total`: a page with fewer rows is the last one. `Infinity` if the endpoint has no
   * pages, and sends all records at once.
   */
  pagesize?: number
  /** Loads pages one after the other: the endpoint allows no parallel requests. */
  inTurn?: boolean
}

/** The rows of an answer that is a list, or holds one as `list` or `data`. */
export type RowIn<Data> = Data extends readonly (infer Row)[]
  ? Row
  : Data extends object
    ? RowIn<Data['list' & keyof Data]> | RowIn<Data['data' & keyof Data]>
    : never

interface Paginator {
  list?: unknown
  data?: unknown
  last_page?: Loose
  total?: Loose
}
const nested = ({ list, data }: Paginator) => (list ?? data) as Paginator | undefined
const isRecord = (value: unknown): value is Paginator => typeof value === 'object' && value !== null && !Array.isArray(value)
export const rowsIn = (answer: unknown): unknown[] => (isRecord(answer) ? rowsIn(nested(answer)) : listOf(answer as unknown[]))
const numberIn = (answer: unknown, name: 'last_page' | 'total'): number =>
  isRecord(answer) ? whole(answer[name]) || numberIn(nested(answer), name) : 0

/** The text below the rows while nothing is loading. */
export const footText = ({ nothing, nomore }: ListState): string =>
  nothing ? '暂无数据' : nomore ? '—— 没有更多了 ——' : '加载更多'

/** Loads the next page; does nothing while one is loading, or after the last. */
export async function loadPages<Row, Data>(list: HeldList<Row, Data>, source: PageSource<Row, Data>): Promise<void> {
  const { more } = list
  if (more.loading || more.nomore) return
  Object.assign(more, { loading: true, failed: false, text: '正在加载...' })
  const from = more.page
  let beside = from === 1 ? undefined : list.beside
  let loaded: Row[] = []
  // A function, since rows may be added or removed while the page is loading.
  const all = () => [...(from === 1 ? [] : list.rows), ...loaded]
  const upTo = Math.max(from, more.upTo ?? 0)
  const { pagesize = 10 } = source
  /** Pages that are shown together are requested in parallel. */
  const requests = source.inTurn ? [] : Array.from({ length: upTo - from + 1 }, (_, i) => source.load(from + i))
  let answer
  for (let page = from, isNew = false; page <= upTo || !isNew; page++) {
    answer = await (requests[page - from] ?? source.load(page))
    if (list.more !== more) return
    if (!answer) break
    const { data } = answer
    const rows = (source.rows ? listOf(source.rows(data)) : rowsIn(data)) as Row[]
    // Some services send one list for every page. If its rows have no id, only their content shows that.
    const isRepeated = rows.length >= pagesize && JSON.stringify(rows) === JSON.stringify(all().slice(-rows.length))
    const items = isRepeated ? [] : withoutKnown(rows, all())
    const [lastPage, total] = [numberIn(data, 'last_page'), numberIn(data, 'total')]
    loaded = [...loaded, ...items]
    // The service may have pages of another size than the app has asked for, so a short page is the last one only without a total.
    const isComplete = total > 0 ? Math.max(all().length, page * rows.length) >= total : rows.length < pagesize || !items.length
    more.nomore = !rows.length || pagesize === Infinity || (lastPage ? page >= lastPage : isComplete)
    more.nothing = !rows.length && page === 1
    if (rows.length) more.page++
    isNew = items.length > 0
    beside = { ...beside, ...data }
    if (more.nomore) break
  }

  if (answer || more.page > from) Object.assign(list, { rows: all(), beside })
  Object.assign(more, { loading: false, failed: !answer })
  more.text = footText(more)
}

/** The rows of a page whose id the list doesn't hold yet: new records push old ones onto the next page. Some rows have no id. */
function withoutKnown<Row>(page: Row[], rows: Row[]): Row[] {
  const idOf = (row: Row) => text((row as { id?: Id }).id)
  const known = new Set(rows.map(idOf))
  return page.filter((row) => !idOf(row) || !known.has(idOf(row)))
}
