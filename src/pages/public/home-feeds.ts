/*
 * Loads the page sections and the job or talent list of the home screen, and loads them again on
 * pull-down, on a change of city or account, and once the network connects. These triggers go
 * through `reload`, which does nothing until `promptOnLaunch` has called back. It then takes a new
 * seed, requests the sections and ends with the list for the current group and tab. The position
 * and the seed are plain variables, read when a list request is made.
 */
import { computed, onScopeDispose, reactive, ref } from 'vue'
import type { ActivityCard, Banner, Company, JobQuery, NavigationItem, TalentQuery, Url } from '@/api'
import { useEvent } from '@/composables/use-event'
import { usePagedList } from '@/composables/use-paged-list'
import { useScreen } from '@/composables/use-screen'
import { onConnected } from '@/platform/network'
import { core } from '@/tamsi/core'
import type { RequestOptions } from '@/tamsi/core/request'
import { Events } from '@/tamsi/events'
import { globalData } from '@/tamsi/global-data'
import { promptOnLaunch } from '@/tamsi/privacy-gate'

const [RECOMMENDED, NEARBY] = [0, 1]

/** What the home screen shows: jobs for persons and guests, talents for companies. Nothing loads before the person's consent. */
export function useHomeFeeds() {
  const isCompany = computed(() => globalData.userinfo?.group_id === 2)
  const tabIndex = ref(RECOMMENDED)
  const talentTabIndex = ref(RECOMMENDED)
  // Empty until a search for the position has succeeded, so spreading it adds nothing to a query.
  // `bindTabChange` fills this same object, and both queries read it at their next call.
  const position: Pick<JobQuery, 'pos' | 'lat' | 'lng'> = {}
  let homeRandomSeed = 0

  const parts = reactive({
    banners: [] as Banner[],
    navigation: [] as NavigationItem[],
    homeActivityCards: [] as ActivityCard[],
    companies: [] as Company[],
    newsBanners: [] as { title: string }[],
  })
  const jobs = usePagedList({
    url: 'dedozoda.job/lists',
    query: (): JobQuery => ({
      ...position,
      sort: tabIndex.value === NEARBY ? 'distance' : 1,
      pagesize: 10,
      home_random: 1,
      home_random_seed: homeRandomSeed,
    }),
    dataKey: 'data',
  })
  const resumes = usePagedList({
    url: 'dedozoda.resume/lists',
    // Reads `resumes` itself, so it must not run before `usePagedList` has returned. On tab 0,
    // `fill: 20` is sent only while the page is 1, since spreading `false` adds nothing. Tab 1
    // sends `sort: 'new'` instead.
    query: (): TalentQuery => ({
      ...position,
      pagesize: 20,
      ...(talentTabIndex.value ? { sort: 'new' } : { recommend_scene: 'home', ...(resumes.more.page === 1 && { fill: 20 }) }),
    }),
    dataKey: 'data',
  })

  async function load<U extends Url>(options: RequestOptions<U>) {
    return (await core.get({ ...options, loading: false }))?.data
  }
  const lists = <Row>(found: Row[] | undefined) => (Array.isArray(found) ? found : [])

  // The requests run side by side and are not awaited. One that brings no data leaves its section
  // as it was, while data that is not an array empties it.
  function loadParts(withCards: boolean) {
    const group_id = isCompany.value ? 2 : 1
    void load({ url: 'dedozoda.banner/banners/group/:group', data: { group: 'index', group_id } }).then(
      (found) => found && (parts.banners = lists(found)),
    )
    void load({ url: 'dedozoda.common/navigation', data: { group: group_id } }).then(
      (found) => found && (parts.navigation = lists(found)),
    )
    if (withCards)
      void load({ url: 'dedozoda.home_activity_card/lists' }).then((found) => found && (parts.homeActivityCards = lists(found)))
    void load({ url: 'dedozoda.company/lists' }).then((found) => found && (parts.companies = lists(found.data).slice(0, 6)))
    void load({ url: 'dedozoda.news/announcement', data: { pagesize: 1 } }).then(
      (found) => found && (parts.newsBanners = lists(found.data)),
    )
  }

  async function loadRecommendedJobs() {
    // Kept from before the request: `reload` takes a new seed, so a different one at the time of
    // the reply means that a newer load has begun, and this reply is dropped.
    const seed = homeRandomSeed
    jobs.more = { page: 1 }
    const found = await load({ url: 'dedozoda.job/recommend_jobs', data: { pagesize: 20, fill: 20 } })
    // By then another tab may be open.
    if (found && tabIndex.value === RECOMMENDED && seed === homeRandomSeed) jobs.rows = lists(found.jobs)
  }

  /** The rows in sight stay until the new ones have come. */
  function loadFeed() {
    if (isCompany.value) return resumes.reload(true)
    return tabIndex.value === RECOMMENDED ? loadRecommendedJobs() : jobs.reload(true)
  }

  const hasStarted = ref(false)
  function reload(withCards: boolean) {
    if (!hasStarted.value) return
    // Must come before `loadFeed`, whose requests send or remember the seed.
    homeRandomSeed = Date.now()
    loadParts(withCards)
    return loadFeed()
  }
  const refreshPage = () => reload(true)
  const refresh = () => reload(false)

  async function bindTabChange(index: number) {
    if (index !== tabIndex.value) jobs.rows = []
    tabIndex.value = index
    if (index !== NEARBY || position.pos) return refresh()
    const found = await core.getLatLng({ fail: core.handleLocationFail })
    if (found) {
      globalData.location = found
      const { latitude: lat, longitude: lng } = found
      // `pos` puts the longitude first: latitude 30.5 and longitude 114.3 give '114.3,30.5'. Once
      // it is set, later visits to the tab skip the search.
      Object.assign(position, { lat, lng, pos: `${lng},${lat}` })
      void core.getCityByLat(lat, lng)
    }
    return refresh()
  }

  function bindTalentTabChange(index: number) {
    if (index === talentTabIndex.value) return
    talentTabIndex.value = index
    return resumes.reload()
  }

  const { onPullDown } = useScreen()
  onPullDown(refreshPage)
  useEvent(Events.CurrentCityChange, refreshPage)
  for (const event of [Events.UserLogin, Events.UserLogout, Events.UserinfoUpdate]) useEvent(event, refresh)

  let again: ReturnType<typeof setTimeout>
  // `hasStarted` is still false during setup, so a callback at that moment returns before `end`
  // needs `stopWaiting`. After the start, a connection calls off the listener and the second load,
  // and loads everything itself.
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
    void refreshPage()
    again = setTimeout(refreshPage, 1500)
  })

  return { isCompany, tabIndex, talentTabIndex, parts, jobs, resumes, bindTabChange, bindTalentTabChange }
}
