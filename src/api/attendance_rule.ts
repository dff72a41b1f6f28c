import type { Id, Numeric, Switch } from './values'

/** A company's rule for when and where its employees clock in. */
export interface AttendanceRule {
  id: Id
  name?: string
  is_default?: Switch
  /** Created by the platform: the company can't delete it. */
  is_system?: Switch
  /** The `EmploymentType` that the rule is for; 0 or missing means `fullTime`. */
  category?: Numeric
  /** A `RuleType`. */
  type?: Numeric
  /** `09:00` */
  work_start_time?: string
  work_end_time?: string
  /** How many minutes an employee may be late, or leave early, without a consequence. */
  late_minutes?: Numeric
  early_minutes?: Numeric
  /** Employees have to be within `gps_range` metres of the given place. */
  need_gps?: Switch
  gps_lat?: Numeric | string
  gps_lng?: Numeric | string
  gps_range?: Numeric
  gps_address?: string
  /** Employees have to take a photo. */
  need_photo?: Switch
  /** 1 (Monday) to 7 (Sunday), as a list or as text separated by commas. */
  workdays?: (Numeric | string)[] | string
  /** A `WorkdayMode`. */
  workday_mode?: Numeric
  /** Public holidays are days off. */
  holiday_off?: Switch
  /** Employees may clock in from elsewhere, which counts as field work. */
  allow_field_attendance?: Switch
}
/** A date that is an exception from a rule's workdays. */
export interface SpecialDate {
  id: Id
  date: string
  /** A `SpecialDateType`. */
  type?: Numeric
  name?: string
}
/** The form that saves a rule, with the fields of `AttendanceRule`. */
export interface RuleForm {
  /** 0 for a new rule. */
  rule_id: Id
  name: string
  category: number
  type: number
  work_start_time: string
  work_end_time: string
  late_minutes: number
  early_minutes: number
  need_gps: number
  gps_lat: string | number
  gps_lng: string | number
  gps_range: number
  gps_address: string
  need_photo: number
  /** Separated by commas. */
  workdays: string
  workday_mode: number
  holiday_off: number
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.attendance_rule/rules': { verb: 'GET, ASK'; gives: { rules?: AttendanceRule[] } }
    'dedozoda.attendance_rule/save_rule': { verb: 'POST'; takes: RuleForm }
    'dedozoda.attendance_rule/delete_rule': { verb: 'POST'; takes: { rule_id: Id } }
    'dedozoda.attendance_rule/special_dates': { verb: 'ASK'; takes: { rule_id: Id }; gives: { dates?: SpecialDate[] } }
    'dedozoda.attendance_rule/add_special_date': {
      verb: 'POST'
      takes: { rule_id: Id; date: string; type: number; name: string }
    }
    'dedozoda.attendance_rule/del_special_date': { verb: 'POST'; takes: { id: Id } }
  }
}
