import type { Attendance, AttendanceDay, MonthSummary } from './attendance'
import type { Named } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** What somebody says of themselves who asks for temporary work. */
interface TempForm {
  name: string
  mobile: string
  /** 1 a man, 2 a woman, 0 not said */
  gender: number
  id_card: string
}
/** Somebody's application for it at one company. */
export interface TempApplication extends Partial<Omit<TempForm, 'gender'>> {
  id?: Id
  gender?: Numeric
  /** A `TempApplicationStatus`. */
  status?: Numeric
  audit_remark?: string
  department_id?: Id
  department_name?: string
  attendance_rule_id?: Id
  attendance_rule_name?: string
  /** The engagement, once there is one. */
  temp_worker_id?: Id
}

/** Somebody's engagement as a temporary worker. */
export interface TempWorker {
  id: Id
  company_id?: Id
  company_name?: string
  name?: string
  /** 1 a man, 2 a woman */
  gender?: Numeric
  department_name?: string
  /** A `TempWorkerStatus`. */
  status?: Numeric
}

/** How somebody stands with one company: the application, and what has come of it. */
export interface TempRecord {
  id: Id
  company_id?: Id
  company_name?: string
  /** As that of the application. */
  status?: Numeric
  can_punch?: Switch
  /** Seconds; 0 before the start. */
  entry_time?: Numeric
  department_name?: string
  gender?: Numeric
  attendance_rule_name?: string
  worker_id?: Id
  attendance_count?: Numeric
  /** `20261102` */
  last_attendance_date?: Numeric | string
}

/** A day of one of a company's temporary workers. */
export interface TempDay {
  id: Id
  name?: string
  attendance_date?: Numeric | string
  date?: Numeric | string
  clock_in_time?: Numeric | string
  clock_out_time?: Numeric | string
  work_hours?: Numeric
  status?: Numeric
}

interface CodeEndpoint {
  verb: 'ASK'
  takes: { regenerate?: 1 }
  /** The address of its picture. */
  gives: { qrcode?: string; company_name?: string }
}
interface OptionsEndpoint {
  verb: 'ASK'
  gives: { list?: Named[] }
}

declare module './endpoints' {
  interface Endpoints {
    /** What people scan to apply, and what they scan to clock in. */
    'dedozoda.temp_worker/qrcode': CodeEndpoint
    'dedozoda.temp_worker/punch_qrcode': CodeEndpoint
    'dedozoda.temp_worker/company_list': {
      verb: 'ASK'
      takes: { status: '1,3' | 4; page: number; pagesize: number }
      gives: { list?: TempApplication[]; total?: Numeric }
    }
    'dedozoda.temp_worker/company_audit': { verb: 'POST'; takes: { ids: number[]; passed: 0 | 1; remark: string } }
    'dedozoda.temp_worker/company_departments': OptionsEndpoint
    'dedozoda.temp_worker/company_rules': OptionsEndpoint
    'dedozoda.temp_worker/company_assign': {
      verb: 'POST'
      /** 0 for no department. */
      takes: { ids: number[]; department_id: Id; attendance_rule_id: Id }
    }
    /** Ends engagements. */
    'dedozoda.temp_worker/company_worker_status': { verb: 'POST'; takes: { ids: number[]; status: 2 } }
    'dedozoda.temp_worker/company_attendance': {
      verb: 'ASK'
      takes: { date?: string; page: number; pagesize: number }
      gives: { list?: TempDay[]; total?: Numeric }
    }

    'dedozoda.temp_worker/scan_info': { verb: 'ASK'; takes: { company_id: Id }; gives: { company_name?: string } }
    'dedozoda.temp_worker/my_apply': { verb: 'ASK'; takes: { company_id: Id }; gives: { apply?: Maybe<TempApplication> } }
    'dedozoda.temp_worker/apply': { verb: 'POST'; takes: TempForm & { company_id: Id } }
    'dedozoda.temp_worker/my_records': { verb: 'ASK'; gives: { list?: TempRecord[] } }
    'dedozoda.temp_worker/my_workers': { verb: 'ASK'; gives: { list?: TempWorker[] } }
    'dedozoda.temp_worker/my_attendance': {
      verb: 'ASK'
      takes: { temp_worker_id: Id; month: string }
      gives: AttendanceDay & { summary?: MonthSummary | null; records?: Attendance[] }
    }
    'dedozoda.temp_worker/my_attendance_records': {
      verb: 'ASK'
      takes: { temp_worker_id: Id }
      gives: {
        worker?: Maybe<TempWorker>
        summary?: { attendance_count?: Numeric; work_days?: Numeric; work_hours?: Numeric } | null
        records?: (Attendance & { id?: Id; attendance_rule_name?: string })[]
        /** Before it nobody misses today's clock-out. */
        work_end_time?: string
      }
    }
    'dedozoda.temp_worker/punch': {
      verb: 'POST'
      takes: { temp_worker_id: Id; type: 'in' | 'out'; address: string; photo?: string }
    }
    'dedozoda.temp_worker/makeup_apply': {
      verb: 'POST'
      /** `date` is `20261102`, `time` 09:00. */
      takes: { temp_worker_id: Id; date: string; type: 'in' | 'out'; time: string; reason: string }
    }
  }
}
