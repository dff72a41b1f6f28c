import type { Named, Page } from './common'
import type { Id, Maybe, Numeric } from './values'

/** A training course. */
export interface TrainJob {
  id: Id
  name?: string
  category?: Named | null
  major?: Named | null
  level?: Named | null
  institution?: { name?: string } | null
  /** How many it is planned for, and how many have signed up. */
  plan_count?: Numeric | null
  enroll_count?: Numeric | null
  train_start_text?: string
  train_end_text?: string
  contact?: string
  contact_phone?: string
  address?: string
  /** A `TrainingStatus`. */
  enroll_status?: Numeric
}

/** Each key may be missing; -1 stands for any. */
export interface TrainJobQuery {
  /** A `TrainingStatus`. */
  status?: number
  q?: string
  category_id?: Id
  major_id?: Id
  level_id?: Id
  district_id?: Id
  institution_id?: Id
}

export interface TrainInstitution {
  id: Id
  name?: string
  purpose?: string
  job_count?: Numeric
  contact_mobile?: string
  address?: string
  logo?: string
  /** Full addresses, of the cover and of all other pictures. */
  image_text?: string
  images_text?: string[]
  description?: string
  lat?: Numeric
  lng?: Numeric
  district?: { name?: string; lat?: Numeric; lng?: Numeric } | null
}

/** What somebody would like to learn, and where. */
export interface TrainIntention {
  username: string
  /** 1 a man, 2 a woman */
  gender: number
  mobile: string
  idcard: string
  province_id: number
  city_id: number
  district_id: number
  address: string
  category_id: number
  major_id: number
  place: string
}

interface Pages {
  page?: number
  pagesize: number
}

declare module './endpoints' {
  interface Endpoints {
    /** Those that the person has signed up for. */
    'dedozoda.train/my_train': { verb: 'GET'; takes: { page: number }; gives: Page<TrainJob> }
    'dedozoda.train/jobs': { verb: 'GET'; open: true; takes: TrainJobQuery & Pages; gives: Page<TrainJob> }
    'dedozoda.train/new_jobs': { verb: 'GET'; open: true; gives: TrainJob[] }
    'dedozoda.train/job_detail/job_id/:id': { verb: 'GET'; open: true; takes: { id: Id }; gives: Maybe<TrainJob> }
    /** Refuses with the code -2 whoever may leave a wish instead. */
    'dedozoda.train/job_enroll': { verb: 'POST'; takes: { job_id: Id } }
    'dedozoda.train/add_intention': { verb: 'POST'; takes: TrainIntention }
    'dedozoda.train/index': { verb: 'GET'; open: true; takes: { q?: string } & Pages; gives: Page<TrainInstitution> }
    'dedozoda.train/institution_detail': {
      verb: 'GET'
      open: true
      takes: { institution_id: Id }
      gives: Maybe<TrainInstitution>
    }
  }
}
