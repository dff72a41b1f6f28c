import type { Named, Page } from './common'
import type { Id, Numeric } from './values'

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

declare module './endpoints' {
  interface Endpoints {
    /** Whether the company may invite this talent now: then the resume that the invitation needs, else -1 with the reason. */
    'dedozoda.resume/get_interview': {
      verb: 'POST'
      takes: { resume_id: Id; user_id?: Id }
      gives: TalentCard & { user_id?: Id }
    }
    'dedozoda.resume/lists': { verb: 'GET'; open: true; takes: TalentQuery; gives: Page<TalentCard> }
  }
}
