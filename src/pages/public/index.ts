// The first screen of all: it imports the few functions that it needs, not the whole of `core`.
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
import { globalData } from '@/services/global-data'
import { promptOnLaunch } from '@/services/privacy-gate'
import { LOCATION_TIMEOUT } from '@/services/util/paging'

const [RECOMMENDED, NEARBY, NEWEST] = ['推荐', '附近', '最新']
/** Who asks for jobs nearby so many milliseconds after they were found may be elsewhere by then. */
const A_WHILE = 3_600_000
export const jobTabs = [RECOMMENDED, NEARBY, NEWEST]
export const talentTabs = [RECOMMENDED, NEWEST]

interface Parts {
  banners: Banner[]
  navigation: NavigationItem[]
  homeActivityCards: ActivityCard[]
  companies: Company[]
  newsBanners: { title: string }[]
}

/** The rows of a plain list, or of a page. */
function listIn(found: unknown): unknown[] {
  const rows = (found as Partial<Page<unknown>> | undefined)?.data ?? found
  return Array.isArray(rows) ? rows : []
}

/** What the home screen shows: jobs for persons and guests, talents for companies. Nothing loads before the person's consent. */
export function useHomeFeeds() {
  const isCompany = computed(() => globalData.userinfo?.group_id === Group.company)
  const jobTab = ref(RECOMMENDED)
  const talentTab = ref(RECOMMENDED)
  const position: Pick<JobQuery, 'pos' | 'lat' | 'lng'> = {}
  let foundAt = 0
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

  /** A part is missing until the service has answered for it, or has failed to. */
  const parts = reactive<Partial<Parts>>({})
  const shown: Partial<Record<keyof Parts, number>> = {}
  let asked = 0

  async function load<U extends Url<'GET'>>(name: keyof Parts, options: RequestOptions<U>) {
    const order = ++asked
    const reply = await get({ ...options, loading: false })
    // A late answer does not take the place of a newer one.
    if (order < (shown[name] ?? 0)) return
    shown[name] = order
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
  /** The rows in sight stay until the new ones have come. */
  async function reload(withCards: boolean) {
    if (!hasStarted.value) return
    homeRandomSeed = Date.now()
    loadParts(withCards)
    // Jobs nearby come once it is known where that is.
    if (!isCompany.value && jobTab.value === NEARBY && locating) return
    await (isCompany.value ? resumes : jobs.value).reload(true)
  }
  const refreshPage = () => reload(true)
  const refresh = () => reload(false)

  /** As long as the jobs nearby wait for it. The question for it may stay open: they come without it then, and once more with it. */
  let locating: Promise<void> | undefined
  const locate = () =>
    (locating ??= Promise.race([findPosition().catch(handleError), pause(LOCATION_TIMEOUT)]).finally(
      () => (locating = undefined),
    ))
  async function findPosition() {
    const { getCityByLat, getLatLng, handleLocationFail } = await import('@/services/core/city')
    const found = await getLatLng({ fail: handleLocationFail, patience: LOCATION_TIMEOUT })
    // By then another tab may be open.
    if (!found || jobTab.value !== NEARBY) return
    globalData.location = found
    foundAt = Date.now()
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
    if (tab === NEARBY && Date.now() - foundAt > A_WHILE) {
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
  onPullDown(refreshPage)
  useEvent(Events.CurrentCityChange, refreshPage)
  for (const event of [Events.UserLogin, Events.UserLogout, Events.UserinfoUpdate]) useEvent(event, refresh)

  let again: ReturnType<typeof setTimeout>
  const stopWaiting = onConnected(() => {
    if (!hasStarted.value) return
    end()
    void refreshPage()
  })
  function end() {
    stopWaiting()
    clearTimeout(again)
  }
  onScopeDispose(end)

  promptOnLaunch(() => {
    hasStarted.value = true
    const first = refreshPage()
    // Where the network is slow, the first rows are not held up by the second.
    again = setTimeout(() => first.then(refreshPage), 1500)
  })

  return { isCompany, jobTab, talentTab, parts, jobs, resumes, refreshPage, bindTabChange, bindTalentTabChange }
}
