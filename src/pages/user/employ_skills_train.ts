import type { TrainJobQuery } from '@/api'
import { text } from '@/api/values'
import { readRecord } from '@/platform/address'

const ids = ['status', 'category_id', 'major_id', 'level_id', 'district_id', 'institution_id'] as const

/** Reads the search from the address. That is untrusted input, so only known keys with valid values are taken over. */
export function readParam(param?: string): TrainJobQuery {
  const given = readRecord(param)
  const known = ids.flatMap((key) => (Number.isInteger(Number(text(given[key]) || NaN)) ? [[key, Number(given[key])]] : []))
  return { ...Object.fromEntries(known), q: 'q' in given ? text(given.q) : undefined }
}
