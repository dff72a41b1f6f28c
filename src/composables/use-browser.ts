import { reactive, ref, watch } from 'vue'
import type { Id } from '@/api'
import { loading, toast } from '@/platform/dialogs'
import type { Position } from '@/platform/position'
import { pause } from '@/platform/tasks'
import { LIST_SEARCH, type PageSource, type RowIn } from '@/services/util/paging'
import { core } from '@/services/core'
import { globalData } from '@/services/global-data'
import { useCity } from './use-city'
import { useLatest } from './use-latest'
import { usePagedList, type PagedList } from './use-paged-list'

interface PlaceQuery {
  /** The longitude, a comma and the latitude of the person. */
  pos?: string
  distance?: number
  district_id?: Id
  sort?: string | number
}

const [RECOMMENDED, NEARBY, NEWEST] = ['推荐', '附近', '最新']
export const sortTabs = [RECOMMENDED, NEARBY, NEWEST]
/** How many milliseconds a list waits for the position by which it is asked for. */
export const PATIENCE = 3000
const asPos = ({ longitude, latitude }: Partial<Position>) => (longitude && latitude ? `${longitude},${latitude}` : undefined)

/** What `filter-bar` needs of a screen. */
export interface Browser<Query, Row = unknown> {
  query: Query
  list: PagedList<Row>
  showFilter: boolean
  refresh(): Promise<void>
  /** Changes the query and starts again; what needs a position asks for one first. */
  choose(set: Partial<Query>): Promise<void>
  /** Asked as soon as distances are looked at; without it a chosen one asks. */
  ensurePosition?(): Promise<boolean>
}

/**
 * The state of a screen that browses what the current city has: what is asked for, in which order, and what was found.
 * Made `reactive`, it is what `filter-bar` takes.
 */
export function useBrowser<Query extends PlaceQuery, Data, Row = RowIn<Data>>(
  first: Query,
  load: (query: Query & { page: number }) => Promise<{ data: Data } | undefined>,
  {
    noPosition,
    ...paging
  }: Omit<PageSource<Row, Data>, 'load'> & {
    /** Said in place of the reason when there is no position for a distance; it is looked for once one is chosen. */
    noPosition?: string
  } = {},
) {
  const city = useCity()
  const query = reactive({ ...first }) as Query
  /** The position that the list in sight was asked with. */
  let askedAt: string | undefined
  function ask(page: number, asked: Query) {
    askedAt = asked.pos
    return load({ ...asked, page })
  }
  const list = usePagedList<Data, Row, Query>(ask, { ...paging, asks: query, waits: true })
  const topTab = ref(RECOMMENDED)
  const isNearby = () => topTab.value === NEARBY
  // It may have come late, when the person had long searched for something else.
  watch(
    () => query.pos,
    (pos) => isNearby() && pos !== askedAt && list.reload(),
  )
  const showFilter = ref(false)

  function refresh() {
    showFilter.value = false
    return list.reload()
  }

  async function locate(fail?: typeof core.handleLocationFail): Promise<boolean> {
    const position = await core.getLatLng({ fail, patience: LIST_SEARCH })
    if (!position) return false
    globalData.location = position
    query.pos = asPos(position)
    return true
  }

  async function ensurePosition() {
    query.pos ||= asPos(globalData.location)
    const fail = noPosition ? () => toast(noPosition) : core.handleLocationFail
    if (query.pos) return true
    const located = locate(fail)
    // The search itself begins once the person has allowed it, which may be never.
    void loading.during('定位中...', () => Promise.race([located, pause(LIST_SEARCH)]))
    return located
  }

  const beginChoice = useLatest()
  async function choose(set: Partial<Query>) {
    const isLatest = beginChoice()
    if (set.distance && !((await ensurePosition()) && isLatest())) return
    Object.assign(query, set)
    await refresh()
  }

  /** Shows that the list is on its way while a position is looked for. Answers whether it still is: the person may have searched. */
  function wait() {
    list.rows = []
    list.more = { page: 1, loading: true }
    const { more } = list
    return () => list.more === more
  }

  /** Starts all over where the person is now; the list waits for that, but no longer than `patience` in milliseconds. */
  async function restart(patience = 0, fail?: () => void) {
    showFilter.value = false
    const isWaiting = wait()
    await Promise.race([locate(fail), pause(patience)])
    if (isWaiting()) await list.reload()
  }

  function bindTopTabChange(tab: string) {
    topTab.value = tab
    query.sort = isNearby() ? 'distance' : tab === NEWEST ? 'new' : undefined
    // The position takes its time: by then another tab may be selected.
    if (isNearby()) return restart(PATIENCE, () => isNearby() && toast('定位失败'))
    // A distance means nothing without its centre.
    if (!query.distance) query.pos = undefined
    return refresh()
  }

  watch(city, () => (query.district_id = undefined))

  return {
    city,
    query,
    list,
    topTab,
    showFilter,
    refresh,
    restart,
    choose,
    bindTopTabChange,
    ensurePosition: noPosition ? undefined : ensurePosition,
  }
}
