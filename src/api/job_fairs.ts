import type { Page } from './common'
import type { Id, Maybe, Numeric } from './values'

export interface JobFair {
  id: Id
  state_text?: string
  name?: string
  start_date_text?: string
  end_date_text?: string
  address?: string
  company_count?: Numeric
  job_count?: Numeric
  contact_mobile?: string
}

/** A company at a job fair, with its open jobs. */
export interface FairCompany {
  /** The id of its participation; `company_id` is the company's. */
  id: Id
  company_id: Id
  enterprise?: { company_name?: string } | null
  jobs?: { job_name?: string; salary_text?: string }[]
}

interface Pages {
  page: number
  pagesize: number
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.job_fairs/index': { verb: 'GET'; open: true; takes: Pages; gives: Page<JobFair> }
    'dedozoda.job_fairs/detail': { verb: 'GET'; open: true; takes: { fairs_id: Id }; gives: Maybe<JobFair> }
    'dedozoda.job_fairs/fairs_company': {
      verb: 'GET'
      open: true
      takes: { fairs_id: Id; q: string } & Pages
      gives: Page<FairCompany>
    }
    /** The companies at fairs that the user has viewed. */
    'dedozoda.job_fairs/my_view': { verb: 'GET'; takes: Pages; gives: Page<FairCompany> }
  }
}
