import type { Id } from '@/api'
import { listOf, text, whole, type Loose } from '@/api/values'

/** How many milliseconds a list looks for a position; what can't do without one, such as clocking in, looks longer. */
export const LIST_SEARCH = 5000

/** How far a paged list has come. */
interface ListState {
  /** The next page to load. */
  page: number
  /** Pages up to this one appear together. */
  upTo?: number
  loading?: boolean
  /** The page did not come; the next call asks for it again. */
  failed?: boolean
  nomore?: boolean
  /** The very first page came back empty. */
  nothing?: boolean
  text?: string
}

/**
 * A list as its screen holds it. Putting a fresh state in place starts it again: an answer for the old state is dropped, and the
 * first page replaces the rows that are still in sight.
 */
export interface HeldList<Row, Data> {
  more: ListState
  rows: Row[]
  /** What came with the rows: counts, totals. */
  beside?: Partial<Data>
}

export interface PageSource<Row, Data> {
  /** Asks for one page, in whatever way; resolves to nothing when it does not come. */
  load: (page: number) => Promise<{ data: Data } | undefined>
  /** Takes the rows out of an answer that does not hold them as a list, or as `list` or `data`. */
  rows?: (data: Data) => readonly Row[] | null | undefined
  /** A shorter page is the last one, and so is that which completes the `total`, unless the answer tells the `last_page` itself. */
  pagesize?: number
  /** Drops rows whose id the list already holds: new records push old ones onto the next page. */
  unique?: boolean
  /** The service takes one request at a time. */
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
const inside = ({ list, data }: Paginator) => (list ?? data) as Paginator | undefined
const isRecord = (value: unknown): value is Paginator => typeof value === 'object' && value !== null && !Array.isArray(value)
export const rowsIn = (answer: unknown): unknown[] => (isRecord(answer) ? rowsIn(inside(answer)) : listOf(answer as unknown[]))
const figureIn = (answer: unknown, name: 'last_page' | 'total'): number =>
  isRecord(answer) ? whole(answer[name]) || figureIn(inside(answer), name) : 0

/** What stands below the rows while nothing is on its way. */
export const wordsOf = ({ nothing, nomore }: ListState): string =>
  nothing ? '暂无数据' : nomore ? '—— 没有更多了 ——' : '加载更多'

/** Loads the next page; does nothing while one is on its way or after the last. */
export async function loadPages<Row, Data>(list: HeldList<Row, Data>, source: PageSource<Row, Data>): Promise<void> {
  const { more } = list
  if (more.loading || more.nomore) return
  Object.assign(more, { loading: true, failed: false, text: '正在加载...' })
  const from = more.page
  let beside = from === 1 ? undefined : list.beside
  let loaded: Row[] = []
  // Rows may leave the list, or join it, while the page is on its way.
  const all = () => [...(from === 1 ? [] : list.rows), ...loaded]
  const upTo = Math.max(from, more.upTo ?? 0)
  /** What appears together is asked for together. */
  const asked = source.inTurn ? [] : Array.from({ length: upTo - from + 1 }, (_, i) => source.load(from + i))
  let answer
  for (let page = from, isNew = false; page <= upTo || !isNew; page++) {
    answer = await (asked[page - from] ?? source.load(page))
    if (list.more !== more) return
    if (!answer) break
    const { data } = answer
    const rows = (source.rows ? listOf(source.rows(data)) : rowsIn(data)) as Row[]
    const items = source.unique ? withoutKnown(rows, all()) : rows
    const [lastPage, total] = [figureIn(data, 'last_page'), figureIn(data, 'total')]
    const size = source.pagesize ?? 10
    // A total says something only where there is one. Where nothing tells the end, a page that brings nothing new is the last.
    const isLast = total > 0 ? page * size >= total : !items.length
    more.nomore = !rows.length || (lastPage ? page >= lastPage : rows.length < size || isLast)
    more.nothing = !rows.length && page === 1
    if (rows.length) more.page++
    isNew = items.length > 0
    loaded = [...loaded, ...items]
    beside = { ...beside, ...data }
    if (more.nomore) break
  }

  if (answer || more.page > from) Object.assign(list, { rows: all(), beside })
  Object.assign(more, { loading: false, failed: !answer })
  more.text = wordsOf(more)
}

function withoutKnown<Row>(page: Row[], rows: Row[]): Row[] {
  const idOf = (row: Row) => text((row as { id?: Id }).id)
  const known = new Set(rows.map(idOf))
  return page.filter((row) => !known.has(idOf(row)))
}
