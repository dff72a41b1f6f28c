import type { PosterData } from './common'
import type { ListedModule, ModuleAnswer, QuickResume, Resume, SavedModule } from './resume'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The signed-in user, as stored in the session. */
export interface Userinfo {
  token: string
  id: Id
  /** A `Group`. */
  group_id: 1 | 2
  mobile: string
  nickname: string
  avatar?: string
  /** The company of a company account. */
  group_model?: { id?: Id; audit_status?: Numeric; refuse_reason?: string; company_name?: string; full_name?: string }
  /** The company's `AuditStatus`; if empty, it is in `group_model`. */
  company_audit_status?: Numeric
  company_id?: Id
  /** The role of a company's staff member; the owner has none. */
  company_role?: 'recruiter' | 'hr_admin'
  /** The balance of referral commissions. */
  money?: Numeric
}

/** The account that has referred a new user. */
export interface Referral {
  /** Its id. */
  pid?: string
  /** Its `Group`. */
  first_group_id?: string
}

interface SignedIn {
  userinfo?: Userinfo
}
/** Set if the phone number belongs to a company that has not finished its registration. */
interface SetupRefusal {
  need_enterprise_setup?: Switch
}

/** The data of a person's profile tab. */
export interface PersonSummary {
  nickname?: string
  avatar?: string
  job_intention_count?: Numeric
  recommend_jobs_count?: Numeric
  /** Unread notices. */
  message_count?: Numeric
  /** Interview invitations without an answer. */
  interview_count?: Numeric
  /** How much of the resume is filled in, in percent. */
  info_complete?: Numeric
  resume?: Maybe<Resume>
}

export interface PrivacySetting {
  /** Companies can see the resume. */
  resume_status?: Switch
  hide_mobile?: Switch
  hide_education?: Switch
}

/** The user's request to delete their account. */
export interface DeletionRequest {
  id?: Id
  status?: 'none' | 'pending' | 'rejected' | 'withdrawn' | 'completed'
  status_text?: string
  requested_at?: Numeric
  /** Why the platform has rejected the request. */
  reason?: string
  user_id?: Id
  /** Gives access to the status without a session. */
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
    /** Signs a person in by SMS code, and creates the account at the first sign-in. */
    'dedozoda.user/personal_mobilelogin': {
      verb: 'POST'
      open: true
      takes: { mobile: string; captcha: string } & Referral
      gives: SignedIn
    }
    /** Signs a company in by SMS code; `login` does so by password. */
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
    /** Signs in a company that has not finished its registration. */
    'dedozoda.user/resume_enterprise_setup': {
      verb: 'POST'
      open: true
      takes: { mobile: string; password: string }
      gives: SignedIn
    }
    /** Registers a company. */
    'dedozoda.user/register': {
      verb: 'POST'
      open: true
      /** `invite_code`: the code of the `Agent` who has invited the company */
      takes: { mobile: string; captcha: string; password: string; group_id: 2; invite_code?: string } & Referral
      gives: SignedIn
    }
    /** Exchanges an authorisation code from WeChat for the id of the WeChat account. */
    'dedozoda.user/wxlogin': { verb: 'POST'; open: true; takes: { code: string }; gives: { third?: { third_id?: Id } | null } }
    /** The poster that invites others to the app. */
    'dedozoda.user/poster_info': { verb: 'GET'; gives: PosterData }
    'dedozoda.user/resetpwd': {
      verb: 'POST'
      open: true
      takes: { mobile: string; captcha: string; password: string; repeat_password: string; type: 'mobile' }
    }
    /** Signs a person in who has used WeChat: links that account (`third_id`) to their phone number. */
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
    /** `avatar_token`: the proof that a new avatar has passed the content check */
    'dedozoda.user/profile': { verb: 'POST'; takes: { avatar: string; avatar_token: string; nickname: string } }
    'dedozoda.user/privacy_setting':
      | { verb: 'GET'; gives: PrivacySetting }
      | {
          verb: 'POST'
          takes: { resume_status?: 0 | 1; hide_mobile?: 0 | 1; hide_education?: 0 | 1 }
          gives: PrivacySetting
        }

    /** The status of a deletion request, identified by the session or by `receipt_token`. */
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
