import type { Id, Numeric } from './values'

export interface Wallet {
  balance?: Numeric
  frozen?: Numeric
}

/** What a withdrawal would cost, and whether there may be one now. Anything may be missing. */
export interface WithdrawPreview {
  /** Per cent. */
  fee_rate?: Numeric
  min_amount?: Numeric | null | ''
  available_balance?: Numeric | null
  balance?: Numeric
  /** Still in its settlement period. */
  frozen_amount?: Numeric
  earliest_unfreeze?: string
  daily_limit_desc?: string
  time_desc?: string
  arrival_desc?: string
  withdraw_rule_text?: string
  verified_realname?: string
  requires_payee_name?: boolean | Numeric
  can_withdraw_now?: boolean
  withdraw_block_reason?: string
}

/** A request to be paid out. */
export interface Withdrawal {
  amount: number
  transfer_channel: 'alipay' | 'bank'
  payee_account: string
  /** Persons only. */
  payee_name?: string
  bank_card_id: Id
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.wallet/balance': { verb: 'POST'; gives: { wallet?: Wallet } }
    'dedozoda.wallet/withdraw_preview': { verb: 'POST'; gives: WithdrawPreview }
    'dedozoda.wallet/withdraw_apply': { verb: 'POST'; takes: Withdrawal }
  }
}
