/*
 * Checks when the poster component draws and emits, and where `jobPoster` puts its layers. The
 * painter and the resolving of pictures are mocked, so the first test counts calls instead of
 * looking at a picture, while the second examines the layers as plain data.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, shallowRef } from 'vue'
import type { PosterData } from '@/api'
import { paint } from '@/platform/painter'
import { jobPoster } from './poster'
import Poster from './poster.vue'

vi.mock('@/platform/painter')
vi.mock('@/composables/use-poster', () => ({ resolvePosterImage: async (address: string) => address }))
beforeEach(() => void vi.useFakeTimers())

test('the first data that arrives after mounting is drawn and emitted, once', async () => {
  // The first drawing fails and later ones succeed, so 电工 gives one call and no event, 木工 a second
  // call and the event, and 厨师 nothing more.
  vi.mocked(paint).mockRejectedValueOnce(new Error('no picture')).mockResolvedValue('blob:poster')
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const [data, told] = [shallowRef<PosterData | null>({ text1: '焊工' }), vi.fn()]
  createApp(() => h(Poster, { posterData: data.value, onPathImg: told })).mount(document.createElement('div'))
  const give = async (next: PosterData | null) => {
    data.value = next
    await nextTick()
    // Moves fake time on by 600 ms, so that a delayed drawing has happened before the calls are
    // counted.
    await vi.advanceTimersByTimeAsync(600)
    return [vi.mocked(paint).mock.calls.length, told.mock.calls.length]
  }
  await vi.advanceTimersByTimeAsync(600)
  expect(paint).not.toHaveBeenCalled()
  expect(await give(null)).toEqual([0, 0])
  expect(await give({ text1: '电工' })).toEqual([1, 0])
  expect(await give({ text1: '木工' })).toEqual([2, 1])
  expect(await give({ text1: '厨师' })).toEqual([2, 1])
  expect(told).toHaveBeenCalledWith('blob:poster')
})

test.each([0, 4, 9])('with %i benefits the QR code stays in its place, and nothing covers it', (count) => {
  const benefits = Array.from({ length: count }, () => ({ name: '包吃' }))
  const { layers } = jobPoster({ benefits }, 'background', 'code', 'blue')
  const code = layers.find((layer) => 'picture' in layer && layer.picture === 'code')!
  expect([code.x, code.y]).toEqual([40, 594])
  const chips = layers.filter((layer) => 'text' in layer && layer.text === '包吃')
  expect(chips).toHaveLength(Math.min(count, 6))
  // The text column ends at 40 + 502 = 542. The last chip ends at 350 + 135 = 485 across and 494 +
  // 50 = 544 down, above the code at 594.
  for (const { x, y, width, height } of chips) expect([x + width <= 542, y + height < code.y]).toEqual([true, true])
})
