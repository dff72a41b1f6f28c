import type { Named, Page } from './common'
import type { Id, Numeric } from './values'

/** A training course. */
export interface TrainJob {
  id: Id
  name?: string
  category?: Named | null
  institution?: { name?: string } | null
  /** How many it is planned for. */
  plan_count?: Numeric
  train_start_text?: string
  train_end_text?: string
  /** 1 open, 2 full */
  enroll_status?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    /** Those that the person has signed up for. */
    'dedozoda.train/my_train': { verb: 'GET'; takes: { page: number }; gives: Page<TrainJob> }
  }
}
