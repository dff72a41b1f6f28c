import type { AttendanceRule, SpecialDate } from './attendance_rule'
import type { WorkDay } from './task'
import type { Id, Maybe, Numeric, Switch } from './values'

/** Where somebody asked for a punch that is missing. */
export interface MakeUp {
  /** A `RequestStatus`. */
  status?: Numeric
  audit_remark?: string
}
export interface Attendance extends WorkDay {
  makeup_in?: MakeUp | null
  makeup_out?: MakeUp | null
}
/** What holds for clocking in today. */
export interface AttendanceDay {
  rule?: Maybe<AttendanceRule>
  /** A workday unless it is `false`. */
  is_workday?: boolean
  special_date?: Maybe<SpecialDate>
  workday_mode?: Numeric
  attendance?: Maybe<Attendance>
}
export interface MonthSummary {
  work_days?: Numeric
  late_times?: Numeric
  early_times?: Numeric
  absent_days?: Numeric
}

/** One person's day, as the company reads it. */
export interface StaffDay {
  name?: string
  avatar?: string
  department?: string
  /** An `EmploymentType`. */
  type?: Numeric
  employment_id?: Id
  rule_name?: string
  rule_gps_address?: string
  rule_gps_range?: Numeric
  rule_need_gps?: Switch
  clock_in?: string
  clock_out?: string
  /** Metres. */
  clock_in_distance?: Numeric
  clock_out_distance?: Numeric
  clock_in_normal?: Switch
  clock_out_normal?: Switch
  /** Full addresses. */
  clock_in_photo?: string
  clock_out_photo?: string
  /** In words. */
  status?: string
  late?: Switch
  early?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.attendance/today': { verb: 'ASK'; takes: { employment_id?: Id }; gives: AttendanceDay }
    'dedozoda.attendance/punch': {
      verb: 'POST'
      takes: { type: 1 | 2; lng: number; lat: number; photo: string; employment_id?: Id }
    }
    'dedozoda.attendance/month_summary': {
      verb: 'ASK'
      takes: { month: string; employment_id?: Id }
      gives: { summary?: MonthSummary | null }
    }
    'dedozoda.attendance/records': {
      verb: 'ASK'
      takes: { month: string; pagesize: 31; employment_id?: Id }
      gives: { data: Attendance[] } | Attendance[]
    }
    'dedozoda.attendance/company_today': {
      verb: 'ASK'
      takes: { date: string; employment_id?: Id; user_id?: Id }
      gives: {
        summary?: { total?: Numeric; normal?: Numeric; abnormal?: Numeric; present?: Numeric }
        today_date?: string
        list?: StaffDay[]
      }
    }
    'dedozoda.attendance/employee_schedule': {
      verb: 'ASK'
      takes: { employment_id: Id; month: string }
      gives: { list?: { date: string; shift_id?: Id; shift_name?: string; shift_color?: string }[] }
    }
  }
}
