import type { Id, Numeric } from './values'

/** Somebody's leaving, from the first word to the last day. */
export interface Resignation {
  id: Id
  employment_id?: Id
  /** 0 asked for, 1 the agreement is in force, 2 refused, 3 gone, 4 agreed, 5 taken back */
  status?: Numeric
  expected_date?: string
  reason?: string
  /** 0 until there is an agreement. */
  leave_contract_id?: Id
}

declare module './endpoints' {
  interface Endpoints {
    /** The company itself begins. */
    'dedozoda.resign_apply/company_initiate': {
      verb: 'POST'
      takes: { employment_id: Id; resign_date: string; reason: string }
      gives: {
        resignation_id?: Id
        /** It had begun before. */
        exists?: boolean
      }
    }
    'dedozoda.resign_apply/company_list': {
      verb: 'POST'
      takes: { status?: number | string; employment_id?: Id; page?: number }
      gives: { list: Resignation[] }
    }
    'dedozoda.resign_apply/bind_leave_contract': { verb: 'POST'; takes: { id: Id; contract_id: Id } }
  }
}
