import type { Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

export interface Wallet {
  balance?: Numeric
  frozen?: Numeric
}

/** Something that moved a wallet. */
export interface WalletLog {
  /** A `LogType`. */
  type?: Numeric
  /** Below 0 for money that went out. */
  amount?: Numeric
  remark?: string
  createtime?: Numeric
  balance_after?: Numeric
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
  requires_payee_name?: Switch
  /** Only `false` forbids it. */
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
    'dedozoda.wallet/balance': { verb: 'ASK'; gives: { wallet?: Maybe<Wallet> } }
    'dedozoda.wallet/logs': {
      verb: 'ASK'
      /** `month` as `2026-12` */
      takes: { page: number; pagesize: number; month?: string; type?: string }
      gives: Page<WalletLog>
    }
    'dedozoda.wallet/recharge': {
      verb: 'POST'
      takes: { amount: number; third_id: 0; method_code: string; platform: 'app' }
      gives: { order_id: Id; pay_info?: unknown; paid?: Switch }
    }
    /** A transfer; it is credited once somebody has seen the money. */
    'dedozoda.wallet/recharge_offline': {
      verb: 'POST'
      takes: { amount: number; offline_proof: string; platform: 'app' }
    }
    'dedozoda.wallet/withdraw_preview': { verb: 'ASK'; gives: WithdrawPreview }
    'dedozoda.wallet/withdraw_apply': { verb: 'POST'; takes: Withdrawal }
  }
}
