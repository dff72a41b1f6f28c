/** Jobs posted, talents found, interviews held. */
import type { Id, KnownTalent } from '@/api'

/** Whom an invitation goes to. */
type Invited = Pick<KnownTalent, 'id' | 'user_id' | 'personal'>

export interface Recruitment {
  /** The chosen job goes out as a chat card. */
  'pages/company/choose_job': { query: { receive_user_id: Id } }
  'pages/company/invite_interview': { handed: { dataTransfer: { resume: Invited } } }
  /** With `preview`, people see their own resume as companies do. */
  'pages/company/talent_details': { query: { id: Id; preview?: 1 } }
}
