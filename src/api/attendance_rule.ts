import type { AttendanceRule } from './employment'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.attendance_rule/rules': { verb: 'GET, POST'; gives: { rules?: AttendanceRule[] } }
  }
}
