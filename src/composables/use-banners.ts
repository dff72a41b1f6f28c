import { ref } from 'vue'
import type { Banner, Takes } from '@/api'
import { core } from '@/tamsi/core'

/** The banners of one place, once they have come; none when they do not. */
export function useBanners(group: Takes<'dedozoda.banner/banners/group/:group'>['group']) {
  const banners = ref<Banner[]>()
  void core.get({ url: 'dedozoda.banner/banners/group/:group', data: { group }, loading: false }).then((reply) => {
    banners.value = Array.isArray(reply?.data) ? reply.data : []
  })
  return banners
}
