/** Temporary workers as both sides read them. */
import { listOf, whole, type Loose } from '@/api/values'

const genders: Partial<Record<number, string>> = { 1: '男', 2: '女' }
export const genderText = (gender: Loose): string => genders[whole(gender)] ?? '-'

export const PAGE = 20
/** A page that is short, or with which the list holds all there are, is the last; no total says nothing. */
export function countedPage<Row>(page: number, { list, total }: { list?: Row[]; total?: Loose }) {
  const rows = listOf(list)
  return { list: rows, total, last_page: rows.length < PAGE ? page : Math.ceil(whole(total) / PAGE) }
}
