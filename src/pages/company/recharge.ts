import { typedAmount } from '@/records/wallet'

/** What is to be recharged, in yuan with two decimals: an amount of one's own goes before one of those offered. */
export const rechargeAmount = (typed: string, preset: number): string => (typed ? typedAmount(typed) : preset).toFixed(2)

/** Why there can be no such recharge, if there can't. */
export const amountRefusal = (amount: string): string | undefined =>
  Number(amount) >= 1 ? undefined : Number(amount) ? '充值金额最低1元' : '请选择或输入充值金额'
