/*
 * Describes what a person or a company sees of their own account, and the calls that deliver or
 * change it. `MeEndpoints` maps each path to what the call takes and gives. It is an exported
 * interface of its own: unlike entries merged into './endpoints', it has to be imported, and its
 * entries name no verb. Account deletion carries state from call to call, since the
 * `DeletionRequest` from one call holds the id and the token that others take.
 */
import type { Userinfo } from './account'
import type { Named } from './common'
import type { Id, Numeric } from './values'

interface PersonalRecord {
  avatar?: string
  realname?: string
  gender?: Numeric
  mobile?: string
  education_level_id?: Numeric
  work_experience_id?: Numeric
  current_state_id?: Numeric
  age?: Numeric
  work_experience?: Named
  education_level?: Named
}

/** What of a resume decides whether a person may apply with it. */
export interface ResumeSummary {
  personal?: PersonalRecord | null
  educations?: { education_level_id?: Numeric }[]
  job_intention?: {
    job_type?: Numeric
    fav_city_id?: Numeric
    fav_area_id?: Numeric
    fav_category_id?: Numeric
    expect_salary_id?: Numeric
  }[]
  complete_percent?: Numeric
}

export interface PersonSummary {
  nickname?: string
  avatar?: string
  job_intention_count?: Numeric
  recommend_jobs_count?: Numeric
  message_count?: Numeric
  interview_count?: Numeric
  /** The online resume's completion in per cent. */
  info_complete?: Numeric
  resume?: ResumeSummary | null
}

export interface CompanySummary {
  avatar?: string
  nickname?: string
  company_name?: string
  job_count?: Numeric
  money?: Numeric
  message_count?: Numeric
  address_num?: Numeric
  info_complete?: Numeric
  recommend_resumes_count?: Numeric
  apply_count?: Numeric
  interview_count?: Numeric
  job_num_limit?: Numeric
  resume_action_num?: Numeric
  interview_num?: Numeric
  job_refresh_num?: Numeric
}

/** The groups of entries that a company's menu may hold. */
export type MenuGroup = 'auth' | 'recruit' | 'package' | 'hr' | 'payroll' | 'wallet'

/** 1 is yes, 0 is no. */
export interface PrivacySetting {
  /** 1 visible, 0 hidden */
  resume_status?: Numeric
  /**
   * The opposite sense of `resume_status`: with `resume_status` 1 and `hide_mobile` 1, the resume
   * is visible but the mobile number is not.
   */
  hide_mobile?: Numeric
  hide_education?: Numeric
}

/**
 * Search results have this shape too, so an entry from `search_company` isn't necessarily blocked.
 */
export interface BlockedCompany {
  id: Id
  company_name: string
}

export interface DeletionRequest {
  /**
   * `withdraw_account_deletion` takes it as `request_id`, so check that it is present first.
   */
  id?: Id
  status?: 'none' | 'pending' | 'rejected' | 'withdrawn' | 'completed'
  status_text?: string
  /** Seconds since the epoch. */
  requested_at?: Numeric
  reason?: string
  user_id?: Id
  /** Lets the state be asked for without a session. */
  receipt_token?: string
}

/**
 * `help_list` gives these in an array or in an object with string keys; `Object.values` handles
 * both.
 */
export interface HelpArticle {
  id: Id
  title?: string
  summary?: string
  /** HTML */
  content?: string
}

export interface MeEndpoints {
  'dedozoda.user/info': { gives: { userinfo?: Partial<Userinfo>; summary?: PersonSummary } }
  'dedozoda.company/company': {
    /**
     * A menu group may be absent, and its value is `unknown`, so code has to narrow it before
     * reading anything inside.
     */
    gives: { userinfo?: { avatar?: string }; summary?: CompanySummary; mp_menus?: Partial<Record<MenuGroup, unknown>> }
  }
  'dedozoda.user/profile': { takes: { avatar: string; avatar_token: string; nickname: string } }
  'dedozoda.human_resource/agent_my_status': { gives: { is_passed?: Numeric } }
  'dedozoda.temp_worker/my_records': { gives: { list?: { can_punch?: Numeric }[] } }
  'dedozoda.user/privacy_setting': {
    /**
     * Each setting is optional, so one can be sent without the others, as in `{ hide_mobile: 1 }`.
     */
    takes: { resume_status?: 0 | 1; hide_mobile?: 0 | 1; hide_education?: 0 | 1 }
    gives: PrivacySetting
  }
  'dedozoda.company/company_blacklist': { gives: BlockedCompany[] }
  'dedozoda.company/search_company': { takes: { q: string }; gives: BlockedCompany[] }
  /** Blocks the companies that are not blocked, and releases the others. */
  'dedozoda.company/set_blacklist_company': { takes: { company_ids: Id[] } }
  'dedozoda.user/account_deletion_status': { takes: { receipt_token: string }; gives: DeletionRequest }
  'dedozoda.user/cancel_account': { takes: { confirm_delete: 1 }; gives: DeletionRequest }
  'dedozoda.user/withdraw_account_deletion': { takes: { request_id: Id }; gives: DeletionRequest }
  'dedozoda.user/help_list': { takes: { q?: string }; gives: HelpArticle[] | Record<string, HelpArticle> }
  'dedozoda.user/help_detail/id/:id': { takes: { id: Id }; gives: HelpArticle }
  'dedozoda.feedback/feedback_reasons': { gives: { feedback_reasons?: { name: string }[] } }
  'dedozoda.feedback/feedback': { takes: { content: string; contact: string; reason: string; images: string } }
}
