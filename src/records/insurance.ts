/** Insurance policies that a company records: types, statuses, and their dates compared with the contract's. */
import type { OwnPolicy } from '@/api'
import { listOf, text, type Loose } from '@/api/values'
import { dateText } from './dates'

interface Option {
  id: string
  name: string
}
const options = (names?: Record<string, string> | null): Option[] =>
  Object.entries(names ?? {})
    .map(([id, name]) => ({ id, name }))
    .sort((a, b) => Number(a.id) - Number(b.id))

const byDates: Option = { id: '', name: '按日期自动判断' }
const isSocial = ({ name }: Option) => name === '社保'
const socialFirst = (types: Option[]) => [...types.filter(isSocial), ...types.filter((type) => !isSocial(type))]

export const insuranceTypes = socialFirst(options({ 1: '雇主责任险', 2: '团体意外险', 3: '社保', 4: '商业保险', 5: '其他' }))
export const insuranceStatuses = [byDates, ...options({ 0: '待生效', 1: '生效中', 2: '已到期', 3: '已退保' })]

/** The types and statuses that the service sends, else the default ones. */
export function mergeOptions(types?: Record<string, string> | null, statuses?: Record<string, string> | null) {
  const [ownTypes, ownStatuses] = [socialFirst(options(types)), options(statuses)]
  return {
    types: ownTypes.length ? ownTypes : insuranceTypes,
    statuses: ownStatuses.length ? [byDates, ...ownStatuses] : insuranceStatuses,
  }
}

/** Reads a date or a timestamp (seconds or milliseconds) as `2025-03-01`; empty if there is none. */
export function normalizeDateValue(value: Loose): string {
  const given = text(value).trim()
  if (['', '0', '--'].includes(given)) return ''
  if (!/^\d{10,13}$/.test(given)) return given.slice(0, 10)
  const day = new Date(Number(given) * (given.length > 10 ? 1 : 1000))
  return Number.isNaN(day.getTime()) ? '' : dateText(day)
}

/** A policy's pictures; older records have a single one in `policy_image`. */
export function policyPictures({ policy_image, policy_images }: Pick<OwnPolicy, 'policy_image' | 'policy_images'>): string[] {
  const pictures = listOf(policy_images)
  return pictures.length ? pictures : policy_image ? [policy_image] : []
}

interface Term {
  start: string
  end: string
}
/** Warnings for a policy that begins before the contract or ends after it. */
export function dateWarnings(insurance: Term, contract: Term): string[] {
  const begins = contract.start && insurance.start < contract.start
  const outlasts = contract.end && insurance.end > contract.end
  return [
    ...(begins ? [`保险开始时间早于当前合同开始时间（${contract.start}），请确认起始时间正确。`] : []),
    ...(outlasts ? [`保险结束时间超过当前合同结束时间（${contract.end}），请确认结束时间正确。`] : []),
  ]
}
