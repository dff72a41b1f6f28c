import { ref, watch } from 'vue'
import type { Banner, Takes } from '@/api'
import { listOf } from '@/api/values'
import { core } from '@/services/core'
import { useCity } from './use-city'
import { useLatest } from './use-latest'
import { useReturn } from './use-return'
import { useScreen } from './use-screen'

type Place = Takes<'dedozoda.banner/banners/group/:group'>

/**
 * The banners of a group, or of the first of several groups that has any; undefined until they have loaded. They reload for another
 * city, on pull-to-refresh, and after a failure when the user comes back to the screen. `fail` suppresses the error toast where
 * other pictures can take their place.
 */
export function useBanners(
  groups: Place['group'] | readonly Place['group'][],
  { group_id, fail }: { group_id?: () => Place['group_id']; fail?: () => false } = {},
) {
  const banners = ref<Banner[]>()
  const begin = useLatest()
  let hasFailed = false
  async function load() {
    const isLatest = begin()
    let found: Banner[] | undefined = []
    for (const group of [groups].flat()) {
      const data = { group, group_id: group_id?.() }
      const reply = await core.get({ url: 'dedozoda.banner/banners/group/:group', data, loading: false, fail })
      if (!isLatest()) return
      found = reply && listOf(reply.data)
      if (!found || found.length) break
    }
    hasFailed = !found
    banners.value = found ?? banners.value ?? []
  }
  watch(useCity(), load, { immediate: true })
  useScreen().onPullDown(load)
  useReturn(() => hasFailed && load())
  return banners
}
