import type { Numeric } from './values'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.human_resource/agent_my_status': { verb: 'POST'; gives: { is_passed?: Numeric } }
  }
}
