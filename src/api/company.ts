import type { City, Named, Page, PosterData, Viewed } from './common'
import type { EnterpriseRecord } from './enterprise'
import type { Job } from './job'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A company's public profile, as other records carry it. */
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

/** A company as lists show it. */
export interface Company {
  id: Id
  enterpriseinfo?: CompanyProfile
  city_name?: string
  company_scale_name?: string
  industry_category_name?: string
  statistics?: { job_count?: Numeric }
  benefits?: Named[]
  /** Above 0 for a company that stands first. */
  top?: Numeric
}

export interface CompanyQuery {
  page?: number
  pos?: string
  distance?: number
  district_id?: Id
  category_id?: Id
  scale_id?: Id
  q?: string
  map?: 1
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

export interface BlockedCompany {
  id: Id
  company_name: string
}

declare module './endpoints' {
  interface Endpoints {
    /** For a map all at once, without pages. */
    'dedozoda.company/lists': { verb: 'GET'; open: true; takes: CompanyQuery; gives: Page<Company> | Company[] }
    'dedozoda.company/detail': {
      verb: 'GET'
      open: true
      takes: { company_id: Id }
      gives: {
        company: Maybe<Company>
        is_fav?: Switch
        /** The person has worked there, and may say how it was. */
        can_comment?: Switch
      }
    }
    'dedozoda.company/jobs': { verb: 'GET'; open: true; takes: { company_id: Id }; gives: { jobs?: Job[] } }
    'dedozoda.company/fav_list': { verb: 'GET'; takes: { page: number }; gives: Page<Company> }
    'dedozoda.company/my_look': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<Viewed<Company>> }
    /** Those that have looked at the person's resume. */
    'dedozoda.company/look_my': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<Company> }
    'dedozoda.company/toggle_fav': { verb: 'POST'; takes: { company_id: Id }; gives: { is_fav: Switch } }
    'dedozoda.company/poster_info/id/:id': { verb: 'GET'; takes: { id: Id }; gives: PosterData }
    'dedozoda.company/company': {
      verb: 'GET'
      gives: { userinfo?: { avatar?: string }; summary?: CompanySummary; mp_menus?: Partial<Record<MenuGroup, Switch>> }
    }
    'dedozoda.company/company_blacklist': { verb: 'GET'; gives: BlockedCompany[] }
    'dedozoda.company/search_company': { verb: 'GET'; takes: { q: string }; gives: BlockedCompany[] }
    /** Blocks the companies that are not blocked, and releases the others. */
    'dedozoda.company/set_blacklist_company': { verb: 'POST'; takes: { company_ids: Id[] } }
  }
}
