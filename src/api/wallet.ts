import type { Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

export interface Wallet {
  balance?: Numeric
  /** Withdrawals that the platform has not paid out yet. */
  frozen?: Numeric
}

/** A transaction in a wallet. */
export interface WalletLog {
  /** A `LogType`. */
  type?: Numeric
  /** Negative for outgoing money. */
  amount?: Numeric
  remark?: string
  createtime?: Numeric
  balance_after?: Numeric
}

/** The conditions for a withdrawal. Any field may be missing. */
export interface WithdrawPreview {
  /** The platform's fee in percent. */
  fee_rate?: Numeric
  min_amount?: Numeric | null | ''
  available_balance?: Numeric | null
  balance?: Numeric
  /** Income that can't be withdrawn yet, because its settlement period isn't over. */
  frozen_amount?: Numeric
  /** Display texts: when the first part of it can be withdrawn, and the rules for withdrawals. */
  earliest_unfreeze?: string
  daily_limit_desc?: string
  time_desc?: string
  arrival_desc?: string
  withdraw_rule_text?: string
  verified_realname?: string
  /** The user has to name the payee, and needs a verified real name. */
  requires_payee_name?: Switch
  /** Only `false` means that withdrawals are closed; `withdraw_block_reason` tells why. */
  can_withdraw_now?: boolean
  withdraw_block_reason?: string
}

/** A request to withdraw money from a wallet. */
export interface Withdrawal {
  amount: number
  transfer_channel: 'alipay' | 'bank'
  /** The Alipay account. */
  payee_account: string
  /** For persons only. */
  payee_name?: string
  /** The `BankCard` for a bank transfer. */
  bank_card_id: Id
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.wallet/balance': { verb: 'ASK'; gives: { wallet?: Maybe<Wallet> } }
    'dedozoda.wallet/logs': {
      verb: 'ASK'
      /** `month`: `2026-12`. `type`: a `LogType` */
      takes: { page: number; pagesize: number; month?: string; type?: string }
      gives: Page<WalletLog>
    }
    /** Adds money by WeChat Pay or Alipay. `pay_info` are the parameters for the payment app. */
    'dedozoda.wallet/recharge': {
      verb: 'POST'
      takes: { amount: number; third_id: 0; method_code: string; platform: 'app' }
      gives: { order_id: Id; pay_info?: unknown; paid?: Switch }
    }
    /** Adds money by bank transfer. The platform credits the amount when it has received the transfer. */
    'dedozoda.wallet/recharge_offline': {
      verb: 'POST'
      /** `offline_proof`: the uploaded picture of the receipt */
      takes: { amount: number; offline_proof: string; platform: 'app' }
    }
    'dedozoda.wallet/withdraw_preview': { verb: 'ASK'; gives: WithdrawPreview }
    'dedozoda.wallet/withdraw_apply': { verb: 'POST'; takes: Withdrawal }
  }
}
