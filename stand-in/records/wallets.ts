/** Wallets. A balance is the sum of its entries. Amounts are integer cents here, and decimal text everywhere else. */
import type { Code } from '../../src/api/index.ts'
import { LogType } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'

/** Referral commissions and the income of city agents have balances of their own. */
export type Purse = 'wallet' | 'commission' | 'agent'
interface Entry {
  owner: Account
  purse: Purse
  cents: number
  type: Code<typeof LogType>
  title: string
  createtime: number
  /** When the amount can be withdrawn. */
  settled: number
}
const entries: Entry[] = []

/** Seconds until gig pay can be withdrawn. It can be spent at once. */
const SETTLING = 86400

export function centsOf(amount: string): number {
  const [, sign = '', yuan = '', cents = ''] = /^(-?)(\d{1,13})(?:\.(\d{1,2}))?$/.exec(amount) ?? []
  if (!yuan) throw new Refusal('金额不正确')
  return Number(`${sign}${yuan}${cents.padEnd(2, '0')}`)
}
export const yuanOf = (cents: number): string =>
  `${cents < 0 ? '-' : ''}${Math.floor(Math.abs(cents) / 100)}.${String(Math.abs(cents) % 100).padStart(2, '0')}`
/** The sum of several amounts. */
export const totalOf = (parts: readonly { amount: string }[]): string =>
  yuanOf(parts.reduce((sum, { amount }) => sum + centsOf(amount), 0))

const entriesOf = (owner: Account, purse: Purse) => entries.filter((entry) => entry.owner === owner && entry.purse === purse)
const sumOf = (list: Entry[]) => list.reduce((sum, { cents }) => sum + cents, 0)
const balanceOf = (owner: Account, purse: Purse) => sumOf(entriesOf(owner, purse))
export const balanceText = (owner: Account, purse: Purse = 'wallet') => yuanOf(balanceOf(owner, purse))

/** The entries of a wallet, oldest first, each with the balance after it in cents. */
export function ledgerOf(owner: Account) {
  let balance = 0
  return entriesOf(owner, 'wallet')
    .sort((a, b) => a.createtime - b.createtime)
    .map((entry) => ({ ...entry, balance: (balance += entry.cents) }))
}

/** The amount that can't be withdrawn yet, in cents, and when the first part of it can. */
export function settlingOf(owner: Account) {
  const waiting = entriesOf(owner, 'wallet').filter(({ settled }) => settled > seconds())
  const cents = Math.min(sumOf(waiting), balanceOf(owner, 'wallet'))
  return { cents, from: cents ? Math.min(...waiting.map(({ settled }) => settled)) : 0 }
}

export function checkFunds(owner: Account, amount: string, says = '余额不足'): void {
  if (centsOf(amount) > balanceOf(owner, 'wallet')) throw new Refusal(says)
}
/** Adds an entry; a negative amount takes money out. */
export function addEntry(
  owner: Account,
  amount: string,
  title: string,
  purse: Purse = 'wallet',
  {
    type = amount.startsWith('-') ? LogType.expense : LogType.income,
    settled = 0,
  }: { type?: Code<typeof LogType>; settled?: number } = {},
): void {
  const cents = centsOf(amount)
  if (balanceOf(owner, purse) + cents < 0) throw new Refusal('余额不足')
  entries.push({ owner, purse, cents, type, title, createtime: seconds(), settled })
}
export const refund = (owner: Account, amount: string, title: string) =>
  addEntry(owner, amount, title, 'wallet', { type: LogType.refund })
export const earn = (worker: Account, amount: string, title: string) =>
  addEntry(worker, amount, title, 'wallet', { settled: seconds() + SETTLING })
