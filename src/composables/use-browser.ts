import { reactive, ref, watch } from 'vue'
import type { Id } from '@/api'
import { loading, toast } from '@/platform/dialogs'
import type { Position } from '@/platform/position'
import { pause } from '@/platform/tasks'
import { core } from '@/services/core'
import { globalData, POSITION_SEARCH_LIMIT } from '@/services/global-data'
import type { PageSource, RowIn } from '@/services/util/paging'
import { useCity } from './use-city'
import { useLatest } from './use-latest'
import { usePagedList, type PagedList } from './use-paged-list'

interface PlaceQuery {
  /** The user's position, as "longitude,latitude". */
  pos?: string
  distance?: number
  district_id?: Id
  sort?: string | number
}

const [RECOMMENDED, NEARBY, NEWEST] = ['推荐', '附近', '最新']
export const sortTabs = [RECOMMENDED, NEARBY, NEWEST]
/** How long (ms) a list waits for the user's position before it loads without it. The search for the position goes on. */
export const POSITION_WAIT = 3000
const asPos = ({ longitude, latitude }: Position) => `${longitude},${latitude}`

/** What `filter-bar` needs from its screen. */
export interface Browser<Query, Row = unknown> {
  query: Query
  list: PagedList<Row>
  showFilter: boolean
  refresh(): Promise<void>
  /** Changes the query and reloads the list; a distance requests the position first. */
  choose(set: Partial<Query>): Promise<void>
  /** Requests the position when the distance filter opens. Without this function, that happens when a distance is chosen. */
  ensurePosition?(): Promise<boolean>
}

/**
 * The state of a screen that lists records of the current city: filters, sort order and results.
 * Wrapped in `reactive`, it is the `browser` of `filter-bar`.
 */
export function useBrowser<Query extends PlaceQuery, Data, Row = RowIn<Data>>(
  first: Query,
  load: (query: Query & { page: number }) => Promise<{ data: Data } | undefined>,
  {
    noPosition,
    ...paging
  }: Omit<PageSource<Row, Data>, 'load'> & {
    /** Toast if no position is found for a distance. With it, opening the distance filter doesn't request the position. */
    noPosition?: string
  } = {},
) {
  const city = useCity()
  const query = reactive({ ...first }) as Query
  /** The position with which the current list was requested. */
  let requestedPos: string | undefined
  function loadPage(page: number, current: Query) {
    requestedPos = current.pos
    return load({ ...current, page })
  }
  const list = usePagedList<Data, Row, Query>(loadPage, { ...paging, asks: query, waits: true })
  const topTab = ref(RECOMMENDED)
  const isNearby = () => topTab.value === NEARBY
  // The position may arrive after the user has already searched without it.
  watch(
    () => query.pos,
    (pos) => isNearby() && pos !== requestedPos && list.reload(),
  )
  const showFilter = ref(false)

  function refresh() {
    showFilter.value = false
    return list.reload()
  }

  async function locate(fail?: typeof core.handleLocationFail): Promise<boolean> {
    const position = await core.getLatLng({ fail, patience: POSITION_SEARCH_LIMIT })
    if (!position) return false
    globalData.location = { ...position, at: Date.now() }
    query.pos = asPos(position)
    return true
  }

  async function ensurePosition() {
    const known = core.getKnownPosition()
    if (known) {
      query.pos = asPos(known)
      return true
    }
    const fail = noPosition ? () => toast(noPosition) : core.handleLocationFail
    const located = locate(fail)
    // The indicator has a time limit of its own: `located` may never settle if the user doesn't answer the permission request.
    void loading.during('定位中...', () => Promise.race([located, pause(POSITION_SEARCH_LIMIT)]))
    return located
  }

  const beginChoice = useLatest()
  async function choose(set: Partial<Query>) {
    const isLatest = beginChoice()
    if (set.distance && !((await ensurePosition()) && isLatest())) return
    Object.assign(query, set)
    await refresh()
  }

  /** Shows the list as loading while it waits for the position. Returns a check whether it was not reloaded meanwhile. */
  function showAsLoading() {
    list.rows = []
    list.more = { page: 1, loading: true }
    const { more } = list
    return () => list.more === more
  }

  /** Updates the user's position and reloads the list, which waits for the position at most `patience` ms. */
  async function restart(patience = 0, fail?: () => void) {
    showFilter.value = false
    const isWaiting = showAsLoading()
    await Promise.race([locate(fail), pause(patience)])
    if (isWaiting()) await list.reload()
  }

  function bindTopTabChange(tab: string) {
    topTab.value = tab
    query.sort = isNearby() ? 'distance' : tab === NEWEST ? 'new' : undefined
    // By the time the search for the position fails, another tab may be selected.
    if (isNearby()) return restart(POSITION_WAIT, () => isNearby() && toast('定位失败'))
    // A distance filter still needs the position.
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
