import type { Page } from './common'
import type { Id, Numeric, Switch } from './values'

/** Whom an account has brought to the platform, and what that has earned it. */
export interface ReferralSummary {
  total_num?: Numeric
  first_num?: Numeric
  second_num?: Numeric
  none_num?: Numeric
  tamsiuser?: { money?: Numeric } | null
  /** The rules. */
  introduce?: string
}
export interface ReferralCommission {
  id?: Id
  user?: { nickname?: string; mobile?: string } | null
  is_recommend?: Switch
  /** With a note to show. */
  is_commission?: Switch
  money_log?: { memo?: string } | null
  bindtime?: Numeric | string
  money?: Numeric
}
export interface ReferralMember {
  id?: Id
  user?: { avatar?: string; nickname?: string } | null
  to_money?: Numeric
  bindtime_text?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.distribution/recom_init': { verb: 'GET'; gives: ReferralSummary }
    'dedozoda.distribution/commission': { verb: 'GET'; takes: { page: number }; gives: Page<ReferralCommission> }
    /** `tab`: 1 whom the account has invited itself, 0 whom those have */
    'dedozoda.distribution/myteam': { verb: 'GET'; takes: { page: number; tab: 0 | 1 }; gives: Page<ReferralMember> }
  }
}
