import type { WorkRule } from '../records/work-days.ts'

/** A punch some metres from the workplace, at another spot each time. */
export const near = ({ gps_lat, gps_lng }: WorkRule, time: number, photo = '') => ({
  lat: gps_lat + (((time * 7) % 13) - 6) * 0.00011,
  lng: gps_lng + (((time * 11) % 17) - 8) * 0.00009,
  photo,
})
