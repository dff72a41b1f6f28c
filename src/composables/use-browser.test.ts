/*
 * Runs `useBrowser` in an empty component and records each query that it loads. Positions come
 * only when a test answers an entry of `fixes`, numbered in the order of the requests, so a test
 * can let them arrive late, in reverse or not at all. Known position, requests and screen are
 * reset before each test, because the composable stores a found position in `globalData`.
 */
import { createApp, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { JobQuery } from '@/api'
import * as dialogs from '@/platform/dialogs'
import type { Position } from '@/platform/position'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { core } from '@/services/core'
import { globalData } from '@/services/global-data'
import { useBrowser } from './use-browser'

const here = { longitude: 119, latitude: 33 }
/** The pending requests for the position; the test answers each. */
let fixes: ((position?: Position) => Promise<void>)[] = []
/**
 * A timer fires after the pending promise callbacks, so the effects of an answer are complete when
 * this resolves.
 */
const settle = () => new Promise<void>((resolve) => setTimeout(resolve))
const toast = vi.spyOn(dialogs, 'toast').mockImplementation(() => {})

beforeEach(() => {
  fixes = []
  globalData.location = {}
  relaunch('pages/public/index')
  vi.spyOn(core, 'getLatLng').mockImplementation(
    ({ fail } = {}) =>
      new Promise((resolve) =>
        fixes.push((position) => {
          // The failure callback comes before the result, while the caller is still waiting.
          if (!position) fail?.({})
          resolve(position)
          return settle()
        }),
      ),
  )
})
afterEach(() => toast.mockClear())

function browse(first: JobQuery = {}, noPosition?: string) {
  const asked: object[] = []
  const load = (query: JobQuery) => {
    // The JSON copy leaves out keys that are undefined, such as a cleared `sort`, and later
    // changes don't reach it.
    asked.push(JSON.parse(JSON.stringify(query)))
    return Promise.resolve({ data: Array.from({ length: 10 }, (_, id) => ({ id })) })
  }
  let browser!: ReturnType<typeof useBrowser<JobQuery, { id: number }[]>>
  const setup = () => void (browser = useBrowser(first, load, { noPosition }))
  createApp({ render: () => null, setup })
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  return { browser, asked }
}

test('a position that comes late does not sort the list of another tab', async () => {
  const { browser, asked } = browse()
  void browser.bindTopTabChange('附近')
  // The reload ends the wait of the first `restart`. The late position still enters the query, but
  // the watcher ignores it outside 附近.
  await browser.bindTopTabChange('最新')
  await fixes[0]!(here)
  expect(asked).toEqual([{ sort: 'new', page: 1 }])
  void browser.bindTopTabChange('附近')
  await fixes[1]!(here)
  expect(asked.slice(1)).toEqual([{ sort: 'distance', pos: '119,33', page: 1 }])
})

test.each<[string, JobQuery, JobQuery]>([
  ['goes with the order by distance', { pos: '1,2', sort: 'distance' }, {}],
  ['stays while a distance needs it', { pos: '1,2', sort: 'distance', distance: 3 }, { pos: '1,2', distance: 3 }],
])('the position %s', async (_, before, after) => {
  const { browser, asked } = browse(before)
  // 推荐 clears `sort`; `pos` goes as well unless the query has a `distance`.
  await browser.bindTopTabChange('推荐')
  expect(asked).toEqual([{ ...after, page: 1 }])
})

test('a distance looks for the position first, and changes nothing without one', async () => {
  const { browser, asked } = browse({ district_id: 8 }, '定位失败')
  void browser.choose({ distance: 3, district_id: undefined })
  expect(dialogs.notice.value?.message).toBe('定位中...')
  await fixes[0]!()
  // `choose` assigns its changes only after a position is found, so district 8 is still there.
  expect([asked.length, browser.query.district_id, toast.mock.lastCall]).toEqual([0, 8, ['定位失败']])

  void browser.choose({ distance: 3, district_id: undefined })
  void browser.choose({ distance: 10, district_id: undefined })
  // The later choice is answered first and loads with 10. The answer to the earlier one then finds
  // that it is not the latest, so 3 never reaches the query.
  await fixes[2]!(here)
  await fixes[1]!(here)
  expect(asked).toEqual([{ pos: '119,33', distance: 10, page: 1 }])
})

test('a distance is measured from a new position if the last one was found hours ago', async () => {
  const { browser, asked } = browse()
  void browser.choose({ distance: 3 })
  await fixes[0]!(here)
  // The position just found is still known, so this requests none, and `fixes[1]` belongs to the
  // choice a day later.
  await browser.choose({ distance: 10 })
  // Only `Date` is faked, and only for the call: `choose` looks up the known position before it
  // first waits. `settle` needs the real `setTimeout`.
  vi.useFakeTimers({ now: Date.now() + 86_400_000, toFake: ['Date'] })
  void browser.choose({ distance: 3 })
  vi.useRealTimers()
  await fixes[1]!({ longitude: 120, latitude: 31 })
  expect(asked).toMatchObject([{ pos: '119,33' }, { pos: '119,33' }, { pos: '120,31' }])
})

test('the loading indicator ends even if the user never answers the permission request for the position', async () => {
  vi.useFakeTimers()
  const { browser, asked } = browse()
  void browser.choose({ distance: 3 })
  expect(dialogs.notice.value?.message).toBe('定位中...')
  // The indicator races the search against a pause, but the choice goes on waiting for the
  // position and is applied when it comes.
  await vi.advanceTimersByTimeAsync(5000)
  expect(dialogs.notice.value).toBeUndefined()
  vi.useRealTimers()
  await fixes[0]!(here)
  expect(asked).toEqual([{ pos: '119,33', distance: 3, page: 1 }])
})

test('a list that waits for the position loads once: with it, or after the time limit', async () => {
  const { browser, asked } = browse()
  void browser.restart(1000)
  await settle()
  expect(asked).toEqual([])
  await fixes[0]!(here)
  expect(asked).toEqual([{ pos: '119,33', page: 1 }])

  const hasty = browse()
  // With no patience the list loads at once. The position that follows causes no second load,
  // because the tab is not 附近.
  await hasty.browser.restart()
  await fixes[1]!(here)
  expect(hasty.asked).toEqual([{ page: 1 }])

  const near = browse({ sort: 'distance' })
  // In 附近 the watcher compares the new `pos` with the one last requested, here undefined, and
  // loads again.
  near.browser.topTab.value = '附近'
  await near.browser.restart()
  await fixes[2]!(here)
  expect(near.asked).toEqual([
    { sort: 'distance', page: 1 },
    { sort: 'distance', pos: '119,33', page: 1 },
  ])

  const searched = browse()
  void searched.browser.restart(1000)
  // The search reloads the list, so the waiting `restart` skips its own load when the position
  // arrives.
  await searched.browser.choose({ q: '厨师' })
  await fixes[3]!(here)
  expect(searched.asked).toEqual([{ q: '厨师', page: 1 }])
})

test('a search from before the position arrived is sorted by distance as soon as it does', async () => {
  const { browser, asked } = browse()
  void browser.bindTopTabChange('附近')
  await browser.choose({ q: '厨师' })
  // Only the watcher reloads here; the `restart` from the tab change has given way to the search.
  await fixes[0]!(here)
  expect(asked).toEqual([
    { sort: 'distance', q: '厨师', page: 1 },
    { sort: 'distance', q: '厨师', pos: '119,33', page: 1 },
  ])
})

test('all pages of a list belong to one query, until it reloads', async () => {
  const { browser, asked } = browse()
  await browser.refresh()
  // Changing the query alone loads nothing, and page 2 still uses the query of page 1. Otherwise
  // one list would mix results of two filters.
  browser.query.education_level_id = 3
  await browser.list.fetch()
  await browser.refresh()
  expect(asked).toEqual([{ page: 1 }, { page: 2 }, { education_level_id: 3, page: 1 }])
})

test('another city has other districts', async () => {
  const { browser } = browse({ district_id: 8, category_id: 2 })
  globalData.city = { id: 870, name: '苏州' }
  // The watcher on the city runs after the current code, not during the assignment.
  await nextTick()
  expect(browser.query).toEqual({ category_id: 2 })
})
