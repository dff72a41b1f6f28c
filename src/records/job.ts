import type { Job } from '@/api'

/** City and district of the first place of work; of the job itself when it has none. */
export function placeOf({ locations, city, district }: Pick<Job, 'locations' | 'city' | 'district'>): string {
  const at = locations?.[0] ?? { city, district }
  return `${at.city?.name ?? ''} ${at.district?.name ?? ''}`.trim()
}
