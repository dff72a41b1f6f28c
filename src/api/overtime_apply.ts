/*
 * Types the requests by which users apply for overtime, list their own applications and cancel one
 * by its `id`.
 */
import type { WorkRequest } from './approval'
import type { Id } from './values'

/**
 * Merges into `Endpoints` rather than replacing it, because the import makes this a module.
 */
declare module './endpoints' {
  interface Endpoints {
    'dedozoda.overtime_apply/apply': {
      verb: 'POST'
      takes: {
        date: string
        start_time: string
        end_time: string
        hours: string
        /** 1 on a workday, 2 on a weekend, 3 on a holiday */
        type: number
        reason: string
        employment_id?: Id
      }
    }
    'dedozoda.overtime_apply/my_list': { verb: 'ASK'; gives: { list?: WorkRequest[] } }
    'dedozoda.overtime_apply/cancel': { verb: 'POST'; takes: { id: Id } }
  }
}
