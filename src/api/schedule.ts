/*
 * Adds the request for a month's shifts to `Endpoints`.
 */
import type { Id } from './values'

declare module './endpoints' {
  interface Endpoints {
    /** The user's shifts in a month (`2026-11`). */
    'dedozoda.schedule/my_schedule': {
      verb: 'ASK'
      takes: { month: string }
      /**
       * A listed day may have `shift` null or missing.
       */
      gives: { list?: { date: string; shift_id?: Id; shift?: { name?: string; color?: string } | null }[] }
    }
  }
}
