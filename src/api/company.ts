import type { City, Named, Page, PosterData, Viewed } from './common'
import type { EnterpriseRecord } from './enterprise'
import type { Job } from './job'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The public profile of a company, embedded in other records. */
export interface CompanyProfile extends Pick<
  EnterpriseRecord,
  'company_id' | 'logo' | 'full_name' | 'company_name' | 'intro' | 'benefits' | 'environment_images' | 'lat' | 'lng' | 'address'
> {
  website?: string
  website_url?: string
  official_website?: string
  city?: Partial<City> & { shortname?: string }
  company_properties?: Named
  company_scale?: Named
  industry_category?: Named
}

/** A company in a list. */
export interface Company {
  id: Id
  enterpriseinfo?: CompanyProfile
  city_name?: string
  company_scale_name?: string
  industry_category_name?: string
  statistics?: { job_count?: Numeric }
  benefits?: Named[]
  /** Above 0 if the company is pinned to the top. */
  top?: Numeric
}

/** The search filters for companies. */
export interface CompanyQuery {
  page?: number
  /** The user's position: longitude, comma, latitude */
  pos?: string
  /** The maximum distance from `pos`, in kilometres. */
  distance?: number
  district_id?: Id
  category_id?: Id
  scale_id?: Id
  q?: string
  /** Returns all companies in one list, for a map. */
  map?: 1
}

/** The data of a company's profile tab. */
export interface CompanySummary {
  avatar?: string
  nickname?: string
  company_name?: string
  job_count?: Numeric
  /** The balance of referral commissions. */
  money?: Numeric
  /** Unread notices. */
  message_count?: Numeric
  address_num?: Numeric
  /** How much of the profile is filled in, in percent. */
  info_complete?: Numeric
  recommend_resumes_count?: Numeric
  apply_count?: Numeric
  interview_count?: Numeric
  /** What is left of the company's package: jobs, views of contact details, interview invitations, refreshes of jobs. */
  job_num_limit?: Numeric
  resume_action_num?: Numeric
  interview_num?: Numeric
  job_refresh_num?: Numeric
}

/** The groups of entries in a company's menu, which the platform can switch off. */
export type MenuGroup = 'auth' | 'recruit' | 'package' | 'hr' | 'payroll' | 'wallet'

/** A company from which a person hides their resume. */
export interface BlockedCompany {
  id: Id
  company_name: string
}

declare module './endpoints' {
  interface Endpoints {
    /** A page, or a bare list if the query has `map`. */
    'dedozoda.company/lists': { verb: 'GET'; open: true; takes: CompanyQuery; gives: Page<Company> | Company[] }
    'dedozoda.company/detail': {
      verb: 'GET'
      open: true
      takes: { company_id: Id }
      gives: {
        company: Maybe<Company>
        is_fav?: Switch
        /** The user has worked there, and so can review the company. */
        can_comment?: Switch
      }
    }
    'dedozoda.company/jobs': { verb: 'GET'; open: true; takes: { company_id: Id }; gives: { jobs?: Job[] } }
    'dedozoda.company/fav_list': { verb: 'GET'; takes: { page: number }; gives: Page<Company> }
    'dedozoda.company/my_look': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<Viewed<Company>> }
    /** The companies that have viewed the user's resume. */
    'dedozoda.company/look_my': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<Company> }
    'dedozoda.company/toggle_fav': { verb: 'POST'; takes: { company_id: Id }; gives: { is_fav: Switch } }
    'dedozoda.company/poster_info/id/:id': { verb: 'GET'; takes: { id: Id }; gives: PosterData }
    /** The user's own company. */
    'dedozoda.company/company': {
      verb: 'GET'
      gives: { userinfo?: { avatar?: string }; summary?: CompanySummary; mp_menus?: Partial<Record<MenuGroup, Switch>> }
    }
    'dedozoda.company/company_blacklist': { verb: 'GET'; gives: BlockedCompany[] }
    'dedozoda.company/search_company': { verb: 'GET'; takes: { q: string }; gives: BlockedCompany[] }
    /** Toggles: blocks each of the companies, or unblocks it if it is blocked. */
    'dedozoda.company/set_blacklist_company': { verb: 'POST'; takes: { company_ids: Id[] } }
  }
}
