import type { Attendance, AttendanceDay, MonthSummary } from './attendance'
import type { Id, Numeric } from './values'

/** Somebody's engagement as a temporary worker. */
export interface TempWorker {
  id: Id
  company_id?: Id
  company_name?: string
  name?: string
  /** 1 a man, 2 a woman */
  gender?: Numeric
  department_name?: string
  /** 1 active */
  status?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.temp_worker/my_records': { verb: 'POST'; gives: { list?: { can_punch?: Numeric }[] } }
    'dedozoda.temp_worker/my_workers': { verb: 'POST'; gives: { list?: TempWorker[] } }
    'dedozoda.temp_worker/my_attendance': {
      verb: 'POST'
      takes: { temp_worker_id: Id; month: string }
      gives: AttendanceDay & { summary?: MonthSummary | null; records?: Attendance[] }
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
