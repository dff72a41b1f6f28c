// The home screen loads first, so this file imports only the functions that it needs, not the whole of `core`.
import { computed, onScopeDispose, reactive, ref } from 'vue'
import type { ActivityCard, Banner, Company, JobQuery, NavigationItem, Page, TalentQuery, Url } from '@/api'
import { useEvent } from '@/composables/use-event'
import { useLatest } from '@/composables/use-latest'
import { usePagedList } from '@/composables/use-paged-list'
import { useScreen } from '@/composables/use-screen'
import { handleError } from '@/platform/faults'
import { onConnected } from '@/platform/network'
import { pause } from '@/platform/tasks'
import { Group } from '@/records/codes/accounts'
import { get, type RequestOptions } from '@/services/core/request'
import { Events } from '@/services/events'
import { globalData, POSITION_LIFETIME, POSITION_SEARCH_LIMIT } from '@/services/global-data'
import { promptOnLaunch } from '@/services/privacy-gate'

const [RECOMMENDED, NEARBY, NEWEST] = ['推荐', '附近', '最新']
export const jobTabs = [RECOMMENDED, NEARBY, NEWEST]
export const talentTabs = [RECOMMENDED, NEWEST]

interface Parts {
  banners: Banner[]
  navigation: NavigationItem[]
  homeActivityCards: ActivityCard[]
  companies: Company[]
  newsBanners: { title: string }[]
}

/** The rows of a reply, which is an array or a page object. */
function listIn(found: unknown): unknown[] {
  const rows = (found as Partial<Page<unknown>> | undefined)?.data ?? found
  return Array.isArray(rows) ? rows : []
}

/** Data of the home screen: jobs for people and guests, talents for companies. Nothing loads before the person's consent. */
export function useHomeFeeds() {
  const isCompany = computed(() => globalData.userinfo?.group_id === Group.company)
  const jobTab = ref(RECOMMENDED)
  const talentTab = ref(RECOMMENDED)
  const position: Pick<JobQuery, 'pos' | 'lat' | 'lng'> = {}
  let foundAt = 0
  const isPositionOld = () => Date.now() - foundAt > POSITION_LIFETIME
  let homeRandomSeed = 0

  const recommendedJobs = usePagedList(
    (page) => get({ url: 'dedozoda.job/recommend_jobs', data: { page, pagesize: 20, fill: 20 }, loading: false }),
    { rows: ({ jobs }) => jobs, pagesize: 20, waits: true },
  )
  const foundJobs = usePagedList((page, asked) => get({ url: 'dedozoda.job/lists', data: { ...asked, page }, loading: false }), {
    asks: (): JobQuery => ({
      ...position,
      sort: jobTab.value === NEARBY ? 'distance' : 1,
      pagesize: 10,
      home_random: 1,
      home_random_seed: homeRandomSeed,
    }),
    waits: true,
  })
  const jobs = computed(() => (jobTab.value === RECOMMENDED ? recommendedJobs : foundJobs))
  const resumes = usePagedList(
    (page, { tab, ...place }) => {
      const kind: TalentQuery = tab === NEWEST ? { sort: 'new' } : { recommend_scene: 'home', fill: page === 1 ? 20 : undefined }
      return get({ url: 'dedozoda.resume/lists', data: { ...place, page, pagesize: 20, ...kind }, loading: false })
    },
    { pagesize: 20, asks: () => ({ ...position, tab: talentTab.value }), waits: true },
  )

  /** The sections of the screen. Each is undefined until its first request has ended; after a failure it is empty. */
  const parts = reactive<Partial<Parts>>({})
  /** For each section, which request its content comes from. */
  const shownOrder: Partial<Record<keyof Parts, number>> = {}
  let requestCount = 0

  async function load<U extends Url<'GET'>>(name: keyof Parts, options: RequestOptions<U>) {
    const order = ++requestCount
    const reply = await get({ ...options, loading: false })
    // A late reply must not replace a newer one.
    if (order < (shownOrder[name] ?? 0)) return
    shownOrder[name] = order
    if (reply || !parts[name]) Object.assign(parts, { [name]: listIn(reply?.data) })
  }

  function loadParts(withCards: boolean) {
    const group_id = isCompany.value ? 2 : 1
    void load('banners', { url: 'dedozoda.banner/banners/group/:group', data: { group: 'index', group_id } })
    void load('navigation', { url: 'dedozoda.common/navigation', data: { group: group_id } })
    if (withCards) void load('homeActivityCards', { url: 'dedozoda.home_activity_card/lists' })
    void load('companies', { url: 'dedozoda.company/lists' })
    void load('newsBanners', { url: 'dedozoda.news/announcement', data: { pagesize: 1 } })
  }

  const hasStarted = ref(false)
  /** Keeps the old rows on screen until the new ones have loaded. */
  async function reload(withCards: boolean) {
    if (!hasStarted.value) return
    homeRandomSeed = Date.now()
    loadParts(withCards)
    // Jobs nearby load once the position is known.
    if (!isCompany.value && jobTab.value === NEARBY && locating) return
    await (isCompany.value ? resumes : jobs.value).reload(true)
  }
  const refreshPage = () => reload(true)
  const refresh = () => reload(false)

  /**
   * Set while the jobs nearby wait for the position. If the permission dialog stays open too long, they load without it, and once
   * more when the position is known.
   */
  let locating: Promise<void> | undefined
  const locate = () =>
    (locating ??= Promise.race([findPosition().catch(handleError), pause(POSITION_SEARCH_LIMIT)]).finally(
      () => (locating = undefined),
    ))
  async function findPosition() {
    const { getCityByLat, getLatLng, handleLocationFail } = await import('@/services/core/city')
    const found = await getLatLng({ fail: handleLocationFail, patience: POSITION_SEARCH_LIMIT })
    // Another tab may have been selected meanwhile.
    if (!found || jobTab.value !== NEARBY) return
    foundAt = Date.now()
    globalData.location = { ...found, at: foundAt }
    const { latitude: lat, longitude: lng } = found
    Object.assign(position, { lat, lng, pos: `${lng},${lat}` })
    void getCityByLat(lat, lng)
    if (!locating) void refresh()
  }

  const begin = useLatest()
  async function bindTabChange(tab: string) {
    const isLatest = begin()
    if (tab !== jobTab.value) foundJobs.rows = []
    jobTab.value = tab
    if (tab === NEARBY && isPositionOld()) {
      foundJobs.more = { page: 1, loading: true, text: '正在加载...' }
      await locate()
      if (!isLatest()) return
    }
    return refresh()
  }

  function bindTalentTabChange(tab: string) {
    if (tab === talentTab.value) return
    talentTab.value = tab
    return resumes.reload()
  }

  const { onPullDown } = useScreen()
  onPullDown(async () => {
    if (jobTab.value === NEARBY && foundAt && isPositionOld()) await locate()
    return refreshPage()
  })
  useEvent(Events.CurrentCityChange, refreshPage)
  for (const event of [Events.UserLogin, Events.UserLogout, Events.UserinfoUpdate]) useEvent(event, refresh)

  let secondLoad: ReturnType<typeof setTimeout>
  const stopWaiting = onConnected(() => {
    if (!hasStarted.value) return
    cancelReloads()
    void refreshPage()
  })
  function cancelReloads() {
    stopWaiting()
    clearTimeout(secondLoad)
  }
  onScopeDispose(cancelReloads)

  promptOnLaunch(() => {
    hasStarted.value = true
    const first = refreshPage()
    // The second load waits for the first one, which it would delay on a slow network.
    secondLoad = setTimeout(() => first.then(refreshPage), 1500)
  })

  return { isCompany, jobTab, talentTab, parts, jobs, resumes, refreshPage, bindTabChange, bindTalentTabChange }
}
