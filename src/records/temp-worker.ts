/** Temporary workers as both sides read them. */
import { text, whole, type Loose } from '@/api/values'
import { hyphened } from './attendance'

const genders: Partial<Record<number, string>> = { 1: '男', 2: '女' }
export const genderText = (gender: Loose): string => genders[whole(gender)] ?? '-'
/** `20261102` with hyphens; nothing else is a day. */
export const formatDate = (date: Loose): string => (/^\d{8}$/.test(text(date)) ? hyphened(date) : '')
