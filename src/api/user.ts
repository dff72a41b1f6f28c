import type { PosterData } from './common'
import type { ListedModule, ModuleAnswer, QuickResume, Resume, SavedModule } from './resume'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The signed-in user, as the session keeps it. */
export interface Userinfo {
  token: string
  id: Id
  /** A `Group`. */
  group_id: 1 | 2
  mobile: string
  nickname: string
  avatar?: string
  group_model?: { id?: Id; audit_status?: Numeric; refuse_reason?: string; company_name?: string; full_name?: string }
  /** When empty, `group_model` tells. */
  company_audit_status?: Numeric
  company_id?: Id
  /** A member of a company; its owner has none. */
  company_role?: 'recruiter' | 'hr_admin'
  /** The commission from referrals, in yuan. */
  money?: Numeric
}

/** Who brought a new account here. */
export interface Referral {
  pid?: string
  first_group_id?: string
}

interface SignedIn {
  userinfo?: Userinfo
}
/** The number belongs to a company that never finished its setup. */
interface SetupRefusal {
  need_enterprise_setup?: Switch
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
  resume?: Maybe<Resume>
}

export interface PrivacySetting {
  /** Companies see the resume. */
  resume_status?: Switch
  hide_mobile?: Switch
  hide_education?: Switch
}

export interface DeletionRequest {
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

export interface HelpArticle {
  id: Id
  title?: string
  summary?: string
  /** HTML */
  content?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.user/personal_mobilelogin': {
      verb: 'POST'
      open: true
      takes: { mobile: string; captcha: string } & Referral
      gives: SignedIn
    }
    'dedozoda.user/mobilelogin': {
      verb: 'POST'
      open: true
      takes: { mobile: string; captcha: string } & Referral
      gives: SignedIn
      refuses: SetupRefusal | null
    }
    'dedozoda.user/login': {
      verb: 'POST'
      open: true
      takes: { account: string; password: string }
      gives: SignedIn
      refuses: SetupRefusal | null
    }
    'dedozoda.user/resume_enterprise_setup': {
      verb: 'POST'
      open: true
      takes: { mobile: string; password: string }
      gives: SignedIn
    }
    'dedozoda.user/register': {
      verb: 'POST'
      open: true
      takes: { mobile: string; captcha: string; password: string; group_id: 2; invite_code?: string } & Referral
      gives: SignedIn
    }
    /** Whose WeChat account a sign-in code of the phone stands for. */
    'dedozoda.user/wxlogin': { verb: 'POST'; open: true; takes: { code: string }; gives: { third?: { third_id?: Id } | null } }
    /** For the poster by which the account invites others. */
    'dedozoda.user/poster_info': { verb: 'GET'; gives: PosterData }
    'dedozoda.user/resetpwd': {
      verb: 'POST'
      open: true
      takes: { mobile: string; captcha: string; password: string; repeat_password: string; type: 'mobile' }
    }
    'dedozoda.user/app_bind_mobile': {
      verb: 'POST'
      open: true
      takes: { third_id: string; mobile: string; captcha: string }
      gives: SignedIn
    }

    'dedozoda.user/info': { verb: 'GET'; gives: { userinfo?: Partial<Userinfo>; summary?: PersonSummary } }
    'dedozoda.user/my_resume': { verb: 'GET'; gives: { resume?: Maybe<Resume> } }
    'dedozoda.user/quick_resume_save': { verb: 'POST'; takes: QuickResume }
    /** Adds or changes one part of the resume. */
    'dedozoda.user/save_module': { verb: 'POST'; takes: SavedModule; gives: ModuleAnswer }
    'dedozoda.user/del_module': { verb: 'POST'; takes: { module: ListedModule; id: Id }; gives: ModuleAnswer }
    'dedozoda.user/profile': { verb: 'POST'; takes: { avatar: string; avatar_token: string; nickname: string } }
    'dedozoda.user/privacy_setting':
      | { verb: 'GET'; gives: PrivacySetting }
      | {
          verb: 'POST'
          takes: { resume_status?: 0 | 1; hide_mobile?: 0 | 1; hide_education?: 0 | 1 }
          gives: PrivacySetting
        }

    /** Whoever has the receipt asks without a session. */
    'dedozoda.user/account_deletion_status': {
      verb: 'ASK'
      open: true
      takes: { receipt_token: string }
      gives: DeletionRequest
    }
    'dedozoda.user/cancel_account': { verb: 'POST'; takes: { confirm_delete: 1 }; gives: DeletionRequest }
    'dedozoda.user/withdraw_account_deletion': { verb: 'POST'; takes: { request_id: Id }; gives: DeletionRequest }

    'dedozoda.user/help_list': {
      verb: 'GET'
      open: true
      takes: { q?: string }
      gives: HelpArticle[] | Record<string, HelpArticle>
    }
    'dedozoda.user/help_detail/id/:id': { verb: 'GET'; open: true; takes: { id: Id }; gives: Maybe<HelpArticle> }
  }
}
