/** Masks for personal data: ID numbers, card and phone numbers, email addresses. */
import { text } from '@/api/values'
import { isMobile } from './phone'

const between = (value: string, hidden: string, before: number, after: number) =>
  value.slice(0, before) + hidden + (after ? value.slice(-after) : '')

/** Keeps the first and last four characters; a value shorter than `least` isn't masked. */
const ends = (least: number, hidden: string) => (number: unknown) => {
  const value = text(number)
  return value.length < least ? value : between(value, hidden, 4, 4)
}
export const maskIdCardFrom8 = ends(8, '*'.repeat(10))
export const maskIdCardFrom9 = ends(9, '*'.repeat(10))
export const maskIdCardTo12 = ends(8, '****')
export const maskBankCard = ends(8, ' **** **** ')
/** The masked number of a card of which only the last four digits are known. */
export const cardEndingIn = (last4 = ''): string => `**** **** **** ${last4}`

export const maskPhoneOf11 = (number: unknown): string => text(number).replace(/^(.{3}).{4}(.{4})$/, '$1****$2')
/** Of a number shorter than 11 digits, only the area code is shown. */
export const maskPhoneFrom11 = (number = ''): string =>
  number.length < 11 ? number.replace(/^(\d{3}).*$/, '$1****') : `${number.slice(0, 3)}****${number.slice(7)}`

/** Trims the value and masks it; an empty one becomes "--". */
const masked = (mask: (value: string) => string) => (value?: string) => (value?.trim() ? mask(value.trim()) : '--')

/** Masks short numbers as well. */
export const maskIdCardAlways = masked((number) =>
  number.length >= 10 ? between(number, '*'.repeat(10), 4, 4) : between(number, '***', 1, 1),
)

export const maskPhone = masked((number) => {
  if (isMobile(number)) return between(number, '****', 3, 4)
  return number.length > 6 ? between(number, '****', 3, 3) : between(number, '***', 1, 0)
})

export const maskEmail = masked((address) => {
  const at = address.indexOf('@')
  return at < 1 ? between(address, '***', 1, 0) : `${address.slice(0, Math.min(2, at))}***${address.slice(at)}`
})
