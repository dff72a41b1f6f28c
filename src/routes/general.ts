/** What belongs to no subject of its own: places, texts and help. */
import type { Id, VolunteerActivity } from '@/api'

/** In the coordinates of Chinese maps (GCJ-02). */
export interface ChosenPoint {
  latitude: number
  longitude: number
  name: string
  address: string
}

export interface General {
  'pagesA/map_picker': { query: { lat?: number; lng?: number; address?: string }; answers: { mapPick: ChosenPoint } }
  'pages/user/train_info': { query: { id: Id } }
  'pages/user/employ_skills_train': { query: { param: string } }
  'pages/user/institution_info': { query: { id: Id } }
  'pages/user/job_fairs_info': { query: { id: Id } }
  /** Signing up is done on the list: an activity's page hands itself back to it. */
  'pages/user/volunteer_activities': { handed: { openSignup: VolunteerActivity } }
  'pages/user/volunteer_detail': { query: { id: Id } }
  'pages/user/policy_list': { query: { category_id?: Id } }
  'pages/user/news_info': { query: { id: Id } }
  'pagesA/singlepage': { query: { type: 'service' | 'secret' } }
  'pagesA/help_center_info': { query: { id: Id } }
}
