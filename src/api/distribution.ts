import type { Page } from './common'
import type { Id, Numeric, Switch } from './values'

/** The users whom an account has referred (its team), and the commissions for them. */
interface ReferralSummary {
  /** The number of all members, of those referred directly, and of those referred by them. */
  total_num?: Numeric
  first_num?: Numeric
  second_num?: Numeric
  /** The number of members who have not earned the account a commission yet. */
  none_num?: Numeric
  /** The balance of commissions. */
  tamsiuser?: { money?: Numeric } | null
  /** The rules of the referral programme. */
  introduce?: string
}
/** A commission for a referred user. */
interface ReferralCommission {
  id?: Id
  user?: { nickname?: string; mobile?: string } | null
  /** Selects the icon of the entry. */
  is_recommend?: Switch
  /** `money_log` has a remark to show. */
  is_commission?: Switch
  money_log?: { memo?: string } | null
  bindtime?: Numeric | string
  money?: Numeric
}
/** A referred user. */
interface ReferralMember {
  id?: Id
  user?: { avatar?: string; nickname?: string } | null
  /** All commissions for this user. */
  to_money?: Numeric
  bindtime_text?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.distribution/recom_init': { verb: 'GET'; gives: ReferralSummary }
    'dedozoda.distribution/commission': { verb: 'GET'; takes: { page: number }; gives: Page<ReferralCommission> }
    /** `tab`: 1 for users referred directly, 0 for those referred by them */
    'dedozoda.distribution/myteam': { verb: 'GET'; takes: { page: number; tab: 0 | 1 }; gives: Page<ReferralMember> }
  }
}
