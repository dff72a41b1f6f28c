import type { AttendanceRule, SpecialDate } from './attendance_rule'
import type { WorkDay } from './task'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The request to correct a missing clock-in or clock-out. */
export interface MakeUp {
  /** A `RequestStatus`. */
  status?: Numeric
  audit_remark?: string
}
/** The attendance of an employee or temporary worker on one day. */
export interface Attendance extends WorkDay {
  makeup_in?: MakeUp | null
  makeup_out?: MakeUp | null
}
/** The rule for clocking in today, and today's attendance so far. */
export interface AttendanceDay {
  rule?: Maybe<AttendanceRule>
  /** Only `false` means a day off. */
  is_workday?: boolean
  /** Set if today is an exception from the rule's workdays. */
  special_date?: Maybe<SpecialDate>
  /** A `WorkdayMode`. */
  workday_mode?: Numeric
  attendance?: Maybe<Attendance>
}
export interface MonthSummary {
  work_days?: Numeric
  late_times?: Numeric
  early_times?: Numeric
  absent_days?: Numeric
}

/** The attendance of an employee on one day, as the company sees it. */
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
  /** `08:25` */
  clock_in?: string
  clock_out?: string
  /** The distance from the place that the rule sets, in metres. */
  clock_in_distance?: Numeric
  clock_out_distance?: Numeric
  /** The distance is within the range that the rule allows. */
  clock_in_normal?: Switch
  clock_out_normal?: Switch
  /** URLs. */
  clock_in_photo?: string
  clock_out_photo?: string
  /** Display text. */
  status?: string
  late?: Switch
  early?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    /** Without `employment_id`, this and the next three endpoints use the user's current employment. */
    'dedozoda.attendance/today': { verb: 'ASK'; takes: { employment_id?: Id }; gives: AttendanceDay }
    /** Clocks in or out. `type`: a `PunchType` */
    'dedozoda.attendance/punch': {
      verb: 'POST'
      takes: { type: 1 | 2; lng: number; lat: number; photo: string; employment_id?: Id }
    }
    'dedozoda.attendance/month_summary': {
      verb: 'ASK'
      /** `month`: `2026-11`, here and below */
      takes: { month: string; employment_id?: Id }
      gives: { summary?: MonthSummary | null }
    }
    'dedozoda.attendance/records': {
      verb: 'ASK'
      takes: { month: string; pagesize: 31; employment_id?: Id }
      gives: { data: Attendance[] } | Attendance[]
    }
    /** The attendance of all employees on a date, or of one. */
    'dedozoda.attendance/company_today': {
      verb: 'ASK'
      takes: { date: string; employment_id?: Id; user_id?: Id }
      gives: {
        summary?: { total?: Numeric; normal?: Numeric; abnormal?: Numeric; present?: Numeric }
        today_date?: string
        list?: StaffDay[]
      }
    }
    /** The shifts of an employee in a month. */
    'dedozoda.attendance/employee_schedule': {
      verb: 'ASK'
      takes: { employment_id: Id; month: string }
      gives: { list?: { date: string; shift_id?: Id; shift_name?: string; shift_color?: string }[] }
    }
  }
}
