/** Temporary workers as both sides read them. */
import { whole, type Loose } from '@/api/values'

const genders: Partial<Record<number, string>> = { 1: '男', 2: '女' }
export const genderText = (gender: Loose): string => genders[whole(gender)] ?? '-'

/** A page that is short, or with which the list holds all there are, is the last; no total says nothing. */
export const lastPageOf = (page: number, rows: number, total: Loose, pagesize: number): number =>
  rows < pagesize ? page : Math.ceil(whole(total) / pagesize)
