/** Referrals of new members, and the commissions for them. */
import { accounts, type Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { byId, newIds } from './lists.ts'
import { addEntry } from './wallets.ts'

interface Referral {
  id: number
  /** The new account, and the one that has referred it. */
  member: Account
  by: Account
  createtime: number
}
interface Commission {
  id: number
  to: Account
  about: Account
  amount: string
  memo: string
  createtime: number
}
const referrals: Referral[] = []
export const commissions: Commission[] = []
const newId = newIds()

export function refer(member: Account, pid = ''): void {
  const by = byId(accounts, pid)
  if (by && by !== member) referrals.unshift({ id: newId(), member, by, createtime: seconds() })
}
export const teamOf = (account: Account) => referrals.filter(({ by }) => by === account)
/** The members whom the account's own members have referred. */
export const furtherTeamOf = (account: Account) => teamOf(account).flatMap(({ member }) => teamOf(member))
export const earnedBy = (to: Account, about: Account) =>
  commissions.filter((commission) => commission.to === to && commission.about === about)

const REWARD = '36.50'
/** Pays the referrer when a member starts their first employment. */
export function rewardFor(about: Account): void {
  const to = referrals.find(({ member }) => member === about)?.by
  if (!to) return
  const memo = '首次入职奖励'
  commissions.unshift({ id: newId(), to, about, amount: REWARD, memo, createtime: seconds() })
  addEntry(to, REWARD, memo, 'commission')
}
