import type { Area as Place, JobCategory, Named, Page, PosterData, Viewed } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A person's own resume; any part may be missing. */
export interface Resume {
  id?: Id
  /** How much of the resume is filled in, in percent. The service calculates it. */
  complete_percent?: Numeric
  personal?: Personal | null
  /** The jobs that the person wants; the first one is the main one. */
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
  /** 1 male, 2 female */
  gender?: Numeric
  gender_text?: string
  age?: Numeric
  birthdate?: string
  /** The registered residence: the names of the province and the city, without a separator. */
  hukou_city?: string
  mobile?: string
  email?: string
  current_address?: string
  education_level_id?: Numeric
  education_level?: Named
  work_experience_id?: Numeric
  work_experience?: Named
  /** Whether the person is looking for a job; one of `common/work_states`. */
  current_state_id?: Numeric
  current_state?: Named
  /** Dispatch companies may make the person an offer. */
  willing_dispatch?: Switch
}

/** A job that the person wants: its kind, place and salary. */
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

/** Months such as `2026-12`; `end` is 至今 ("until today") for the current job or school. */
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
/** The person's description of themselves. */
export interface Summary {
  content?: string
}
/** A resume that the person has uploaded as a file. */
export interface Attachment {
  name?: string
  /** The file extension, without the dot. */
  file_ext?: string
  file?: string
}

/** The form with the minimum that a person needs to apply for a job. */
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

/** A part of the resume in an editor: its `Numeric` fields may have become numbers. */
export type Edited<Part> = { [Name in keyof Part]: Part[Name] | (Numeric extends Part[Name] ? number : never) }

/** The parts of a resume, each saved by itself. An existing item has its `id`, a new one has none. */
interface ResumeModules {
  personal_info: Edited<Omit<Personal, 'willing_dispatch'>> & { willing_dispatch: number; avatar_token: string }
  job_intention: Edited<Intention>
  work: Work
  education: Edited<Education>
  skill: Edited<Skill>
  /** All tags; they replace the former ones. */
  personal_tag: { tags: string[] }
  summary: Summary
}
/** The parts of which a resume has several. */
export type ListedModule = 'job_intention' | 'work' | 'education' | 'skill'
export type SavedModule = { [M in keyof ResumeModules]: { module: M } & ResumeModules[M] }[keyof ResumeModules]
export interface ModuleAnswer {
  /** The part as the service has saved it, if the response contains it. */
  model?: Maybe<object>
  complete_percent?: Numeric
}

/** A resume in the lists of talents that companies see. */
export interface TalentCard {
  id: Id
  personal?: {
    avatar?: string
    /** 1 male, 2 female */
    gender?: Numeric
    realname?: string
    willing_dispatch?: Switch
    work_experience?: Named
    education_level?: Named
    age?: Numeric
  } | null
  /** The main one, or all, depending on the list. */
  job_intention?: CardIntention | CardIntention[] | null
  updatetime?: Numeric
}

interface CardIntention {
  fav_city?: Area
  fav_area?: Area
  fav_category?: { category_name?: string }
  expect_salary?: { name?: string }
}

/** A resume among a company's bookmarks or in its viewing history. */
export interface KnownTalent {
  id: Id
  user_id?: Id
  personal?: Pick<Personal, 'realname' | 'work_experience' | 'education_level'> | null
  personal_tags?: Named[]
  /** If set, `job_intention` is a single record, otherwise a list. */
  star?: Numeric
  job_intention?: KnownIntention | KnownIntention[] | null
  /** If set, the resume has the badge "recommended". */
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

/** A whole resume, as a company sees it. */
export interface TalentRecord extends Resume {
  user_id?: Id
  user?: { nickname?: string } | null
  awards?: { image?: string }[]
}

/** The search filters for resumes. */
export interface TalentQuery {
  /** Part of the name of the job wanted. */
  q?: string
  district_id?: Id
  category_id?: Id
  salary_id?: Id
  /** The youngest and the oldest age, separated by a comma. */
  age?: string
  gender?: string
  education_level_id?: Id
  work_experience_id?: Id
  /** 1 for persons who are willing to be dispatched. */
  willing_dispatch?: string
  page?: number
  pagesize?: number
  /** The home screen asks for recommended resumes; on the first page, other resumes fill them up to the number `fill`. */
  recommend_scene?: 'home'
  fill?: number
  sort?: 'new'
  /** The user's position: longitude, comma, latitude */
  pos?: string
  lat?: number
  lng?: number
}

declare module './endpoints' {
  interface Endpoints {
    /** The resume for an interview invitation. Fails with `code` -1 and the reason if the company may not invite this person. */
    'dedozoda.resume/get_interview': {
      verb: 'ASK'
      takes: { resume_id: Id; user_id?: Id }
      gives: TalentCard & { user_id?: Id }
    }
    'dedozoda.resume/fav_list': { verb: 'GET'; takes: { page: number }; gives: Page<KnownTalent> }
    /** The resumes that the company has viewed. */
    'dedozoda.resume/my_look': { verb: 'GET'; takes: { page: number }; gives: Page<Viewed<KnownTalent>> }
    'dedozoda.resume/toggle_fav': { verb: 'POST'; takes: { id: Id }; gives: { is_fav: Switch } }
    /** The jobs that the user wants. */
    'dedozoda.resume/job_intention': { verb: 'GET'; gives: Intention[] }
    /** The files that the user has uploaded. */
    'dedozoda.resume/resume_files': { verb: 'GET'; gives: Attachment[] }
    /** Replaces all of the user's files. */
    'dedozoda.resume/add_files': { verb: 'POST'; takes: { files: Attachment[] }; gives: Attachment[] }
    'dedozoda.resume/lists': { verb: 'GET'; open: true; takes: TalentQuery; gives: Page<TalentCard> }
    'dedozoda.resume/recommend_resumes': { verb: 'GET'; takes: { page: number }; gives: Page<TalentCard> }
    /** The resumes of persons who have viewed the company. */
    'dedozoda.resume/look_my': { verb: 'GET'; takes: { page: number }; gives: Page<Viewed<KnownTalent>> }
    'dedozoda.resume/resume_detail': {
      verb: 'GET'
      open: true
      takes: { id: Id }
      gives: {
        resume: Maybe<TalentRecord>
        is_fav?: Switch
        /** The company has invited the person to an interview. */
        is_interviewing?: Switch
        /** The person has applied to the company. */
        is_apply?: Switch
      }
      refuses: { audit_status?: Numeric } | null
    }
    /** The files of a resume; for companies to which the person hasn't applied, only their `file_ext`. */
    'dedozoda.resume/resume_files_prev': { verb: 'GET'; open: true; takes: { resume_id: Id }; gives: Attachment[] }
    /** Reveals the contact details, which uses up one of the views in the company's package. */
    'dedozoda.resume/get_contact': {
      verb: 'POST'
      takes: { resume_id: Id; user_id: Id }
      gives: { mobile?: string; email?: string }
    }
    'dedozoda.resume/poster_info/id/:id': { verb: 'GET'; takes: { id: Id }; gives: PosterData }
  }
}
