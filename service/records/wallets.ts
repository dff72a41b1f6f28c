/** Money. Amounts are whole cents inside and decimal text outside, never floating; a balance is what its entries add up to. */
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'

interface Entry {
  owner: Account
  /** The commission from referrals is kept apart. */
  purse: 'wallet' | 'commission'
  cents: number
  /** In cents, once this entry was made. */
  balance: number
  title: string
  createtime: number
}
export const entries: Entry[] = []

export function centsOf(amount: string): number {
  const [, sign = '', yuan = '', cents = ''] = /^(-?)(\d+)(?:\.(\d{1,2}))?$/.exec(amount) ?? []
  if (!yuan) throw new Refusal('金额不正确')
  return Number(`${sign}${yuan}${cents.padEnd(2, '0')}`)
}
export const yuanOf = (cents: number): string =>
  `${cents < 0 ? '-' : ''}${Math.floor(Math.abs(cents) / 100)}.${String(Math.abs(cents) % 100).padStart(2, '0')}`

const balanceOf = (owner: Account, purse: Entry['purse']) =>
  entries.reduce((sum, entry) => (entry.owner === owner && entry.purse === purse ? sum + entry.cents : sum), 0)
export const balanceText = (owner: Account, purse: Entry['purse'] = 'wallet') => yuanOf(balanceOf(owner, purse))

/** Takes money in, or out with a minus. */
export function enter(owner: Account, amount: string, title: string, purse: Entry['purse'] = 'wallet'): void {
  const cents = centsOf(amount)
  const balance = balanceOf(owner, purse) + cents
  if (balance < 0) throw new Refusal('余额不足')
  entries.push({ owner, purse, cents, balance, title, createtime: seconds() })
}
