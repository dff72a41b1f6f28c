import type { Attendance, AttendanceDay, MonthSummary } from './attendance'
import type { Named } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The form in which a person applies to a company as a temporary worker. */
interface TempForm {
  name: string
  mobile: string
  /** 0 unknown, 1 male, 2 female */
  gender: number
  id_card: string
}
/** An application as a temporary worker. */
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
  /** The `TempWorker` that an accepted application has led to. */
  temp_worker_id?: Id
}

/** A person's engagement as a temporary worker at a company. */
export interface TempWorker {
  id: Id
  company_id?: Id
  company_name?: string
  name?: string
  /** 1 male, 2 female */
  gender?: Numeric
  department_name?: string
  /** A `TempWorkerStatus`. */
  status?: Numeric
}

/** An application of the user, together with the engagement that it has led to. */
export interface TempRecord {
  id: Id
  company_id?: Id
  company_name?: string
  /** A `TempApplicationStatus`. */
  status?: Numeric
  /** The user can clock in. */
  can_punch?: Switch
  /** The start of the engagement; 0 before it. */
  entry_time?: Numeric
  department_name?: string
  gender?: Numeric
  attendance_rule_name?: string
  /** The `TempWorker`. */
  worker_id?: Id
  /** The number of days with a clock-in or clock-out. */
  attendance_count?: Numeric
  /** `20261102` */
  last_attendance_date?: Numeric | string
}

/** The attendance of a temporary worker on one day, as the company sees it. */
export interface TempDay {
  id: Id
  name?: string
  attendance_date?: Numeric | string
  date?: Numeric | string
  clock_in_time?: Numeric | string
  clock_out_time?: Numeric | string
  work_hours?: Numeric
  /** A `DayStatus`. */
  status?: Numeric
}

interface QrCodeEndpoint {
  verb: 'ASK'
  /** `regenerate` replaces the code. */
  takes: { regenerate?: 1 }
  /** `qrcode`: the picture's URL */
  gives: { qrcode?: string; company_name?: string }
}
interface OptionsEndpoint {
  verb: 'ASK'
  gives: { list?: Named[] }
}

declare module './endpoints' {
  interface Endpoints {
    /** The QR code that persons scan to apply. */
    'dedozoda.temp_worker/qrcode': QrCodeEndpoint
    /** The QR code that temporary workers scan to clock in. */
    'dedozoda.temp_worker/punch_qrcode': QrCodeEndpoint
    'dedozoda.temp_worker/company_list': {
      verb: 'ASK'
      /** `status`: the `TempApplicationStatus`es `waiting` and `accepted`, or `assigned` */
      takes: { status: '1,3' | 4; page: number; pagesize: number }
      gives: { list?: TempApplication[]; total?: Numeric }
    }
    /** Accepts (1) or refuses (0) applications. */
    'dedozoda.temp_worker/company_audit': { verb: 'POST'; takes: { ids: number[]; passed: 0 | 1; remark: string } }
    'dedozoda.temp_worker/company_departments': OptionsEndpoint
    'dedozoda.temp_worker/company_rules': OptionsEndpoint
    /** Assigns workers to a department (0 for none) and to an attendance rule. */
    'dedozoda.temp_worker/company_assign': {
      verb: 'POST'
      takes: { ids: number[]; department_id: Id; attendance_rule_id: Id }
    }
    /** Ends engagements. `status`: a `TempWorkerStatus` */
    'dedozoda.temp_worker/company_worker_status': { verb: 'POST'; takes: { ids: number[]; status: 2 } }
    'dedozoda.temp_worker/company_attendance': {
      verb: 'ASK'
      takes: { date?: string; page: number; pagesize: number }
      gives: { list?: TempDay[]; total?: Numeric }
    }

    // For the workers themselves
    /** The company behind a scanned QR code. */
    'dedozoda.temp_worker/scan_info': { verb: 'ASK'; takes: { company_id: Id }; gives: { company_name?: string } }
    'dedozoda.temp_worker/my_apply': { verb: 'ASK'; takes: { company_id: Id }; gives: { apply?: Maybe<TempApplication> } }
    'dedozoda.temp_worker/apply': { verb: 'POST'; takes: TempForm & { company_id: Id } }
    'dedozoda.temp_worker/my_records': { verb: 'ASK'; gives: { list?: TempRecord[] } }
    'dedozoda.temp_worker/my_workers': { verb: 'ASK'; gives: { list?: TempWorker[] } }
    'dedozoda.temp_worker/my_attendance': {
      verb: 'ASK'
      /** `month`: `2026-11` */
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
        /** Until this time a missing clock-out isn't reported for today. */
        work_end_time?: string
      }
    }
    'dedozoda.temp_worker/punch': {
      verb: 'POST'
      takes: { temp_worker_id: Id; type: 'in' | 'out'; address: string; photo?: string }
    }
    /** Requests the correction of a missing clock-in or clock-out. */
    'dedozoda.temp_worker/makeup_apply': {
      verb: 'POST'
      /** `date`: `20261102`, `time`: `09:00` */
      takes: { temp_worker_id: Id; date: string; type: 'in' | 'out'; time: string; reason: string }
    }
  }
}
