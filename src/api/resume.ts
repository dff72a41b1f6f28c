import type { Area as Place, JobCategory, Named, Page, PosterData, Viewed } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A person's own resume; any part may be missing. */
export interface Resume {
  id?: Id
  /** Computed by the service alone. */
  complete_percent?: Numeric
  personal?: Personal | null
  /** The first is the main one. */
  job_intention?: Intention[]
  works?: Work[]
  educations?: Education[]
  skills?: Skill[]
  personal_tags?: Named[]
  summary?: Summary | null
  resume_files?: Attachment[]
}

export interface Personal {
  avatar?: string
  realname?: string
  /** 1 a man, 2 a woman */
  gender?: Numeric
  gender_text?: string
  age?: Numeric
  /** `1999-01-31` */
  birthdate?: string
  /** The province's name, and the city's right behind it. */
  hukou_city?: string
  mobile?: string
  email?: string
  current_address?: string
  education_level_id?: Numeric
  education_level?: Named
  work_experience_id?: Numeric
  work_experience?: Named
  current_state_id?: Numeric
  current_state?: Named
  /** Lets dispatch companies invite the person. */
  willing_dispatch?: Switch
}

export interface Intention {
  id?: Id
  /** A `JobType`. */
  job_type?: Numeric
  job_type_text?: string
  fav_province_id?: Numeric
  fav_city_id?: Numeric
  fav_area_id?: Numeric
  fav_province?: Place
  fav_city?: Place
  fav_area?: Place
  fav_category_id?: Numeric
  fav_category?: JobCategory
  expect_salary_id?: Numeric
  expect_salary?: Named
  industry_category_id?: Numeric
  fav_industry?: Named
}

/** `start` and `end` are months (2026-12); `end` may be 至今. */
interface Period {
  start?: string
  end?: string
}
export interface Work extends Period {
  id?: Id
  job_title?: string
  company_name?: string
  detail?: string
}
export interface Education extends Period {
  id?: Id
  school_name?: string
  education_level_id?: Numeric
  level?: Named
  major?: string
}
export interface Skill {
  id?: Id
  skill_name?: string
  level_id?: Numeric
  level?: Named
}
export interface Summary {
  content?: string
}
export interface Attachment {
  name?: string
  /** What follows the last point of its address. */
  file_ext?: string
  file?: string
}

/** The least that a person can apply with. */
export interface QuickResume {
  realname: string
  gender: number
  mobile: string
  education_level_id: number
  work_experience_id: number
  current_state_id: number
  job_type: number
  fav_province_id: number
  fav_city_id: number
  fav_area_id: number
  fav_category_id: number
  expect_salary_id: number
}

/** A part on its way to an editor or back to the service: its codes may have become numbers. */
export type Edited<Part> = { [Name in keyof Part]: Part[Name] | (Numeric extends Part[Name] ? number : never) }

/** The parts of a resume that are saved one at a time. What is there already has its `id`. */
interface ResumeModules {
  personal_info: Edited<Omit<Personal, 'willing_dispatch'>> & { willing_dispatch: number; avatar_token: string }
  job_intention: Edited<Intention>
  work: Work
  education: Edited<Education>
  skill: Edited<Skill>
  /** All of them; they replace those before. */
  personal_tag: { tags: string[] }
  summary: Summary
}
export type ListedModule = 'job_intention' | 'work' | 'education' | 'skill'
export type SavedModule = { [M in keyof ResumeModules]: { module: M } & ResumeModules[M] }[keyof ResumeModules]
export interface ModuleAnswer {
  /** The part as the service now has it, if it says so. */
  model?: Maybe<object>
  complete_percent?: Numeric
}

/** A person's resume as companies see it in lists. */
export interface TalentCard {
  id: Id
  personal?: {
    avatar?: string
    /** 1 a man, 2 a woman */
    gender?: Numeric
    realname?: string
    willing_dispatch?: Switch
    work_experience?: Named
    education_level?: Named
    age?: Numeric
  } | null
  /** Some lists give all of them. */
  job_intention?: CardIntention | CardIntention[] | null
  updatetime?: Numeric
}

interface CardIntention {
  fav_city?: Area
  fav_area?: Area
  fav_category?: { category_name?: string }
  expect_salary?: { name?: string }
}

/** A resume that the company has kept or looked at. */
export interface KnownTalent {
  id: Id
  user_id?: Id
  personal?: Pick<Personal, 'realname' | 'work_experience' | 'education_level'> | null
  personal_tags?: Named[]
  /** There is one intention where it is set, else a list. */
  star?: Numeric
  job_intention?: KnownIntention | KnownIntention[] | null
  /** It stands out. */
  top?: Numeric
  updatetime?: Numeric
}
export interface KnownIntention extends Pick<Intention, 'job_type_text' | 'fav_category' | 'expect_salary'> {
  fav_city?: Area
}
interface Area {
  name?: string
  shortname?: string
}

/** A resume as a company reads it. */
export interface TalentRecord extends Resume {
  user_id?: Id
  user?: { nickname?: string } | null
  awards?: { image?: string }[]
}

export interface TalentQuery {
  /** Among what people look for. */
  q?: string
  district_id?: Id
  category_id?: Id
  salary_id?: Id
  /** From and to, joined by a comma. */
  age?: string
  gender?: string
  education_level_id?: Id
  work_experience_id?: Id
  /** 1 for those who may be dispatched. */
  willing_dispatch?: string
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
      verb: 'ASK'
      takes: { resume_id: Id; user_id?: Id }
      gives: TalentCard & { user_id?: Id }
    }
    'dedozoda.resume/fav_list': { verb: 'GET'; takes: { page: number }; gives: Page<KnownTalent> }
    'dedozoda.resume/my_look': { verb: 'GET'; takes: { page: number }; gives: Page<Viewed<KnownTalent>> }
    'dedozoda.resume/toggle_fav': { verb: 'POST'; takes: { id: Id }; gives: { is_fav: Switch } }
    /** One's own. */
    'dedozoda.resume/job_intention': { verb: 'GET'; gives: Intention[] }
    'dedozoda.resume/resume_files': { verb: 'GET'; gives: Attachment[] }
    /** All that are to be kept. */
    'dedozoda.resume/add_files': { verb: 'POST'; takes: { files: Attachment[] }; gives: Attachment[] }
    'dedozoda.resume/lists': { verb: 'GET'; open: true; takes: TalentQuery; gives: Page<TalentCard> }
    'dedozoda.resume/recommend_resumes': { verb: 'GET'; takes: { page: number }; gives: Page<TalentCard> }
    /** Who has looked at the company. */
    'dedozoda.resume/look_my': { verb: 'GET'; takes: { page: number }; gives: Page<Viewed<KnownTalent>> }
    'dedozoda.resume/resume_detail': {
      verb: 'GET'
      open: true
      takes: { id: Id }
      gives: {
        resume: Maybe<TalentRecord>
        is_fav?: Switch
        /** An invitation is open. */
        is_interviewing?: Switch
        is_apply?: Switch
      }
      refuses: { audit_status?: Numeric } | null
    }
    'dedozoda.resume/resume_files_prev': { verb: 'GET'; open: true; takes: { resume_id: Id }; gives: Attachment[] }
    /** Costs one of the package. */
    'dedozoda.resume/get_contact': {
      verb: 'POST'
      takes: { resume_id: Id; user_id: Id }
      gives: { mobile?: string; email?: string }
    }
    'dedozoda.resume/poster_info/id/:id': { verb: 'GET'; takes: { id: Id }; gives: PosterData }
  }
}
