/** Accounts and their sessions. A person and a company have separate accounts, even with the same phone number. */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { Refusal } from '../refusal.ts'
import { newIds } from './lists.ts'

export interface Account {
  id: number
  group_id: Code<typeof Group>
  mobile: string
  nickname: string
  avatar: string
  password?: string
}

export const accounts: Account[] = []
const newId = newIds()

export function addAccount(account: Pick<Account, 'group_id' | 'mobile'> & Partial<Account>): Account {
  const added = { id: newId(), nickname: '', avatar: '', ...account }
  accounts.push(added)
  return added
}

export const findAccount = (mobile: string, group_id: Code<typeof Group>) =>
  accounts.find((account) => account.mobile === mobile && account.group_id === group_id)

/** The person's account for a phone number; created if there is none. */
export const personWith = (mobile: string, nickname: string): Account =>
  findAccount(mobile, Group.person) ?? addAccount({ group_id: Group.person, mobile, nickname })

/** The signed-in accounts, by session token. */
export const sessions = new Map<string, Account>()

export function signIn(account: Account): string {
  const token = crypto.randomUUID()
  sessions.set(token, account)
  return token
}

export function removeAccount(account: Account): void {
  for (const [token, owner] of sessions) if (owner === account) sessions.delete(token)
  accounts.splice(accounts.indexOf(account), 1)
}

const codes = new Map<string, string>()
export const sendCode = (mobile: string) => void codes.set(mobile, '1234')

/** Checks the SMS code that was sent to a phone number. It can be used once. */
export function checkCode(mobile: string, captcha: string): void {
  if (!captcha || codes.get(mobile) !== captcha) throw new Refusal('验证码错误')
  codes.delete(mobile)
}
