import type { Id, Numeric } from './values'

/** One person's engagement with one company. Which fields are present depends on how far the hiring has come. */
export interface Employment {
  id: Id
  employee_name?: string
  user?: { nickname?: string; mobile?: string; avatar?: string }
  position?: string
  job?: { job_name?: string }
  department_name?: string
  department?: { name?: string }
  salary_amount?: Numeric
  work_hours?: Numeric
  /** Months or days, by the screen that wrote it. */
  probation_days?: Numeric
  entry_date_text?: string
  resign_date_text?: string
  company_name?: string
  work_company_name?: string
  dispatch_company_name?: string
  dispatch_license_no?: string
  dispatch_register_address?: string
  dispatch_business_address?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.employment/company_detail': { verb: 'POST'; takes: { id: Id }; gives: { employment: Employment } }
  }
}
