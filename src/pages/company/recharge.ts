import { typedAmount } from '@/records/wallet'

/** The amount to recharge, in yuan with two decimals; a typed amount takes precedence over a preset one. */
export const rechargeAmount = (typed: string, preset: number): string => (typed ? typedAmount(typed) : preset).toFixed(2)

/** The error message for an amount that cannot be recharged. */
export const amountRefusal = (amount: string): string | undefined =>
  Number(amount) >= 1 ? undefined : Number(amount) ? '充值金额最低1元' : '请选择或输入充值金额'
