import type { Id, Numeric, Switch } from './values'

/** By which a company's people clock in. */
export interface AttendanceRule {
  id: Id
  name?: string
  is_default?: Switch
  /** Made by the platform: it can't be deleted. */
  is_system?: Switch
  /** The kind of employment that it is for; 1 where it doesn't say. */
  category?: Numeric
  /** A `RuleType`. */
  type?: Numeric
  /** 09:00 */
  work_start_time?: string
  work_end_time?: string
  late_minutes?: Numeric
  early_minutes?: Numeric
  /** Within so many metres of a place. */
  need_gps?: Switch
  gps_lat?: Numeric | string
  gps_lng?: Numeric | string
  gps_range?: Numeric
  gps_address?: string
  need_photo?: Switch
  /** 1 to 7 from Monday on, as a list or joined by commas. */
  workdays?: (Numeric | string)[] | string
  /** A `WorkdayMode`. */
  workday_mode?: Numeric
  holiday_off?: Switch
  /** Work elsewhere counts, too. */
  allow_field_attendance?: Switch
}
export interface SpecialDate {
  id: Id
  date: string
  /** A `SpecialDateType`. */
  type?: Numeric
  name?: string
}
/** As it is saved. */
export interface RuleForm {
  /** 0 for a new one. */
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
