/** Jobs posted, talents found, interviews held. */
import type { Id } from '@/api'

export interface Recruitment {
  'pages/company/talent_details': { query: { id: Id } }
}
