/** Money in wallets: what moved it, and what somebody has typed. */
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

/** What came in and what went out, since a moment in seconds; in yuan. */
export function totalsOf(logs: readonly WalletLog[], since = 0): Record<'in' | 'out', number> {
  const cents = logs.filter(({ createtime }) => whole(createtime) >= since).map(({ amount }) => centsOf(amount))
  const sum = (way: 1 | -1) => cents.reduce((sum, one) => sum + Math.max(0, way * one), 0) / 100
  return { in: sum(1), out: sum(-1) }
}

/** In yuan; 0 for what is no amount, or only begins like one: `1,000` is not 1. */
export const typedAmount = (typed: string): number => (/^\d*\.?\d*$/.test(typed.trim()) && Number(typed)) || 0
