import type { Id, Maybe, Numeric, Switch } from './values'
import type { Withdrawal } from './wallet'

/** A city agent: represents the platform in some cities and earns a share of its income there. */
export interface Agent {
  agent_id?: Id
  agent_name?: string
  contact_name?: string
  contact_phone?: string
  cities?: { city_id?: Id; city_name?: string }[]
  /** An `AgentStatus`. */
  status?: Numeric
  status_text?: string
  /** An explanation of the status. */
  status_tip?: string
  level_text?: string
  /** Companies that enter this code when they register belong to the agent. */
  invite_code?: string
  /** Display text, as in the records below. */
  createtime?: string
  contract_years?: Numeric
  user?: { avatar?: string } | null
  wallet?: AgentWallet | null
}
interface AgentWallet {
  balance?: Numeric
  frozen?: Numeric
  total_income?: Numeric
  total_withdraw?: Numeric
}

interface AgentIncome {
  id: Id
  type_text?: string
  company_name?: string
  remark?: string
  amount?: Numeric
  createtime?: string
}
/** The figures on the agent's home screen. The counts are about all companies of the agent. */
interface AgentDashboard {
  wallet?: AgentWallet | null
  enterprise_count?: Numeric
  employee_count?: Numeric
  active_job_count?: Numeric
  city_count?: Numeric
  today_income?: Numeric
  month_income?: Numeric
  total_income?: Numeric
  /** This month's income from packages, and from hired employees. */
  month_package_fee?: Numeric
  month_head_fee?: Numeric
  recent_incomes?: AgentIncome[]
}
interface AgentIncomeStats {
  total_income?: Numeric
  month_income?: Numeric
  /** The income by its type. */
  type_stats?: { name?: string; amount?: Numeric }[]
  /** The income by month: `2026-12` */
  monthly_trend?: { month?: string; amount?: Numeric }[]
}

/** A company that belongs to an agent. */
interface AgentCompany {
  id: Id
  company_name?: string
  contact_person?: string
  contact_phone?: string
  audit_status_text?: string
  job_count?: Numeric
  employee_count?: Numeric
  createtime?: string
}
interface AgentCompanyDetail {
  enterprise?: Maybe<Partial<AgentCompany>>
  total_income?: Numeric
  jobs?: { id: Id; job_title?: string; salary?: string; createtime?: string; status?: string }[]
  employees?: { id: Id; user_name?: string; type_text?: string; status_text?: string; entry_date?: string }[]
}
/** An employee of one of the agent's companies. */
interface AgentEmployee {
  id: Id
  avatar?: string
  user_name?: string
  company_name?: string
  /** An `EmploymentStatus`. */
  status?: Numeric
  status_text?: string
  type_text?: string
  entry_date?: string
}
export interface AgentWithdrawal {
  id: Id
  amount?: Numeric
  /** `alipay` or `bank` */
  transfer_channel?: string
  /** A `WithdrawalStatus`. */
  status?: Numeric
  status_text?: string
  fee?: Numeric
  /** The amount without the fee. */
  actual_amount?: Numeric
  createtime?: string
  /** The reference number of the transfer. */
  transfer_no?: string
  pay_time?: Numeric | null
  remark?: string
}

interface Listed<Row> {
  /** One page, and the number of items on all pages. */
  list?: Row[]
  total?: Numeric
}
interface Paged {
  page: number
  pagesize: number
}

declare module './endpoints' {
  interface Endpoints {
    /** Whether the user is an agent, and their `AgentStatus`. */
    'dedozoda.agent/agent_info': { verb: 'ASK'; gives: { is_agent?: Switch; status?: Numeric } }
    'dedozoda.agent/apply': {
      verb: 'POST'
      takes: {
        agent_name: string
        contact_name: string
        contact_phone: string
        license_img: string
        /** Separated by commas. */
        city_ids: string
      }
    }
    /** Fails if the user has never applied. */
    'dedozoda.agent/apply_status': { verb: 'ASK'; gives: Maybe<Agent> }
    /** Fails unless the user is an active agent, as do all endpoints below. */
    'dedozoda.agent/invite_qrcode': { verb: 'ASK'; gives: { qrcode?: string; invite_code?: string } }
    'dedozoda.agent/login': { verb: 'ASK'; gives: Maybe<Agent> }
    'dedozoda.agent/dashboard': { verb: 'ASK'; gives: AgentDashboard }
    'dedozoda.agent/info': { verb: 'ASK'; gives: Maybe<Agent> }
    'dedozoda.agent/company_list': { verb: 'ASK'; takes: Paged & { keyword: string }; gives: Listed<AgentCompany> }
    'dedozoda.agent/company_detail': { verb: 'ASK'; takes: { id: Id }; gives: AgentCompanyDetail }
    /** `status`: an `EmploymentStatus`, or empty for all */
    'dedozoda.agent/employee_list': { verb: 'ASK'; takes: Paged & { status: string }; gives: Listed<AgentEmployee> }
    /** `type`: an `AgentIncomeType`, or empty for all */
    'dedozoda.agent/income_list': { verb: 'ASK'; takes: Paged & { type: string }; gives: Listed<AgentIncome> }
    'dedozoda.agent/income_statistics': { verb: 'ASK'; gives: AgentIncomeStats }
    'dedozoda.agent/withdraw_apply': { verb: 'POST'; takes: Withdrawal }
    'dedozoda.agent/withdraw_list': { verb: 'ASK'; takes: Paged; gives: Listed<AgentWithdrawal> }
  }
}
