import { ref } from 'vue'
import type { Banner, Takes } from '@/api'
import { core } from '@/tamsi/core'

type Place = Takes<'dedozoda.banner/banners/group/:group'>

/** The banners of one place, once they have come; none when they do not. */
export function useBanners(group: Place['group'], group_id?: Place['group_id']) {
  const banners = ref<Banner[]>()
  void core.get({ url: 'dedozoda.banner/banners/group/:group', data: { group, group_id }, loading: false }).then((reply) => {
    banners.value = Array.isArray(reply?.data) ? reply.data : []
  })
  return banners
}
