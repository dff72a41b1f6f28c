import type { Numeric } from './values'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.temp_worker/my_records': { verb: 'POST'; gives: { list?: { can_punch?: Numeric }[] } }
  }
}
