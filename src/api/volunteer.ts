import type { Page } from './common'
import type { Id, Maybe, Numeric } from './values'

/** An activity for volunteers. */
export interface VolunteerActivity {
  id: Id
  name?: string
  /** A storage path. */
  image?: string
  state_text?: string
  status?: string
  activity_start_text?: string
  activity_end_text?: string
  signup_start_text?: string
  signup_end_text?: string
  address?: string
  /** The number of participants, and of places (0: unlimited). */
  sign_count?: Numeric
  plan_count?: Numeric
  view_count?: Numeric
  category?: { name?: string } | null
  /** HTML; `content` is preferred if both are set. */
  content?: string
  description?: string
  images_text?: string[]
  /** The user's own registration; `status` is a `SignupStatus`. */
  my_signup?: Maybe<{ status?: Numeric; username?: string }>
}

export interface VolunteerSignup {
  /** A `SignupType`. */
  signup_type: 1 | 2
  company_name: string
  username: string
  mobile: string
  /** The number of participants in a team. */
  team_count: string
  memo: string
  activity_id: Id
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.volunteer/lists': {
      verb: 'GET'
      open: true
      takes: { page: number; pagesize: number }
      gives: Page<VolunteerActivity>
    }
    'dedozoda.volunteer/detail': { verb: 'GET'; open: true; takes: { id: Id }; gives: Maybe<VolunteerActivity> }
    'dedozoda.volunteer/signup': { verb: 'POST'; takes: VolunteerSignup }
  }
}
