/*
 * Mounts an empty component that calls `useBanners`, changes the city while the first load is
 * under way, and checks which response ends up in the ref.
 */
import { createApp, type Ref } from 'vue'
import { expect, test, vi } from 'vitest'
import type { Banner } from '@/api'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { core } from '@/services/core'
import { useBanners } from './use-banners'

test('the first group with banners is shown, and a late response for the previous city is dropped', async () => {
  vi.useFakeTimers()
  // The first group is empty for the new city, so the loop must go on to `job_index`.
  const pictures: Record<string, string[]> = { channel_student: [], job_index: ['苏州'] }
  vi.stubGlobal('fetch', async (url: string, { headers }: { headers: { cityid: string } }) => {
    const isFormer = headers.cityid === '887'
    // The former city answers after a second, later than the new one; without the `isLatest`
    // check, 淮安 would replace 苏州.
    if (isFormer) await new Promise((resolve) => setTimeout(resolve, 1000))
    const images = isFormer ? ['淮安'] : pictures[url.split('/').pop()!]!
    return Response.json({ code: 1, data: images.map((image) => ({ image })) })
  })
  relaunch('pagesA/channel_student')
  let banners!: Ref<Banner[] | undefined>
  createApp({ render: () => null, setup: () => void (banners = useBanners(['channel_student', 'job_index'])) })
    .provide(SCREEN, top()!)
    .mount(document.createElement('div'))
  core.setCurrentCity({ id: 870, name: '苏州' })
  await vi.advanceTimersByTimeAsync(2000)
  expect(banners.value).toEqual([{ image: '苏州' }])
})
