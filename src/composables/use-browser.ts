import { reactive, ref, watch } from 'vue'
import type { Id } from '@/api'
import { toast } from '@/platform/dialogs'
import type { Position } from '@/platform/position'
import type { PageSource, RowIn } from '@/tamsi/util/paging'
import { core } from '@/tamsi/core'
import { globalData } from '@/tamsi/global-data'
import { useCity } from './use-city'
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
const asPos = ({ longitude, latitude }: Partial<Position>) => (longitude && latitude ? `${longitude},${latitude}` : undefined)

/** What `filter-bar` needs of a screen. */
export interface Browser<Query, Row = unknown> {
  query: Query
  list: PagedList<Row>
  showFilter: boolean
  refresh(): Promise<void>
  /** Changes the query and starts again; what needs a position asks for one first. */
  choose(set: Partial<Query>): Promise<void>
  /** Resolves to whether it is known where the person is. */
  ensurePosition(): Promise<boolean>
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
    /** Said in place of the reason when there is no position. */
    noPosition?: string
  } = {},
) {
  const city = useCity()
  const query = reactive({ ...first }) as Query
  const list = usePagedList<Data, Row>((page) => load({ ...query, page }), paging)
  const topTab = ref(RECOMMENDED)
  const isNearby = () => topTab.value === NEARBY
  const showFilter = ref(false)

  function refresh() {
    showFilter.value = false
    return list.reload()
  }

  async function locate(fail?: typeof core.handleLocationFail): Promise<boolean> {
    const position = await core.getLatLng({ fail })
    if (!position) return false
    globalData.location = position
    query.pos = asPos(position)
    return true
  }

  async function ensurePosition() {
    query.pos ||= asPos(globalData.location)
    return !!query.pos || locate(noPosition ? () => toast(noPosition) : core.handleLocationFail)
  }

  async function choose(set: Partial<Query>) {
    if (set.distance && !(await ensurePosition())) return
    Object.assign(query, set)
    await refresh()
  }

  /** Looks again where the person is; that matters at once only to what is sorted by it. */
  async function updatePosition() {
    await locate()
    if (isNearby()) await refresh()
  }

  async function bindTopTabChange(tab: string) {
    topTab.value = tab
    if (!isNearby()) {
      query.sort = tab === NEWEST ? 'new' : undefined
      // A distance means nothing without its centre.
      if (!query.distance) query.pos = undefined
      return refresh()
    }
    const isFound = await locate()
    // The fix takes its time: by then another tab may be selected.
    if (!isNearby()) return
    if (!isFound) toast('定位失败')
    query.sort = 'distance'
    return refresh()
  }

  watch(city, () => (query.district_id = undefined))

  return { city, query, list, topTab, showFilter, refresh, choose, updatePosition, bindTopTabChange, ensurePosition }
}
