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
  /** The number of places, and of participants who have signed up. */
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

/** The search filters for courses. A missing key or -1 doesn't filter. */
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

/** A school that offers training courses. */
export interface TrainInstitution {
  id: Id
  name?: string
  purpose?: string
  /** The number of its courses. */
  job_count?: Numeric
  contact_mobile?: string
  address?: string
  logo?: string
  /** The URLs of the cover and of all other pictures. */
  image_text?: string
  images_text?: string[]
  description?: string
  lat?: Numeric
  lng?: Numeric
  district?: { name?: string; lat?: Numeric; lng?: Numeric } | null
}

/** The training that a person wishes for, if no course suits them. */
export interface TrainIntention {
  username: string
  /** 1 male, 2 female */
  gender: number
  mobile: string
  idcard: string
  province_id: number
  city_id: number
  district_id: number
  address: string
  category_id: number
  major_id: number
  /** Where the training should take place. */
  place: string
}

interface Pages {
  page?: number
  pagesize: number
}

declare module './endpoints' {
  interface Endpoints {
    /** The courses that the user has signed up for. */
    'dedozoda.train/my_train': { verb: 'GET'; takes: { page: number }; gives: Page<TrainJob> }
    'dedozoda.train/jobs': { verb: 'GET'; open: true; takes: TrainJobQuery & Pages; gives: Page<TrainJob> }
    'dedozoda.train/new_jobs': { verb: 'GET'; open: true; gives: TrainJob[] }
    'dedozoda.train/job_detail/job_id/:id': { verb: 'GET'; open: true; takes: { id: Id }; gives: Maybe<TrainJob> }
    /** Fails with `code` -2 if the user can't join, but can submit a `TrainIntention` instead. */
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
