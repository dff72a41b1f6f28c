/** Map functions. All coordinates are GCJ-02, as on Chinese maps. */
import type { Loose } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { openUrl } from '@/platform/links'
import { runtime } from '@/platform/runtime'
import { open } from '@/platform/screens'
import type { ChosenPoint } from '@/routes/general'
import { globalData } from './global-data'

const { VITE_APPLE_MAPS = 'https://maps.apple.com/', VITE_TENCENT_MAPS = 'https://apis.map.qq.com' } = import.meta.env as Record<
  string,
  string | undefined
>

const isLatitude = (degrees: number) => Math.abs(degrees) <= 90
const isLongitude = (degrees: number) => Math.abs(degrees) <= 180

/** Parses a stored position and corrects swapped coordinates; null if it is unusable. */
export function normalizeLatLng(latitude: Loose, longitude: Loose): { lat: number; lng: number } | null {
  const [lat, lng] = [Number.parseFloat(String(latitude)), Number.parseFloat(String(longitude))]
  if (!Number.isFinite(lat) || !Number.isFinite(lng) || (!lat && !lng)) return null
  if (isLatitude(lat) && isLongitude(lng)) return { lat, lng }
  return isLatitude(lng) && isLongitude(lat) ? { lat: lng, lng: lat } : null
}

/** The address of a map picture of the place; empty without a usable position. */
export function staticMapUrl(latitude: Loose, longitude: Loose): string {
  const at = normalizeLatLng(latitude, longitude)
  return at ? `${globalData.apiBaseUri}/dedozoda.common/static_map?lat=${at.lat}&lng=${at.lng}&v=2` : ''
}

interface Place {
  latitude?: Loose
  longitude?: Loose
  name?: string
  address?: string
}

/** Shows a place in the phone's map app, else on a web page. Resolves to whether either has opened. */
export async function openLocation({ latitude, longitude, name, address = '' }: Place): Promise<boolean> {
  const failed = (text: string) => {
    toast(text)
    return false
  }
  const [lat, lng] = [latitude, longitude].map((degrees) => (degrees === undefined ? NaN : Number(degrees))) as [number, number]
  if (!isLatitude(lat) || !isLongitude(lng)) return failed('位置信息无效，无法打开地图')
  const label = name || address || '目的地'
  const inMaps =
    runtime.platform === 'ios'
      ? `${VITE_APPLE_MAPS}?ll=${lat},${lng}&q=${encodeURIComponent(label)}`
      : `geo:${lat},${lng}?q=${lat},${lng}(${label.replace(/[()]/g, '')})`
  if (await runtime.openInApp(inMaps)) return true
  const marker = `coord:${lat},${lng};title:${encodeURIComponent(label)};addr:${encodeURIComponent(address)}`
  return openUrl(`${VITE_TENCENT_MAPS}/uri/v1/marker?marker=${marker}&referer=qvrn`) || failed('未找到可用的地图应用')
}

interface Choice extends Place {
  success?: (point: ChosenPoint) => void
}

/** Lets the user pick a point on a map. `success` isn't called if they leave without one. */
export function chooseLocation({ latitude, longitude, address = '', success }: Choice): void {
  const query = { lat: Number(latitude) || 33.50385, lng: Number(longitude) || 119.1411, address }
  open('pagesA/map_picker', query, { mapPick: (point) => success?.(point) })
}
