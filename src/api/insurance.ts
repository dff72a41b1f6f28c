import type { Page } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

export interface InsuranceProduct {
  id: Id
  name?: string
  description?: string
  /** What the insurance covers. */
  coverage?: string
  /** The duration of the cover in months. */
  period_months?: Numeric
  /** The price. */
  premium?: string
}

/** An insurance policy that a company has for one of its employees. */
interface Policy {
  id: Id
  company_name?: string
  insured_name?: string
  start_date?: string
  end_date?: string
  policy_no?: string
  /** The storage paths of the first picture of the policy, and of all pictures. */
  policy_image?: string
  policy_images?: string[]
}
/** A policy in the company's list. */
export interface CompanyPolicy extends Policy {
  employment_id?: Id
  user_name?: string
  avatar?: string
  /** The names of the company and the insured person as one text. */
  parties?: string
  /** Display text of the type, and its code (a key of `insurance/options`). */
  type?: string
  type_value?: Numeric | string
  /** Display text of the status, and its `PolicyStatus`. */
  status?: string
  raw_status?: Numeric
}
/** A policy as the insured person sees it. */
export interface OwnPolicy extends Policy {
  company?: { company_name?: string; full_name?: string } | null
  type_text?: string
  /** Missing for a policy that the company has bought elsewhere. */
  product?: InsuranceProduct | null
  /** A `PolicyStatus`. */
  status?: Numeric
  status_text?: string
  premium?: Numeric | string
  createtime?: Numeric
}

/** The form for a policy that the company has bought elsewhere. */
interface PolicyForm {
  start_date: string
  end_date: string
  /** A code from `insurance/options`. */
  type: string
  /** A `PolicyStatus`; if empty, the service derives it from the dates. */
  status: string
  policy_no: string
}
/** Limits a list to one employee; both are left out for the whole company. */
interface EmployeeFilter {
  employment_id?: Id
  user_id?: Id
}

declare module './endpoints' {
  interface Endpoints {
    /** The display names of types and of statuses, by code. */
    'dedozoda.insurance/options': {
      verb: 'ASK'
      gives: { type_list?: Record<string, string>; status_list?: Record<string, string> }
    }
    'dedozoda.insurance/products': { verb: 'ASK'; gives: { data: InsuranceProduct[] } | InsuranceProduct[] }
    'dedozoda.insurance/company_list': {
      verb: 'ASK'
      takes: EmployeeFilter & { page: number; pagesize: number }
      gives: Page<CompanyPolicy>
    }
    'dedozoda.insurance/company_summary': {
      verb: 'ASK'
      takes: EmployeeFilter
      /** The number of insured employees, of policies in force, and of those that expire soon. */
      gives: { summary?: { total?: Numeric; active?: Numeric; expiring?: Numeric } }
    }
    /** Buys a product; with `product_id` 0 it records a policy that the company has bought elsewhere. */
    'dedozoda.insurance/buy': {
      verb: 'POST'
      /** `confirm_dates`: 1 if the user has accepted the warnings about the dates */
      takes: { product_id: Id; user_id: Id; employment_id: Id; start_date: string; confirm_dates?: 0 | 1 } & Partial<PolicyForm>
      gives: { insurance?: { id: Id } }
    }
    'dedozoda.insurance/update_insurance': { verb: 'POST'; takes: { id: Id } & PolicyForm }
    /** Sets the pictures of a policy to uploaded files, given by their storage paths. */
    'dedozoda.insurance/update_policy_image': {
      verb: 'POST'
      takes: {
        id: Id
        /** The first picture. */
        policy_image: string
        /** All pictures, separated by commas. */
        policy_images?: string
        policy_no: string
      }
    }
    /** Uploads a picture through the service: for when object storage isn't available. */
    'dedozoda.insurance/upload_policy_mobile': {
      verb: 'POST'
      takes: { id: Id; employment_id: Id; policy_no: string; file: object }
    }

    /** The insurance that a gig worker can buy after their arrival, or `has_insurance` if they are insured already. */
    'dedozoda.insurance/gig_insurance_product': {
      verb: 'ASK'
      takes: { enroll_id: Id }
      gives: { has_insurance?: Switch; product?: Maybe<InsuranceProduct> }
    }
    'dedozoda.insurance/gig_confirm_insurance': { verb: 'POST'; takes: { enroll_id: Id; product_id: Id } }

    'dedozoda.insurance/my_list': {
      verb: 'ASK'
      /** `status`: `PolicyStatus`es separated by commas, or empty for all */
      takes: { page: number; pagesize: number; status: string }
      gives: Page<OwnPolicy> & { summary?: { total?: Numeric; active?: Numeric; expired?: Numeric } }
    }
    'dedozoda.insurance/detail': { verb: 'ASK'; takes: { id: Id }; gives: { insurance?: Maybe<OwnPolicy> } }
  }
}
