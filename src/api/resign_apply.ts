import type { Contract } from './contract'
import type { Employment } from './employment'
import type { Id, Maybe, Numeric, Switch } from './values'

/** An employee's resignation, or a termination by the company. */
export interface Resignation {
  id: Id
  employment_id?: Id
  employment?: Pick<Employment, 'id' | 'position' | 'department_name'> | null
  user?: { avatar?: string; nickname?: string } | null
  employee_name?: string
  /** A `ResignationStatus`. */
  status?: Numeric
  status_text?: string
  /** The last working day, as requested and as agreed. */
  expected_date?: string
  actual_date?: string
  reason?: string
  /** The company's remark, such as the reason of a refusal. */
  approve_remark?: string
  /** The resignation agreement; 0 if there is none yet. */
  leave_contract_id?: Id
  leave_contract?: Maybe<Contract>
}

/** The certificate that a company issues to a former employee. */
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
    /** The company starts the resignation of an employee. */
    'dedozoda.resign_apply/company_initiate': {
      verb: 'POST'
      takes: { employment_id: Id; resign_date: string; reason: string }
      gives: {
        resignation_id?: Id
        /** A resignation was under way already; `resignation_id` is that one. */
        exists?: Switch
      }
    }
    'dedozoda.resign_apply/company_list': {
      verb: 'ASK'
      /** `status`: a `ResignationStatus`, or empty for all. `employment_id`: 0 for all */
      takes: { status?: number | string; employment_id?: Id; page?: number }
      gives: { list: Resignation[] }
    }
    /** The number of requests that the company has not answered. */
    'dedozoda.resign_apply/pending_list': { verb: 'ASK'; takes: { page: 1 }; gives: { total?: Numeric } }
    'dedozoda.resign_apply/approve': { verb: 'POST'; takes: { id: Id; actual_date: string } }
    'dedozoda.resign_apply/reject': { verb: 'POST'; takes: { id: Id; remark: string } }
    'dedozoda.resign_apply/bind_leave_contract': { verb: 'POST'; takes: { id: Id; contract_id: Id } }
    /** Voids the resignation agreement; the company can create another one. */
    'dedozoda.resign_apply/revoke_leave_contract': { verb: 'POST'; takes: { id: Id } }
    /** Completes the resignation: the employee has left. */
    'dedozoda.resign_apply/process_leave': { verb: 'POST'; takes: { id: Id } }
    /** The company or the employee cancels the resignation. */
    'dedozoda.resign_apply/cancel': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.resign_apply/certificate': { verb: 'ASK'; takes: { id: Id }; gives: Maybe<LeaveCertificate> }

    'dedozoda.resign_apply/apply': {
      verb: 'POST'
      takes: {
        reason: string
        expected_date: string
        /** If it is missing, the service takes the current employment. */
        employment_id?: Id
      }
    }
    'dedozoda.resign_apply/my_list': { verb: 'ASK'; gives: { list?: Resignation[] } }
    'dedozoda.resign_apply/my_detail': { verb: 'ASK'; takes: { employment_id: Id }; gives: Partial<Resignation> | null }
  }
}
