import type { Page } from './common'
import type { Id, Maybe, Numeric } from './values'

/** An activity that looks for volunteers. */
export interface VolunteerActivity {
  id: Id
  name?: string
  /** A stored picture. */
  image?: string
  state_text?: string
  status?: string
  activity_start_text?: string
  activity_end_text?: string
  signup_start_text?: string
  signup_end_text?: string
  address?: string
  sign_count?: Numeric
  /** 0 for any number. */
  plan_count?: Numeric
  view_count?: Numeric
  category?: { name?: string } | null
  /** HTML; the first of the two is preferred. */
  content?: string
  description?: string
  images_text?: string[]
  /** The `SignupStatus` of the signed-in account. */
  my_signup?: Maybe<{ status?: Numeric; username?: string }>
}

export interface VolunteerSignup {
  /** A `SignupType`. */
  signup_type: 1 | 2
  company_name: string
  username: string
  mobile: string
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
