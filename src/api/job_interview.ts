import type { Id, Numeric } from './values'

declare module './endpoints' {
  interface Endpoints {
    /** The person declines (1) or accepts (2); the company lets fail (3) or hires (4). */
    'dedozoda.job_interview/multi_status/interview_id/:interview_id': {
      verb: 'POST'
      takes: { interview_id: Id; status: 1 | 2 | 3 | 4 }
      gives: { status?: Numeric }
    }
  }
}
