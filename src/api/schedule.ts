import type { Id } from './values'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.schedule/my_schedule': {
      verb: 'ASK'
      takes: { month: string }
      gives: { list?: { date: string; shift_id?: Id; shift?: { name?: string; color?: string } | null }[] }
    }
  }
}
