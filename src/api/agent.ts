import type { Id, Maybe, Numeric, Switch } from './values'
import type { Withdrawal } from './wallet'

/** Who represents the platform in some cities. */
export interface Agent {
  agent_id?: Id
  agent_name?: string
  contact_name?: string
  contact_phone?: string
  cities?: { city_id?: Id; city_name?: string }[]
  /** An `AgentStatus`. */
  status?: Numeric
  status_text?: string
  status_tip?: string
  level_text?: string
  /** Companies that sign up with it are the agent's. */
  invite_code?: string
  createtime?: string
  contract_years?: Numeric
  user?: { avatar?: string } | null
  wallet?: AgentWallet | null
}
export interface AgentWallet {
  balance?: Numeric
  frozen?: Numeric
  total_income?: Numeric
  total_withdraw?: Numeric
}

export interface AgentIncome {
  id: Id
  type_text?: string
  company_name?: string
  remark?: string
  amount?: Numeric
  createtime?: string
}
export interface AgentDashboard {
  wallet?: AgentWallet | null
  enterprise_count?: Numeric
  employee_count?: Numeric
  active_job_count?: Numeric
  city_count?: Numeric
  today_income?: Numeric
  month_income?: Numeric
  total_income?: Numeric
  month_package_fee?: Numeric
  month_head_fee?: Numeric
  recent_incomes?: AgentIncome[]
}
export interface AgentIncomeStats {
  total_income?: Numeric
  month_income?: Numeric
  type_stats?: { name?: string; amount?: Numeric }[]
  /** `month` as `2026-12` */
  monthly_trend?: { month?: string; amount?: Numeric }[]
}

export interface AgentCompany {
  id: Id
  company_name?: string
  contact_person?: string
  contact_phone?: string
  audit_status_text?: string
  job_count?: Numeric
  employee_count?: Numeric
  createtime?: string
}
export interface AgentCompanyDetail {
  enterprise?: Maybe<Partial<AgentCompany>>
  total_income?: Numeric
  jobs?: { id: Id; job_title?: string; salary?: string; createtime?: string; status?: string }[]
  employees?: { id: Id; user_name?: string; type_text?: string; status_text?: string; entry_date?: string }[]
}
export interface AgentEmployee {
  id: Id
  avatar?: string
  user_name?: string
  company_name?: string
  status?: Numeric
  status_text?: string
  type_text?: string
  entry_date?: string
}
export interface AgentWithdrawal {
  id: Id
  amount?: Numeric
  transfer_channel?: string
  /** A `WithdrawalStatus`. */
  status?: Numeric
  status_text?: string
  fee?: Numeric
  actual_amount?: Numeric
  createtime?: string
  transfer_no?: string
  pay_time?: Numeric | null
  remark?: string
}

interface Listed<Row> {
  list?: Row[]
  total?: Numeric
}
interface Paged {
  page: number
  pagesize: number
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.agent/agent_info': { verb: 'ASK'; gives: { is_agent?: Switch; status?: Numeric } }
    'dedozoda.agent/apply': {
      verb: 'POST'
      takes: {
        agent_name: string
        contact_name: string
        contact_phone: string
        license_img: string
        /** Joined by commas. */
        city_ids: string
      }
    }
    /** Refused where the account has never applied. */
    'dedozoda.agent/apply_status': { verb: 'ASK'; gives: Maybe<Agent> }
    'dedozoda.agent/invite_qrcode': { verb: 'ASK'; gives: { qrcode?: string; invite_code?: string } }
    /** Refused for who is no active agent, like all below. */
    'dedozoda.agent/login': { verb: 'ASK'; gives: Maybe<Agent> }
    'dedozoda.agent/dashboard': { verb: 'ASK'; gives: AgentDashboard }
    'dedozoda.agent/info': { verb: 'ASK'; gives: Maybe<Agent> }
    'dedozoda.agent/company_list': { verb: 'ASK'; takes: Paged & { keyword: string }; gives: Listed<AgentCompany> }
    'dedozoda.agent/company_detail': { verb: 'ASK'; takes: { id: Id }; gives: AgentCompanyDetail }
    'dedozoda.agent/employee_list': { verb: 'ASK'; takes: Paged & { status: string }; gives: Listed<AgentEmployee> }
    'dedozoda.agent/income_list': { verb: 'ASK'; takes: Paged & { type: string }; gives: Listed<AgentIncome> }
    'dedozoda.agent/income_statistics': { verb: 'ASK'; gives: AgentIncomeStats }
    'dedozoda.agent/withdraw_apply': { verb: 'POST'; takes: Withdrawal }
    'dedozoda.agent/withdraw_list': { verb: 'ASK'; takes: Paged; gives: Listed<AgentWithdrawal> }
  }
}
