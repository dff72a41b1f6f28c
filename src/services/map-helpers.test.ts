/*
 * Checks how coordinates are put in order or refused, and what becomes of them in a map picture
 * and on a map page.
 */
import { expect, test, vi } from 'vitest'
import { notice } from '@/platform/dialogs'
import { normalizeLatLng, openLocation, staticMapUrl } from './map-helpers'

// 119.1 can't be a latitude, so that pair is swapped. A single 0 is valid, two are not.
test.each([
  [33.5, 119.1, { lat: 33.5, lng: 119.1 }],
  [119.1, 33.5, { lat: 33.5, lng: 119.1 }],
  ['33.5N', '119.1E', { lat: 33.5, lng: 119.1 }],
  [0, 119.1, { lat: 0, lng: 119.1 }],
  [0, 0, null],
  [200, 200, null],
  ['', null, null],
])('the position %s, %s', (lat, lng, position) => expect(normalizeLatLng(lat, lng)).toEqual(position))

test('a place without a usable position has no map picture, and cannot be opened', async () => {
  expect(staticMapUrl(119.1, 33.5)).toContain('/api/dedozoda.common/static_map?lat=33.5&lng=119.1&v=2')
  expect(staticMapUrl('', undefined)).toBe('')
  await openLocation({ latitude: '33.5N', longitude: 119.1 })
  expect(notice.value?.message).toBe('位置信息无效，无法打开地图')
})

test('a place opens on a web page if there is no map app, and an error is shown if that fails, too', async () => {
  const opened = vi.fn()
  // The stub returns no window, which counts as a failure and brings the notice at the end.
  vi.stubGlobal('open', opened)
  await openLocation({ latitude: '33.5', longitude: 119.1, name: '万达 (北门)' })
  expect(opened.mock.lastCall?.[0]).toMatch(/uri\/v1\/marker\?marker=coord:33\.5,119\.1;title:[^;&]+;addr:&referer=qvrn$/)
  expect(notice.value?.message).toBe('未找到可用的地图应用')
})
