import type { CompanyProfile } from './company'
import type { Job } from './job'
import type { Id, Numeric } from './values'

/** A person's application; what it was for may be gone. */
export interface JobApply {
  id?: Id
  job_id: Id
  /** 0 new, 1 refused, 2 invited, 3 invitation declined, 4 accepted, 5 not passed, 6 hired, 7 post declined */
  status?: Numeric
  status_text?: string
  created_at?: Numeric
  job?: Job | null
  enterpriseinfo?: CompanyProfile | null
}

declare module './endpoints' {
  interface Endpoints {
    /** One's own; the page itself. */
    'dedozoda.job_apply/apply_list': { verb: 'GET'; takes: { page: number }; gives: JobApply[] }
  }
}
