import type { Contract } from './contract'
import type { Employment } from './employment'
import type { Id, Maybe, Numeric, Switch } from './values'

/** Somebody's leaving, from the first word to the last day. */
export interface Resignation {
  id: Id
  employment_id?: Id
  employment?: Pick<Employment, 'id' | 'position' | 'department_name'> | null
  user?: { avatar?: string; nickname?: string } | null
  employee_name?: string
  /** A `ResignationStatus`. */
  status?: Numeric
  status_text?: string
  /** The last day as it was wished, and as it was agreed. */
  expected_date?: string
  actual_date?: string
  reason?: string
  /** What the company said to it. */
  approve_remark?: string
  /** 0 until there is an agreement. */
  leave_contract_id?: Id
  leave_contract?: Maybe<Contract>
}

/** What a company certifies to those who have left. */
export interface LeaveCertificate {
  name?: string
  entry_date?: string
  department?: string
  position?: string
  reason?: string
  resign_date?: string
  company_name?: string
  issue_date?: string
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
        exists?: Switch
      }
    }
    'dedozoda.resign_apply/company_list': {
      verb: 'ASK'
      /** An empty status for all, and so 0 for the employment. */
      takes: { status?: number | string; employment_id?: Id; page?: number }
      gives: { list: Resignation[] }
    }
    /** Those that wait for the company's word. */
    'dedozoda.resign_apply/pending_list': { verb: 'ASK'; takes: { page: 1 }; gives: { total?: Numeric } }
    'dedozoda.resign_apply/approve': { verb: 'POST'; takes: { id: Id; actual_date: string } }
    'dedozoda.resign_apply/reject': { verb: 'POST'; takes: { id: Id; remark: string } }
    'dedozoda.resign_apply/bind_leave_contract': { verb: 'POST'; takes: { id: Id; contract_id: Id } }
    /** The agreement is void; another may be made. */
    'dedozoda.resign_apply/revoke_leave_contract': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.resign_apply/process_leave': { verb: 'POST'; takes: { id: Id } }
    /** Either side: nobody leaves after all. */
    'dedozoda.resign_apply/cancel': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.resign_apply/certificate': { verb: 'ASK'; takes: { id: Id }; gives: Maybe<LeaveCertificate> }

    'dedozoda.resign_apply/apply': {
      verb: 'POST'
      takes: {
        reason: string
        expected_date: string
        /** Without one the service finds it. */
        employment_id?: Id
      }
    }
    'dedozoda.resign_apply/my_list': { verb: 'ASK'; gives: { list?: Resignation[] } }
    'dedozoda.resign_apply/my_detail': { verb: 'ASK'; takes: { employment_id: Id }; gives: Partial<Resignation> | null }
  }
}
