/** Jobs posted, talents found, interviews held. */
import type { Gives, Id } from '@/api'

export interface Recruitment {
  /** The chosen job goes out as a chat card. */
  'pages/company/choose_job': { query: { receive_user_id: Id } }
  'pages/company/invite_interview': { handed: { dataTransfer: { resume: Gives<'dedozoda.resume/get_interview'> } } }
  /** With `preview`, people see their own resume as companies do. */
  'pages/company/talent_details': { query: { id: Id; preview?: 1 } }
}
