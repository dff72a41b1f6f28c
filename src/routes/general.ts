/** Other screens: the map, training, job fairs, volunteering, news and help. */
import type { Id, VolunteerActivity } from '@/api'

/** A place that the user has chosen on the map, in GCJ-02 coordinates. */
export interface ChosenPoint {
  latitude: number
  longitude: number
  name: string
  address: string
}

export interface General {
  'pagesA/map_picker': { query: { lat?: number; lng?: number; address?: string }; answers: { mapPick: ChosenPoint } }
  'pages/user/train_info': { query: { id: Id } }
  /** `param`: a `TrainJobQuery` as JSON */
  'pages/user/employ_skills_train': { query: { param: string } }
  'pages/user/institution_info': { query: { id: Id } }
  'pages/user/job_fairs_info': { query: { id: Id } }
  /** The details of an activity send `openSignup` to the list, which shows the sign-up form. */
  'pages/user/volunteer_activities': { handed: { openSignup: VolunteerActivity } }
  'pages/user/volunteer_detail': { query: { id: Id } }
  'pages/user/policy_list': { query: { category_id?: Id } }
  'pages/user/news_info': { query: { id: Id } }
  'pagesA/singlepage': { query: { type: 'service' | 'secret' } }
  'pagesA/help_center_info': { query: { id: Id } }
}
