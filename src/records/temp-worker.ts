/** Texts for temporary workers. */
import { text, whole, type Loose } from '@/api/values'
import { hyphened } from './attendance'

const genders: Partial<Record<number, string>> = { 1: '男', 2: '女' }
export const genderText = (gender: Loose): string => genders[whole(gender)] ?? '-'
/** Turns `20261102` into `2026-11-02`; empty for anything else. */
export const formatDate = (date: Loose): string => (/^\d{8}$/.test(text(date)) ? hyphened(date) : '')
