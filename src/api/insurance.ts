import type { Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

export interface InsuranceProduct {
  id: Id
  name?: string
  description?: string
  coverage?: string
  /** Months of cover. */
  period_months?: Numeric
  premium?: string
}

/** A policy by which a company insures one of its people. Its status is a `PolicyStatus`. */
interface Policy {
  id: Id
  company_name?: string
  insured_name?: string
  start_date?: string
  end_date?: string
  policy_no?: string
  /** The first picture, and all of them, as paths. */
  policy_image?: string
  policy_images?: string[]
}
/** As its company lists it: the status comes in words. */
export interface CompanyPolicy extends Policy {
  employment_id?: Id
  user_name?: string
  avatar?: string
  parties?: string
  type?: string
  type_value?: Numeric | string
  status?: string
  raw_status?: Numeric
}
/** As the person reads it. */
export interface OwnPolicy extends Policy {
  company?: { company_name?: string; full_name?: string } | null
  type_text?: string
  /** None for a policy that the company has brought along. */
  product?: InsuranceProduct | null
  status?: Numeric
  status_text?: string
  premium?: Numeric | string
  createtime?: Numeric
}

interface Term {
  start_date: string
  end_date: string
  /** Codes; an empty status follows from the dates. */
  type: string
  status: string
  policy_no: string
}
interface About {
  employment_id?: Id
  user_id?: Id
}

declare module './endpoints' {
  interface Endpoints {
    /** Names by their codes. */
    'dedozoda.insurance/options': {
      verb: 'ASK'
      gives: { type_list?: Record<string, string>; status_list?: Record<string, string> }
    }
    'dedozoda.insurance/products': { verb: 'ASK'; gives: { data: InsuranceProduct[] } | InsuranceProduct[] }
    'dedozoda.insurance/company_list': {
      verb: 'ASK'
      takes: About & { page: number; pagesize: number }
      gives: Page<CompanyPolicy>
    }
    'dedozoda.insurance/company_summary': {
      verb: 'ASK'
      takes: About
      gives: { summary?: { total?: Numeric; active?: Numeric; expiring?: Numeric } }
    }
    /** A product is bought; without one (0) a policy is entered that the company has already. */
    'dedozoda.insurance/buy': {
      verb: 'POST'
      takes: { product_id: Id; user_id: Id; employment_id: Id; start_date: string; confirm_dates?: 0 | 1 } & Partial<Term>
      gives: { insurance?: { id: Id } }
    }
    'dedozoda.insurance/update_insurance': { verb: 'POST'; takes: { id: Id } & Term }
    /** The pictures of a policy, by where they are stored. */
    'dedozoda.insurance/update_policy_image': {
      verb: 'POST'
      takes: {
        id: Id
        policy_image: string
        /** All of them, where there are several. */
        policy_images?: string
        policy_no: string
      }
    }
    /** The one road of a picture where nothing goes to the object storage. */
    'dedozoda.insurance/upload_policy_mobile': {
      verb: 'POST'
      takes: { id: Id; employment_id: Id; policy_no: string; file: object }
    }

    /** For a worker who has arrived: what there is to buy, unless they are insured. */
    'dedozoda.insurance/gig_insurance_product': {
      verb: 'ASK'
      takes: { enroll_id: Id }
      gives: { has_insurance?: Switch; product?: Maybe<InsuranceProduct> }
    }
    'dedozoda.insurance/gig_confirm_insurance': { verb: 'POST'; takes: { enroll_id: Id; product_id: Id } }

    'dedozoda.insurance/my_list': {
      verb: 'ASK'
      takes: { page: number; pagesize: number; status: string }
      gives: Page<OwnPolicy> & { summary?: { total?: Numeric; active?: Numeric; expired?: Numeric } }
    }
    'dedozoda.insurance/detail': { verb: 'ASK'; takes: { id: Id }; gives: { insurance?: Maybe<OwnPolicy> } }
  }
}
