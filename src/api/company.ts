import type { Named, Page } from './common'
import type { Id, Numeric } from './values'

/** A company's public profile, as other records carry it. */
export interface CompanyProfile {
  logo?: string
  full_name?: string
  company_name?: string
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

/** A person's resume as companies see it in lists. */
export interface TalentCard {
  id: Id
  personal?: {
    avatar?: string
    /** 1 a man, 2 a woman */
    gender?: Numeric
    realname?: string
    willing_dispatch?: Numeric
    work_experience?: Named
    education_level?: Named
    age?: Numeric
  }
  job_intention?: {
    fav_city?: Area
    fav_area?: Area
    fav_category?: { category_name?: string }
    expect_salary?: { name?: string }
  } | null
  updatetime?: Numeric
}
interface Area {
  name?: string
  shortname?: string
}

export interface CompanyQuery {
  page?: number
  pos?: string
  distance?: number
  district_id?: Id
  category_id?: Id
  scale_id?: Id
  q?: string
}

export interface TalentQuery {
  page?: number
  pagesize?: number
  recommend_scene?: 'home'
  fill?: number
  sort?: 'new'
  pos?: string
  lat?: number
  lng?: number
}

export interface CompanyEndpoints {
  'dedozoda.company/lists': { takes: CompanyQuery; gives: Page<Company> }
  'dedozoda.resume/lists': { takes: TalentQuery; gives: Page<TalentCard> }
}
