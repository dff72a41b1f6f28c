/** Wallet transactions, and amounts that the user types. */
import type { WalletLog } from '@/api'
import { num, whole } from '@/api/values'
import { LogType } from './codes/money'
import { centsOf } from './money'

const types: Partial<Record<number, string>> = {
  [LogType.income]: '收入',
  [LogType.expense]: '支出',
  [LogType.withdrawal]: '提现',
  [LogType.refund]: '退款',
  [LogType.frozen]: '冻结',
  [LogType.unfrozen]: '解冻',
}
export const titleOf = ({ remark, type }: WalletLog): string => remark || types[whole(type)] || '其他'

export const isIncome = ({ amount }: WalletLog): boolean => num(amount) >= 0

/** Total income and expenses in yuan, from a time in seconds on. */
export function totalsOf(logs: readonly WalletLog[], since = 0): Record<'in' | 'out', number> {
  const cents = logs.filter(({ createtime }) => whole(createtime) >= since).map(({ amount }) => centsOf(amount))
  const sum = (way: 1 | -1) => cents.reduce((sum, one) => sum + Math.max(0, way * one), 0) / 100
  return { in: sum(1), out: sum(-1) }
}

/** Parses an amount in yuan; 0 if it isn't valid. `1,000` is invalid instead of being read as 1. */
export const typedAmount = (typed: string): number => (/^\d*\.?\d*$/.test(typed.trim()) && Number(typed)) || 0
